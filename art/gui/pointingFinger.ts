/*
 * Builds a small skeleton from two painted sprites, a glove and a ring, and two animations. In
 * `click` the glove moves to the origin, rests there while the ring spreads and fades, and draws
 * back. `blank` hides the glove, and the ring is hidden from the start. Sizes and distances are
 * multiplied by `unit`, so that they cancel the scale at which the skeleton is drawn.
 */
import { part } from "../paint/parts.ts";
import { sprite } from "../paint/picture.ts";
import { limb, oval, path } from "../paint/shapes.ts";
import type { SkeletonDescription } from "../workshop.ts";

/**
 * A pilot's glove that points at the thing a tutorial talks about, and presses it. The fingertip is the origin.
 * `drawnAt` is the scale at which the game draws the skeleton.
 */
export function pointingFinger(drawnAt: number): SkeletonDescription {
  const unit = 1 / drawnAt;
  // Density falls as the size grows, so the stored picture stays the same: with `drawnAt` 0.5,
  // `unit` is 2, the sprite is 220 wide and its density is 1, which again makes 220 pixels.
  const glove = sprite(
    { width: 110 * unit, height: 142 * unit, anchor: [30 * unit, 14 * unit], unit, density: 2 / unit },
    (brush) => {
      const finger = limb([
        [0, 6, 9],
        [14, 46, 10],
      ]);
      const fist = path("M2 50Q2 34 20 36Q50 30 58 52Q66 82 46 92Q24 98 12 80Q0 66 2 50Z");
      const cuff = path("M22 90L58 78L66 102L32 114Z");
      // The cuff comes first and the finger last, so that each piece covers the end of the one
      // before it.
      part(brush, cuff, "#c9823f", 8);
      part(brush, fist, "#fff3da", 12);
      part(brush, finger, "#fff3da", 7);
      for (const [x, y] of [
        [30, 46],
        [42, 44],
      ] as const)
        brush.line(path(`M${x} ${y}q6 8 3 18`), "#c9a98a", 3);
    },
  );
  const ring = sprite(
    { width: 90 * unit, height: 90 * unit, unit, density: 1 / unit, finish: null },
    (brush) => {
      brush.line(oval(0, 0, 34), "#ffe14d", 9, 0.9);
      brush.line(oval(0, 0, 34), "#ffffff", 4);
    },
  );
  // Where the glove waits, 12 right of and 15 below its target on the screen. It is both the first
  // and the last key of the move, so a repeated click doesn't jump. The ring appears at 0.35, just
  // as the glove arrives at (0, 0), and goes at 0.8, after its alpha has reached 0 at 0.75.
  const back = [12 * unit, 15 * unit] as const;
  return {
    bones: { ring: {}, glove: {} },
    slots: [
      { name: "ring", picture: ring, hidden: true },
      { name: "glove", picture: glove },
    ],
    animations: {
      blank: { length: 1, loop: true, poses: [[0, { slots: { glove: { show: null } } }]] },
      click: {
        length: 0.9,
        bones: {
          glove: {
            move: [
              [0, ...back],
              [0.35, 0, 0, "out"],
              [0.5, 0, 0],
              [0.9, ...back, "inOut"],
            ],
          },
          ring: {
            scale: [
              [0.35, 0.3, 0.3],
              [0.75, 1.2, 1.2, "out"],
            ],
          },
        },
        slots: {
          ring: {
            show: [
              [0, null],
              [0.35, "ring"],
              [0.8, null],
            ],
            alpha: [
              [0.35, 1],
              [0.75, 0, "in"],
            ],
          },
        },
      },
    },
    needs: { animations: ["blank", "click"] },
  };
}
