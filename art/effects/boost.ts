import type { Brush } from "../paint/Brush.ts";
import { alpha } from "../paint/colour.ts";
import { lerp, type Point, rad, random, smooth } from "../paint/maths.ts";
import { polygon } from "../paint/shapes.ts";
import { effect, type Show } from "./effect.ts";
import { during, out } from "./moves.ts";
import type { Act, Actor } from "./stage.ts";

// Speed lines that run outwards over the whole screen. They cover the HUD, so they leave gaps for its parts.

const COLOURS = ["#ffffff", "#9ff2ff", "#ffe14d"];
const EDGE = "#2b6cf5";
const LENGTH = 360;

/** Lines that run to the right, pointed at both ends. (0, 0) is where the first one begins. */
function bundle(brush: Brush, seed: number): void {
  const next = random(seed);
  [0, -1, 1, -2, 2].forEach((side, i) => {
    const begin = side === 0 ? 0 : 40 + 130 * next();
    const half = side === 0 ? 9 : 2.5 + 3 * next();
    const y = side * (15 + 5 * next());
    const colour = COLOURS[(i + seed) % COLOURS.length] ?? "#ffffff";
    const line: Point[] = [
      [begin, y * 0.6],
      [LENGTH - 70, y * 1.3 - half],
      [LENGTH, y * 1.5],
      [LENGTH - 70, y * 1.3 + half],
    ];
    // A blue edge keeps the line visible in front of clouds and sand.
    brush.line(
      polygon(line),
      { linear: [begin, 0, LENGTH, 0], stops: [alpha(EDGE, 0), alpha(EDGE, 0.6)] },
      3,
    );
    brush.soft(polygon(line), {
      linear: [begin, 0, LENGTH, 0],
      stops: [
        [0, alpha(colour, 0)],
        [0.25, alpha(colour, 0.9)],
        [1, colour],
      ],
    });
  });
}

/**
 * Directions of the lines in degrees, clockwise from the right. Most run along the road, but none where it would look
 * like a road marking.
 */
const BUNDLES = [13, 24, 36, 48, 60, 120, 129, 139, 150, 161, 172, 184];
/** Lines in these directions pass between parts of the HUD, so they are thinner. */
const SLIM_BUNDLES = [193, 226, 314, 345];
/** Seconds that a line takes from the middle to the edge of the screen. */
const FLIGHT = 0.3;

/** Half the width and height of the area in the middle of the screen that stays free of lines. */
const OPEN = [390, 235] as const;

/** Returns how far that free area reaches in a direction. */
function reach(direction: number): number {
  const [width, height] = OPEN;
  return (width * height) / Math.hypot(height * Math.cos(direction), width * Math.sin(direction));
}

/**
 * Lines that shoot outwards, one after the other. With a strength above 1, they are thicker and start nearer to the
 * middle.
 */
const bundles = (strength: (seconds: number) => number): Actor[] =>
  [...BUNDLES, ...SLIM_BUNDLES].map((degrees, place) => {
    const direction = rad(degrees);
    const start = (place * 0.382) % 1;
    const isSlim = SLIM_BUNDLES.includes(degrees);
    return (seconds) => {
      const t = (seconds / FLIGHT + start) % 1;
      const far = reach(direction) * lerp(1.3, 0.95, strength(seconds)) + 260 * t ** 1.5;
      return {
        wears: `lines${(place % 3) + 1}`,
        x: Math.cos(direction) * far,
        y: Math.sin(direction) * far,
        rotate: degrees,
        scaleX: 0.75 + 0.5 * t,
        scaleY: isSlim ? 0.55 : (0.75 + 0.75 * t) * Math.max(1, strength(seconds)),
        alpha: Math.min(1, strength(seconds)) * Math.min(1, 6 * t, 8 * (1 - t)),
      };
    };
  });

const rush = (length: number, strength: (seconds: number) => number, loop = false): Act => ({
  length,
  loop,
  actors: bundles(strength),
});

/** The strength of the lines when a boost starts. It is highest at the first moment. */
const kick = (seconds: number) => 2 * out(during(seconds, 0, 0.06)) - smooth(during(seconds, 0.08, FLIGHT));

export const boost: Show = {
  acts: {
    boostLines_enter: rush(FLIGHT, kick),
    boostLines_loop: rush(FLIGHT, () => 1, true),
    boostLines_exit: rush(FLIGHT, (seconds) => 1 - during(seconds, 0, FLIGHT)),
  },
  wardrobe: Object.fromEntries(
    [1, 2, 3].map((seed) => [
      `lines${seed}`,
      effect(2 * LENGTH + 10, (brush) => bundle(brush, seed), { height: 130, density: 1 }),
    ]),
  ),
};
