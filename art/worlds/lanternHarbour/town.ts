/*
 * Draws the things along the quay: gabled houses, market stalls, stacked cargo, a post with a
 * gull, and an anchor. A house is laid out in three dimensions and projected by a `Rig`, while the
 * others are drawn flat with heights counted upwards as negative numbers. Both the stall and the
 * cargo use the same fish. Painting goes from back to front, so the order of the calls replaces
 * any sorting by depth. The exported decorations at the end of each part pair a drawing with its
 * looks.
 */
import { type Brush, rightwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { awning, Wall } from "../../paint/houses.ts";
import { halo, lamp } from "../../paint/lights.ts";
import { barrel, crate, plank } from "../../paint/materials.ts";
import { along, item, lerp, type Point, type Spot } from "../../paint/maths.ts";
import { flower } from "../../paint/plants.ts";
import { Rig } from "../../paint/Rig.ts";
import { box, curve, oval, path } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { LIT } from "./lights.ts";

const TRIM = "#fff3dc";
const DARK_GLASS = "#4a3a7a";

const HALF = 84;
const DEPTH = 140;

/** The upper edges of fronts, from the left corner to the right one. Heights are counted from the eaves. */
const GABLES = {
  stepped: [
    [-HALF, 0],
    [-HALF, 26],
    [-HALF + 26, 26],
    [-HALF + 26, 54],
    [-HALF + 52, 54],
    [-HALF + 52, 82],
    [HALF - 52, 82],
    [HALF - 52, 54],
    [HALF - 26, 54],
    [HALF - 26, 26],
    [HALF, 26],
    [HALF, 0],
  ],
  curved: [
    [-HALF, 0],
    [-HALF + 4, 22],
    [-HALF + 30, 30],
    [-36, 58],
    [-30, 86],
    [0, 98],
    [30, 86],
    [36, 58],
    [HALF - 30, 30],
    [HALF - 4, 22],
    [HALF, 0],
  ],
  pointed: [
    [-HALF - 6, -6],
    [0, 92],
    [HALF + 6, -6],
  ],
} satisfies Record<string, Point[]>;

interface TownhouseLook {
  readonly wall: string;
  readonly roof: string;
  readonly height: number;
  readonly gable: keyof typeof GABLES;
  readonly blind?: string;
}

/** A narrow house whose gable faces the street. */
function townhouse(brush: Brush, { wall, roof, height, gable, blind = "" }: TownhouseLook): void {
  // The ridge is lower than the peak of any gable, 66 against 82, 92 and 98, so the front stands
  // up above the roof behind it. Keep that in mind when a gable is added.
  const ridge = height + 66;
  const rig = new Rig({ yaw: -0.26, pivot: [0, 0, DEPTH / 2] });
  // On this wall x runs along the depth of the house, from 0 at the street to `DEPTH` at the back,
  // and the wall stands at the left edge of the front. `rig` turns the house about the middle of
  // its depth, which brings this side into view.
  const side = new Wall(brush, rig, (x, y) => [-HALF, y, x], darker(wall, 0.08), [
    [0, 0],
    [DEPTH, 0],
    [DEPTH, height],
    [0, height],
  ]);
  // Lifts the gable from the eaves to the real height of the house: with a height of 260, the top
  // step at 82 ends up at 342. The points must run from left to right, because the outline below
  // joins them to the two lower corners in that order.
  const edge: Point[] = GABLES[gable].map(([x, y]): Point => [x, height + y]);
  const front = new Wall(brush, rig, (x, y) => [x, y, -0.5], wall, [[-HALF, 0], ...edge, [HALF, 0]]);
  const window = (face: Wall, x: number, y: number, width: number, isLit: boolean, arch = 0) =>
    face.window(x, y, width, 42, { frame: TRIM, glass: DARK_GLASS, arch, lit: isLit ? LIT : "" });

  const pavement: Spot[] = [
    [-HALF - 16, 0, -14],
    [HALF + 16, 0, -14],
    [HALF + 16, 0, DEPTH],
    [-HALF - 16, 0, DEPTH],
  ];
  brush.form(rig.face(pavement), { fill: "#a88cc0", depth: 4, line: 1 });
  brush.form(side.outline, { fill: side.colour, depth: 12, shade: 0.7 });
  // Rows start at 96 and stay 44 below the eaves, so a height of 260 gives rows at 96 and 170. The
  // remainder decides which windows are dark: 24 + 96 = 120 divides by 3 and stays dark, while the
  // other three of that house are lit.
  for (let y = 96; y < height - 44; y += 74)
    for (const x of [24, 86]) window(side, x, y, 30, (x + y) % 3 !== 0);
  brush.form(rig.face(roofSlope(height, ridge)), {
    fill: lighter(roof, 0.1),
    marks: () => {
      // Five rows of tiles between eaves and ridge. Row 3 of 6 lies halfway up, at x = -48 and
      // height + 28, and the change of 3 up and down from point to point gives the wavy hem.
      for (let row = 1; row < 6; row++) {
        const hem = along(
          15,
          (t, i): Spot => [
            -(HALF + 12) * (1 - row / 6),
            lerp(height - 10, ridge, row / 6) + (i % 2 ? 3 : -3),
            lerp(-6, DEPTH + 8, t),
          ],
        );
        brush.line(rig.face(hem, false), darker(roof, 0.5), 2.2, 0.6);
      }
    },
  });
  brush.form(front.outline, {
    fill: { linear: [0, -height - 90, 0, 0], stops: [lighter(wall, 0.12), wall, darker(wall, 0.16)] },
    base: wall,
    depth: 14,
    shade: 0.7,
  });
  // `slice(1)` shifts the list by one, so `item(edge, i)` is the point just before `to`, and 12
  // points give 11 stones. A stone gets both strokes before the next one begins, so the next dark
  // stroke falls over the end of the last pale one.
  edge.slice(1).forEach((to, i) => {
    const stone = front.shape([item(edge, i), to], false);
    brush.line(stone, "#3a1d4a", 10);
    brush.line(stone, TRIM, 6.4);
  });
  // The little attic window sits at the middle of the gable, 38 above the eaves. With its radius
  // of 12 it needs about 50, and the lowest gable offers 82 there.
  const [atticX, atticY] = rig.project([0, height + 38, 0]);
  brush.form(oval(atticX, atticY, 10, 12), { fill: LIT, lineColour: TRIM, line: 3, depth: 3 });
  brush.shine(() => {
    brush.soft(oval(atticX, atticY, 9, 11), "#ffe9a0");
    halo(brush, atticX, atticY, 30, LIT, 0.5);
  });

  // Counts windows across all rows, not per row, so the dark ones do not line up. Numbers 2, 6 and
  // 10 are dark: a height of 260 has six windows with one dark, and a height of 300 has nine with
  // two dark.
  let count = 0;
  for (let y = 108; y < height - 30; y += 74) {
    brush.form(front.opening(-HALF, y - 22, 2 * HALF, 6), { fill: TRIM, depth: 2, line: 1.2 });
    for (const x of [-62, -16, 30]) {
      window(front, x, y, 32, count++ % 4 !== 2, gable === "curved" ? 10 : 0);
      // Flower boxes belong to the lowest row at 108; the next row is already at 182. The count
      // has gone up by one at this point, so the boxes run pink, yellow, pink.
      if (y > 120) continue;
      const [boxX, boxY] = rig.project([x + 16, y - 5, 0]);
      brush.moved(boxX, boxY, () => flowerBox(brush, count % 2 ? "#ff7fb0" : "#ffe14d"));
    }
  }
  front.door(-60, 0, 36, 62, { colour: gable === "pointed" ? "#3f7fb8" : "#2f9a8a", frame: TRIM, arch: 8 });
  front.window(-8, 18, 74, 44, { frame: TRIM, lit: LIT });
  if (blind) awning(brush, rig, -16, 75, 80, [blind, TRIM], { stripes: 7, out: 34 });
  const [lampX, lampY] = rig.project([-20, 74, 0]);
  lamp(brush, lampX, lampY, 6, "#ffd46a", 5);
  const [chimneyX, chimneyY] = rig.project([-44, height + 62, 90]);
  brush.form(box(chimneyX - 13, chimneyY - 38, 26, 56, 3), { fill: darker(wall, 0.3), depth: 6 });
  brush.form(box(chimneyX - 16, chimneyY - 44, 32, 11, 3), { fill: TRIM, depth: 3 });
}

/**
 * The left half of the roof, which overhangs the wall by 12 at the eaves and drops 10 below its
 * top. As a `const` it has no value until this line has run, so it must stay above any call that
 * draws a house while the module loads.
 */
const roofSlope = (height: number, ridge: number): Spot[] => [
  [-HALF - 12, height - 10, -6],
  [-HALF - 12, height - 10, DEPTH + 8],
  [0, ridge, DEPTH + 8],
  [0, ridge, -6],
];

function flowerBox(brush: Brush, colour: string): void {
  brush.form(box(-19, -5, 38, 10, 3), { fill: "#a5644a", depth: 3 });
  for (const x of [-12, 0, 12]) flower(brush, x, -9, 6.5, colour);
}

export const townhouses = decoration("townhouse", townhouse, {
  room: [150, 420, 140, 52],
  size: 1.5,
  detail: 1.4,
  side: "right",
  looks: {
    red: { wall: "#f0705a", roof: "#4a5a9a", height: 260, gable: "stepped", blind: "#e8452f" },
    blue: { wall: "#4fa8c8", roof: "#5a4a8a", height: 300, gable: "curved", blind: "#2f6fd0" },
    gold: { wall: "#ffc45e", roof: "#b5483f", height: 230, gable: "pointed", blind: "#3fb0a0" },
    pink: { wall: "#f78fa0", roof: "#6a5a9c", height: 270, gable: "stepped" },
  },
});

interface StallLook {
  readonly cloth?: string;
  readonly goods?: "fish" | "fruit" | "flowers";
}

/** One piece of the goods on the counter, at x. */
function ware(brush: Brush, goods: "fish" | "fruit" | "flowers", x: number, i: number): void {
  if (goods === "fish") brush.at(x, -112, 0.2, 0.9, () => fish(brush, i % 2 ? "#8fd8f0" : "#ff9a8a"));
  if (goods === "fruit")
    for (const off of [-7, 7])
      brush.form(oval(x + off, -111, 9), { fill: item(["#ff5a4a", "#ffc23d", "#7fd04a"], i), depth: 4 });
  if (goods === "flowers") {
    brush.form(path(`M${x - 9} -104L${x - 7} -122H${x + 7}L${x + 9} -104Z`), { fill: "#d98a5a", depth: 3 });
    // There are seven pots but three colours, so `item` has to start again from the first colour.
    // The same holds for the fruit above.
    flower(brush, x, -130, 12, item(["#ff7fb0", "#ffffff", "#ffe14d"], i));
  }
}

function fish(brush: Brush, colour: string): void {
  const outline: Point[] = [
    [-22, 0],
    [-6, -9],
    [14, -2],
    [26, -10, 1],
    [24, 10, 1],
    [14, 3],
    [-6, 9],
  ];
  brush.form(curve(outline), {
    fill: colour,
    depth: 5,
    gloss: () => brush.soft(oval(-14, -2, 2.2), INK),
  });
}

function stall(brush: Brush, { cloth = "#e8452f", goods = "fish" }: StallLook): void {
  for (const x of [-122, 116]) brush.form(box(x - 1, -206, 9, 208, 3), { fill: "#b97f52", depth: 4 });
  brush.form(box(-112, -186, 224, 96, 4), { fill: "#5a3a6a", depth: 8 });
  brush.shine(() => {
    brush.soft(box(-110, -172, 220, 66, 4), {
      radial: [0, -180, 8, 0, -160, 130],
      stops: ["rgba(255,214,110,.95)", "rgba(255,150,70,.5)", "rgba(90,50,120,.1)"],
    });
    halo(brush, 0, -140, 140, "#ffb84a", 0.3);
  });
  plank(brush, -130, -92, 260, 92, "#c98a58", { planks: 4, radius: 5 });
  brush.form(box(-138, -102, 276, 15, 5), { fill: "#e8b474", depth: 4 });
  for (let i = 0; i < 7; i++) ware(brush, goods, -96 + i * 32, i);
  // Eight strips of 37 cover the stall from -148 to 148. The factor 0.86 narrows the upper edge to
  // about -127 to 127, which makes the awning lean outwards. They come after the posts and hide
  // the upper ends, and the lamps are painted last so that they hang in front.
  for (let i = 0; i < 8; i++) {
    const [from, to] = [-148 + i * 37, -111 + i * 37];
    const strip = path(`M${from * 0.86} -248H${to * 0.86}L${to} -196Q${(from + to) / 2} -174 ${from} -196Z`);
    brush.form(strip, { fill: i % 2 ? TRIM : cloth, depth: 7, line: 1.4 });
  }
  for (const x of [-70, 0, 70]) lamp(brush, x, -168, 7, "#ffd46a", 3);
}

export const stalls = decoration("stall", stall, {
  room: [156, 254, 156],
  looks: {
    fish: {},
    fruit: { cloth: "#2f8fd8", goods: "fruit" },
    flowers: { cloth: "#8a5ad0", goods: "flowers" },
  },
});

interface CargoLook {
  readonly hasFish?: boolean;
  readonly hasNet?: boolean;
}

function cargo(brush: Brush, { hasFish = false, hasNet = false }: CargoLook): void {
  barrel(brush, -84, 0, 1.2, { colour: "#b0683f" });
  crate(brush, 4, -2, 76);
  crate(brush, 78, 2, 56, 52, "#c98a58");
  // The fish lie where the top crate would be. They turn from -0.5 to 0.5 in steps of 0.25, and
  // the second and fourth lie 9 higher, so the five look like a loose heap.
  if (hasFish) {
    for (let i = 0; i < 5; i++)
      brush.at(-26 + i * 15, -84 - (i % 2) * 9, -0.5 + i * 0.25, 1, () =>
        fish(brush, i % 2 ? "#8fd8f0" : "#c9c5f0"),
      );
  } else crate(brush, -4, -78, 56, 50, "#dca56c");
  // The net does not depend on the fish, so a look could have both. It is painted last because it
  // hangs over the crates on the right.
  if (!hasNet) return;
  const net = curve([
    [34, -52],
    [60, -92],
    [104, -88],
    [124, -50],
    [118, -22],
    [80, -34],
  ]);
  brush.form(net, {
    fill: "#5fb0a8",
    depth: 8,
    // Two sets of slanting lines cross to form the mesh. They start above the net at -110 and end
    // below it at -10, and reach past it on both sides, so no corner is left empty.
    marks: () => {
      for (let i = -6; i < 14; i++)
        brush.line(path(`M${30 + i * 10} -110l50 100M${130 - i * 10} -110l-50 100`), "#2f6f7a", 1.8, 0.7);
    },
  });
  brush.form(oval(112, -26, 10), { fill: "#ff8a3a", depth: 4 });
}

export const cargoes = decoration("cargo", cargo, {
  room: [120, 150, 136],
  looks: { crates: {}, fish: { hasFish: true }, net: { hasNet: true } },
});

/** An iron post for the ropes of ships. A gull rests on it. */
function bollard(brush: Brush): void {
  const iron = curve(
    [
      [-34, 3, 1],
      [-28, -64],
      [-40, -78],
      [-34, -96],
      [34, -96],
      [40, -78],
      [28, -64],
      [34, 3, 1],
    ],
    true,
    0.4,
  );
  brush.form(iron, { fill: rightwards(iron, "#8f86cc", "#5b5098", "#3a3270"), base: "#5b5098", depth: 12 });
  // Three turns of rope, 11 apart. A turn is deeper than that, so the upper ones, painted later,
  // overlap those below. They reach 36 to each side, a little wider than the iron there, and so
  // seem to go round it.
  for (const y of [-26, -37, -48]) {
    const rope: Point[] = [
      [-36, y],
      [0, y + 7],
      [36, y],
      [36, y + 10],
      [0, y + 17],
      [-36, y + 10],
    ];
    brush.form(curve(rope), {
      fill: "#f0d4a0",
      depth: 4,
      marks: () => {
        for (let i = -4; i < 5; i++) brush.line(path(`M${i * 9} ${y - 6}l-6 26`), "#b98a5a", 2, 0.7);
      },
    });
  }
  // The gull's feet end 2 below its origin, so -98 puts them on the flat top of the iron at -96.
  brush.moved(4, -98, () => gull(brush));
}

function gull(brush: Brush): void {
  const body = curve([
    [-44, -20, 1],
    [-16, -36],
    [12, -34],
    [16, -58],
    [32, -62],
    [40, -50],
    [34, -24],
    [14, -8],
    [-14, -8],
  ]);
  const wing = curve([
    [-46, -22],
    [-10, -32],
    [8, -22],
    [-12, -12],
  ]);
  brush.form(body, { fill: "#ffffff", depth: 9, marks: () => brush.soft(wing, "#9a94c8", 1, 0.4) });
  brush.form(path("M39 -54L54 -48L38 -45Z"), { fill: "#ffb21f", depth: 2 });
  brush.soft(oval(31, -52, 2.8), INK);
  brush.line(path("M-4 -8V2M8 -8V2"), "#ff8a2a", 3.4);
}

export const bollards = decoration("bollard", bollard, { room: [48, 164, 64], looks: { gull: {} } });

function anchor(brush: Brush): void {
  const iron = path("M0 -150V-20M-34 -116H34M-64 -58Q-54 -14 0 -14Q54 -14 64 -58");
  brush.at(0, -6, 0.1, 1, () => {
    // The same path is stroked three times, from wide to narrow: 25 against 19 leaves a dark edge
    // of 3 on both sides, and the thin pale stroke on top is the shine. The flukes and the ring
    // follow, so they cover the ends of these strokes.
    brush.line(iron, INK, 25);
    brush.line(iron, "#6f66a8", 19);
    brush.line(iron, "#a9a2dc", 5, 0.8);
    for (const side of [-1, 1])
      brush.form(path(`M${side * 64} -84L${side * 82} -50L${side * 48} -54Z`), { fill: "#6f66a8", depth: 5 });
    brush.line(oval(0, -162, 13), INK, 13);
    brush.line(oval(0, -162, 13), "#6f66a8", 8);
  });
}

export const anchors = decoration("anchor", anchor, { room: [96, 190, 96], looks: { iron: {} } });
