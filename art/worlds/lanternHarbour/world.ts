/*
 * Describes world number 5 as one plain object and hands it to world(), taking the drawings and
 * ground painters from the neighbouring modules. The two places, quay and market, have the same
 * ground colours, and each lists the rows of things that stand beside its road. The rows houses,
 * marks and lampsLeft serve both places, so a change to one of them shows in both.
 */
import { type GroundColours, type Row, world } from "../World.ts";
import { beacons, fishingBoats } from "./boats.ts";
import { farRoad, open, quay, road } from "./flat.ts";
import { arch, garlands, lampPosts, lighthouses, sign } from "./lights.ts";
import { dusk, FAR_STREET } from "./sky.ts";
import { anchors, bollards, cargoes, stalls, townhouses } from "./town.ts";

const WATER: GroundColours = { far: "#ffb07a78", near: "#b05ab4" };
/**
 * The far colour is shared with the sky module, so a change there reaches the street too.
 */
const STREET: GroundColours = { far: FAR_STREET, near: "#6a4f9c" };

const houses: Row = { things: [townhouses], every: 2, from: 1.6, side: "right" };
/**
 * Both lamp rows have a spacing of 6 but start at 2 and 5, so lamps on the left at 2, 8, 14
 * alternate with lamps on the right at 5, 11, 17.
 */
const lampsLeft: Row = { things: [lampPosts], every: 6, start: 2, from: 1.12, side: "left" };
const lampsRight: Row = { things: [lampPosts], every: 6, start: 5, from: 1.12, side: "right" };
const lights: Row = { things: [lighthouses], every: 56, start: 36, from: 2.2, spread: 0.4, side: "left" };
const marks: Row = { things: [beacons], every: 16, start: 9, from: 3.5, spread: 3, side: "left" };

export const lanternHarbour = world({
  number: 5,
  hour: {
    light: { whole: "#e2ccfa", top: ["#ff9ac0", 0.3] },
    finish: { rim: 0.5, rimColour: "#ffb88a", fall: 0.16 },
    shadow: null,
  },
  sky: dusk,
  road,
  farRoad,
  shoulder: quay,
  ground: open,
  arch,
  bendSign: sign,
  landmark: { things: [lighthouses], every: 1, from: 2, side: "left" },
  places: {
    quay: {
      left: WATER,
      right: STREET,
      rows: [
        houses,
        marks,
        lights,
        { things: [fishingBoats], every: 8, start: 4, from: 1.9, spread: 1.8, side: "left" },
        { things: [bollards, cargoes, anchors], every: 4, start: 1, from: 1.2, spread: 0.1, side: "left" },
        { things: [stalls, cargoes, anchors], every: 6, start: 3, from: 1.2, spread: 0.1, side: "right" },
        lampsLeft,
        lampsRight,
        { things: [garlands], every: 26, start: 18, from: 0 },
      ],
    },
    market: {
      left: WATER,
      right: STREET,
      rows: [
        houses,
        marks,
        { things: [fishingBoats], every: 4, start: 1, from: 2, spread: 0.3, side: "left" },
        { things: [stalls, stalls, cargoes], every: 5, start: 3, from: 1.22, side: "left" },
        { things: [stalls], every: 3, start: 1, from: 1.25, side: "right" },
        lampsLeft,
        // The first garland comes after the arch over the start line, so that it doesn't hide the arch.
        { things: [garlands], every: 9, start: 8, from: 0 },
      ],
    },
  },
});
