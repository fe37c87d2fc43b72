import { RaceObjectType } from "../RaceObjectTypes.ts";
import { RoadWeapon } from "./RoadWeapon.ts";

/** Oil, a banana, a bomb or spikes: lies on the road until somebody drives into it. */
export class OilSpill extends RoadWeapon {
  constructor() {
    super(RaceObjectType.hazard);
  }
}
