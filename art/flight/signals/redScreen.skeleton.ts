import { sprite } from "../../paint/picture.ts";
import { box } from "../../paint/shapes.ts";
import { type Pose, skeleton } from "../../workshop.ts";

/** The game turns the picture on its side, shrinks it to 0.67 and stretches it a little. */
const [WIDTH, HEIGHT] = [1024, 1912];
const SCREEN = 0.67;

/**
 * A red glow along the edges of the screen. The middle stays clear, and texts near the edges stay readable. It is
 * redder than the shots of enemies, so that these stand out.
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

/** The strength of the glow after its first flash. It is low, so that shots that come in over the edge are visible. */
const FAINT = 0.22;
const red = (alpha: number): Pose => ({ slots: { glow: { show: "glow", alpha } } });

/** Warns the player that he has few hit points left. */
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
