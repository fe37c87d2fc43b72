import { archOver, bendSign } from "../roadSigns.ts";
import { type GroundColours, world } from "../World.ts";
import { cloudSea, farRoad, road, roadside } from "./flat.ts";
import { castles, floaters } from "./isles.ts";
import { FAR_CLOUDS, sunriseSky } from "./sky.ts";
import { airships, cloudBanks, cottonTrees, flock, pinwheels, rainbows, starLamps } from "./things.ts";

const PINK: GroundColours = { far: FAR_CLOUDS, near: "#e6c4f4" };
const LILAC: GroundColours = { far: "#e6e0ff", near: "#b4b4f8" };

export const cloudIsles = world({
  number: 10,
  hour: { shadow: { colour: "#8a5ad0", strength: 0.3, right: 0.34, away: 0.14 } },
  sky: sunriseSky,
  road,
  farRoad,
  shoulder: roadside,
  ground: cloudSea,
  arch: archOver("cloudArch"),
  bendSign: bendSign("cloudSign", { board: "#ff7fb8", arrow: "#ffffff", posts: "#ffc93a" }),
  landmark: { things: [castles], every: 1, from: 2, side: "right" },
  places: {
    meadow: {
      left: PINK,
      right: PINK,
      rows: [
        { things: [cottonTrees], every: 4, from: 1.25, spread: 0.5 },
        { things: [starLamps], every: 6, start: 2, from: 1.15 },
        { things: [flock, pinwheels], every: 4, start: 1, from: 1.2, spread: 0.9 },
        { things: [cottonTrees], every: 5, start: 3, from: 2.6, spread: 3 },
        { things: [cloudBanks], every: 1, from: 2, spread: 7 },
        { things: [floaters], every: 16, start: 9, from: 2.6, spread: 1.4 },
        { things: [airships], every: 30, start: 18, from: 2.4, spread: 1 },
        { things: [rainbows], every: 48, start: 26, from: 0 },
      ],
    },
    heights: {
      left: LILAC,
      right: LILAC,
      rows: [
        { things: [pinwheels, starLamps], every: 3, from: 1.2, spread: 0.5 },
        { things: [floaters], every: 7, start: 3, from: 2, spread: 1.6 },
        { things: [cottonTrees, flock], every: 6, start: 2, from: 1.4, spread: 1.4 },
        { things: [airships], every: 14, start: 6, from: 2.2, spread: 1.4 },
        { things: [cloudBanks], every: 1, from: 1.5, spread: 7 },
        { things: [rainbows], every: 30, start: 12, from: 0 },
      ],
    },
  },
});
