import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { along, item, random, TURN } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { type Path2D, path } from "../../paint/shapes.ts";
import { type Animation, skeleton } from "../../workshop.ts";

/** So many times as long as wide does the game stretch the picture, to the reach of the blast. */
const STRETCH = 3.5;
const PAPER = ["#ffd23f", "#ff5a3c", "#56c53a", "#ffffff", "#38b4f5", "#ff7fb8"];
const GOLD = ["#ffd23f", "#ffffff", "#ffae1f"];

/** A scrap of paper that is square once it is stretched. */
function scrap(x: number, y: number, turn: number, half: number): Path2D {
  const corners = along(
    4,
    (t) => {
      const angle = turn + t * TURN;
      return `${x + (Math.cos(angle) * half) / STRETCH} ${y + Math.sin(angle) * half * 0.8}`;
    },
    true,
  );
  return path(`M${corners.join("L")}Z`);
}

/** Confetti flies out to the right, the farther the wider. */
function cone(brush: Brush, colours: readonly string[]): void {
  const next = random(7);
  for (let i = 0; i < 64; i++) {
    const far = 14 + 80 * Math.sqrt(next());
    const y = (next() * 2 - 1) * far * 0.42;
    const [turn, half] = [next() * TURN, 6 + next() * 4];
    brush.soft(scrap(far, y, turn, half + 3.4), INK);
    brush.soft(scrap(far, y, turn, half), item(colours, i));
  }
}

const room = { width: 120, height: 110, anchor: [10, 55], density: 4, finish: null } as const;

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
        plain: { picture: sprite(room, (brush) => cone(brush, PAPER)) },
        golden: { picture: sprite(room, (brush) => cone(brush, GOLD)) },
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
