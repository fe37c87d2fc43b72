/*
 * Shows the state of a level's objects while the game is being debugged: lines of text, the edges
 * of an object, a cover over a locked one, and links between objects. The painters read positions
 * in level coordinates, subtract the camera's position and pass the result to `Bitmap`, so they
 * leave the objects unchanged. `listProperties` draws nothing itself but adds text to the object's
 * `debugLines`. The interfaces name just the members that these functions read, so callers needn't
 * pass a full entity.
 */
import type { ArrayList } from "../../platform/collections/ArrayList.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { Point } from "../geometry/Point.ts";

const LINE_WIDTH = 3;

export type Rgb = readonly [red: number, green: number, blue: number];

export const PARENT_COLOR: Rgb = [0, 255, 0];
export const CHILD_COLOR: Rgb = [255, 165, 0];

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

/**
 * Appends without clearing, so lines from an earlier call stay until the list is emptied
 * elsewhere.
 */
export function listProperties(entity: Described): void {
  if (entity.gameObject) {
    // The test is on `maxHp`, not `hp`: an object with 0 of 50 left still shows "HP: 0 / 50",
    // while one that has no maximum shows nothing.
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
  // Each side has its own colour, so that swapped edges can be noticed: left is yellow, right
  // orange, top turquoise and bottom blue.
  Bitmap.drawLine(batch, left, top, left, bottom, LINE_WIDTH, 255, 255, 0, 255);
  Bitmap.drawLine(batch, right, top, right, bottom, LINE_WIDTH, 255, 150, 0, 255);
  Bitmap.drawLine(batch, left, top, right, top, LINE_WIDTH, 64, 224, 208, 255);
  Bitmap.drawLine(batch, left, bottom, right, bottom, LINE_WIDTH, 0, 0, 255, 255);
}

/** Marks an object whose updates are locked. */
export function paintLock(entity: Bounded, batch: Batch, camera: Point): void {
  const left = entity.getLeft();
  const top = entity.getTop();
  // The size is a difference of two level coordinates, so the camera cancels out and only the
  // corner has to be shifted.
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
  for (const child of parent.children) paintLink(batch, parent, child, PARENT_COLOR, CHILD_COLOR, camera);
}

/** Draws a line between two objects. Each half has the colour of the end that it belongs to. */
export function paintLink(
  batch: Batch,
  from: Placed,
  to: Placed,
  fromColor: Rgb,
  toColor: Rgb,
  camera: Point,
): void {
  const [x1, y1] = [from.position.x - camera.x, from.position.y - camera.y];
  const [x2, y2] = [to.position.x - camera.x, to.position.y - camera.y];
  // The colours meet in the middle: for ends at x = 100 and x = 300, the first half stops at 200
  // and the second begins there.
  const [x, y] = [(x1 + x2) / 2, (y1 + y2) / 2];
  Bitmap.drawLine(batch, x1, y1, x, y, LINE_WIDTH, ...fromColor, 255);
  Bitmap.drawLine(batch, x, y, x2, y2, LINE_WIDTH, ...toColor, 255);
}
