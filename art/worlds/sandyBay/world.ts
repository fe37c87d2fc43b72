import { NOON } from "../shadow.ts";
import { type GroundColours, type Row, world } from "../World.ts";
import { beach, farRoad, openGround, road } from "./flat.ts";
import { baySky, FAR_MEADOW, FAR_SEA } from "./sky.ts";
import * as things from "./things.ts";

const SEA: GroundColours = { far: FAR_SEA, near: "#12a5c9" };
const MEADOW: GroundColours = { far: FAR_MEADOW, near: "#62bc42" };
const GARDENS: GroundColours = { far: "#d3ecac", near: "#86c843" };

const afloat: Row = {
  things: [things.dinghies, things.buoys],
  every: 5,
  start: 3,
  from: 3.1,
  spread: 5,
  side: "left",
};
const farPalms: Row = { things: [things.palms], every: 2, start: 1, from: 3.4, spread: 7, side: "right" };
const grass: Row = { things: [things.grassPatches], every: 1, from: 2.5, spread: 5, side: "right" };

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
        grass,
        farPalms,
        afloat,
        { things: [things.palms], every: 5, from: 1.2, spread: 0.5, side: "left" },
        {
          things: [things.parasols, things.surfboards, things.beachToys],
          every: 3,
          start: 1,
          from: 1.25,
          spread: 0.8,
          side: "left",
        },
        { things: [things.palms], every: 5, start: 2, from: 1.4, spread: 1, side: "right" },
        { things: [things.bushes, things.rocks], every: 3, start: 1, from: 1.3, spread: 1.2, side: "right" },
        {
          things: [things.lifeguards, things.beachBar],
          every: 17,
          start: 7,
          from: 1.6,
          spread: 0.5,
          side: "right",
        },
        { things: [things.balloons], every: 60, start: 42, from: 3.4, spread: 1, side: "right" },
      ],
    },
    village: {
      left: SEA,
      right: GARDENS,
      rows: [
        grass,
        farPalms,
        afloat,
        { things: [things.palms], every: 7, from: 1.25, spread: 0.4, side: "left" },
        {
          things: [things.surfboards, things.parasols, things.lifeguards],
          every: 5,
          start: 2,
          from: 1.3,
          spread: 0.6,
          side: "left",
        },
        {
          things: [things.huts, things.huts, things.beachBar],
          every: 5,
          start: 2,
          from: 1.75,
          spread: 0.2,
          side: "right",
        },
        { things: [things.bushes], every: 2, start: 1, from: 1.25, spread: 0.3, side: "right" },
        { things: [things.balloons], every: 30, start: 12, from: 3.4, spread: 1, side: "right" },
      ],
    },
  },
});
