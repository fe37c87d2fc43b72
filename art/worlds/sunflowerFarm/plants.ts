/*
 * Paints the plants, fruit, pumpkins and fences that stand beside the road. A painter works round
 * a foot near the origin, with up as negative y, and goes from back to front, since later shapes
 * cover earlier ones. `decoration` takes the painter with its named looks, whose fields replace
 * the painter's default colours and options. Random details come from fixed seeds, so changing the
 * number or order of draws changes the plants that follow.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { crown } from "../../paint/clouds.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { crate, plank } from "../../paint/materials.ts";
import { along, item, lerp, random, TURN } from "../../paint/maths.ts";
import { blade, flower, grass, leaves, trunk } from "../../paint/plants.ts";
import { curve, limb, oval, path } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { grassPatch } from "../groundCover.ts";

interface SunflowerLook {
  readonly petals?: string;
  readonly eye?: string;
}

/** The head of a sunflower: two rings of petals round seeds in spirals. */
function sunflower(brush: Brush, radius: number, petals: string, eye: string): void {
  // Makes one upright petal, which the caller turns into place round the centre. Its foot lies at
  // 0.4 of the radius and the eye, painted later, reaches 0.52, so the feet are hidden. With a
  // radius of 30 the foot is at 12, the eye's edge at 15.6 and the front petal's tip at 31.8.
  const petal = (colour: string, long: number) => {
    const tip = -radius * long;
    const leaf = path(
      `M${-radius * 0.1} ${-radius * 0.4}C${-radius * 0.3} ${-radius * 0.7} ${-radius * 0.17} ${-radius * 0.95} 0 ${tip}C${radius * 0.17} ${-radius * 0.95} ${radius * 0.3} ${-radius * 0.7} ${radius * 0.1} ${-radius * 0.4}Z`,
    );
    brush.form(leaf, {
      fill: { linear: [0, -radius * 0.4, 0, tip], stops: [darker(colour, 0.16), colour] },
      base: colour,
      line: 1,
      depth: 3,
      shade: 0.6,
    });
  };
  // The darker back ring has 15 petals, is longer and starts 0.2 further round than the front ring
  // of 13, so its tips show beyond and between the front ones.
  for (const turn of along(15, (t) => t * TURN + 0.2, true))
    brush.at(0, 0, turn, 1, () => petal(darker(petals, 0.12), 1.2));
  for (const turn of along(13, (t) => t * TURN, true)) brush.at(0, 0, turn, 1, () => petal(petals, 1.06));
  brush.form(oval(0, 0, radius * 0.52), {
    fill: {
      radial: [-4, -5, 1, 0, 0, radius * 0.55],
      stops: [lighter(eye, 0.2), eye, darker(eye, 0.35)],
    },
    base: eye,
    depth: 7,
    line: 1.3,
    marks: () => {
      for (let i = 0; i < 22; i++) {
        // A step of 2.4 radians is close to the golden angle, and the square root spaces the seeds
        // evenly over the disc. The last seed, 21, lies at about 0.46 of the radius, inside the
        // eye.
        const [angle, far] = [i * 2.4, radius * 0.1 * Math.sqrt(i)];
        brush.soft(oval(Math.cos(angle) * far, Math.sin(angle) * far, 1.7), "#f0a948", 0.7);
      }
    },
  });
}

function sunflowerBush(brush: Brush, { petals = "#ffd02e", eye = "#7a4326" }: SunflowerLook): void {
  // The numbers are the head's x, its height, its radius and its lean. Taller plants come later,
  // so their heads cover the lower ones where they overlap.
  const stems = [
    [-62, 120, 30, -0.25],
    [58, 136, 32, 0.22],
    [-24, 178, 36, -0.1],
    [30, 214, 40, 0.12],
  ] as const;
  for (const [x, height, , lean] of stems) {
    const stem = limb([
      [x * 0.35, 4, 5],
      [x * 0.7, -height * 0.5, 4.4],
      [x, -height + 8, 4],
    ]);
    brush.form(stem, { fill: "#5fae3a", depth: 4 });
    // `up` is the share of the stem's height where a leaf grows, and `side` mirrors the leaf. For
    // the first stem, 0.3 puts it at about x -33.8 and y -36, close to the bent stem, which passes
    // -43.4 at half height.
    for (const [side, up] of [
      [-1, 0.3],
      [1, 0.45],
      [-1, 0.62],
    ] as const)
      brush.at(
        lerp(x * 0.35, x, up),
        -height * up,
        side * 0.5 + lean,
        side,
        () =>
          brush.form(path("M0 2C14 -18 34 -22 52 -8C42 10 18 14 0 2Z"), {
            fill: "#6cc43e",
            depth: 5,
            gloss: () => brush.line(path("M4 0Q24 -8 46 -7"), "#b9ec7c", 1.6, 0.8),
          }),
        1,
      );
  }
  // Heads need a second loop: painted together with their stems, a later stem could cross an
  // earlier head.
  for (const [x, height, radius, lean] of stems) {
    brush.contact(oval(x + 4, -height + 9, radius * 1.1), 0.35, 5);
    brush.at(x, -height, lean, 1, () => sunflower(brush, radius, petals, eye));
  }
  grass(brush, [
    [-44, 22],
    [-30, 30],
    [-14, 20],
    [6, 28],
    [24, 20],
    [40, 27],
  ]);
}

export const sunflowers = decoration("sunflowers", sunflowerBush, {
  room: [125, 270, 125],
  size: 1.2,
  looks: {
    yellow: {},
    orange: { petals: "#ff9a2e", eye: "#6b2f3a" },
    cream: { petals: "#fff0b8", eye: "#b5672c" },
  },
});

interface FruitTreeLook {
  readonly tone?: string;
  /** Without fruit, the tree is in blossom. */
  readonly fruit?: string;
  readonly seed?: number;
}

/**
 * Spots measured from the foot of the tree. They have to stay on the crown, so move them along
 * with the three `crown` calls in `fruitTree`.
 */
const FRUIT_PLACES = [
  [-104, -206],
  [-70, -246],
  [-52, -184],
  [-20, -226],
  [14, -300],
  [-34, -310],
  [44, -252],
  [76, -196],
  [106, -232],
  [20, -182],
  [64, -304],
] as const;

function fruitTree(brush: Brush, { tone = "#5fbb3c", fruit = "", seed = 2 }: FruitTreeLook): void {
  trunk(
    brush,
    [
      [0, 4, 27],
      [2, -60, 18],
      [-2, -150, 15],
      [-6, -230, 10],
    ],
    "#a0633e",
  );
  // The boughs are painted before the leaves, which then cover their ends. The right one is
  // darker, as if the light came from the left.
  for (const side of [1, -1]) {
    const bough = limb([
      [0, -112, 10],
      [side * 35, -154, 8],
      [side * 64, -192, 6],
    ]);
    brush.form(bough, { fill: side > 0 ? "#95593a" : "#b06f45", depth: 6 });
  }
  // Three clumps with different seeds make one crown. Sorting by y puts the highest balls first,
  // because up is negative, and `leaves` receives them in that order.
  const balls = [
    ...crown(-58, -212, 82, 66, { seed }),
    ...crown(62, -208, 84, 68, { seed: seed + 1 }),
    ...crown(2, -286, 96, 76, { seed: seed + 2, count: 14 }),
  ].sort((a, b) => a[1] - b[1]);
  leaves(brush, balls, tone, { ticks: 44, seed, under: 0.45 });
  if (fruit) for (const [x, y] of FRUIT_PLACES) brush.moved(x, y, () => apple(brush, fruit));
  else {
    const next = random(seed);
    for (let i = 0; i < 26; i++) {
      // A blossom sits up and to the left of a ball's centre by 0.3 of its radius, so it stays on
      // the ball and on the side of the light.
      const [x, y, radius] = item(balls, Math.floor(next() * balls.length));
      flower(brush, x - radius * 0.3, y - radius * 0.3, 7, "#fff4f8");
    }
  }
  grass(brush, [
    [-34, 22],
    [-22, 30],
    [26, 28],
    [36, 20],
    [4, 16],
  ]);
}

function apple(brush: Brush, colour: string): void {
  brush.contact(oval(3, 4, 13), 0.3, 3);
  // The middle point at the top, -9, lies lower than its neighbours at -11, which makes the hollow
  // where the leaf sits. The same shape serves for the lemons, in another colour.
  const body = curve([
    [0, -9],
    [10, -11],
    [13, 0],
    [7, 12],
    [-7, 12],
    [-13, 0],
    [-10, -11],
  ]);
  brush.form(body, {
    fill: colour,
    depth: 7,
    line: 1.4,
    gloss: () => brush.soft(oval(-5, -5, 3, 2.4), "#ffffff", 0.9, 0.3),
  });
  brush.form(oval(6, -14, 6, 3, -0.5), { fill: "#3f9a3c", depth: 2, line: 1 });
}

/**
 * The blossom look sets no fruit, so `fruitTree` takes the branch with the flowers, and its pink
 * tone colours the crown itself.
 */
export const fruitTrees = decoration("fruitTree", fruitTree, {
  room: [172, 384, 172],
  size: 1.45,
  detail: 1.5,
  looks: {
    apples: { fruit: "#f5402f" },
    lemons: { fruit: "#ffd23f", tone: "#8ccf3e", seed: 4 },
    blossom: { tone: "#ffb3cd", seed: 6 },
  },
});

interface CropLook {
  readonly heads?: string;
  readonly stalks?: string;
  /**
   * Chooses a pointed ear in place of a round head.
   */
  readonly isGrain?: boolean;
}

/** The edge of a field. It is as high as a kart. */
function fieldEdge(brush: Brush, { heads = "#f2c23e", stalks = "#d9a83a", isGrain = false }: CropLook): void {
  const next = random(1);
  // The plants spread from -146 to 146, with up to 8 more to the right, and stand 62 to 96 high. A
  // `t` of 0.25 gives -73 before the random part.
  const plants = along(46, (t) => ({
    x: (t * 2 - 1) * 146 + next() * 8,
    y: next() * 8,
    height: 62 + next() * 34,
  }));
  // Plants further down the picture are nearer, so they are painted last. The draws for lean and
  // colour follow the sort, so they depend on the sorted order too.
  for (const { x, y, height } of plants.sort((a, b) => a.y - b.y)) {
    // The lean runs from -7.2 to 10.8, so more plants bend right than left, as in a light wind.
    const lean = (next() - 0.4) * 18;
    const colour = next() > 0.4 ? heads : lighter(heads, 0.3);
    const top = x + lean;
    const ear = curve([
      [top - 6, -height + 14],
      [top - 7, -height - 6],
      [top + 1, -height - 24],
      [top + 8, -height - 4],
      [top + 5, -height + 14],
    ]);
    brush.moved(0, y - 6, () => {
      // The stalk gets 0.8 of the height and 0.6 of the lean, so that its tip ends under the head
      // painted next.
      blade(brush, x, height * 0.8, lean * 0.6, stalks, 4.4);
      brush.form(isGrain ? ear : oval(top, -height, 10, 9), { fill: colour, depth: 5, line: 1.3 });
    });
  }
}

export const crops = decoration("crops", fieldEdge, {
  room: [170, 132, 170],
  looks: {
    wheat: { isGrain: true },
    lavender: { heads: "#b48af0", stalks: "#7fb85a" },
    poppies: { heads: "#f5503a", stalks: "#6cba48" },
  },
});

function pumpkin(brush: Brush, x: number, y: number, radius: number, colour: string): void {
  // The outer ribs come first and the middle one last, so the ribs overlap towards the front. The
  // widest pair reaches 0.62 + 0.5 = 1.12 radii from the centre.
  for (const [across, wide] of [
    [-0.62, 0.5],
    [0.62, 0.5],
    [-0.32, 0.56],
    [0.32, 0.56],
    [0, 0.5],
  ] as const) {
    // The centre lies as far above `y` as the rib is half high, so the pumpkin stands on `y`. A
    // radius of 42 gives a body of about 64.
    const rib = oval(x + across * radius, y - radius * 0.76, radius * wide, radius * 0.76);
    brush.form(rib, {
      fill: downwards(rib, lighter(colour, 0.2), colour, darker(colour, 0.22)),
      base: colour,
      depth: radius * 0.3,
      line: 1.2,
    });
  }
  const stalk = limb([
    [x, y - radius * 1.42, 5],
    [x + 3, y - radius * 1.7, 4],
    [x + 10, y - radius * 1.86, 4],
  ]);
  brush.form(stalk, { fill: "#6aa83a", depth: 3 });
}

function pumpkinHeap(brush: Brush, { colour = "#ff8f2a" }): void {
  crate(brush, -46, -4, 92, 58);
  // The two raised pumpkins follow the crate, and the three near the ground come after them, in
  // front.
  for (const [x, y, radius] of [
    [-66, -54, 26],
    [-22, -56, 29],
    [44, 0, 42],
    [90, 4, 24],
    [0, 5, 24],
  ] as const)
    pumpkin(brush, x, y, radius, colour);
  blade(brush, -96, 20, -4, "#6cc840");
  blade(brush, 70, 22, 5, "#6cc840");
}

export const pumpkins = decoration("pumpkins", pumpkinHeap, {
  room: [115, 134, 125],
  looks: { orange: {}, green: { colour: "#8fd04a" }, white: { colour: "#fff0d0" } },
});

interface FenceLook {
  readonly colour?: string;
  readonly roses?: string;
}

function picketFence(brush: Brush, { colour = "#fff7e8", roses = "" }: FenceLook): void {
  for (const y of [-79, -45]) plank(brush, -168, y, 336, 17, darker(colour, 0.05));
  // The six pickets stand at -150, -90 and so on up to 150, each 24 wide with 36 between them.
  // They are painted over the two rails, which are slightly darker.
  for (const x of along(6, (_, i) => -150 + i * 60)) {
    brush.form(path(`M${x - 12} 2V-84L${x} -98L${x + 12} -84V2Z`), {
      fill: { linear: [x - 12, 0, x + 12, 0], stops: [colour, darker(colour, 0.12)] },
      base: colour,
      depth: 6,
    });
  }
  if (roses) {
    const next = random(5);
    for (const x of [-120, -30, 62, 130]) {
      // Adding 200 keeps the seed positive for the bushes left of the centre: -120 gives 80. The
      // seed also differs from bush to bush, and so does the shape.
      leaves(brush, crown(x, -46, 34, 30, { count: 7, seed: x + 200 }), "#4fae46", { ticks: 4, under: 0.4 });
      for (let i = 0; i < 5; i++) flower(brush, x + next() * 44 - 22, -46 + next() * 40 - 22, 9, roses);
    }
  }
  grass(brush, [
    [-158, 22],
    [-100, 18],
    [-40, 24],
    [28, 18],
    [92, 24],
    [150, 19],
  ]);
}

export const fences = decoration("fence", picketFence, {
  room: [180, 116, 180],
  looks: { white: {}, wood: { colour: "#c98f5a" }, roses: { roses: "#ff6f8f" } },
});

export const meadowFlowers = decoration("farmFlowers", grassPatch, {
  room: [150, 44, 150],
  isGround: true,
  looks: {
    green: { tone: "#7ecb45" },
    white: { tone: "#7ecb45", flowers: ["#ffffff", "#ffe14d"], seed: 3 },
    pink: { tone: "#86cf48", flowers: ["#ff8fc0", "#ffffff"], seed: 5 },
  },
});
