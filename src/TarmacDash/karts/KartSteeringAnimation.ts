import type { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { type DrivingAnimation, KartAnimationTable as Table } from "./KartAnimationTable.ts";

const FOR_EVER = -1;

/** When the first animation of a pair has ended, the second one follows. */
const FOLLOWERS = new Map([
  [Table.JUMP_ENTER, Table.JUMP_LOOP],
  [Table.FLY_ENTER, Table.FLY_IDLE],
  [Table.JUMP_LAND, Table.STRAIGHT],
  [Table.FLY_EXIT, Table.STRAIGHT],
  [Table.SKID, Table.STRAIGHT],
  [Table.HURT, Table.STRAIGHT],
  [Table.PICK_UP, Table.STRAIGHT],
]);

/** Returns how sharp a bend is, from 1 to 5. */
function bendLevel(curve: number): number {
  const bend = Math.abs(curve);
  if (bend < 10) return 1;
  if (bend < 20) return 2;
  if (bend <= 30) return 3;
  return bend <= 50 ? 4 : 5;
}

/** Returns how hard a rival steers in a bend. Left is negative, right is positive. */
export function steeringForCurve(curve: number): number {
  return Utility.sign(curve) * bendLevel(curve);
}

/** Returns how hard the player's kart steers. It steers harder with a bend than against it. */
export function steeringForKeys(left: boolean, right: boolean, curve: number): number {
  if (left === right) return 0;
  const side = left ? -1 : 1;
  return curve * side < 0 ? side : side * bendLevel(curve);
}

/**
 * Chooses the animations of a kart. The current animation is the only state, and steering changes by one level at a
 * time.
 */
export class KartSteeringAnimation {
  private readonly figure: SkeletonAnimation;

  /** The last result of the table. It is needed in every step, but rarely changes. */
  private knownAnimation = 0;
  private knownDriving: DrivingAnimation | null = null;

  constructor(figure: SkeletonAnimation) {
    this.figure = figure;
  }

  private findDriving(): DrivingAnimation | null {
    if (this.figure.currentAnimation !== this.knownAnimation) {
      this.knownAnimation = this.figure.currentAnimation;
      this.knownDriving = Table.findDriving(this.knownAnimation);
    }
    return this.knownDriving;
  }

  /** False while the kart jumps, lands, skids or is thrown by a hit. */
  get showsSteering(): boolean {
    return this.findDriving() !== null;
  }

  /** Steers one level closer to the wanted one, unless another kind of animation plays. */
  steerAnimationTransition(wanted: number): void {
    const current = this.findDriving();
    if (!current || current.from !== current.to || current.to === wanted) return;
    const level = current.to;
    const next = level + Utility.sign(wanted - level);
    if (level !== 0) this.playOnce(Table.getDriving(level, next));
    else this.figure.setAnimation(Table.getDriving(next, next), false, next === wanted ? FOR_EVER : 1);
  }

  /** Shows the kart in the air. A kart that was hit there goes back to flying after the hit's animation. */
  showInAir(tookOff: boolean, flies: boolean): void {
    if (!tookOff && !this.findDriving()) return;
    this.playOnce(flies ? Table.FLY_ENTER : Table.JUMP_ENTER);
  }

  showOnGround(wanted: number): void {
    const { currentAnimation } = this.figure;
    if (currentAnimation === Table.JUMP_ENTER || currentAnimation === Table.JUMP_LOOP) {
      this.playOnce(Table.JUMP_LAND);
    } else if (currentAnimation === Table.FLY_ENTER || currentAnimation === Table.FLY_IDLE) {
      this.playOnce(Table.FLY_EXIT);
    } else {
      this.steerAnimationTransition(wanted);
    }
  }

  /** Shows how a hit throws the kart, even in the air or as it lands. A kart that skids goes on skidding. */
  showThrown(): void {
    if (this.figure.currentAnimation !== Table.SKID) this.playOnce(Table.HURT);
  }

  onAnimationComplete(): void {
    const { currentAnimation } = this.figure;
    const driving = this.findDriving();
    const follower =
      driving && driving.from !== driving.to
        ? Table.getDriving(driving.to, driving.to)
        : FOLLOWERS.get(currentAnimation);
    if (follower !== undefined) this.switchAnimationKeepingTime(follower, FOR_EVER);
  }

  /**
   * Replaces a downhill animation by the one for a flat road, because the player's kart is never shown driving
   * downhill.
   */
  replaceDownhillAnimation(): void {
    const driving = this.findDriving();
    if (!driving?.isDownhill) return;
    this.switchAnimationKeepingTime(Table.getDriving(driving.from, driving.to), this.figure.loopCount);
  }

  /** Changes to an animation at the same point of its length. */
  switchAnimationKeepingTime(animation: number, loops: number): void {
    const { gameSkeleton } = this.figure;
    const length = gameSkeleton.getAnimationDuration();
    const share = length > 0 ? gameSkeleton.getAnimationTime() / length : 0;
    this.figure.setAnimation(animation, false, loops);
    gameSkeleton.setAnimationTime(share * gameSkeleton.getAnimationDuration());
  }

  playOnce(animation: number): void {
    this.figure.setAnimation(animation, false, 1);
  }
}
