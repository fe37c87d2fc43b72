import { paintSpinning } from "../cast/paintRacer.ts";
import type { Racer } from "../cast/Racer.ts";
import { bunny } from "../cast/racers/bunny.ts";
import { corgi } from "../cast/racers/corgi.ts";
import { panda } from "../cast/racers/panda.ts";
import { pig } from "../cast/racers/pig.ts";
import { tiger } from "../cast/racers/tiger.ts";
import { wimbrel } from "../cast/racers/wimbrel.ts";
import { type Brush, downwards } from "../paint/Brush.ts";
import { cloud } from "../paint/clouds.ts";
import { along, item, lerp, type Point, random, TURN } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { palm } from "../paint/plants.ts";
import { box, curve, oval, path, polygon, star } from "../paint/shapes.ts";
import { title, titleLetters } from "../paint/title.ts";
import { image } from "../workshop.ts";

const [LEFT, RIGHT, FOOT] = [-640, 640, 360];
const RAYS = 26;

/** The racers from the last to the first: where they fly, how large, and how far they turn to the middle. */
const field: readonly (readonly [racer: Racer, x: number, y: number, scale: number, turn: number])[] = [
  [panda, 505, 196, 0.92, -0.4],
  [bunny, -500, 196, 0.92, 0.4],
  [corgi, 345, 236, 1.04, -0.3],
  [tiger, -335, 238, 1.04, 0.3],
  [pig, 175, 280, 1.16, -0.16],
  [wimbrel, -75, 330, 1.5, 0.42],
];

/** The crest of the hill over which they come. */
const crest = (x: number) => 118 - 34 * Math.exp(-((x / 420) ** 2)) + 20 * (x / 640) ** 2;
const CREST = crest(0);
/** Edge of the road at a height; `side` counts in half widths. */
const roadEdge = (side: number, y: number) => side * lerp(150, 620, (y - CREST) / (FOOT - CREST));
const strip = (from: number, to: number, top: number, foot: number) =>
  polygon([
    [roadEdge(from, top), top],
    [roadEdge(to, top), top],
    [roadEdge(to, foot), foot],
    [roadEdge(from, foot), foot],
  ]);

function sky(brush: Brush): void {
  const whole = box(LEFT, -FOOT, 1280, 720, 0);
  brush.soft(whole, downwards(whole, "#1f86ea", "#4fb4f8", "#b9ecff", "#f6fbe6"));
  for (const [from, to] of along(RAYS, (t): Point => [t * TURN, (t + 0.45 / RAYS) * TURN]))
    brush.soft(
      polygon([
        [0, CREST],
        [Math.cos(from) * 900, CREST + Math.sin(from) * 900],
        [Math.cos(to) * 900, CREST + Math.sin(to) * 900],
      ]),
      { radial: [0, CREST, 60, 0, CREST, 760], stops: ["rgba(255,255,255,.55)", "rgba(255,255,255,.08)"] },
    );
  cloud(brush, -500, 110, 560, { seed: 8, peak: 0.4 });
  cloud(brush, 520, 112, 600, { seed: 5, peak: 0.6 });
  cloud(brush, 560, -180, 260, { seed: 12, height: 0.22 });
  cloud(brush, -570, -170, 280, { seed: 14, height: 0.22 });
}

function hill(brush: Brush): void {
  const top = along(
    60,
    (t): Point => [lerp(LEFT - 20, RIGHT + 20, t), crest(lerp(LEFT - 20, RIGHT + 20, t))],
  );
  const ground = polygon([...top, [RIGHT + 20, FOOT + 20], [LEFT - 20, FOOT + 20]]);
  brush.soft(ground, downwards(ground, "#b8ee6a", "#7fd44a", "#4fae42"));
  brush.inside(ground, () => {
    brush.soft(strip(-1.24, 1.24, CREST, FOOT + 20), "#e0a868", 1, 3);
    const road = strip(-1, 1, CREST, FOOT + 20);
    brush.soft(road, downwards(road, "#c3bcd2", "#a39cb6", "#7b7595"));
    const rows = 13;
    const height = (row: number) => CREST + (FOOT + 20 - CREST) * (row / rows) ** 1.7;
    for (let row = 0; row < rows; row++) {
      const colour = row % 2 ? "#f0462f" : "#fff4de";
      brush.soft(strip(-1.13, -1, height(row), height(row + 1)), colour);
      brush.soft(strip(1, 1.13, height(row), height(row + 1)), colour);
      if (row % 2) brush.soft(strip(-0.016, 0.016, height(row), height(row + 1)), "#fff6e0", 0.9);
    }
  });
  brush.line(curve(top, false), "#f4ffd0", 3, 0.9, 0.6);
}

function confetti(brush: Brush): void {
  const next = random(5);
  const colours = ["#ff5a3c", "#ffd23f", "#ffffff", "#a65cf0", "#56c53a", "#ff7fb8"];
  for (let i = 0; i < 90; i++) {
    const [x, y, turn, size] = [
      lerp(LEFT, RIGHT, next()),
      lerp(-FOOT, 140, next()),
      next() * TURN,
      0.8 + next(),
    ];
    const shape = i % 5 ? path("M-7 -4Q0 -8 7 -4V4Q0 0 -7 4Z") : star(0, 0, 9, 4.4);
    brush.at(x, y, turn, size, () => brush.soft(shape, item(colours, i % colours.length)));
  }
}

/** The poster of the game: the whole field comes flying over a hill, under the name of the game. */
export const splash = image(
  "Images/GUI/splashScreen.png",
  sprite({ width: 1280, height: 720, finish: null, untrimmed: true }, (brush) => {
    sky(brush);
    hill(brush);
    brush.at(-610, crest(-610) + 8, 0, 0.8, () => palm(brush, { seed: 5, lean: 40, height: 240 }));
    brush.at(612, crest(612) + 8, 0, 0.8, () => palm(brush, { seed: 4, lean: -40, height: 240 }));
    confetti(brush);
    for (const [racer, x, y, scale, turn] of field) {
      brush.soft(oval(x, y + 18 * scale, 96 * scale, 15 * scale), "#2a1650", 0.5, 8);
      brush.stamp(paintSpinning(racer, Math.PI + turn, 2 * scale), x, y - 18 * scale, scale);
    }
    brush.at(0, -232, 0, 1, () =>
      title(brush, titleLetters("WIMBREL", 150, { arc: 24, swell: 0.15, wobble: 0.012 }), {
        halo: "#ffffff",
        haloWidth: 0.05,
      }),
    );
    brush.at(0, -100, 0, 1, () =>
      title(brush, titleLetters("RALLY", 100, { gap: 1.04, swell: 0.04 }), {
        fill: ["#ffffff", "#fffdf2", "#ffe9bd"],
        side: "#8a2f5e",
        shade: "#e8a05a",
        halo: "#ffffff",
        haloWidth: 0.05,
      }),
    );
  }),
);
