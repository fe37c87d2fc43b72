import { NOON } from "../shadow.ts";
import { type GroundColours, world } from "../World.ts";
import { campfires, canoes, logPiles, tents } from "./camp.ts";
import { bank, farRoad, open, road } from "./flat.ts";
import { arch, ducks, jetties, lodges, railings, sign } from "./shore.ts";
import { dawn, FAR_WOODS } from "./sky.ts";
import { carvings, forestFloor, mushrooms, pines, reeds, squirrels } from "./woods.ts";

const LAKE: GroundColours = { far: "#e3f3dc60", near: "#2f9aa660" };
const WOODS: GroundColours = { far: FAR_WOODS, near: "#4f9f4c" };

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
  landmark: { things: [lodges], every: 1, from: 2.6, side: "left" },
  places: {
    shore: {
      left: LAKE,
      right: WOODS,
      rows: [
        { things: [railings], every: 2, from: 1.14, side: "left" },
        { things: [reeds], every: 3, start: 1, from: 1.4, spread: 0.25, side: "left" },
        { things: [ducks], every: 4, start: 2, from: 2, spread: 2.4, side: "left" },
        { things: [jetties], every: 19, start: 12, from: 1.9, side: "left" },
        { things: [pines], every: 1, from: 2.2, spread: 3.6, side: "right" },
        { things: [pines], every: 5, start: 3, from: 1.35, spread: 0.4, side: "right" },
        {
          things: [mushrooms, squirrels, logPiles],
          every: 4,
          start: 1,
          from: 1.2,
          spread: 0.6,
          side: "right",
        },
        {
          things: [carvings, tents, campfires, canoes],
          every: 5,
          start: 4,
          from: 1.35,
          spread: 0.7,
          side: "right",
        },
        { things: [forestFloor], every: 1, from: 1.3, spread: 2, side: "right" },
      ],
    },
  },
});
