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

/** The record of the map is for what this one has otherwise than all of its kind. */
export function createRide(name: RideName, record: EntityMapInfo | null = null): PlayerRide {
  if (isTankKind(name)) return new PlayerTank(name, record);
  if (isSubmarineKind(name)) return new PlayerSubmarine(name, record);
  return new PlayerAircraft(record);
}
