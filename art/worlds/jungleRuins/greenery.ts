/*
 * Paints the jungle plants and wraps five of them as decorations that the level can place. The
 * painters work around (0, 0), with negative y above the ground, and go from back to front because
 * later strokes cover earlier ones. The small parts for moss, vines and tufts are shared by the
 * larger plants and by the ruins. Variation comes from index formulas and fixed seeds, so changing
 * a count or a seed changes the look of a plant.
 */
import { type Brush, rightwards } from "../../paint/Brush.ts";
import { type Ball, crown } from "../../paint/clouds.ts";
import { contour, darker, lighter } from "../../paint/colour.ts";
import { lightPool } from "../../paint/lights.ts";
import { along, clamp, item, lerp, type Point, random } from "../../paint/maths.ts";
import { flower, grass, leaves, standing, trunk } from "../../paint/plants.ts";
import { curve, oval, path, points, tube } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";

/**
 * One pad in unit size, from -1 to 1 across and from 0.8 above the edge to 1 below it. moss()
 * scales it, so a half width of 16 gives a pad 32 wide.
 */
const PAD = points("-1 0!, -0.6 -0.6, 0 -0.8, 0.6 -0.5, 1 0!, 0.6 0.7, 0.3 0.2, 0 1, -0.4 0.3, -0.7 0.6");

/** Pads of moss that hang over an edge. Each is [x, y, half its width, its height]. */
export function moss(
  brush: Brush,
  pads: readonly (readonly [x: number, y: number, half: number, height?: number])[],
): void {
  // Without a height, a pad gets half of its half width: 16 gives 8, which reaches 6.4 above y and
  // 8 below it.
  for (const [x, y, half, height = half * 0.5] of pads) {
    const pad = PAD.map(([across, down, corner]): Point => [x + across * half, y + down * height, corner]);
    brush.form(curve(pad), { fill: "#7fbf3f", depth: 4, line: 1.2 });
  }
}

/** A vine that hangs from (x, y). It can have a flower at its end. */
export function vine(
  brush: Brush,
  x: number,
  y: number,
  length: number,
  { blossom = "", sway = 6, width = 4 } = {},
): void {
  const colour = "#4fa83f";
  // The factor t lets the sway grow from nothing at the top, so the vine stays fixed at (x, y).
  // Adding x inside the sine gives vines at different places different bends without a random
  // source.
  const knots = along(9, (t, i): Point => [x + Math.sin(i * 0.9 + x) * sway * t, y + length * t]);
  const stem = curve(knots, false);
  // The wider dark line goes first and shows 1.5 units on both sides of the green one as an
  // outline.
  brush.line(stem, "#1f4a34", width + 3);
  brush.line(stem, colour, width);
  const leaf = path("M0 0C6 -9 18 -9 24 0C18 8 7 7 0 0Z");
  // The first knot is the point where the vine hangs, so it gets no leaf. The others carry leaves
  // on alternating sides, and every third leaf, starting with the first, is lighter.
  knots.slice(1).forEach(([leafX, leafY], i) => {
    const side = i % 2 ? -1 : 1;
    const look = { fill: i % 3 ? colour : lighter(colour, 0.3), depth: 3, line: 1.1 };
    brush.at(leafX, leafY, side * 0.6, side, () => brush.form(leaf, look), 1);
  });
  const [endX, endY] = item(knots, -1);
  // An empty blossom means no flower.
  if (blossom) flower(brush, endX, endY + 6, 11, blossom);
}

/**
 * A look may leave out any field, and the painter then uses its own default. Only giant() reads
 * seed.
 */
interface GreenLook {
  readonly tone?: string;
  readonly blossom?: string;
  readonly seed?: number;
}

const BARK = "#9a643f";

/** A broad tree with roots like walls. Its vines hang low. */
function giant(brush: Brush, { tone = "#3fae4a", blossom = "#ff8a3a", seed = 2 }: GreenLook): void {
  standing(brush, () => {
    // The long roots come first, so the short ones stand in front of them.
    for (const [side, reach] of [
      [-1, 96],
      [1, 104],
      [-1, 50],
      [1, 54],
    ] as const) {
      // The root is drawn to the right and flipped for the left side. Its foot is 44 wide, so the
      // shortest root, with a reach of 50, comes back to x = 6.
      const root = path(
        `M10 -210Q16 -110 ${reach * 0.72} -34Q${reach * 0.86} -14 ${reach} 8H${reach - 44}L14 -40Z`,
      );
      // Light comes from the left, so roots on that side are lighter than the bark and those on
      // the right are darker.
      const fill = side < 0 ? lighter(BARK, 0.1) : darker(BARK, 0.16);
      brush.flipped(side, () => brush.form(root, { fill, depth: 10 }));
    }
  });
  trunk(
    brush,
    [
      [0, 8, 40],
      [-4, -160, 27],
      [4, -360, 23],
      [-4, -540, 20],
    ],
    BARK,
    9,
  );
  brush.form(tube("0 -400 14, 70 -470 12, 130 -520 9"), { fill: darker(BARK, 0.1), depth: 8 });
  brush.form(tube("-2 -380 14, -78 -440 12, -140 -480 9"), { fill: BARK, depth: 8 });
  // The vines come before the leaves, so the crown can cover the points from which they hang.
  for (const [x, y, length] of [
    [-200, -500, 220],
    [-130, -480, 130],
    [90, -500, 170],
    [200, -520, 250],
    [150, -500, 110],
    [-60, -470, 190],
  ] as const)
    vine(brush, x, y, length, { blossom });
  // Four seeds in a row give the four crowns different shapes within one tree. The list is new on
  // each call, so sorting it in place below changes nothing elsewhere.
  const balls = [
    ...crown(-150, -530, 112, 66, { seed, count: 13, size: 0.42 }),
    ...crown(152, -548, 112, 66, { seed: seed + 1, count: 13, size: 0.42 }),
    ...crown(0, -560, 120, 60, { seed: seed + 3, count: 8, size: 0.6 }),
    ...crown(0, -610, 150, 86, { seed: seed + 2, count: 16, size: 0.4 }),
  ];
  leaves(brush, balls.sort(fromTop), tone, { ticks: 60, seed });
  moss(brush, [
    [-14, -120, 16],
    [12, -240, 14],
    [-10, -330, 12],
  ]);
  tufts(brush, [-86, -60, 70, 96]);
}

/**
 * Y grows downwards, so the highest balls come first in the list and the lowest come last.
 */
const fromTop = (a: Ball, b: Ball) => a[1] - b[1];

/**
 * The second value of a tuft comes from its index and stays between 18 and 29: the first four get
 * 18, 25, 20 and 27. Adding a place at the end leaves the earlier tufts unchanged.
 */
export const tufts = (brush: Brush, places: readonly number[]): void =>
  grass(
    brush,
    places.map((x, i) => [x, 18 + ((i * 7) % 12)] as const),
    "#5fb83f",
  );

export const giants = decoration("jungleGiant", giant, {
  room: [300, 740, 300, 12],
  size: 1.2,
  detail: 1.4,
  looks: {
    green: {},
    lime: { tone: "#7cc23c", blossom: "#ff6fa8", seed: 5 },
    teal: { tone: "#2a9a68", blossom: "#ffc23d", seed: 8 },
  },
});

/** Leaves as large as karts. Each is [turn, length, half width, how light]. */
const LEAVES = [
  [-1.25, 150, 38, -0.16],
  [1.25, 150, 38, -0.2],
  [-0.66, 196, 46, 0],
  [0.7, 190, 46, -0.08],
  [0.02, 236, 52, 0.1],
  [-1.02, 110, 30, 0.16],
  [1.04, 108, 30, 0],
] as const;

function greatLeaves(brush: Brush, { tone = "#43b84f", blossom = "#ff7a3a" }: GreenLook): void {
  // The order of the table is the order of painting: two outer pairs, the tall middle leaf, then
  // two short leaves in front.
  for (const [turn, length, half, light] of LEAVES) {
    // A negative light darkens by its size, so -0.16 becomes darker(tone, 0.16).
    const colour = light < 0 ? darker(tone, -light) : lighter(tone, light);
    // The control points lie outside the leaf. The edge itself reaches about 0.85 of half, so a
    // half of 52 gives a leaf about 44 wide on either side.
    const leaf = path(
      `M0 0C${-half * 0.7} ${-length * 0.2} ${-half * 1.5} ${-length * 0.62} 0 ${-length}C${half * 1.5} ${-length * 0.62} ${half * 0.7} ${-length * 0.2} 0 0Z`,
    );
    const veins = () => {
      brush.line(path(`M0 0V${-length}`), lighter(colour, 0.6), 4, 0.9);
      for (let i = 1; i < 7; i++)
        for (const side of [-half, half]) {
          // Six pairs of veins start at 1/8 to 6/8 of the length, which leaves the tip free. On a
          // leaf 150 long they start between 18.75 and 112.5 from its foot.
          const root = (-length * i) / 8;
          const vein = `M0 ${root}Q${side * 0.6} ${root - length * 0.1} ${side * 1.1} ${root - length * 0.2}`;
          brush.line(path(vein), lighter(colour, 0.5), 2, 0.55);
        }
    };
    const fill = rightwards(leaf, lighter(colour, 0.3), colour, darker(colour, 0.3));
    brush.at(0, 0, turn, 1, () => brush.form(leaf, { fill, base: colour, depth: 11, marks: veins }));
  }
  brush.form(tube("0 -10 4, 4 -70 4, 14 -110 4"), { fill: "#6cba4a", depth: 3 });
  const petal = path("M0 4C-12 -8 -11 -30 0 -42C11 -30 12 -8 0 4Z");
  for (const turn of [-1.5, -0.9, -0.3, 0.3, 0.9, 1.5])
    brush.at(14, -112, turn, 1, () => brush.form(petal, { fill: blossom, depth: 5, line: 1.4 }));
  // This disc comes after the six petals and covers the point where they meet, just above the end
  // of the stalk.
  brush.form(oval(14, -112, 9), { fill: "#ffe14d", depth: 3 });
}

export const leafPlants = decoration("greatLeaves", greatLeaves, {
  room: [156, 246, 156],
  looks: {
    green: {},
    lime: { tone: "#8fd03f", blossom: "#ff5f9e" },
    teal: { tone: "#1f9a7a", blossom: "#ffb21f" },
  },
});

/**
 * Without curl, the young shoots take a lighter form of tone. The default of curl reads tone, so
 * fern() must unpack tone first.
 */
interface FernLook {
  readonly tone?: string;
  readonly curl?: string;
}

/** Arching fronds with round leaflets; young ones are rolled up. */
function fern(brush: Brush, { tone = "#55b845", curl = lighter(tone, 0.3) }: FernLook): void {
  for (const [reach, height, droop, light] of [
    [-140, 96, 60, -0.16],
    [140, 96, 60, -0.2],
    [-104, 140, 40, 0],
    [106, 136, 42, -0.1],
    [-46, 160, 10, 0.08],
    [52, 158, 12, 0],
  ] as const)
    fernFrond(brush, reach, height, droop, light < 0 ? darker(tone, -light) : lighter(tone, light));
  for (const [x, height, way] of [
    [-16, 96, 1],
    [18, 120, -1],
  ] as const) {
    // The roll begins at the tip of the shoot: at i = 0 the cosine is nearly -1 and cancels the
    // 17, which gives x. The radius then shrinks from 17 to 3.8 over a little more than one turn.
    // The sign of way decides to which side it curls.
    const roll = along(12, (_, i): Point => {
      const [angle, radius] = [i * 0.62 + 3.1, 17 - i * 1.2];
      return [x + way * (17 + Math.cos(angle) * radius), -height - Math.sin(angle) * radius];
    });
    const shoot = curve([[x * 0.4, 0], [x * 0.7, -height * 0.6], [x, -height], ...roll], false);
    brush.line(shoot, contour(curl), 10);
    brush.line(shoot, curl, 6.4);
  }
}

function fernFrond(brush: Brush, reach: number, height: number, droop: number, colour: string): void {
  // The sine lifts the frond and the square of t pulls its end down. With height 96 and droop 60,
  // y is about -63 halfway and -31 at the tip.
  const spot = (t: number): Point => [reach * t, droop * t * t - height * Math.sin(t * 1.9)];
  const spine = curve(along(15, spot), false);
  brush.line(spine, contour(colour), 6);
  // Dropping the first two steps keeps the foot of the frond bare.
  for (const t of along(15, (share) => share).slice(2)) {
    // A second point slightly further along gives the direction of the spine. It also works at the
    // tip, because spot() accepts a t above 1.
    const [[x, y], [nextX, nextY]] = [spot(t), spot(t + 0.02)];
    const angle = Math.atan2(nextY - y, nextX - x);
    // Leaflets are longest, at 35, a little before the middle of the frond. At t = 1 they shrink
    // to about 8.8, and the added 5 keeps them from vanishing.
    const length = 30 * Math.sin(Math.PI * clamp(t * 0.86 + 0.1)) + 5;
    for (const side of [-1, 1]) {
      // The product is negative for leaflets on the upper side of the frond, whichever way it
      // leans, so those catch the light.
      const fill = side * reach < 0 ? lighter(colour, 0.16) : darker(colour, 0.1);
      const leaflet = oval(length * 0.52, 0, length * 0.54, 6.4);
      brush.at(x, y, angle + side * 1.15, 1, () => brush.form(leaflet, { fill, depth: 3, line: 1.2 }));
    }
  }
  // The light spine goes over the leaflets and hides where they join.
  brush.line(spine, lighter(colour, 0.5), 2.6);
}

export const ferns = decoration("jungleFern", fern, {
  room: [162, 204, 162],
  looks: { green: {}, lime: { tone: "#9fd84a" }, teal: { tone: "#2fa890", curl: "#c9a0ff" } },
});

/** Trees that meet over the road. */
function leafGate(brush: Brush, { tone = "#2f9f52", blossom = "#ff6fa8" }: GreenLook): void {
  const bark = "#8a5a3c";
  const stem = tube("640 10 66, 610 -180 44, 590 -400 38, 500 -600 32, 320 -700 24, 100 -730 16");
  const furrows = () => {
    for (let i = 0; i < 8; i++)
      brush.line(path(`M${i * 14 + 580} ${-20 - i * 30}q-8 60 4 130`), darker(bark, 0.5), 4, 0.5);
  };
  const look = { fill: bark, depth: 22, line: 2.4, marks: furrows };
  for (const x of [-600, 640]) lightPool(brush, 150, "#053f40", 0.8, x);
  standing(brush, () => {
    // One tree is drawn at positive x and flipped for the other side. Its stem ends at x = 100, so
    // the leaves must close the gap in the middle.
    for (const side of [-1, 1])
      brush.flipped(side, () => {
        brush.form(stem, look);
        brush.form(path("M624 -150Q568 -40 520 10H640Z"), { fill: darker(bark, 0.1), depth: 10 });
        brush.form(path("M656 -150Q682 -40 710 10H640Z"), { fill: darker(bark, 0.1), depth: 10 });
        tufts(brush, [520, 556, 610, 668, 712]);
        moss(brush, [
          [620, -140, 30],
          [600, -300, 26],
          [560, -470, 24],
        ]);
      });
  });
  for (let i = 0; i < 15; i++) {
    const x = i * 80 - 560 + ((i * 37) % 30);
    // This is close to 0 over the middle and grows towards the sides. The vine at x = -560 starts
    // near y = -627 and is about 289 long, while the one at x = 19 starts near -700 and is about
    // 63 long. That keeps the way through open.
    const out = (x / 620) ** 2;
    const length = 44 + ((i * 67) % 90) + out * 300;
    vine(brush, x, out * 90 - 700, length, { blossom: i % 2 ? blossom : "", sway: 12, width: 5 });
  }
  const balls = along(9, (t, i) => {
    const across = t * 2 - 1;
    return crown(across * 610, across * across * 150 - 760, 130, 84, { seed: i + 2, count: 11 });
  }).flat();
  leaves(brush, balls.sort(fromTop), tone, { ticks: 130, under: 0.7 });
  const next = random(5);
  for (let i = 0; i < 22; i++) {
    // The flowers follow the same kind of arch as the crowns: the further from the middle, the
    // lower they sit.
    const x = lerp(-660, 660, next());
    flower(brush, x, (x / 620) ** 2 * 150 - 720 - next() * 70, 17, blossom);
  }
}

export const leafGates = decoration("leafGate", leafGate, {
  room: [800, 880, 800, 30],
  detail: 1,
  side: "across",
  looks: { pink: {}, gold: { tone: "#6fbf3c", blossom: "#ffc23d" } },
});

/** Leaves on the water with a blossom between them. */
function waterLily(brush: Brush, { blossom = "#ff8fc0" }): void {
  const leaf = path("M0 0L34 11C-10 20 -60 12 -60 0C-60 -18 60 -18 60 0Q60 5 52 7Z");
  // The leaves go from back to front. They grow from 0.8 to 1.1, and the same number makes the
  // front leaf the lightest.
  for (const [x, y, size] of [
    [-20, -30, 0.8],
    [84, -16, 0.9],
    [-76, -8, 1],
    [16, 0, 1.1],
  ] as const)
    brush.at(x, y, 0, size, () => brush.form(leaf, { fill: lighter("#4fb848", size - 0.8), depth: 5 }));
  // The outer petals come first and the upright one last. Lightness rises from about 0 at a turn
  // of 1.2 to 0.2 at 0.6 and 0.4 in the middle.
  for (const turn of [-1.2, 1.2, -0.6, 0.6, 0])
    brush.at(10, -4, turn, 1, () =>
      brush.form(path("M0 0Q-24 -30 0 -58Q24 -30 0 0Z"), {
        fill: lighter(blossom, 0.4 - Math.abs(turn) / 3),
        depth: 6,
      }),
    );
}

export const waterLilies = decoration("waterLily", waterLily, {
  room: [140, 66, 142, 26],
  detail: 1.4,
  isGround: true,
  looks: { pink: {}, gold: { blossom: "#ffd23f" } },
});
