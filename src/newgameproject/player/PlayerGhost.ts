/*
 * Draws a red, translucent copy of the player's figure that repeats his recorded movements some
 * steps late. In slow motion, each step stores his place and animation in a ring of reused
 * records, then poses the copy from the oldest one once the ring is full. Painting uses the pose
 * left by the last step.
 */
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Color } from "../../skeletal/Color.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { PlayerBody } from "./PlayerBody.ts";

interface PlayerAnimFrameInfo {
  x: number;
  y: number;
  rotation: number;
  isFlipped: boolean;
  animation: number;
}

/** An image that lags behind the player while time runs slowly. */
export class PlayerGhost {
  readonly gameSkeleton: GameSkeleton | null;
  private readonly tint: Color;
  /** The player's last places, used in a circle. Each one is shown one step after the delay. */
  private readonly frames: PlayerAnimFrameInfo[];
  private next = 0;
  private waited = 0;

  constructor(player: GameSkeleton, delay: number, alpha: number) {
    // Without resources there is no figure, and showing and painting do nothing.
    this.gameSkeleton = player.resources && new GameSkeleton(null, player.resources);
    this.tint = new Color(1, 0, 0, alpha);
    // With a delay of 8 there are 10 records. The tenth slow step fills the last free one and
    // shows the first, which is nine steps old.
    this.frames = Array.from({ length: delay + 2 }, () => ({
      x: 0,
      y: 0,
      rotation: 0,
      isFlipped: false,
      animation: 0,
    }));
  }

  /** Records the player's place, and moves the image to an earlier one. */
  follow(player: PlayerBody): void {
    if (TimeScales.worldTimeScale === 1) {
      // Restarting the count makes the next slow phase overwrite every record before one is shown,
      // so `next` can stay where it is.
      this.waited = 0;
      return;
    }
    const { frames, next } = this;
    const newest = frames[next]!;
    newest.x = player.position.x;
    newest.y = player.position.y;
    newest.rotation = player.rotation;
    newest.isFlipped = player.facing === -1;
    newest.animation = player.currentAnimation;
    // Advance before showing: the record after the newest is the oldest.
    this.next = (next + 1) % frames.length;
    if (this.waited < frames.length - 1) this.waited++;
    else this.show(frames[this.next]!, player.timeScale);
  }

  private show(frame: PlayerAnimFrameInfo, timeScale: number): void {
    const { gameSkeleton: figure } = this;
    if (!figure) return;
    // Only the animation's number is recorded, not its progress, so the figure plays it by its own
    // updates.
    if (figure.currentAnimation !== frame.animation) figure.setAnimation(frame.animation, -1);
    figure.skeleton.setPosition(frame.x, frame.y);
    figure.skeleton.getRootBone()?.setRotation(frame.rotation);
    figure.skeleton.flipX = frame.isFlipped;
    figure.setSpeedMultiplier(timeScale);
    figure.update();
  }

  paint(batch: Batch, camera: Point): void {
    if (!this.gameSkeleton || this.waited < this.frames.length - 1) return;
    this.gameSkeleton.skeleton.setColor(this.tint);
    GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
  }
}
