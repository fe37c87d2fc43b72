import { archOver, bendSign } from "../roadSigns.ts";
import { type GroundColours, world } from "../World.ts";
import { farRoad, plain, road, roadside } from "./flat.ts";
import * as glacier from "./glacier.ts";
import { FAR_SNOW, winterSky } from "./sky.ts";
import { viaduct } from "./viaduct.ts";
import * as village from "./village.ts";

const SNOW: GroundColours = { far: FAR_SNOW, near: "#cfe2fa" };
const ICE: GroundColours = { far: "#dcf3ff", near: "#9fd2f6" };

export const snowbellPass = world({
  number: 6,
  hour: { shadow: { colour: "#3f66c8", strength: 0.36, right: 0.36, away: 0.14 } },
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
        { things: [village.firs, village.festiveFirs], every: 4, from: 1.25, spread: 0.5 },
        {
          things: [village.snowmen, village.skiGates, village.lanterns],
          every: 5,
          start: 2,
          from: 1.2,
          spread: 0.5,
        },
        { things: [village.chalets], every: 9, start: 4, from: 2, spread: 0.8 },
        { things: [village.firs], every: 3, start: 1, from: 2.8, spread: 3.4 },
        { things: [village.cableCars], every: 26, start: 15, from: 3.2, spread: 0.6 },
        { things: [glacier.snowMounds], every: 2, from: 1.7, spread: 5 },
      ],
    },
    glacier: {
      left: ICE,
      right: ICE,
      rows: [
        { things: [glacier.iceCrystals, glacier.glacierIce], every: 4, from: 1.25, spread: 0.8 },
        { things: [glacier.penguins], every: 4, start: 2, from: 1.2, spread: 0.9 },
        { things: [glacier.igloos], every: 10, start: 6, from: 1.9, spread: 0.8 },
        { things: [village.firs], every: 6, start: 1, from: 2.4, spread: 3 },
        { things: [glacier.glacierIce], every: 3, start: 2, from: 3.4, spread: 4 },
        { things: [glacier.snowMounds], every: 2, from: 1.7, spread: 5 },
      ],
    },
  },
});
