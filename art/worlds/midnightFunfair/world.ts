import { archOver, bendSign } from "../roadSigns.ts";
import { type GroundColours, world } from "../World.ts";
import { farRoad, road, roadside, square } from "./flat.ts";
import { carousels, coasters, greatWheels } from "./rides.ts";
import { FAR_FAIR, fairSky } from "./sky.ts";
import {
  balloonBunches,
  bigTops,
  candyCaneHeaps,
  lightGates,
  lollies,
  neonSigns,
  stallsLeft,
  stallsRight,
} from "./stalls.ts";

const PLAZA: GroundColours = { far: FAR_FAIR, near: "#6a3fa8" };
const CANDY: GroundColours = { far: "#7a3a9c", near: "#b04a9c" };

export const midnightFunfair = world({
  number: 8,
  hour: {
    light: { whole: "#ddd0ff", low: ["#ff5fae", 0.16], top: ["#2a2ad0", 0.34] },
    finish: { rim: 0.5, rimColour: "#8fd8ff", fall: 0.16 },
    shadow: null,
  },
  sky: fairSky,
  road,
  farRoad,
  shoulder: roadside,
  ground: square,
  arch: archOver("fairArch"),
  bendSign: bendSign("fairSign", { board: "#3a1f80", arrow: "#4fe0ff", posts: "#8f6af0", shines: true }),
  landmark: { things: [greatWheels], every: 1, from: 2, side: "right" },
  places: {
    midway: {
      left: PLAZA,
      right: PLAZA,
      rows: [
        { things: [stallsLeft, stallsRight], every: 5, from: 1.3, spread: 0.2 },
        { things: [neonSigns, balloonBunches], every: 5, start: 2, from: 1.2, spread: 0.2 },
        { things: [carousels], every: 17, start: 9, from: 2.2, spread: 0.4 },
        { things: [bigTops], every: 8, start: 4, from: 2.9, spread: 1.4 },
        { things: [coasters], every: 50, start: 30, from: 5, spread: 1, side: "left" },
        { things: [lightGates], every: 40, start: 22, from: 0 },
      ],
    },
    sweets: {
      left: CANDY,
      right: CANDY,
      rows: [
        { things: [lollies, candyCaneHeaps], every: 2, from: 1.2, spread: 0.8 },
        { things: [balloonBunches, neonSigns], every: 6, start: 3, from: 1.25, spread: 0.4 },
        { things: [carousels], every: 12, start: 5, from: 2.2, spread: 0.4 },
        { things: [lollies, candyCaneHeaps], every: 3, start: 1, from: 2.6, spread: 3 },
        { things: [bigTops], every: 10, start: 6, from: 3.4, spread: 1.6 },
        { things: [lightGates], every: 40, start: 14, from: 0 },
      ],
    },
  },
});
