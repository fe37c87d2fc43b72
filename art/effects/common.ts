/*
 * Paints the pictures that several effects wear, and the factories behind them for lights, rings,
 * stars and clouds. Each factory passes a paint function to effect(), so its drawing is laid out
 * around (0, 0), the point about which an actor turns and scales. Ready pictures are collected in
 * `common` under the names that actors ask for, while hoops() returns three numbered names for the
 * caller to spread into its own wardrobe.
 */
import type { Brush } from "../paint/Brush.ts";
import { crown, heap } from "../paint/clouds.ts";
import { alpha } from "../paint/colour.ts";
import { oval, star } from "../paint/shapes.ts";
import { blastPictures } from "./blast.ts";
import { effect } from "./effect.ts";
import { spark } from "./sparks.ts";

/** A round light whose `colour` fades out towards its edge. */
export const light = (colour: string, heart = "#ffffff") =>
  effect(
    200,
    (brush) =>
      brush.soft(oval(0, 0, 98), {
        radial: [0, 0, 6, 0, 0, 98],
        stops: [alpha(heart, 0.95), alpha(colour, 0.55), alpha(colour, 0)],
      }),
    { density: 0.8 },
  );

const hoop = (radius: number, width: number, colour: string) =>
  effect(radius * 2 + width + 10, (brush) => {
    const ring = oval(0, 0, radius);
    // The colour goes first, because the narrower white line then covers only its middle. With a
    // width of 10, the widths are 13 and 5.5.
    brush.line(ring, colour, width + 3, 0.7, 1.5);
    brush.line(ring, "#ffffff", width * 0.55);
  });

export const starlet = (colour: string) =>
  effect(40, (brush: Brush) => brush.form(star(0, 0, 14, 7), { fill: colour, depth: 4, line: 2.4 }));

/**
 * The seed shapes the cloud, so two seeds with the same colours give a pair that neighbours can
 * alternate. Inside, `light` is a colour and hides the function of that name.
 */
export const puff = (seed: number, light: string, middle: string, shade: string) =>
  effect(90, (brush) =>
    heap(brush, crown(0, 0, 34, 30, { count: 8, size: 0.46, seed }), { light, middle, shade }),
  );

/** The explosion that races and flights share. */
export const fireBlast = blastPictures("fire", {
  radius: 90,
  tips: 11,
  seed: 5,
  colours: ["#f5402f", "#ff8a1f", "#ffd83f", "#ffffff"],
});

/** Pictures that several effects use. */
export const common = {
  sunlight: light("#ffd23c"),
  whiteLight: light("#ffbeff"),
  spark: effect(50, (brush) => spark(brush, 20)),
  paleSpark: effect(50, (brush) => spark(brush, 20, "#fff6b0")),
  yellowStar: starlet("#ffd83f"),
  pinkStar: starlet("#ff7fb8"),
  smoke1: puff(6, "#fff6ec", "#e3cfe6", "#8f79b8"),
  smoke2: puff(11, "#fff6ec", "#e3cfe6", "#8f79b8"),
  dust1: puff(21, "#fffaf0", "#f6dfbd", "#cf9f78"),
  dust2: puff(4, "#fffaf0", "#f6dfbd", "#cf9f78"),
  ...fireBlast,
  ...blastPictures("clash", {
    radius: 54,
    tips: 7,
    seed: 8,
    turn: -0.3,
    colours: ["#ffab17", "#ffe45a", "#ffffff"],
  }),
};

/** The three drawings of a ring that widens and gets thinner. Scaling a single drawing would thicken its line. */
export const hoops = (name: string, colour: string, radius: number) => ({
  [`${name}1`]: hoop(radius * 0.45, 10, colour),
  [`${name}2`]: hoop(radius * 0.75, 6, colour),
  [`${name}3`]: hoop(radius, 3, colour),
});
