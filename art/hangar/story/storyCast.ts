/*
 * Paints the figures and scenery that the pictures of the stories have in common. Some functions
 * paint straight onto a given brush and belong inside a still layer; racer returns a painter that
 * the caller still has to place and move; paper and hen return finished layers, and hen gives a
 * list, which callers spread into their own. The figures stand with their feet at (0, 0) and reach
 * upwards into negative y. The moods are plain data that callers hand to racer.
 */
import { DRIVERS, type DriverName } from "../../cast/drivers.ts";
import { FACE_LINE } from "../../cast/faces/features.ts";
import type { Mood } from "../../cast/faces/Mood.ts";
import { motherHen } from "../../flight/toyPictures.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { darker } from "../../paint/colour.ts";
import { windKey } from "../../paint/hardware.ts";
import { along, item, random } from "../../paint/maths.ts";
import { inked, part } from "../../paint/parts.ts";
import { daySky, gulls, sea } from "../../paint/scenery.ts";
import { island } from "../../paint/seaside.ts";
import { box, limb, oval, path, polygon, star } from "../../paint/shapes.ts";
import {
  alive,
  drift,
  type Layer,
  type Motion,
  type Painter,
  type Point,
  sway,
  thing,
  together,
  WIDE,
  wind,
} from "./Layer.ts";

// Figures and backgrounds that several pictures of the stories share.

export const OPEN = { look: [0, -0.3] } as const;
/**
 * y grows downwards, so a look of -0.5 points up, and the 0.3 in SOFT points down.
 */
export const UP: Mood = { left: { look: [0.1, -0.5] }, right: { look: [0.1, -0.5] }, mouth: "oh" };
export const GLAD: Mood = { left: { closed: "laughing" }, right: { closed: "laughing" }, mouth: "open" };
export const BOLD: Mood = { left: { slant: 0.4 }, right: { slant: 0.4 }, mouth: "grin" };
export const SOFT: Mood = {
  left: { smile: 0.3, look: [0.3, 0.3] },
  right: { smile: 0.3, look: [0.3, 0.3] },
  mouth: "small",
};

/** A small racer for wide pictures: his head on a simple body. He stands at (0, 0). */
export function racer(
  name: DriverName,
  size: number,
  mood: Mood,
  arms: "up" | "down" | "side" = "down",
  turn = 0,
): Painter {
  const { coat, belly, cloth, face } = DRIVERS[name];
  return thing(
    size,
    (own) => {
      // The legs and arms are painted before the body, which then covers the places where they
      // join it.
      for (const side of [-1, 1])
        part(
          own,
          limb([
            [side * 18, -40, 15],
            [side * 20, -8, 14],
          ]),
          darker(coat, 0.1),
          8,
        );
      // Elbow and hand of the right arm. The loop below mirrors x alone for the left one, so a
      // raised left hand is at (-86, -196).
      const reach = {
        up: [
          [60, -150],
          [86, -196],
        ],
        down: [
          [62, -84],
          [54, -52],
        ],
        side: [
          [74, -108],
          [112, -118],
        ],
      } as const;
      for (const s of [-1, 1]) {
        const [elbow, hand] = reach[arms];
        part(
          own,
          limb([
            [s * 34, -112, 13],
            [s * elbow[0], elbow[1], 12],
            [s * hand[0], hand[1], 13],
          ]),
          coat,
          8,
        );
      }
      part(own, path("M-44 -28Q-58 -120 0 -128Q58 -120 44 -28Q0 -8 -44 -28Z"), coat, 16, {
        marks: () => own.soft(oval(0, -62, 27, 48), belly, 1, 2),
      });
      part(own, path("M-42 -120Q0 -104 42 -120L46 -104Q0 -84 -46 -104Z"), cloth, 8);
      // Set before the face is painted, so that its lines do not take the width left by the parts
      // above.
      own.lineWidth = FACE_LINE;
      // The mood is spread last, so a mood with goggles of its own wins over "up". The turn tilts
      // the head and leaves the body upright.
      own.at(0, -182, turn, 0.62, () => face(own, { goggles: "up", ...mood }));
    },
    { reach: 330, look: { contour: 2.2 } },
  );
}

/**
 * The order is used: the party picture takes heights and arms by index, and index 2 is the winner
 * under the cup.
 */
export const heads: readonly DriverName[] = ["bunny", "tiger", "wimbrel", "pig", "corgi", "panda"];

/**
 * The sea comes last to cover the feet of the clouds and the island. It is given horizon + 120 as
 * its end, so the caller has to paint the ground from there down.
 */
export function seaside(brush: Brush, horizon: number, glare = 0.8): void {
  daySky(brush, horizon, glare);
  cloud(brush, 260, horizon - 24, 470, { seed: 8, peak: 0.4 });
  cloud(brush, 1040, horizon - 24, 520, { seed: 5, peak: 0.6 });
  brush.moved(720, horizon + 4, () => island(brush, 230, 70, { tone: "#8fc3e6", seed: 4 }));
  gulls(brush, [
    [420, 110, 0.9],
    [470, 86, 0.7],
  ]);
  sea(brush, horizon, horizon + 120, { glints: 90 });
}

/** The old toy house on its hill. Its lady looks out through the round window. */
export function toyHouse(brush: Brush, x: number, y: number, size: number, lit: boolean): void {
  inked(
    brush,
    x,
    y,
    size,
    (own) => {
      part(own, box(-92, -150, 184, 150, 6), "#a86ad0", 18, {
        marks: () => {
          for (const at of [-60, -20, 20, 60]) own.line(path(`M${at} -160V10`), "#7a43ac", 4, 0.6);
        },
      });
      // The roof covers the top of the walls, and the round window comes later still because it
      // lies across both.
      part(own, path("M-122 -140L0 -268L122 -140Z"), "#5a3f9a", 16, {
        marks: () => {
          for (const at of [-170, -200, -230]) own.line(path(`M-130 ${at}H130`), "#3f2a78", 5, 0.6);
        },
      });
      part(own, box(-24, -62, 48, 62, 8), "#6a3f2f", 7);
      for (const at of [-62, 62])
        part(own, box(at - 17, -74, 34, 34, 6), "#3f3a86", 5, {
          marks: () => own.line(path(`M${at - 20} -57H${at + 20}M${at} -80V-30`), "#fff3da", 4),
        });
      part(own, oval(0, -164, 58), "#fff3da", 6);
      own.inside(oval(0, -164, 50), () => {
        // The fill is 1 wider than the opening it is clipped to, so no gap shows at the rim.
        own.soft(oval(0, -164, 51), lit ? "#ffcf5a" : "#2b2a6e");
        own.at(0, -46, 0, 0.7, () => motherHen(own, { mood: -1, key: 0 }));
      });
      own.line(oval(0, -164, 50), "#7a43ac", 4);
    },
    { reach: 280, look: { contour: 2.4 } },
  );
}

export const bunting = (
  brush: Brush,
  from: readonly [number, number],
  to: readonly [number, number],
  sag: number,
  count: number,
) => {
  // A straight line plus a sag that is 0 at both ends and full in the middle. From (-20, 60) to
  // (900, 40) with a sag of 60, the middle is at (440, 50 + 60 = 110).
  const at = (t: number): readonly [number, number] => [
    from[0] + (to[0] - from[0]) * t,
    from[1] + (to[1] - from[1]) * t + sag * 4 * t * (1 - t),
  ];
  brush.line(polygon(along(21, at), false), "#3f1f48", 4);
  along(count, (_, i) => {
    // The half step centres each flag in its share of the string. With 19 flags they run from
    // 0.026 to 0.974, so none hangs on an end.
    const [x, y] = at((i + 0.5) / count);
    part(
      brush,
      path(`M${x - 18} ${y}H${x + 18}L${x} ${y + 34}Z`),
      item(["#f5402f", "#ffc21f", "#ffffff", "#12bdb4", "#a65cf0"], i),
      5,
    );
  });
};

/** Coloured paper that falls for as long as the picture is shown. */
export const paper = (count: number, seed: number, speed = 90): Layer => {
  const paint: Painter = (brush) => {
    // Started anew at each painting, so one seed gives the same paper every time. The heights
    // begin at -500, so part of the paper waits above the picture and falls in later.
    const next = random(seed);
    for (let i = 0; i < count; i++)
      brush.at(next() * 1280, next() * 1200 - 500, next() * 6, 1.1 + next(), () =>
        brush.soft(
          i % 5 ? path("M-8 -5Q0 -9 8 -5V4Q0 0 -8 4Z") : star(0, 0, 11, 5.4),
          item(["#ff5a3c", "#ffd23f", "#ffffff", "#a65cf0", "#56c53a", "#ff7fb8"], i),
        ),
      );
  };
  // All the scraps are one layer and move as one. It sits at (0, 0) but is painted across the
  // whole picture, hence WIDE.
  return alive([0, 0], together(drift(0, speed), sway(0.6, 2.3)), paint, WIDE);
};

/** The old tin lady. The key in her back turns. */
export const hen = (
  [x, y]: Point,
  size: number,
  motion: Motion,
  look: Parameters<typeof motherHen>[1],
  turns = 0.7,
): Layer[] => [
  alive(
    [x - 80 * size, y - 126 * size],
    together(wind(turns), motion),
    thing(size, (own) => windKey(own, 2.5), { reach: 110 }),
    { turn: -60 },
  ),
  alive(
    [x, y],
    motion,
    thing(size, (own) => motherHen(own, { ...look, key: 0 }), { reach: 340, look: { contour: 1.5 } }),
  ),
];

/**
 * Covers a picture of normal width completely, so it has to be painted first.
 */
export const skyOf = (brush: Brush, tones: readonly string[]) => {
  const sky = box(0, 0, 1280, 720, 0);
  brush.soft(sky, downwards(sky, ...tones));
};
