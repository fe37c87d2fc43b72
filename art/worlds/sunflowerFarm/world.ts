import { NOON } from "../shadow.ts";
import { type GroundColours, type Row, world } from "../World.ts";
import { bales, cows, scarecrows } from "./animals.ts";
import { arch, barns, sign, tractors, windmills } from "./buildings.ts";
import { farRoad, fields, road, verges } from "./flat.ts";
import { crops, fences, fruitTrees, meadowFlowers, pumpkins, sunflowers } from "./plants.ts";
import { FAR_LAVENDER, FAR_WHEAT, morning } from "./sky.ts";

const WHEAT: GroundColours = { far: FAR_WHEAT, near: "#eeb62f" };
const LAVENDER: GroundColours = { far: FAR_LAVENDER, near: "#a873e6" };
const CLOVER: GroundColours = { far: "#d8e8a0", near: "#8fcf4c" };
const POPPIES: GroundColours = { far: "#f3c3a4", near: "#ee7a4e" };

const flowers: Row = { things: [meadowFlowers], every: 1, from: 1.2, spread: 1.2 };
const hedges: Row = { things: [crops], every: 2, start: 1, from: 2.9, spread: 1.6 };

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
  landmark: { things: [windmills], every: 1, from: 1.7, side: "right" },
  places: {
    fields: {
      left: WHEAT,
      right: LAVENDER,
      rows: [
        flowers,
        hedges,
        { things: [barns, tractors], every: 17, start: 12, from: 1.9, spread: 0.4, side: "left" },
        { things: [fruitTrees], every: 13, start: 3, from: 1.6, spread: 0.8 },
        { things: [fences], every: 3, start: 1, from: 1.75, side: "right" },
        { things: [sunflowers], every: 6, start: 2, from: 1.2, spread: 0.3 },
        { things: [cows], every: 8, start: 5, from: 2.1, spread: 0.6, side: "right" },
        { things: [bales, pumpkins, scarecrows], every: 5, start: 4, from: 1.4, spread: 0.7, side: "left" },
      ],
    },
    orchard: {
      left: CLOVER,
      right: POPPIES,
      rows: [
        flowers,
        hedges,
        { things: [barns], every: 23, start: 9, from: 2, side: "left" },
        { things: [fruitTrees], every: 4, start: 1, from: 1.4, spread: 0.2 },
        { things: [fences], every: 3, start: 2, from: 1.2, side: "left" },
        { things: [cows, tractors], every: 9, start: 6, from: 2.2, spread: 0.8, side: "left" },
        { things: [pumpkins, bales, sunflowers], every: 6, start: 3, from: 1.25, spread: 0.4, side: "right" },
      ],
    },
  },
});
