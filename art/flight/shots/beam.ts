import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { FIRE } from "../../paint/fire.ts";
import { along, type Point, random } from "../../paint/maths.ts";
import { path, polygon } from "../../paint/shapes.ts";
import type { Family } from "./family.ts";

/** The size of the tiles of which beams are made. Their ends fit each other. */
export const BEAM = { width: 128, height: 64 } as const;
export const BOLT = { width: 192, height: 112 } as const;

/** Returns the layers of a beam, from its edge to its middle. The number is how far each reaches from the middle. */
const layersOf = (family: Family) =>
  [
    [20, INK],
    [17, "#ffffff"],
    [14.6, family.edge],
    [12, family.glow],
    [7, family.light],
    [4, "#ffffff"],
  ] as const;

/** One tile, painted from its upper left corner. The light in it has moved on by `shift`. */
export function beam(brush: Brush, family: Family, shift = 0): void {
  const { width, height } = BEAM;
  const bend = (x: number) => Math.sin(((x + shift) / width) * Math.PI * 4) * 2.6;
  const edge = (half: number) => along(33, (t): Point => [t * width, height / 2 - half - bend(t * width)]);
  const foot = (half: number) => edge(-half).reverse();
  const strip = (half: number) => polygon([...edge(half), ...foot(half)]);
  brush.soft(strip(26), family.glow, 0.35, 2);
  for (const [half, colour] of layersOf(family)) brush.soft(strip(half), colour);
  for (const x of [20, 84]) {
    const at = (x - shift + width) % width;
    brush.soft(path(`M${at} 24l16 -3l-4 6Z`), "#ffffff", 0.9);
  }
}

/** The end of a beam. It begins a little before the end of the last tile, so that no seam is visible. */
export function beamEnd(brush: Brush, family: Family): void {
  const { height } = BEAM;
  const half = (r: number) => path(`M-4 ${height / 2 - r}H4A${r} ${r} 0 0 1 4 ${height / 2 + r}H-4Z`);
  brush.soft(half(26), family.glow, 0.35, 2);
  for (const [radius, colour] of layersOf(family)) brush.soft(half(radius), colour);
}

/** A tile of lightning. It begins and ends at the same height, and jumps about between. */
export function lightning(brush: Brush, family: Family, seed: number): void {
  const { width, height } = BOLT;
  const next = random(seed);
  const jump = (t: number, i: number): Point => {
    const side = i % 2 ? 1 : -1;
    return [t * width, height / 2 + (t % 1 === 0 ? 0 : side * (10 + next() * 26))];
  };
  const way = along(7, jump);
  // The line continues into the neighbouring tiles, so that its ends aren't visible.
  const line = polygon([[-width / 6, height / 2], ...way, [width * (7 / 6), height / 2]], false);
  const [x, y] = way[3] ?? [0, 0];
  const fork = polygon(
    [
      [x, y],
      [x + 16, y + 22],
      [x + 32, y + 16],
    ],
    false,
  );
  brush.line(line, family.glow, 26, 0.4, 3);
  const layers = [
    [22, INK],
    [16, family.glow],
    [11, family.light],
    [6, "#ffffff"],
  ] as const;
  for (const [thick, colour] of layers) {
    brush.line(fork, colour, thick * 0.55);
    brush.line(line, colour, thick);
  }
}

/** A tile of running fire. Its ends fit each other, whatever the shift. */
export function fireBeam(brush: Brush, shift: number): void {
  const { width, height } = BEAM;
  const lick = (x: number, rows: number) => Math.abs(Math.sin(((x + shift) / width) * Math.PI * rows)) ** 0.6;
  const strip = (half: number, swing: number) => {
    const edge = (side: number) =>
      along(49, (t): Point => {
        const x = t * width;
        return [x, height / 2 + side * (half + swing * lick(x + (side > 0 ? 21 : 0), 4))];
      });
    return polygon([...edge(-1), ...edge(1).reverse()]);
  };
  brush.soft(strip(18, 12), "#ff6a2a", 0.4, 2);
  FIRE.forEach((colour, i) => {
    brush.soft(strip(15 - i * 4, 9 - i * 1.8), colour);
  });
}
