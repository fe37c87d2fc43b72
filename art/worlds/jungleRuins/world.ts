import { archOver, bendSign } from "../roadSigns.ts";
import { type GroundColours, world } from "../World.ts";
import { farRoad, forestFloor, road, roadside } from "./flat.ts";
import { ferns, giants, leafGates, leafPlants } from "./greenery.ts";
import { braziers, chests, columns, idols, parrots } from "./ruins.ts";
import { FAR_GREEN, forestSky } from "./sky.ts";
import { birdTemple } from "./temple.ts";

const MEADOW: GroundColours = { far: FAR_GREEN, near: "#2f9244" };
const THICKET: GroundColours = { far: "#3f9c5c", near: "#1b7a4c" };

export const jungleRuins = world({
  number: 7,
  hour: {
    light: { whole: "#f0ffdc" },
    shadow: { colour: "#053f40", strength: 0.42, right: 0.3, away: 0.14 },
  },
  sky: forestSky,
  road,
  farRoad,
  shoulder: roadside,
  ground: forestFloor,
  arch: archOver("jungleArch"),
  bendSign: bendSign("jungleSign", { board: "#2f9f8f", arrow: "#ffe14d", posts: "#b9b48c" }),
  landmark: { things: [birdTemple], every: 1, from: 1.7, side: "right" },
  places: {
    ruins: {
      left: MEADOW,
      right: MEADOW,
      rows: [
        { things: [columns, braziers, idols], every: 4, from: 1.25, spread: 0.3 },
        { things: [leafPlants, ferns], every: 3, start: 1, from: 1.2, spread: 1 },
        { things: [parrots, chests], every: 7, start: 2, from: 1.3, spread: 0.6 },
        { things: [giants], every: 6, start: 3, from: 2, spread: 1.2 },
        { things: [giants, idols], every: 5, from: 4, spread: 3 },
        { things: [leafGates], every: 60, start: 28, from: 0 },
      ],
    },
    thicket: {
      left: THICKET,
      right: THICKET,
      rows: [
        { things: [giants], every: 4, from: 1.3, spread: 0.6 },
        { things: [leafPlants, ferns], every: 2, start: 1, from: 1.2, spread: 1.4 },
        { things: [parrots], every: 9, start: 4, from: 1.25, spread: 0.4 },
        { things: [giants], every: 3, start: 2, from: 3, spread: 4 },
        { things: [leafGates], every: 24, start: 8, from: 0 },
      ],
    },
  },
});
