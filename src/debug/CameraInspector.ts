import { CameraController } from "../gamemanager/camera/CameraController.ts";
import type { LiveConfiguration } from "../gamemanager/camera/LiveConfiguration.ts";
import type { NodeConfiguration } from "../gamemanager/camera/NodeConfiguration.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import type { Point } from "../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { STEPS_PER_SECOND } from "../platform/loop/StepClock.ts";
import { DebugView } from "./DebugView.ts";

const LINE_HEIGHT = 12.5;
const TEXT_SCALE = 0.5;
/** The factor by which each key multiplies the scale in every step. */
const ZOOMS: ReadonlyMap<number, number> = new Map([
  [GameKey.DIGIT_4, 0.99],
  [GameKey.DIGIT_5, 1.01],
]);
/** The settings are listed below the other lists. */
const LIST_TOP = 500;
/**
 * For the edge of the screen that the camera keeps in place: where its name is written, and the name's turn in degrees.
 */
const ANCHORS = {
  bottom: [560, 675, 0],
  top: [560, 0, 0],
  right: [SCREEN_WIDTH, 300, 270],
  left: [0, 300, 90],
} as const;

/**
 * Shows the nodes and the settings of the camera to people who write levels. The key 1 switches it on and off. After
 * the key 2, the screen follows the camera's target. The keys 4 and 5 zoom out and in while they are held.
 */
export class CameraInspector extends DebugView {
  showsNodes = false;
  private followsTarget = false;
  private heldKey = 0;
  private scale = 1;

  override keyPressed(key: number): void {
    if (key === GameKey.DIGIT_1) {
      this.showsNodes = !this.showsNodes;
      this.followsTarget = false;
    } else if (key === GameKey.DIGIT_2) {
      this.showsNodes = true;
      this.followsTarget = !this.followsTarget;
      this.scale = GameManager.camera.scale;
    } else if (ZOOMS.has(key)) {
      if (!this.looksAtTarget) this.scale = GameManager.camera.scale;
      this.heldKey = key;
    }
  }

  private get looksAtTarget(): boolean {
    return this.followsTarget || this.heldKey !== 0;
  }

  override keyReleased(key: number): void {
    if (key === this.heldKey) this.heldKey = 0;
  }

  /** Runs after the camera's own step. */
  override update(): void {
    const target = CameraController.getTarget();
    if (!this.looksAtTarget || !target) return;
    this.scale *= ZOOMS.get(this.heldKey) ?? 1;
    GameManager.camera.setScale(this.scale);
    const { x, y } = target.position;
    PolygonMap.currentMap?.cameraPoint.setXY(x - SCREEN_CENTER_X, y - SCREEN_CENTER_Y);
  }

  override paint(batch: Batch): void {
    const map = PolygonMap.currentMap;
    if (!map) return;
    if (this.showsNodes) this.paintNodes(batch, map.cameraPoint);
    const { cameraRect } = CameraController;
    const lineWidth = 2 / GameManager.camera.scale;
    if (this.looksAtTarget) cameraRect.paintDebug(batch, "", map.cameraPoint, 0, 0, 255, lineWidth);
  }

  private paintNodes(batch: Batch, camera: Point): void {
    for (const node of CameraController.camNodes) {
      const { left, top, width, height } = node.nodeRect;
      const x = left - camera.x;
      const y = top - camera.y;
      const isCurrent = node === CameraController.currentNode;
      if (isCurrent) Bitmap.fillRectF(batch, x, y, width, height, 0, 255, 0, 150);
      else Bitmap.fillRectF(batch, x, y, width, height, 128, 128, 128, 100);
      const lines = [node.name, ...listSettings(node.configuration)];
      if (isCurrent) lines.push(...describeLock(CameraController.settings));
      paintLines(batch, lines, x, y, 255, 0, 255);
    }
  }

  override paintGUI(batch: Batch): void {
    if (!this.showsNodes) return;
    const { anchorSide } = CameraController;
    if (anchorSide) {
      const [x, y, angle] = ANCHORS[anchorSide];
      Bitmap.debugFont?.drawStringRotated("ANCHORED", batch, x, y, 255, 0, 150, 1, angle);
    }
    Bitmap.fillRectF(batch, 0, LIST_TOP, 250, 200, 128, 128, 128, 150);
    paintLines(batch, listSettings(CameraController.settings), 0, LIST_TOP, 211, 234, 200);
    Bitmap.drawString(batch, `Current Scale:${1 / GameManager.camera.scale}`, 0, 450, 66, 133, 244);
  }
}

function paintLines(
  batch: Batch,
  lines: readonly string[],
  x: number,
  y: number,
  r: number,
  g: number,
  b: number,
) {
  for (const [index, line] of lines.entries()) {
    Bitmap.drawStringScaled(batch, line, x, y + index * LINE_HEIGHT, r, g, b, 255, TEXT_SCALE);
  }
}

/** Tells how long the camera still follows before it locks an axis. */
function describeLock({ lockScrollX, lockScrollY, lockDelay }: LiveConfiguration): string[] {
  const locks = lockScrollX === 1 || lockScrollY === 1;
  return locks && lockDelay > 0 ? [`Locking in ${Math.trunc(lockDelay / STEPS_PER_SECOND)}`] : [];
}

/** Lists the settings that have a value. */
function listSettings(settings: NodeConfiguration | LiveConfiguration): string[] {
  const lines = {
    camPosition: settings.camPosition,
    camScale: settings.zoom && 1 / settings.zoom,
    scaleMax: settings.scaleMax,
    isTrapPlayerX: settings.isTrapPlayerX,
    isTrapPlayerY: settings.isTrapPlayerY,
    lockX: settings.lockScrollX && (settings.lockScrollX === 1 ? "TRUE" : "FALSE"),
    lockY: settings.lockScrollY && (settings.lockScrollY === 1 ? "TRUE" : "FALSE"),
    scrollFunction: settings.scrollFunction,
    lerp: settings.lerp,
    camOffsetX: settings.offsetX,
    camOffsetY: settings.offsetY,
    maxActivation: settings.maxActivation,
    killPlayerWhenOutOfScreen: settings.killPlayerWhenOutOfScreen,
  };
  return Object.entries(lines).flatMap(([name, value]) => (value === null ? [] : [`${name}: ${value}`]));
}
