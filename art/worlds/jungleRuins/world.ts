/*
 * Describes the jungle world as data and hands it to `world`, whose result is exported. Groups of
 * looks are first cut out of larger sets, then named in rows, and the rows are gathered under
 * three places with their own ground colours. The temple row and the fireflies are shared between
 * places, so a change to either shows up in several of them.
 */
import { grown, only } from "../Decoration.ts";
import { motes } from "../motes.ts";
import { archOver, bendSign } from "../roadSigns.ts";
import { type GroundColours, type Row, world } from "../World.ts";
import { farRoad, forestFloor, road, roadside } from "./flat.ts";
import { ferns, giants, leafGates, leafPlants, waterLilies } from "./greenery.ts";
import { braziers, chests, columns, idols, parrots } from "./ruins.ts";
import { FAR_GREEN, forestSky } from "./sky.ts";
import { birdTemple } from "./temple.ts";

/**
 * The far colour comes from the sky's own constant, so a change there also reaches the ground of
 * the ruins. The thicket and the lagoon have far colours of their own.
 */
const MEADOW: GroundColours = { far: FAR_GREEN, near: "#2f9244" };
const THICKET: GroundColours = { far: "#3f9c5c", near: "#146a48" };
const LAGOON: GroundColours = { far: "#6fdcc8", near: "#12a8b8" };

// These pictures are large, so each look is stored in only one size.
const trees = only(giants, "green", "lime");
/**
 * Teal is left out of `trees`, so no look of the giants is asked for at two sizes. Keep the two
 * lists apart when a look is added.
 */
const elders = grown(only(giants, "teal"), 1.8);
const heads = only(idols, "teal", "red");
/**
 * Takes the gold idols, which `heads` does not list, so the small and the enlarged idols share no
 * look.
 */
const colossi = grown(only(idols, "gold"), 2.2);

/**
 * The ruins and the lagoon use this same row, and the thicket has none. The landmark below repeats
 * its `from` and `side`, so change them together if the temples should keep one distance.
 */
const temples: Row = { things: [birdTemple], every: 56, start: 36, from: 1.3, side: "left" };
const fireflies = motes("fireflies", "#fffbd0", ["#f0ff7a", "#ffe14d"]);

export const jungleRuins = world({
  number: 7,
  hour: {
    light: { whole: "#f0ffdc" },
    shadow: { colour: "#053f40", strength: 0.55, right: 0.24, away: 0.06 },
  },
  sky: forestSky,
  road,
  farRoad,
  shoulder: roadside,
  ground: forestFloor,
  arch: archOver("jungleArch"),
  bendSign: bendSign("jungleSign", { board: "#ffc83d", arrow: "#c8402f", posts: "#b9b48c" }),
  landmark: { things: [birdTemple], every: 1, from: 1.3, side: "left" },
  places: {
    ruins: {
      left: MEADOW,
      right: MEADOW,
      rows: [
        temples,
        { things: [elders, trees], every: 5, from: 4.4, spread: 4 },
        { things: [trees, colossi], every: 6, start: 3, from: 2.1, spread: 1.2 },
        { things: [leafPlants, ferns], every: 2, start: 1, from: 1.2, spread: 2 },
        { things: [columns, braziers, heads], every: 4, from: 1.15, spread: 0.3 },
        { things: [parrots, chests], every: 8, start: 2, from: 1.15, spread: 0.3 },
        { things: [leafGates], every: 40, start: 28, from: 0 },
        fireflies,
      ],
    },
    thicket: {
      left: THICKET,
      right: THICKET,
      rows: [
        { things: [elders], every: 4, start: 2, from: 2, spread: 4 },
        { things: [trees], every: 4, from: 1.1, spread: 0.8 },
        { things: [leafPlants, ferns], every: 1, from: 1.15, spread: 2 },
        { things: [parrots], every: 9, start: 4, from: 1.15, spread: 0.2 },
        { things: [leafGates], every: 12, start: 6, from: 0 },
        fireflies,
      ],
    },
    lagoon: {
      left: LAGOON,
      right: LAGOON,
      rows: [
        { things: [waterLilies], every: 1, from: 1.3, spread: 3 },
        temples,
        { things: [elders, trees], every: 4, start: 2, from: 6.6, spread: 3, side: "left" },
        { things: [elders, trees], every: 4, from: 3.2, spread: 4, side: "right" },
        { things: [colossi], every: 10, start: 5, from: 2.2, spread: 1, side: "right" },
        { things: [columns, only(braziers, "teal"), heads], every: 5, from: 1.12 },
        { things: [ferns, parrots], every: 5, start: 2, from: 1.12, spread: 0.2 },
        fireflies,
      ],
    },
  },
});
