/*
 * Puts together a snowy world from painters and decorations made elsewhere. The constants come
 * first: ground colours, enlarged copies and rows that several places share. The call to world
 * then names the sky, road and signs, and describes three places, a village, a forest and a
 * glacier, by their ground on the left and right and by a list of rows.
 */
import { grown } from "../Decoration.ts";
import { motes } from "../motes.ts";
import { archOver, bendSign } from "../roadSigns.ts";
import { type GroundColours, type Row, world } from "../World.ts";
import { farRoad, plain, road, roadside } from "./flat.ts";
import * as glacier from "./glacier.ts";
import { FAR_SNOW, winterSky } from "./sky.ts";
import { viaduct } from "./viaduct.ts";
import * as village from "./village.ts";

/**
 * The far colour comes from the sky file, so a change there reaches the ground too.
 */
const SNOW: GroundColours = { far: FAR_SNOW, near: "#cfe2fa" };
const ICE: GroundColours = { far: "#bdeefc", near: "#62c8f0" };
const SHADE: GroundColours = { far: "#d4e2fc", near: "#a4b8f2" };

/**
 * The firs at their own size are still used, in rows with a smaller from.
 */
const oldFirs = grown(village.firs, 2.3);
const iceCliffs = grown(glacier.glacierIce, 3.4);
const iceSpires = grown(glacier.iceCrystals, 2.6);

const snowfall = motes("snowflakes", "#ffffff", ["#ffffff"]);
/**
 * Shared by forest and glacier, while the village goes without. The same viaduct is also the
 * landmark.
 */
const bridges: Row = { things: [viaduct], every: 90, start: 30, from: 0 };
/**
 * Opens the list of rows in all three places, just as snowfall closes it.
 */
const mounds: Row = { things: [glacier.snowMounds], every: 2, from: 1.3, spread: 3 };

/**
 * An entry named twice takes up more of its list: snowmen hold two of the four places in one
 * village row, lanterns two of three in a forest row.
 */
export const snowbellPass = world({
  number: 6,
  hour: { shadow: { colour: "#3f66c8", strength: 0.42, right: 0.4, away: 0.06 } },
  sky: winterSky,
  road,
  farRoad,
  shoulder: roadside,
  ground: plain,
  arch: archOver("snowArch"),
  bendSign: bendSign("snowSign", { board: "#2b7cf5", arrow: "#ffffff", posts: "#f5402f" }),
  landmark: { things: [viaduct], every: 1, from: 0 },
  places: {
    village: {
      left: SNOW,
      right: SNOW,
      rows: [
        mounds,
        { things: [oldFirs], every: 3, start: 1, from: 4.4, spread: 5 },
        { things: [village.cableCars], every: 26, start: 15, from: 2.8, spread: 0.6 },
        { things: [village.chalets], every: 6, start: 4, from: 1.7, spread: 1.2 },
        { things: [village.firs, village.festiveFirs], every: 6, from: 1.2, spread: 0.7 },
        {
          things: [village.snowmen, village.snowmen, village.lanterns, village.skiGates],
          every: 4,
          start: 1,
          from: 1.15,
          spread: 0.3,
        },
        snowfall,
      ],
    },
    forest: {
      left: SHADE,
      right: SHADE,
      rows: [
        mounds,
        { things: [oldFirs], every: 2, from: 3.6, spread: 5 },
        { things: [oldFirs], every: 4, start: 1, from: 2, spread: 1 },
        bridges,
        { things: [village.firs], every: 3, from: 1.2, spread: 0.7 },
        { things: [village.lanterns, village.lanterns, village.snowmen], every: 8, start: 2, from: 1.15 },
        snowfall,
      ],
    },
    glacier: {
      left: ICE,
      right: ICE,
      rows: [
        mounds,
        bridges,
        { things: [iceCliffs, iceSpires], every: 4, start: 2, from: 4, spread: 5 },
        { things: [iceCliffs, iceCliffs, iceSpires], every: 5, from: 2.1, spread: 1 },
        { things: [glacier.igloos, village.firs], every: 7, start: 3, from: 1.5, spread: 0.4 },
        { things: [glacier.iceCrystals, glacier.glacierIce], every: 4, from: 1.2, spread: 0.5 },
        { things: [glacier.penguins], every: 6, start: 1, from: 1.15, spread: 0.5 },
        snowfall,
      ],
    },
  },
});
