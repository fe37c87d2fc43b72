import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { race } from "../race.ts";
import type { Racer } from "../racers.ts";
import type { PowerUpData } from "./PowerUpData.ts";
import { RoadObject, type RoadObjectSettings } from "./RoadObject.ts";

export function isWeapon(object: Entity): object is RoadWeapon {
  return object instanceof RoadWeapon;
}

/** Something that a kart has dropped or fired. Once it has left the road, it is used again for the next kart. */
export abstract class RoadWeapon extends RoadObject {
  /** Null if the object lay on the road from the start. */
  owner: Racer | null = null;
  item: PowerUpData;

  constructor(settings: RoadObjectSettings, resources: SkeletonResources, item: PowerUpData) {
    super(settings, resources);
    this.item = item;
    this.setRemove(true);
  }

  protected arm(owner: Racer | null, item: PowerUpData): void {
    this.owner = owner;
    this.item = item;
    this.setRemove(false);
    this.figure.setAnimation(item.animation, true, -1);
  }

  /** Takes the weapon off the road. `living` is the list of the race's weapons of this kind. */
  protected leaveRoad(living: RoadWeapon[]): void {
    this.setRemove(true);
    Utility.removeFrom(living, this);
    this.segment?.removeObject(this);
    race.objectMoves.cancelMove(this);
  }
}
