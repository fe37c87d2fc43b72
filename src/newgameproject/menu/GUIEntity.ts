import { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { ShopOffer } from "./ShopOffer.ts";

/** A part of a menu that lives: a button or a bar. It asks in every step how things stand, and shows that. */
export abstract class GUIEntity extends Entity {
  /** What it is about: an item, a value or a condition. */
  dataText = "";
  /** While one of them holds, the part is hidden. Null where others say whether it is. */
  protected hideConditions: readonly string[] | null = null;

  /** Looks again at all that it depends on. */
  abstract updateFromState(): void;
  abstract paintOverlayImage(batch: Batch, camera: Point): void;

  /** What of the shop it is about. */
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

/** Whether the screen of the menu shows anything of these bounds. */
export function isOnScreen(edges: Readonly<Record<"left" | "right" | "top" | "bottom", number>>): boolean {
  const { x, y } = PolygonMap.guiCameraPoint;
  return (
    edges.left - x < SCREEN_WIDTH &&
    edges.right - x > 0 &&
    edges.top - y < SCREEN_HEIGHT &&
    edges.bottom - y > 0
  );
}
