import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { readConfiguration } from "../../newgameproject/configuration.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { Bike, FIRST_BIKE } from "./Bike.ts";

/** The vehicles to choose from. */
export class BikeSelectPanel {
  static bikes: readonly Bike[] = [];

  /** A saved vehicle that isn't among them gives way to the first one. Without the list, nobody can tell. */
  static loadBikes(): void {
    const bikes = readConfiguration("Configs/BikeInfo.json")?.bikeInfo.map((entry) => new Bike(entry)) ?? [];
    BikeSelectPanel.bikes = bikes;
    if (bikes.length === 0 || bikes.some(({ id }) => id === GameGlobals.equippedBike)) return;
    GameGlobals.equippedBike = FIRST_BIKE;
    Storage.put("equippedBike", FIRST_BIKE);
  }
}
