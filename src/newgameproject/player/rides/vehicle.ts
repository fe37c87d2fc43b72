import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { fail, optional, type Shape } from "../../../platform/files/shapes.ts";
import { PlayerManager } from "../PlayerManager.ts";
import { PlayerRide } from "./PlayerRide.ts";
import { type RideName, rideKinds } from "./rideKinds.ts";

const rideName: Shape<RideName> = (value, place) => {
  const names = Object.keys(rideKinds) as RideName[];
  return names.find((name) => name === value) ?? fail(place, `one of ${names.join(", ")}`, value);
};

export const vehicleSettings = new Settings({ ride: optional(rideName, "helicopter") });

/** An empty one that waits for the player. */
MapEntityFactory.register({
  name: "VEHICLE",
  settings: [vehicleSettings],
  create(_map, record) {
    const ride = new PlayerRide(rideKinds[record.read(vehicleSettings).ride]);
    ride.setPosition([record.position.x, record.position.y, record.position.z]);
    ride.drawOrder = record.position.z;
    return ride;
  },
});

PlayerManager.createRide = ({ mapInfo }: GameObject) =>
  new PlayerRide(rideKinds[mapInfo?.read(vehicleSettings).ride ?? "helicopter"]);
