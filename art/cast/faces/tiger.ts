/*
 * Paints a tiger's head with white markings and stripes on the fur, a brow over each eye, and a
 * muzzle that may show a fang. Each stripe is a tapering shape between two places on the ball, so
 * the pattern turns with the mood's yaw and pitch. At rest the brows are uneven; an eye given by
 * the mood switches its brow to a rule that mirrors left and right.
 */
import type { Brush } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import { type Face, paintFace } from "./Face.ts";
import { brow, eye, faceBall, fluffyHead, headSlope, muzzle, type OnFace, type Place } from "./features.ts";
import type { Mood } from "./Mood.ts";

const [FUR, WHITE, STRIPE] = ["#ff9128", "#fff4e0", "#46243c"];
const HEAD = fluffyHead(112, 22);

const ball = ({ yaw = 13, pitch = 0 }: Mood) => faceBall(112, 100, yaw, pitch);

const EYES = { iris: "#1f8f7a", glow: "#8ff0c0", skin: FUR, width: 28, height: 32 } as const;
const SLY = { open: 0.78, slant: 0.5, look: [0.1, 0.02] } as const;
const MUZZLE = { width: 52, height: 32, nose: "#ff7f8f", noseWidth: 20 } as const;

/** The tiger is sure to win: half-closed lids, a crooked smile and one fang. */
export const TIGER: Face = {
  ears: (mood) =>
    SIDES.map((side) => ({ ...ball(mood)(side * 62 - 8, 43, 1.2), paint: (brush) => ear(brush, side) })),
  skin: (brush, mood) =>
    brush.form(HEAD, {
      fill: { linear: headSlope, stops: ["#ffb04e", FUR, "#f07a1e"] },
      base: FUR,
      depth: 38,
      marks: () => markings(brush, ball(mood)),
    }),
  eyes(brush, mood) {
    const at = ball(mood);
    for (const side of SIDES) {
      const own = side < 0 ? mood.left : mood.right;
      eye(brush, at(side * 27, 4), side, EYES, own ?? SLY);
      // With no eye in the mood, both brows lean the same way, by -0.12 and -0.3. Otherwise the
      // slant sets the turn: 0.8 gives -0.4 on the right and 0.4 on the left. A missing slant
      // counts as 0.5, but a slant of 0 stays 0 and makes the brow level.
      const turn = own ? -side * 0.5 * (own.slant ?? 0.5) : side > 0 ? -0.12 : -0.3;
      brow(brush, at(side * 28, side > 0 ? 40 : 33), turn, STRIPE, 25, 7);
    }
  },
  // Taking `mouth` out leaves yaw and pitch in the rest object for the ball. The fang goes with a
  // smirk, whether named or by default.
  mouth(brush, { mouth = "smirk", ...mood }) {
    muzzle(brush, ball(mood)(0, -27, 1.05), { ...MUZZLE, fang: mouth === "smirk" }, mouth);
  },
};

export const tigerFace = (brush: Brush, mood?: Mood) => paintFace(brush, TIGER, mood);

function ear(brush: Brush, side: number): void {
  brush.form(oval(0, 0, 37, 36), {
    fill: "#3d2740",
    depth: 14,
    marks: () => {
      brush.soft(oval(side, 6, 24), FUR, 1, 0.6);
      brush.soft(oval(side * 2, 9, 15), WHITE, 1, 1.2);
    },
  });
}

function markings(brush: Brush, at: OnFace): void {
  const [left, right, nose] = [at(-58, -20), at(58, -20), at(0, -12)];
  const cheeks = curve([
    [nose.x, nose.y - 2],
    [right.x * 0.5, nose.y + 6],
    [right.x + 8, right.y - 8],
    [150, 40],
    [110, 130],
    [-110, 130],
    [-150, 40],
    [left.x - 8, left.y - 8],
    [left.x * 0.5, nose.y + 6],
  ]);
  // The white goes down first, since the stripes have to lie over it.
  brush.soft(cheeks, WHITE, 1, 1.5);
  for (const side of SIDES) {
    const { x, y, wide } = at(side * 28, 20);
    brush.soft(oval(x, y, 34 * wide, 30), WHITE, 0.95, 2);
  }
  for (const side of SIDES) {
    stripe(brush, at(side * 26, 84), at(side * 13, 45), 12, 0);
    stripe(brush, at(side * 75, 62), at(side * 34, 47), 12, -6);
    // The third number is passed as `half`, so 13 makes a stripe 26 wide at its root. The roots
    // lie at longitude 92, just round the side, and 4 higher than their tips.
    for (const [latitude, longitude, width] of [
      [20, 64, 13],
      [-4, 62, 13],
      [-27, 66, 11],
    ] as const)
      stripe(brush, at(side * 92, latitude + 4), at(side * longitude, latitude), width, 4);
  }
  stripe(brush, at(0, 88), at(0, 34), 12, 0);
}

/** A stripe from the rim of the head to a point. `half` is half its width at the root, and `sag` bends it down. */
function stripe(brush: Brush, root: Place, tip: Place, half: number, sag: number): void {
  const [dx, dy] = [tip.x - root.x, tip.y - root.y];
  // If root and tip fall together the length is 0, and dividing by 1 instead keeps NaN out of the
  // path.
  const length = Math.hypot(dx, dy) || 1;
  // A vector across the stripe, as long as half its width. With root (0, -100), tip (0, -60) and
  // half 12 it is (-12, 0), so the outline runs from (-12, -100) to the tip and back to (12,
  // -100).
  const [nx, ny] = [(-dy / length) * half, (dx / length) * half];
  const [mx, my] = [(root.x + tip.x) / 2, (root.y + tip.y) / 2 + sag];
  // The factor 0.9 makes the sides bulge: halfway along, a stripe with a half of 12 still has 8.4
  // on each side, where straight sides would leave 6.
  brush.soft(
    path(
      `M${root.x + nx} ${root.y + ny}Q${mx + nx * 0.9} ${my + ny * 0.9} ${tip.x} ${tip.y}Q${mx - nx * 0.9} ${my - ny * 0.9} ${root.x - nx} ${root.y - ny}Z`,
    ),
    STRIPE,
    1,
    0.3,
  );
}
