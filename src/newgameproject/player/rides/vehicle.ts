import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { level } from "../../../gamemanager/entity/EntityWorld.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import { TutorialPanel } from "../../tutorial/TutorialPanel.ts";
import { PlayerManager } from "../PlayerManager.ts";
import { createRide } from "./createRide.ts";
import { PlayerAircraft } from "./PlayerAircraft.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import { type RideName, rideName } from "./rideNames.ts";
import { rideSettings } from "./rideSettings.ts";

export const vehicleSettings = new Settings({
  ride: optional(rideName, "helicopter"),
  /** The name of a lesson that is given when the ride is lost. */
  showTutorial: optional(text, null),
});

/** Makes a ride that was won from a beaten enemy or found on the map. The record may name its lesson. */
function createWithLesson(kind: RideName, record: EntityMapInfo): PlayerRide {
  const ride = createRide(kind, record);
  const { showTutorial } = record.read(vehicleSettings);
  if (showTutorial === null) return ride;
  ride.onBurning = () => {
    const panel = level.current?.entityByName(showTutorial);
    if (panel instanceof TutorialPanel) panel.activateByPlayer();
  };
  return ride;
}

/** An empty ride on the map, which waits for the player. */
MapEntityFactory.register({
  name: "VEHICLE",
  settings: [vehicleSettings, rideSettings],
  orders: PlayerAircraft.orders,
  create(_map, record) {
    const ride = createWithLesson(record.read(vehicleSettings).ride, record);
    // The wave that brings the ride needs its name.
    ride.name = record.name;
    ride.mapInfo = record;
    ride.setPosition([record.position.x, record.position.y, record.position.z]);
    ride.drawOrder = record.position.z;
    return ride;
  },
});

PlayerManager.createRide = createWithLesson;
