import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";

/** A source of shots that hangs on a player: a plane shoots with these. */
export interface AttachedSpawner extends Entity {
  stopSpawning(): void;
  /**
   * One at a bone fires at once, unless it is firing already, or a beam or a ride stands in for it. Others wait until
   * somebody sets them off.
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
