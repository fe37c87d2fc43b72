import { wave } from "../effects/moves.ts";
import type { Moment, Stand } from "../motion.ts";
import type { Brush } from "../paint/Brush.ts";
import { crown, heap } from "../paint/clouds.ts";
import { along, clamp, item, lerp, rad, random, SIDES, TURN } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { oval, path, polygon, star } from "../paint/shapes.ts";
import type { Bone, Picture, Slot } from "../workshop.ts";
import { FULL_TURN, type KartPose, kartRig } from "./pose.ts";
import type { Pipe } from "./Racer.ts";
import { UNIT } from "./views.ts";

/** Something that comes off a kart: smoke, sparks, flames or stars. */
interface Wisp {
  readonly name: string;
  /** The bone that carries it. */
  readonly on: "root" | "kart" | "head";
  readonly picture: Picture;
  /**
   * The name of an extra bone between `name` and the picture. No animation moves it, because the game sets its size.
   */
  readonly sizedBy?: string;
  /** Returns how it looks in a pose, in kart units, or null if it isn't visible. */
  at(pose: KartPose, seconds: number): (Stand & { readonly size: number; readonly alpha?: number }) | null;
}

export const wispBones = (wisps: readonly Wisp[]): Record<string, Bone> =>
  Object.fromEntries(
    wisps.flatMap(({ name, on, sizedBy }) => [[name, { on }], ...(sizedBy ? [[sizedBy, { on: name }]] : [])]),
  );

export const wispSlot = ({ name, picture, sizedBy = name }: Wisp): Slot => ({
  name,
  bone: sizedBy,
  picture,
  hidden: true,
});

export function momentOf(wisps: readonly Wisp[], pose: KartPose, seconds: number): Moment {
  const bones: Record<string, Stand> = {};
  const show: Record<string, string | null> = {};
  const alphas: Record<string, number> = {};
  for (const { name, at } of wisps) {
    const look = at(pose, seconds);
    show[name] = look ? name : null;
    if (!look) continue;
    const { x = 0, y = 0, rotate = 0, scaleX = 1, scaleY = 1, size, alpha } = look;
    bones[name] = { x: x * UNIT, y: y * UNIT, rotate, scaleX: scaleX * size, scaleY: scaleY * size };
    if (alpha !== undefined) alphas[name] = alpha;
  }
  return { bones, show, alpha: alphas };
}

const painted = (size: number, density: number, paint: (brush: Brush) => void) =>
  sprite(
    { width: size * UNIT, height: size * UNIT, density: density / UNIT, unit: UNIT, finish: null },
    paint,
  );

/** Returns where a rear tyre touches the road, `across` from the kart's middle. */
function tyre({ turn, slide }: KartPose, across: number): readonly [number, number] {
  const [x, y] = kartRig(turn * FULL_TURN).project([across, 0, -10]);
  return [x + slide, y];
}

/**
 * Each puff reaches the place of the next one within five steps. A change of steering takes as long, so the smoke
 * continues smoothly when the next animation starts from its beginning.
 */
const PUFFS = 4;
const PUFF_LIFE = (PUFFS * 5) / 60;

const puffs = [21, 4].map((seed) =>
  painted(80, 1.4, (brush) =>
    heap(brush, crown(0, 0, 30, 24, { count: 8, size: 0.48, seed }), {
      light: "#fffdf6",
      middle: "#f3e4d6",
      shade: "#b79cc4",
    }),
  ),
);

/** Smoke from the tyres, which rolls towards the viewer and out of the bend. */
export const smoke: readonly Wisp[] = SIDES.flatMap((side) =>
  along(
    PUFFS,
    (_, i): Wisp => ({
      name: `smoke${side * (i + 1)}`,
      on: "root",
      picture: item(puffs, i),
      at(pose, seconds) {
        if (pose.smoke === 0) return null;
        const t = (seconds / PUFF_LIFE + i / PUFFS + 0.001) % 1;
        const [x, y] = tyre(pose, side * 72);
        return {
          x: x + (side * 24 - 70 * pose.turn) * t,
          y: Math.max(y, -10) - 2 + (34 + (i % 2 ? 9 : -7)) * t,
          size: lerp(0.4, 1, pose.smoke) * lerp(0.5, i % 2 ? 1.1 : 1.3, t),
          alpha: clamp(1.3 * pose.smoke) * clamp(2 * (0.95 - t)),
        };
      },
    }),
  ),
);

/** Sparks that spread out to the right. */
const fan = painted(150, 1.6, (brush) => {
  const next = random(7);
  brush.soft(oval(12, -4, 20, 13), "#ffb21f", 0.7, 6);
  for (const [colour, size] of [
    ["#ff6a1f", 1],
    ["#ffd83f", 0.8],
    ["#ffffff", 0.45],
  ] as const)
    for (const angle of along(7, (t) => lerp(-1.15, 0.3, t) + 0.16 * (next() - 0.5)))
      brush.at(0, 0, angle, size * (0.6 + 0.4 * next()), () =>
        brush.soft(
          polygon([
            [0, 0],
            [24, -4],
            [70, 0],
            [24, 4],
          ]),
          colour,
        ),
      );
});

/** The sparks of the inner wheel in a hard bend. */
export const sparks: Wisp = {
  name: "sparks",
  on: "root",
  picture: fan,
  at(pose, seconds) {
    if (pose.sparks === 0) return null;
    const side = Math.sign(pose.turn) || 1;
    const [x, y] = tyre(pose, side * 86);
    const flicker = Math.floor(seconds * 30 + 0.01) % 3;
    const size = pose.sparks * (1.15 - 0.22 * flicker);
    return { x, y: y - 5, rotate: side * (((flicker * 2) % 3) * 13 - 13), scaleX: side, size };
  },
};

/** A flame that points down from the mouth of a pipe. */
const jet = painted(84, 3.4, (brush) => {
  const tongue = path("M-8 0A8 8 0 0 1 8 0Q11 8 7 17L5.5 13Q5 23 0 31Q-4 24 -4.5 15L-7 19Q-11 8 -8 0Z");
  brush.soft(oval(0, 12, 9, 16), "#ff6a1f", 0.5, 2.5);
  for (const [colour, size] of [
    ["#ff4a1a", 1],
    ["#ffa31f", 0.82],
    ["#ffe95a", 0.62],
    ["#ffffff", 0.4],
  ] as const)
    brush.at(0, 0, 0, size, () => brush.soft(tongue, colour, 1, 0.2));
});

export const flames = ({ mouth: [across, up, back], aim }: Pipe): Wisp[] =>
  SIDES.map((side) => ({
    name: side < 0 ? "pipeLeft" : "pipeRight",
    sizedBy: side < 0 ? "flameLeft" : "flameRight",
    on: "kart",
    picture: jet,
    at({ turn, pitch }, seconds) {
      const [x, y] = kartRig(turn * FULL_TURN, pitch).project([side * across, up, back]);
      const rotate = -side * aim + 30 * turn * Math.cos(rad(aim));
      return { x, y, rotate, scaleY: 1.15 + 0.16 * wave(seconds, 10, side / 4 + 1 / 12), size: 0.8 };
    },
  }));

const dizzyStar = painted(40, 1.6, (brush) =>
  brush.form(star(0, 0, 14, 7), { fill: "#ffd83f", depth: 4, line: 2.2 }),
);

/** Stars that circle over a driver who was hit. */
export const stars: readonly Wisp[] = along(3, (_, i) => ({
  name: `star${i + 1}`,
  on: "head",
  picture: dizzyStar,
  at({ dizzy }, seconds) {
    if (dizzy === 0) return null;
    const angle = (1.8 * seconds + i / 3) * TURN;
    const near = Math.sin(angle);
    return { x: 62 * Math.cos(angle), y: -62 + 13 * near, size: dizzy * (1 + 0.25 * near) };
  },
}));
