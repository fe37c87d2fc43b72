import { Debug } from "../../platform/Debug.ts";
import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import { toByte } from "../../platform/graphics/PackedColor.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { cameraView } from "../camera/cameraView.ts";
import { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { flag, type Orders } from "../entity/orders.ts";
import { Rect } from "../geometry/Rect.ts";
import { mapCamera } from "../map/mapCamera.ts";
import { mapRects } from "../map/mapRects.ts";
import { PolygonMap } from "../map/PolygonMap.ts";
import { DepthBox, getParallaxFactor } from "./DepthBox.ts";
import { isOneTrue } from "./hideConditions.ts";

/** Alpha, out of 255, of scenery that the player can see through. */
export const SEE_THROUGH = 100;

export const depthSettings = new Settings({
  /** Replaces the depth of the record. */
  moveWithPlayer: optional(float, null),
});

/**
 * Returns the alpha to draw with. A developers' option makes all scenery transparent, so that the land shows through.
 */
export const getPaintedAlpha = (alpha: number): number =>
  Debug.isDebugActivated("Decoration Transparent") ? SEE_THROUGH : toByte(alpha);

/** Scenery. Its depth moves it against the camera: distant things go along with it, near ones rush past. */
export abstract class Decoration extends Entity {
  visible = true;
  /** The decoration is hidden while one of these conditions holds. Null if other code decides. */
  protected hideConditions: readonly string[] | null = null;
  readonly box = new DepthBox(this.position);

  /** Writes the decoration's current edges to `box.drawn`, as they are before it is turned and scaled. */
  protected abstract measureBox(): void;

  protected readDepth(record: EntityMapInfo): void {
    const { moveWithPlayer } = record.read(depthSettings);
    if (moveWithPlayer !== null) {
      this.moveWithPlayer = true;
      this.position.z = moveWithPlayer;
    }
    this.box.parallaxFactor = getParallaxFactor(this.position.z);
  }

  override setDrawScale(scale: number): void {
    this.scaleX = Math.abs(this.scaleX) * scale;
  }

  protected measureOffsetOnScreen(): void {
    if (mapCamera.current) this.box.measureOffset(cameraView.rect);
  }

  override updateObjectBounds(): void {
    this.measureBox();
    this.turnBox();
    this.box.spread(this.edges);
  }

  protected turnBox(): void {
    this.box.turn(this.rotation, this.scaleX, this.scaleY);
  }

  override shouldUpdateObject(rect: Rect): boolean {
    return this.areObjectBoundsInsideRect(rect);
  }

  override changesByItself(): boolean {
    return this.animation !== null || this.hideConditions !== null;
  }

  override canRest(): boolean {
    return !this.isGUIEntity && !this.wave && !this.cinematicManager;
  }

  /**
   * True if the decoration is visible when the screen shows this rectangle. Menus don't scroll, so their decorations
   * ignore it.
   */
  override areObjectBoundsInsideRect(rect: Rect): boolean {
    if (this.isGUIEntity) {
      this.measureOffsetOnScreen();
      return this.box.overlaps(getGUIScreen());
    }
    this.box.measureOffset(rect);
    return this.box.overlaps(rect);
  }

  override getLeft(): number {
    this.box.measureOffset(mapRects.update);
    return this.left + this.box.offsetX;
  }

  override getRight(): number {
    this.box.measureOffset(mapRects.update);
    return this.right + this.box.offsetX;
  }

  override getTop(): number {
    this.box.measureOffset(mapRects.update);
    return this.top + this.box.offsetY;
  }

  override getBottom(): number {
    this.box.measureOffset(mapRects.update);
    return this.bottom + this.box.offsetY;
  }

  static override readonly orders = {
    visible: flag((decoration, isOn) => {
      decoration.visible = isOn;
    }),
  } satisfies Orders<Decoration>;

  override forgetHideConditions(): void {
    this.hideConditions = null;
  }

  checkHideCondition(): void {
    if (this.hideConditions) this.hidden = isOneTrue(this.hideConditions);
  }

  override update(): void {
    this.checkHideCondition();
  }

  override updateBeforeCinematic(): void {
    this.checkHideCondition();
  }
}

const guiScreen = new Rect();

/** Returns the part of a menu's map that is on the screen. */
function getGUIScreen(): Rect {
  const { x, y } = PolygonMap.guiCameraPoint;
  guiScreen.setBounds(x, y, SCREEN_WIDTH, SCREEN_HEIGHT);
  return guiScreen;
}
