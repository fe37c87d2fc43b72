import { blast } from "../effects/blast.ts";
import type { Brush } from "../paint/Brush.ts";
import { crown, heap } from "../paint/clouds.ts";
import { bolt, coil, smallGear } from "../paint/hardware.ts";
import { sprite } from "../paint/picture.ts";
import { star } from "../paint/shapes.ts";
import type { Picture } from "../workshop.ts";

// Parts, fire and smoke that fly about when something breaks. They are stored on a page of their own, "debris", which
// is the same for all toys, so players download it only once.

const bit = (room: number, paint: (brush: Brush) => void): Picture =>
  sprite({ width: room, height: room, density: 1.5, palette: "debris" }, paint);

/** Fire and smoke are large and gone at once, so they need neither a contour nor many pixels. */
const flash = (room: number, paint: (brush: Brush) => void): Picture =>
  sprite({ width: room, height: room, density: 1, finish: null, palette: "debris" }, paint);

const FIRE = ["#f5402f", "#ff8a1f", "#ffd83f", "#ffffff"];
const burst = (open: number) =>
  flash(250, (brush) => blast(brush, { radius: 92, tips: 11, seed: 5, colours: FIRE, open }));

export const BLAST = { full: burst(0), open: burst(0.52), torn: burst(0.74) };

const puff = (seed: number) =>
  flash(100, (brush) =>
    heap(brush, crown(0, 0, 36, 32, { count: 8, size: 0.46, seed }), {
      light: "#fffaf4",
      middle: "#ecdcee",
      shade: "#a08bc8",
    }),
  );

export const SMOKE = [puff(6), puff(11)] as const;

const starlet = (colour: string) =>
  bit(44, (brush) => brush.form(star(0, 0, 15, 7.5), { fill: colour, depth: 5 }));

/** Parts of which some stay on the ground for a while. */
export const CLOCKWORK = {
  spring: { room: 60, paint: (brush: Brush) => brush.moved(0, 14, () => coil(brush, 8, 28, 4)) },
  bolt: { room: 44, paint: (brush: Brush) => brush.moved(0, -5, () => bolt(brush, 1.1)) },
  cog: { room: 44, paint: (brush: Brush) => smallGear(brush, 14) },
};

/** Everything that falls out of a toy. */
export const BITS: Readonly<Record<string, Picture>> = {
  ...Object.fromEntries(Object.entries(CLOCKWORK).map(([name, { room, paint }]) => [name, bit(room, paint)])),
  star: starlet("#ffd83f"),
  smallCog: bit(34, (brush) => smallGear(brush, 10, "#c9c1e6", 7)),
  pinkStar: starlet("#ff7fb8"),
};
