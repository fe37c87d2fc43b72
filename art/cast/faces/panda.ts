/*
 * Paints a sleepy panda's head through a set of callbacks that go to paintFace together with a
 * mood. Ears, eye patches, eyes, muzzle and the leaves on top take their places from one ball
 * function, so a mood's yaw and pitch move them together over an outline that stays fixed. Eyes
 * and mouth have fallbacks for a mood that names none.
 */
import type { Brush } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve, limb, oval, path } from "../../paint/shapes.ts";
import { type Face, paintFace } from "./Face.ts";
import { blush, eye, faceBall, headSlope, muzzle } from "./features.ts";
import type { Mood } from "./Mood.ts";

const [FUR, BLACK] = ["#f8f4ff", "#41365e"];

const HEAD = curve([
  [0, -98],
  [60, -90],
  [102, -52],
  [122, 8],
  [118, 52],
  [82, 90],
  [0, 104],
  [-82, 90],
  [-118, 52],
  [-122, 8],
  [-102, -52],
  [-60, -90],
]);

/**
 * The defaults apply one by one: a mood with only a yaw of 0 still gets the pitch of -5.
 */
const ball = ({ yaw = 10, pitch = -5 }: Mood) => faceBall(114, 98, yaw, pitch);

const EYES = {
  iris: "#3f7a2c",
  glow: "#a9e05a",
  skin: BLACK,
  rim: "#241a38",
  shut: "#b5a6dc",
  width: 25,
  height: 29,
} as const;
const DROWSY = { open: 0.5, smile: 0.35, look: [0, 0.12] } as const;

/** The panda is half asleep, with a stalk of bamboo. */
export const PANDA: Face = {
  // A side of -1 gives longitude -68 and a side of 1 gives 56, so the ears sit unevenly about the
  // middle.
  ears: (mood) => SIDES.map((side) => ({ ...ball(mood)(side * 62 - 6, 48, 1.2), paint: ear })),
  skin: (brush, mood) =>
    brush.form(HEAD, {
      fill: { linear: headSlope, stops: ["#ffffff", FUR, "#dcd2f2"] },
      base: FUR,
      depth: 38,
      marks: () => {
        const at = ball(mood);
        for (const side of SIDES) {
          const { x, y, wide } = at(side * 29, -2);
          brush.at(x, y, side * 0.5, 1, () => brush.soft(oval(0, 0, 43 * wide, 51), BLACK, 1, 0.8));
        }
        blush(brush, at, 56, -34, "#ff9fb8");
      },
    }),
  // A mood's eye replaces DROWSY whole. The two are not merged, so a field left out is not filled
  // in from here.
  eyes(brush, mood) {
    for (const side of SIDES)
      eye(brush, ball(mood)(side * 27, 3), side, EYES, (side < 0 ? mood.left : mood.right) ?? DROWSY);
  },
  mouth(brush, mood) {
    const mouth = ball(mood)(0, -28, 1.03);
    muzzle(brush, mouth, { width: 44, height: 29, noseWidth: 19 }, mood.mouth ?? "smirk");
    // The bamboo shows only if the mood names no mouth: an explicit "smirk" gets the same muzzle
    // without it.
    if (!mood.mouth) brush.at(mouth.x + 22, mouth.y + 16, 0.42, 1, () => bamboo(brush));
  },
  hat(brush, mood) {
    const { x, y } = ball(mood)(34, 62);
    brush.at(x, y + 2, 0.3, 2.1, () => leaves(brush));
  },
};

export const pandaFace = (brush: Brush, mood?: Mood) => paintFace(brush, PANDA, mood);

function ear(brush: Brush): void {
  brush.form(oval(0, 0, 39, 37), {
    fill: { radial: [-12, -14, 4, 0, 0, 44], stops: ["#6d6092", "#453a63", "#30264a"] },
    base: BLACK,
    depth: 16,
    marks: () => brush.soft(oval(2, 7, 20), "#6f5f8e", 0.8, 4),
  });
}

export function bamboo(brush: Brush): void {
  const stalk = limb([
    [0, 0, 4.6],
    [34, -2, 4.6],
    [66, -8, 4.2],
  ]);
  brush.form(stalk, {
    fill: "#9fcf4a",
    depth: 4,
    line: 2.4,
    marks: () => brush.line(path("M30 -12V12"), "#5f9a2c", 3),
  });
  // Leaves come after the stalk, so they cover its far end.
  for (const [x, turn] of [
    [60, -0.9],
    [58, 0.55],
    [66, -0.2],
  ] as const)
    brush.at(x, -7, turn, 1, () =>
      brush.form(path("M0 3C6 -8 22 -10 34 -2C24 8 8 10 0 3Z"), { fill: "#5fc043", depth: 4, line: 2.4 }),
    );
}

function leaves(brush: Brush): void {
  // Each leaf grows from near the origin to a tip at -29, so turning it about the origin fans the
  // leaves out from one root.
  for (const [turn, size] of [
    [-1.15, 0.85],
    [0.75, 0.9],
    [-0.25, 1.15],
  ] as const)
    brush.at(0, 0, turn, size, () =>
      brush.form(path("M0 3C-9 -5 -8 -20 0 -29C8 -20 9 -5 0 3Z"), {
        fill: "#58c43f",
        depth: 5,
        line: 1.5,
        gloss: () => brush.line(path("M0 0V-24"), "#c9f08a", 1.4, 0.9),
      }),
    );
}
