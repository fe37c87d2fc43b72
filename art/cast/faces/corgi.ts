/*
 * Paints the corgi's face, with pointed ears, white markings and a tongue that hangs out unless
 * the mood names another mouth. `CORGI` hands its layers to `paintFace`, and they all take their
 * places from `ball`, so that ears, markings, eyes and muzzle shift together over a fixed head.
 */
import type { Brush } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve } from "../../paint/shapes.ts";
import { type Face, paintFace } from "./Face.ts";
import { blush, brow, eye, faceBall, fluffyHead, headSlope, muzzle, type OnFace } from "./features.ts";
import type { Eye, Mood } from "./Mood.ts";

const [FUR, WHITE] = ["#f79a35", "#fff6e6"];
/**
 * The tufts on the cheeks reach x = 110 + 24 = 134 on either side.
 */
const HEAD = fluffyHead(110, 24);

/** The right ear, painted around its root. */
function pointedEar(brush: Brush): void {
  const shape = curve([
    [-44, 22],
    [-42, -30],
    [-24, -74],
    [2, -92],
    [20, -84],
    [40, -36],
    [44, 22],
  ]);
  const inside = curve([
    [-24, 26],
    [-22, -24],
    [-10, -58],
    [4, -66],
    [20, -30],
    [24, 26],
  ]);
  brush.form(shape, {
    fill: { linear: [0, -92, 0, 20], stops: ["#e8842c", FUR, "#f9a847"] },
    base: FUR,
    depth: 18,
    marks: () => brush.soft(inside, { linear: [0, -60, 0, 20], stops: ["#ffc9a0", "#ffab8c"] }, 1, 2),
  });
}

const ball = ({ yaw = -12, pitch = 4 }: Mood) => faceBall(110, 100, yaw, pitch);

function markings(brush: Brush, at: OnFace): void {
  const [top, nose, left, right] = [at(0, 40), at(0, 0), at(-52, -24), at(52, -24)];
  // The blaze is narrow on the forehead, widens at the nose and spreads below the cheeks. Its
  // outer points lie beyond the head, so that the white reaches the edge of the fur. The inner
  // points come from `at`, which makes the pattern follow the turn.
  const blaze = curve([
    [top.x - 13, -120],
    [top.x + 13, -120],
    [top.x + 14, top.y],
    [nose.x + 30, nose.y + 4],
    [right.x + 6, right.y - 12],
    [140, 60],
    [120, 130],
    [-120, 130],
    [-140, 60],
    [left.x - 6, left.y - 12],
    [nose.x - 30, nose.y + 4],
    [top.x - 14, top.y],
  ]);
  brush.soft(blaze, WHITE, 1, 1);
  blush(brush, at, 50, -24, "#ff9f6a");
}

const EYES = { iris: "#6b3416", glow: "#d98a3c", width: 28, height: 35, skin: FUR } as const;
const KEEN: Eye = { look: [-0.05, 0] };

/** The corgi pants like a dog at a car's window. */
export const CORGI: Face = {
  ears: (mood) =>
    [1, -1].map((side) => {
      const { x, y } = ball(mood)(side * 44, 42, 0.98);
      // One outline serves both ears: with `side` as its scale, -1 mirrors the right ear into the
      // left one.
      return { x, y: y + 8, paint: (brush) => brush.at(0, 0, side * 0.42, side, () => pointedEar(brush), 1) };
    }),
  skin: (brush, mood) =>
    brush.form(HEAD, {
      fill: { linear: headSlope, stops: ["#ffb85a", FUR, "#ee8a2e"] },
      base: FUR,
      depth: 38,
      marks: () => markings(brush, ball(mood)),
    }),
  eyes(brush, mood) {
    const at = ball(mood);
    for (const side of SIDES) {
      const own = (side < 0 ? mood.left : mood.right) ?? KEEN;
      eye(brush, at(side * 29, 6), side, EYES, own);
      // The brow reads the same eye as the lid, so both change together. A slant of 0 gives 0.18
      // and a slant of 1 gives -0.22; beyond 0.45 the brow tilts the other way.
      brow(brush, at(side * 28, 40), side * (0.18 - 0.4 * (own.slant ?? 0)), WHITE, 17, 8);
    }
  },
  mouth: (brush, mood) =>
    muzzle(brush, ball(mood)(0, -26, 1.08), { width: 52, height: 33, noseWidth: 22 }, mood.mouth ?? "tongue"),
};

export const corgiFace = (brush: Brush, mood?: Mood) => paintFace(brush, CORGI, mood);
