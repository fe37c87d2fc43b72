/*
 * Builds five short acts that burst from one spot: flying pieces, glows, widening rings, blasts
 * and smoke. An act lists its actors from back to front, and each actor computes its look from the
 * seconds since the act began. Random numbers are drawn while the actors are made, not while they
 * play, so a piece keeps its path from frame to frame. Actors name their pictures by strings, and
 * Stage throws if a name is missing from the wardrobe it gets.
 */
import { INK } from "../paint/colour.ts";
import { degrees, item, lerp, rad } from "../paint/maths.ts";
import { path, star } from "../paint/shapes.ts";
import { around, glow, thrown, widening } from "./actors.ts";
import { bursting } from "./blast.ts";
import { hoops } from "./common.ts";
import { effect, type Show } from "./effect.ts";
import { during, hump, out, pop } from "./moves.ts";
import type { Act, Actor } from "./stage.ts";

// Effects at a place on the road. The kart passes within a quarter of a second, so most of each effect happens by then.

/** Coins lie in rows, so the effect of each is short and hides nothing for long. */
const coinCollected: Act = {
  length: 0.28,
  actors: [
    glow("sunlight", 0.12, { size: 0.45 }),
    widening("goldHoop", 0.12),
    (seconds) => ({
      wears: "paleSpark",
      rotate: 120 * seconds,
      scale: 1.4 * hump(during(seconds, -0.04, 0.12)),
    }),
    ...around(6, 4, (angle, next, place) =>
      thrown(place % 3 ? "spark" : "paleSpark", {
        angle,
        from: 30,
        to: 76 + next() * 24,
        fall: -30,
        end: 0.22 + next() * 0.06,
        size: 0.5 + next() * 0.25,
        spin: 60,
      }),
    ),
  ],
};

/**
 * The number of colours also sets how many scrap pictures there are and where scrap() starts
 * again, so a new colour needs no other change.
 */
const CONFETTI = ["#47e6ff", "#ff5f8f", "#ffcf3a", "#a64dff", "#5fe07a", "#ff9f3a"];
/**
 * Outlines around (0, 0) that stay within 13 of it on each axis, so they spin about their middle
 * and leave a margin in a picture 40 wide.
 */
const SCRAPS = ["M-12 -8L10 -11L6 12Z", "M-9 -12L12 -5L7 10L-10 8Z", "M-12 4L3 -13L11 9Z"];
/**
 * Names the pictures in the wardrobe as well as those the actors wear, so the two can't drift
 * apart. Places beyond the last colour start again: place 7 gives scrap2.
 */
const scrap = (place: number) => `scrap${(place % CONFETTI.length) + 1}`;

/** The card bursts just in front of the driver's head, so the star leaps up and the scraps leave the middle at once. */
const randomVFX: Act = {
  length: 0.36,
  actors: [
    glow("whiteLight", 0.25),
    widening("iceHoop", 0.24),
    ...around(12, 9, (angle, next, place) =>
      thrown(scrap(place), {
        angle,
        from: 30,
        to: 80 + next() * 50,
        fall: -30,
        end: 0.29 + next() * 0.07,
        size: 0.9 + next() * 0.4,
        rotate: next() * 360,
        spin: 400 * (next() - 0.5),
      }),
    ),
    (seconds) => ({
      wears: "cardStar",
      y: -104 * out(during(seconds, 0, 0.34)),
      rotate: -60 + 72 * out(during(seconds, 0, 0.3)),
      scale: 1.3 * pop(during(seconds, 0, 0.16)) * (1 - during(seconds, 0.2, 0.35) ** 2),
    }),
  ],
};

interface Smoke {
  readonly y: number;
  /** Its distance from the middle at the beginning and at the end. */
  readonly from: number;
  readonly to: number;
  /**
   * Scale before each puff varies it by a factor between 0.75 and 1.2.
   */
  readonly size: number;
  /**
   * Seconds until the smoke is gone. It must be later than 0.04, when the smoke appears, and no
   * later than the end of the act, or the smoke is cut off.
   */
  readonly end: number;
}

/** A flat ring of smoke that spreads and shrinks. Its middle stays open. */
export const smoke = (count: number, seed: number, { y, from, to, size, end }: Smoke): Actor[] =>
  around(count, seed, (angle, next, place) => {
    // Drawn once for each puff, outside the returned function; otherwise the puffs would jump in
    // every frame. A `to` of 140 gives reaches from about 123 to 157.
    const [reach, large] = [to * (0.88 + next() * 0.24), size * (0.75 + next() * 0.45)];
    return (seconds) => {
      const t = during(seconds, 0.04, end);
      // Most of the way is covered early: halfway through the time, out() gives 0.875, so a puff
      // going from 90 to 140 is already at about 134.
      const far = lerp(from, reach, out(t));
      // The factor 0.55 flattens the circle, and the last term lets it rise by 16. A puff starts
      // at 0.4 of its scale, is full at t = 0.15 and shrinks from 0.25 on. Its alpha is 0 until t
      // leaves 0, so nothing shows in the first 0.04 seconds.
      return {
        wears: `smoke${(place % 2) + 1}`,
        x: Math.cos(angle) * far,
        y: y + Math.sin(angle) * far * 0.55 - 16 * t,
        rotate: 50 * t * (place % 2 ? 1 : -1),
        scale: large * Math.min(1, 0.4 + 4 * t) * (1 - during(t, 0.25, 1) ** 1.5),
        alpha: t > 0 ? 1 - during(t, 0.7, 1) : 0,
      };
    };
  });

/** Height of the middle of a kart above its wheels. Hits burst there. */
const BODY = -56;

/**
 * The smoke comes first in the list and so stays behind the blast, which ends at 0.24 and leaves
 * the smoke to fill the rest. The slivers are turned by their own angle, so they point the way
 * they fly.
 */
const bulletImpact: Act = {
  length: 0.4,
  actors: [
    ...smoke(8, 6, { y: BODY, from: 90, to: 140, size: 0.66, end: 0.4 }),
    bursting("fire", 0.24, { y: BODY, size: 1.1 }),
    glow("sunlight", 0.12, { y: BODY, size: 1.2 }),
    ...around(8, 2, (angle, next, place) =>
      thrown(place % 2 ? "shard" : "ember", {
        y: BODY,
        angle,
        from: 60,
        to: 140 + next() * 30,
        end: 0.28 + next() * 0.12,
        size: 1 + next() * 0.5,
        rotate: degrees(angle),
      }),
    ),
  ],
};

/** A landing kart raises dust, which rolls away to both sides, low and wide. */
const landDust: Act = {
  length: 0.55,
  actors: [-1, 1].flatMap((side): Actor[] => [
    ...[0.1, 0.4, 0.72, 1].map((far, place): Actor => {
      // Goes with the distance at the same place in the list above, so the two lists must stay
      // equally long.
      const size = item([0.7, 0.9, 0.8, 0.6], place);
      return (seconds) => {
        // Puffs farther out last slightly longer. The last one ends at 0.536, just within the
        // act's 0.55 seconds.
        const t = during(seconds, 0, 0.5 + 0.012 * place);
        // `side` mirrors the position and the turn. The nearest puff sinks by 25.6 while the
        // farthest rises by 14, which makes the dust curl up at its outer ends.
        return {
          wears: `dust${(place % 2) + 1}`,
          x: side * (70 + 100 * far * out(t)),
          y: -12 * size + (30 - 44 * far) * t,
          rotate: side * 40 * t,
          scale: size * lerp(0.5, 1.15, out(t)),
          alpha: 1 - during(t, 0.3, 1),
        };
      };
    }),
    ...[-4, -22, -44].map((up) =>
      thrown("dash", {
        x: side * 84,
        y: -8,
        angle: rad(90 - side * (90 - up)),
        from: 20,
        to: 74,
        end: 0.22,
        rotate: 90 - side * (90 - up),
      }),
    ),
  ]),
};

/**
 * Everything flies into the upper half, where angles are negative. The stars' angles are squeezed
 * from a full turn into half of one: a quarter turn, 1.57, becomes about -0.78, or 45 degrees
 * above the right.
 */
const carCollision: Act = {
  length: 0.4,
  actors: [
    glow("sunlight", 0.25, { size: 0.7 }),
    bursting("clash", 0.22, { spin: 16 }),
    ...[-152, -118, -84, -50, -18].map((turn, place) =>
      thrown("dash", {
        angle: rad(turn),
        from: 52,
        to: 92,
        end: 0.26,
        size: 0.85 + 0.12 * (place % 3),
        rotate: turn,
      }),
    ),
    ...around(6, 7, (angle, next, place) =>
      thrown(place % 2 ? "pinkStar" : "yellowStar", {
        angle: -Math.PI * (angle / 6.3),
        from: 44,
        to: 104 + next() * 20,
        fall: 40,
        end: 0.36 + next() * 0.04,
        left: 0.2,
        spin: 220,
      }),
    ),
  ],
};

const sliver = (colour: string) =>
  effect(50, (brush) => {
    // The widest point is at x = 0, nearer to the right tip, so the short end leads when the
    // picture is turned to its direction of flight.
    const shape = path("M-16 0L0 -4.6L12 0L0 4.6Z");
    brush.line(shape, INK, 4);
    brush.soft(shape, colour);
  });

/**
 * Holds only the pictures these acts add. The sparks, lights, stars, smoke, dust and blasts that
 * they also wear are in `common`.
 */
export const onRoad: Show = {
  acts: { coinCollected, randomVFX, bulletImpact, landDust, carCollision },
  wardrobe: {
    ...hoops("goldHoop", "#ffd83f", 46),
    ...hoops("iceHoop", "#8ff0ff", 90),
    ...Object.fromEntries(
      CONFETTI.map((fill, i) => [
        scrap(i),
        effect(40, (brush) => brush.form(path(item(SCRAPS, i)), { fill, depth: 5, line: 2.4 })),
      ]),
    ),
    cardStar: effect(70, (brush) =>
      brush.form(star(0, 2, 24, 12.6), { fill: "#fff8dc", depth: 6, line: 3, lineColour: "#4a2a9a" }),
    ),
    shard: sliver("#ffd83f"),
    ember: sliver("#ff8a1f"),
    dash: effect(60, (brush) => {
      // Grows from 3.2 thick at the left to 10 at the right, so the heavy end leads when the
      // rotation equals the angle of flight.
      const shape = path("M-18 -1.6L18 -5Q24 0 18 5L-18 1.6Q-20 0 -18 -1.6Z");
      brush.line(shape, INK, 4.5);
      brush.soft(shape, "#ffffff");
    }),
  },
};
