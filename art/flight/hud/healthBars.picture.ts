import type { Brush } from "../../paint/Brush.ts";
import { alpha, INK } from "../../paint/colour.ts";
import { dropShadow, medal, rimmed } from "../../paint/panels.ts";
import { box, oval, path } from "../../paint/shapes.ts";
import { captain } from "../boss/captainClaw.skeleton.ts";
import { clock } from "../boss/grandfatherTick.skeleton.ts";
import { henHead } from "../boss/head.ts";
import { paintToy } from "../toys/Toy.ts";
import { shown } from "./shown.ts";

const BAR = "Images/GUI/HealthBar";

/**
 * The tube with the boss's hit points, at the right edge of the screen. It reaches from `top` to `foot`, seen from the
 * middle of its frame.
 */
const TUBE = { width: 30, top: -130, foot: 170 } as const;
const glass = (more = 0) =>
  box(
    -TUBE.width / 2 - more,
    TUBE.top - more,
    TUBE.width + 2 * more,
    TUBE.foot - TUBE.top + 2 * more,
    13 + more,
  );
const tall = [TUBE.width, TUBE.foot - TUBE.top] as const;
const middle = [TUBE.width / 2, -TUBE.top] as const;

function frame(brush: Brush): void {
  const neck = box(-9, -182, 18, 50, 4);
  brush.line(neck, INK, 5);
  brush.soft(neck, { linear: [-9, 0, 9, 0], stops: ["#fff3a0", "#ffcb2e", "#d9801a"] });
  dropShadow(brush, glass(6));
  rimmed(brush, glass(6), 3, "#ffcb2e", 2.5);
  brush.soft(glass(), "#000000", 1, 0, "destination-out");
  brush.soft(glass(), "#1a0d4a", 0.06);
  brush.line(glass(), INK, 2.4);
  for (let y = TUBE.foot - 50; y > TUBE.top + 10; y -= 50)
    brush.line(path(`M${-TUBE.width / 2} ${y}h9`), INK, 2.4, 0.7);
  brush.soft(box(-TUBE.width / 2 + 5, TUBE.top + 10, 4.4, 270, 3), "#ffffff", 0.5, 0.6);
}

/** The filling is white, because the game dyes it with the colour of each layer. */
const filling = (brush: Brush) =>
  brush.form(glass(), {
    fill: { linear: [-TUBE.width / 2, 0, TUBE.width / 2, 0], stops: ["#ffffff", "#f2f2f2", "#c4c4c4"] },
    base: "#ffffff",
    depth: 7,
    line: 0,
    shade: 0.3,
  });

/** The face of a boss. `bossIcon` is for all bosses without a face of their own here. */
const face = (name: string, y: number, size: number, draw: (brush: Brush) => void) =>
  shown(`${BAR}/${name}.png`, [66, 66], [33, 33], (brush) =>
    brush.inside(oval(0, 0, 29), () => brush.at(0, y, 0, size, () => draw(brush))),
  );

/**
 * The parts of the boss's bar. His face is on a medal 33 pixels above the frame, and the glow behind it gets paler as
 * he gets weaker.
 */
export const bossBar = [
  shown(`${BAR}/framebg.png`, tall, middle, (brush) => brush.soft(glass(), "#1a0d4a")),
  shown(`${BAR}/fill.png`, tall, middle, filling),
  shown(`${BAR}/hpbarframe.png`, [64, 364], [32, 182], frame),
  shown(`${BAR}/skullFrame.png`, [84, 84], [42, 42], (brush) => medal(brush, 0, 0, 36, { face: "#ffe0ee" })),
  shown(`${BAR}/redGlowOfEnemy.png`, [66, 66], [36, 33], (brush) =>
    brush.soft(oval(0, 0, 28), {
      radial: [0, 0, 8, 0, 0, 28],
      stops: [alpha("#ff2f5e", 0.9), alpha("#ff2f5e", 0.55)],
    }),
  ),
  face("bossIcon", 5, 0.44, henHead),
  face("captainClaw", -2, 0.27, (brush) => paintToy(brush, captain)),
  face("grandfatherTick", 1, 0.28, (brush) => paintToy(brush, clock)),
];

/** The little bar over a toy. */
const SMALL = { width: 64, height: 10 } as const;
const small = (inset: number) =>
  box(
    -SMALL.width / 2 + inset,
    -SMALL.height / 2 + inset,
    SMALL.width - 2 * inset,
    SMALL.height - 2 * inset,
    SMALL.height / 2 - inset,
  );
const room = [SMALL.width + 4, SMALL.height + 4] as const;
const centre = [room[0] / 2, room[1] / 2] as const;

export const smallBar = [
  shown(`${BAR}/smallBar.png`, room, centre, (brush) => {
    brush.line(small(0), INK, 3);
    brush.soft(small(0), "#3a2490");
  }),
  shown(`${BAR}/smallFill.png`, [SMALL.width, SMALL.height], [SMALL.width / 2, SMALL.height / 2], (brush) => {
    brush.soft(small(1), { linear: [0, -4, 0, 4], stops: ["#ffb02e", "#ff5a4a"] });
  }),
  shown(`${BAR}/smallBar_outline.png`, room, centre, (brush) => {
    brush.line(small(0), "#ffffff", 1.2, 0.9);
    brush.soft(box(-SMALL.width / 2 + 4, -3, SMALL.width - 8, 2, 1), "#ffffff", 0.6);
  }),
];
