/*
 * Assembles the whole world from painted parts: it passes the sky, road and ground pictures to
 * `world`, together with three places and the rows of scenery that line the road in each.
 * Decorations are first adapted here, enlarged by `grown` or cut down to certain looks by `only`.
 * Colour holds a place together: orange fire goes with lava and rock, violet fire with the
 * crystals.
 */
import { grown, only } from "../Decoration.ts";
import { motes } from "../motes.ts";
import { archOver, bendSign } from "../roadSigns.ts";
import { type GroundColours, world } from "../World.ts";
import { bank, farRoad, open, road } from "./flat.ts";
import { dragonNests, emberTrees, fireGates, torches, warnings } from "./life.ts";
import { basalts, geysers, lavaFalls, obsidians } from "./rocks.ts";
import { FAR_LAVA, FAR_ROCK, fireSky } from "./sky.ts";

/**
 * `far` is the colour that sky.ts uses for its lava streaks, so ground and backdrop match in the
 * distance.
 */
const LAVA: GroundColours = { far: FAR_LAVA, near: "#ff9a14" };
/**
 * A pair of ground colours, not the single rock colour of the same name that life.ts and rocks.ts
 * import from lava.ts.
 */
const ROCK: GroundColours = { far: FAR_ROCK, near: "#4f2f4a" };
const CRYSTAL: GroundColours = { far: "#5a2a6a", near: "#2f2064" };

const cliffs = grown(basalts, 2.4);
const spires = grown(obsidians, 2.6);
/**
 * Leaves out the violet look, which the crystals use on its own.
 */
const fireGeysers = only(geysers, "high", "low");

const sparks = motes("sparks", "#fff0a0", ["#ff8a1f", "#ff5a1f"]);

/**
 * On the shore, `side` follows the ground: geysers stand left on the lava, trees and nests right
 * on the rock. Swapping the two colours means swapping the sides as well.
 */
export const emberPeak = world({
  number: 9,
  hour: {
    light: { whole: "#f8dcdc", low: ["#ff4a10", 0.2] },
    finish: { rim: 0.45, rimColour: "#ffb07a", fall: 0.1 },
    shadow: null,
  },
  sky: fireSky,
  road,
  farRoad,
  shoulder: bank,
  ground: open,
  arch: archOver("emberArch"),
  bendSign: bendSign("emberSign", { board: "#ffe14d", arrow: "#c0201a", posts: "#8a7aa8" }),
  landmark: { things: [fireGates], every: 1, from: 0 },
  places: {
    shore: {
      left: LAVA,
      right: ROCK,
      rows: [
        { things: [lavaFalls], every: 16, start: 10, from: 2.8, spread: 2 },
        {
          things: [fireGeysers, fireGeysers, basalts],
          every: 4,
          start: 1,
          from: 1.9,
          spread: 3,
          side: "left",
        },
        { things: [cliffs], every: 4, start: 2, from: 2.6, spread: 4, side: "right" },
        { things: [emberTrees, basalts], every: 4, start: 1, from: 1.5, spread: 0.8, side: "right" },
        { things: [dragonNests, obsidians], every: 6, start: 3, from: 1.1, spread: 0.2, side: "right" },
        { things: [only(torches, "orange")], every: 6, from: 1.1 },
        { things: [warnings], every: 24, start: 11, from: 1.15 },
        sparks,
      ],
    },
    crystals: {
      left: CRYSTAL,
      right: CRYSTAL,
      rows: [
        { things: [spires, cliffs], every: 4, start: 1, from: 4, spread: 4 },
        { things: [spires], every: 7, start: 4, from: 2.1, spread: 1 },
        { things: [emberTrees, only(geysers, "violet")], every: 6, start: 2, from: 1.5, spread: 0.8 },
        { things: [obsidians, dragonNests], every: 4, start: 1, from: 1.2, spread: 0.4 },
        { things: [only(torches, "violet")], every: 8, from: 1.1 },
        sparks,
      ],
    },
    causeway: {
      left: LAVA,
      right: LAVA,
      rows: [
        { things: [lavaFalls, cliffs], every: 8, start: 4, from: 2.8, spread: 4 },
        { things: [fireGeysers], every: 4, start: 1, from: 1.8, spread: 2 },
        { things: [only(basalts, "low"), warnings], every: 12, start: 2, from: 1.2 },
        { things: [only(torches, "orange")], every: 4, from: 1.1 },
        { things: [only(fireGates, "orange")], every: 30, start: 17, from: 0 },
        sparks,
      ],
    },
  },
});
