import type { ArrayList } from "../../platform/collections/ArrayList.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { Point } from "../geometry/Point.ts";

const LINE_WIDTH = 3;

interface Described {
  readonly gameObject: object | null;
  readonly gameSkeleton: GameSkeleton | null;
  readonly hp: number;
  readonly maxHp: number;
  readonly damage: number;
  readonly debugLines: ArrayList<string>;
}

interface Bounded {
  getLeft(): number;
  getRight(): number;
  getTop(): number;
  getBottom(): number;
}

interface Placed {
  readonly position: Readonly<Point>;
}

export function listProperties(entity: Described): void {
  if (entity.gameObject) {
    if (entity.maxHp !== 0) entity.debugLines.add(`HP: ${entity.hp} / ${entity.maxHp}`);
    if (entity.damage !== 0) entity.debugLines.add(`dmg: ${entity.damage}`);
  }
  if (!entity.gameSkeleton) return;
  const animation = PlatformService.getAnimName(entity.gameSkeleton.currentAnimation);
  if (animation) entity.debugLines.add(`anim: ${animation}`);
}

export function paintBounds(entity: Bounded, batch: Batch, camera: Point): void {
  if (!Debug.isDebugActivated("Show Grid (G)")) return;
  const left = entity.getLeft() - camera.x;
  const right = entity.getRight() - camera.x;
  const top = entity.getTop() - camera.y;
  const bottom = entity.getBottom() - camera.y;
  Bitmap.drawLine(batch, left, top, left, bottom, LINE_WIDTH, 255, 255, 0, 255);
  Bitmap.drawLine(batch, right, top, right, bottom, LINE_WIDTH, 255, 150, 0, 255);
  Bitmap.drawLine(batch, left, top, right, top, LINE_WIDTH, 64, 224, 208, 255);
  Bitmap.drawLine(batch, left, bottom, right, bottom, LINE_WIDTH, 0, 0, 255, 255);
}

/** Marks an object whose updates are locked. */
export function paintLock(entity: Bounded, batch: Batch, camera: Point): void {
  const left = entity.getLeft();
  const top = entity.getTop();
  const width = entity.getRight() - left;
  const height = entity.getBottom() - top;
  Bitmap.fillRectF(batch, left - camera.x, top - camera.y, width, height, 0, 255, 0, 150);
}

/** Draws a line to each child, green at the parent's end and amber at the child's. */
export function paintChildLinks(
  parent: Placed & { children: Iterable<Placed> },
  batch: Batch,
  camera: Point,
): void {
  const x = parent.position.x - camera.x;
  const y = parent.position.y - camera.y;
  for (const child of parent.children) {
    const childX = child.position.x - camera.x;
    const childY = child.position.y - camera.y;
    const middleX = (x + childX) / 2;
    const middleY = (y + childY) / 2;
    Bitmap.drawLine(batch, x, y, middleX, middleY, LINE_WIDTH, 0, 255, 0, 255);
    Bitmap.drawLine(batch, middleX, middleY, childX, childY, LINE_WIDTH, 255, 165, 0, 255);
  }
}
