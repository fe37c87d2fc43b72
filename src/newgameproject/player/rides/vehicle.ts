import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional } from "../../../platform/files/shapes.ts";
import { PlayerManager } from "../PlayerManager.ts";
import { PlayerRide } from "./PlayerRide.ts";
import { rideKinds } from "./rideKinds.ts";
import { rideName } from "./rideNames.ts";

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

PlayerManager.createRide = (name) => new PlayerRide(rideKinds[name]);
