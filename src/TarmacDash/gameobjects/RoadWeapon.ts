import type { Kart } from "../Kart.ts";
import type { PowerUpData } from "../PowerUpData.ts";
import { RoadObject } from "./RoadObject.ts";

/** What a kart has dropped or fired. */
export abstract class RoadWeapon extends RoadObject {
  /** Null for what lay on the road from the start. */
  owner: Kart | null = null;
  item: PowerUpData | null = null;
}
