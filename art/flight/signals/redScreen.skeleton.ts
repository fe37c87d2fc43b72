import { sprite } from "../../paint/picture.ts";
import { box } from "../../paint/shapes.ts";
import { type Pose, skeleton } from "../../workshop.ts";

/** The game lays the picture on its side, shrinks it to 0.67 and stretches it a little. */
const [WIDTH, HEIGHT] = [1024, 1912];
const SCREEN = 0.67;

/**
 * A glow along the edges. Where one plays, the screen stays clear, and what is written near the edges can be read
 * through it. It is redder than the army's shots, which must not fade into it.
 */
const glow = sprite({ width: WIDTH, height: HEIGHT, density: 0.3, finish: null }, (brush) => {
  for (const [inset, blur, strength, colour] of [
    [40, 26, 0.42, "#e8102a"],
    [7, 5, 0.9, "#ff3a2e"],
  ] as const) {
    const [x, y] = [WIDTH / 2 - inset / SCREEN, HEIGHT / 2 - inset / SCREEN];
    const frame = box(-WIDTH, -HEIGHT, 2 * WIDTH, 2 * HEIGHT, 0);
    frame.addPath(box(-x, -y, 2 * x, 2 * y, 90 / SCREEN));
    brush.ctx.save();
    brush.ctx.globalAlpha = strength;
    brush.blur(blur / SCREEN);
    brush.ctx.fillStyle = colour;
    brush.ctx.fill(frame, "evenodd");
    brush.ctx.restore();
  }
});

/** What stays: shots that come in over the edge are seen through it. */
const FAINT = 0.22;
const red = (alpha: number): Pose => ({ slots: { glow: { show: "glow", alpha } } });

/** Few hit points are left. */
export const redScreen = skeleton("Images/GUI/Red_screen_image/redScreen", {
  bones: { glow: {} },
  slots: [{ name: "glow", picture: glow, hidden: true }],
  animations: {
    hp_enter: {
      poses: [
        [0, red(0)],
        [0.08, red(1), "out"],
        [0.4, red(FAINT)],
      ],
    },
    hp_loop: {
      loop: true,
      length: 1.2,
      poses: [
        [0, red(FAINT)],
        [0.2, red(0.55), "out"],
        [0.7, red(FAINT)],
      ],
    },
    hp_exit: {
      poses: [
        [0, red(FAINT)],
        [0.4, red(0)],
      ],
    },
  },
  needs: { animations: ["hp_enter", "hp_loop", "hp_exit"] },
});
