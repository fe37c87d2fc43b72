import type { explosiveSettings } from "../../../src/newgameproject/mapobjects/explosiveSettings.ts";
import type { parachuteSettings } from "../../../src/newgameproject/mapobjects/Parachute.ts";
import type { rideSettings } from "../../../src/newgameproject/player/rides/rideSettings.ts";
import type { vehicleSettings } from "../../../src/newgameproject/player/rides/vehicle.ts";
import { objectKind } from "./beings.ts";
import type { SettingsOf } from "./Thing.ts";

/** Blows up when it is hit, together with everything near it. */
export const barrel = objectKind<SettingsOf<typeof explosiveSettings>>("explosiveObject", {
  type: "Barrel1",
});

/** Carries down everything that has it as its `parent`. */
export const parachute = objectKind<SettingsOf<typeof parachuteSettings>>("parachute");

/**
 * A board that glides along below the plane that touches it. On a map of land, it lies on the ground and carries a
 * player who lands on it.
 */
export const hoverBoard = objectKind("hoverBoard");

/**
 * An empty ride that waits for the player. He boards it by holding UP over it, or by tapping it. DOWN with JUMP, or
 * another tap, lets him out.
 */
export const vehicle = objectKind<SettingsOf<typeof vehicleSettings> & SettingsOf<typeof rideSettings>>(
  "vehicle",
);
