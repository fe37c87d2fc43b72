import { sandyBay } from "../worlds/sandyBay/world.ts";
import { testRide } from "./testRide.ts";

export const bayRide = testRide(sandyBay, {
  number: 2,
  objective: { task: "time_trial", target: 80 },
  places: [[0, "beach"]],
  landmarks: [34, 150, 250],
});
