/*
 * Paints a crate from separate parts, so that a caller can move the lid, the box and the light on
 * their own or take a closed crate in one call. The parts share nothing but the table of colours,
 * and each has its own origin. Y grows downward, so heights are negative. `toyCrate` paints the
 * box first and the lid over it, and leaves the light to its caller.
 */
import type { Brush } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { BRASS, STEEL, screw, windKey } from "../../paint/hardware.ts";
import { halo } from "../../paint/lights.ts";
import { along, rad } from "../../paint/maths.ts";
import { inked, part } from "../../paint/parts.ts";
import { box, oval, path, star } from "../../paint/shapes.ts";
import { spark } from "../../paint/trimmings.ts";

// The three crates: wood, sky blue, and violet with gold. Each stands on (0, 0) and is about 250 units wide. The rarer
// a crate, the more it looks like a toy box.

export const KINDS = {
  common: { wood: "#cf9358", band: "#9a93c8", badge: "#e9e4ff", light: "#c8f4ff" },
  rare: { wood: "#2f93f5", band: "#f1edff", badge: "#ffffff", light: "#7fe8ff" },
  legendary: { wood: "#9a35dc", band: "#ffc21f", badge: "#ffe45a", light: "#ffe45a" },
} as const;
/**
 * Follows the keys of `KINDS`. The painters also compare with single names, so a new row there
 * would take whatever branch is left for it, such as the wings for all but `common`.
 */
export type Kind = keyof typeof KINDS;

/** The lid, painted around the middle of its lower edge. */
export function crateLid(brush: Brush, kind: Kind): void {
  const { wood, band } = KINDS[kind];
  part(brush, path("M-124 0L-104 -54H104L124 0Z"), lighter(wood, 0.18), 15, {
    line: 3,
    marks: () => {
      // The gaps between the boards lean with the sides: 66 gives 73.9 at the foot and 62 at the
      // top. They run 6 past both edges, so that none stops short.
      for (const x of [-66, -22, 22, 66])
        brush.line(path(`M${x * 1.12} 6L${x * 0.94} -60`), darker(wood, 0.45), 3, 0.6);
      for (const side of [-1, 1])
        brush.soft(path(`M${side * 98} 8L${side * 82} -62H${side * 56}L${side * 66} 8Z`), band);
    },
  });
  // This edge reaches from -5 to 19. On a closed crate, with the lid at -138, that is -143 to
  // -119, which hides the dark mouth and overlaps the front.
  part(brush, box(-130, -5, 260, 24, 8), band, 7, { line: 3 });
  for (const x of [-108, 108]) screw(brush, x, 7, 6, STEEL);
}

/** The box below the lid, which stands on (0, 0). Its dark inside shows above the front. */
export function crateBody(brush: Brush, kind: Kind): void {
  const { wood, band, badge } = KINDS[kind];
  // Painted first, so that the box lies over whatever part of the key reaches behind its side.
  if (kind === "legendary") brush.at(126, -66, rad(90), 1, () => windKey(brush, 1.7));
  // The front starts at -126 and covers the rest of this shape, so only its upper 8 units show as
  // the inside.
  part(brush, path("M-116 -134H116L104 -104H-104Z"), darker(wood, 0.6), 6, { line: 3 });
  part(brush, box(-120, -126, 240, 126, 13), wood, 22, {
    line: 3,
    marks: () => {
      for (const y of [-85, -43]) {
        brush.line(path(`M-130 ${y}H130`), darker(wood, 0.5), 3.4, 0.75);
        brush.line(path(`M-130 ${y + 3}H130`), lighter(wood, 0.5), 2, 0.5);
      }
      for (const [x, y, long] of [
        [-60, -104, 40],
        [30, -62, 50],
        [-40, -22, 60],
        [50, -106, 26],
      ] as const)
        brush.line(path(`M${x} ${y}h${long}`), darker(wood, 0.35), 2.4, 0.5);
    },
  });
  for (const x of [-122, 84]) part(brush, box(x, -130, 38, 132, 9), band, 8, { line: 3 });
  // 103 is the middle of a corner band: 84 + 38 / 2.
  for (const x of [-103, 103])
    for (const y of [-108, -20]) screw(brush, x, y, 7, kind === "legendary" ? "#fff3c0" : STEEL);
  // A wing is painted twice, mirrored by a `side` of -1. The 1 at the end keeps it from being
  // turned upside down as well.
  if (kind !== "common")
    for (const side of [-1, 1])
      brush.at(
        0,
        -64,
        0,
        side,
        () => {
          // Each feather is longer and lighter than the one before and lies on top of it. They
          // start at 24, where the badge, painted later, covers their roots.
          for (const [turn, long, tone] of [
            [0.42, 0.78, 0.2],
            [0.08, 0.95, 0.08],
            [-0.28, 1.05, 0],
          ] as const)
            brush.at(24, 0, turn, long, () =>
              part(
                brush,
                path("M0 -11Q34 -17 60 -4Q50 11 0 11Z"),
                darker(kind === "rare" ? "#ffffff" : "#ffd84a", tone),
                6,
              ),
            );
        },
        1,
      );
  part(brush, kind === "common" ? oval(0, -64, 35) : star(0, -64, 50, 37, 12), badge, 9, { line: 3 });
  part(brush, star(0, -62, 26, 13), kind === "legendary" ? "#f5402f" : BRASS, 7);
}

/** Light that comes out of the box; (0, 0) is the middle of its mouth. */
export function crateLight(brush: Brush, kind: Kind, reach = 230): void {
  const { light } = KINDS[kind];
  // `t` = 0, 0.5 and 1 give -64, 0 and 64 degrees, a fan around the upright. Each beam widens from
  // 24 at its foot to 68 at `reach`, where it has faded out.
  for (const turn of along(9, (t) => rad(-64 + 128 * t)))
    brush.at(0, 10, turn, 1, () =>
      brush.soft(
        path(`M-12 0L-34 ${-reach}H34L12 0Z`),
        { linear: [0, 0, 0, -reach], stops: [light, "rgba(255,255,255,0)"] },
        0.5,
        3,
      ),
    );
  halo(brush, 0, 2, reach * 0.82, light, 1);
}

/** Paints a whole crate into a larger picture. It stands on (x, y). */
export function toyCrate(brush: Brush, kind: Kind, x: number, y: number, size: number): void {
  const crate = (own: Brush) => {
    crateBody(own, kind);
    own.moved(0, -138, () => crateLid(own, kind));
    if (kind === "legendary")
      for (const [atX, atY] of [
        [-100, -210],
        [112, -176],
        [-132, -84],
      ] as const)
        spark(own, atX, atY, 13);
  };
  // Below a size of about 0.64 the contour's value rises: 1.2 gives 2.2, but 0.5 gives 2.8.
  inked(brush, x, y, size, crate, { reach: 330, look: { contour: Math.max(2.2, 1.4 / size) } });
}
