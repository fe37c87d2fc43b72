import { Debug } from "../../platform/Debug.ts";
import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import { toByte } from "../../platform/graphics/PackedColor.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { Rect } from "../geometry/Rect.ts";
import { mapCamera } from "../map/mapCamera.ts";
import { mapRects } from "../map/mapRects.ts";
import { PolygonMap } from "../map/PolygonMap.ts";

/** At this depth a decoration keeps its place on the screen, wherever the camera goes. */
const HORIZON = 1000;
/** Nearer ones stand still on the land: these depths are there to say what hides what. */
const LEAST_DEPTH = 20;
/** Half of what is looked at while a map is painted, in screens. */
const HALF_VIEW = 1.1;
/** Alpha of what lets the eye pass. */
export const SEE_THROUGH = 100;

export const depthSettings = new Settings({
  /** Takes the place of the record's depth. */
  moveWithPlayer: optional(float, null),
});

/** With the developers' option on, the land shows through its scenery. */
export const getPaintedAlpha = (alpha: number): number =>
  Debug.isDebugActivated("Decoration Transparent") ? SEE_THROUGH : toByte(alpha);

/** Scenery. Its depth moves it against the camera: far things go along with it, near ones rush past. */
export abstract class Decoration extends Entity {
  visible = true;
  lockX = false;
  lockY = false;
  /** The share of the camera's way that the decoration goes along. */
  parallaxFactor = 0;
  /** How far it is drawn from its position, as last measured. */
  protected offsetX = 0;
  protected offsetY = 0;
  /** The edges of what is drawn, measured from the position. */
  protected boxLeft = 0;
  protected boxRight = 0;
  protected boxTop = 0;
  protected boxBottom = 0;

  /** What is drawn may have changed its size. */
  protected abstract measureBox(): void;

  protected readDepth(record: EntityMapInfo): void {
    const { moveWithPlayer } = record.read(depthSettings);
    if (moveWithPlayer !== null) {
      this.moveWithPlayer = true;
      this.position.z = moveWithPlayer;
    }
    const depth = this.position.z;
    this.parallaxFactor = Math.abs(depth) > LEAST_DEPTH ? -depth / HORIZON : 0;
  }

  /** Takes the box round a rectangle that is turned and scaled with the decoration. */
  protected setBox(left: number, top: number, right: number, bottom: number): void {
    const radians = (this.rotation * Math.PI) / 180;
    const sine = Math.sin(radians);
    const cosine = Math.cos(radians);
    const middleX = ((left + right) / 2) * this.scaleX;
    const middleY = ((top + bottom) / 2) * this.scaleY;
    const halfWidth = ((right - left) / 2) * Math.abs(this.scaleX);
    const halfHeight = ((bottom - top) / 2) * Math.abs(this.scaleY);
    const reachX = halfWidth * Math.abs(cosine) + halfHeight * Math.abs(sine);
    const reachY = halfWidth * Math.abs(sine) + halfHeight * Math.abs(cosine);
    const x = middleX * cosine + middleY * sine;
    const y = middleY * cosine - middleX * sine;
    this.boxLeft = x - reachX;
    this.boxRight = x + reachX;
    this.boxTop = y - reachY;
    this.boxBottom = y + reachY;
  }

  protected measureOffsetOnScreen(): void {
    const view = mapCamera.current?.cameraRect;
    if (view) this.measureOffset(view);
  }

  /** Where the decoration appears while the middle of a rectangle is in the middle of the screen. */
  protected measureOffset(view: Rect): void {
    this.offsetX = this.lockX ? 0 : (view.getCenterX() - this.position.x) * this.parallaxFactor;
    this.offsetY = this.lockY ? 0 : (view.getCenterY() - this.position.y) * this.parallaxFactor;
  }

  /** The bounds hold every place from which the decoration can be seen: a far hill is seen from far away. */
  override updateObjectBounds(): void {
    this.measureBox();
    const { x, y } = this.position;
    const depth = Math.abs(this.parallaxFactor);
    const reach = depth <= 1 ? depth / (1 - depth) : 0;
    const reachX =
      this.lockX || reach === 0 ? 0 : reach * (HALF_VIEW * SCREEN_WIDTH + (this.boxRight - this.boxLeft) / 2);
    const reachY =
      this.lockY || reach === 0
        ? 0
        : reach * (HALF_VIEW * SCREEN_HEIGHT + (this.boxBottom - this.boxTop) / 2);
    this.left = x + this.boxLeft - reachX;
    this.right = x + this.boxRight + reachX;
    this.top = y + this.boxTop - reachY;
    this.bottom = y + this.boxBottom + reachY;
  }

  override shouldUpdateObject(rect: Rect): boolean {
    return this.areObjectBoundsInsideRect(rect);
  }

  /** Whether it would be seen if the screen showed the rectangle. What belongs to a menu stands on the screen itself. */
  override areObjectBoundsInsideRect(rect: Rect): boolean {
    if (this.isGUIEntity) return this.overlaps(getGUIScreen());
    this.measureOffset(rect);
    return this.overlaps(rect);
  }

  private overlaps({ left, right, top, bottom }: Rect): boolean {
    const x = this.position.x + this.offsetX;
    const y = this.position.y + this.offsetY;
    return (
      x + this.boxLeft < right &&
      x + this.boxRight > left &&
      y + this.boxTop < bottom &&
      y + this.boxBottom > top
    );
  }

  override getLeft(): number {
    this.measureOffset(mapRects.update);
    return this.left + this.offsetX;
  }

  override getRight(): number {
    this.measureOffset(mapRects.update);
    return this.right + this.offsetX;
  }

  override getTop(): number {
    this.measureOffset(mapRects.update);
    return this.top + this.offsetY;
  }

  override getBottom(): number {
    this.measureOffset(mapRects.update);
    return this.bottom + this.offsetY;
  }

  /** Levels write "true" in any capitals. */
  protected readVisible(key: string, value: unknown): void {
    if (key.toLowerCase() === "visible") this.visible = String(value).toLowerCase() === "true";
  }

  override update(): void {}
  override delayedUpdate(): void {}
  override animationEvent(): void {}
  override animationStateComplete(): void {}
}

const guiScreen = new Rect();

/** What the screen shows of a map that is a menu. */
function getGUIScreen(): Rect {
  const { x, y } = PolygonMap.guiCameraPoint;
  guiScreen.setBounds(x, y, SCREEN_WIDTH, SCREEN_HEIGHT);
  return guiScreen;
}
