import { NOON } from "../shadow.ts";
import { type GroundColours, world } from "../World.ts";
import { beach, farRoad, openGround, road } from "./flat.ts";
import { baySky, FAR_MEADOW, FAR_SEA } from "./sky.ts";
import * as things from "./things.ts";

const SEA: GroundColours = { far: FAR_SEA, near: "#12a5c9" };
const MEADOW: GroundColours = { far: FAR_MEADOW, near: "#62bc42" };

export const sandyBay = world({
  number: 1,
  hour: { shadow: NOON },
  sky: baySky,
  road,
  farRoad,
  shoulder: beach,
  ground: openGround,
  arch: things.arch,
  bendSign: things.sign,
  landmark: { things: [things.sandcastle], every: 1, from: 1.5, side: "right" },
  places: {
    beach: {
      left: SEA,
      right: MEADOW,
      rows: [
        { things: [things.palms], every: 5, from: 1.2, spread: 0.5, side: "left" },
        {
          things: [things.parasols, things.surfboards, things.beachToys],
          every: 3,
          start: 1,
          from: 1.25,
          spread: 0.8,
          side: "left",
        },
        { things: [things.dinghies, things.buoys], every: 6, start: 3, from: 3.2, spread: 5, side: "left" },
        { things: [things.palms], every: 4, start: 2, from: 1.3, spread: 1.6, side: "right" },
        { things: [things.bushes, things.rocks], every: 2, start: 1, from: 1.2, spread: 1.6, side: "right" },
        {
          things: [things.huts, things.beachBar, things.lifeguards],
          every: 11,
          start: 7,
          from: 1.9,
          spread: 0.8,
          side: "right",
        },
        { things: [things.grassPatches], every: 1, from: 2.7, spread: 7, side: "right" },
        { things: [things.balloons], every: 60, start: 42, from: 3.4, spread: 1, side: "right" },
      ],
    },
  },
});
