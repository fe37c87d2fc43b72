import type { Brush } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { along, lerp, type Point, random } from "../paint/maths.ts";
import { box, path, polygon, union } from "../paint/shapes.ts";
import type { Picture } from "../workshop.ts";
import { drawings } from "./actors.ts";
import { effect } from "./effect.ts";
import { during, out } from "./moves.ts";
import type { Actor } from "./stage.ts";

interface BlastLook {
  readonly radius: number;
  readonly tips: number;
  /** From the outside inwards. */
  readonly colours: readonly string[];
  /** 0 to 1: how far it has opened from the middle. */
  readonly open?: number;
  readonly turn?: number;
  readonly seed?: number;
}

/**
 * The spiky cloud of a comic explosion. It opens from the middle at its end, because one that only fades looks like a
 * frozen star.
 */
export function blast(brush: Brush, look: BlastLook): void {
  const { radius, tips, colours, open = 0, turn = 0, seed = 3 } = look;
  const next = random(seed);
  const reach = along(tips * 2, (_, i) => (i % 2 ? 0.62 : 0.9 + next() * 0.22));
  const ring = (size: number, twist = 0, even = 1) =>
    reach.map((far, i): Point => {
      const angle = (i / tips) * Math.PI + turn + twist;
      const distance = radius * size * lerp(i % 2 ? 0.95 : 0.74, far, even);
      return [Math.cos(angle) * distance, Math.sin(angle) * distance];
    });
  const whole = polygon(ring(1));
  const hole = open > 0 ? polygon(ring(open, 0.16, 0).reverse()) : path("");
  const { ctx } = brush;
  ctx.save();
  if (open > 0) ctx.clip(union(box(-3 * radius, -3 * radius, 6 * radius, 6 * radius, 0), hole), "evenodd");
  brush.line(whole, INK, 7);
  colours.forEach((colour, i) => {
    const size = open > 0 ? lerp(1, open, i / colours.length) : 1 - i * 0.23;
    if (size > open) brush.soft(polygon(ring(size)), colour);
  });
  ctx.restore();
}

/** How far a blast has opened in each of its drawings. */
const DRAWINGS = { Full: 0, Open: 0.52, Torn: 0.74 };

export const blastPictures = (name: string, look: BlastLook): Record<string, Picture> =>
  Object.fromEntries(
    Object.entries(DRAWINGS).map(([drawing, open]) => [
      name + drawing,
      effect(look.radius * 2.5, (brush) => blast(brush, { ...look, open })),
    ]),
  );

/**
 * A blast that grows to `size` at once and tears open until `end`. It is whole only briefly, because it hides a kart.
 */
export const bursting = (name: string, end: number, { x = 0, y = 0, size = 1, spin = 10 } = {}): Actor =>
  drawings(
    [
      [end * 0.36, `${name}Full`],
      [end * 0.6, `${name}Open`],
      [end, `${name}Torn`],
    ],
    (seconds) => {
      const t = during(seconds, 0, end);
      return {
        x,
        y,
        rotate: spin * t,
        scale: size * (lerp(0.4, 0.95, out(t * 2.5)) + 0.25 * t),
        alpha: 1 - during(t, 0.72, 1),
      };
    },
  );
