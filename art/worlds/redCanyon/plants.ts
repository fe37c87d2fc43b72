/*
 * Paints the canyon's plants and small stones and wraps each painter in a `decoration` with its
 * room and looks. A painter takes a brush and a look, fills the gaps in the look with defaults,
 * and paints from back to front around an origin on the ground, where negative y is up. Random
 * details come from fixed seeds, so a plant comes out the same at each painting. `dryTufts` is
 * shared with the rocks and the town, and hides the line where a thing meets the ground.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { item, type Point, random, TURN } from "../../paint/maths.ts";
import { flower, standing } from "../../paint/plants.ts";
import { box, curve, type Joint, limb, oval, path } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { grassPatch } from "../groundCover.ts";

/** Tufts of dry grass. Each is [x, height]. */
export function dryTufts(brush: Brush, places: readonly (readonly [x: number, height: number])[]): void {
  // A tuft is four blades from one root, and the more a blade leans, the shorter it is. At height
  // 20 the blade that leans -9 is 20 * 0.73 = 14.6 high, and the one that leans -3 is 18.2.
  for (const [x, height] of places)
    for (const lean of [-9, -3, 4, 10])
      brush.form(path(`M${x - 3} 3L${x + lean} ${-height * (1 - Math.abs(lean) * 0.03)}L${x + 3} 3Z`), {
        fill: "#c9b45a",
        line: 1.2,
        depth: 2,
      });
}

/** Thorns, each painted as a little cross. They are spread over a width and a height above the ground. */
function thorns(brush: Brush, half: number, from: number, to: number, count: number): void {
  const next = random(3);
  for (let i = 0; i < count; i++) {
    // The x value falls between -half and half, and y between -from and -to. For the tall saguaro,
    // with 20 and 300, the thorns lie from 20 to 300 above the ground.
    const [x, y] = [(next() * 2 - 1) * half, -from - next() * (to - from)];
    brush.line(path(`M${x - 4} ${y - 4}l8 8M${x + 4} ${y - 4}l-8 8`), "#fff6d0", 1.6, 0.8);
  }
}

interface SaguaroLook {
  /**
   * Measured from the ground to the top of the trunk. The flowers, the hat and the thorns all
   * follow from it.
   */
  readonly height?: number;
  readonly tone?: string;
  readonly bloom?: string;
  /**
   * A hat takes the place of the flowers on top of the trunk. The flowers on the arms stay.
   */
  readonly hasHat?: boolean;
  /** Each arm's side, how high it starts, how far it reaches out, and how far up. */
  readonly arms?: readonly (readonly [side: number, at: number, out: number, up: number])[];
}

/**
 * The arms are painted before the trunk, because they start 14 from the middle and the trunk,
 * about 30 to either side, has to cover their roots. Crown, thorns and grass come after it and lie
 * on top.
 */
function saguaro(brush: Brush, look: SaguaroLook): void {
  const { height = 340, tone = "#3fa65a", bloom = "#ffe14d", hasHat = false } = look;
  const {
    arms = [
      [-1, 150, 66, 110],
      [1, 110, 62, 92],
    ],
  } = look;
  // Paints one fleshy limb, used for the arms and the trunk alike. The first joint must be the
  // foot, because the light runs across from `foot - half` to `foot + half`, even where an arm
  // bends away.
  const ribbed = (joints: Joint[], half: number) => {
    const [foot] = item(joints, 0);
    standing(brush, () =>
      brush.form(limb(joints, 10), {
        fill: {
          linear: [foot - half, 0, foot + half, 0],
          stops: [lighter(tone, 0.3), tone, darker(tone, 0.35)],
        },
        base: tone,
        depth: half * 0.7,
        marks: () => {
          for (const off of [-0.62, -0.24, 0.16, 0.56]) {
            // Shifts all joints sideways by the same amount, so a rib follows the bends of the
            // limb. The light copy, 3.4 to the right of the dark one, makes the groove look
            // carved.
            const rib = (by: number) => joints.map(([x, y]): Point => [x + off * half + by, y]);
            brush.line(curve(rib(0), false), darker(tone, 0.5), 3, 0.6);
            brush.line(curve(rib(3.4), false), lighter(tone, 0.55), 2, 0.5);
          }
        },
      }),
    );
  };
  // With [-1, 150, 66, 110] the arm leaves the trunk at (-14, -150), bends at (-66, -180) and ends
  // at (-66, -260). Its flower sits 16 higher, at -276.
  for (const [side, at, out, up] of arms) {
    const x = side * out;
    ribbed(
      [
        [side * 14, -at, 17],
        [x * 0.72, -at - 4, 18],
        [x, -at - 30, 18],
        [x, -at - up, 17],
      ],
      18,
    );
    brush.at(x, -at - up - 16, 0, 0.8, () => flower(brush, 0, 0, 12, bloom, { eye: "#fff3b0", petals: 6 }));
  }
  ribbed(
    [
      [0, 6, 29],
      [0, -height * 0.4, 31],
      [0, -height + 28, 27],
    ],
    30,
  );
  // The hat sits 10 below the top, so the trunk seems to go into it. At height 250 its origin is
  // at -240.
  if (hasHat) brush.at(0, -height + 10, -0.08, 1, () => strawHat(brush));
  else
    for (const [x, y, radius] of [
      [-11, -1, 12],
      [12, 0, 11],
      [1, -8, 13],
    ] as const)
      flower(brush, x, y - height, radius, bloom, { eye: "#fff3b0", petals: 6 });
  thorns(brush, 22, 20, height - 40, 16);
  dryTufts(brush, [
    [-34, 20],
    [34, 24],
  ]);
}

/**
 * Painted around its own origin, with the brim first, so that the crown covers the middle of the
 * brim. The caller places and tilts it.
 */
function strawHat(brush: Brush): void {
  const brim: Point[] = [
    [-58, -4],
    [0, 8],
    [58, -6],
    [34, 12],
    [-34, 13],
  ];
  const top: Point[] = [
    [-28, 2, 1],
    [-20, -36],
    [0, -28],
    [20, -38],
    [28, 0, 1],
    [0, 8],
  ];
  brush.form(curve(brim), { fill: "#d99a4e", depth: 5 });
  brush.form(curve(top), {
    fill: "#e8ac5c",
    depth: 8,
    // The band is a mark of the crown and not a separate form, since its ends at -34 and 34 reach
    // past the crown's sides at about 28.
    marks: () => brush.line(path("M-34 -3Q0 8 34 -5"), "#e8452f", 8),
  });
}

export const saguaros = decoration("saguaro", saguaro, {
  room: [130, 384, 130],
  size: 1.3,
  looks: {
    tall: {},
    bloom: {
      height: 300,
      bloom: "#ff6fa8",
      arms: [
        [-1, 120, 60, 70],
        [1, 176, 54, 54],
      ],
    },
    hat: { height: 250, hasHat: true, tone: "#5fb85a", arms: [[1, 110, 58, 110]] },
  },
});

interface CactusLook {
  readonly tone?: string;
  readonly bloom?: string;
}

/**
 * Fractions of a pad's half width, from its middle.
 */
const SPINE_ROWS = [-0.5, 0, 0.5];

/**
 * The lower pads are listed before those that grow out of them, so the upper ones overlap them.
 * The middle of each oval lies one `radius` above the origin, which puts its lower end on the
 * origin, and so `turn` swings the pad about the point where it is attached.
 */
function pricklyPear(brush: Brush, { tone = "#5cb857", bloom = "#ff5f9e" }: CactusLook): void {
  for (const [x, y, half, radius, turn] of [
    [-38, 0, 32, 40, -0.35],
    [36, 0, 32, 38, 0.4],
    [0, 4, 38, 50, 0],
    [-66, -66, 24, 28, -0.5],
    [-20, -82, 27, 32, -0.22],
    [26, -86, 25, 30, 0.28],
    [68, -62, 22, 26, 0.6],
  ] as const)
    brush.at(x, y, turn, 1, () =>
      brush.form(oval(0, -radius, half, radius), {
        fill: {
          linear: [-half, -2 * radius, half, 0],
          stops: [lighter(tone, 0.35), tone, darker(tone, 0.3)],
        },
        base: tone,
        marks: () => {
          // Three columns and three heights give nine crosses to a pad. On the pad with half width
          // 38 and radius 50 they stand at x -19, 0 and 19 and at y -25, -50 and -75.
          for (const across of SPINE_ROWS)
            for (const up of [0.5, 1, 1.5]) {
              const [spineX, spineY] = [across * half, -radius * up];
              const spine = path(`M${spineX - 3} ${spineY - 3}l6 6M${spineX + 3} ${spineY - 3}l-6 6`);
              brush.line(spine, "#fff6d0", 1.6, 0.9);
            }
        },
      }),
    );
  for (const [x, y] of [
    [-92, -114],
    [-34, -146],
    [42, -144],
    [100, -104],
    [-10, -148],
  ] as const)
    flower(brush, x, y, 11, bloom, { eye: "#fff3b0", petals: 6 });
  dryTufts(brush, [
    [-80, 18],
    [76, 20],
  ]);
}

function barrelCactus(brush: Brush, { tone = "#5cb857", bloom = "#ff8f3a" }: CactusLook): void {
  // The largest cactus comes last, so that it stands in front of the two at its sides.
  for (const [x, radius] of [
    [-54, 44],
    [50, 38],
    [0, 58],
  ] as const) {
    brush.form(oval(x, -radius * 0.82, radius, radius * 0.88), {
      fill: {
        linear: [x - radius, -radius * 1.6, x + radius, 0],
        stops: [lighter(tone, 0.35), tone, darker(tone, 0.35)],
      },
      base: tone,
      depth: radius * 0.4,
      marks: () => {
        // The ribs meet in one point at the top and fan out to the foot. The control point lies
        // further out than the foot, 1.5 against 0.8 of the radius, which makes them bulge.
        for (const bow of [-0.8, -0.5, -0.17, 0.17, 0.5, 0.8]) {
          const rib = `M${x} ${-radius * 1.75}Q${x + bow * radius * 1.5} ${-radius} ${x + bow * radius * 0.8} 4`;
          brush.line(path(rib), darker(tone, 0.5), 2.8, 0.6);
        }
      },
    });
    // The middle flower is painted last and 5 higher, so it overlaps the other two.
    for (const off of [-0.3, 0.3, 0])
      flower(brush, x + off * radius, -radius * 1.66 - (off ? 0 : 5), radius * 0.24, bloom, {
        eye: "#fff3b0",
        petals: 6,
      });
  }
  dryTufts(brush, [
    [-92, 18],
    [88, 20],
    [24, 14],
  ]);
}

export const pricklyPears = decoration("pricklyPear", pricklyPear, {
  room: [120, 202, 120],
  looks: { pink: {}, gold: { tone: "#5fb0a0", bloom: "#ffd23f" } },
});

export const barrelCacti = decoration("barrelCactus", barrelCactus, {
  room: [112, 128, 104],
  looks: { orange: {}, pink: { bloom: "#ff6fa8" } },
});

function tumbleweed(brush: Brush): void {
  const straw = "#c9975a";
  // The dark ball goes under the twigs, so the gaps between them look deep and not empty.
  brush.form(oval(0, -46, 50, 47), { fill: darker(straw, 0.32), depth: 16 });
  const next = random(8);
  // Gives a point on the weed as path text, for an angle and a distance from its middle, which is
  // 46 above the ground. The factor 0.94 flattens the ball a little.
  const at = (angle: number, radius: number) =>
    `${Math.cos(angle) * radius} ${-46 + Math.sin(angle) * radius * 0.94}`;
  for (let i = 0; i < 40; i++) {
    const [from, radius, bow] = [next() * TURN, 30 + next() * 22, 14 + next() * 30];
    const to = from + 1.2 + next() * 1.6;
    // The control point lies halfway round between the ends but has its own distance from the
    // middle, so each twig bends by a different amount.
    const twig = path(`M${at(from, radius)}Q${at((from + to) / 2, bow)} ${at(to, radius)}`);
    brush.line(twig, item([lighter(straw, 0.35), straw, darker(straw, 0.55)], i), 3.4);
  }
}

export const tumbleweeds = decoration("tumbleweed", tumbleweed, { room: [56, 98, 56], looks: { straw: {} } });

export const desertGrass = decoration("desertGrass", grassPatch, {
  room: [150, 44, 150],
  isGround: true,
  looks: {
    dry: { tone: "#d0a94e" },
    green: { tone: "#9fae55", seed: 4 },
    bloom: { tone: "#c9a24a", flowers: ["#ff7fa0", "#fff0c0"], seed: 6 },
  },
});

/** Small stones that lie about. */
function pebbles(brush: Brush, { tone = "#e07a4e" }): void {
  const next = random(12);
  for (let i = 0; i < 9; i++) {
    // The stones lie up to 80 to either side and 3 to 15 above the ground line, with a radius from
    // 7 to 22.
    const [x, y, radius] = [(next() * 2 - 1) * 80, -next() * 12 - 3, 7 + next() * 15];
    const stone = oval(x, y - radius * 0.4, radius, radius * 0.66);
    // The shadow comes before the stone, which covers all but its rim. The highlight is a plain
    // box, so it has to be painted inside the stone's outline.
    brush.soft(oval(x + 4, y + 1, radius * 1.1, radius * 0.4), "#7a2a4a", 0.35, 1.5);
    brush.soft(stone, downwards(stone, lighter(tone, 0.4), tone, darker(tone, 0.35)));
    brush.inside(stone, () =>
      brush.soft(box(x - radius, y - radius, radius * 0.8, radius, 4), "#ffffff", 0.3, 2),
    );
  }
}

export const stones = decoration("canyonStones", pebbles, {
  room: [110, 36, 110, 12],
  isGround: true,
  looks: { red: {}, pale: { tone: "#f0b07a" } },
});
