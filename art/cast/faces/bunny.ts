/*
 * Paints the bunny's face, with one folded ear, one upright ear and a bow. `BUNNY` supplies the
 * layers and `paintFace` calls them in order, ears first and bow last. The outline of the head is
 * fixed; the face seems to turn because `ball` moves ears, eyes, cheeks, mouth and bow according
 * to the mood's yaw and pitch. `BUNNY` itself is exported beside the finished `bunnyFace`, so
 * single layers can be used separately.
 */
import type { Brush } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve, oval } from "../../paint/shapes.ts";
import { type Face, paintFace } from "./Face.ts";
import { blush, eye, faceBall, headSlope, muzzle } from "./features.ts";
import type { Mood } from "./Mood.ts";

const FUR = "#fff0ea";
const EAR = ["#fffaf4", "#ffeae4", "#f3cfd4"] as const;

const HEAD = curve([
  [0, -102],
  [58, -94],
  [98, -56],
  [114, 4],
  [112, 44],
  [84, 84],
  [40, 100],
  [0, 103],
  [-40, 100],
  [-84, 84],
  [-112, 44],
  [-114, 4],
  [-98, -56],
  [-58, -94],
]);

/** The ear that is folded over, painted around its root. */
function foldedEar(brush: Brush): void {
  // The outline climbs to y = -118 and then drops again on the right, which makes the tip hang.
  // Its foot at y = 14 reaches below the root, into the area that the head covers.
  const shape = curve(
    [
      [-26, 14],
      [-30, -40],
      [-24, -88],
      [4, -118],
      [44, -112],
      [74, -80],
      [84, -40],
      [70, -14],
      [48, -34],
      [34, -62],
      [24, -40],
      [26, 14],
    ],
    true,
    0.52,
  );
  brush.form(shape, {
    fill: { linear: [0, -120, 0, 14], stops: EAR },
    base: FUR,
    depth: 20,
    marks: () => {
      const fold = curve([
        [2, -108],
        [44, -112],
        [80, -70],
        [84, -34],
        [68, -12],
        [52, -42],
        [30, -70],
        [8, -84],
      ]);
      const inside = curve([
        [-12, 16],
        [-14, -40],
        [-8, -78],
        [8, -94],
        [12, -60],
        [12, 16],
      ]);
      brush.soft(fold, "#ffdfe0", 1, 3);
      brush.soft(inside, "#ffa3bd", 0.95, 2);
    },
  });
}

/** The ear that stands up, painted around its root. */
function straightEar(brush: Brush): void {
  const shape = curve(
    [
      [-26, 16],
      [-34, -40],
      [-32, -96],
      [-14, -136],
      [10, -140],
      [30, -108],
      [34, -52],
      [26, 16],
    ],
    true,
    0.52,
  );
  const inside = curve([
    [-13, 16],
    [-18, -50],
    [-14, -98],
    [0, -120],
    [14, -94],
    [17, -50],
    [13, 16],
  ]);
  brush.form(shape, {
    fill: { linear: [0, -140, 0, 14], stops: EAR },
    base: FUR,
    depth: 20,
    marks: () => brush.soft(inside, { linear: [0, -120, 0, 10], stops: ["#ffb4c8", "#ff8fae"] }, 0.95, 1.5),
  });
}

/**
 * A mood without yaw gets 14 degrees, so this face looks slightly to the viewer's right even at
 * rest.
 */
const ball = ({ yaw = 14, pitch = 0 }: Mood) => faceBall(108, 100, yaw, pitch);

const EYES = { iris: "#8a2f7a", glow: "#ff7fd0", skin: FUR, lashes: true, width: 29, height: 37 } as const;
const MUZZLE = { width: 44, height: 28, nose: "#ff7f9f", noseWidth: 16, frontTeeth: true } as const;

/** The bunny winks if no mood says otherwise. */
export const BUNNY: Face = {
  // The ears are painted before the head. Moving each root down by 8 tucks it behind the skull, so
  // no gap opens between them.
  ears: (mood) =>
    (
      [
        [1, 0.2, foldedEar],
        [-1, -0.12, straightEar],
      ] as const
    ).map(([side, turn, ear]) => {
      const { x, y } = ball(mood)(side * 30, 58, 0.96);
      return { x, y: y + 8, paint: (brush) => brush.at(0, 0, turn, 1.02, () => ear(brush)) };
    }),
  skin: (brush, mood) =>
    brush.form(HEAD, {
      fill: { linear: headSlope, stops: ["#ffffff", FUR, "#f8d9d6"] },
      base: FUR,
      depth: 36,
      marks: () => blush(brush, ball(mood), 46, -20, "#ff8fa8", 22),
    }),
  eyes(brush, mood) {
    const at = ball(mood);
    // A mood replaces the usual eye as a whole and isn't merged with it: `{ open: 0.5 }` for the
    // right eye also ends the wink. At rest, this eye lies at 26 + 14 = 40 degrees and shrinks to
    // about 0.81 of its width, while the left one at -13 degrees keeps all of it.
    eye(brush, at(26, 4), 1, EYES, mood.right ?? { closed: "laughing" });
    eye(brush, at(-27, 4), -1, EYES, mood.left ?? { look: [0.12, 0], smile: 0.7 });
  },
  // The factor 1.04 lifts the muzzle off the ball, so it shifts a little further than the skin
  // when the head turns.
  mouth: (brush, mood) => muzzle(brush, ball(mood)(0, -27, 1.04), MUZZLE, mood.mouth ?? "open"),
  hat(brush, mood) {
    const { x, y } = ball(mood)(-46, 50, 1.02);
    brush.at(x, y - 4, -0.5, 2.05, () => bow(brush));
  },
};

export const bunnyFace = (brush: Brush, mood?: Mood) => paintFace(brush, BUNNY, mood);

function bow(brush: Brush): void {
  const cloth = { fill: "#ff4f93", depth: 5, line: 1.5 };
  for (const side of SIDES)
    brush.form(
      curve([
        [0, 0],
        [side * 9, -9],
        [side * 19, -11],
        [side * 22, 0],
        [side * 19, 10],
        [side * 9, 8],
      ]),
      cloth,
    );
  // The knot comes last, because both loops start at (0, 0) and their ends must disappear under
  // it.
  brush.form(oval(0, 0, 5.4, 6), { ...cloth, fill: "#ff7fb2" });
}
