import { trophy } from "../../cast/portraits/props.ts";
import { place } from "../../menus/scenery.ts";
import { downwards } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { halo } from "../../paint/lights.ts";
import { along, item, random } from "../../paint/maths.ts";
import { balloon } from "../../paint/seaside.ts";
import { box, oval, path, star } from "../../paint/shapes.ts";
import { rays, stars } from "../../paint/skies.ts";
import { inked, part, plume, spring, windKey } from "../craft.ts";
import { GOODS } from "../goods.ts";
import { winged } from "../planes.ts";
import { beetle, jackInTheBox, kettle, motherHen, top } from "../toys.ts";
import { bunting, GLAD, paper, racer, type Scene, SOFT, seaside, skyOf, UP } from "./storyCast.ts";

// The key flies off, nobody is angry, and at last she is at the party.

const keyOff: Scene = (brush) => {
  skyOf(brush, ["#3a2290", "#8a4ac0", "#ff9a8a"]);
  rays(brush, 700, 360, 1100, 20, "#ffe27a", { strength: 0.4, seed: 3 });
  cloud(brush, 640, 720, 1100, { seed: 5, light: "#ffdcd8", middle: "#c88ad0", shade: "#7a4ab4" });
  inked(brush, 720, 690, 2, (own) => motherHen(own, { mood: -1, key: 0, open: true }), {
    reach: 320,
    look: { contour: 1.3 },
  });
  inked(brush, 410, 170, 3.1, (own) => own.at(0, 14, 0, 1, () => windKey(own)), {
    turn: -0.8,
    reach: 70,
    look: { contour: 1 },
  });
  brush.line(path("M520 420Q440 360 440 270"), "#ffffff", 12, 0.85);
  for (const [x, y, turn] of [
    [560, 360, 0.4],
    [980, 180, -0.5],
    [1060, 330, 1],
  ] as const)
    inked(brush, x, y, 1.5, (own) => spring(own, [-24, 0], [28, 0], { turns: 4 }), { turn });
  const next = random(4);
  along(22, (_, i) =>
    plume(
      brush,
      340 + next() * 760,
      60 + next() * 380,
      next() * 6,
      1.1 + next() * 0.8,
      item(["#ffffff", "#fff0f6", "#dff0ff"], i),
    ),
  );
  inked(brush, 190, 560, 1.25, (own) => winged(own, "wimbrel", { yaw: 0.5, roll: -0.14, mood: UP }), {
    reach: 290,
    look: { contour: 1.5 },
  });
  inked(brush, 1120, 580, 1.15, (own) => winged(own, "tiger", { yaw: -0.5, roll: 0.14, mood: UP }), {
    reach: 290,
    look: { contour: 1.5 },
  });
};

const forgiven: Scene = (brush) => {
  seaside(brush, 340, 1);
  const sand = path("M-10 450Q600 410 1290 470V740H-10Z");
  brush.soft(sand, downwards(sand, "#ffe9b8", "#f0c07e"));
  brush.soft(oval(850, 676, 260, 28), "#7a3f5a", 0.4, 8);
  inked(brush, 840, 676, 2.05, (own) => motherHen(own, { mood: -1, key: 0 }), {
    reach: 320,
    look: { contour: 1.3 },
  });
  racer(brush, "wimbrel", 400, 690, 1.62, SOFT, "side", 0.06);
  // The hat that makes her a guest.
  inked(
    brush,
    606,
    404,
    1.6,
    (own) => {
      part(own, path("M-30 36L0 -46L32 34Q0 48 -30 36Z"), "#12bdb4", 9, {
        marks: () => own.line(path("M-34 20L38 4M-18 -8L28 -20"), "#ffe45a", 9),
      });
      part(own, star(0, -48, 15, 7.5), "#ffd23f", 4);
    },
    { turn: 0.16, shadow: 0.3 },
  );
  racer(brush, "pig", 150, 700, 1.1, GLAD, "down");
  racer(brush, "panda", 1180, 700, 1.1, SOFT, "side");
  inked(brush, 1010, 160, 1.2, GOODS.LIVES.draw);
  for (const [x, draw] of [
    [1080, top],
    [1000, kettle],
  ] as const)
    inked(brush, x, 700, 0.9, (own) => draw(own, { mood: 0 }), { reach: 110 });
};

const feast: Scene = (brush) => {
  skyOf(brush, ["#1d1660", "#4a2f9a", "#c85aa8", "#ffb47a"]);
  stars(brush, 60, { lowest: 300 });
  for (const [x, y, colour, reach] of [
    [220, 150, "#ff7fb8", 120],
    [1050, 130, "#5fe07a", 130],
    [640, 90, "#ffd23f", 100],
  ] as const) {
    halo(brush, x, y, reach * 1.2, colour, 0.6);
    for (const angle of along(14, (t) => t * Math.PI * 2, true)) {
      brush.at(x, y, angle, 1, () => {
        brush.line(path(`M${reach * 0.35} 0H${reach * 0.85}`), colour, 7);
        brush.soft(oval(reach, 0, 6), "#ffffff");
      });
    }
  }
  const ground = path("M-10 500Q600 460 1290 500V740H-10Z");
  brush.soft(ground, downwards(ground, "#e89a78", "#8a4a78"));
  bunting(brush, [-20, 210], [660, 190], 70, 13);
  bunting(brush, [620, 190], [1300, 210], 70, 13);
  for (const x of [120, 1160]) place(brush, x, 330, 0.7, (own) => balloon(own));
  inked(brush, 640, 584, 1.5, (own) => motherHen(own, { mood: 0, hat: true }), {
    reach: 340,
    look: { contour: 1.4 },
  });
  for (const [x, draw, turn] of [
    [330, beetle, -0.1],
    [944, kettle, 0.1],
    [1232, top, 0.16],
    [48, jackInTheBox, 0],
  ] as const)
    inked(brush, x, 560, 1.1, (own) => draw(own, { mood: 0 }), { turn, reach: 180 });
  for (const [name, x, arms] of [
    ["tiger", 120, "up"],
    ["panda", 290, "side"],
    ["wimbrel", 462, "up"],
    ["bunny", 830, "up"],
    ["corgi", 1000, "side"],
    ["pig", 1166, "up"],
  ] as const)
    racer(brush, name, x, 712, 1.08, GLAD, arms);
  // Cake for all, with the cup on top.
  inked(
    brush,
    646,
    712,
    1.05,
    (own) => {
      for (const [half, y, colour] of [
        [96, 0, "#ff8fc0"],
        [66, -46, "#fff0d2"],
      ] as const) {
        part(own, path(`M${-half} ${y - 46}H${half}V${y}Q0 ${y + 18} ${-half} ${y}Z`), colour, 9, {
          marks: () => {
            own.soft(box(-half, y - 50, half * 2, 16, 0), "#ffffff");
            for (let at = -half; at < half; at += 24) own.soft(oval(at + 12, y - 34, 12, 9), "#ffffff");
          },
        });
      }
      own.at(0, -90, 0, 0.7, () => trophy(own));
    },
    { reach: 200, look: { contour: 2 } },
  );
  paper(brush, 90, 9);
};

export const end: readonly Scene[] = [keyOff, forgiven, feast];
