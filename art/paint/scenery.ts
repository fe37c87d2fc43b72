import { Brush, downwards } from "./Brush.ts";
import { alpha } from "./colour.ts";
import { type FinishLook, finish } from "./finish.ts";
import { random } from "./maths.ts";
import { box, oval, polygon } from "./shapes.ts";
import { gull } from "./skies.ts";

// Large things in the pictures of the menus. Their places count from the upper left corner of the screen.

export const [SCREEN_WIDTH, SCREEN_HEIGHT] = [1280, 720];

/** The colour into which distant things fade. */
const HAZE = "#bbe2f3";
export const SEA = ["#bdf0ee", "#4fd0dc", "#18b3cf", "#0f9fc6"] as const;
export const SAND = ["#ffe7b5", "#ffd88f", "#f3bd70"] as const;

/** A blue sky down to the horizon, with the glare of the sun at the upper left. */
export function daySky(brush: Brush, horizon: number, glare = 1): void {
  const whole = box(-20, 0, SCREEN_WIDTH + 40, horizon + 30, 0);
  brush.soft(whole, {
    linear: [0, 0, 0, horizon + 16],
    stops: [
      [0, "#1c78e8"],
      [0.35, "#3fa4f5"],
      [0.7, "#8fdaf8"],
      [0.93, "#e9f7e4"],
      [1, "#fff2cf"],
    ],
  });
  brush.soft(
    whole,
    {
      radial: [-60, -80, 40, -60, -80, 760],
      stops: [
        [0, "rgba(255,253,236,1)"],
        [0.16, "rgba(255,252,232,.92)"],
        [0.4, "rgba(214,246,255,.5)"],
        [0.7, "rgba(170,230,255,.18)"],
        [1, "rgba(150,220,255,0)"],
      ],
    },
    glare,
  );
}

/** A fan of light around (x, y). */
export function sunburst(
  brush: Brush,
  x: number,
  y: number,
  reach: number,
  { count = 16, colour = "#ffffff", strength = 0.3, turn = 0.1 } = {},
): void {
  const fill = {
    radial: [x, y, reach * 0.05, x, y, reach] as const,
    stops: [colour, alpha(colour, 0.5), alpha(colour, 0)],
  };
  const step = (2 * Math.PI) / count;
  for (let i = 0; i < count; i++) {
    const [from, to] = [i * step + turn, (i + 0.475) * step + turn];
    const ray = polygon([
      [x, y],
      [x + Math.cos(from) * reach, y + Math.sin(from) * reach],
      [x + Math.cos(to) * reach, y + Math.sin(to) * reach],
    ]);
    brush.soft(ray, fill, strength);
  }
}

export function gulls(
  brush: Brush,
  places: readonly (readonly [x: number, y: number, size: number])[],
): void {
  places.forEach(([x, y, size], i) => {
    brush.at(x, y, i % 2 ? 0.1 : -0.1, size, () => gull(brush));
  });
}

/** The sea from its horizon down. The nearer it is, the more it glitters. */
export function sea(brush: Brush, horizon: number, foot: number, { seed = 4, glints = 150 } = {}): void {
  const water = box(-20, horizon, SCREEN_WIDTH + 40, foot - horizon, 0);
  brush.soft(water, downwards(water, ...SEA));
  const next = random(seed);
  for (let i = 0; i < glints; i++) {
    const near = next() ** 1.4;
    const glint = oval(
      next() * SCREEN_WIDTH,
      horizon + 4 + near * (foot - horizon) * 0.7,
      4 + near * 16,
      0.7 + near * 1.2,
    );
    brush.soft(glint, "#ffffff", 0.3 + next() * 0.4);
  }
}

interface PlaceLook {
  /** How much room the painting needs above the ground and to both sides, in its own units. */
  readonly reach?: number;
  /** Half the width of its shadow on the ground. 0 for things that float or fly. */
  readonly shadow?: number;
  readonly finish?: FinishLook;
  /** How far it has faded into the distance, from 0 to 1. */
  readonly haze?: number;
}

/** A thing on a wide picture, with an ink contour and a shadow of its own. Its foot is at (x, y). */
export function place(
  brush: Brush,
  x: number,
  y: number,
  size: number,
  draw: (brush: Brush) => void,
  look: PlaceLook = {},
): void {
  const { reach = 260, shadow = 0, haze = 0 } = look;
  if (shadow) brush.soft(oval(x + 20 * size, y, shadow * size, 10 * size), "#4a2f86", 0.3, 4 * size);
  const own = new Brush(2 * reach, reach + 40, brush.zoom * size, reach, reach);
  draw(own);
  const done = finish(own, look.finish);
  if (haze > 0.03) {
    const veil = done.canvas.getContext("2d");
    veil.globalCompositeOperation = "source-atop";
    veil.globalAlpha = haze;
    veil.fillStyle = HAZE;
    veil.fillRect(0, 0, done.canvas.width, done.canvas.height);
  }
  brush.stamp(done, x, y, size);
}
