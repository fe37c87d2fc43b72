/*
 * Paints the frog's face: a broad head, two bulges that carry the eyes, a wide mouth and a crown.
 * The layers go through `paintFace` like those of the other animals, but the mouth is drawn here
 * and not by `muzzle`.
 */
import type { Brush } from "../../paint/Brush.ts";
import { darker } from "../../paint/colour.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import { crown } from "../crown.ts";
import { type Face, paintFace } from "./Face.ts";
import { blush, eye, faceBall, headSlope } from "./features.ts";
import type { Mood } from "./Mood.ts";

const [SKIN, BELLY] = ["#8fd43a", "#f2f9b8"];

const HEAD = curve([
  [0, -74],
  [70, -66],
  [118, -22],
  [126, 26],
  [96, 74],
  [0, 94],
  [-96, 74],
  [-126, 26],
  [-118, -22],
  [-70, -66],
]);

const ball = ({ yaw = 8, pitch = 0 }: Mood) => faceBall(116, 90, yaw, pitch);

const EYES = { iris: "#c9561f", glow: "#ffd24a", skin: SKIN, width: 29, height: 31 } as const;
/**
 * With a height of 31, an opening of 0.72 puts the lid about 24 above the middle of the eye, so it
 * hides roughly the top 7 units.
 */
const PROUD = { open: 0.72, smile: 0.6, look: [0, 0.06] } as const;

/** The frog is a prince: he looks down on everybody, as far as a frog can. */
const FROG: Face = {
  // These "ears" are the bulges behind the eyes. Their angles and the shift of -10 must match
  // those in `eyes`, or the eyes slide off them.
  ears: (mood) =>
    SIDES.map((side) => ({
      ...ball(mood)(side * 43, 44),
      paint: (brush) =>
        brush.form(oval(0, -10, 43, 44), {
          fill: { linear: [-20, -54, 20, 30], stops: ["#b4e86a", SKIN, "#6fb52a"] },
          base: SKIN,
          depth: 16,
        }),
    })),
  skin: (brush, mood) =>
    brush.form(HEAD, {
      fill: { linear: headSlope, stops: ["#b4e86a", SKIN, "#6fb52a"] },
      base: SKIN,
      depth: 34,
      marks: () => {
        const at = ball(mood);
        // Only x follows the turn. The belly colour stays at the chin when the head nods.
        brush.soft(oval(at(0, -60).x, 92, 104, 54), BELLY, 1, 2);
        blush(brush, at, 52, -14, "#ff8fa0");
        for (const [longitude, latitude, radius] of [
          [-72, 22, 9],
          [70, 26, 11],
          [-8, 38, 7],
        ] as const) {
          const { x, y } = at(longitude, latitude);
          brush.soft(oval(x, y, radius, radius * 0.8), darker(SKIN, 0.3), 0.7, 1);
        }
      },
    }),
  eyes(brush, mood) {
    for (const side of SIDES) {
      const { x, y, wide } = ball(mood)(side * 43, 44);
      eye(brush, { x, y: y - 10, wide }, side, EYES, (side < 0 ? mood.left : mood.right) ?? PROUD);
    }
  },
  mouth(brush, mood) {
    const { x, y } = ball(mood)(0, -20);
    // The smile is the same for every mood; `mood.mouth` isn't read.
    brush.line(path(`M${x - 74} ${y - 12}Q${x} ${y + 30} ${x + 74} ${y - 16}`), "#4f7a1f", 6);
    for (const side of SIDES)
      brush.line(path(`M${x + side * 74} ${y - 18}q${side * 10} 4 ${side * 6} 14`), "#4f7a1f", 5);
    for (const side of SIDES) brush.soft(oval(x + side * 9, y - 26, 3.4, 4.4), "#4f7a1f", 0.9, 0.3);
  },
  // The crown sits at a fixed height of -80 and only moves sideways, by about 8 units at the usual
  // yaw.
  hat: (brush, mood) => brush.at(ball(mood)(0, 60).x, -80, 0.04, 1.35, () => crown(brush, 1.6)),
};

export const frogFace = (brush: Brush, mood?: Mood) => paintFace(brush, FROG, mood);
