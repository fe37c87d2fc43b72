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

/** Degrees. Nobody stands on steeper ground. */
const STEEPEST = 70;
/** Who stands is pressed down at this speed, so that he stays on ground that falls away. */
const PRESSED = 6;
/** Speed of who stands on something that isn't the land. */
const SETTLED = 1;
/** How far beside his middle a swimmer looks for ground, as a part of his half width. */
const SWIMMER_REACH = 0.37;
const OPEN_FROM_BELOW =
  COLLIDER_IGNORE_TOP_AND_SIDE |
  COLLIDER_IGNORE_TOP |
  COLLIDER_BOSS_OR_FISH |
  COLLIDER_DEATH |
  COLLIDER_HURT_NO_COLLISION;

const place = new Point();

/** Weight, and what holds a player up or down. Only maps of land have it; there the rides go by it. */
export class PlayerGround {
  private gravityFactor = 1;
  /** Something carries him that isn't the land. */
  private onSupport = false;
  private groundCollider: CollisionPoly | null = null;

  constructor(private readonly player: PlayerBody) {}

  set antiGravity(isOn: boolean) {
    this.gravityFactor = isOn ? 0 : 1;
    if (isOn) this.player.grounded = false;
  }

  /** A level that runs past takes along who stands on its land. */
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

  /** At this height, under or over his middle; with a reach, to both sides of it, the way ahead first. */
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
   * Holds him down, so far below it; answers with what is there. He feels it at this part of the way from his middle to
   * the top of his head.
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

  /** Onto the land, if there is some. Who floats is lifted by rising ground even while he doesn't sink. */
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

  /** Steep ground doesn't hold him: he slides down on it. */
  private landOnCollider(ground: CollisionPoly, y: number): void {
    const { player } = this;
    const { position, velocity, feetOffset } = player;
    const edges = ground.getYIntersectionsWithSlopes(ground.lastQueryX);
    const nearest = Utility.getClosestEvenIndex(edges, y);
    const slope = edges[nearest + 1] ?? 0;
    player.slopeAngle = slope === 90 ? 0 : -slope;
    if (Math.abs(player.slopeAngle) > STEEPEST) {
      // A little beside it, or he would fall between this collider and the next one.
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

  /** What lies at a place may hurt, whether it holds him or not. */
  feel(collider: CollisionPoly): void {
    if (collider.has(COLLIDER_HURT | COLLIDER_HURT_NO_COLLISION))
      this.player.applyHit(null, collider.damage, kindOf(collider));
  }

  /** A thing carries him, if he was no further below its top than that when he came. */
  standOn(top: number, sinks = 0, reach = Number.POSITIVE_INFINITY): boolean {
    const { player } = this;
    const { position, velocity, previous, collision } = player;
    const bottom = (collision?.getBottom() ?? position.y) + previous.y - position.y;
    if (bottom - top >= reach || velocity.y < 0) return false;
    // Only his place: where he wants to go stays, or he would never get away.
    position.y = top - player.feetOffset + sinks;
    velocity.y = SETTLED;
    this.onSupport = true;
    this.lift(player.gameSkeleton?.skeleton);
    player.grounded = true;
    return true;
  }

  /** The figure has had its step, and would be seen where he was before. */
  private lift(skeleton: Skeleton | undefined): void {
    skeleton?.setPosition(this.player.position.x, this.player.position.y);
    skeleton?.updateWorldTransform();
  }

  /** In each step he has to touch it anew. */
  leaveSupport(): void {
    if (this.onSupport) this.player.grounded = false;
    this.onSupport = false;
  }
}

/** Of all that is there for players. */
export const findCollider = (place: Point): CollisionPoly | null =>
  PolygonMap.currentMap?.getColliderUnder(place, COLLIDER_IGNORE_PLAYER) ?? null;

/** Where the collider that was just found ends, above or below that place. */
export const findHeight = (collider: CollisionPoly, y: number): number =>
  Utility.getClosestValue(collider.getYIntersections(collider.lastQueryX), y);

export const kindOf = (collider: CollisionPoly): number =>
  collider.has(COLLIDER_SHOCK) ? DamageKind.SHOCK : DamageKind.BLOW;
