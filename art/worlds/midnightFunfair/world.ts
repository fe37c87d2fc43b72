/*
 * Assembles one world as plain data: its light, road surfaces, signs and landmark, plus three
 * places that each pair ground colours with rows of scenery. The decorations come from the
 * neighbouring modules and are only picked, enlarged or grouped here before a single call to
 * world() takes everything. Rows named above that call are shared between places, so changing one
 * of them changes each place that lists it.
 */
import { grown, only } from "../Decoration.ts";
import { archOver, bendSign } from "../roadSigns.ts";
import { type GroundColours, type Row, world } from "../World.ts";
import { farRoad, road, roadside, square } from "./flat.ts";
import { carousels, coasters, greatWheels } from "./rides.ts";
import { FAR_FAIR, fairSky } from "./sky.ts";
import {
  balloonBunches,
  bigTops,
  candyCaneHeaps,
  kerbLamps,
  lightGates,
  lightLines,
  lollies,
  neonSigns,
  stallsLeft,
  stallsRight,
} from "./stalls.ts";

/**
 * The plaza takes its far colour from the sky module and so follows any change made there, while
 * the other two grounds carry far colours of their own.
 */
const PLAZA: GroundColours = { far: FAR_FAIR, near: "#7a34cc" };
const CANDY: GroundColours = { far: "#7a3a9c", near: "#c0409c" };
const PARK: GroundColours = { far: "#3a3aa0", near: "#1f6ae8" };

/**
 * The sweets place lists these enlarged versions as well as the plain ones, so two sizes of the
 * same sweets stand in one scene.
 */
const giantSweets = [grown(lollies, 2.2), grown(candyCaneHeaps, 2.6)];
const coaster = only(coasters, "pink");
const lamps: Row = { things: [kerbLamps], every: 4, from: 1.14 };
/**
 * Shared by all three places. The coaster row of the midway repeats every 40 and start 26 on the
 * right, which keeps wheel and coaster paired there; change those numbers together.
 */
const wheels: Row = { things: [greatWheels], every: 40, start: 26, from: 1.4, side: "left" };
const stalls = [stallsLeft, stallsRight];

/**
 * In the midway the light lines and light gates both use every 40, with starts 42 and 22. The
 * difference of 20 is half a period, so the two kinds alternate instead of meeting.
 */
export const midnightFunfair = world({
  number: 8,
  hour: {
    light: { whole: "#f0e4ff", low: ["#ff5fae", 0.16], top: ["#2a2ad0", 0.34] },
    finish: { rim: 0.5, rimColour: "#8fd8ff", fall: 0.16 },
    shadow: null,
  },
  sky: fairSky,
  road,
  farRoad,
  shoulder: roadside,
  ground: square,
  arch: archOver("fairArch"),
  bendSign: bendSign("fairSign", { board: "#5a35c0", arrow: "#4fe0ff", posts: "#8f6af0", shines: true }),
  landmark: { things: [greatWheels], every: 1, from: 1.5, side: "left" },
  places: {
    midway: {
      left: PLAZA,
      right: PLAZA,
      rows: [
        wheels,
        { things: [coaster], every: 40, start: 26, from: 3.6, spread: 1, side: "right" },
        { things: [bigTops], every: 7, start: 4, from: 3.4, spread: 4 },
        { things: [carousels], every: 12, start: 9, from: 2.1, spread: 0.4 },
        { things: stalls, every: 5, from: 1.3, spread: 0.3 },
        { things: [neonSigns, balloonBunches, lollies], every: 4, start: 1, from: 1.3, spread: 0.9 },
        lamps,
        { things: [lightLines], every: 40, start: 42, from: 0 },
        { things: [lightGates], every: 40, start: 22, from: 0 },
      ],
    },
    sweets: {
      left: CANDY,
      right: CANDY,
      rows: [
        wheels,
        { things: [bigTops], every: 9, start: 6, from: 4.4, spread: 4 },
        { things: giantSweets, every: 3, start: 1, from: 2, spread: 2.4 },
        { things: [only(stallsLeft, "candy"), only(stallsRight, "popcorn")], every: 11, start: 5, from: 1.4 },
        { things: [lollies, candyCaneHeaps, balloonBunches], every: 2, from: 1.15, spread: 0.7 },
        { things: [lightLines], every: 12, start: 8, from: 0 },
      ],
    },
    rides: {
      left: PARK,
      right: PARK,
      rows: [
        wheels,
        { things: [coaster], every: 20, start: 8, from: 2.2, spread: 1, side: "right" },
        { things: [bigTops], every: 6, start: 3, from: 4.4, spread: 4 },
        { things: [carousels, carousels, bigTops], every: 7, start: 1, from: 1.5, spread: 0.5 },
        { things: [neonSigns, balloonBunches, lollies], every: 5, from: 1.15, spread: 0.3 },
        { things: stalls, every: 14, start: 4, from: 1.25 },
        lamps,
        { things: [lightGates], every: 24, start: 10, from: 0 },
      ],
    },
  },
});
