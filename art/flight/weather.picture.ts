/*
 * Paints eleven small pictures and exports them as one image package. `small` gives them shared
 * sprite options, and the drawings then use coordinates on both sides of (0, 0). Most are finished
 * sprites held in a constant, but `leaf` is a function that runs three times with other colours.
 * `pictures` gathers the results by key, and the package takes that record with the same DENSITY
 * that the sprites were made with.
 */
import type { Brush } from "../paint/Brush.ts";
import { random } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { box, oval, path, polygon, star } from "../paint/shapes.ts";
import { imagePackage } from "../workshop.ts";

// What the wind carries over each land, rain, and lightning. All of it passes between the land and whatever flies there, so
// it has no ink.

const DENSITY = 2;

/** In the units of the screen. */
const small = (width: number, height: number, draw: (brush: Brush) => void) =>
  sprite({ width, height, density: DENSITY, finish: null, untrimmed: true }, draw);

const leaf = (colour: string, vein: string) =>
  small(36, 24, (brush) => {
    // The blade ends at x -14 while the vein starts at -16, so a short stalk sticks out. The vein
    // has to come second, or the fill would hide it.
    brush.form(path("M-14 2C-8 -11 7 -11 14 -3C8 9 -6 11 -14 2Z"), { fill: colour, depth: 5, line: 1.2 });
    brush.line(path("M-16 4Q-4 0 11 -3"), vein, 1.4);
  });

const feather = small(40, 20, (brush) => {
  brush.form(path("M-13 2C-6 -8 8 -9 17 -4C10 6 -4 8 -13 2Z"), {
    fill: "#ffffff",
    base: "#c9d8f4",
    depth: 4,
    line: 1.1,
  });
  brush.line(path("M-18 4Q-2 1 14 -4"), "#a9b9de", 1.3);
});

/** A bush that has come loose rolls over the canyon. */
const tumbleweed = small(60, 60, (brush) => {
  // Each twig takes three numbers from `next` in a fixed order: its turn, then the heights of its
  // two ends of the curve. Another call in between would change the twigs after it.
  const next = random(5);
  brush.soft(oval(0, 0, 23), "#8a5a2c", 0.45, 2);
  for (let twig = 0; twig < 17; twig++) {
    const turn = next() * 6.3;
    // Twigs 0, 3, 6, 9, 12 and 15 get the light colour, the other eleven the dark one.
    const colour = twig % 3 ? "#b98243" : "#e6b974";
    brush.at(0, 0, turn, 1, () =>
      brush.line(path(`M-22 ${next() * 8}Q0 ${-26 + next() * 20} 22 4`), colour, 1.8),
    );
  }
});

const flake = small(20, 20, (brush) => {
  brush.soft(oval(0, 0, 8), "#ffffff", 0.55, 2);
  brush.soft(star(0, 0, 7.5, 3, 6), "#ffffff");
});

const drop = small(10, 92, (brush) => {
  // The streak widens from 1.6 at the top to 6 at y 40, then closes to a point at 44. With the
  // fade from clear to nearly white, the heavy end is at the bottom.
  const streak = polygon([
    [-0.8, -44],
    [0.8, -44],
    [3, 40],
    [0, 44],
    [-3, 40],
  ]);
  brush.soft(streak, {
    linear: [0, -44, 0, 44],
    stops: ["rgba(235,245,255,0)", "rgba(240,248,255,.95)"],
  });
});

const splash = small(44, 26, (brush) => {
  brush.line(oval(0, 0, 18, 9), "#f2f9ff", 2.4, 0.95);
  brush.line(oval(0, 0, 9, 4.5), "#f2f9ff", 1.6, 0.6);
});

/** A stroke of wind that ends in a curl, as on the signs of the hangar. */
const gust = small(300, 70, (brush) => {
  const strokes = [
    "M-140 14C-80 -6 20 -8 92 2C128 8 134 -26 106 -26C90 -26 88 -8 102 -8",
    "M-96 26Q-20 12 62 20",
  ];
  for (const stroke of strokes) {
    brush.line(path(stroke), "#2f4a86", 7, 0.22, 2);
    brush.line(
      path(stroke),
      { linear: [-140, 0, 110, 0], stops: ["rgba(255,255,255,0)", "#ffffff", "#ffffff"] },
      4.2,
    );
  }
});

const bolt = small(190, 330, (brush) => {
  const way = polygon(
    [
      [-20, -150],
      [14, -92],
      [-26, -74],
      [18, -14],
      [-18, 6],
      [10, 70],
      [-10, 84],
      [2, 150],
    ],
    false,
  );
  // Starts at (18, -14), a corner of `way`, so that the branch joins the main stroke without a
  // gap.
  const fork = polygon(
    [
      [18, -14],
      [50, 24],
      [36, 36],
      [68, 84],
    ],
    false,
  );
  brush.line(way, "#ffe98a", 34, 0.4, 9);
  // Goes from wide to narrow, so each paler core lies inside the colour before it. The fork is
  // 0.55 as thick: 7.15, 4.4 and 2.2.
  for (const [thick, colour] of [
    [13, "#ffd23f"],
    [8, "#fff3b0"],
    [4, "#ffffff"],
  ] as const) {
    brush.line(fork, colour, thick * 0.55);
    brush.line(way, colour, thick);
  }
});

/** Lies over the whole land, tinted: thicker at its edges. */
const veil = small(160, 90, (brush) => {
  // The outer radius of 96 is the distance from (0, 8) to the upper corners, so full white is
  // reached just there.
  brush.soft(box(-80, -45, 160, 90, 0), {
    radial: [0, 8, 10, 0, 8, 96],
    stops: ["rgba(255,255,255,.62)", "#ffffff"],
  });
});

const pictures = {
  leaf: leaf("#f2b632", "#b9741a"),
  greenLeaf: leaf("#a8d94a", "#5f8f22"),
  dryLeaf: leaf("#d9703a", "#8f3d1c"),
  feather,
  tumbleweed,
  flake,
  drop,
  splash,
  gust,
  bolt,
  veil,
};

const FOLDER = "Images/GameObjects/Weather";

export const weather = imagePackage(`${FOLDER}/package`, [
  {
    path: `${FOLDER}/package.png`,
    density: DENSITY,
    images: pictures,
  },
]);
