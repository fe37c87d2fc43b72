/*
 * Joins the sky, the ground and the things of the cloud world into the one description that dress
 * later turns into a level. Each place pairs its ground colours with rows of things. In a row,
 * every and start count segments, while from and spread measure the distance from the middle of
 * the road in half road widths. A row without a side fills both sides of the road.
 */
import { grown } from "../Decoration.ts";
import { motes } from "../motes.ts";
import { archOver, bendSign } from "../roadSigns.ts";
import { type GroundColours, type Row, world } from "../World.ts";
import { cloudSea, farRoad, road, roadside } from "./flat.ts";
import { castles, floaters } from "./isles.ts";
import { FAR_CLOUDS, sunriseSky } from "./sky.ts";
import { airships, cloudBanks, cottonTrees, flock, pinwheels, rainbows, starLamps } from "./things.ts";

/**
 * The far colour is the one into which the sky's clouds fade, so ground and sky meet at the
 * horizon without a seam.
 */
const PINK: GroundColours = { far: FAR_CLOUDS, near: "#f8b4e4" };
const OPEN_SKY: GroundColours = { far: "#c4d8ff", near: "#5f9cf8" };
const GOLDEN: GroundColours = { far: "#fff0d0", near: "#ffcc8a" };

const oldTrees = grown(cottonTrees, 2);
/**
 * The enlarged things stand farther out than the plain ones: these hills begin at 3.4 or more, the
 * ordinary banks at 1.3 or less.
 */
const cloudHills = grown(cloudBanks, 2.6);

/**
 * The start counts from the beginning of each place, so in a place that begins at 100 the keeps
 * stand at 130, 182 and so on. Since the landmark is a castle too, dress drops a keep fewer than
 * 30 segments away from it.
 */
const keeps: Row = { things: [castles], every: 52, start: 30, from: 1.6, side: "left" };
const glitter = motes("glitter", "#ffffff", ["#ffd23f", "#ff8fd0"]);

/**
 * The landmark's every of 1 gives a single castle, because dress places it in a range of one
 * segment; without a side there would be one on both sides. Listing flock twice in a row gives
 * sheep two turns for each turn of the pinwheels.
 */
export const cloudIsles = world({
  number: 10,
  hour: { shadow: { colour: "#8a5ad0", strength: 0.4, right: 0.34, away: 0.06 } },
  sky: sunriseSky,
  road,
  farRoad,
  shoulder: roadside,
  ground: cloudSea,
  arch: archOver("cloudArch"),
  bendSign: bendSign("cloudSign", { board: "#f0408f", arrow: "#ffffff", posts: "#ffc93a" }),
  landmark: { things: [castles], every: 1, from: 1.3, side: "left" },
  places: {
    meadow: {
      left: PINK,
      right: PINK,
      rows: [
        { things: [cloudHills], every: 3, from: 3.4, spread: 6 },
        keeps,
        { things: [floaters], every: 18, start: 9, from: 2.8, spread: 1.4, side: "right" },
        { things: [airships], every: 40, start: 18, from: 2, spread: 1 },
        { things: [cloudBanks], every: 2, start: 1, from: 1.3, spread: 2 },
        { things: [cottonTrees], every: 6, from: 1.25, spread: 0.9 },
        { things: [flock, flock, pinwheels], every: 4, start: 1, from: 1.2, spread: 0.9 },
        { things: [starLamps], every: 8, start: 2, from: 1.12 },
        { things: [rainbows], every: 48, start: 18, from: 0 },
        glitter,
      ],
    },
    heights: {
      left: OPEN_SKY,
      right: OPEN_SKY,
      rows: [
        { things: [cloudHills], every: 4, from: 4, spread: 6 },
        keeps,
        { things: [floaters], every: 10, start: 3, from: 1.8, spread: 2.4, side: "right" },
        { things: [floaters], every: 26, start: 3, from: 1.8, spread: 2.4, side: "left" },
        { things: [airships], every: 28, start: 6, from: 1.6, spread: 1.4 },
        { things: [cloudBanks], every: 2, start: 1, from: 1.15, spread: 2.6 },
        { things: [pinwheels, starLamps], every: 4, from: 1.12, spread: 0.2 },
        { things: [rainbows], every: 24, start: 12, from: 0 },
        glitter,
      ],
    },
    orchard: {
      left: GOLDEN,
      right: GOLDEN,
      rows: [
        keeps,
        { things: [oldTrees, cloudHills], every: 3, from: 4, spread: 5 },
        { things: [oldTrees], every: 5, start: 2, from: 2, spread: 1.2 },
        { things: [cloudBanks], every: 3, from: 1.3, spread: 2 },
        { things: [cottonTrees], every: 4, from: 1.2, spread: 0.4 },
        { things: [flock], every: 5, start: 1, from: 1.15, spread: 0.6 },
        glitter,
      ],
    },
  },
});
