/*
 * Builds a flying money box with flapping wings, a coin that hops over its slot and a face that
 * keeps still on the body. The wings come first, so the body hides their roots. At its end,
 * `toySkeleton` adds the two coin signals, at 0.08 s and 0.3 s, behind the breaking sound at 0 s,
 * which keeps the events of `die` in order of time.
 */
import { hexCoin } from "../../paint/hexCoin.ts";
import { SIDES } from "../../paint/maths.ts";
import { limb, oval, path } from "../../paint/shapes.ts";
import { signal } from "../../workshop.ts";
import { all, drifting, fluttering, hopping, swaying } from "../habits.ts";
import { evenly } from "../mirror.ts";
import { Order } from "../orders.ts";
import { bulge, glint } from "../tin.ts";
import { eyes } from "../toyBody.ts";
import { foil } from "./parts.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

const GOLD = "#ffc93c";

/** A money box to which the army has given wings. It is harmless, and breaks into a shower of coins. */
export const piggy: Toy = {
  name: "piggy",
  size: [104, 92],
  gait: all(drifting(6, 4), swaying(5, 0.2)),
  pieces: {
    wingLeft: { at: [-26, -12], turn: 180, habit: fluttering, glass: true, paint: foil(40) },
    wingRight: { at: [26, -12], habit: fluttering, glass: true, paint: foil(40) },
    body: {
      at: [0, 0],
      paint: (brush) => {
        // The feet start at y 24 under the body and show down to 42, within the half height of 46.
        for (const side of SIDES)
          brush.form(
            limb([
              [side * 17, 24, 7],
              [side * 20, 36, 6],
            ]),
            { fill: "#e8962a", depth: 4 },
          );
        const body = evenly("0 -35, 24 -31, 38 -12, 38 12, 24 29, 0 33");
        brush.form(body, { fill: bulge(-4, -6, 42, GOLD), base: GOLD, depth: 13 });
        // The slot is centred at y -22, and the coin rests 12 units above that.
        brush.form(path("M-12 -25H12V-19H-12Z"), { fill: "#6b3a24", depth: 2, line: 1.4 });
        glint(brush, -22, -16, 8, 4);
      },
    },
    coin: {
      at: [0, -34],
      habit: hopping(7, 3),
      // The coin is a piece of its own so that it can hop without the body.
      paint: (brush) => hexCoin(brush, 13, 0),
    },
    face: {
      at: [0, 10],
      paint: (brush) => {
        // The turn is multiplied by `side` too, or both ears would lean the same way.
        for (const side of SIDES)
          brush.form(oval(side * 26, -20, 9, 12, side * 0.5), { fill: "#f5a82e", depth: 4 });
        // The other toys leave `iris` and `anger` at their defaults; this one sets both.
        eyes(brush, 0, -6, 6.4, { gap: 14, iris: "#2b7ad8", anger: 0, lid: "#ffdf7a" });
        brush.form(oval(0, 9, 13, 9), { fill: "#ff9a3c", depth: 5 });
        for (const side of SIDES) brush.soft(oval(side * 5, 9, 2.4, 3.4), "#7a3420");
      },
    },
  },
};

/** It gives two showers of coins, because four flights should pay for a plane. */
export const figure = toySkeleton(piggy, [
  [0.08, signal(Order.COINS)],
  [0.3, signal(Order.COINS)],
]);
