/*
 * Paints the evening bay and gives its parts as an ordered list of props. `paintSky` and
 * `seaAndBeach` draw in screen coordinates and also serve for still pictures; the rest are
 * pictures with a place and, mostly, a function from seconds to a change. The list runs from far
 * to near, stars first and palms last, so that nearer things cover farther ones. `HORIZON` and
 * `SUN` tie the parts together.
 */
import { SHARP } from "../../gui/screen.ts";
import { Brush, downwards } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { alpha, mix } from "../../paint/colour.ts";
import { finish } from "../../paint/finish.ts";
import { along, item, random } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { palm } from "../../paint/plants.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../paint/scenery.ts";
import { island } from "../../paint/seaside.ts";
import { box, oval, path } from "../../paint/shapes.ts";
import { gull } from "../../paint/skies.ts";
import { backlit } from "../backlit.ts";
import { CRISP, prop, sized, turningRays, zigzag } from "../extras.ts";
import { swing } from "../Player.ts";

const HORIZON = 392;
export const SUN = [640, 352] as const;
const WHOLE = box(0, 0, SCREEN_WIDTH, SCREEN_HEIGHT, 0);

export function paintSky(brush: Brush): void {
  // This is also the last colour of the gradient below, so no seam shows where the upper part of
  // the sky ends.
  brush.soft(WHOLE, "#ffe08a");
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
  brush.soft(above, {
    radial: [...SUN, 20, ...SUN, 620],
    stops: [
      [0, "rgba(255,248,200,1)"],
      [0.2, "rgba(255,214,120,.75)"],
      [0.5, "rgba(255,140,110,.3)"],
      [1, "rgba(255,120,140,0)"],
    ],
  });
}

export function seaAndBeach(brush: Brush): void {
  const water = box(-4, HORIZON, SCREEN_WIDTH + 8, 140, 0);
  brush.soft(water, downwards(water, "#ffc27a", "#f0718c", "#8a4aa8", "#5a3f9e"));
  // A fresh row with the same seed on each call gives the title picture and the loading screen's
  // shore the same waves.
  const next = random(5);
  for (let i = 0; i < 150; i++) {
    const near = next() ** 1.3;
    const inSun = i % 3 !== 0;
    // Two of three glints lie below the sun, within 40 units of its middle at the horizon and 170
    // near the shore. With `near` at 1 a glint sits at 507, which is sand, so the beach has to be
    // painted after this loop.
    const x = inSun ? SUN[0] + (next() * 2 - 1) * (40 + near * 130) : next() * SCREEN_WIDTH;
    const glint = oval(x, HORIZON + 3 + near * 112, 5 + near * 22, 0.9 + near * 2);
    brush.soft(glint, inSun ? "#fff1b0" : "#ffb0a8", inSun ? 0.85 : 0.4);
  }
  brush.soft(path("M-4 500Q300 470 640 482T1284 494V724H-4Z"), "#ffe2c0", 0.85, 1.5);
  brush.soft(path("M-4 506Q300 476 640 488T1284 500V724H-4Z"), {
    linear: [0, 480, 0, 720],
    stops: ["#f2a070", "#c86f7a", "#6a3f86", "#45307a"],
  });
  for (let i = 0; i < 150; i++) {
    const grain = oval(next() * SCREEN_WIDTH, 512 + next() * 200, 8 + next() * 26, 1.6 + next() * 1.4);
    brush.soft(grain, item(["#ffd0a0", "#6a3478"], i), 0.22, 0.8);
  }
  brush.soft(box(-4, 560, SCREEN_WIDTH + 8, 164, 0), {
    linear: [0, 570, 0, 720],
    stops: ["rgba(40,18,90,0)", "rgba(40,18,90,.6)"],
  });
}

/**
 * Each star takes three numbers from this row and each glint of the glitter two, in the order of
 * the code. One more call changes all that come after it.
 */
const next = random(5);
const dot = sprite({ width: 20, height: 20, density: CRISP, finish: null, palette: "light" }, (brush) =>
  brush.soft(oval(0, 0, 8), "#ffffff"),
);

const stars = along(40, (t) => t * SCREEN_WIDTH).map((x, i) => {
  // The power crowds the stars near the top: 0.5 becomes 0.33, so y is 60 instead of 89. They also
  // fade towards the horizon, to about a fifth of their light at y 174.
  const [y, shift] = [next() ** 1.6 * 170 + 4, next()];
  return prop(`star${i}`, { picture: dot }, { x, y, ...sized(0.12 + next() * 0.16) }, (seconds) => ({
    alpha: (1 - y / 220) * (0.65 + 0.35 * zigzag(seconds, 4 + (i % 3), shift)),
  }));
});

const HIGH = ["#ffb0a0", "#8a4fb0"] as const;
const LOW = ["#ffd08a", "#e0709a"] as const;

/** The clouds have sunlight on their upper edges. */
const clouds = (
  [
    [210, 250, 470, { seed: 8, peak: 0.55 }, HIGH],
    [1090, 232, 520, { seed: 5 }, HIGH],
    [980, 372, 330, { seed: 9, height: 0.16 }, LOW],
    [330, 376, 300, { seed: 21, height: 0.16 }, LOW],
    [660, 96, 200, { seed: 12, height: 0.2 }, HIGH],
  ] as const
).map(([x, y, width, look, [top, low]], i) => {
  const frame = { width: width * 1.3, height: width * 0.6, anchor: [width * 0.65, width * 0.5] as const };
  const picture = sprite({ ...frame, density: 1.25, finish: null, palette: "clouds" }, (brush) => {
    cloud(brush, 0, 0, width, { shade: "#c98ad0", middle: "#ffd0c0", ...look });
    const stops = [alpha(top, 0.35), alpha(mix(top, low, 0.5), 0.55), alpha(low, 0.7)];
    // "source-atop" paints only where the cloud already is, so the box can be larger than the
    // cloud without colouring the air round it.
    brush.soft(
      box(-width, -width, 2 * width, 2 * width, 0),
      { linear: [0, -width * 0.3, 0, 0], stops },
      1,
      0,
      "source-atop",
    );
  });
  return prop(`cloud${i}`, { picture }, { x, y }, (seconds) => ({ x: 12 * swing(seconds, 1, i * 0.27) }));
});

const disc = sprite({ width: 190, height: 190, density: SHARP, finish: null, palette: "clouds" }, (brush) =>
  brush.soft(
    oval(0, 0, 88),
    {
      radial: [0, 0, 10, 0, 0, 88],
      stops: [
        [0, "#fffdf0"],
        [0.7, "#fff3b0"],
        [1, "#ffd75a"],
      ],
    },
    1,
    0.8,
  ),
);
const sun = prop("sun", { picture: disc }, { x: SUN[0], y: SUN[1] }, (seconds) =>
  sized(1 + 0.02 * swing(seconds, 3)),
);

const islands = (
  [
    [170, 300, 84, "#a05aa8"],
    [1120, 340, 96, "#9a55a8"],
    [930, 160, 40, "#c06aa0"],
  ] as const
).map(([x, width, height, tone]) => {
  const frame = { width: width * 1.4, height: height * 1.5, anchor: [width * 0.7, height * 1.4] as const };
  const picture = sprite({ ...frame, density: SHARP, finish: null }, (brush) =>
    island(brush, width, height, { tone, haze: "#ffb59a", seed: x }),
  );
  // The foot is 2 units below the horizon, where the shore, later in the list, covers it.
  return prop(`island${x}`, { picture }, { x, y: HORIZON + 2 });
});

const bird = sprite({ width: 60, height: 40, unit: 0.7, density: CRISP, finish: null }, (brush) =>
  gull(brush),
);
const gulls = (
  [
    [420, 190, 1],
    [456, 172, 0.7],
    [850, 150, 0.8],
  ] as const
).map(([x, y, size], i) =>
  prop(`gull${i}`, { picture: bird }, { x, y, ...sized(size) }, (seconds) => ({
    x: 26 * swing(seconds, 1, i * 0.1),
    y: 6 * swing(seconds, 2, i * 0.3),
    scaleY: 1.1 + 0.45 * zigzag(seconds, 14 + i),
  })),
);

/**
 * The anchor lies 390 units above the picture's top edge, so `seaAndBeach` can draw in screen
 * coordinates here too, and the prop needs no place of its own.
 */
const shore = sprite(
  {
    width: SCREEN_WIDTH + 8,
    height: SCREEN_HEIGHT + 6 - HORIZON,
    anchor: [4, 2 - HORIZON],
    finish: null,
    palette: "shore",
  },
  seaAndBeach,
);

const glitter = along(36, (t) => t ** 1.3).map((near, i) => {
  const [x, shift] = [SUN[0] + (next() * 2 - 1) * (40 + near * 110), next()];
  // A glint at the horizon is about 13 by 2 units, and one with `near` at 1 is 51 by 5. That one
  // is at y 476, still above the sand under the sun.
  const place = { x, y: HORIZON + 4 + near * 80, scaleX: 0.8 + near * 2.4, scaleY: 0.12 + near * 0.2 };
  return prop(`glint${i}`, { picture: dot, colour: "#fff8cc" }, place, (seconds) => ({
    x: 6 * zigzag(seconds, 3, shift),
    alpha: 0.5 + 0.5 * zigzag(seconds, 6 + (i % 4), shift),
  }));
});

const tree = sprite({ width: 440, height: 560, anchor: [60, 540], density: CRISP, finish: null }, (brush) => {
  // The palm is first finished and lit as a painting of its own. It has 1.25 times the density
  // because the stamp enlarges it by 1.25 and would blur it otherwise.
  const own = new Brush(500, 480, brush.density * 1.25, 250, 450);
  palm(own, { seed: 5, lean: 60 });
  brush.stamp(backlit(finish(own), SUN[0], 0.62), 0, 0, 1.25);
});
/**
 * The negative scale mirrors the second palm, so its lit side faces the sun as well.
 */
const palms = [
  { x: 26, y: 560 },
  { x: 1262, y: 556, scaleX: -0.98, scaleY: 1.03 },
].map((place, i) =>
  prop(`palm${i}`, { picture: tree }, place, (seconds) => ({ rotate: swing(seconds, 2, i * 0.35) })),
);

/** Everything between the sky and the racers. */
export const sunset = [
  ...stars,
  turningRays(...SUN, 760, 30, "#fff0b8"),
  ...clouds,
  sun,
  ...islands,
  ...gulls,
  prop("shore", { picture: shore }, {}),
  ...glitter,
  ...palms,
];
