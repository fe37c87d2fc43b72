/*
 * Paints a raccoon's head in layers: fur, pale cheeks, a dark streak on the forehead and a cloth
 * mask over these, with eyes and muzzle in callbacks of their own. Places come from a ball turned
 * by the mood's yaw and pitch. The eyes take the mask's colour as their skin, because they lie on
 * it.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker } from "../../paint/colour.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import { type Face, paintFace } from "./Face.ts";
import { eye, faceBall, fluffyHead, headSlope, muzzle } from "./features.ts";
import type { Mood } from "./Mood.ts";

const [FUR, PALE, CLOTH] = ["#a39cba", "#efe9fa", "#5a3bc4"];
const HEAD = fluffyHead(112, 24);

const ball = ({ yaw = -10, pitch = 0 }: Mood) => faceBall(112, 100, yaw, pitch);

const EYES = { iris: "#8a5a1f", glow: "#ffd36b", skin: CLOTH, width: 25, height: 29 } as const;
const UP_TO_SOMETHING = { open: 0.86, slant: 0.35, look: [-0.16, 0.04] } as const;

/** The raccoon is a bandit: anything he looks at is as good as his. */
const RACCOON: Face = {
  ears: (mood) => SIDES.map((side) => ({ ...ball(mood)(side * 60, 44, 1.16), paint: ear })),
  skin: (brush, mood) =>
    brush.form(HEAD, {
      fill: { linear: headSlope, stops: ["#c3bdd6", FUR, "#8a82a6"] },
      base: FUR,
      depth: 38,
      marks: () => {
        const at = ball(mood);
        for (const side of SIDES) {
          const cheek = at(side * 52, -26);
          brush.soft(oval(cheek.x, cheek.y + 4, 52, 44), PALE, 1, 2);
        }
        const top = at(0, 60);
        // Only the streak's x follows the head. It runs from y = -110 down to its point at 0
        // whatever the pitch.
        brush.soft(path(`M${top.x - 16} -110L${top.x} 0L${top.x + 16} -110Z`), darker(FUR, 0.35), 0.8, 1.5);
        // The mask comes last, over cheeks and streak. It is given just a height, so it can move
        // up and down with the head but not sideways.
        cloth(brush, at(0, 6).y);
      },
    }),
  eyes(brush, mood) {
    for (const side of SIDES)
      eye(
        brush,
        ball(mood)(side * 28, 5),
        side,
        EYES,
        (side < 0 ? mood.left : mood.right) ?? UP_TO_SOMETHING,
      );
  },
  mouth: (brush, mood) =>
    muzzle(brush, ball(mood)(0, -28, 1.05), { width: 44, height: 29, noseWidth: 19 }, mood.mouth ?? "smirk"),
};

export const raccoonFace = (brush: Brush, mood?: Mood) => paintFace(brush, RACCOON, mood);

function ear(brush: Brush): void {
  const shape = curve([
    [-36, 30],
    [-34, -14],
    [-12, -42],
    [14, -42],
    [36, -12],
    [36, 30],
  ]);
  brush.form(shape, { fill: FUR, depth: 14, marks: () => brush.soft(oval(0, 10, 20, 30), PALE, 1, 2) });
}

/** A mask, so that nobody will ever know him. */
function cloth(brush: Brush, y: number): void {
  // The band is 80 high near the eyes, from y - 40 to y + 40, and 50 over the nose. Its ends at
  // 150 lie beyond the head's 112, so they do not show as edges on the face.
  const band = curve([
    [-150, y - 22, 1],
    [-60, y - 40],
    [0, y - 32],
    [60, y - 40],
    [150, y - 22, 1],
    [150, y + 22, 1],
    [56, y + 40],
    [0, y + 18],
    [-56, y + 40],
    [-150, y + 22, 1],
  ]);
  brush.form(band, { fill: downwards(band, "#7a5ae6", CLOTH, "#432aa0"), base: CLOTH, depth: 12, line: 2.8 });
}
