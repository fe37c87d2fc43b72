/*
 * Draws the camp scenery of the lake: tent, fire, canoe and log pile. Each painter works around a
 * ground point near (0, 0) with negative y going up, and paints from back to front, so the order
 * of calls decides what covers what. The exported decorations pair a painter with the room its
 * drawing needs and a set of looks, whose missing fields fall back to the painter's defaults. The
 * tufts of grass come last in most painters and hide where an object meets the ground.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { halo, lamp } from "../../paint/lights.ts";
import { log, post } from "../../paint/materials.ts";
import { along, type Point } from "../../paint/maths.ts";
import { grass } from "../../paint/plants.ts";
import { box, curve, limb, oval, path } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { MOSS } from "./woods.ts";

const CREAM = "#fff3d8";

/**
 * The look object itself has no default, only its fields do, so a plain look has to be {} and
 * cannot be left undefined.
 */
function tent(brush: Brush, { cloth = "#f5574a" }): void {
  brush.form(path("M-20 -172L96 -150L138 0H44Z"), {
    fill: darker(cloth, 0.22),
    depth: 14,
    marks: () => brush.soft(path("M30 -166L62 -160L104 4H70Z"), CREAM, 0.85),
  });
  // A third value of 1 marks a sharp corner, here the peak and the two feet; the points without it
  // are rounded into the sagging sides of the cloth.
  const front = curve(
    [
      [-20, -174, 1],
      [-66, -96],
      [-128, 2, 1],
      [46, 2, 1],
      [10, -96],
    ],
    true,
    0.3,
  );
  brush.form(front, {
    fill: { linear: [-100, -170, 40, 0], stops: [lighter(cloth, 0.25), cloth, darker(cloth, 0.12)] },
    base: cloth,
    depth: 18,
    marks: () => brush.line(path("M-128 -6H50"), CREAM, 12),
  });
  // The opening shares the peak with the front but ends at -68 and 8, well inside the front's feet
  // at -128 and 46, which leaves cloth standing on both sides.
  const inside = path("M-20 -150Q-34 -60 -68 2H8Q-4 -70 -20 -150Z");
  brush.form(inside, {
    fill: downwards(inside, "#4a2f5e", "#7a4a5a", "#ffb45a"),
    base: "#5b3a5e",
    depth: 8,
  });
  brush.form(path("M-20 -152Q-42 -76 -78 2H-48Q-22 -70 -20 -152Z"), {
    fill: lighter(cloth, 0.4),
    depth: 5,
    line: 1.4,
  });
  brush.shine(() => halo(brush, -22, -30, 46, "#ffc24a"));
  lamp(brush, -20, -16, 8, "#ffd36a", 2);
  // The same line is drawn twice, dark at width 7 and then light at 3.6, which leaves a dark edge
  // of 1.7 on each side. Swapping the two would bury the light one.
  brush.line(path("M-20 -174V-186"), "#3a2440", 7);
  brush.line(path("M-20 -174V-186"), "#d29a5e", 3.6);
  brush.line(path("M-100 -54L-142 2M118 -74L146 2"), CREAM, 2.4);
  grass(
    brush,
    [
      [-128, 20],
      [-104, 14],
      [44, 20],
      [58, 14],
      [132, 20],
    ],
    MOSS,
  );
}

/**
 * Room is given as left, up and right of the origin. The ropes reach -142 and 146 and the pole
 * -186, so 150, 196 and 152 leave a little margin; widen it if the drawing grows.
 */
export const tents = decoration("tent", tent, {
  room: [150, 196, 152],
  size: 1.35,
  looks: { red: {}, teal: { cloth: "#2fb0a0" }, gold: { cloth: "#ffb52e" } },
});

/** A flame on (0, -14). Smaller ones shrink towards their foot. */
function flame(size: number): ReturnType<typeof curve> {
  const outline: Point[] = [
    [0, -110, 1],
    [14, -78],
    [34, -60],
    [34, -22],
    [18, 0],
    [-18, 0],
    [-34, -24],
    [-26, -58, 1],
    [-12, -48],
    [-14, -78],
  ];
  // Scaling happens before the shift of 14, so the foot stays at -14 for any size. The tip at -110
  // lands on -124 for size 1 and on -69 for size 0.5.
  return curve(outline.map(([x, y, corner]): Point => [x * size, y * size - 14, corner ?? 0]));
}

function campfire(brush: Brush, { hasPot = false }): void {
  log(brush, [-108, -16], [-60, -22], 15, "#a56b45");
  log(brush, [110, -14], [66, -20], 15, "#a56b45");
  // The far half of the stone ring: y runs from -27 in the middle to about -16 at the ends. It is
  // painted before logs and flames so that they stand in front of it.
  for (const x of [-46, -26, 0, 26, 46])
    brush.form(oval(x, -27 + Math.abs(x) * 0.24, 13, 10), { fill: "#9b8fb4", depth: 6 });
  log(brush, [-30, -8], [26, -34], 9, "#8a5238");
  log(brush, [30, -8], [-24, -34], 9, "#9a5f40");
  brush.form(flame(1), { fill: "#ff7a2a", depth: 5, shade: 0 });
  brush.shine(() => {
    halo(brush, 0, -62, 78, "#ff9a3a", 0.7);
    // Sizes go from large to small because each flame covers the middle of the one before it and
    // leaves only a rim of the outer colour.
    for (const [size, colour] of [
      [1, "#ff7a2a"],
      [0.76, "#ffb21f"],
      [0.5, "#ffe96a"],
      [0.28, "#ffffff"],
    ] as const)
      brush.soft(flame(size), colour, 1, 0.3);
  });
  // The near half of the ring bends the other way, from 2.4 near the middle up to -2.6 at x = -56,
  // and is painted over the foot of the fire to close the circle around it.
  for (const x of [-56, -32, -6, 20, 46])
    brush.form(oval(x, 3 - Math.abs(x) * 0.1, 14.5, 11), { fill: "#b3a8c8", depth: 7 });
  if (hasPot) {
    brush.line(path("M-64 0L0 -142L64 0"), "#3a2440", 8);
    brush.line(path("M-64 0L0 -142L64 0"), "#b07a4c", 4.6);
    const pot: Point[] = [
      [-26, -96, 1],
      [26, -96, 1],
      [24, -70],
      [0, -60],
      [-24, -70],
    ];
    brush.form(curve(pot), { fill: "#5b5080", depth: 8 });
  } else {
    brush.line(path("M104 -40L34 -92"), "#3a2440", 5.6);
    brush.line(path("M104 -40L34 -92"), "#c98f5a", 3);
    // Comes after the stick, whose end at (34, -92) lies inside this box and is hidden by it.
    brush.form(box(26, -108, 20, 18, 6), { fill: "#fff6ea", depth: 4 });
  }
}

export const campfires = decoration("campfire", campfire, {
  room: [130, 160, 130, 16],
  looks: { sweets: {}, pot: { hasPot: true } },
});

interface CanoeLook {
  readonly hull?: string;
  readonly trim?: string;
}

function canoe(brush: Brush, { hull = "#e8452f", trim = CREAM }: CanoeLook): void {
  // Each pair of legs crosses like an X. For x = 96 the feet stand at 126 and 66 and the tops at
  // 76 and 116, with the crossing near y = -46, which the hull painted next covers.
  for (const x of [-96, 96])
    for (const side of [-1, 1])
      brush.form(
        limb([
          [x + side * 30, 2, 6],
          [x - side * 20, -78, 5],
        ]),
        {
          fill: side > 0 ? "#b87a4e" : "#a56b45",
          depth: 4,
        },
      );
  const boat = curve([
    [-186, -112, 1],
    [-120, -86],
    [0, -78],
    [120, -86],
    [186, -112, 1],
    [168, -64],
    [110, -40],
    [0, -32],
    [-110, -40],
    [-168, -64],
  ]);
  brush.form(boat, {
    fill: downwards(boat, lighter(hull, 0.25), hull, darker(hull, 0.3)),
    base: hull,
    depth: 16,
    marks: () => {
      // Reaches 190 where the hull ends at 186, so the band of trim has no gap at the tips.
      brush.line(path("M-190 -108Q-100 -76 0 -70Q100 -76 190 -108"), trim, 9);
      brush.soft(box(-30, -80, 60, 50, 0), trim, 0.95);
      brush.soft(path("M0 -64L10 -50L0 -36L-10 -50Z"), hull);
    },
  });
  for (const side of [-1, 1]) {
    brush.form(
      limb([
        [side * 40 - 80, -16, 3.6],
        [side * 40 + 60, -104, 3.6],
      ]),
      { fill: "#d29a5e", depth: 3 },
    );
    brush.form(oval(side * 40 + 70, -110, 10, 20, 0.98), { fill: side > 0 ? trim : "#f3cf94", depth: 5 });
  }
  grass(
    brush,
    [
      [-130, 18],
      [-70, 22],
      [72, 18],
      [124, 24],
    ],
    MOSS,
  );
}

export const canoes = decoration("canoe", canoe, {
  room: [200, 150, 200],
  looks: { red: {}, blue: { hull: "#2b9df0", trim: "#ffffff" }, gold: { hull: "#ffc21f", trim: "#e8452f" } },
});

function logPile(brush: Brush, { hasAxe = false }): void {
  const wood = hasAxe ? "#8a5a48" : "#b0744a";
  // Rows are painted from the bottom up. Four logs centre on -66, -22, 22 and 66 and three on -44,
  // 0 and 44, so each upper log rests between two lower ones.
  for (const [count, y] of [
    [4, -22],
    [3, -58],
    [2, -94],
  ] as const)
    for (const x of along(count, (_, i) => (i - (count - 1) / 2) * 44))
      log(brush, [x, y], [x + 26, y - 12], 21, wood);
  for (const side of [-1, 1]) post(brush, side * 108, 2, 74, 6, "#a56b45");
  if (hasAxe) {
    brush.form(
      limb([
        [16, -110, 3.4],
        [58, -146, 3.4],
      ]),
      { fill: "#e0ac70", depth: 3 },
    );
    // The axe head follows the handle so that it covers the handle's lower end at (16, -110).
    brush.form(path("M4 -128Q14 -118 28 -116L20 -98Q2 -98 -8 -112Z"), { fill: "#c9c5e4", depth: 5 });
  }
  grass(
    brush,
    [
      [-112, 20],
      [-62, 16],
      [0, 18],
      [66, 16],
      [112, 22],
    ],
    MOSS,
  );
}

export const logPiles = decoration("logPile", logPile, {
  room: [130, 172, 130],
  looks: { plain: {}, axe: { hasAxe: true } },
});
