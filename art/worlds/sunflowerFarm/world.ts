import { NOON } from "../shadow.ts";
import { type GroundColours, world } from "../World.ts";
import { bales, cows, scarecrows } from "./animals.ts";
import { arch, barns, sign, tractors, windmills } from "./buildings.ts";
import { farRoad, fields, road, verges } from "./flat.ts";
import { crops, fences, fruitTrees, meadowFlowers, pumpkins, sunflowers } from "./plants.ts";
import { FAR_LAVENDER, FAR_WHEAT, morning } from "./sky.ts";

const WHEAT: GroundColours = { far: FAR_WHEAT, near: "#eeb62f" };
const LAVENDER: GroundColours = { far: FAR_LAVENDER, near: "#a873e6" };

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
  landmark: { things: [windmills], every: 1, from: 1.9, side: "right" },
  places: {
    fields: {
      left: WHEAT,
      right: LAVENDER,
      rows: [
        { things: [fruitTrees], every: 6, start: 2, from: 1.35, spread: 0.9 },
        { things: [sunflowers], every: 3, start: 1, from: 1.2, spread: 0.4 },
        { things: [fences], every: 2, from: 1.7, spread: 0, side: "right" },
        { things: [bales, pumpkins, scarecrows], every: 7, start: 4, from: 1.5, spread: 0.8, side: "left" },
        { things: [cows, pumpkins], every: 5, start: 3, from: 2, spread: 0.8, side: "right" },
        { things: [barns, tractors], every: 13, start: 9, from: 2.1, spread: 0.6, side: "left" },
        { things: [crops], every: 2, start: 1, from: 2.9, spread: 1.6 },
        { things: [meadowFlowers], every: 1, from: 1.2, spread: 1.4 },
      ],
    },
  },
});
