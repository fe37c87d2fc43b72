import { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { ShopOffer } from "./ShopOffer.ts";

/** A part of a menu that shows a changing value, such as a button or a bar. It updates itself in every step. */
export abstract class GUIEntity extends Entity {
  /** The item, value or condition that it shows. */
  dataText = "";
  /** The part is hidden while one of these conditions holds. Null if other code decides. */
  protected hideConditions: readonly string[] | null = null;

  /** Updates everything that depends on the state of the game. */
  abstract updateFromState(): void;
  abstract paintOverlayImage(batch: Batch, camera: Point): void;

  /** Reads from `dataText` which offer of the shop the part is about. */
  readOffer(): ShopOffer {
    return new ShopOffer(this.dataText);
  }

  override forgetHideConditions(): void {
    this.hideConditions = null;
  }

  setHidden(isHidden: boolean): void {
    this.hidden = isHidden;
  }

  override update(): void {
    this.updateFromState();
  }

  override paint(batch: Batch, camera: Point): void {
    if (!this.hidden) this.paintOverlayImage(batch, camera);
  }

  override shouldUpdateObject(): boolean {
    return this.isGUIEntity && isOnScreen(this.edges);
  }

  override areObjectBoundsInsideRect(): boolean {
    return this.isGUIEntity && isOnScreen(this.edges);
  }
}

/** True if these bounds overlap the screen. */
export function isOnScreen(edges: Readonly<Record<"left" | "right" | "top" | "bottom", number>>): boolean {
  const { x, y } = PolygonMap.guiCameraPoint;
  return (
    edges.left - x < SCREEN_WIDTH &&
    edges.right - x > 0 &&
    edges.top - y < SCREEN_HEIGHT &&
    edges.bottom - y > 0
  );
}
