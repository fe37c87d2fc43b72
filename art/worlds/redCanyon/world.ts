import { NOON } from "../shadow.ts";
import { type GroundColours, world } from "../World.ts";
import { farRoad, plain, road, roadside, SAND } from "./flat.ts";
import { barrelCacti, desertGrass, pricklyPears, saguaros, stones, tumbleweeds } from "./plants.ts";
import { hoodoos, rockArches } from "./rocks.ts";
import { afternoon, DUST } from "./sky.ts";
import { arch, goldMines, mineCarts, mines, sign, skulls, stores, tacoStores, waterTowers } from "./town.ts";

const DESERT: GroundColours = { far: DUST, near: SAND };

export const redCanyon = world({
  number: 4,
  hour: { shadow: { ...NOON, colour: "#6a1f52", strength: 0.4 } },
  sky: afternoon,
  road,
  farRoad,
  shoulder: roadside,
  ground: plain,
  arch,
  bendSign: sign,
  landmark: { things: [rockArches], every: 1, from: 0 },
  places: {
    desert: {
      left: DESERT,
      right: DESERT,
      rows: [
        { things: [hoodoos], every: 4, start: 1, from: 2.5, spread: 3.5 },
        { things: [saguaros], every: 4, start: 3, from: 1.25, spread: 1.2 },
        { things: [pricklyPears, barrelCacti, tumbleweeds], every: 4, start: 1, from: 1.2, spread: 0.9 },
        { things: [skulls, mineCarts], every: 11, start: 6, from: 1.25, spread: 0.4 },
        { things: [mines, waterTowers, stores], every: 14, start: 10, from: 1.8, spread: 0.5, side: "right" },
        {
          things: [waterTowers, goldMines, tacoStores],
          every: 15,
          start: 4,
          from: 1.8,
          spread: 0.5,
          side: "left",
        },
        { things: [desertGrass, stones], every: 2, from: 1.2, spread: 3 },
      ],
    },
  },
});
