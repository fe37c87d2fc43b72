/*
 * Paints the coast behind the main menu in perspective, from the sky down to the palms beside the
 * road. The road object turns a position across the road and a distance into a point on the
 * screen, and the sea, the meadow and the props all go through it, so they fit the same view.
 * Sizes on the ground are divided by the distance. The colour grade comes last, because it tints
 * everything painted before it.
 */
import { startArch } from "../paint/arch.ts";
import type { Brush } from "../paint/Brush.ts";
import { downwards } from "../paint/Brush.ts";
import { cloud, woods } from "../paint/clouds.ts";
import { mix } from "../paint/colour.ts";
import { along, item, lerp, type Point, random } from "../paint/maths.ts";
import { bush, flower, palm } from "../paint/plants.ts";
import { daySky, gulls, place, SAND, SCREEN_HEIGHT, SCREEN_WIDTH, SEA, sea } from "../paint/scenery.ts";
import { beachHut, island, sailboat } from "../paint/seaside.ts";
import { box, oval, path, polygon } from "../paint/shapes.ts";
import type { CoastRoad } from "./CoastRoad.ts";

const MEADOW = ["#a4e068", "#93da4e", "#6cc840", "#4fae3e"] as const;

/** Everything behind the karts of the main menu, painted from the upper left corner of the screen. */
export function coast(brush: Brush, road: CoastRoad): void {
  const { horizon } = road;
  distance(brush, horizon);
  const sand = box(-20, horizon + 20, SCREEN_WIDTH + 40, SCREEN_HEIGHT - horizon, 0);
  brush.soft(sand, downwards(sand, ...SAND));
  // Returns the waterline as a function of the distance, so that it can curve; `out` moves it away
  // from the road, towards the sea.
  const shore = (out: number) => (far: number) => -960 - out - 60 * Math.sin(far * 2);
  brush.soft(road.strip(-9000, shore(20)), { linear: [0, 360, 0, 470], stops: SEA.slice(1) });
  // The foam is 60 wide. The water ends at `shore(20)`, so 40 of the foam lies on the water and 20
  // on the sand, and the water's hard edge is hidden.
  brush.soft(road.strip(shore(60), shore(0)), "#ffffff", 0.9, 1);
  meadow(brush, road);
  road.paint(brush);
  roadside(brush, road);
  grade(brush);
}

/** Warm light from the upper left, violet towards the lower right. */
function grade(brush: Brush): void {
  const whole = box(0, 0, SCREEN_WIDTH, SCREEN_HEIGHT, 0);
  brush.soft(
    whole,
    {
      linear: [0, 0, 900, 720],
      stops: ["rgba(255,250,225,.3)", "rgba(255,240,220,.05)", "rgba(90,40,170,.16)"],
    },
    1,
    0,
    "soft-light",
  );
  // Clear within 620 pixels of the point 600, 260, then darker. The point 1280, 720 is about 821
  // away, so it gets (821 - 620) / 360 = 0.56 of the full strength of 0.22.
  brush.soft(whole, {
    radial: [600, 260, 620, 600, 260, 980],
    stops: ["rgba(40,14,110,0)", "rgba(40,14,110,.22)"],
  });
}

function distance(brush: Brush, horizon: number): void {
  daySky(brush, horizon);
  for (const [x, y, width, look] of [
    [200, 250, 460, { seed: 8, peak: 0.55 }],
    [1130, 300, 560, { seed: 5, strength: 0.95 }],
    [560, 336, 360, { seed: 21, height: 0.22, peak: 0.6, strength: 0.85 }],
    [860, 344, 300, { seed: 9, height: 0.2, strength: 0.8 }],
  ] as const)
    cloud(brush, x, y, width, look);
  gulls(brush, [
    [70, 150, 0.8],
    [112, 128, 0.6],
  ]);
  for (const [x, width, height, tone] of [
    [250, 230, 92, "#8fc3e6"],
    [90, 170, 60, "#9fcfe9"],
    [420, 130, 44, "#a5d5ea"],
  ] as const)
    brush.moved(x, horizon + 4, () => island(brush, width, height, { tone, seed: x }));
  sea(brush, horizon, 470, { glints: 110 });
  for (const [x, y, size, colour] of [
    [560, 364, 0.7, "#ff6a5a"],
    [60, 366, 0.9, "#ffc23d"],
  ] as const)
    brush.at(x, y, 0, size, () => sailboat(brush, colour));
  // Smaller results are higher on the screen. The peak near x = 1200 reaches about 264. The last
  // term pushes the ground down around 860: at x = 880 the result is about 383, below the 380
  // passed to `woods`, so the hill runs out at its left end.
  const hill = (x: number) =>
    360 -
    96 * Math.exp(-(((x - 1200) / 150) ** 2)) -
    34 * Math.exp(-(((x - 990) / 80) ** 2)) +
    34 * Math.exp(-(((x - 860) / 50) ** 2));
  woods(brush, 880, 1320, 380, hill, {
    crown: 14,
    light: "#b4e6a0",
    middle: "#74c79c",
    shade: "#4fa6a0",
    fade: 0.5,
    seed: 4,
  });
  woods(brush, 960, 1320, 392, (x) => 368 - 30 * Math.exp(-(((x - 1270) / 150) ** 2)), {
    crown: 11,
    light: "#c3ec77",
    middle: "#69c560",
    shade: "#2f9478",
    fade: 0.2,
    seed: 7,
  });
}

const FAR_MEADOW = 13;

/** Thick grass to the right of the road, with a bushy edge, mown bands, tufts and flowers. */
function meadow(brush: Brush, road: CoastRoad): void {
  const edge = (far: number) => 392 + 3 * Math.sin(far * 24);
  // Even steps in 1 / far are about even steps on the screen, so the edge gets its points where
  // they are seen. Between distances 1 and 13, the halfway step is about 1.86, not 7.
  const rows = along(71, (t) => 1 / lerp(1 / road.near, 1 / FAR_MEADOW, t));
  // The edge of the meadow, lowered by `drop` pixels at distance 1 and by half as much at distance
  // 2. The three calls stack a shadow, a dark side and the lit top, which gives the grass its
  // thickness. The last corners lie outside the screen.
  const outline = (drop: number) =>
    polygon([
      ...rows.map((far): Point => {
        const [x, y] = road.at(edge(far), far);
        return [x, y + drop / far];
      }),
      [SCREEN_WIDTH + 40, road.at(0, FAR_MEADOW)[1]],
      [SCREEN_WIDTH + 40, 760],
      [road.at(edge(road.near), road.near)[0], 760],
    ]);
  brush.soft(outline(14), "#8a5a3a", 0.35, 3);
  brush.soft(outline(8), "#3c9150");
  brush.soft(outline(0), {
    linear: [0, road.horizon + 14, 0, 660],
    stops: [mix(MEADOW[0], "#cfeef5", 0.3), ...MEADOW.slice(1)],
  });
  // Tufts and the bushy edge draw from the same sequence, so changing the number of tufts also
  // rearranges the edge.
  const next = random(41);
  brush.inside(outline(0), () => {
    for (let i = 0; i < 12; i++) {
      const far = 1 / lerp(1 / 11, 1 / road.near, (i + 0.3) / 12);
      const band = road.strip(380, 9000, far, far * 1.09, 3);
      // The blur shrinks with the distance, as the band itself does.
      brush.soft(band, i % 2 ? "#c8f47c" : "#3fa544", 0.26, 2.5 / far);
    }
    for (let i = 0; i < 190; i++) {
      const far = 1 / lerp(1 / 10, 1 / road.near, next() ** 1.2);
      const [x, y] = road.at(edge(far) + 30 + next() * 1700, far);
      // The test comes after both random numbers are taken, so a skipped tuft doesn't shift the
      // ones after it.
      if (x < SCREEN_WIDTH + 30) tuft(brush, x, y, 0.75 / far, i);
    }
  });
  // Runs from distance 10 to the nearest, so nearer blades cover farther ones. It stands outside
  // of `inside`, because these blades must hang over the edge of the meadow.
  for (let i = 64; i >= 0; i--) {
    const far = 1 / lerp(1 / road.near, 1 / 10, i / 64);
    const [x, y] = road.at(edge(far) + 4 + next() * 8, far);
    brush.at(x, y, 0, (0.42 + next() * 0.2) / far, () => blades(brush));
  }
}

/** Grass in a wide picture has no contour. */
function blades(brush: Brush): void {
  brush.soft(oval(4, 1, 17, 4), "#2f8a3e", 0.4, 1.5);
  for (const [x, height, colour] of [
    [-11, 14, "#4fae3e"],
    [9, 16, "#4fae3e"],
    [-5, 22, "#7fd64a"],
    [3, 18, "#a8ea62"],
  ] as const) {
    const [tip, waist] = [x * 1.8, -height * 0.6];
    brush.soft(path(`M${x - 4} 2Q${x - 4} ${waist} ${tip} ${-height}Q${x + 4} ${waist} ${x + 4} 2Z`), colour);
  }
}

function tuft(brush: Brush, x: number, y: number, size: number, i: number): void {
  brush.at(x, y, 0, size, () => {
    blades(brush);
    // Only each third tuft has a flower. i / 3 is then a whole number, so the colours take turns.
    if (i % 3 === 0)
      flower(brush, 12, -9, 6.5, item(["#ffffff", "#ff8fc0", "#ffe14d"], i / 3), { eye: "#ffb21f" });
  });
}

/** Palms, a hut and bushes beside the road. Things that are far away fade into the haze. */
function roadside(brush: Brush, road: CoastRoad): void {
  const put = (
    across: number,
    far: number,
    size: number,
    draw: (own: Brush) => void,
    look: Parameters<typeof place>[5],
  ) => {
    const [x, y] = road.at(across, far);
    // The haze is 0 at distance 1, about 0.07 at 1.9 and 0.45 at 9. `look` is spread last, so a
    // caller could replace it.
    place(brush, x, y, size / far, draw, { haze: 1 - Math.exp(-(far - 1) * 0.075), ...look });
  };
  // On each side of the road the palms go from far to near, 9, 5.6 and 3.4 on the right and 8, 5.2
  // and 3.2 on the left, so that nearer ones overlap those behind.
  for (const [across, far, seed, lean] of [
    [640, 9, 5, -40],
    [660, 5.6, 4, -50],
    [-560, 8, 3, 50],
    [-600, 5.2, 9, 60],
    [700, 3.4, 7, -46],
    [-620, 3.2, 5, 60],
  ] as const)
    put(across, far, 1.1, (own) => palm(own, { seed, lean }), { reach: 470, shadow: 52 });
  put(1060, 3.1, 1.2, (own) => beachHut(own, { yaw: -0.5, wall: "#5fc7e8", door: "#ff7f5c" }), {
    shadow: 130,
  });
  put(0, 6.2, 0.8, (own) => startArch(own), { reach: 620 });
  put(640, 2.3, 1, (own) => bush(own, { width: 120, flowers: "#ff6fa8", tone: "#3fae5a" }), { shadow: 60 });
  put(930, 1.9, 1.1, (own) => bush(own, { width: 110 }), { shadow: 55 });
}
