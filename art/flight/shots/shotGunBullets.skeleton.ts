import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { along, item, random, TURN } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { box, path, polygon } from "../../paint/shapes.ts";
import { type Animation, type Pose, skeleton } from "../../workshop.ts";
import { OURS } from "./family.ts";

/** The game stretches the blast by this factor to its reach, so it is painted that much too narrow. */
const STRETCH = 3.5;
const REACH = 78;
/** Half the width of the blast at its far end. */
const SPREAD = 84;

/** The colours of the confetti. Pink is missing, because that is the colour of the enemies' shots. */
const PAPER = ["#ffd93b", "#ffffff", "#56d13a", "#2fc4ff", "#ff8a1f", "#a678ff"];
const GOLD = ["#ffd93b", "#fff3a0", "#ffab1f", "#ffffff"];

/** A handful of confetti, scattered over one section of the blast. */
function handful(brush: Brush, colours: readonly string[], from: number, to: number): void {
  const next = random(Math.round(from * 100) + 7);
  for (const [index, place] of along(13, (t) => from + (to - from) * t).entries()) {
    const x = place * REACH + next() * 5;
    // With these steps, no two pieces land in the same place.
    const side = ((index * 0.618 + from) % 1) * 2 - 1;
    const y = side * SPREAD * (0.2 + 0.72 * place);
    const [turn, long] = [next() * TURN, 20 + next() * 8];
    const piece = index % 5 === 4 ? path("M-20 0Q-13 -15 -5 0T10 0T23 -4") : box(-long / 2, -7, long, 14, 2);
    const colour = item(colours, index);
    const scrap = () => {
      if (index % 5 === 4) {
        brush.line(piece, INK, 7);
        brush.line(piece, colour, 4);
      } else brush.form(piece, { fill: colour, depth: 3, line: 2, lineColour: INK });
    };
    brush.at(x, y, 0, 1 / STRETCH, () => brush.at(0, 0, turn, 1, scrap), 1);
  }
}

/** The puff of air that carries the confetti. It shows how far the blast reaches. */
function breath(brush: Brush): void {
  const cone = polygon([
    [4, -5],
    [REACH * 0.6, -SPREAD * 0.62],
    [REACH * 0.94, -SPREAD * 0.5],
    [REACH, 0],
    [REACH * 0.94, SPREAD * 0.5],
    [REACH * 0.6, SPREAD * 0.62],
    [4, 5],
  ]);
  brush.soft(
    cone,
    { linear: [0, 0, REACH, 0], stops: ["#ffffff", OURS.light, "rgba(184,244,255,0)"] },
    0.6,
    3,
  );
}

const room = { width: 110, height: 200, anchor: [10, 100], density: 2, finish: null } as const;
const HANDFULS = [
  [0.16, 0.5],
  [0.4, 0.78],
  [0.62, 0.94],
] as const;

/** The blast bursts out of the muzzle, and the confetti stays in the air for a moment. */
function blast(name: string, size: number): Animation {
  const layers = ["breath", ...HANDFULS.map((_, index) => `paper${index}`)];
  const pose = (far: number, wide: number, alpha: number): Pose => ({
    bones: Object.fromEntries(
      layers.map((layer, index) => [
        layer,
        { scaleX: far, scaleY: wide * size, x: alpha < 1 ? 2 + index * 2 : 0 },
      ]),
    ),
    slots: Object.fromEntries(layers.map((layer) => [layer, { show: name, alpha }])),
  });
  return {
    length: 0.42,
    poses: [
      [0, pose(0.2, 0.25, 1)],
      [0.1, pose(0.92, 0.9, 1), "out"],
      [0.24, pose(1, 1, 1), "out"],
      [0.42, pose(1.04, 1.12, 0), "in"],
    ],
  };
}

const layer = (name: string, paint: (brush: Brush, colours: readonly string[]) => void) => ({
  name,
  parts: {
    plain: { picture: sprite(room, (brush) => paint(brush, PAPER)) },
    golden: { picture: sprite(room, (brush) => paint(brush, GOLD)) },
  },
  show: null,
});

export const blasts = skeleton("Images/GameObjects/Bullets/shotGunBullets", {
  bones: { breath: {}, paper0: {}, paper1: {}, paper2: {}, vfx: { x: 8 }, bloodBone: { x: 60 } },
  slots: [
    layer("breath", breath),
    ...HANDFULS.map(([from, to], index) =>
      layer(`paper${index}`, (brush, colours) => handful(brush, colours, from, to)),
    ),
    {
      name: "reach",
      bone: "root",
      box: [
        [6, -8],
        [REACH * 0.6, -SPREAD * 0.7],
        [REACH, -SPREAD * 0.8],
        [REACH * 1.06, 0],
        [REACH, SPREAD * 0.8],
        [REACH * 0.6, SPREAD * 0.7],
        [6, 8],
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
