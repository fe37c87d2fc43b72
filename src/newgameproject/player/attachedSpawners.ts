import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";

/** A source of shots that hangs on a player. A plane shoots with these. */
export interface AttachedSpawner extends Entity {
  stopSpawning(): void;
  /**
   * Starts a spawner that hangs on a bone, unless it fires already, or a beam or a ride replaces it. All others wait
   * until something triggers them.
   */
  resumeSpawning(): void;
  removeBeams(): void;
}

export function forEachSpawner(owner: Entity, act: (spawner: AttachedSpawner) => void): void {
  for (const child of owner.children) if (isSpawner(child)) act(child);
}

function isSpawner(entity: Entity): entity is AttachedSpawner {
  return entity.typeId === FlightObjectType.BULLET_SPAWNER;
}
