import type { Path2D } from "@napi-rs/canvas";
import type { Brush } from "./Brush.ts";
import { OUTLINE } from "./letters.ts";
import { rad } from "./maths.ts";
import { box, path, star, union } from "./shapes.ts";

/** Three quarters of a ring with an arrowhead: the sign for another try. */
function again(): Path2D {
  const ring = path("");
  const [from, to] = [rad(-20), rad(232)];
  ring.arc(0, 3, 29.5, from, to, false);
  ring.arc(0, 3, 18.5, to, from, true);
  ring.closePath();
  return union(ring, path("M9 -12L38 -6L33 -36Z"));
}

/** White signs for buttons, painted around (0, 0) in a square of 100 units. */
export const SIGNS = {
  pause: union(box(-27, -29, 14, 58, 3), box(13, -29, 14, 58, 3)),
  play: path("M-20 -31L31 0L-20 31Z"),
  again: again(),
  next: path("M-35 -27L-4 0L-35 27ZM1 -27L34 0L1 27Z"),
  home: path("M-37 1L0 -34L37 1L27 3V32H9V14H-9V32H-27V3Z"),
  door: path("M-33 -33H8V-20H-20V20H8V33H-33ZM-8 -6H14V-21L38 0L14 21V6H-8Z"),
  sound: path("M-37 -11H-20L0 -29V29L-20 11H-37Z"),
  note: path(
    "M-11 -30L31 -38V19Q30 30 18 31Q7 30 7 22Q9 13 24 14V-18L-4 -12V26Q-5 38 -18 39Q-29 38 -29 29Q-27 20 -11 21Z",
  ),
  arrow: path("M-38 0L-5 -33V-13H35V13H-5V33Z"),
  tick: path("M-35 2L-22 -11L-8 3L22 -29L36 -15L-8 30Z"),
  cross: path("M-31 -20L-20 -31L0 -11L20 -31L31 -20L11 0L31 20L20 31L0 11L-20 31L-31 20L-11 0Z"),
  bolt: path("M10 -40L-24 8H-3L-11 40L25 -10H4Z"),
  star: star(0, 2, 38, 19),
} satisfies Record<string, Path2D>;

interface SignLook {
  readonly colour?: string;
  /** The colour at the sign's foot. */
  readonly low?: string;
  readonly outline?: string;
  /** The width of the outline if the sign's size is 100. */
  readonly ink?: number;
  readonly drop?: number;
  readonly turn?: number;
  readonly mirrored?: boolean;
}

/** Paints a sign with the same outline and light as the letters. Its corners are rounded. */
export function sign(
  brush: Brush,
  name: keyof typeof SIGNS,
  x: number,
  y: number,
  size: number,
  look: SignLook = {},
) {
  const { colour = "#ffffff", low = "#cfdcff", outline = OUTLINE, ink = 17, drop = 5, turn = 0 } = look;
  const shape = SIGNS[name];
  const scale = size / 100;
  const fill = { linear: [0, -40, 0, 40] as const, stops: [colour, colour, low] };
  brush.at(
    x,
    y,
    turn,
    look.mirrored ? -scale : scale,
    () => {
      for (const down of [1, 0.75, 0.5, 0.25, 0])
        brush.moved(0, drop * down, () => brush.line(shape, outline, ink));
      brush.soft(shape, fill);
      brush.line(shape, fill, 7);
    },
    scale,
  );
}

/** The waves beside a loudspeaker that is switched on. They fit a sign of size 100 around the same point. */
export function soundWaves(brush: Brush): void {
  for (const radius of [18, 33]) {
    const wave = path("");
    wave.arc(8, 0, radius, rad(-46), rad(46));
    brush.line(wave, OUTLINE, 18.5);
    brush.line(wave, "#ffffff", 7.5);
  }
}
