import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { sprite } from "../../paint/picture.ts";
import { path } from "../../paint/shapes.ts";
import { type Animation, skeleton } from "../../workshop.ts";
import { OURS } from "./family.ts";

/** Seven streaks that fan out to the right. The game stretches them to the reach of the blast. */
function cone(brush: Brush, colours: readonly [edge: string, heart: string]): void {
  for (const turn of [-0.42, -0.28, -0.14, 0, 0.14, 0.28, 0.42]) {
    const [x, y] = [Math.cos(turn), Math.sin(turn)];
    const far = 92 - Math.abs(turn) * 40;
    const streak = path(
      `M${x * 10} ${y * 10}L${x * far - y * 4.5} ${y * far + x * 4.5}Q${x * (far + 7)} ${y * (far + 7)} ${x * far + y * 4.5} ${y * far - x * 4.5}Z`,
    );
    brush.line(streak, INK, 3);
    brush.soft(streak, { linear: [0, 0, far, 0], stops: colours });
  }
}

const room = { width: 120, height: 110, anchor: [10, 55], density: 2, finish: null } as const;

/** It bursts out of the muzzle and thins out on its way. */
const blast = (name: string, size: number): Animation => ({
  length: 0.24,
  poses: [
    [0, { bones: { cone: { scaleX: 0.3, scaleY: 0.6 * size } }, slots: { cone: { show: name } } }],
    [0.08, { bones: { cone: { scaleY: size } }, slots: { cone: { show: name } } }, "out"],
    [
      0.24,
      { bones: { cone: { x: 12, scaleY: size * 1.1 } }, slots: { cone: { show: name, alpha: 0 } } },
      "in",
    ],
  ],
});

export const blasts = skeleton("Images/GameObjects/Bullets/shotGunBullets", {
  bones: { cone: {}, vfx: { x: 8 }, bloodBone: { x: 60 } },
  slots: [
    {
      name: "cone",
      parts: {
        plain: { picture: sprite(room, (brush) => cone(brush, ["#ffffff", OURS.glow])) },
        golden: { picture: sprite(room, (brush) => cone(brush, ["#ffffff", "#ffc21f"])) },
      },
      show: null,
    },
    {
      name: "reach",
      bone: "root",
      box: [
        [6, -6],
        [92, -38],
        [100, 0],
        [92, 38],
        [6, 6],
      ],
    },
    { name: "boundingbox", bone: "root", box: [-10, -10, 10, 10] },
  ],
  animations: { shotGun: blast("plain", 1), shotGun_CR: blast("golden", 1.15) },
  needs: {
    animations: ["shotGun", "shotGun_CR"],
    bones: ["bloodBone", "vfx"],
    boxes: ["reach", "boundingbox"],
  },
});
