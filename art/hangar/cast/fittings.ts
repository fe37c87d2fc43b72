import type { Livery } from "../../cast/frontBodies.ts";
import { mirror, onTail, paintShell } from "../../cast/parts.ts";
import type { Scene } from "../../cast/Scene.ts";
import { PAINTED } from "../../flight/planes/heroName.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { BRASS } from "../../paint/hardware.ts";
import { word } from "../../paint/letters.ts";
import { SIDES, type Spot } from "../../paint/maths.ts";
import { part } from "../../paint/parts.ts";
import type { Ball } from "../../paint/Rig.ts";
import { oval, path } from "../../paint/shapes.ts";

// Parts that turn a kart into a plane. All places are on the kart's right side; wings lie behind its bonnet.

interface Wing {
  /** The front corner of the wing's root, and how far out its tip is. */
  readonly root: Spot;
  readonly to: number;
  /** How much higher than the root the tip is, and how much farther back. */
  readonly rise?: number;
  readonly sweep?: number;
  readonly chord?: number;
  readonly thick?: number;
}

const ballsOf = ({ root: [x, y, z], to, rise = 16, sweep = 0, chord = 66, thick = 10 }: Wing): Ball[] => [
  [x, y, z, thick],
  [x, y + 9, z + chord, thick * 0.8],
  [to - 20, y + rise * 0.85, z + sweep, thick * 0.9],
  [to - 24, y + rise * 0.85 + 10, z + sweep + chord * 0.85, thick * 0.7],
  [to, y + rise, z + sweep + chord * 0.4, thick * 0.9],
];

/** Where a stripe over a wing begins and ends, counted from the middle of the kart. */
type Stripe = readonly [from: number, to: number];

export function wing(
  scene: Scene,
  side: number,
  shape: Wing,
  colour: string,
  trim: string,
  stripe: Stripe = [shape.to - 52, shape.to - 30],
): void {
  const { root, to, rise = 16 } = shape;
  const [near, far] = stripe;
  const corners: Spot[] = [
    [near, -20, -60],
    [far, -20, -60],
    [far, 240, 180],
    [near, 240, 180],
  ];
  const look = {
    balls: mirror(side, ...ballsOf(shape)),
    depth: 8,
    lift: 6,
    stripe: corners.map(([x, y, z]): Spot => [side * x, y, z]),
    glint: [side * (root[0] + to) * 0.42, root[1] + rise * 0.4, root[2]] as const,
  };
  scene.add("nose", [side * 110, root[1], 104], (brush) => paintShell(brush, scene, colour, trim, look), -15);
}

/** Puts something on or below a wing. With `nearer` at about 90, it goes on the nose. */
export function fitted(scene: Scene, at: Spot, draw: (brush: Brush) => void, nearer = -13): void {
  scene.add("nose", at, (brush) => onTail(brush, scene, at, () => draw(brush)), nearer);
}

export function onBothSides(scene: Scene, [x, y, z]: Spot, draw: (brush: Brush) => void, nearer = -13): void {
  for (const side of SIDES) fitted(scene, [side * x, y, z], draw, nearer);
}

/** A solid part of one colour. */
export function solid(scene: Scene, at: Spot, colour: string, balls: readonly Ball[], nearer = -13): void {
  scene.add(
    "nose",
    at,
    (brush) => {
      const shape = scene.rig.body(...balls);
      const fill = downwards(shape, lighter(colour, 0.36), colour, darker(colour, 0.26));
      brush.form(shape, { fill, base: colour, depth: 8 });
    },
    nearer,
  );
}

const strut = (scene: Scene, x: number, from: number, to: number, sides: readonly number[]) => {
  for (const side of sides)
    solid(
      scene,
      [side * x, (from + to) / 2, 100],
      "#f3cf94",
      [
        [side * x, from, 42, 3.4],
        [side * x, to, 46, 3.4],
      ],
      -14,
    );
};

/** Paints the name letter by letter along the upper wing, so that it can be read on both sides. */
function paintName(scene: Scene, side: number, name: string): void {
  const letters = [...name];
  letters.forEach((letter, i) => {
    const x = side * 162 + (i - (letters.length - 1) / 2) * 20;
    fitted(scene, [x, 95 + Math.abs(x) * 0.1, 22], (brush) => word(brush, letter, 0, 0, 25, PAINTED));
  });
}

/**
 * The first wings that a kart gets: two pairs, with the racer's sign. While they are being built, `sides` leaves one
 * side out.
 */
export function biplane(
  scene: Scene,
  { colours, sign }: Livery,
  { name = "", sides = SIDES }: { readonly name?: string; readonly sides?: readonly number[] } = {},
): void {
  const { body, trim, accent } = colours;
  for (const x of [96, 140]) strut(scene, x, 52, 106, sides);
  for (const side of sides) {
    wing(scene, side, { root: [40, 34, 24], to: 168, rise: 20 }, body, trim);
    wing(scene, side, { root: [34, 96, 30], to: 208, rise: 20 }, body, trim, name ? [196, 240] : undefined);
    paintName(scene, side, name);
    fitted(scene, [side * 112, 106, 30], (brush) => {
      part(brush, oval(0, 0, 17, 14), "#fff3da", 4, { line: 1.6 });
      brush.at(0, 0, 0, 0.98, () => sign(brush, accent === "#ffb21f" ? body : accent), 0.9);
    });
  }
}

/** A propeller with two blades that stand still. */
export function blades(brush: Brush, length = 62, colour = "#d9924a"): void {
  const size = length / 62;
  for (const turn of [0, Math.PI])
    brush.at(0, 0, turn, size, () =>
      part(brush, path("M-5 -4Q-14 -30 -8 -56Q0 -64 8 -56Q12 -28 5 -4Z"), colour, 6, {
        marks: () => brush.soft(path("M-20 -70H20V-46H-20Z"), "#ffd23f"),
      }),
    );
}

export function hub(brush: Brush, size = 1): void {
  part(brush, oval(0, 0, 13.5 * size), BRASS, 7 * size);
  part(brush, oval(-1, -1, 6.5 * size), lighter(BRASS, 0.5), 3, { line: 1.4 });
}

/** An engine with a little propeller of its own. */
export function engine(scene: Scene, [x, y, z]: Spot, colour: string, turn = 0.7): void {
  for (const side of SIDES) {
    solid(
      scene,
      [side * x, y, 104],
      colour,
      [
        [side * x, y, z, 13],
        [side * x, y, z + 50, 11],
      ],
      -10,
    );
    fitted(
      scene,
      [side * x, y, z - 12],
      (brush) => {
        brush.at(0, 0, side * turn, 1, () => blades(brush, 30));
        hub(brush, 0.55);
      },
      130,
    );
  }
}

/** Four blades, seen from above. They lie flat over the plane. */
export function rotor(brush: Brush): void {
  for (const turn of [0.4, 0.9, 1.4, 1.9])
    brush.at(0, 0, turn * Math.PI, 1, () =>
      part(brush, path("M-9 -6Q-20 -90 -16 -146Q0 -160 16 -146Q20 -90 9 -6Z"), "#6b5aa0", 9, {
        marks: () => brush.soft(path("M-30 -170H30V-126H-30Z"), "#ffd23f"),
      }),
    );
}
