import type { Stand } from "../motion.ts";
import { alpha } from "../paint/colour.ts";
import { along, clamp, smooth, TURN } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { polygon } from "../paint/shapes.ts";
import { type Bone, type Colour, grid, type Mesh, type Picture, type PicturePart } from "../workshop.ts";
import { LENGTH, type Player } from "./Player.ts";

// Helpers for small players, as on the splash and on the loading screen.

/** Stored pixels for each pixel of the screen, for things with contours. */
export const CRISP = 2;

/** Light and shadows are painted white and get their colour from their slots. So all their shades fit one palette. */
export const WHITE = "#ffffff";

/** Returns how far a thing has moved from its place, and how visible it is. */
type Motion = (seconds: number, since: number) => Stand & { readonly alpha?: number };

/** One picture on a bone of its own. */
export function prop(name: string, part: PicturePart, place: Bone, motion?: Motion): Player {
  return {
    bones: { [name]: place },
    slots: [{ name, ...part }],
    at(seconds, since) {
      if (!motion) return {};
      const stand = motion(seconds, since);
      return { bones: { [name]: stand }, alpha: stand.alpha === undefined ? {} : { [name]: stand.alpha } };
    },
  };
}

/** Runs from 0 to 1, `times` times in each loop. */
export const round = (seconds: number, times: number, shift = 0) => ((seconds * times) / LENGTH + shift) % 1;

/**
 * Like `swing`, but in straight lines. It needs a tenth of the keyframes, which suits small things in large numbers.
 */
export const zigzag = (seconds: number, times: number, shift = 0) =>
  Math.abs(4 * round(seconds, times, shift) - 2) - 1;

/** Fades a thing in and out at the ends of a round, so that its jump back to the start is invisible. */
export const seen = (t: number, edge = 0.15) => clamp((Math.min(t, 1 - t) - 0.02) / edge);

export const sized = (size: number) => ({ scaleX: size, scaleY: size });

/** A fan of light. In each loop it turns on by two rays. */
export function turningRays(x: number, y: number, reach: number, count: number, colour: Colour): Player {
  const half = reach * Math.tan((TURN / count) * 0.2375);
  const frame = { width: reach, height: 2 * half + 8, anchor: [0, half + 4] as const };
  const picture = sprite({ ...frame, finish: null, palette: "light" }, (brush) =>
    brush.soft(
      polygon([
        [0, 0],
        [reach, -half],
        [reach, half],
      ]),
      { linear: [reach * 0.05, 0, reach, 0], stops: [WHITE, alpha(WHITE, 0.5), alpha(WHITE, 0)] },
      0.34,
      0.6,
    ),
  );
  return {
    bones: { rays: { x, y } },
    slots: along(count, (t) => t * 360, true).map((rotate, i) => ({
      name: `ray${i}`,
      bone: "rays",
      picture,
      rotate,
      colour,
    })),
    at: (seconds) => ({ bones: { rays: { rotate: (round(seconds, 1) * 720) / count } } }),
  };
}

/**
 * A kart with its driver as one mesh. Everything more than about `neck` above the ground follows the bone `<name>Head`.
 */
export const withLooseHead = (picture: Picture, name: string, neck: number): Mesh =>
  grid(picture, 1, 8, (_, y) => {
    const share = smooth(clamp((-y / neck - 0.7) / 0.5));
    return { [name]: 1 - share, [`${name}Head`]: share };
  });
