/*
 * Draws what lights the harbour: street lamps, strings of lanterns over the road and a lighthouse,
 * together with the arch and the bend sign of this world. Small parts such as a lantern or the
 * lamp room are drawn around their own (0, 0), and the larger drawings move them into place. Solid
 * shapes come first, and the glowing layer follows inside `shine`, so light lies over the thing
 * that gives it. Colours passed in by a look replace the defaults.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { crown } from "../../paint/clouds.ts";
import { alpha, darker, lighter, mix } from "../../paint/colour.ts";
import { halo } from "../../paint/lights.ts";
import { along, item, lerp, type Point } from "../../paint/maths.ts";
import { flower, leaves } from "../../paint/plants.ts";
import { box, curve, oval, path, polygon } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { archOver, bendSign } from "../roadSigns.ts";

/**
 * The boats and the houses of the harbour import this colour too, so a change here recolours their
 * windows as well as the lamps.
 */
export const LIT = "#ffbe45";
const IRON = "#4f4a8a";
const BRASS = "#ffc23d";

export const arch = archOver("harbourArch");
export const sign = bendSign("harbourSign", {
  board: "#4a3aa8",
  arrow: "#ffc23d",
  posts: IRON,
  shines: true,
});

interface LampPostLook {
  readonly isDouble?: boolean;
  readonly basket?: string;
}

/** A six-sided lantern, which hangs from (0, 0) or stands on it. */
function lantern(brush: Brush): void {
  const glass = path("M-17 -46H17L11 0H-11Z");
  brush.form(glass, { fill: LIT, lineColour: "#3a3570", line: 3.6, depth: 6 });
  brush.form(path("M-22 -44L0 -66L22 -44Z"), { fill: IRON, depth: 6 });
  brush.form(oval(0, -68, 4), { fill: BRASS, depth: 2 });
  brush.form(box(-13, -2, 26, 7, 3), { fill: IRON, depth: 3 });
  brush.shine(() => {
    halo(brush, 0, -22, 92, "#ffb84a", 0.85);
    brush.soft(glass, downwards(glass, "#ffffff", "#fff0a8", "#ffc34a"));
    brush.line(path("M0 -46V0"), "#7a4a5a", 2);
  });
}

function lampPost(brush: Brush, { isDouble = false, basket = "" }: LampPostLook): void {
  // A pool of light on the ground, painted first so that the post stands over it. The last
  // argument flattens the round halo: 118 * 0.17 is about 20, and starting at -2 it reaches about
  // 18 below the ground line, which is the fourth number of `room`.
  brush.shine(() => brush.at(0, -2, 0, 1, () => halo(brush, 0, 0, 118, "#ffa24a", 0.5), 0.17));
  const foot = curve(
    [
      [-22, 3, 1],
      [-16, -16],
      [-8, -30],
      [8, -30],
      [16, -16],
      [22, 3, 1],
    ],
    true,
    0.3,
  );
  const pole = box(-5.5, -270, 11, 246, 4);
  brush.form(foot, { fill: IRON, depth: 8 });
  brush.form(pole, {
    fill: rightwards(pole, lighter(IRON, 0.4), IRON, darker(IRON, 0.3)),
    base: IRON,
    depth: 5,
  });
  for (const y of [-60, -180]) brush.form(box(-9, y, 18, 9, 4), { fill: BRASS, depth: 3 });
  if (!isDouble) {
    // The single lantern stands on the pole. Its origin at -268 is just below the pole's top at
    // -270, so no gap shows.
    brush.at(0, -268, 0, 1.1, () => lantern(brush));
    return;
  }
  const arms = path("M-52 -262Q-50 -292 -20 -286Q0 -282 0 -262Q0 -282 20 -286Q50 -292 52 -262");
  brush.line(arms, "#2b1d4a", 9);
  brush.line(arms, lighter(IRON, 0.15), 5.4);
  brush.form(oval(0, -280, 8), { fill: BRASS, depth: 4 });
  for (const side of [-1, 1]) {
    brush.line(path(`M${side * 52} -262V-252`), "#2b1d4a", 4);
    // Here the same lantern hangs. Its knob tops out at -72, which at 0.92 is about -66, so it
    // ends near -254 and meets the short line that comes down from the arm to -252. A new size
    // needs a new height.
    brush.at(side * 52, -188, 0, 0.92, () => lantern(brush));
  }
  // A basket needs the double post, because a single one has already returned above.
  if (!basket) return;
  leaves(brush, crown(0, -150, 34, 24, { count: 8 }), "#4fa85a", { ticks: 4 });
  for (const [x, y] of [
    [-20, -152],
    [-4, -164],
    [14, -156],
    [2, -144],
    [24, -146],
    [-14, -138],
  ] as const)
    flower(brush, x, y, 9, basket);
}

export const lampPosts = decoration("lampPost", lampPost, {
  room: [72, 344, 72, 18],
  glow: 66,
  size: 1.15,
  looks: { single: {}, double: { isDouble: true }, flowers: { isDouble: true, basket: "#ff7fb0" } },
});

interface GarlandLook {
  readonly colours?: readonly string[];
  readonly hasFlags?: boolean;
}

const HALF_SPAN = 560;
/** How high the ropes are tied. If they were lower, they would hide a kart that drives below them. */
const POLE = 640;

/** Lanterns on ropes over the road. */
function garland(brush: Brush, look: GarlandLook): void {
  const { colours = [BRASS, "#ff7f5a", "#ffe98a", "#ff6fa8"], hasFlags = false } = look;
  for (const side of [-1, 1]) {
    const x = side * HALF_SPAN;
    const pole = box(x - 11, -POLE, 22, POLE + 4, 8);
    brush.form(pole, { fill: rightwards(pole, "#8f7fd0", "#5a4a9a", "#3a2f70"), base: "#5a4a9a", depth: 8 });
    for (const y of [-60, -320, -590]) brush.form(box(x - 15, y, 30, 12, 5), { fill: BRASS, depth: 3 });
    brush.form(oval(x, -POLE - 8, 17), { fill: BRASS, depth: 6 });
  }
  // `count` is the number of equal parts of a rope, not of things on it. The loop below skips both
  // ends, so 9 parts carry 8 lanterns and 8 parts carry 7, and nothing hangs on the poles.
  const ropes = [
    { top: 12 - POLE, sag: 104, count: 9 },
    { top: 78 - POLE, sag: 96, count: 8 },
  ];
  ropes.forEach(({ top, sag, count }, row) => {
    // The factor 4t(1 - t) is 0 at both poles and 1 in the middle, so `sag` is the full drop. The
    // upper rope starts at -628, is at -550 a quarter of the way along and at -524 halfway.
    const hang = (t: number): Point => [lerp(-HALF_SPAN, HALF_SPAN, t), top + sag * 4 * t * (1 - t)];
    const rope = polygon(along(41, hang), false);
    brush.line(rope, "#2b1d4a", 6);
    brush.line(rope, "#8a76c0", 2.6);
    for (let i = 1; i < count; i++) {
      const [x, y] = hang(i / count);
      // Adding the row shifts the colours, so the two ropes do not start with the same one. The
      // index goes up to 8, past the end of the colour lists used here, so `item` has to wrap
      // round.
      const colour = item(colours, i + row);
      // Row 0 counts as false, so the upper rope keeps its lanterns even in the look with flags.
      if (hasFlags && row)
        brush.form(path(`M${x - 26} ${y}H${x + 26}L${x} ${y + 46}Z`), { fill: colour, depth: 6 });
      else brush.moved(x, y, () => paperLantern(brush, colour));
    }
  });
}

function paperLantern(brush: Brush, colour: string): void {
  const globe = oval(0, 36, 25, 22);
  brush.line(path("M0 0V14"), "#2b1d4a", 3.4);
  brush.form(globe, { fill: colour, depth: 9 });
  for (const y of [11, 54]) brush.form(box(-9, y, 18, 6, 2), { fill: "#5a3a6a", depth: 2, line: 1.2 });
  brush.shine(() => {
    halo(brush, 0, 36, 80, colour);
    brush.soft(globe, {
      radial: [-3, 32, 1, 0, 36, 27],
      stops: ["#ffffff", mix(colour, "#fff6c0", 0.55), colour],
    });
    for (const bow of [-0.45, 0, 0.45])
      brush.line(path(`M${bow * 22} 17Q${bow * 52} 36 ${bow * 22} 55`), darker(colour, 0.4), 1.6, 0.5);
  });
}

export const garlands = decoration("garland", garland, {
  room: [585, 670, 585],
  side: "across",
  detail: 1.5,
  looks: {
    warm: {},
    red: { colours: ["#ff5a4a", BRASS] },
    flags: { colours: ["#5fd0e8", "#ff8fc0", "#ffe14d"], hasFlags: true },
  },
});

const TOP = -500;

/** The landmark of the harbour. */
function lighthouse(brush: Brush, { stripe = "#e8452f" }): void {
  for (const [x, y, half, height, tone] of [
    [-110, 2, 90, 60, "#6f6494"],
    [100, 4, 96, 56, "#8a7fae"],
    [0, 6, 150, 62, "#9a8fbc"],
  ] as const) {
    const rock = curve(
      [
        [x - half, y, 1],
        [x - half * 0.8, y - height * 0.7],
        [x - half * 0.1, y - height],
        [x + half * 0.7, y - height * 0.75],
        [x + half, y, 1],
      ],
      true,
      0.4,
    );
    brush.form(rock, { fill: tone, depth: 16 });
  }
  brush.form(path(`M-66 -44L-40 ${TOP}H40L66 -44Q0 -30 -66 -44Z`), {
    fill: { linear: [-66, 0, 66, 0], stops: ["#ffffff", "#fff3e4", "#cdb9dc"] },
    base: "#fff3e4",
    depth: 26,
    marks: () => {
      // The bands are 76 high and start 152 apart, so coloured and pale parts are equally tall,
      // and the last one ends exactly at `TOP`, -424 - 76 = -500. Change these numbers together
      // with the height of the tower.
      for (const y of [-120, -272, -424])
        brush.soft(path(`M-90 ${y}Q0 ${y + 20} 90 ${y}V${y - 76}Q0 ${y - 56} -90 ${y - 76}Z`), stripe);
      brush.soft(box(14, TOP - 9, 76, 500, 0), {
        linear: [14, 0, 66, 0],
        stops: ["rgba(60,20,110,0)", "rgba(60,20,110,.4)"],
      });
    },
  });
  for (const [x, y] of [
    [-6, -160],
    [10, -310],
    [-4, -420],
  ] as const) {
    const window = path(`M${x - 10} ${y}V${y - 22}Q${x} ${y - 36} ${x + 10} ${y - 22}V${y}Z`);
    brush.form(window, { fill: LIT, lineColour: "#5b3a7a", line: 3, depth: 4 });
    brush.shine(() => {
      brush.soft(window, "#ffe08a");
      halo(brush, x, y - 14, 36, LIT, 0.6);
    });
  }
  brush.form(path("M-20 -40V-84Q0 -108 20 -84V-40Z"), {
    fill: "#3a7f9a",
    lineColour: "#fff3e4",
    line: 3,
    depth: 6,
  });
  // The lamp room counts its heights from the top of the tower. Its knob ends at -139, so the
  // whole drawing reaches -639, just inside the 640 of `room`.
  brush.moved(0, TOP, () => lampRoom(brush, stripe));
}

function lampRoom(brush: Brush, roof: string): void {
  const glass = box(-30, -82, 60, 68, 6);
  brush.form(box(-60, -16, 120, 18, 6), { fill: "#5b5090", depth: 6 });
  for (const x of [-54, -27, 0, 27, 54])
    brush.form(box(x - 2.5, -44, 5, 30, 2), { fill: "#8a83b2", depth: 2, line: 1.2 });
  brush.form(box(-58, -48, 116, 7, 3), { fill: "#a9a2cc", depth: 3 });
  brush.form(glass, { fill: "#fff0a0", lineColour: "#5b5090", line: 4, depth: 8 });
  const dome = curve(
    [
      [-42, -80, 1],
      [-26, -112],
      [0, -128],
      [26, -112],
      [42, -80, 1],
    ],
    true,
    0.4,
  );
  brush.form(dome, { fill: roof, depth: 12 });
  brush.form(oval(0, -132, 7), { fill: "#ffd23f", depth: 3 });
  brush.shine(() => {
    brush.soft(glass, { radial: [0, -48, 2, 0, -48, 46], stops: ["#ffffff", "#fff6b0", "#ffcf5a"] });
    for (const x of [-10, 10]) brush.line(path(`M${x} -82V-14`), "#7a5a8a", 3);
    for (const [side, strength] of [
      [1, 0.62],
      [-1, 0.5],
    ] as const) {
      // `side` mirrors one shape to both sides. The beam widens from 28 at the glass to 132 at its
      // end, and its colour has faded to nothing at 390, before the shape stops at 400, so no hard
      // edge shows.
      const beam = path(`M${side * 20} -62L${side * 400} -116V16L${side * 20} -34Z`);
      const stops = [
        [0, alpha("#fff3b0", strength)],
        [0.5, alpha("#fff0a8", strength * 0.4)],
        [1, alpha("#fff0a8", 0)],
      ] as const;
      brush.soft(beam, { linear: [0, 0, side * 390, 0], stops }, 1, 5, "screen");
    }
    halo(brush, 0, -48, 130, "#fff0a0", 0.95);
  });
}

/**
 * The beams reach 400 to each side, which is the 160 of `room` plus the 240 of `glow`. Longer
 * beams need a larger glow.
 */
export const lighthouses = decoration("lighthouse", lighthouse, {
  room: [160, 640, 160, 12],
  glow: 240,

  detail: 1,
  side: "left",
  isAfloat: true,
  size: 1.9,
  looks: { red: {}, blue: { stripe: "#3f7fe0" } },
});
