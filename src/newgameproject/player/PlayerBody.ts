import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { EverPresentObject } from "../../gamemanager/entity/EverPresentObject.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import type { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { flight } from "../flight/flight.ts";
import { SimpleObject } from "../mapobjects/SimpleObject.ts";
import type { MovementType } from "./MovementType.ts";
import { PlayerConstants } from "./PlayerConstants.ts";
import { getPlayerConfig } from "./playerConfig.ts";

/** A player as his parts know him: where he is, where he wants to go and what he is like. */
export abstract class PlayerBody extends EverPresentObject {
  playerId = 1;
  readonly config = getPlayerConfig();
  readonly constants = new PlayerConstants();
  /** Fingers and keys move this point, and the plane with it. */
  readonly targetPoint = new Point();
  readonly held = new Set<TX4Action>();
  movementType: MovementType = "land";
  defaultLook = "normal";
  clampToCameraX = true;
  clampToCameraY = true;
  flyUpwardVelocity = this.config.flyUpwardVelocity;
  /** Seconds in which nothing hurts him after a hit. */
  hurtBlinkTime = this.config.hurtBlinkTime;
  /** A hover board follows him. */
  isOnBoard = false;
  /** Degrees of the ground under his feet; it rises to the right above 0. */
  slopeAngle = 0;
  /** From the player's place down to his feet. */
  feetOffset = 0;

  abstract applyHit(source: Entity | null, damage: number, kind: number): void;
  /** For what a hit does besides. */
  abstract onHurt(isShock: boolean): void;
  /** `force` kills even who can't be hurt now. Who falls into an abyss stops the camera there. */
  abstract die(killer: Entity | null, kind: number, force: boolean, intoAbyss: boolean): void;
  /** Back to flying, whatever was going on. */
  abstract flyOn(): void;

  /** Not while he falls, comes back or cheers. */
  abstract isFlying(): boolean;
  /** Flies, or drives: boosters and gadgets obey him. */
  abstract isInCommand(): boolean;
  abstract isDying(): boolean;
  abstract hasStateManager(): boolean;

  /** How high he is seen: who has won flies home only in his picture, and his place stays where it was. */
  get shownY(): number {
    const middle = flight.levelExitStarted ? this.gameSkeleton?.skeleton.findBone("bone8") : null;
    return middle ? middle.worldY : this.position.y;
  }

  get currentAnimation(): number {
    return this.animation?.currentAnimation ?? 0;
  }
  isShielded(): boolean {
    return false;
  }
  isCarriedByLevel(): boolean {
    return (SimpleObject.current?.velocity.x ?? 0) !== 0;
  }
  getFeetOffset(): number {
    return this.collision ? this.collision.getBottom() - this.position.y : 0;
  }
  getHeadOffset(): number {
    return this.collision ? this.position.y - this.collision.getTop() : 0;
  }
  getCollisionWidth(): number {
    return this.collision?.getWidth() ?? 0;
  }
}
