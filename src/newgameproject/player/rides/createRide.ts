import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { helicopter, PlayerAircraft } from "./PlayerAircraft.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import { isSubmarineKind, PlayerSubmarine, submarineKinds } from "./PlayerSubmarine.ts";
import { isTankKind, PlayerTank, tankKinds } from "./PlayerTank.ts";
import type { RideKind } from "./RideKind.ts";
import type { RideName } from "./rideNames.ts";

export const rideKinds: Readonly<Record<RideName, RideKind>> = {
  ...tankKinds,
  ...submarineKinds,
  helicopter,
};

/** Makes a ride. The record of the map holds the settings that differ from those of its kind. */
export function createRide(name: RideName, record: EntityMapInfo | null = null): PlayerRide {
  if (isTankKind(name)) return new PlayerTank(name, record);
  if (isSubmarineKind(name)) return new PlayerSubmarine(name, record);
  return new PlayerAircraft(record);
}
