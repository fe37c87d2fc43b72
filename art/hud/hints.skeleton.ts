/*
 * Draws a gloved hand and a ring, and makes them tap in a loop. One painting of the hand yields
 * two mirrored pictures, and each animation picks the one for its side. The fingertip is the
 * origin of both pictures and also the middle of the ring, so the ring spreads from the spot that
 * is pressed. The ring's slot comes first and therefore lies behind the hand.
 */
import { type Brush, downwards } from "../paint/Brush.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { box, curve, limb, oval, path } from "../paint/shapes.ts";
import { type Animation, skeleton } from "../workshop.ts";

const DENSITY = 2;

/** A glove that points up; the tip of its finger is at (0, 0). */
function hand(brush: Brush): void {
  const glove = {
    fill: { linear: [-20, 0, 50, 130], stops: [UI.white, "#f4f0ff", "#c9bfe8"] },
    base: "#f4f0ff",
    depth: 8,
    line: 3,
    lineColour: UI.night,
  } as const;
  const cuff = box(-14, 112, 62, 26, 9);
  brush.form(cuff, {
    ...glove,
    fill: downwards(cuff, "#ff7a4a", UI.red, "#c81c45"),
    base: UI.red,
    marks: () => brush.soft(box(-20, 121, 80, 7, 0), UI.cream),
  });
  const thumb = limb([
    [-27, 62, 9],
    [-16, 80, 12],
    [4, 98, 14],
  ]);
  const palm = curve([
    [-8, 58],
    [16, 50],
    [48, 60],
    [56, 84],
    [48, 112],
    [20, 120],
    [-10, 114],
    [-16, 88],
  ]);
  const knuckles = [oval(50, 76, 10, 14, -0.1), oval(37, 67, 11, 16, -0.1), oval(22, 62, 11, 17, -0.1)];
  // The first circle, at y 11 with a radius of 10.5, puts the tip at y 0.5, practically on the
  // origin.
  const finger = limb([
    [0, 11, 10.5],
    [0, 40, 11.5],
    [3, 74, 13],
  ]);
  // Later parts cover earlier ones: the palm overlaps the thumb, and the pointing finger lies in
  // front of the knuckles.
  for (const part of [thumb, palm, ...knuckles, finger]) brush.form(part, glove);
  // This soft spot hides the outline at the finger's lower end, so that the finger seems to grow
  // out of the palm.
  brush.soft(oval(3, 78, 11, 12), "#f1edfd", 1, 2);
  brush.line(path("M-5 12Q-6 28 -5 44"), UI.white, 4, 0.9, 0.6);
}

/** The hand reaches in from the side that has room for it. */
const reaching = (from: 1 | -1) =>
  sprite({ width: 260, height: 150, anchor: [130, 30], density: DENSITY, finish: { contour: 0 } }, (brush) =>
    brush.at(0, 0, -0.95 * from, from * 0.8, () => hand(brush), 0.8),
  );

/**
 * The glow's outer edge lies 47.5 from the middle, which leaves 7.5 of the frame for its blur.
 */
const ring = sprite({ width: 110, height: 110, density: DENSITY, finish: null }, (brush) => {
  brush.line(oval(0, 0, 42), "#ffe27a", 11, 0.55, 3);
  brush.line(oval(0, 0, 42), UI.white, 6);
});

/** The hand taps, holds for a moment and lifts again, while a ring spreads from the fingertip. */
function tapping(from: 1 | -1, hold: number): Animation {
  // While lifted, the hand stands 14 to its own side and 20 lower, turned and slightly larger. The
  // pressed poses leave out place and turn, which brings the fingertip to the origin.
  const up = { x: 14 * from, y: 20, rotate: 7 * from, scale: 1.04 };
  // With a hold of 0.6 the hand presses from 0.2 to 0.9, is up again at 1.2 and rests until 1.45.
  // With 0.1 the loop lasts 0.95, still long enough for the ring, which is gone at 0.7.
  const lifted = 0.3 + hold;
  return {
    loop: true,
    length: lifted + 0.55,
    poses: [
      [0, { bones: { hand: up } }],
      [0.2, { bones: { hand: { scale: 0.93 } } }, "in"],
      [lifted, { bones: { hand: { scale: 0.95 } } }],
      [lifted + 0.3, { bones: { hand: up } }, "out"],
    ],
    bones: {
      ring: {
        scale: [
          [0.18, 0.3, 0.3],
          [0.7, 1.5, 1.5, "out"],
        ],
      },
    },
    slots: {
      hand: { show: [[0, from === 1 ? "fromRight" : "fromLeft"]] },
      ring: {
        alpha: [
          [0, 0],
          [0.18, 1, "step"],
          [0.7, 0, "in"],
        ],
      },
    },
  };
}

/** Shows a new player where to press. */
export const hints = skeleton("Images/GUI/hud/tutorial", {
  bones: { ring: {}, hand: {} },
  slots: [
    { name: "ring", picture: ring },
    { name: "hand", parts: { fromRight: { picture: reaching(1) }, fromLeft: { picture: reaching(-1) } } },
  ],
  animations: { left: tapping(1, 0.6), right: tapping(-1, 0.6), handClick: tapping(-1, 0.1) },
  needs: { animations: ["left", "right", "handClick"] },
});
