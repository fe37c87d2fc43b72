/*
 * Paints a penguin's head whose white face, eyes and beak shift with the mood's yaw and pitch,
 * while the outline and the hat keep fixed coordinates. The mood can replace either eye, but the
 * beak keeps one shape, because nothing here reads the mood's mouth. Within each part the shapes
 * go from back to front, and later ones hide the edges of earlier ones.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve, oval, path, puff } from "../../paint/shapes.ts";
import { type Face, paintFace } from "./Face.ts";
import { blush, eye, faceBall, headSlope } from "./features.ts";
import type { Mood } from "./Mood.ts";

const [COAT, WHITE, BEAK, CAP] = ["#2f3b78", "#ffffff", "#ffab2e", "#f5402f"];

const HEAD = curve([
  [0, -100],
  [60, -90],
  [102, -46],
  [112, 8],
  [102, 60],
  [66, 94],
  [0, 104],
  [-66, 94],
  [-102, 60],
  [-112, 8],
  [-102, -46],
  [-60, -90],
]);

const ball = ({ yaw = -12, pitch = 0 }: Mood) => faceBall(110, 100, yaw, pitch);

const EYES = { iris: "#2a3f9a", glow: "#7fc4ff", skin: WHITE, width: 23, height: 28 } as const;
const DREAMING = { look: [-0.1, -0.16], smile: 0.7 } as const;

/** The penguin is a pilot: he always wanted to fly. */
const PENGUIN: Face = {
  ears: () => [],
  skin: (brush, mood) =>
    brush.form(HEAD, {
      fill: { linear: headSlope, stops: ["#4a58a4", COAT, "#202a5c"] },
      base: COAT,
      depth: 36,
      // Two ovals behind the eyes and one at the chin overlap into a single white face. The blush
      // has to follow them, or the white would cover it.
      marks: () => {
        const at = ball(mood);
        for (const side of SIDES) {
          const { x, y, wide } = at(side * 28, -8);
          brush.soft(oval(x, y, 48 * wide, 56), WHITE, 1, 1);
        }
        const chin = at(0, -46);
        brush.soft(oval(chin.x, chin.y, 52, 40), WHITE, 1, 1);
        blush(brush, at, 42, -26, "#ff9fb0", 18);
      },
    }),
  eyes(brush, mood) {
    for (const side of SIDES)
      eye(brush, ball(mood)(side * 27, 0), side, EYES, (side < 0 ? mood.left : mood.right) ?? DREAMING);
  },
  mouth(brush, mood) {
    const { x, y } = ball(mood)(0, -24, 1.1);
    brush.moved(x, y, () => {
      // The lower beak goes first. Its curve reaches y = 22 in the middle (half of 40 plus half of
      // 4), and the upper beak, whose lowest point is 20, leaves just a rim of it in view there.
      brush.form(path("M-28 4Q0 40 28 4Z"), { fill: "#e07a1a", depth: 6, line: 2.8 });
      const upper = curve([
        [-36, 2, 1],
        [-16, -16],
        [0, -20],
        [16, -16],
        [36, 2, 1],
        [0, 20],
      ]);
      brush.form(upper, {
        fill: downwards(upper, "#ffcf6a", BEAK, "#f08a1a"),
        base: BEAK,
        depth: 8,
        line: 2.8,
      });
    });
  },
  hat: (brush) => bobbleHat(brush),
};

export const penguinFace = (brush: Brush, mood?: Mood) => paintFace(brush, PENGUIN, mood);

function bobbleHat(brush: Brush): void {
  const cap = path("M-106 -36Q-98 -128 0 -130Q98 -128 106 -36Q0 -66 -106 -36Z");
  brush.form(cap, {
    fill: { linear: [-60, -130, 60, -30], stops: ["#ff7a62", CAP, "#c42a2f"] },
    base: CAP,
    depth: 22,
    marks: () => {
      // A band's ends lie at y + 20 and its control point at y - 14, so its middle comes to y + 3:
      // -81 and -105.
      for (const y of [-84, -108])
        brush.line(path(`M-120 ${y + 20}Q0 ${y - 14} 120 ${y + 20}`), WHITE, 8, 0.95);
    },
  });
  // The rim covers the lower edge of the cap, and the bobble after it covers the top.
  const rim = path("M-112 -40Q0 -78 112 -40L108 -14Q0 -48 -108 -14Z");
  brush.form(rim, { fill: WHITE, depth: 10, line: 2.8 });
  brush.moved(0, -140, () => brush.form(puff(27, 9), { fill: WHITE, depth: 12, line: 2.8 }));
}
