import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { EverPresentObject } from "../../gamemanager/entity/EverPresentObject.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import type { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { flight } from "../flight/flight.ts";
import { SimpleObject } from "../mapobjects/SimpleObject.ts";
import type { MovementType } from "./MovementType.ts";
import { PlayerConstants } from "./PlayerConstants.ts";
import { getPlayerConfig } from "./playerConfig.ts";

/** The player as his parts know him: his place, his target and his properties. */
export abstract class PlayerBody extends EverPresentObject {
  playerId = 1;
  readonly config = getPlayerConfig();
  readonly constants = new PlayerConstants();
  /** Fingers and keys move this point, and the plane follows it. */
  readonly targetPoint = new Point();
  readonly held = new Set<TX4Action>();
  movementType: MovementType = "land";
  defaultLook = "normal";
  clampToCameraX = true;
  clampToCameraY = true;
  flyUpwardVelocity = this.config.flyUpwardVelocity;
  /** For how many seconds nothing hurts him after a hit. */
  hurtBlinkTime = this.config.hurtBlinkTime;
  /** True while a hover board follows him. */
  isOnBoard = false;
  /** The slope of the ground under his feet in degrees. It is positive where the ground rises to the right. */
  slopeAngle = 0;
  /** How far his feet are below his position. */
  feetOffset = 0;

  abstract applyHit(source: Entity | null, damage: number, kind: number): void;
  /** Called after a hit that he survives. */
  abstract onHurt(isShock: boolean): void;
  /** `force` kills a player even if nothing can hurt him now. If he falls into an abyss, the camera stays there. */
  abstract die(killer: Entity | null, kind: number, force: boolean, intoAbyss: boolean): void;
  /** Makes him fly again, whatever he was doing. */
  abstract flyOn(): void;

  /** False while he falls, comes back or cheers. */
  abstract isFlying(): boolean;
  /** True while he flies or drives. Only then do boosters and gadgets obey him. */
  abstract isInCommand(): boolean;
  abstract isDying(): boolean;
  abstract hasStateManager(): boolean;

  /**
   * The height at which he is drawn. A winner flies home only in his animation, while his position stays where it was.
   */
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
