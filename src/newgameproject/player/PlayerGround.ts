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
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { DamageKind } from "./DamageKind.ts";
import type { PlayerBody } from "./PlayerBody.ts";

const IN_THE_AIR = 22;
/** Part of the body's width that has to be over ground or under a ceiling. */
const BODY = 0.37;
const STEEPEST = 70;
/** Presses who stands against the ground, so that he stays on it downhill. */
const STANDING_SPEED = 6;
const NO_CEILING =
  COLLIDER_IGNORE_TOP_AND_SIDE |
  COLLIDER_BOSS_OR_FISH |
  COLLIDER_IGNORE_PLAYER |
  COLLIDER_DEATH |
  COLLIDER_HURT_NO_COLLISION |
  COLLIDER_IGNORE_TOP;

/** Lets a player fall, land, stand and bump his head. A plane needs it only when it carries somebody who walks. */
export class PlayerGround {
  gravityFactor = 1;
  /** Floats, whatever lies below. */
  isWeightless = false;
  /** Degrees of the ground under the feet. */
  slopeAngle = 0;
  framesSinceLanding = 0;
  private collider: CollisionPoly | null = null;

  constructor(private readonly player: PlayerBody) {}

  applyGravity(step: number): void {
    const { player, gravityFactor } = this;
    if (player.grounded || player.onSupport) return;
    const speed = player.velocity.y + player.config.gravity * gravityFactor * step;
    player.velocity.y = Math.min(speed, player.maxDownwardVelocity);
    player.position.y += player.velocity.y * gravityFactor * step;
  }

  checkCeiling(): void {
    const { player } = this;
    const { position, velocity } = player;
    const y = (player.collision?.getTop() ?? position.y) + velocity.y;
    const ceiling = this.findCollider(y);
    if (!ceiling) return;
    if (ceiling.has(COLLIDER_HURT_NO_COLLISION)) this.hurt(ceiling);
    if (ceiling.has(NO_CEILING)) return;
    position.y =
      Utility.getClosestValue(ceiling.getYIntersections(ceiling.lastQueryX), y) + player.getHeadOffset();
    if (player.movementType !== "water") velocity.y = 0;
    if (ceiling.has(COLLIDER_HURT)) this.hurt(ceiling);
  }

  checkLanding(): void {
    const { player } = this;
    const { position, velocity, movementType } = player;
    this.leaveCollider();
    if (player.onSupport) return;
    this.slopeAngle = 0;
    const feet = position.y + player.feetOffset + (this.isWeightless ? 0 : velocity.y);
    const ground = this.findCollider(feet);
    if (!ground || (velocity.y <= 0 && movementType !== "water")) {
      player.grounded = false;
      return;
    }
    position.x += ground.playerSlidingSpeed;
    if (ground.has(COLLIDER_DEATH)) {
      player.die(null, getDamageKind(ground), false, false);
      return;
    }
    if (ground.has(COLLIDER_HURT_NO_COLLISION)) {
      player.grounded = false;
      this.hurt(ground);
      return;
    }
    player.grounded = this.landOn(ground, feet) && !this.isWeightless;
    this.framesSinceLanding = 0;
    if (movementType !== "water") velocity.y = STANDING_SPEED;
    if (ground.has(COLLIDER_HURT)) this.hurt(ground);
  }

  /** False for ground that is too steep to stand on. */
  private landOn(ground: CollisionPoly, feet: number): boolean {
    const { player } = this;
    const cuts = ground.getYIntersectionsWithSlopes(ground.lastQueryX);
    const nearest = Utility.getClosestEvenIndex(cuts, feet);
    const slope = -(cuts[nearest + 1] ?? 0);
    let lean = Math.abs(slope) === 90 ? 0 : player.moveDirection * slope;
    if (Math.abs(player.rotation - lean) > 180) lean -= 360;
    if (Math.abs(lean) > STEEPEST) return false;
    ground.riders.add(player);
    this.collider = ground;
    const climb = LevelInfo.environment === IN_THE_AIR ? player.flyUpwardVelocity : 0;
    player.position.y = Math.ceil((cuts[nearest] ?? feet) - player.feetOffset - climb);
    this.slopeAngle = lean;
    return true;
  }

  leaveCollider(): void {
    this.collider?.riders.delete(this.player);
    this.collider = null;
  }

  private findCollider(y: number): CollisionPoly | null {
    const map = PolygonMap.currentMap;
    const { player } = this;
    const { x } = player.position;
    if (!map) return null;
    if (player.movementType !== "water") return map.getColliderAt(x, y, COLLIDER_IGNORE_PLAYER);
    const side = (player.moveDirection * player.getCollisionWidth() * BODY) / 2;
    return (
      map.getColliderAt(x + side, y, COLLIDER_IGNORE_PLAYER) ??
      map.getColliderAt(x - side, y, COLLIDER_IGNORE_PLAYER)
    );
  }

  private hurt(collider: CollisionPoly): void {
    this.player.applyHit(null, collider.damage, getDamageKind(collider));
  }

  /** Beside something solid, and never in it. The plane's target has to stay there as well. */
  pushOutOf(other: GameObject): void {
    const { player } = this;
    const body = other.collision;
    if (!body) return;
    const side = player.position.x > other.position.x ? -1 : 1;
    const edge = side === 1 ? body.getLeft() : body.getRight();
    player.setPosition([edge - (side * player.getCollisionWidth()) / 2, player.position.y]);
  }

  /** The same for what one can also stand on. */
  pushOutOrStandOn(other: GameObject): void {
    const { player } = this;
    const { position, velocity } = player;
    const body = other.collision;
    const isOver = body && position.x >= body.getLeft() && position.x <= body.getRight();
    if (!isOver || !player.isHittable()) {
      this.pushOutOf(other);
      return;
    }
    const top = Math.min(...(body.getVerticalExtent(position.x) ?? []));
    if (Math.abs(top - position.y - player.feetOffset) < 15 && velocity.y >= 0) this.standOn(top + 6);
  }

  /** On something that moves, or that may be gone in the next step. */
  standOn(y: number): void {
    const { player } = this;
    player.position.y = y - player.feetOffset;
    player.onSupport = true;
    player.grounded = true;
    player.velocity.y = 1;
    this.framesSinceLanding = 0;
  }
}

function getDamageKind(collider: CollisionPoly): number {
  return collider.has(COLLIDER_SHOCK) ? DamageKind.SHOCK : DamageKind.BLOW;
}
