import type { Path2D } from "@napi-rs/canvas";
import type { Brush } from "../paint/Brush.ts";
import { mix } from "../paint/colour.ts";
import { along, clamp, lerp, type Point, random } from "../paint/maths.ts";
import { polygon } from "../paint/shapes.ts";

const CREAM = "#fff4de";

/** Half the width of the road, and the width of a kerb. */
const HALF = 320;
const KERB = 40;

/**
 * At this distance, the stones and dashes of the road blur into one colour. They pass us on a stretch of road with this
 * length.
 */
export const FAR_MARKS = 3.3;
export const MARKED_STRETCH = 3.3;

/**
 * The road of the main menu, which comes from the horizon towards the lower left. A place on the road has an `across`,
 * counted from its middle, and a distance. A kart is 180 units wide at a distance of 1, and half as wide at 2.
 */
export class CoastRoad {
  readonly vanishingX = 1010;
  readonly horizon = 352;
  private readonly eye = 132;
  private readonly off = -480;
  readonly near = 0.33;
  readonly far = 15;

  /** How far to the right the road bends at this distance. */
  bend(distance: number): number {
    return 60 * (1 - 1 / Math.max(1, distance)) ** 2;
  }

  at(across: number, distance: number, up = 0): Point {
    return [
      this.vanishingX + (across + this.off) / distance + this.bend(distance),
      this.horizon + (this.eye - up) / distance,
    ];
  }

  strip(
    left: number | ((distance: number) => number),
    right: number | ((distance: number) => number),
    near = this.near,
    far = this.far,
    steps = 40,
  ): Path2D {
    const edge = (side: number | ((distance: number) => number)) =>
      along(steps + 1, (t) => {
        const distance = 1 / lerp(1 / near, 1 / far, t);
        return this.at(typeof side === "number" ? side : side(distance), distance);
      });
    return polygon([...edge(left), ...edge(right).reverse()]);
  }

  /** Paints the asphalt, the side lines and the kerbs, without the stones and dashes that move. */
  paint(brush: Brush): void {
    brush.soft(this.strip(-HALF - 110, HALF + 56), "#e0a868", 0.5, 3);
    const asphalt = this.strip(-HALF, HALF);
    brush.soft(asphalt, {
      linear: [0, this.horizon + 6, 0, 740],
      stops: [
        [0, "#b7b0c8"],
        [0.12, "#aaa4bb"],
        [0.45, "#928ca8"],
        [1, "#7b7595"],
      ],
    });
    brush.inside(asphalt, () => this.grain(brush));
    for (const side of [-1, 1]) {
      brush.soft(this.strip(side * HALF * 0.92 - 5, side * HALF * 0.92 + 5), "#fff6e0", 0.9);
      brush.soft(this.strip(side * (HALF - 6), side * (HALF + KERB + 16)), "#3b2a55", 0.28, 2.5);
      this.kerb(brush, side);
    }
  }

  private grain(brush: Brush): void {
    for (const x of [-0.58, -0.3, 0.3, 0.58])
      brush.soft(this.strip(x * HALF - 50, x * HALF + 50), "#3b2f5e", 0.12, 6);
    const next = random(77);
    for (let i = 0; i < 900; i++) {
      const distance = 1 / lerp(1 / (this.far * 0.6), 1 / this.near, next());
      const [x, half, long] = [(next() * 2 - 1) * HALF, 0.7 + next() * 1.1, 0.02 + next() * 0.06];
      brush.soft(
        this.strip(x - half, x + half, distance, distance + long * distance ** 1.4, 2),
        i % 2 ? "#d9d2ea" : "#4a4068",
        0.05 + next() * 0.08,
        0.3,
      );
    }
  }

  /** Far stones blur into one colour. Near ones are separate pictures, because they move. */
  private kerb(brush: Brush, side: number): void {
    const steps = 60;
    for (let i = 0; i < steps; i++) {
      const [near, far] = [i, i + 1].map((step) => 1 / lerp(1 / this.near, 1 / this.far, step / steps));
      if (!near || !far) continue;
      const colour = mix(CREAM, "#fbc0ac", 1 - stoneStrength(near));
      brush.soft(this.strip(side * HALF, side * (HALF + KERB), near, far + 0.02, 2), colour);
    }
    brush.soft(this.strip(side * (HALF + KERB - 5), side * (HALF + KERB)), "#8a3a5a", 0.35);
  }

  /** The corners of a stone or dash that begins at this distance: near left, near right, far right, far left. */
  corners({ left, right, length }: RoadMark, distance: number): readonly Point[] {
    const end = distance + length;
    return [this.at(left, distance), this.at(right, distance), this.at(right, end), this.at(left, end)];
  }
}

/** A flat mark on the road: its edges, counted from the middle of the road, and its length. */
export interface RoadMark {
  readonly left: number;
  readonly right: number;
  readonly length: number;
}

/** How many stones lie on the stretch of road where they can be told apart. */
export const STONES = 20;
const STONE = MARKED_STRETCH / STONES / 2;

export const MARKS = {
  leftStone: { left: -HALF - KERB + 5, right: -HALF, length: STONE },
  rightStone: { left: HALF, right: HALF + KERB - 5, length: STONE },
  dash: { left: -7, right: 7, length: 0.23 },
} satisfies Record<string, RoadMark>;

/** How much of its own colour a stone shows at a distance, from 0 to 1. */
export const stoneStrength = (distance: number) => clamp((FAR_MARKS - distance) / 1.6);
