/*
 * Makes a test ride for each of five worlds. All go through testRide, so they share its road,
 * coins and opponents, and differ only in what is given here. Each ride begins in one place of its
 * world and changes to a second at 110.
 */
import { lanternHarbour } from "../worlds/lanternHarbour/world.ts";
import { pineLake } from "../worlds/pineLake/world.ts";
import { redCanyon } from "../worlds/redCanyon/world.ts";
import { sandyBay } from "../worlds/sandyBay/world.ts";
import { sunflowerFarm } from "../worlds/sunflowerFarm/world.ts";
import { testRide } from "./testRide.ts";

/**
 * Four rides share this object; the bay has a time trial of its own instead.
 */
const aRace = { task: "race", target: 3 };

export const bayRide = testRide(sandyBay, {
  number: 2,
  objective: { task: "time_trial", target: 80 },
  places: [
    [0, "beach"],
    [110, "village"],
  ],
  landmarks: [34, 150, 250],
});

export const farmRide = testRide(sunflowerFarm, {
  number: 5,
  objective: aRace,
  places: [
    [0, "fields"],
    [110, "orchard"],
  ],
  landmarks: [34, 150, 250],
});

export const lakeRide = testRide(pineLake, {
  number: 10,
  objective: aRace,
  places: [
    [0, "shore"],
    [110, "camp"],
  ],
  landmarks: [30, 140, 240],
});

export const canyonRide = testRide(redCanyon, {
  number: 15,
  objective: aRace,
  places: [
    [0, "desert"],
    [110, "town"],
  ],
  landmarks: [30, 150, 240],
});

export const harbourRide = testRide(lanternHarbour, {
  number: 18,
  objective: aRace,
  places: [
    [0, "quay"],
    [110, "market"],
  ],
  landmarks: [30, 140, 240],
});
