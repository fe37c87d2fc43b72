/*
 * Gives scenes their own view: an order makes the object take the camera, and in each step it
 * draws the camera's edges nearer to its own until an order releases it. `CameraController` keeps
 * the view from before the scene and the one active object, whose bars it paints. Release returns
 * the view at once, but the object stays active until its bars have faded. Another camera object
 * can take over at any time without a return to the old view in between.
 */
import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { AudioLevels } from "../../platform/sound/AudioLevels.ts";
import { BoxObject } from "../entity/BoxObject.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { anything, inside, type Orders, phrase } from "../entity/orders.ts";
import { GameGlobals } from "../GameGlobals.ts";
import { GameManager } from "../GameManager.ts";
import type { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { players } from "../map/LevelPlayers.ts";
import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { Utility } from "../Utility.ts";
import { CameraController } from "./CameraController.ts";

const CAMERA_OBJECT_TYPE = 9000;
/**
 * The share of the remaining way that the camera covers in one step.
 */
const DEFAULT_LERP = 0.1;
/** Pixels that the bars reach beyond the screen, because a shake may move them. */
const MARGIN = 100;

const HINT_Y = SCREEN_HEIGHT * 0.9;
const HINT_SIZE = 0.6;
/**
 * The fading bars approach 0 without reaching it, so this counts as gone. At the default speed of
 * 0.05, that takes about 90 steps from full bars.
 */
const BARS_GONE = 0.01;
/**
 * The edges of a screen around its centre, for objects that hang on a bone or have no bounds in
 * the map.
 */
const SCREEN = [-SCREEN_WIDTH / 2, -SCREEN_HEIGHT / 2, SCREEN_WIDTH / 2, SCREEN_HEIGHT / 2] as const;

/** The shares of the screen that the bars cover while the object has the camera. */
export const cameraObjectSettings = new Settings({
  letterBoxLeft: optional(float, 0),
  letterBoxRight: optional(float, 0),
  letterBoxTop: optional(float, 0.07),
  letterBoxBottom: optional(float, 0.07),
  letterBoxLerpSpeed: optional(float, 0.05),
});

/** Takes over the camera on request. The screen then shows the object's own rectangle, between bars. */
export class CameraObject extends BoxObject {
  private readonly bars: ReturnType<typeof cameraObjectSettings.read>;
  /** How much of the bars is visible, from 0 to 1. */
  private barPart = 0;
  /**
   * True for the one object that moves the camera. It turns false before the bars are gone.
   */
  private isControlling = false;
  private lerp = DEFAULT_LERP;
  private readonly nextRect = new Rect();

  constructor(record: EntityMapInfo) {
    super(CAMERA_OBJECT_TYPE, record);
    this.bars = record.read(cameraObjectSettings);
    this.setScale(1);
    // Gives the object valid edges before its first update.
    this.updateObjectBounds();
  }

  takeControl(): void {
    if (this.isControlling) return;
    const { activeCameraObject } = CameraController;
    // Only the flag is cleared. A call of `releaseControl` would end the override and show the old
    // view for a moment.
    if (activeCameraObject instanceof CameraObject) activeCameraObject.isControlling = false;
    this.isControlling = true;
    CameraController.activeCameraObject = this;
    CameraController.startOverride();
    players.current?.suspendPlayersForCinematic();
  }

  releaseControl(): void {
    // An object that has lost the camera to another one must not end the other's scene.
    if (!this.isControlling) return;
    this.isControlling = false;
    CameraController.endOverride();
    GameManager.camera.setRotation(0);
    AudioLevels.soundsBlocked = false;
    players.current?.resumePlayersAfterCinematic();
  }

  override update(): void {
    const { parentBone } = this;
    if (parentBone) {
      this.position.setXY(parentBone.worldX, parentBone.worldY);
      this.setScale(parentBone.getWorldScaleX());
      // The sign is turned here and again in `moveCamera`, so the camera ends up with the bone's
      // own angle: 15 becomes -15, then 15.
      this.rotation = -parentBone.getWorldRotationX();
    }
    this.updateAfterCinematic();
  }

  override updateAfterCinematic(): void {
    // Comes before `moveCamera`, which steers towards these edges.
    this.updateObjectBounds();
    if (this.isControlling) this.moveCamera();
    this.barPart = Utility.lerp(this.barPart, this.isControlling ? 1 : 0, this.bars.letterBoxLerpSpeed);
    // The last test matters when another object has taken over while these bars faded: its place
    // must not be cleared.
    if (!this.isControlling && this.barPart < BARS_GONE && CameraController.activeCameraObject === this) {
      CameraController.activeCameraObject = null;
    }
  }

  /**
   * Moves the four edges by the same share, so that pan and zoom arrive together. With a share of
   * 0.1, a left edge on its way from 0 to 1000 goes to 100, and a right edge from 1280 to 1640
   * goes to 1316, so the width becomes 1216.
   */
  private moveCamera(): void {
    const { left, top, right, bottom } = CameraController.cameraRect;
    const x = Utility.lerp(left, this.left, this.lerp);
    const y = Utility.lerp(top, this.top, this.lerp);
    const width = Utility.lerp(right, this.right, this.lerp) - x;
    this.nextRect.setBounds(x, y, width, Utility.lerp(bottom, this.bottom, this.lerp) - y);
    CameraController.setCameraRect(this.nextRect);
    GameManager.camera.setRotation(-this.rotation);
  }

  /** Updates the edges. An object that hangs on a bone shows as much as a screen does. */
  override updateObjectBounds(): void {
    const { position, scaleX, scaleY, parentBone, mapInfo } = this;
    // The map's bounds are relative to the position. Bounds of -320 to 320 at x = 7000 give edges
    // at 6680 and 7320.
    const [left, top, right, bottom] = parentBone ? SCREEN : (mapInfo?.bounds ?? SCREEN);
    this.left = position.x + left * scaleX;
    this.top = position.y + top * scaleY;
    this.right = position.x + right * scaleX;
    this.bottom = position.y + bottom * scaleY;
  }

  static override readonly orders = {
    setParentBone: phrase((camera, bone) => {
      // If the parent has no skeleton or no such bone, the object goes back to its own position
      // and bounds.
      camera.parentBone = camera.parent.gameSkeleton?.skeleton.findBone(bone) ?? null;
    }),
    manualControlOn: inside(anything((camera) => camera.takeControl())),
    manualControlOff: inside(anything((camera) => camera.releaseControl())),
    lerp: inside(
      anything((camera, value) => {
        // A value of 1 brings the camera to the object in a single step. The value stays for later
        // scenes until another order changes it.
        camera.lerp = value === "default" ? DEFAULT_LERP : Number(value);
      }),
    ),
  } satisfies Orders<CameraObject>;

  override breakFromParent(): void {
    super.breakFromParent();
    // The bone is part of the parent's skeleton. If it were kept, `update` would go on copying its
    // place.
    this.parentBone = null;
  }

  /** The bone already moves the object, so the parent only turns it. */
  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    if (this.parentBone) super.updateFromParent(0, 0, angle, sine, cosine);
    else super.updateFromParent(dx, dy, angle, sine, cosine);
  }

  override removeWithParent(): boolean {
    return false;
  }

  override shouldUpdateObject(rect: Rect): boolean {
    // The active object must be updated however far away it is. Its updates move the camera, and
    // after the release they fade the bars and clear the active object.
    return CameraController.activeCameraObject === this || super.shouldUpdateObject(rect);
  }

  /**
   * Each bar starts beyond the screen's edge and reaches in by its visible part. With half of a
   * top bar of 0.07, that part is 720 * 0.07 * 0.5 = 25.2 pixels, and the bar is 125.2 high.
   */
  override paintOverlay(batch: Batch): void {
    const { barPart } = this;
    const { letterBoxLeft, letterBoxRight, letterBoxTop, letterBoxBottom } = this.bars;
    const left = SCREEN_WIDTH * letterBoxLeft * barPart;
    const right = SCREEN_WIDTH * letterBoxRight * barPart;
    const top = SCREEN_HEIGHT * letterBoxTop * barPart;
    const bottom = SCREEN_HEIGHT * letterBoxBottom * barPart;
    const width = SCREEN_WIDTH + 2 * MARGIN;
    const height = SCREEN_HEIGHT + 2 * MARGIN;
    fillBlack(batch, -MARGIN, -MARGIN, left + MARGIN, height);
    fillBlack(batch, SCREEN_WIDTH - right, -MARGIN, right + MARGIN, height);
    fillBlack(batch, -MARGIN, -MARGIN, width, top + MARGIN);
    fillBlack(batch, -MARGIN, SCREEN_HEIGHT - bottom, width, bottom + MARGIN);
    if (this.isControlling && !GameGlobals.releaseBuild)
      GameGlobals.defaultFont?.drawStringCentered(batch, "SKIP (6)", SCREEN_WIDTH * 0.1, HINT_Y, HINT_SIZE);
  }

  override paintDebug(batch: Batch, camera: Point): void {
    if (this.isControlling) this.nextRect.paintDebug(batch, "CameraObject ", camera, 255, 0, 0, 6);
  }

  protected override deallocateOwn(): void {
    // The controller outlives the object and would otherwise go on painting its bars.
    if (CameraController.activeCameraObject === this) CameraController.activeCameraObject = null;
    super.deallocateOwn();
  }
}

function fillBlack(batch: Batch, x: number, y: number, width: number, height: number): void {
  Bitmap.fillRectF(batch, x, y, width, height, 0, 0, 0, 255);
}

MapEntityFactory.register({
  name: "CAMERAOBJECT",
  settings: [cameraObjectSettings],
  orders: CameraObject.orders,
  create: (_map, description) => new CameraObject(description),
});
