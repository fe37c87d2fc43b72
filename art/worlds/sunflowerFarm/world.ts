/*
 * Puts the farm together: the sky, the road, the ground and the things beside it go to `world` as
 * one description. Each of the two places pairs ground colours for left and right with its own
 * list of rows. Both lists hold the same `flowers` and `mills`, so a change to either shows in
 * both places.
 */
import { only, type Side } from "../Decoration.ts";
import { NOON } from "../shadow.ts";
import { type GroundColours, type Row, world } from "../World.ts";
import { bales, cows, scarecrows } from "./animals.ts";
import { arch, barns, sign, tractors, windmills } from "./buildings.ts";
import { farRoad, fields, road, verges } from "./flat.ts";
import { crops, fences, fruitTrees, meadowFlowers, pumpkins, sunflowers } from "./plants.ts";
import { FAR_LAVENDER, FAR_WHEAT, morning } from "./sky.ts";

/**
 * The far colour is the one `sky.ts` paints at the foot of the hills, so the ground and the
 * backdrop agree.
 */
const WHEAT: GroundColours = { far: FAR_WHEAT, near: "#eeb62f" };
const LAVENDER: GroundColours = { far: FAR_LAVENDER, near: "#a873e6" };
const CLOVER: GroundColours = { far: "#d8e8a0", near: "#8fcf4c" };
const POPPIES: GroundColours = { far: "#f3c3a4", near: "#ee7a4e" };

const flowers: Row = { things: [meadowFlowers], every: 2, from: 1.15, spread: 0.7 };
const mills: Row = { things: [windmills], every: 46, start: 36, from: 2.2, spread: 1, side: "right" };

/**
 * Makes a row of one crop on one side. The key type comes from the looks of `crops`, so a misspelt
 * crop does not compile.
 */
const field = (crop: keyof typeof crops.looks, side: Side): Row => ({
  things: [only(crops, crop)],
  every: 1,
  from: 2.5,
  spread: 3,
  side,
});

/**
 * Crops have to match the ground on their side: wheat goes with `WHEAT` on the left, poppies with
 * `POPPIES` on the right. The shadow spreads `NOON` first, so that the colour and strength after
 * it win. `fences` stands twice in one orchard list and so takes two of its four entries.
 */
export const sunflowerFarm = world({
  number: 2,
  hour: {
    light: { whole: "#fffaf0" },
    finish: { rim: 0.4, rimColour: "#fff0a8" },
    shadow: { ...NOON, colour: "#5a3a6e", strength: 0.36 },
  },
  sky: morning,
  road,
  farRoad,
  shoulder: verges,
  ground: fields,
  arch,
  bendSign: sign,
  landmark: { things: [windmills], every: 1, from: 1.1, side: "right" },
  places: {
    fields: {
      left: WHEAT,
      right: LAVENDER,
      rows: [
        flowers,
        mills,
        field("wheat", "left"),
        field("lavender", "right"),
        { things: [barns], every: 24, start: 14, from: 1.9, spread: 0.4, side: "left" },
        { things: [tractors, scarecrows], every: 12, start: 8, from: 1.4, spread: 0.4, side: "left" },
        { things: [fruitTrees], every: 12, start: 5, from: 1.4, spread: 0.6 },
        { things: [bales, pumpkins, sunflowers], every: 4, start: 2, from: 1.2, spread: 0.4, side: "left" },
        { things: [fences], every: 6, start: 1, from: 1.6, side: "right" },
        { things: [sunflowers], every: 6, start: 3, from: 1.15, spread: 0.3, side: "right" },
        { things: [cows], every: 12, start: 6, from: 1.4, spread: 0.4, side: "right" },
      ],
    },
    orchard: {
      left: CLOVER,
      right: POPPIES,
      rows: [
        flowers,
        mills,
        field("poppies", "right"),
        { things: [fruitTrees], every: 3, from: 3, spread: 3, side: "left" },
        { things: [barns], every: 24, start: 11, from: 2, side: "left" },
        { things: [fruitTrees], every: 6, start: 1, from: 1.2, spread: 0.2 },
        {
          things: [fences, fences, cows, tractors],
          every: 6,
          start: 4,
          from: 1.2,
          spread: 0.2,
          side: "left",
        },
        { things: [pumpkins, bales, sunflowers], every: 6, start: 1, from: 1.2, spread: 0.3, side: "right" },
      ],
    },
  },
});
