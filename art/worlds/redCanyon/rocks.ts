/*
 * Paints the big layered rocks of the canyon: three kinds of free-standing hoodoo and the arch
 * across the road. Both painters take outlines as lists of points, have `layeredRock` fill them
 * with bands of colour, and finish with dry grass at the foot. The hoodoos stack separate parts
 * from the ground up, while the arch is one outline cut from a large sheet of rock.
 */
import type { Brush } from "../../paint/Brush.ts";
import { layeredRock } from "../../paint/materials.ts";
import { along, item, type Point, random } from "../../paint/maths.ts";
import { standing } from "../../paint/plants.ts";
import { curve, path } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { dryTufts } from "./plants.ts";

/**
 * The hoodoos, the arch and the far mountains in the sky share this palette. The order matters to
 * `hoodoo`, which picks from it by index.
 */
export const ROCK = ["#ff9c5e", "#f27d48", "#ffbb7c", "#e2633f", "#f88a52"];

/** The parts of each rock, from the ground up. Each part lies on the one before. */
const SHAPES = {
  table: [
    [
      [-130, 8, 1],
      [-114, -54],
      [-66, -92],
      [-50, -160],
      [-56, -214, 1],
      [60, -216, 1],
      [52, -160],
      [74, -88],
      [118, -50],
      [134, 8, 1],
    ],
    [
      [-126, -206, 1],
      [-140, -250, 1],
      [-104, -284, 1],
      [-10, -292],
      [92, -286, 1],
      [138, -256, 1],
      [124, -208, 1],
      [0, -200],
    ],
    [
      [-70, -286, 1],
      [-78, -322, 1],
      [-34, -344, 1],
      [60, -336, 1],
      [74, -290, 1],
    ],
  ],
  tower: [
    [
      [-164, 8, 1],
      [-144, -78, 1],
      [-118, -96, 1],
      [-110, -236, 1],
      [-88, -254, 1],
      [-84, -322, 1],
      [-36, -338, 1],
      [-26, -312, 1],
      [34, -318, 1],
      [44, -350, 1],
      [104, -340, 1],
      [108, -250, 1],
      [128, -232, 1],
      [134, -98, 1],
      [150, -80, 1],
      [170, 8, 1],
    ],
  ],
  saddle: [
    [
      [-150, 8, 1],
      [-138, -90],
      [-118, -262, 1],
      [-62, -282, 1],
      [-34, -262, 1],
      [-22, -150],
      [0, -122],
      [20, -150],
      [28, -204, 1],
      [96, -216, 1],
      [116, -110],
      [150, 8, 1],
    ],
    [
      [-134, -258, 1],
      [-128, -300, 1],
      [-60, -318, 1],
      [-16, -296, 1],
      [-22, -258, 1],
    ],
  ],
} satisfies Record<string, Point[][]>;

interface HoodooLook {
  /**
   * Limited to the keys of `SHAPES`, so a new outline there can be used here at once.
   */
  readonly shape: keyof typeof SHAPES;
  readonly seed: number;
}

function hoodoo(brush: Brush, { shape, seed }: HoodooLook): void {
  // The first part is the foot and the rest lie on it. The tower has one part, so `heads` is empty
  // and the loop below does nothing.
  const [foot, ...heads]: Point[][] = SHAPES[shape];
  if (foot) standing(brush, () => layeredRock(brush, foot, { colours: ROCK, seed, bed: 40 }));
  heads.forEach((head, i) => {
    // The shadow is painted before its head and shifted by 5 and 10, so that it falls on the part
    // below and shows under the head's edge.
    brush.moved(5, 10, () => brush.contact(curve(head, true, 0.2), 0.4, 8));
    // One colour from the palette goes in front of the rest, so a head's bands begin differently
    // from those of the foot. The first head gets entry 3, the second entry 4. With seed 2 the
    // table's two heads use the seeds 5 and 6.
    const colours = [item(ROCK, 3 + i), ...ROCK];
    layeredRock(brush, head, { colours, seed: seed + 3 + i, cracks: 3 });
  });
  dryTufts(brush, [
    [-112, 26],
    [-84, 18],
    [96, 24],
    [118, 18],
  ]);
}

export const hoodoos = decoration("hoodoo", hoodoo, {
  room: [185, 372, 185],

  size: 2.3,
  detail: 1.5,
  looks: {
    table: { shape: "table", seed: 2 },
    tower: { shape: "tower", seed: 5 },
    saddle: { shape: "saddle", seed: 8 },
  },
});

/**
 * Runs from the left foot over the top to the right foot.
 */
const OUTER: Point[] = [
  [-716, 10, 1],
  [-700, -150],
  [-640, -300],
  [-622, -470, 1],
  [-560, -520],
  [-470, -650],
  [-330, -730, 1],
  [-150, -748],
  [-40, -800, 1],
  [130, -790],
  [260, -740, 1],
  [420, -700],
  [560, -600],
  [612, -470, 1],
  [660, -330],
  [706, -170],
  [726, 10, 1],
];
/**
 * Runs the other way, from right to left. Joined to the end of `OUTER`, it closes the outline
 * along both feet. If both ran in the same direction, the outline would cross itself.
 */
const INNER: Point[] = [
  [560, 10, 1],
  [548, -150],
  [506, -290],
  [420, -400],
  [270, -486],
  [90, -520],
  [-110, -516],
  [-300, -470],
  [-440, -380],
  [-516, -260],
  [-550, -120],
  [-560, 10, 1],
];

/** The landmark of the canyon. The road leads through it. */
function rockArch(brush: Brush, { colours = ROCK }): void {
  const shape = curve([...OUTER, ...INNER], true, 0.2);
  // A rectangle that reaches beyond the arch on all sides. The rock is painted over all of it and
  // shows only inside the arch, so the bands run level from one leg to the other and don't follow
  // the curve.
  const whole: Point[] = [
    [-800, 60, 1],
    [-800, -900, 1],
    [800, -900, 1],
    [800, 60, 1],
  ];
  standing(brush, () => {
    // This stroke comes before the rock, which then covers its inner half and leaves a thin dark
    // rim outside.
    brush.line(shape, "#5a2038", 5);
    brush.inside(shape, () => {
      layeredRock(brush, whole, { colours, seed: 4, bed: 74, cracks: 0 });
      const next = random(9);
      // The angles go from 0 to 3.1, just under half a turn, so the cracks start along the arch
      // from its left leg at x -640, over the top, to its right leg near 640.
      for (const angle of along(26, (t) => t * 3.1)) {
        const [x, y] = [-Math.cos(angle) * 640, -Math.sin(angle) * 640 - 60 + next() * 90];
        const [wide, long] = [16 + next() * 26, 70 + next() * 130];
        // The points go down one side and come back up the other, which gives a ragged wedge from
        // 70 to 200 long.
        const crack: Point[] = [
          [x, y, 1],
          [x + wide, y + long * 0.2],
          [x + wide * 0.6, y + long * 0.55],
          [x + wide * 1.3, y + long, 1],
          [x + 2, y + long * 0.7],
        ];
        brush.soft(curve(crack, true, 0.2), "#a03a48", 0.3, 0.5);
        brush.line(path(`M${x - 3} ${y}L${x} ${y + long * 0.6}`), "#ffe2b0", 4, 0.5);
      }
      brush.edge(shape, "#8a2a48", 0.55, 34, 20, "multiply");
      brush.edge(shape, "#ffe9b4", 0.75, -12, 9);
      // Darkens the underside of the arch. The line follows the opening, moved 20 up into the
      // rock, and whatever falls in the opening itself is cut off by `inside`.
      brush.moved(0, -20, () => brush.line(curve(INNER, true, 0.2), "#7a2448", 54, 0.5, 14));
    });
    // Bushes on the ledges. They are outside the `inside` call, because they stick out above the
    // rock's edge.
    for (const [x, y, size] of [
      [-400, -690, 1],
      [60, -794, 0.9],
      [380, -712, 1.1],
      [600, -500, 0.8],
    ] as const)
      brush.at(x, y, 0, size, () => {
        // Upright blades are the tallest: 40 for a lean of 0, but about 22 for a lean of -26.
        for (const lean of [-26, -14, 0, 12, 24])
          brush.form(path(`M-5 6L${lean} ${-40 + Math.abs(lean) * 0.7}L5 6Z`), {
            fill: "#7fae4a",
            line: 1.6,
            depth: 3,
          });
      });
  });
  dryTufts(brush, [
    [-690, 40],
    [-650, 30],
    [-580, 36],
    [590, 36],
    [650, 30],
    [700, 42],
  ]);
}

export const rockArches = decoration("rockArch", rockArch, {
  room: [735, 830, 735],

  side: "across",
  detail: 1.5,
  looks: { red: {}, pale: { colours: ["#ffc488", "#f7a662", "#ffd9a0", "#ee8c50", "#fbb474"] } },
});
