import type { Bone } from "../../skeletal/Bone.ts";
import type { HealthBar } from "../entity/BigHealthBars.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type { DebrisManager } from "../entity/EntityWorld.ts";
import type { Point } from "../geometry/Point.ts";

/** What objects of a level need from the game that is played in it. */
interface LevelParts {
  createHealthBar(owner: Entity, kind: string, position: Point): HealthBar;
  createParachute(record: EntityMapInfo): Entity;
  createPowerUp(record: EntityMapInfo): Entity;
  createDebrisManager(owner: Entity): DebrisManager;
  addBubbleGenerator(owner: Entity, bone: Bone): void;
  fadeOut(): void;
  showWarning(target: Entity): void;
  setEnemyBlink(blink: boolean): void;
}

/** Each class of the game that provides one of these registers itself here. Without it, levels do without that part. */
export const levelParts: Partial<LevelParts> = {};
