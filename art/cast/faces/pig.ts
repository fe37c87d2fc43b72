/*
 * Paints a pig's head with flap ears, a snout and a racing cap. The outline and the cap's crown
 * are fixed, while ears, eyes, blush, snout, peak and badge take their places from a ball turned
 * by the mood's yaw and pitch. The mouth is painted as part of the snout, beneath its disc. A mood
 * may replace the mouth or either eye, and what it leaves out falls back to the laugh.
 */
import type { Brush } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import { type Face, paintFace } from "./Face.ts";
import {
  blush,
  clenched,
  eye,
  faceBall,
  headSlope,
  type OnFace,
  type Place,
  roundMouth,
} from "./features.ts";
import type { Mood, Mouth } from "./Mood.ts";

const FUR = "#ffa3b1";

const HEAD = curve([
  [0, -102],
  [56, -94],
  [96, -58],
  [112, -4],
  [106, 46],
  [72, 88],
  [0, 104],
  [-72, 88],
  [-106, 46],
  [-112, -4],
  [-96, -58],
  [-56, -94],
]);

const ball = ({ yaw = -14, pitch = 3 }: Mood) => faceBall(110, 100, yaw, pitch);

const EYES = { iris: "#2a5fb0", glow: "#7fd0ff", skin: FUR, width: 26, height: 31 } as const;
const LAUGHING = { closed: "laughing" } as const;

/** The pig laughs with his eyes shut. */
export const PIG: Face = {
  // One drawing serves both ears. `side` is also passed as the scale, so -1 flips the right ear
  // into a left one, and the tilt of 0.3 changes sign with it.
  ears: (mood) =>
    [1, -1].map((side) => {
      const { x, y } = ball(mood)(side * 56, 34);
      return { x, y: y + 4, paint: (brush) => brush.at(0, 0, side * 0.3, side, () => flapEar(brush), 1) };
    }),
  skin: (brush, mood) =>
    brush.form(HEAD, {
      fill: { linear: headSlope, stops: ["#ffc3c9", FUR, "#f58ba0"] },
      base: FUR,
      depth: 38,
      marks: () => blush(brush, ball(mood), 46, -22, "#ff5f7f", 22),
    }),
  eyes(brush, mood) {
    for (const side of SIDES)
      eye(brush, ball(mood)(side * 30, -1), side, EYES, (side < 0 ? mood.left : mood.right) ?? LAUGHING);
  },
  mouth: (brush, mood) => snout(brush, ball(mood)(0, -24, 1.1), mood.mouth ?? "open"),
  hat: (brush, mood) => cap(brush, ball(mood)),
};

export const pigFace = (brush: Brush, mood?: Mood) => paintFace(brush, PIG, mood);

/** The right ear, painted around its root. */
function flapEar(brush: Brush): void {
  const shape = curve(
    [
      [-30, 20],
      [-26, -22],
      [0, -54],
      [34, -58],
      [66, -34],
      [70, 0],
      [44, -6],
      [30, 16],
      [12, 30],
    ],
    true,
    0.52,
  );
  const inside = curve([
    [4, -40],
    [36, -50],
    [62, -30],
    [66, -4],
    [44, -10],
    [26, -14],
  ]);
  brush.form(shape, {
    fill: { linear: [0, -56, 6, 20], stops: ["#ffc0c6", "#ff9cac", "#f07f98"] },
    base: "#ff9cac",
    depth: 16,
    marks: () => brush.soft(inside, "#e86a88", 0.8, 2),
  });
}

function snout(brush: Brush, { x, y }: Place, mouth: Mouth): void {
  // The mouth goes before the disc, which reaches down to y = 27 and so hides the middle of the
  // mouth's upper edge.
  brush.at(x, y, 0, 1.08, () => {
    // A mouth without a branch of its own ends as a line. For "sad" the middle is at 32, above the
    // corners at 44; for the rest it hangs to 35, below corners at 26 and 22.
    if (mouth === "open") {
      const laugh = curve([
        [-46, 14],
        [0, 26],
        [46, 14],
        [38, 46],
        [0, 66],
        [-38, 46],
      ]);
      brush.form(laugh, {
        fill: "#86203c",
        depth: 10,
        line: 2.8,
        shade: 0.5,
        // The tongue is centred at 68, below the mouth's lowest point of 66, so only the upper
        // part of its oval, from 46 down, falls within the mouth. The teeth end at 28 in the
        // middle, clear of it.
        marks: () => {
          brush.soft(oval(0, 68, 30, 22), "#ff7286", 1, 0.8);
          brush.soft(path("M-60 8H60V20Q0 36 -60 20Z"), "#ffffff", 1, 0.3);
        },
      });
    } else if (mouth === "clenched") clenched(brush, 34, 22);
    else if (mouth === "oh") roundMouth(brush, 36, 15);
    else brush.line(path(mouth === "sad" ? "M-27 44Q0 20 27 44" : "M-34 26Q0 46 36 22"), "#9a2f4c", 5);
    const disc = curve([
      [-38, -2],
      [-28, -25],
      [0, -31],
      [28, -25],
      [38, -2],
      [27, 21],
      [0, 27],
      [-27, 21],
    ]);
    brush.form(disc, {
      fill: { linear: [-10, -32, 8, 28], stops: ["#ffb3bf", "#ff8ba0", "#f06f8a"] },
      base: "#ff8ba0",
      depth: 10,
      gloss: () => brush.soft(oval(-12, -21, 13, 4, -0.12), "#ffffff", 0.75, 1),
    });
    // The nostrils sit at -15 and 11, two units off centre.
    for (const side of SIDES)
      brush.form(oval(side * 13 - 2, -1, 6, 10), { fill: "#a5304f", depth: 3, line: 1.6, shade: 0.4 });
  });
}

/** A racing cap with its peak to the front. */
function cap(brush: Brush, at: OnFace): void {
  const crown = curve([
    [-104, -34, 1],
    [-98, -78],
    [-60, -116],
    [0, -126],
    [60, -116],
    [98, -78],
    [104, -34, 1],
    [52, -50],
    [0, -54],
    [-52, -50],
  ]);
  brush.form(crown, {
    fill: { linear: [-40, -126, 40, -30], stops: ["#59c2ff", "#2b9df0", "#1a76d8"] },
    base: "#2b9df0",
    depth: 26,
    marks: () => {
      // The seams share a start at (-6, -122) and end where the ball puts their longitudes, so
      // their spacing changes as the head turns. The white button painted at the end hides the
      // point where they meet.
      for (const longitude of [-62, -22, 22, 62]) {
        const { x, y } = at(longitude, 30, 1.05);
        brush.line(path(`M-6 -122Q${x} -110 ${x} ${y}`), "#1a6fd0", 3, 0.8);
      }
    },
  });
  // The peak is built around a point on the ball, so it slides with the head while the crown stays
  // still. It follows the crown because it lies over the crown's front edge.
  const { x, y } = at(0, 30, 1.12);
  const peak = curve([
    [x - 74, y + 2],
    [x - 50, y - 18],
    [x, y - 25],
    [x + 50, y - 18],
    [x + 74, y + 2],
    [x + 64, y + 18],
    [x, y + 5],
    [x - 64, y + 18],
  ]);
  brush.form(peak, {
    fill: { linear: [0, y - 24, 0, y + 16], stops: ["#4fb6ff", "#1f86e6", "#1560c0"] },
    base: "#1f86e6",
    depth: 10,
    gloss: () =>
      brush.line(path(`M${x - 56} ${y - 6}Q${x} ${y - 25} ${x + 56} ${y - 6}`), "#ffffff", 5, 0.85),
  });
  const badge = at(0, 56, 1.12);
  brush.form(oval(badge.x, badge.y - 4, 21, 20), { fill: "#ffd23f", depth: 6, line: 2.4 });
  brush.at(badge.x, badge.y - 3, 0, 1.25, () =>
    brush.form(path("M0 9.5C-13 0 -10 -9 -5 -9C-2 -9 -.6 -7 0 -5C.6 -7 2 -9 5 -9C10 -9 13 0 0 9.5Z"), {
      fill: "#ff5f86",
      depth: 3,
      line: 1.2,
    }),
  );
  brush.form(oval(-4, -125, 11, 8), { fill: "#ffffff", depth: 4, line: 2.4 });
}
