import { type Brush, downwards } from "../paint/Brush.ts";
import { cloud, woods } from "../paint/clouds.ts";
import { darker, lighter } from "../paint/colour.ts";
import { along, item, type Point, TURN } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { box, curve, oval, polygon } from "../paint/shapes.ts";
import { image } from "../workshop.ts";
import { band, ground, HALF_ROAD, patch, STRETCH, scatter } from "./ground.ts";

const FOLDER = "Images/roadAssets/level1";
const ASPHALT = "#8d87a6";
const PAINT = "#fff6e0";
const SAND = "#fbd38b";
/** A tile of ground is three half-widths of the road wide, and so is the shoulder. */
const TILE = 3 * HALF_ROAD;
const KERB = 46;
const STONES = 14;

/** Worn tracks, side lines and the dashes in the middle. */
function roadMarks(brush: Brush): void {
  scatter(3, 18, -400, 400, (x, y, next, i) => {
    patch(brush, x, y, 60 + next() * 90, 90 + next() * 110, i % 2 ? "#b5aecb" : "#5d567c", 0.2);
  });
  for (const x of [-255, -130, 130, 255]) band(brush, x - 40, x + 40, "#3b2f5e", 0.14, 20);
  for (const x of [-365, 0, 365]) band(brush, x - 40, x + 40, "#d9d2ee", 0.17, 20);
  for (const side of [-1, 1]) band(brush, side * 404 - 7, side * 404 + 7, PAINT, 0.92);
  for (let i = 0; i < 5; i++) brush.soft(box(-8, (i * STRETCH) / 5, 16, STRETCH / 10, 0), PAINT, 0.9);
}

function grain(brush: Brush): void {
  scatter(5, 1100, -HALF_ROAD, HALF_ROAD, (x, y, next) => {
    const [width, length] = [1.4 + next() * 2.4, 10 + next() * 34];
    brush.soft(box(x, y, width, length, 0), next() > 0.5 ? "#d9d2ee" : "#3b2f5e", 0.08 + next() * 0.13);
  });
}

const asphalt = { left: -HALF_ROAD, right: HALF_ROAD, base: ASPHALT, softSides: 3 };
const road = ground({ ...asphalt, size: [1024, 1024] }, (brush) => {
  grain(brush);
  roadMarks(brush);
});
const farRoad = ground({ ...asphalt, size: [512, 512] }, roadMarks);

/** Light and shade on the bay and on the meadow behind the beach: their colours come from the level. */
function lights(brush: Brush): void {
  scatter(11, 26, -TILE, 0, (x, y, next, i) => {
    patch(brush, x, y, 110 + next() * 170, 40 + next() * 50, i % 2 ? "#ffffff" : "#0d4f74", 0.15);
  });
  scatter(13, 130, -TILE, 0, (x, y, next) => {
    brush.soft(oval(x, y, 10 + next() * 26, 3 + next() * 4), "#ffffff", 0.14 + next() * 0.2);
  });
}

/** Where the beach ends, counted from the road. */
const shore = (y: number) =>
  -690 - 46 * Math.sin((y / STRETCH) * TURN) - 22 * Math.sin((y / STRETCH) * 3 * TURN + 1);

function beach(brush: Brush): void {
  const edge = (out: number) =>
    polygon([...along(80, (t): Point => [shore(t * STRETCH) - out, t * STRETCH]), [0, STRETCH], [0, 0]]);
  brush.soft(edge(44), "#ffffff", 0.25);
  brush.soft(edge(16), "#fff4d2", 0.95);
  brush.soft(edge(0), "#d9a566");
  brush.soft(edge(-34), "#efbf78");
  brush.soft(edge(-62), SAND);
  scatter(21, 22, -600, -60, (x, y, next, i) => {
    patch(
      brush,
      x,
      y,
      40 + next() * 80,
      50 + next() * 70,
      i % 2 ? lighter(SAND, 0.6) : darker(SAND, 0.25),
      0.4,
    );
  });
  scatter(23, 700, -600, -60, (x, y, next) => {
    const size = 0.8 + next() * 1.4;
    brush.soft(oval(x, y, 2 * size, 4 * size), next() > 0.5 ? lighter(SAND, 0.7) : darker(SAND, 0.4), 0.55);
  });
  scatter(27, 26, -560, -90, (x, y, next, i) => {
    const size = 0.7 + next() * 0.7;
    brush.soft(oval(x + 4, y - 7, 9 * size, 14 * size), darker(SAND, 0.7), 0.4);
    brush.soft(oval(x, y, 8 * size, 13 * size), item(["#ffffff", "#ff9a8a", "#e9dcf6"], i));
  });
}

function kerbStones(brush: Brush): void {
  band(brush, -KERB - 18, 0, "#3b2a55", 0.3, 8);
  for (let i = 0; i < STONES; i++) {
    const colour = i % 2 ? "#fff4de" : "#f5402f";
    const [y, length] = [(i * STRETCH) / STONES, STRETCH / STONES];
    brush.soft(box(-KERB, y, KERB + 30, length, 0), colour);
    brush.soft(box(-KERB, y, 10, length, 0), darker(colour, 0.3), 0.6);
    brush.soft(box(-15, y, 8, length, 0), "#ffffff", 0.4);
  }
}

const shoulder = ground({ left: -TILE, right: 0, size: [1024, 1024] }, (brush) => {
  lights(brush);
  beach(brush);
  kerbStones(brush);
});

const field = ground({ left: -TILE, right: 0, size: [512, 512], isWide: true }, lights);

const [WIDTH, HEIGHT] = [1440, 820];
const [LEFT, RIGHT] = [-WIDTH / 2, WIDTH / 2];
export const FAR_SEA = "#a8e6ea";
export const FAR_MEADOW = "#bfe8ae";

function island(brush: Brush, x: number, width: number, height: number, colour: string): void {
  const top = along(16, (t): Point => {
    const side = Math.abs(2 * t - 1);
    return [x + (t - 0.5) * width, 4 - height * (1 - side ** 1.4) * (0.9 + 0.14 * Math.sin(t * 19 + x))];
  });
  const shape = curve(top, true, 0.3);
  brush.soft(shape, downwards(shape, lighter(colour, 0.2), FAR_SEA));
  brush.inside(shape, () => {
    for (const [from, reach] of [
      [0.04, 0.3],
      [-0.24, 0.14],
      [0.26, 0.2],
    ] as const)
      brush.soft(
        polygon([
          [x + from * width, -height],
          [x + (from + reach) * width, 8],
          [x + (from + 0.02) * width, 8],
        ]),
        darker(colour, 0.3),
        0.4,
        2,
      );
    brush.soft(box(x - width, -height * 0.45, width * 2, height, 0), {
      linear: [0, -height * 0.45, 0, 2],
      stops: ["#d6f3f700", "#d6f3f7"],
    });
  });
}

const sky = sprite({ width: WIDTH, height: HEIGHT, finish: null, untrimmed: true }, (brush) => {
  const whole = box(LEFT, -HEIGHT / 2, WIDTH, HEIGHT / 2 + 4, 0);
  brush.soft(whole, downwards(whole, "#1c78e8", "#3fa4f5", "#8fdaf8", "#e9f7e4", "#fff2cf"));
  brush.soft(whole, {
    radial: [-700, -440, 40, -700, -440, 620],
    stops: ["#fffdec", "#fffce8c0", "#d6f6ff50", "#96dcff00"],
  });
  cloud(brush, 405, -128, 600, { seed: 5 });
  cloud(brush, -340, -98, 430, { seed: 8, peak: 0.55 });
  cloud(brush, 28, -238, 220, { seed: 12, height: 0.22 });
  cloud(brush, -570, -22, 380, { seed: 3, height: 0.24, strength: 0.85 });
  cloud(brush, -50, -12, 380, { seed: 21, height: 0.22, peak: 0.6, strength: 0.82 });
  cloud(brush, 600, -15, 360, { seed: 9, height: 0.24, strength: 0.8 });
  island(brush, -490, 150, 56, "#9fcfe9");
  island(brush, -390, 210, 92, "#8fc3e6");
  island(brush, -268, 110, 44, "#a5d5ea");
  const hill = (x: number) =>
    14 - 108 * Math.exp(-(((x - 490) / 190) ** 2)) - 44 * Math.exp(-(((x - 240) / 90) ** 2));
  woods(brush, 90, RIGHT, 6, hill, {
    crown: 14,
    light: "#b4e6a0",
    middle: "#74c79c",
    shade: "#4fa6a0",
    fade: 0.6,
    seed: 4,
  });
  const low = (x: number) => 8 - 34 * Math.exp(-(((x - 620) / 240) ** 2)) - 6 * Math.sin(x / 40) ** 2;
  woods(brush, 190, RIGHT, 8, low, {
    crown: 9,
    light: "#c3ec77",
    middle: "#69c560",
    shade: "#2f9478",
    fade: 0.4,
    seed: 7,
  });
  // On descents the far ground shows below the horizon.
  brush.soft(box(LEFT, 0, WIDTH, HEIGHT / 2, 0), { linear: [-120, 0, 120, 0], stops: [FAR_SEA, FAR_MEADOW] });
  brush.soft(box(LEFT, -1, WIDTH, 3, 0), "#ffffff", 0.5, 1);
});

export const pictures = [
  image(`${FOLDER}/roadTexture.png`, road),
  image(`${FOLDER}/roadTexture_2.png`, farRoad),
  image(`${FOLDER}/merge.png`, shoulder),
  image(`${FOLDER}/ground.png`, field),
  image(`${FOLDER}/sky.png`, sky),
];
