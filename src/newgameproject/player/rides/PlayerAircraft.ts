/*
 * Describes the helicopter as a table of animations, event numbers and main gun, and passes it to
 * `PlayerRide` together with the settings from the map record. Boarding, driving and firing all
 * come from that base class. What is added here is an order with which a level ends the ride.
 */
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { type Orders, phrase } from "../../../gamemanager/entity/orders.ts";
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

/** Flies like the player's own plane. A level can take it away from him. */
export class PlayerAircraft extends PlayerRide {
  constructor(record: EntityMapInfo | null) {
    super(helicopter, readAircraft("helicopter", record));
  }

  static override readonly orders = {
    ...super.orders,
    change: phrase((aircraft, value) => {
      if (value !== "normal") return;
      SoundRegistry.stopAll();
      // Set this before the transfer is requested, because the pilot flies on with this type.
      // `vanish(false)` lets him out alive, and the aircraft goes once he is out; an empty one is
      // removed at once.
      aircraft.setMovementType("land");
      aircraft.vanish(false);
    }),
  } satisfies Orders<PlayerAircraft>;
}
