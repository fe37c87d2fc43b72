/*
 * Sets up one test ride for each of five worlds by handing the world and its settings to
 * `testRide`. The rides differ in world, number and place names, and hardly in their distances.
 */
import { cloudIsles } from "../worlds/cloudIsles/world.ts";
import { emberPeak } from "../worlds/emberPeak/world.ts";
import { jungleRuins } from "../worlds/jungleRuins/world.ts";
import { midnightFunfair } from "../worlds/midnightFunfair/world.ts";
import { snowbellPass } from "../worlds/snowbellPass/world.ts";
import { testRide } from "./testRide.ts";

/**
 * One object serves all five rides, so a change here reaches each of them. `Task` allows no target
 * but 3 for a race.
 */
const aRace = { task: "race", target: 3 };

/**
 * The last landmark is at 230 here, and at 250 in the other four rides.
 */
export const passRide = testRide(snowbellPass, {
  number: 21,
  objective: aRace,
  places: [
    [0, "village"],
    [160, "glacier"],
  ],
  landmarks: [46, 130, 230],
});

export const ruinsRide = testRide(jungleRuins, {
  number: 25,
  objective: aRace,
  places: [
    [0, "ruins"],
    [160, "thicket"],
  ],
  landmarks: [46, 130, 250],
});

export const fairRide = testRide(midnightFunfair, {
  number: 30,
  objective: aRace,
  places: [
    [0, "midway"],
    [160, "sweets"],
  ],
  landmarks: [46, 130, 250],
});

export const emberRide = testRide(emberPeak, {
  number: 35,
  objective: aRace,
  places: [
    [0, "shore"],
    [160, "crystals"],
  ],
  landmarks: [46, 130, 250],
});

export const islesRide = testRide(cloudIsles, {
  number: 38,
  objective: aRace,
  places: [
    [0, "meadow"],
    [160, "heights"],
  ],
  landmarks: [46, 130, 250],
});
