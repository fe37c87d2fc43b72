/*
 * Puts the sandyBay world together: road, ground and sky come from neighbouring modules, and rows
 * of decorations line the road in two places, beach and village. Both places have the sea on the
 * left and begin with the same shared rows, so they differ in the ground on the right and in the
 * rows added after the shared ones.
 */
import { only } from "../Decoration.ts";
import { NOON } from "../shadow.ts";
import { type GroundColours, type Row, world } from "../World.ts";
import { beach, farRoad, openGround, road, SHADY_SEGMENT } from "./flat.ts";
import { baySky, FAR_MEADOW, FAR_SEA } from "./sky.ts";
import * as things from "./things.ts";
import { finds, flags } from "./trifles.ts";

const { palms, leaningPalms, parasols, surfboards, beachToys, lifeguards, beachBar, huts, bushes, rocks } =
  things;

/**
 * The far colours of sea and meadow come from the sky module, so a change there alters the ground
 * here as well.
 */
const SEA: GroundColours = { far: FAR_SEA, near: "#14b8d4" };
const MEADOW: GroundColours = { far: FAR_MEADOW, near: "#58bc3a" };
const GARDENS: GroundColours = { far: "#d3ecac", near: "#86cc3c" };

/**
 * Both places spread this list into their own, so a change here shows in beach and village alike.
 * The different starts keep the rows apart: counting by every from start, the dinghies and buoys
 * fall on 3, 9, 15 and the crab on 16, 44, 72.
 */
const everywhere: Row[] = [
  { things: [things.grassPatches], every: 1, from: 2.3, spread: 3, side: "right" },
  { things: [palms], every: 3, start: 1, from: 3.2, spread: 6, side: "right" },
  { things: [bushes], every: 2, from: 2.2, spread: 2.5, side: "right" },
  { things: [things.dinghies, things.buoys], every: 6, start: 3, from: 3, spread: 5, side: "left" },
  // The crowns of these palms and their shadows reach over the road.
  { things: [leaningPalms], every: 10, start: SHADY_SEGMENT, isInStep: true, from: 0.5, side: "left" },
  { things: [only(finds, "grass", "shells", "starfish")], every: 4, start: 2, from: 1.14, spread: 0.3 },
  { things: [only(finds, "crab")], every: 28, start: 16, from: 1.14, spread: 0.3 },
];

/**
 * The hour keeps the colour and direction of NOON and replaces its strength of 0.3 with 0.34,
 * which works because strength stands after the spread. A thing listed twice, such as huts in the
 * village, holds two of the three entries in its row.
 */
export const sandyBay = world({
  number: 1,
  hour: { shadow: { ...NOON, strength: 0.34 } },
  sky: baySky,
  road,
  farRoad,
  shoulder: beach,
  ground: openGround,
  arch: things.arch,
  bendSign: things.sign,
  landmark: { things: [things.sandcastle], every: 1, from: 1.4, side: "right" },
  places: {
    beach: {
      left: SEA,
      right: MEADOW,
      rows: [
        ...everywhere,
        { things: [parasols], every: 10, start: 7, from: 1.4, spread: 0.2, side: "left" },
        { things: [surfboards, beachToys], every: 5, start: 1, from: 1.3, spread: 0.3, side: "left" },
        { things: [palms], every: 20, start: 9, from: 1.3, side: "left" },
        { things: [huts, beachBar, lifeguards], every: 13, start: 9, from: 1.9, spread: 0.4, side: "right" },
        { things: [palms], every: 5, start: 2, from: 1.05, spread: 0.5, side: "right" },
        { things: [bushes, bushes, rocks], every: 2, start: 1, from: 1.35, spread: 0.5, side: "right" },
        { things: [things.balloons], every: 60, start: 52, from: 3.4, spread: 1, side: "right" },
      ],
    },
    village: {
      left: SEA,
      right: GARDENS,
      rows: [
        ...everywhere,
        { things: [parasols, surfboards], every: 5, start: 2, from: 1.35, spread: 0.25, side: "left" },
        { things: [lifeguards], every: 20, start: 10, from: 1.45, side: "left" },
        { things: [flags], every: 10, start: 9, from: 1.15 },
        { things: [huts, huts, beachBar], every: 5, start: 2, from: 1.6, spread: 0.2, side: "right" },
        { things: [palms], every: 10, start: 0, from: 1.15, spread: 0.3, side: "right" },
        { things: [bushes], every: 2, start: 1, from: 1.25, spread: 0.3, side: "right" },
        { things: [things.balloons], every: 30, start: 12, from: 3.4, spread: 1, side: "right" },
      ],
    },
  },
});
