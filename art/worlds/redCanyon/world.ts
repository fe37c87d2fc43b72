/*
 * Builds the red canyon world by handing its colours, sky, road, signs and rows of scenery to
 * world(). The painters come from the sibling modules, and this one decides which of them stand
 * where. There are two places, desert and town, which share two rows and differ in ground colour
 * and in the rest of their scenery.
 */
import { NOON } from "../shadow.ts";
import { type GroundColours, type Row, world } from "../World.ts";
import { farRoad, plain, road, roadside } from "./flat.ts";
import { barrelCacti, desertGrass, pricklyPears, saguaros, stones, tumbleweeds } from "./plants.ts";
import { hoodoos, rockArches } from "./rocks.ts";
import { afternoon, DUST } from "./sky.ts";
import { arch, goldMines, mineCarts, mines, sign, skulls, stores, tacoStores, waterTowers } from "./town.ts";

/**
 * Both places fade to the same DUST, so the distance keeps its colour when desert gives way to
 * town; the near colour alone differs.
 */
const DESERT: GroundColours = { far: DUST, near: "#ec8048" };
const TOWN: GroundColours = { far: DUST, near: "#f6b866" };

/**
 * This row and the next are used by desert and town alike, so a change here shows in both.
 */
const rocks: Row = { things: [hoodoos], every: 6, start: 1, from: 3, spread: 4 };
const ground: Row = { things: [desertGrass, stones], every: 2, from: 1.2, spread: 3 };

/**
 * In town, the building rows share the step 7 but start at 2 on the left and 5 on the right, which
 * staggers them.
 */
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
        rocks,
        ground,
        { things: [rockArches], every: 60, start: 36, from: 0 },
        { things: [hoodoos], every: 15, start: 9, from: 1.4, spread: 0.4 },
        { things: [saguaros], every: 6, start: 3, from: 1.2, spread: 0.8 },
        { things: [pricklyPears, barrelCacti, tumbleweeds], every: 5, start: 1, from: 1.2, spread: 0.5 },
        { things: [skulls], every: 23, start: 6, from: 1.25, spread: 0.4 },
      ],
    },
    town: {
      left: TOWN,
      right: TOWN,
      rows: [
        rocks,
        ground,
        {
          things: [tacoStores, waterTowers, goldMines],
          every: 7,
          start: 2,
          from: 1.5,
          spread: 0.3,
          side: "left",
        },
        {
          things: [stores, mines, stores, waterTowers],
          every: 7,
          start: 5,
          from: 1.5,
          spread: 0.3,
          side: "right",
        },
        { things: [mineCarts, skulls, saguaros], every: 7, start: 4, from: 1.25, spread: 0.2 },
        { things: [pricklyPears, barrelCacti], every: 9, start: 1, from: 1.25, spread: 0.4 },
      ],
    },
  },
});
