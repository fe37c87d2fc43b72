import { RaceObjectType } from "../RaceObjectTypes.ts";
import { RoadWeapon } from "./RoadWeapon.ts";

/** Flies along the road until it hits something. */
export class Bullet extends RoadWeapon {
  constructor() {
    super(RaceObjectType.projectile);
  }
}
