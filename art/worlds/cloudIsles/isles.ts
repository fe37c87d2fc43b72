/*
 * Paints scenery that floats in the air: a large isle with a castle, and small isles that carry a
 * tree, a cottage or a bell. Helpers paint the parts, measured from the lawn's edge at y = 0, with
 * negative y upwards. `castle` and `floater` call them from back to front, since later shapes
 * cover earlier ones. The rocks take their random shapes from fixed seeds, so a repainted isle
 * looks the same.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { crown } from "../../paint/clouds.ts";
import { darker, lighter, mix } from "../../paint/colour.ts";
import { halo } from "../../paint/lights.ts";
import { along, lerp, type Point, random } from "../../paint/maths.ts";
import { leaves } from "../../paint/plants.ts";
import { box, curve, outline, oval, path, points, tube } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { fluff } from "./fluff.ts";

const GOLD = "#ffc93a";
const LAWN = "#7fdc8a";
const ROCK = "#c79ad8";

/**
 * Runs from the left rim to the right one in shares of an isle's size: x is multiplied by `half`
 * and y by `depth`. With 430 and 250, the tip at (-0.04, 1) lies about 17 left of the middle and
 * 250 down, before the random change.
 */
const UNDERSIDE = points(
  "-1 0!, -0.82 0.3!, -0.56 0.42!, -0.44 0.66!, -0.2 0.72!, -0.04 1!, 0.14 0.74!, 0.34 0.7!, 0.48 0.46!, 0.76 0.36!, 1 0!",
);

/** A floating rock with a lawn on top. The lawn's edge is at y = 0. */
function isle(brush: Brush, half: number, depth: number, { lawn = LAWN, seed = 1 } = {}): void {
  const next = random(seed);
  const at = (across: number, down: number) => `${across * half} ${down * depth}`;
  const clefts = () => {
    for (const [x, y, length] of [
      [-0.6, 0.02, 0.36],
      [-0.2, 0.05, 0.6],
      [0.2, 0.02, 0.56],
      [0.56, 0.02, 0.36],
    ] as const) {
      const cleft = `M${at(x, y)}Q${at(x + 0.16, y + length * 0.3)} ${at(x + 0.05, y + length)}L${at(x, y + length * 0.6)}Z`;
      brush.soft(path(cleft), darker(ROCK, 0.45), 0.5);
      brush.line(path(`M${at(x, y)}L${at(x + 0.02, y + length * 0.7)}`), lighter(ROCK, 0.7), 3, 0.6);
    }
  };
  // Each depth changes by up to 6% either way. The two ends have y = 0, so the factor leaves them
  // on the rim, where the lawn meets them.
  const rock = curve(
    UNDERSIDE.map(([x, y]): Point => [x * half, y * depth * (0.94 + next() * 0.12), 1]),
    true,
    0.12,
  );
  brush.form(rock, {
    fill: downwards(rock, lighter(ROCK, 0.25), ROCK, darker(ROCK, 0.25)),
    base: ROCK,
    depth: half * 0.16,
    marks: clefts,
  });
  // The hem alternates between short and long tufts. The square root lets them grow more slowly
  // than the isle: long ones hang about 44 down at a `half` of 430, and still 32 at 190.
  const hem = along(
    13,
    (t, i): Point => [lerp(-half, half, t) * 1.01, (i % 2 ? 30 : 12) * Math.sqrt(half / 300) + 8],
  );
  const grass = curve(
    [[-half - 6, -4, 1], ...hem, [half + 6, -4, 1], [half * 0.5, -14], [-half * 0.5, -14]],
    true,
    0.7,
  );
  brush.form(grass, { fill: lawn, depth: 12 });
}

/** Water falls from an isle into a cloud. */
function waterfall(brush: Brush, x: number, half: number, length: number): void {
  const water = path(
    `M${x - half} 6Q${x - half * 1.05} ${length * 0.5} ${x - half * 1.5} ${length}H${x + half * 1.5}Q${x + half * 1.05} ${length * 0.5} ${x + half} 6Z`,
  );
  const streaks = () => {
    // `i & 1` is 1 for -1 as well, where `i % 2` would give -1. So the odd streaks end at 0.8 of
    // the length on both sides, and the even ones at 0.6.
    for (let i = -2; i < 3; i++)
      brush.line(
        path(`M${x + i * half * 0.4} 12V${length * (0.6 + (i & 1) * 0.2)}`),
        "#ffffff",
        half * 0.13,
        0.9,
      );
  };
  const fill = downwards(water, "#ffffff", "#9fe4fb", "#d4f4ff");
  brush.form(water, { fill, base: "#9fe4fb", depth: 5, line: 1.3, marks: streaks });
  // The cloud hides the water's straight lower edge, so it must be painted last. Its lowest ball
  // ends at `length + 9 + 1.15 * half`, which the `room` of the whole thing has to contain.
  fluff(brush, [
    [x - half * 1.5, length + 6, half * 0.8],
    [x + half * 1.4, length + 8, half * 0.8],
    [x, length + 9, half * 1.15],
  ]);
}

function roundTree(brush: Brush, x: number, size: number, colour: string): void {
  brush.form(box(x - 7 * size, -50 * size, 14 * size, 52 * size, 4), { fill: "#c98a7a", depth: 4 });
  // The place gives each tree its own seed. Adding 999 keeps it positive on the left of the
  // castle: -330 gives 669.
  const balls = crown(x, -84 * size, 46 * size, 42 * size, { count: 9, seed: x + 999 });
  leaves(brush, balls, colour, { ticks: 6, under: 0.4 });
}

const WALL = "#fff0f8";
const WALL_SHADE = mix(WALL, "#a98ae0", 0.5);

function tower(
  brush: Brush,
  x: number,
  half: number,
  height: number,
  roof: string,
  rise = height * 0.6,
): void {
  const shaft = path(`M${x - half} 0V${-height}H${x + half}V0Q${x} ${half * 0.2} ${x - half} 0Z`);
  const stones = () => {
    // Stones sit 58 apart from the top down, and odd rows are shifted by 0.3 of `half`. A height
    // of 300 gives five rows, the last one 256 below the top.
    for (let i = 0; i < height / 60; i++)
      for (const across of [-0.6, 0.1]) {
        const stone = box(x + (across + (i % 2) * 0.3) * half, 24 + i * 58 - height, half * 0.36, 13, 3);
        brush.line(stone, "#d9b8e0", 2.4, 0.8);
      }
  };
  const fill = rightwards(shaft, "#ffffff", WALL, WALL_SHADE);
  brush.form(shaft, { fill, base: WALL, depth: half * 0.6, marks: stones });
  brush.form(box(x - half - 8, -height - 12, 2 * half + 16, 22, 6), { fill: GOLD, depth: 6 });
  brush.moved(x, -height, () => {
    const cone = path(
      `M${-half - 16} -8Q${-half * 0.4} ${-rise * 0.4} 0 ${-rise}Q${half * 0.4} ${-rise * 0.4} ${half + 16} -8Q0 14 ${-half - 16} -8Z`,
    );
    const rows = () => {
      // The arcs stay equally long while the cone narrows, so they count on `brush.form` to keep
      // marks inside the shape.
      for (let i = 1; i < 5; i++)
        brush.line(
          path(`M${-half * 1.3} ${-rise * i * 0.2}q${half * 1.3} ${rise * 0.07} ${half * 2.6} 0`),
          darker(roof, 0.35),
          2.6,
          0.5,
        );
    };
    brush.form(cone, {
      fill: rightwards(cone, lighter(roof, 0.3), roof, darker(roof, 0.25)),
      base: roof,
      depth: half * 0.5,
      marks: rows,
    });
    brush.form(oval(0, -rise - 4, 9), { fill: GOLD, depth: 4 });
  });
}

function litWindow(brush: Brush, x: number, y: number, half: number, height: number): void {
  const pane = path(
    `M${x - half} ${y}V${y - height}Q${x} ${y - height - half * 1.8} ${x + half} ${y - height}V${y}Z`,
  );
  brush.form(pane, { fill: "#ffd76a", lineColour: "#b98ae0", line: 3.4, depth: 4 });
  // Painted a second time with `brush.shine`, the pane stays bright when the world's light changes
  // the frame around it.
  brush.shine(() => {
    brush.soft(pane, downwards(pane, "#fffbe0", "#ffd76a"));
    halo(brush, x, y - height * 0.5, half * 4, "#ffe08a", 0.5);
  });
}

function castle(brush: Brush): void {
  const [roof, small] = ["#f0609a", "#8a6af0"];
  isle(brush, 430, 250, { seed: 3 });
  waterfall(brush, -300, 26, 210);
  waterfall(brush, 270, 34, 240);
  waterfall(brush, 90, 18, 200);
  tower(brush, -170, 40, 300, small, 170);
  tower(brush, 180, 42, 270, small, 170);
  tower(brush, 0, 66, 440, roof, 210);
  // The flagpole stands on the main tower's golden ball, whose top is at 440 + 210 + 4 + 9 = 663.
  // It has to move if that tower's height or roof changes.
  brush.moved(0, -664, () => {
    brush.form(box(-3, -70, 6, 72, 2), { fill: GOLD, depth: 2 });
    brush.form(path("M3 -70Q34 -84 66 -64Q44 -54 60 -36Q30 -42 3 -32Z"), { fill: "#4fc0e8", depth: 6 });
  });
  tower(brush, -92, 46, 214, roof, 150);
  tower(brush, 100, 48, 190, roof, 150);
  const keep = path(
    "M-230 4V-110H-196V-86H-160V-110H-122V-86H-84V-110H-46V-86H-8V-110H30V-86H68V-110H106V-86H144V-110H182V-86H214V-110H246V4Q0 26 -230 4Z",
  );
  brush.form(keep, { fill: rightwards(keep, "#ffffff", WALL, WALL_SHADE), base: WALL, depth: 20 });
  brush.form(path("M-40 10V-50Q4 -104 48 -50V10Z"), {
    fill: "#a5644a",
    lineColour: GOLD,
    line: 6,
    depth: 8,
    marks: () => brush.line(path("M-20 12V-90M4 12V-90M28 12V-90"), "#6a3a4a", 3, 0.7),
  });
  // Windows come after the walls, which would cover them. `y` is the sill. The first six share the
  // x of their tower, and the last two are in the keep.
  for (const [x, y, half, height] of [
    [0, -330, 17, 50],
    [0, -230, 14, 36],
    [-92, -120, 12, 34],
    [100, -110, 12, 34],
    [-170, -210, 10, 28],
    [180, -190, 10, 28],
    [-136, -26, 11, 26],
    [148, -26, 11, 26],
  ] as const)
    litWindow(brush, x, y, half, height);
  roundTree(brush, -330, 1, "#ff9fc8");
  roundTree(brush, -268, 0.7, "#ffe27a");
  roundTree(brush, 320, 1.1, "#8fe0b0");
  roundTree(brush, 370, 0.7, "#ff9fc8");
}

/**
 * The room must hold everything painted: the flag reaches about 740 up, and the cloud under the
 * widest waterfall 240 + 9 + 39 = 288 down.
 */
export const castles = decoration("cloudCastle", castle, {
  room: [450, 760, 450, 290],
  size: 1.8,
  lift: 60,
  side: "left",
  detail: 1,
  looks: { pink: {} },
});

interface FloaterLook {
  readonly carries: "tree" | "cottage" | "bell";
  readonly lawn?: string;
}

/** The things on small isles. */
const CARGO = {
  tree(brush: Brush) {
    brush.form(tube("10 4 14, 4 -70 10, 10 -130 8"), { fill: "#b9785a", depth: 7 });
    const balls = [
      ...crown(-40, -160, 64, 50, { seed: 2 }),
      ...crown(54, -170, 64, 52, { seed: 3 }),
      ...crown(6, -214, 70, 56, { seed: 4 }),
    ];
    leaves(
      brush,
      balls.sort((a, b) => a[1] - b[1]),
      "#ff9fc8",
      { ticks: 26, under: 0.4 },
    );
  },
  cottage(brush: Brush) {
    brush.form(box(-60, -96, 100, 98, 6), { fill: "#fff3e4", depth: 14 });
    brush.form(path("M-82 -90Q-30 -120 -10 -178Q10 -120 62 -90Q-10 -74 -82 -90Z"), {
      fill: "#4fc0d8",
      depth: 12,
    });
    brush.form(path("M-24 2V-36Q-10 -58 4 -36V2Z"), { fill: "#e8744a", lineColour: GOLD, line: 3, depth: 5 });
    brush.form(oval(-10, -70, 10), { fill: "#ffe08a", lineColour: GOLD, line: 3, depth: 3 });
    leaves(brush, crown(-120, -26, 36, 30, { count: 8 }), "#6fd07f", { ticks: 6 });
  },
  bell(brush: Brush) {
    for (const x of [-80, 60]) {
      const pillar = box(x - 14, -170, 28, 170, 4);
      brush.form(pillar, {
        fill: rightwards(pillar, "#ffffff", "#f4e4f8", "#c9a8e8"),
        base: "#f4e4f8",
        depth: 9,
      });
    }
    brush.form(box(-112, -196, 204, 28, 8), { fill: "#fff3fb", depth: 8 });
    brush.form(path("M-108 -196L-10 -250L88 -196Z"), { fill: "#ffe0f0", depth: 10 });
    const bell = outline("-46 -64!, -34 -78, -30 -112, -10 -132, 10 -112, 14 -78, 26 -64!, -10 -58");
    brush.form(bell, { fill: GOLD, depth: 11 });
    brush.form(oval(-10, -56, 8), { fill: "#d98a2a", depth: 3 });
  },
};

function floater(brush: Brush, { carries, lawn = LAWN }: FloaterLook): void {
  // "tree" and "bell" both have four letters, so their rocks have the same outline, while
  // "cottage" gets another.
  isle(brush, 190, 180, { seed: carries.length, lawn });
  waterfall(brush, carries === "cottage" ? 110 : -110, 17, 170);
  CARGO[carries](brush);
}

/**
 * The waterfall's cloud reaches 170 + 9 + 20 = 199 down, which just fits the 200 here.
 */
export const floaters = decoration("smallIsle", floater, {
  room: [206, 286, 206, 200],
  size: 1.8,
  lift: 150,
  detail: 1,
  looks: {
    tree: { carries: "tree" },
    cottage: { carries: "cottage" },
    bell: { carries: "bell", lawn: "#9fe08a" },
  },
});
