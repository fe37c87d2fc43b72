/*
 * Moves a rubber ball by its own ground and wall tests. Each step settles the vertical move first
 * and then the sideways one, which tests at the height just reached. Touching the ground only
 * starts the bounce animation. The speed changes when that animation sends its events: one stores
 * and clears the velocity, the next launches the ball again. Walls turn the ball round until it
 * has hit too many of them.
 */
import type { CollisionPoly } from "../../../gamemanager/collisions/CollisionPoly.ts";
import { COLLIDER_IGNORE_BULLETS } from "../../../gamemanager/collisions/colliderRoles.ts";
import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../../skeletal/AnimationEventListener.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { FigureShot } from "../FigureShot.ts";
import { Side } from "../Side.ts";

const MAX_WALL_HITS = 5;
const id = PlatformService.getAnimID;
const IDLE = [id("playerBouncingBullet_idle"), id("playerBouncingBullet_idle_CR")] as const;
const BOUNCE = [id("playerBouncingBullet"), id("playerBouncingBullet_CR")] as const;
/** The numbers that the animation of a bounce sends: the ball is flat on the ground, or leaps. */
const FLAT = 1;
const LEAP = 2;
/** Slower and heavier in menus, where there is less room. */
const IN_MENU = { speed: 0.7, gravity: 3 };

/** A rubber ball that leaps from the ground, always to the same height, and turns round at walls. */
export class BouncyBullet extends FigureShot {
  private idleAnim = 0;
  private bounceAnim = 0;
  private currentHorizontalHits = 0;
  /** Its velocity before it hit the ground. */
  private readonly landing = new Point();

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.idleAnim = IDLE[Number(data.isCritical)]!;
    this.bounceAnim = BOUNCE[Number(data.isCritical)]!;
    this.currentHorizontalHits = 0;
    this.rotation = 0;
    this.velocity.y = data.velocityY;
    if (!this.isGUIEntity) return;
    this.velocity.x *= IN_MENU.speed;
    this.gravity *= IN_MENU.gravity;
  }

  protected override updateBullet(): void {
    this.collisionCheckY();
    this.collisionCheckX();
  }

  private collisionCheckY(): void {
    const { position, velocity, timeScale, box } = this;
    const isRising = velocity.y < 0;
    const half = box.getHeight() / 2;
    const y = position.y + (isRising ? -half : half) + velocity.y * timeScale;
    const collider = findSolid(position.x, y);
    if (!collider) {
      this.applyGravity();
      position.y += velocity.y * timeScale;
      return;
    }
    // The tested point may lie inside the collider, so the ball is set back to the crossing
    // nearest to that point, half its height away. With a height of 40 and ground at 500, its
    // centre rests at 480.
    const surface = Utility.getClosestValue(collider.getYIntersections(position.x), y);
    position.y = surface + (isRising ? half : -half);
    // Under a ceiling, a small downward speed makes the next step count as falling. On the ground,
    // the velocity stays until the animation clears it, and the test keeps a running bounce from
    // starting over.
    if (isRising) velocity.y = 2 * timeScale;
    else if (this.figure.currentAnimation !== this.bounceAnim) this.showAnimation(this.bounceAnim, 1);
  }

  private collisionCheckX(): void {
    const { position, velocity, timeScale, box } = this;
    const step = velocity.x * timeScale;
    const side = step > 0 ? 1 : -1;
    if (!findSolid(position.x + (box.getWidth() / 2) * side + step, position.y)) {
      position.x += step;
      return;
    }
    // The ball keeps its place in the step that meets a wall. With a limit of 5, it survives five
    // hits and is killed at the sixth. Ground contacts don't count.
    velocity.x = -velocity.x;
    this.currentHorizontalHits++;
    if (this.currentHorizontalHits > MAX_WALL_HITS) this.killBullet();
  }

  override animationEvent({ int }: Readonly<AnimationEvent>): void {
    const { velocity, landing, speed } = this;
    if (int === FLAT) {
      // The leap reads this velocity later, so the flat event has to come first in the animation.
      landing.setPoint(velocity);
      velocity.setXY(0, 0);
    }
    if (int !== LEAP) return;
    // Keeps the direction, but never leaves slower than the shot's own speed: landing with -6 at a
    // speed of 10 gives -10.
    const sideways = Math.max(Math.abs(landing.x), speed) * Utility.signNonZero(landing.x);
    velocity.setXY(sideways, -this.maxDownwardVelocity);
  }

  override animationStateComplete(): void {
    this.showAnimation(this.idleAnim);
  }

  protected override checkForTerrain(): void {}

  /** Hits don't wear the shot out. */
  protected override onDamageObject(_amount: number, other: GameObject): void {
    this.playHitSound(other);
  }
}

function findSolid(x: number, y: number): CollisionPoly | null {
  // Without a map, or over a collider that bullets ignore, the ball meets nothing and moves on.
  const collider = PolygonMap.currentMap?.getColliderAt(x, y) ?? null;
  return collider?.has(COLLIDER_IGNORE_BULLETS) ? null : collider;
}

export const bouncyBullets = new BulletKind({
  name: "BouncyBullet",
  typeId: 114,
  side: Side.PLAYER,
  pool: "bouncyBulletPool",
  file: "PlayerBullets/Bouncy.csv",
  figure: "playerBullets",
  animation: "playerBouncingBullet_idle",
  hitSound: flightSounds.bulletHit,
  make: (kind) => new BouncyBullet(kind),
});
