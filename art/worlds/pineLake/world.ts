/*
 * Puts together one race world as plain data and hands it to `world`. The sky, road parts, arch
 * and sign come ready-made from the sibling modules, while the rows of scenery are set out here.
 * Both places have the lake on the left and land on the right. Their lists begin with the same
 * five row constants, so a change to one of those shows in both places, and then go on with rows
 * of their own.
 */
import { NOON } from "../shadow.ts";
import { type GroundColours, type Row, world } from "../World.ts";
import { campfires, canoes, logPiles, tents } from "./camp.ts";
import { bank, farRoad, open, road } from "./flat.ts";
import { arch, ducks, jetties, lodges, railings, sign } from "./shore.ts";
import { dawn, FAR_WOODS } from "./sky.ts";
import { carvings, forestFloor, islets, mushrooms, pines, reeds, squirrels } from "./woods.ts";

/**
 * The last two digits of `far` are its alpha: hex 80 is 128 of 255, so this colour is about half
 * see-through, while `near` is opaque.
 */
const LAKE: GroundColours = { far: "#c8f0e880", near: "#1fa0b8" };
const WOODS: GroundColours = { far: FAR_WOODS, near: "#4f9f4c" };
const CLEARING: GroundColours = { far: "#cbe3ae", near: "#6fb04e" };

const forest: Row = { things: [pines], every: 1, from: 2.3, spread: 4.5, side: "right" };
const floor: Row = { things: [forestFloor], every: 1, from: 1.3, spread: 2, side: "right" };
const birds: Row = { things: [ducks], every: 5, start: 2, from: 1.8, spread: 1.6, side: "left" };
const isles: Row = { things: [islets], every: 13, start: 8, from: 3.6, spread: 4, side: "left" };
/**
 * The same `lodges` also serve as the landmark below, so a change to that decoration shows in both
 * uses.
 */
const homes: Row = { things: [lodges], every: 44, start: 30, from: 3, spread: 1, side: "left" };

/**
 * The places tune the things they share separately: jetties have `every` 23 on the shore but 12 at
 * the camp. A list may name a thing twice, as with the mushrooms, which take two of three slots
 * beside the squirrels.
 */
export const pineLake = world({
  number: 3,
  hour: { shadow: { ...NOON, colour: "#1f3a5e", strength: 0.32 } },
  sky: dawn,
  road,
  farRoad,
  shoulder: bank,
  ground: open,
  arch,
  bendSign: sign,
  landmark: { things: [lodges], every: 1, from: 1.8, side: "left" },
  places: {
    shore: {
      left: LAKE,
      right: WOODS,
      rows: [
        forest,
        floor,
        birds,
        isles,
        homes,
        { things: [jetties], every: 23, start: 16, from: 1.6, side: "left" },
        { things: [reeds], every: 6, start: 1, from: 1.25, spread: 0.25, side: "left" },
        { things: [railings], every: 12, start: 4, from: 1.58, side: "left" },
        { things: [pines], every: 5, start: 3, from: 1.3, spread: 0.4, side: "right" },
        { things: [carvings, logPiles], every: 9, start: 6, from: 1.4, spread: 0.4, side: "right" },
        {
          things: [mushrooms, mushrooms, squirrels],
          every: 5,
          start: 1,
          from: 1.25,
          spread: 0.6,
          side: "right",
        },
      ],
    },
    camp: {
      left: LAKE,
      right: CLEARING,
      rows: [
        forest,
        floor,
        birds,
        isles,
        homes,
        { things: [jetties], every: 12, start: 4, from: 1.6, side: "left" },
        { things: [reeds], every: 6, start: 1, from: 1.2, spread: 0.1, side: "left" },
        { things: [tents], every: 4, start: 2, from: 1.5, spread: 0.6, side: "right" },
        { things: [campfires, logPiles, canoes], every: 6, start: 4, from: 1.25, spread: 0.3, side: "right" },
        { things: [pines], every: 12, start: 8, from: 1.4, side: "right" },
        { things: [carvings], every: 13, start: 5, from: 1.3, side: "right" },
      ],
    },
  },
});
