import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { word } from "../../paint/letters.ts";
import { sprite } from "../../paint/picture.ts";
import { box, oval, path } from "../../paint/shapes.ts";
import { type BoneTracks, type Pose, playSound, skeleton } from "../../workshop.ts";
import { AMBER } from "./marks.ts";

const WIDTH = 1280;
/** The stripes repeat after this many pixels. */
const STRIPE = 44;

const wide = (height: number, more: number, paint: (brush: Brush) => void) =>
  sprite({ width: WIDTH + more, height, density: 1, finish: null }, paint);

const band = wide(120, 0, (brush) => {
  const strip = box(-WIDTH / 2 - 8, -52, WIDTH + 16, 104, 0);
  brush.line(strip, INK, 8);
  brush.soft(strip, { linear: [0, -50, 0, 50], stops: ["#5a3490", INK] });
});

const stripes = wide(20, 2 * STRIPE, (brush) => {
  for (let x = -WIDTH / 2 - STRIPE; x < WIDTH / 2 + STRIPE; x += STRIPE)
    brush.soft(path(`M${x} 8L${x + 18} -8H${x + 38}L${x + 20} 8Z`), AMBER);
});

const title = sprite({ width: 460, height: 110, density: 2, finish: null }, (brush) =>
  word(brush, "WARNING!", 0, 0, 62, { style: "white", from: "middle" }),
);

/** A drop-shaped sign whose tip points up. */
const drop = sprite({ width: 100, height: 116, density: 2, finish: null }, (brush) => {
  const shape = path("M0 -46L17 -26C32 -18 38 -4 34 10A36 36 0 0 1 -34 10C-38 -4 -32 -18 -17 -26Z");
  brush.line(shape, INK, 13);
  brush.line(shape, AMBER, 7);
  brush.soft(shape, INK);
  brush.soft(path("M-8 -20H8L5 11H-5Z"), AMBER);
  brush.soft(oval(0, 22, 6), AMBER);
});

/**
 * The height at which the word stays after the band has gone. It is between the parts of the HUD, because toys and
 * their shots are already on their way.
 */
const ASIDE = -318;

/** Returns a pose: how far the band is open, and the size and the height of its word. */
const at = (open: number, size: number, y = 0): Pose => {
  const alpha = y ? 0 : 0.55;
  return {
    bones: { band: { y, scaleY: open }, title: { scale: size } },
    slots: {
      band: { show: "band", alpha },
      upper: { show: "upper", alpha },
      lower: { show: "lower", alpha },
      title: { show: "title" },
    },
  };
};

/** Moves the upper stripes to the right, and the lower ones to the left. */
function running(length: number): Record<string, BoneTracks> {
  const run = (by: number): BoneTracks => ({
    move: [
      [0, 0, 0],
      [length, by, 0, "linear"],
    ],
  });
  return { upper: run(STRIPE), lower: run(-STRIPE) };
}

/** The warning before a boss, and the sign at the edge of the screen for things that wait behind it. */
export const warnings = skeleton("Images/GUI/GamePlayView/warningScreen", {
  bones: {
    band: {},
    upper: { on: "band", y: -42 },
    lower: { on: "band", y: 42 },
    title: { on: "band" },
    sign: {},
  },
  slots: [
    { name: "band", picture: band, hidden: true },
    { name: "upper", picture: stripes, hidden: true },
    { name: "lower", picture: stripes, hidden: true },
    { name: "title", picture: title, hidden: true },
    { name: "sign", picture: drop, hidden: true },
  ],
  animations: {
    warning_entry: {
      bones: running(1),
      poses: [
        [0, at(0, 3)],
        [0.2, at(1, 2.2), "out"],
        [0.5, at(1, 1), "overshoot"],
        [0.8, at(1, 1), "linear"],
        [1, at(1, 1, ASIDE), "in"],
      ],
      events: [[0, playSound("audio/flight/signal/warning")]],
    },
    warning_loop: {
      length: 1.1,
      bones: running(1.1),
      poses: [0, 0.4, 0.8, 1.1].flatMap((time) =>
        time < 1.1
          ? [[time, at(1, 1, ASIDE)] as const, [time + 0.12, at(1, 1.14, ASIDE), "out"] as const]
          : [[time, at(1, 1, ASIDE)] as const],
      ),
    },
    warning_end: {
      bones: running(0.3),
      poses: [
        [0, at(1, 1, ASIDE)],
        [0.3, at(0, 1.3, ASIDE), "in"],
      ],
    },
    // The sign jumps three times while it beeps.
    missileIndicator: {
      loop: true,
      length: 1.5,
      poses: [0, 0.5, 1].flatMap((time) => [
        [time, { bones: { sign: { scale: 0.8 } }, slots: { sign: { show: "sign" } } }] as const,
        [
          time + 0.15,
          { bones: { sign: { y: -6, scale: 0.92 } }, slots: { sign: { show: "sign" } } },
          "out",
        ] as const,
      ]),
      events: [[0, playSound("audio/flight/signal/edge")]],
    },
  },
  needs: { animations: ["warning_entry", "warning_loop", "warning_end", "missileIndicator"] },
});
