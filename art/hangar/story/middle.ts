import { rays as lightRays, place } from "../../menus/scenery.ts";
import { downwards } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { INK } from "../../paint/colour.ts";
import { palm } from "../../paint/plants.ts";
import { oval, path } from "../../paint/shapes.ts";
import { inked, part, spring } from "../craft.ts";
import { GOODS } from "../goods.ts";
import { winged } from "../planes.ts";
import { beetle, kettle, motherHen, outOfSpring, top } from "../toys.ts";
import { BOLD, GLAD, racer, type Scene, SOFT, seaside, skyOf } from "./storyCast.ts";

// Toys lose their springs in the air; one that fell is wound up gently, and shows the way.

const airFight: Scene = (brush) => {
  skyOf(brush, ["#1c78e8", "#5fb8f8", "#bfeaf8"]);
  cloud(brush, 260, 690, 620, { seed: 8 });
  cloud(brush, 1020, 700, 700, { seed: 5 });
  lightRays(brush, -40, -40, 1400, { count: 18, strength: 0.22 });
  for (const [x, y] of [
    [640, 250],
    [730, 222],
    [820, 196],
    [650, 420],
    [760, 410],
  ] as const)
    inked(brush, x, y, 0.56, (own) => {
      part(own, oval(0, 0, 30), "#b4ee62", 9);
      own.soft(oval(-9, -10, 9, 6), "#ffffff", 0.9, 1);
    });
  inked(brush, 1010, 180, 1.45, (own) => outOfSpring(own), { reach: 120, look: { contour: 1.6 } });
  inked(brush, 930, 420, 1.3, (own) => kettle(own, { mood: 1 }), { reach: 110 });
  inked(brush, 1150, 470, 1.3, (own) => top(own, { mood: 1 }), { turn: 0.3, reach: 130 });
  inked(
    brush,
    1150,
    660,
    1,
    (own) => {
      own.line(path("M0 -60L-60 -130M0 -60L60 -130"), "#fff3da", 3);
      part(own, path("M-78 -126Q0 -214 78 -126Q40 -142 0 -128Q-40 -142 -78 -126Z"), "#ff7fb8", 9);
      beetle(own, { mood: 0 });
    },
    { reach: 220 },
  );
  inked(
    brush,
    380,
    540,
    1.9,
    (own) => winged(own, "wimbrel", { yaw: 0.5, roll: -0.16, pitch: 0.05, mood: BOLD }),
    { reach: 290, look: { contour: 1.2 } },
  );
  inked(brush, 190, 190, 0.9, (own) => winged(own, "tiger", { yaw: 0.5, roll: -0.1, mood: BOLD }), {
    reach: 290,
    look: { contour: 1.7 },
  });
};

const gentle: Scene = (brush) => {
  seaside(brush, 330);
  const sand = path("M-10 440Q600 400 1290 460V740H-10Z");
  brush.soft(sand, downwards(sand, "#ffe9b8", "#f0c07e"));
  place(brush, 1190, 540, 1.3, (own) => palm(own, { seed: 4, lean: -70 }), { reach: 420, shadow: 60 });
  brush.soft(oval(800, 652, 210, 26), "#7a3f5a", 0.4, 8);
  inked(brush, 790, 650, 3.1, (own) => beetle(own, { mood: -1 }), { reach: 110, look: { contour: 1 } });
  for (const [x, y, turn] of [
    [560, 640, 0.4],
    [1040, 600, -0.5],
  ] as const)
    inked(brush, x, y, 1, (own) => spring(own, [-20, 0], [24, 0], { turns: 4 }), { turn });
  racer(brush, "bunny", 420, 672, 1.75, SOFT, "side", 0.08);
  // She holds the key.
  brush.line(path("M690 420A74 74 0 1 1 840 402"), "#ffffff", 13);
  part(brush, path("M826 372L866 404L820 426Z"), "#ffffff", 4, { line: 0 });
  inked(brush, 930, 260, 1.7, GOODS.LIVES.draw, { shadow: 0.3 });
  inked(brush, 1024, 340, 0.8, GOODS.LIVES.draw);
};

const theWay: Scene = (brush) => {
  skyOf(brush, ["#2f86ec", "#8fd4fa", "#fff0cf"]);
  cloud(brush, 300, 700, 620, { seed: 12 });
  cloud(brush, 1060, 700, 640, { seed: 5 });
  inked(brush, 430, 600, 2.1, (own) => winged(own, "bunny", { yaw: 0.3, mood: { ...GLAD } }), {
    reach: 290,
    look: { contour: 1.1 },
  });
  inked(brush, 620, 330, 1.5, (own) => beetle(own, { mood: 0 }), { reach: 100, look: { contour: 1.5 } });
  for (const [x, y, r] of [
    [730, 300, 15],
    [772, 270, 23],
  ] as const) {
    part(brush, oval(x, y, r), "#ffffff", 5, { line: 4, lineColour: INK });
  }
  const balls = [
    [880, 220, 92],
    [980, 150, 104],
    [1110, 150, 108],
    [1180, 240, 92],
    [1090, 310, 104],
    [960, 310, 100],
  ] as const;
  for (const [x, y, r] of balls) brush.soft(oval(x, y, r + 7), INK);
  for (const [x, y, r] of balls) brush.soft(oval(x, y, r), "#ffffff");
  brush.soft(oval(1030, 230, 120, 90), "#ffffff");
  inked(brush, 990, 348, 0.96, (own) => motherHen(own, { mood: -1 }), { reach: 310, look: { contour: 2 } });
  inked(brush, 1144, 246, 0.94, GOODS.LIVES.draw);
};

export const middle: readonly Scene[] = [airFight, gentle, theWay];
