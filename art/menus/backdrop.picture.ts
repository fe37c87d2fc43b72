/*
 * Paints a wide screen background from back to front: sky, sun rays, clouds, islands, sea and
 * boats, then the beach, the road with its kerbs, and the things beside it. The painters share one
 * brush, and the sprite at the end calls them in that order, because later layers cover earlier
 * ones. The sprite is anchored at 0, 0, so positions count in screen pixels from the upper left
 * corner.
 */
import { fineImage } from "../gui/fineImage.ts";
import { type Brush, downwards } from "../paint/Brush.ts";
import { cloud } from "../paint/clouds.ts";
import { item, random } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { bush, palm } from "../paint/plants.ts";
import { daySky, gulls, place, SAND, SCREEN_HEIGHT, SCREEN_WIDTH, sea, sunburst } from "../paint/scenery.ts";
import { balloon, beachHut, boulders, island, parasol, sailboat } from "../paint/seaside.ts";
import { box, oval, path } from "../paint/shapes.ts";

// The background of level select, racer select and credits: a coast road seen from the side, with a calm middle.

const HORIZON = 500;
/**
 * The asphalt runs from 622 to 700. The kerbs and the shadow follow these numbers, but the beach
 * and the props have heights of their own that were matched by hand, so whoever moves the road
 * must move them too.
 */
const ROAD = { top: 622, height: 78 } as const;

function farAway(brush: Brush): void {
  daySky(brush, HORIZON, 0.8);
  sunburst(brush, 640, 560, 900, { count: 18, strength: 0.16, turn: 0.09 });
  for (const [x, y, width, look] of [
    [90, 470, 470, { seed: 8, peak: 0.4, strength: 0.95 }],
    [1190, 474, 520, { seed: 5, peak: 0.6, strength: 0.95 }],
    [1180, 150, 250, { seed: 12, height: 0.22, strength: 0.9 }],
    [400, 496, 330, { seed: 21, height: 0.18, strength: 0.6 }],
    [860, 496, 360, { seed: 9, height: 0.18, strength: 0.6 }],
  ] as const)
    cloud(brush, x, y, width, look);
  // x is also the seed, so moving an island sideways gives it another seed as well.
  for (const [x, width, height, tone] of [
    [340, 250, 84, "#8fc3e6"],
    [200, 180, 50, "#9fcfe9"],
    [930, 220, 62, "#9fcfe9"],
  ] as const)
    brush.moved(x, HORIZON + 4, () => island(brush, width, height, { tone, seed: x }));
  gulls(brush, [
    [330, 60, 0.7],
    [366, 44, 0.5],
  ]);
  // The sea follows the islands, which stand 4 pixels below the horizon, and precedes the boats,
  // which must lie on top of the water.
  sea(brush, HORIZON, 590);
  for (const [x, y, size, colour] of [
    [318, 512, 0.8, "#ff6a5a"],
    [1010, 514, 0.85, "#ffc23d"],
    [640, 504, 0.34, "#ff9a6a"],
  ] as const)
    brush.at(x, y, 0, size, () => sailboat(brush, colour));
}

function beach(brush: Brush): void {
  // This is the outline of the sand raised by 6 pixels, so a narrow line of foam stays visible
  // above the sand.
  brush.soft(path("M0 566Q200 556 420 568T860 566T1280 560V720H0Z"), "#ffffff", 0.9, 1);
  const sand = path("M0 572Q200 562 420 574T860 572T1280 566V720H0Z");
  brush.soft(sand, downwards(sand, ...SAND));
  const next = random(4);
  // A grain takes three numbers from `next`, for x, y and width. One more call in the loop would
  // move the grains after it.
  for (let i = 0; i < 90; i++)
    brush.soft(
      oval(next() * SCREEN_WIDTH, 580 + next() * 24, 5 + next() * 12, 1.4),
      item(["#fff3cc", "#e0a45c"], i),
      0.45,
      0.5,
    );
}

/** Kerb, asphalt with dashes, kerb. */
function sideRoad(brush: Brush): void {
  const { top, height } = ROAD;
  const asphalt = box(-20, top, SCREEN_WIDTH + 40, height, 0);
  // The shadow spans 610 to 718. Kerbs and asphalt cover 610 to 715 on top of it, so little more
  // than its soft edge remains.
  brush.soft(box(-20, top - 12, SCREEN_WIDTH + 40, height + 30, 0), "#7a3f5a", 0.35, 6);
  brush.soft(asphalt, downwards(asphalt, "#aaa4bb", "#8e88a5", "#7d7797"));
  const next = random(9);
  for (let i = 0; i < 260; i++) {
    const streak = box(next() * SCREEN_WIDTH, top + 4 + next() * (height - 8), 14 + next() * 40, 1, 0);
    brush.soft(streak, item(["#d9d2ea", "#4a4068"], i), 0.16, 0.3);
  }
  for (let x = -96; x < SCREEN_WIDTH; x += 104)
    brush.soft(
      path(`M${x + 3} ${top + height * 0.44}H${x + 57}L${x + 54} ${top + height * 0.54}H${x - 1}Z`),
      "#fff6e0",
      0.9,
    );
  // Each kerb overlaps the asphalt by one pixel, so no gap shows: the upper one ends at 610 + 13 =
  // 623, the lower one begins at 699. The shift of 14 keeps the joints of the two rows from lining
  // up.
  kerb(brush, top - 12, 13, 0);
  kerb(brush, top + height - 1, 16, 14);
}

function kerb(brush: Brush, top: number, height: number, shift: number): void {
  for (let i = -1; i < 34; i++) {
    const x = i * 40 + shift;
    const stone = path(`M${x + 5} ${top}H${x + 45}L${x + 40} ${top + height}H${x}Z`);
    // For the stone at i = -1, the remainder is -1, which counts as true, so the colours alternate
    // across zero too.
    brush.soft(stone, i % 2 ? "#fff4de" : "#f5402f");
  }
  brush.soft(box(-20, top, SCREEN_WIDTH + 40, 2.5, 0), "#ffffff", 0.55);
  brush.soft(box(-20, top + height - 3, SCREEN_WIDTH + 40, 3.5, 0), "#7a1f4a", 0.4);
}

function props(brush: Brush): void {
  for (const [x, colours] of [
    [154, undefined],
    [1124, ["#a65cf0", "#ffd9f0", "#ff7fb8"]],
  ] as const)
    place(brush, x, 418, 0.48, (own) => balloon(own, colours && [...colours]));
  // The palms and the things below them have their feet between 597 and 607, just above the upper
  // kerb at 610, so they stand on the sand.
  const palms = { reach: 460, shadow: 50 };
  place(brush, -42, 606, 1.16, (own) => palm(own, { seed: 5, lean: 40, height: 330 }), palms);
  place(brush, 1316, 606, 1.2, (own) => palm(own, { seed: 4, lean: -50, height: 300 }), palms);
  place(brush, 1196, 597, 0.62, (own) => beachHut(own), { shadow: 130 });
  place(brush, 40, 607, 0.9, (own) => bush(own, { width: 120, flowers: "#ff6fa8", tone: "#3fae5a" }), {
    shadow: 60,
  });
  place(brush, 134, 607, 0.6, (own) => boulders(own), { shadow: 70 });
  place(brush, 204, 606, 0.55, (own) => parasol(own), { shadow: 90 });
  place(brush, 1262, 607, 0.8, (own) => bush(own, { width: 110 }), { shadow: 55 });
}

export const backdrop = fineImage(
  "Images/GUI/LevelSelectWB/bg.png",
  sprite(
    { width: SCREEN_WIDTH, height: SCREEN_HEIGHT, anchor: [0, 0], finish: null, untrimmed: true },
    (brush) => {
      farAway(brush);
      beach(brush);
      sideRoad(brush);
      props(brush);
    },
  ),
);
