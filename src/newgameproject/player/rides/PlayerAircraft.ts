import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { aircraftMissiles } from "../../bullets/playerbullets/AircraftMissile.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { AircraftMotion } from "./AircraftMotion.ts";
import { PlayerRide } from "./PlayerRide.ts";
import type { RideKind } from "./RideKind.ts";
import { readAircraft } from "./rideSettings.ts";

export const helicopter: RideKind = {
  typeId: 41,
  figure: "helicopter",
  scale: "helicopterScale",
  LandMotion: AircraftMotion,
  flipEvent: 15,
  gunBoneName: "MGGun",
  takesRiderAlong: true,
  moves: {
    stand: "_hawk",
    hurt: "_hurt",
    empty: "_hawkPlayerRide",
    enter: "_hawkPlayerRideToStand",
    leave: "_hawkStandToPlayerRide",
    flip: "_hawkFlip",
    destroyed: "_hawkDestroyed",
  },
  mainGun: { bone: "bone6", shots: aircraftMissiles, sound: flightSounds.rocket },
};

/** Flies like the player's own plane, and a level can take it away from him. */
export class PlayerAircraft extends PlayerRide {
  constructor(record: EntityMapInfo | null) {
    super(helicopter, readAircraft("helicopter", record));
  }

  override onSwitchEvent(source: Entity | null, attribute: string, value: number | string): void {
    super.onSwitchEvent(source, attribute, value);
    if (attribute !== "change" || value !== "normal") return;
    SoundRegistry.stopAll();
    this.setMovementType("land");
    this.vanish(false);
  }
}
