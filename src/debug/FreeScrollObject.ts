/*
 * Moves a marker by the direction keys found in a shared set, and paints it as a white cross with
 * four corner brackets and a blue middle. An update turns one held direction into a step and
 * clamps the result to the given limits. Painting subtracts the camera from that position and
 * draws the white bars through one helper.
 */
import { Entity } from "../gamemanager/entity/Entity.ts";
import type { Point } from "../gamemanager/geometry/Point.ts";
import type { Rect } from "../gamemanager/geometry/Rect.ts";
import { Utility } from "../gamemanager/Utility.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";

const SPEED = 80;
/** The distance from the marker's middle to its corners, and the length and thickness of its bars. */
const [REACH, LENGTH, THICKNESS] = [150, 45, 5];
const WAYS = [
  { key: GameKey.UP, x: 0, y: -SPEED },
  { key: GameKey.DOWN, x: 0, y: SPEED },
  { key: GameKey.LEFT, x: -SPEED, y: 0 },
  { key: GameKey.RIGHT, x: SPEED, y: 0 },
] as const;

/** The marker that the free camera follows. */
export class FreeScrollObject extends Entity {
  /**
   * This class just reads the set. Whoever handles the keys must add a key when it goes down and
   * delete it when it goes up, or the marker keeps moving.
   */
  readonly heldKeys = new Set<number>();

  constructor(
    start: Readonly<Point>,
    private readonly limits: Rect,
  ) {
    super();
    this.name = "freeScroll";
    this.position.setPoint(start);
    // Draw the marker above everything at the player's depth.
    this.drawOrder = 1000;
  }

  /** Moves in one direction at a time. */
  override update(): void {
    // The order of WAYS decides when several keys are held: with UP and LEFT down, the marker goes
    // up.
    const way = WAYS.find(({ key }) => this.heldKeys.has(key));
    if (!way) return;
    const { position, limits } = this;
    position.x = Utility.clamp(position.x + way.x, limits.left, limits.right);
    position.y = Utility.clamp(position.y + way.y, limits.top, limits.bottom);
  }

  override paint(batch: Batch, camera: Point): void {
    const x = this.position.x - camera.x;
    const y = this.position.y - camera.y;
    // The bars run from -20 to 25, which centres them on the middle square that covers 0 to 5.
    paintBar(batch, x - 20, y, true);
    paintBar(batch, x, y - 20, false);
    for (const left of [true, false]) {
      for (const top of [true, false]) {
        // Bars are placed by their left or top end, so the far side subtracts the length: 150 - 45
        // = 105, and the bar ends at 150.
        const cornerX = left ? x - REACH : x + REACH - LENGTH;
        const cornerY = top ? y - REACH : y + REACH - LENGTH;
        paintBar(batch, cornerX, top ? y - REACH : y + REACH - THICKNESS, true);
        paintBar(batch, left ? x - REACH : x + REACH - THICKNESS, cornerY, false);
      }
    }
    Bitmap.fillRect(batch, x, y, THICKNESS, THICKNESS, 0, 0, 255, 255);
  }

  override shouldUpdateObject(): boolean {
    return true;
  }
}

function paintBar(batch: Batch, x: number, y: number, isFlat: boolean): void {
  const [width, height] = isFlat ? [LENGTH, THICKNESS] : [THICKNESS, LENGTH];
  Bitmap.fillRect(batch, x, y, width, height, 255, 255, 255, 255);
}
