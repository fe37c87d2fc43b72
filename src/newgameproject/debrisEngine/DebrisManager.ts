import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { DebrisManager as Thrower } from "../../gamemanager/entity/EntityWorld.ts";
import { levelParts } from "../../gamemanager/map/levelParts.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Slot } from "../../skeletal/Slot.ts";
import { Debris } from "./Debris.ts";

const POOL_SIZE = 100;

/** Free parts. They are made with the first object of a level that can break. */
const pool: Debris[] = [];
const release = (debris: Debris) => pool.push(debris);

/** Throws off parts of a figure that breaks. Events of its animations name the parts. */
export class DebrisManager implements Thrower {
  /** The slots for each list of names in the figure's events. */
  private readonly parts = new Map<string, readonly Slot[]>();

  constructor(private readonly owner: Entity) {
    for (let made = pool.length; made < POOL_SIZE; made++) pool.push(new Debris(release));
  }

  registerBones(list: string): void {
    const slots = this.owner.gameSkeleton?.skeleton.slots ?? [];
    const names = list.split(",");
    this.parts.set(
      list,
      slots.filter(({ data }) => names.includes(data.name)),
    );
  }

  throwDebris(list: string): void {
    for (const slot of this.parts.get(list) ?? []) {
      const debris = pool.pop();
      if (debris) debris.throwOff(slot, this.owner.drawOrder);
      else Debug.log("Debris Pool Empty", LogTag.WARNING);
    }
  }
}

levelParts.createDebrisManager = (owner) => new DebrisManager(owner);

registerStatics({
  name: "DebrisManager",
  phase: "level",
  _deallocateStatic: () => {
    pool.length = 0;
  },
});
