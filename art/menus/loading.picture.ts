/*
 * Paints the loading screen, a sunset with six racers on a beach, and uses the same sprite for
 * both image files. The layers go from back to front: sky with sun and clouds, then water and
 * sand, palms and karts, and a shade at the bottom. The sun's position is shared: glow, rays,
 * glints, rims and shadows are all worked out from it, so moving it changes them together. Palms
 * and karts are painted apart and lit before they are stamped into the scene.
 */
import { paintWaiting } from "../cast/paintRacer.ts";
import type { Racer } from "../cast/Racer.ts";
import { bunny } from "../cast/racers/bunny.ts";
import { corgi } from "../cast/racers/corgi.ts";
import { panda } from "../cast/racers/panda.ts";
import { pig } from "../cast/racers/pig.ts";
import { tiger } from "../cast/racers/tiger.ts";
import { wimbrel } from "../cast/racers/wimbrel.ts";
import { Brush, downwards, type Picture } from "../paint/Brush.ts";
import { cloud } from "../paint/clouds.ts";
import { alpha, mix } from "../paint/colour.ts";
import { finish } from "../paint/finish.ts";
import { item, random } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { palm } from "../paint/plants.ts";
import { island } from "../paint/seaside.ts";
import { box, oval, path } from "../paint/shapes.ts";
import { image } from "../workshop.ts";
import { backlit } from "./backlit.ts";
import { gulls, rays, SCREEN_HEIGHT, SCREEN_WIDTH } from "./scenery.ts";

// The six friends watch the sun go down before the race.

const HORIZON = 392;
const SUN = [640, 352] as const;
const WHOLE = box(0, 0, SCREEN_WIDTH, SCREEN_HEIGHT, 0);

function sky(brush: Brush): void {
  // Four pixels longer than the sky, so that the water painted later covers its edge without a
  // gap.
  const above = box(0, 0, SCREEN_WIDTH, HORIZON + 4, 0);
  brush.soft(above, {
    linear: [0, 0, 0, HORIZON],
    stops: [
      [0, "#35288f"],
      [0.3, "#7a3fb5"],
      [0.56, "#e8588c"],
      [0.8, "#ff9a58"],
      [1, "#ffe08a"],
    ],
  });
  const next = random(5);
  for (let i = 0; i < 70; i++) {
    // The power crowds the stars towards the top, and none is lower than 190. The strength falls
    // with y, down to a twentieth at the lowest, so they fade into the sunset.
    const y = next() ** 1.6 * 190;
    const strength = (1 - y / 200) * (0.4 + next() * 0.6);
    brush.soft(oval(next() * SCREEN_WIDTH, y, 0.7 + next() * 1.3), "#ffffff", strength);
  }
  brush.soft(above, {
    radial: [...SUN, 20, ...SUN, 620],
    stops: [
      [0, "rgba(255,248,200,1)"],
      [0.2, "rgba(255,214,120,.75)"],
      [0.5, "rgba(255,140,110,.3)"],
      [1, "rgba(255,120,140,0)"],
    ],
  });
  // Clipped to the sky, since the rays are longer than the way from the sun to the water.
  brush.inside(above, () =>
    rays(brush, ...SUN, 760, { count: 30, colour: "#fff0b8", strength: 0.34, turn: 0.05 }),
  );
  duskCloud(brush, 210, 250, 470, { seed: 8, peak: 0.55 });
  duskCloud(brush, 1090, 232, 520, { seed: 5 });
  duskCloud(brush, 980, 372, 330, { seed: 9, height: 0.16 }, "#ffd08a", "#e0709a");
  duskCloud(brush, 330, 376, 300, { seed: 21, height: 0.16 }, "#ffd08a", "#e0709a");
  duskCloud(brush, 660, 96, 200, { seed: 12, height: 0.2 });
  // The disc reaches down to 352 + 88 = 440. The water starts at 392 and covers the lowest 48
  // pixels, which makes the sun set.
  brush.soft(
    oval(...SUN, 88),
    {
      radial: [...SUN, 10, ...SUN, 88],
      stops: [
        [0, "#fffdf0"],
        [0.7, "#fff3b0"],
        [1, "#ffd75a"],
      ],
    },
    1,
    0.8,
  );
  for (const [x, width, height, tone] of [
    [170, 300, 84, "#a05aa8"],
    [1120, 340, 96, "#9a55a8"],
    [930, 160, 40, "#c06aa0"],
  ] as const)
    brush.at(x, HORIZON + 2, 0, 1, () => island(brush, width, height, { tone, haze: "#ffb59a", seed: x }));
  gulls(brush, [
    [420, 190, 0.7],
    [456, 172, 0.5],
    [850, 150, 0.55],
  ]);
}

/** A cloud that still has the sun on its upper edge. */
function duskCloud(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  look: Parameters<typeof cloud>[4],
  top = "#ffb0a0",
  low = "#8a4fb0",
): void {
  // The cloud needs a layer of its own, because "source-atop" tints only what is already painted
  // there. Directly on the scene, it would tint the sky as well. The layer ends at the horizon and
  // has the same density as the scene.
  const own = new Brush(SCREEN_WIDTH, HORIZON, brush.density);
  cloud(own, x, y, width, { shade: "#c98ad0", middle: "#ffd0c0", ...look });
  own.soft(
    WHOLE,
    {
      linear: [0, y - width * 0.3, 0, y],
      stops: [alpha(top, 0.35), alpha(mix(top, low, 0.5), 0.55), alpha(low, 0.7)],
    },
    1,
    0,
    "source-atop",
  );
  brush.stamp(own);
}

function seaAndBeach(brush: Brush): void {
  const water = box(0, HORIZON, SCREEN_WIDTH, 140, 0);
  brush.soft(water, downwards(water, "#ffc27a", "#f0718c", "#8a4aa8", "#5a3f9e"));
  const next = random(5);
  for (let i = 0; i < 210; i++) {
    // 0 is the horizon and 1 the shore. Glints grow on the way, from 5 to 27 in `oval`'s width,
    // and the power puts more of them far away.
    const near = next() ** 1.3;
    const inSun = i % 3 !== 0;
    // Two of three glints form the path of light below the sun, which widens from 40 pixels to
    // each side at the horizon to 170 at the shore. Both branches take one random number, so the
    // sequence stays in step.
    const x = inSun ? SUN[0] + (next() * 2 - 1) * (40 + near * 130) : next() * SCREEN_WIDTH;
    const glint = oval(x, HORIZON + 3 + near * 112, 5 + near * 22, 0.9 + near * 2);
    brush.soft(glint, inSun ? "#fff1b0" : "#ffb0a8", inSun ? 0.85 : 0.4);
  }
  // The same curve as the sand, 6 pixels higher, which leaves a line of foam.
  brush.soft(path("M0 500Q300 470 640 482T1280 494V720H0Z"), "#ffe2c0", 0.85, 1.5);
  brush.soft(path("M0 506Q300 476 640 488T1280 500V720H0Z"), {
    linear: [0, 480, 0, 720],
    stops: ["#f2a070", "#c86f7a", "#6a3f86", "#45307a"],
  });
  for (let i = 0; i < 150; i++) {
    const grain = oval(next() * SCREEN_WIDTH, 512 + next() * 200, 8 + next() * 26, 1.6 + next() * 1.4);
    brush.soft(grain, item(["#ffd0a0", "#6a3478"], i), 0.22, 0.8);
  }
}

function palms(brush: Brush): void {
  for (const [x, y, seed, lean] of [
    [26, 560, 5, 60],
    [1262, 556, 4, -56],
  ] as const) {
    // The palm is enlarged by 1.25 when stamped, so it is painted at 1.25 times the density and
    // stays sharp. Its foot is at 250, 450 in this layer.
    const own = new Brush(500, 480, brush.density * 1.25, 250, 450);
    palm(own, { seed, lean });
    brush.stamp(backlit(finish(own), SUN[0] - x, { dusk: 0.62 }), x, y, 1.25);
  }
}

/** From the outermost to the hero: where they stand, how large, and where they look. */
const FRIENDS: readonly (readonly [racer: Racer, x: number, y: number, size: number, look: number])[] = [
  [tiger, 118, 562, 1, 0.5],
  [bunny, 1172, 562, 1, -1.3],
  [corgi, 306, 576, 1.08, 1.35],
  [panda, 986, 576, 1.08, -0.2],
  [pig, 788, 588, 1.14, -1.38],
  [wimbrel, 524, 594, 1.28, 1.22],
];

function friends(brush: Brush): void {
  // The order of the list is the painting order: the outermost stand farther back, and the hero
  // comes last, in front of the others.
  for (const [racer, x, y, size, look] of FRIENDS) {
    // Shadows fall towards us and away from the sun. The racer at x = 118 gets (118 - 640) * 0.5 =
    // -261, so the far end of his shadow shifts to the left; on the right side the sign is
    // reversed.
    const away = (x - SUN[0]) * 0.5;
    const shadow = path(
      `M${x - 80 * size} ${y}L${x + 80 * size} ${y}L${x + 110 * size + away} ${y + 90}H${x - 110 * size + away}Z`,
    );
    const fade = { linear: [0, y, 0, y + 90] as const };
    brush.soft(shadow, { ...fade, stops: ["rgba(50,20,100,.6)", "rgba(50,20,100,0)"] }, 1, 5);
    // As with the palms, the density includes the size of the stamp.
    const kart: Picture = paintWaiting(racer, look, brush.density * size);
    brush.stamp(backlit(kart, SUN[0] - x, { dusk: 0.28 }), x, y, size);
  }
}

const sunset = sprite(
  { width: SCREEN_WIDTH, height: SCREEN_HEIGHT, anchor: [0, 0], finish: null, untrimmed: true },
  (brush) => {
    sky(brush);
    seaAndBeach(brush);
    palms(brush);
    friends(brush);
    // Comes last, so it darkens sand and karts alike: nothing at 570, 0.3 at 645 and 0.6 at 720.
    brush.soft(box(0, 560, SCREEN_WIDTH, 160, 0), {
      linear: [0, 570, 0, 720],
      stops: ["rgba(40,18,90,0)", "rgba(40,18,90,.6)"],
    });
  },
);

/** Shown on phones and on desktops while a race is loading. */
export const pictures = ["loading", "loadingDesktop"].map((name) =>
  image(`Images/GUI/Title/${name}.png`, sunset),
);
