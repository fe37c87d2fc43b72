/*
 * Composes the poster and, as a second image, the logo that lies over it. The poster is painted
 * from back to front: sky, hill with road, palms, confetti, then the karts with their shadows and
 * dust. `crest` gives the hill's outline, and the ground, the grass and the palms all stand on it,
 * while `roadEdge` gives the road its perspective. The random numbers come from fixed seeds, so
 * the order of the calls to `next` is part of the picture.
 */
import { type DriverName, type FrontPose, paintFront } from "../cast/frontKart.ts";
import { fineImage } from "../menus/fineImage.ts";
import { logo } from "../menus/logo.ts";
import { daySky, place, rays, SCREEN_HEIGHT, SCREEN_WIDTH } from "../menus/scenery.ts";
import { Brush, downwards } from "../paint/Brush.ts";
import { cloud, heap } from "../paint/clouds.ts";
import { finish } from "../paint/finish.ts";
import { along, item, lerp, type Point, random, TURN } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { palm } from "../paint/plants.ts";
import { balloon } from "../paint/seaside.ts";
import { oval, path, polygon, star } from "../paint/shapes.ts";

const MIDDLE = SCREEN_WIDTH / 2;

/** The racers from the last to the first: where their shadows lie, how large they are, and how high they fly. */
const FIELD: readonly (readonly [
  name: DriverName,
  x: number,
  y: number,
  size: number,
  height: number,
  turn: number,
  pose: FrontPose,
])[] = [
  ["panda", 1142, 574, 1.04, 40, 0.1, { yaw: -0.42, steer: -0.2 }],
  ["bunny", 144, 574, 1.04, 34, -0.09, { yaw: 0.42, steer: 0.2 }],
  ["corgi", 978, 616, 1.2, 34, 0.03, { yaw: -0.3, steer: -0.2 }],
  ["tiger", 304, 618, 1.22, 46, -0.1, { yaw: 0.3, steer: 0.2 }],
  ["pig", 810, 652, 1.28, 44, 0.08, { yaw: -0.16, steer: -0.2 }],
  [
    "wimbrel",
    556,
    704,
    1.8,
    40,
    -0.07,
    { yaw: 0.18, steer: 0.3, roll: 0.03, lean: 0.25, mood: { left: { slant: 0 }, right: { slant: 0 } } },
  ],
];

/** The crest of the hill over which they come. */
const crest = (x: number) => 500 - 40 * Math.exp(-(((x - 640) / 420) ** 2)) + 22 * ((x - 640) / 640) ** 2;
/**
 * The hill's highest point, 500 - 40 = 460 at x = 640. The road narrows towards this height.
 */
const CREST = crest(MIDDLE);
/**
 * Lower end of ground and road, below the 720 lines of the screen, so that their bottom edge stays
 * out of sight.
 */
const FOOT = 760;

function sky(brush: Brush): void {
  daySky(brush, 520, 0.5);
  rays(brush, MIDDLE, 250, 1000, { count: 20, strength: 0.34, turn: 0.08 });
  for (const [x, y, width, look] of [
    [110, 500, 560, { seed: 8, peak: 0.4 }],
    [1180, 504, 600, { seed: 5, peak: 0.6 }],
    [1210, 170, 240, { seed: 12, height: 0.22 }],
    [60, 180, 260, { seed: 14, height: 0.22 }],
  ] as const)
    cloud(brush, x, y, width, look);
  place(brush, 228, 292, 0.4, (own) => balloon(own));
  place(brush, 1050, 300, 0.36, (own) => balloon(own, ["#a65cf0", "#ffd9f0", "#ff7fb8"]));
}

/** Edge of the road at a height; `side` counts in half widths. */
const roadEdge = (side: number, y: number) =>
  MIDDLE + side * lerp(150, 640, (y - CREST) / (SCREEN_HEIGHT - CREST));
/**
 * A piece of road surface between two sides and two heights. `roadEdge` is linear in y, so pieces
 * stacked with the same sides join into straight lines that run to the crest.
 */
const strip = (from: number, to: number, top: number, foot: number) =>
  polygon([
    [roadEdge(from, top), top],
    [roadEdge(to, top), top],
    [roadEdge(to, foot), foot],
    [roadEdge(from, foot), foot],
  ]);

function hill(brush: Brush): void {
  // 61 points, 22 units apart, which reach 20 units past both sides of the picture so that no end
  // of the hill shows.
  const top = along(61, (t): Point => [lerp(-20, 1300, t), crest(lerp(-20, 1300, t))]);
  const ground = polygon([...top, [1300, FOOT], [-20, FOOT]]);
  brush.soft(ground, downwards(ground, "#a4e068", "#93da4e", "#6cc840", "#4fae3e"));
  // The clip is needed because the road begins at the flat height `CREST`, while the hill already
  // falls away beside its middle. The road's left corner is at (490, 460), but the ground there
  // starts at about 466, so the corner would stick out into the sky.
  brush.inside(ground, () => {
    for (let i = 0; i < 9; i++) {
      // The square spreads the stripes towards the viewer: the second lies at about 503, the last
      // at about 682, and their thickness grows from 8 to 32.
      const y = 500 + 230 * (i / 9) ** 2;
      const band = polygon([
        [-20, y],
        [1300, y],
        [1300, y + 8 + 3 * i],
        [-20, y + 8 + 3 * i],
      ]);
      brush.soft(band, i % 2 ? "#c8f47c" : "#3fa544", 0.25, 3);
    }
    brush.soft(strip(-1.22, 1.22, CREST, FOOT), "#e0a868", 1, 3);
    const road = strip(-1, 1, CREST, FOOT);
    brush.soft(road, downwards(road, "#c3bcd2", "#a39cb6", "#7b7595"));
    const rows = 13;
    // Rows get taller as they come nearer. The first is about 4 units tall and the last about 38.
    // Row 0 gives `CREST` and row 13 gives `FOOT`, so the rows fill the road without gaps.
    const height = (row: number) => CREST + (FOOT - CREST) * (row / rows) ** 1.7;
    for (let row = 0; row < rows; row++) {
      const [from, to] = [height(row), height(row + 1)];
      for (const side of [-1, 1]) {
        // A negative `side` puts the left kerb at -1 to -1.13, the mirror image of the right one.
        // The colour changes with each row, and the darker strip on top marks the outer edge.
        brush.soft(strip(side, side * 1.13, from, to), row % 2 ? "#f5402f" : "#fff4de");
        brush.soft(strip(side * 1.1, side * 1.13, from, to), "#7a1f4a", 0.35);
      }
      // Odd rows alone get a piece of the middle line, which makes it dashed, with dashes that
      // shorten towards the crest.
      if (row % 2) brush.soft(strip(-0.016, 0.016, from, to), "#fff6e0", 0.9);
    }
    for (const side of [-1, 1]) brush.soft(strip(side * 0.93, side * 0.95, CREST, FOOT), "#fff6e0", 0.85);
  });
  // Haze where the road goes over the hill. It is painted outside the clip, because it starts 4
  // units above the crest.
  brush.soft(
    strip(-1.3, 1.3, CREST - 4, CREST + 46),
    { linear: [0, CREST, 0, CREST + 46], stops: ["rgba(255,253,230,.95)", "rgba(255,250,230,0)"] },
    1,
    3,
  );
  brush.line(polygon(top, false), "#f4ffd0", 3, 0.9, 0.6);
  const next = random(8);
  for (let i = 0; i < 170; i++) {
    const x = lerp(-10, 1290, i / 170);
    const [long, lean] = [8 + next() * 12, (next() - 0.5) * 10];
    // Keeps grass off the road. At the crest the sandy verge reaches 1.22 * 150 = 183 units from
    // the middle, so 190 just clears it. The test comes after both calls to `next`, so a wider or
    // narrower gap leaves the other blades as they are.
    if (Math.abs(x - MIDDLE) < 190) continue;
    const blade = path(`M-4 6Q${lean * 0.3} ${-long * 0.4} ${lean} ${-long}Q4 ${-long * 0.2} 6 6Z`);
    brush.at(x, crest(x), 0, 1, () => brush.soft(blade, item(["#59b53e", "#86d64c", "#a9e863"], i)));
  }
}

function confetti(brush: Brush): void {
  const next = random(5);
  const colours = ["#ff5a3c", "#ffd23f", "#ffffff", "#a65cf0", "#56c53a", "#ff7fb8"];
  for (let i = 0; i < 90; i++) {
    const [x, y] = [next() * SCREEN_WIDTH, next() * 560];
    // One piece in five, beginning with the first, is a star, and the others are bent strips of
    // paper.
    const shape = i % 5 ? path("M-7 -4Q0 -8 7 -4V4Q0 0 -7 4Z") : star(0, 0, 9, 4.4);
    brush.at(x, y, next() * TURN, 0.8 + next() * 0.9, () => brush.soft(shape, item(colours, i), 0.95));
  }
}

function dust(brush: Brush, x: number, y: number, size: number): void {
  // The position serves as the seed, so the two clouds beside the leading kart differ, and moving
  // one also changes its shape.
  const next = random(x);
  for (const step of [2, 1, 0]) {
    // Puffs trail away from 556, the x of "wimbrel" in `FIELD`, and the two must change together.
    // At x = 436 and size 1.4, step 2 lies at 312.8 with radius 42, and step 0 at 436 with radius
    // 22.4. The far, large and faint puff is painted first, so the dense one near the kart covers
    // it.
    const [middle, radius] = [x + Math.sign(x - 556) * step * 44 * size, (16 + step * 7) * size];
    const balls = along(
      9,
      (t) => {
        // Nine balls are spread around the circle and then shifted by chance. The differing
        // factors for x and y flatten the puff.
        const angle = t * TURN + next();
        const far = [Math.cos(angle) * radius * 0.9, Math.sin(angle) * radius * 0.5] as const;
        return [middle + far[0], y - step * 6 + far[1], radius * (0.4 + next() * 0.3)] as const;
      },
      true,
    );
    heap(brush, balls, { middle: "#f6dfbd", shade: "#d3a47c" }, { strength: 1 - step * 0.2 });
  }
}

function racers(brush: Brush): void {
  // The order of `FIELD` matters, since each kart covers those before it.
  for (const [name, x, y, size, height, turn, pose] of FIELD) {
    // Shadows stay on the ground at `y` while the kart is stamped at `y - height`. That distance
    // is what makes it fly.
    brush.soft(oval(x + 20 * size, y, 104 * size, 20 * size), "#2b1458", 0.42, 7 * size);
    brush.soft(oval(x + 4 * size, y, 88 * size, 10 * size), "#190a38", 0.5, 4 * size);
    // This racer is last in `FIELD`, so its dust lies over the other karts and its own shadow, but
    // under its own kart.
    if (name === "wimbrel") {
      dust(brush, 436, 702, 1.4);
      dust(brush, 700, 706, 1.3);
    }
    // Each kart gets its own canvas, so that `finish` works on it alone. The density is multiplied
    // by `size` because the stamp enlarges by the same factor: at 1.8 the kart has 1.8 times the
    // pixels and stays sharp.
    const kart = new Brush(330, 330, brush.density * size, 165, 290);
    paintFront(kart, name, { pitch: -0.06, ...pose });
    brush.at(x, y - height, turn, 1, () => brush.stamp(finish(kart), 0, 0, size));
  }
}

/** The poster of the game: the whole field comes flying over a hill. */
export const splash = fineImage(
  "Images/GUI/splashScreen.png",
  sprite(
    { width: SCREEN_WIDTH, height: SCREEN_HEIGHT, anchor: [0, 0], finish: null, untrimmed: true },
    (brush) => {
      sky(brush);
      hill(brush);
      for (const [x, seed, lean] of [
        [20, 5, 40],
        [1262, 4, -40],
      ] as const)
        place(brush, x, crest(x) + 8, 0.8, (own) => palm(own, { seed, lean, height: 240 }), { reach: 420 });
      // Confetti goes before the racers, or it would lie across their faces.
      confetti(brush);
      racers(brush);
    },
  ),
);

/** The name over the poster. In one picture they would have too many colours for a palette, and thrice the bytes. */
export const splashLogo = fineImage(
  "Images/GUI/splashLogo.png",
  sprite({ width: 700, height: 330, anchor: [350, 170], finish: null, untrimmed: true }, (brush) =>
    brush.at(0, 0, 0, 0.7, () => logo(brush)),
  ),
);
