import { paintWaiting } from "../../cast/paintRacer.ts";
import type { Racer } from "../../cast/Racer.ts";
import { bunny } from "../../cast/racers/bunny.ts";
import { corgi } from "../../cast/racers/corgi.ts";
import { panda } from "../../cast/racers/panda.ts";
import { pig } from "../../cast/racers/pig.ts";
import { tiger } from "../../cast/racers/tiger.ts";
import { wimbrel } from "../../cast/racers/wimbrel.ts";
import { alpha } from "../../paint/colour.ts";
import { sprite } from "../../paint/picture.ts";
import { oval, path } from "../../paint/shapes.ts";
import { backlit } from "../backlit.ts";
import { CRISP, round, sized, WHITE, withLooseHead, zigzag } from "../extras.ts";
import { type Player, swing } from "../Player.ts";
import { SUN } from "./sunset.ts";

/** The racers from the outside to the middle, each with place, size and direction of the eyes. */
const FRIENDS: readonly (readonly [racer: Racer, x: number, y: number, size: number, look: number])[] = [
  [tiger, 118, 562, 1, 0.5],
  [bunny, 1172, 562, 1, -1.3],
  [corgi, 306, 576, 1.08, 1.35],
  [panda, 986, 576, 1.08, -0.2],
  [pig, 788, 588, 1.14, -1.38],
  [wimbrel, 524, 594, 1.28, 1.22],
];

const NECK = 105;
/** How many rounds there are in a loop, and the share of a round that a hop takes. Each racer hops once a round. */
const [ROUNDS, HOP] = [4, 0.14];

const shadow = sprite(
  { width: 260, height: 130, anchor: [130, 26], density: 0.5, finish: null, palette: "light" },
  (brush) => {
    brush.soft(
      path("M-80 0H80L110 90H-110Z"),
      { linear: [0, 0, 0, 90], stops: [alpha(WHITE, 0.6), alpha(WHITE, 0)] },
      1,
      5,
    );
    brush.soft(oval(0, 0, 100, 10), WHITE, 0.6, 4);
  },
);

/** The racers wait for the start: engines shiver, heads sway, and a hop runs along the row. */
export const friends = FRIENDS.map(([racer, x, y, size, look], i): Player => {
  const [name, head, shade] = [`friend${i}`, `friend${i}Head`, `friend${i}Shadow`];
  // The pictures are as narrow as possible, because a mesh isn't trimmed and the graphics card is nearly full. Only the
  // hero's beak needs more width.
  const width = racer === wimbrel ? 262 : 220;
  const frame = { width: width * size, height: 276 * size, anchor: [110 * size, 260 * size] as const };
  const picture = sprite({ ...frame, density: CRISP, finish: null, palette: "friends" }, (brush) =>
    brush.stamp(backlit(paintWaiting(racer, look, brush.density * size), SUN[0] - x, 0.17), 0, 0, size),
  );
  return {
    bones: {
      [shade]: { x, y, ...sized(size), shearY: (SUN[0] - x) * 0.09 },
      [name]: { x, y },
      [head]: { on: name, y: -NECK * size },
    },
    slots: [
      { name: shade, picture: shadow, colour: "#2c1260" },
      { name, mesh: withLooseHead(picture, name, NECK * size) },
    ],
    at(seconds) {
      const t = round(seconds, ROUNDS, 1 - x / 1500) / HOP;
      const squash =
        t < 1 ? -0.03 * Math.sin(t * Math.PI) : 0.08 * Math.exp((1 - t) * 2.4) * Math.sin((t - 1) * 6);
      const shiver = 0.006 * zigzag(seconds, 54, i * 0.3);
      return {
        bones: {
          [name]: { y: t < 1 ? -60 * t * (1 - t) : 0, scaleX: 1 + squash * 0.6, scaleY: 1 - squash + shiver },
          [head]: { y: 40 * squash, rotate: 3 * swing(seconds, 4 + (i % 2), i * 0.37) },
        },
      };
    },
  };
});
