import type { CollisionPoly } from "../../gamemanager/collisions/CollisionPoly.ts";
import {
  COLLIDER_BOSS_OR_FISH,
  COLLIDER_DEATH,
  COLLIDER_HURT,
  COLLIDER_HURT_NO_COLLISION,
  COLLIDER_IGNORE_PLAYER,
  COLLIDER_IGNORE_TOP,
  COLLIDER_IGNORE_TOP_AND_SIDE,
  COLLIDER_SHOCK,
} from "../../gamemanager/collisions/colliderRoles.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import { SimpleObject } from "../mapobjects/SimpleObject.ts";
import { DamageKind } from "./DamageKind.ts";
import type { PlayerBody } from "./PlayerBody.ts";

/** In degrees. Players slide down on steeper ground. */
const STEEPEST = 70;
/** A player on the ground is pushed down at this speed, so that he stays on ground that falls away. */
const PRESSED = 6;
/** The downward speed of a player who stands on a thing. */
const SETTLED = 1;
/** How far beside his middle a swimmer looks for ground, as a part of half his width. */
const SWIMMER_REACH = 0.37;
const OPEN_FROM_BELOW =
  COLLIDER_IGNORE_TOP_AND_SIDE |
  COLLIDER_IGNORE_TOP |
  COLLIDER_BOSS_OR_FISH |
  COLLIDER_DEATH |
  COLLIDER_HURT_NO_COLLISION;

const place = new Point();

/**
 * Gravity, and everything that holds a player from below and above. Only land maps have these, and only rides fall
 * there.
 */
export class PlayerGround {
  private gravityFactor = 1;
  /** True if a thing carries the player, and not the land. */
  private onSupport = false;
  private groundCollider: CollisionPoly | null = null;

  constructor(private readonly player: PlayerBody) {}

  set antiGravity(isOn: boolean) {
    this.gravityFactor = isOn ? 0 : 1;
    if (isOn) this.player.grounded = false;
  }

  /** Moves a player who stands on the land along with it. */
  moveWithWorld(): void {
    const { grounded, position, timeScale } = this.player;
    const world = SimpleObject.current;
    if (!world || !grounded || this.onSupport) return;
    position.x -= world.velocity.x * timeScale;
    position.y -= world.velocity.y * timeScale;
  }

  applyGravity(gravity = this.player.config.gravity): void {
    const { player, gravityFactor } = this;
    const { velocity, position, timeScale } = player;
    if (player.grounded || this.onSupport) return;
    const speed = velocity.y + gravity * gravityFactor * timeScale;
    velocity.y = Math.min(speed, player.maxDownwardVelocity);
    position.y += velocity.y * gravityFactor * timeScale;
  }

  private get isSwimming(): boolean {
    return this.player.movementType === "water";
  }

  /**
   * Returns the collider at height y, above or below the player's middle. With `reach`, it looks beside his middle,
   * first on the side ahead and then on the other.
   */
  findCollider(y: number, reach = this.isSwimming ? SWIMMER_REACH : 0): CollisionPoly | null {
    const { position, moveDirection } = this.player;
    const aside = (reach * moveDirection * this.player.getCollisionWidth()) / 2;
    place.setXY(position.x + aside, y);
    const first = findCollider(place);
    if (first || aside === 0) return first;
    place.x = position.x - aside;
    return findCollider(place);
  }

  /**
   * Keeps the player `gap` below a ceiling, and returns the ceiling or null. `feltAt` is where he touches it, as a part
   * of the way from his middle to the top of his head.
   */
  checkCeiling(reach?: number, gap = 0, feltAt = 1): CollisionPoly | null {
    const { player } = this;
    const y = player.position.y - feltAt * player.getHeadOffset() + player.velocity.y;
    const ceiling = this.findCollider(y, reach);
    if (!ceiling) return null;
    if (!ceiling.has(OPEN_FROM_BELOW)) {
      player.position.y = findHeight(ceiling, y) + player.getHeadOffset() + gap;
      if (!this.isSwimming) player.velocity.y = 0;
    }
    this.feel(ceiling);
    return ceiling;
  }

  /**
   * Puts the player on the ground, if there is any. Rising ground lifts a floating player even if he isn't sinking.
   */
  checkLanding(floats = this.isSwimming): void {
    const { player } = this;
    const { position, velocity } = player;
    this.leaveGroundCollider();
    if (this.onSupport) return;
    player.slopeAngle = 0;
    const y = position.y + player.feetOffset + velocity.y * this.gravityFactor;
    const ground = this.findCollider(y);
    const isRising = velocity.y <= 0 && !floats;
    player.grounded = false;
    if (!ground || isRising) return;
    position.x += ground.playerSlidingSpeed;
    if (ground.has(COLLIDER_DEATH)) player.die(null, kindOf(ground), false, true);
    else if (!ground.has(COLLIDER_HURT_NO_COLLISION)) this.landOnCollider(ground, y);
    this.feel(ground);
  }

  /** Puts the player on this ground. If it is too steep, he slides down on it. */
  private landOnCollider(ground: CollisionPoly, y: number): void {
    const { player } = this;
    const { position, velocity, feetOffset } = player;
    const edges = ground.getYIntersectionsWithSlopes(ground.lastQueryX);
    const nearest = Utility.getClosestEvenIndex(edges, y);
    const slope = edges[nearest + 1] ?? 0;
    player.slopeAngle = slope === 90 ? 0 : -slope;
    if (Math.abs(player.slopeAngle) > STEEPEST) {
      // Go a little beside it, or he would fall between this collider and the next one.
      position.x = Utility.getClosestValue(ground.getXIntersections(y), position.x) + Math.sign(slope);
      return;
    }
    ground.riders.add(player);
    this.groundCollider = ground;
    position.y = Math.ceil((edges[nearest] ?? y) - feetOffset);
    if (!this.isSwimming) velocity.y = PRESSED;
    player.grounded = this.gravityFactor > 0;
  }

  leaveGroundCollider(): void {
    this.groundCollider?.riders.delete(this.player);
    this.groundCollider = null;
  }

  /** Hurts the player if this collider does so, whether it also holds him or not. */
  feel(collider: CollisionPoly): void {
    if (collider.has(COLLIDER_HURT | COLLIDER_HURT_NO_COLLISION))
      this.player.applyHit(null, collider.damage, kindOf(collider));
  }

  /** Puts the player on top of a thing. Returns false if he came from further below its top than `reach`. */
  standOn(top: number, sinks = 0, reach = Number.POSITIVE_INFINITY): boolean {
    const { player } = this;
    const { position, velocity, previous, collision } = player;
    const bottom = (collision?.getBottom() ?? position.y) + previous.y - position.y;
    if (bottom - top >= reach || velocity.y < 0) return false;
    // Leave the player's target point where it is, or he could never get away.
    position.y = top - player.feetOffset + sinks;
    velocity.y = SETTLED;
    this.onSupport = true;
    this.lift(player.gameSkeleton?.skeleton);
    player.grounded = true;
    return true;
  }

  /** Moves the figure with the player, because it has already had its step and would be drawn at his old place. */
  private lift(skeleton: Skeleton | undefined): void {
    skeleton?.setPosition(this.player.position.x, this.player.position.y);
    skeleton?.updateWorldTransform();
  }

  /** Ends the player's stand on a thing. He has to touch it again in each step. */
  leaveSupport(): void {
    if (this.onSupport) this.player.grounded = false;
    this.onSupport = false;
  }
}

/** Returns the collider at a place, if it concerns players. */
export const findCollider = (place: Point): CollisionPoly | null =>
  PolygonMap.currentMap?.getColliderUnder(place, COLLIDER_IGNORE_PLAYER) ?? null;

/** Returns the upper or lower edge, whichever is nearer to y, of a collider that was just found. */
export const findHeight = (collider: CollisionPoly, y: number): number =>
  Utility.getClosestValue(collider.getYIntersections(collider.lastQueryX), y);

export const kindOf = (collider: CollisionPoly): number =>
  collider.has(COLLIDER_SHOCK) ? DamageKind.SHOCK : DamageKind.BLOW;
