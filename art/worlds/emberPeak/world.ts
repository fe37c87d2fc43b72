import { only } from "../Decoration.ts";
import { archOver, bendSign } from "../roadSigns.ts";
import { type GroundColours, world } from "../World.ts";
import { bank, farRoad, open, road } from "./flat.ts";
import { dragonNests, emberTrees, fireGates, torches, warnings } from "./life.ts";
import { basalts, geysers, lavaFalls, obsidians } from "./rocks.ts";
import { FAR_LAVA, FAR_ROCK, fireSky } from "./sky.ts";

const LAVA: GroundColours = { far: FAR_LAVA, near: "#f2551a" };
const ROCK: GroundColours = { far: FAR_ROCK, near: "#4f2f4a" };
const CRYSTAL: GroundColours = { far: "#6a2a5a", near: "#3f2a5e" };

export const emberPeak = world({
  number: 9,
  hour: {
    light: { whole: "#e0b4c4", low: ["#ff5a1f", 0.42] },
    finish: { rim: 0.45, rimColour: "#ffb07a", fall: 0.1 },
    shadow: null,
  },
  sky: fireSky,
  road,
  farRoad,
  shoulder: bank,
  ground: open,
  arch: archOver("emberArch"),
  bendSign: bendSign("emberSign", { board: "#3a2040", arrow: "#ffb21f", posts: "#8a7aa8", shines: true }),
  landmark: { things: [fireGates], every: 1, from: 0 },
  places: {
    shore: {
      left: LAVA,
      right: ROCK,
      rows: [
        { things: [only(torches, "orange")], every: 5, from: 1.15 },
        { things: [basalts], every: 7, start: 2, from: 1.3, spread: 0.2, side: "left" },
        { things: [warnings], every: 17, start: 11, from: 1.2 },
        { things: [only(geysers, "high", "low")], every: 4, start: 1, from: 2.3, spread: 3, side: "left" },
        {
          things: [emberTrees, dragonNests, basalts],
          every: 3,
          start: 1,
          from: 1.3,
          spread: 0.5,
          side: "right",
        },
        { things: [obsidians], every: 5, start: 3, from: 1.2, spread: 0.4, side: "right" },
        { things: [emberTrees, basalts], every: 4, start: 2, from: 2.6, spread: 3, side: "right" },
        { things: [lavaFalls], every: 19, start: 10, from: 2.9, spread: 1.5 },
      ],
    },
    crystals: {
      left: CRYSTAL,
      right: CRYSTAL,
      rows: [
        { things: [obsidians], every: 3, from: 1.2, spread: 0.7 },
        { things: [only(torches, "violet")], every: 9, start: 4, from: 1.15 },
        { things: [emberTrees, dragonNests], every: 4, start: 2, from: 1.3, spread: 0.6 },
        { things: [basalts, obsidians], every: 3, start: 1, from: 2.5, spread: 3 },
        { things: [geysers], every: 8, start: 5, from: 2.1, spread: 1.4 },
        { things: [lavaFalls], every: 26, start: 14, from: 3.2, spread: 1.5 },
      ],
    },
  },
});
