/*
 * Builds a skeleton with one arrow picture that serves both directions. The side, 1 or -1,
 * multiplies the scale as well as the offset, so the left animation is an exact mirror of the
 * right one and the arrow needs painting only once.
 */
import { sprite } from "../../paint/picture.ts";
import { path } from "../../paint/shapes.ts";
import { type Animation, skeleton } from "../../workshop.ts";

/** A thick golden arrow to the right. */
const arrow = sprite({ width: 150, height: 110, density: 2 }, (brush) => {
  const shape = path("M-58 -16H2V-40L60 0L2 40V16H-58L-44 0Z");
  brush.form(shape, {
    fill: { linear: [0, -40, 0, 40], stops: ["#fff3a0", "#ffcb2e", "#f08a1c"] },
    base: "#ffc21f",
    depth: 12,
    line: 3,
  });
});

/** The arrow lunges twice in its direction and then waits for the player to follow. */
const pointing = (side: number): Animation => ({
  length: 1.4,
  poses: [
    [0, { bones: { arrow: { scaleX: side } } }],
    [0.12, { bones: { arrow: { x: -side * 10, scaleX: side * 0.86 } } }, "out"],
    [0.3, { bones: { arrow: { x: side * 34, scaleX: side * 1.1 } } }, "out"],
    [0.5, { bones: { arrow: { scaleX: side } } }],
    [0.62, { bones: { arrow: { x: -side * 10, scaleX: side * 0.86 } } }, "out"],
    [0.8, { bones: { arrow: { x: side * 34, scaleX: side * 1.1 } } }, "out"],
    [1, { bones: { arrow: { scaleX: side } } }],
  ],
});

/**
 * The box hangs on the root, so it stays put while the arrow moves. It fits the arrow at rest; at
 * the peak of a lunge the tip reaches 34 + 60 * 1.1 = 100.
 */
export const direction = skeleton("Images/GameObjects/Direction", {
  bones: { arrow: {} },
  slots: [
    { name: "arrow", picture: arrow },
    { name: "boundingbox", bone: "root", box: [-60, -40, 60, 40] },
  ],
  animations: { go_right: pointing(1), go_left: pointing(-1) },
  needs: { animations: ["go_right", "go_left"], boxes: ["boundingbox"] },
});
