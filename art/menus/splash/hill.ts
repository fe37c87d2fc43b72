/*
 * Draws the scene of a splash screen: a hill with a road, and sky, clouds, balloons and palms
 * around it. What stands on the ground hangs on the `land` bone and so rises with it, while the
 * two high clouds stay in the sky. The still road is painted once in screen coordinates, and
 * moving marks lie over it. Both take their shape from `roadEdge`, whose edges meet at
 * `VANISHING`, so a mark that only changes its size stays on the road.
 */
import { SHARP } from "../../gui/screen.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { along, clamp, item, lerp, type Point, random } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { palm } from "../../paint/plants.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../paint/scenery.ts";
import { balloon } from "../../paint/seaside.ts";
import { box, path, polygon } from "../../paint/shapes.ts";
import { CRISP, prop, round, sized } from "../extras.ts";
import { type Player, swing } from "../Player.ts";

export const MIDDLE = SCREEN_WIDTH / 2;

/** The height of the hill's crest, where the racers appear. */
const crest = (x: number) => 500 - 40 * Math.exp(-(((x - 640) / 420) ** 2)) + 22 * ((x - 640) / 640) ** 2;
/**
 * With the middle at x = 640 this is 500 - 40 + 0 = 460. The land falls to about 520 at the sides.
 */
export const CREST = crest(MIDDLE);
const FOOT = 760;

/** The edge of the road at a height. `side` is counted in half widths of the road. */
const roadEdge = (side: number, y: number) =>
  MIDDLE + side * lerp(150, 640, (y - CREST) / (SCREEN_HEIGHT - CREST));
/**
 * Four corners are enough, because `roadEdge` is linear in the height: a fixed `side` gives a
 * straight line.
 */
const strip = (from: number, to: number, top: number, foot: number) =>
  polygon([
    [roadEdge(from, top), top],
    [roadEdge(to, top), top],
    [roadEdge(to, foot), foot],
    [roadEdge(from, foot), foot],
  ]);

function paintHill(brush: Brush): void {
  const top = along(61, (t): Point => [lerp(-20, 1300, t), crest(lerp(-20, 1300, t))]);
  const ground = polygon([...top, [1300, FOOT], [-20, FOOT]]);
  brush.soft(ground, downwards(ground, "#a4e068", "#93da4e", "#6cc840", "#4fae3e"));
  brush.inside(ground, () => {
    for (let i = 0; i < 9; i++) {
      // The square spreads the bands out towards the viewer: they begin at 500 for i = 0 and near
      // 682 for i = 8, while their thickness grows from 8 to 32.
      const y = 500 + 230 * (i / 9) ** 2;
      const band = polygon([
        [-20, y],
        [1300, y],
        [1300, y + 8 + 3 * i],
        [-20, y + 8 + 3 * i],
      ]);
      brush.soft(band, i % 2 ? "#c8f47c" : "#3fa544", 0.25, 3);
    }
    // The order matters from here on. This sandy strip is wider than the road, which then covers
    // its middle, and the pale kerbs cover it up to 1.13. Sand remains visible from 1.13 to 1.22.
    brush.soft(strip(-1.22, 1.22, CREST, FOOT), "#e0a868", 1, 3);
    const road = strip(-1, 1, CREST, FOOT);
    brush.soft(road, downwards(road, "#c3bcd2", "#a39cb6", "#7b7595"));
    for (const side of [-1, 1]) {
      brush.soft(strip(side, side * 1.13, CREST, FOOT), "#fff4de");
      brush.soft(strip(side * 1.1, side * 1.13, CREST, FOOT), "#7a1f4a", 0.35);
    }
    for (const side of [-1, 1]) brush.soft(strip(side * 0.93, side * 0.95, CREST, FOOT), "#fff6e0", 0.85);
  });
  // This glow is painted outside `brush.inside`, as it begins 4 above the crest and would lose
  // that part if it were cut to the ground.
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
    // Both numbers are drawn before the check for the road. Skipped blades use up their numbers
    // too, so a change of the gap leaves the other blades as they are.
    const [long, lean] = [8 + next() * 12, (next() - 0.5) * 10];
    // At the crest the sand reaches 1.22 * 150 = 183 from the middle, so a gap of 190 keeps the
    // grass off it.
    if (Math.abs(x - MIDDLE) < 190) continue;
    const blade = path(`M-4 6Q${lean * 0.3} ${-long * 0.4} ${lean} ${-long}Q4 ${-long * 0.2} 6 6Z`);
    brush.moved(x, crest(x), () => brush.soft(blade, item(["#59b53e", "#86d64c", "#a9e863"], i)));
  }
}

/** The land rises from below, because the preloader shows only sky. */
const land: Player = {
  bones: { land: {} },
  slots: [],
  // Positive `y` is downwards. The land starts 520 too low, is 65 too low after 0.25 seconds, and
  // rests from 0.5 seconds on.
  at: (_, since) => ({ bones: { land: { y: 520 * (1 - clamp(since / 0.5)) ** 3 } } }),
};

/** The sky gets paler towards the land, so this pale part rises with the land. */
const haze = prop(
  "haze",
  {
    picture: sprite({ width: 16, height: 300, anchor: [8, 300], finish: null, palette: "clouds" }, (brush) =>
      brush.soft(box(-8, -300, 16, 300, 0), {
        linear: [0, -300, 0, -70],
        stops: ["rgba(150,225,250,0)", "rgba(180,235,248,.55)", "rgba(245,250,225,.95)"],
      }),
    ),
    scaleX: 100,
  },
  { on: "land", x: MIDDLE, y: 540 },
);

const clouds = (
  [
    [110, 500, 560, { seed: 8, peak: 0.4 }],
    [1180, 504, 600, { seed: 5, peak: 0.6 }],
    [1190, 170, 240, { seed: 12, height: 0.22 }],
    [80, 180, 260, { seed: 14, height: 0.22 }],
  ] as const
).map(([x, y, width, look], i) => {
  const frame = { width: width * 1.3, height: width * 0.6, anchor: [width * 0.65, width * 0.5] as const };
  const picture = sprite({ ...frame, finish: null, palette: "clouds" }, (brush) =>
    cloud(brush, 0, 0, width, look),
  );
  // The clouds at 500 and 504 lie below the crest and rise with the land, behind the ground. Those
  // at 170 and 180 do not.
  const isLow = y > CREST;
  // Clouds slide in from their own side: the one at x = 110 starts 260 further left, and after
  // half a second only about 13 of that is left.
  return prop(`cloud${i}`, { picture }, { x, y, ...(isLow && { on: "land" }) }, (seconds, since) => ({
    x: 14 * swing(seconds, 1, i * 0.3) + Math.sign(x - MIDDLE) * 260 * Math.exp(-since * 6),
  }));
});

const balloons = (
  [
    [228, 292, 0.4, undefined],
    [1050, 300, 0.36, ["#a65cf0", "#ffd9f0", "#ff7fb8"]],
  ] as const
).map(([x, y, unit, colours], i) => {
  const frame = { width: 90, height: 115, anchor: [45, 108], unit, density: CRISP } as const;
  const picture = sprite(frame, (brush) => balloon(brush, colours && [...colours]));
  return prop(`balloon${i}`, { picture }, { on: "land", x, y }, (seconds, since) => ({
    y: 8 * swing(seconds, 2, i * 0.4) + 200 * (1 - since / 2) ** 3,
    rotate: 3 * swing(seconds, 3, i * 0.3),
  }));
});

/**
 * Leaves room above the crest for the glow and for blades of grass, which are up to 20 high.
 */
const TOP = 440;
const ground = sprite(
  {
    width: SCREEN_WIDTH + 8,
    height: SCREEN_HEIGHT + 4 - TOP,
    anchor: [4, -TOP],
    density: SHARP,
    finish: null,
    palette: "hill",
  },
  paintHill,
);

/** The height at which the edges of the road would meet. Things that grow from this point move along the road. */
const VANISHING = CREST - (150 * (SCREEN_HEIGHT - CREST)) / (640 - 150);
const ROWS = 6;
/**
 * The scale of a row of marks on the crest. The rows are painted in the size that they have when they leave the screen.
 */
const FARTHEST = (CREST + 4 - VANISHING) / (SCREEN_HEIGHT - VANISHING);
/**
 * A mark covers half of the step from one row to the next, so marks and gaps look equally long at
 * any distance. If `FARTHEST` were 0.25, the factor would be 0.25 ** (-1 / 12), about 1.12.
 */
const MARK_FOOT = VANISHING + (SCREEN_HEIGHT - VANISHING) * FARTHEST ** (-0.5 / ROWS);

/**
 * Shifts the drawing so that the vanishing point becomes the origin of the picture. The anchor
 * therefore lies far above the frame, which holds just the strip below the screen's lower edge.
 */
const mark = (draw: (brush: Brush, band: (from: number, to: number) => ReturnType<typeof strip>) => void) =>
  sprite(
    { width: 900, height: 60, anchor: [30, VANISHING - SCREEN_HEIGHT + 4], density: CRISP, finish: null },
    (brush) =>
      brush.moved(-MIDDLE, -VANISHING, () =>
        draw(brush, (from, to) => strip(from, to, SCREEN_HEIGHT, MARK_FOOT)),
      ),
  );
const stone = mark((brush, band) => {
  brush.soft(band(1, 1.13), "#f5402f");
  brush.soft(band(1.1, 1.13), "#7a1f4a", 0.35);
});
const dash = mark((brush, band) => brush.soft(band(-0.016, 0.016), "#fff6e0", 0.9));

/** The racers drive towards the viewer, so the marks of the road move back to the crest. */
const marks = along(ROWS, (t) => t, true).map((shift, i): Player => {
  const bone = `row${i}`;
  // One picture of a stone serves both sides, mirrored for the left.
  const slots = [
    { name: `leftStone${i}`, bone, picture: stone, scaleX: -1 },
    { name: `rightStone${i}`, bone, picture: stone },
    { name: `dash${i}`, bone, picture: dash },
  ];
  return {
    bones: { [bone]: { on: "land", x: MIDDLE, y: VANISHING } },
    slots,
    at(seconds) {
      const t = round(seconds, 6, shift);
      // Hides the jump from the crest back to the viewer. A row is invisible up to t = 0.012,
      // fades from 0.78 on and is gone at 0.98.
      const alpha = clamp((t - 0.012) * 80) * clamp((0.98 - t) * 5);
      // A power keeps the ratio between the sizes of two rows constant while both move. Full size
      // is at t = 0, `FARTHEST` at t = 1.
      return {
        bones: { [bone]: sized(FARTHEST ** t) },
        alpha: Object.fromEntries(slots.map(({ name }) => [name, alpha])),
      };
    },
  };
});

const tree = sprite({ width: 400, height: 330, anchor: [170, 310], unit: 0.8, density: CRISP }, (brush) =>
  palm(brush, { seed: 5, lean: 40, height: 240 }),
);
const palms = [20, 1262].map((x, i) =>
  prop(`palm${i}`, { picture: tree, scaleX: i ? -1 : 1 }, { on: "land", x, y: crest(x) + 8 }, (seconds) => ({
    rotate: 1.4 * swing(seconds, 3, i * 0.35),
  })),
);

/** The hill with its road, and everything behind it. */
export const hill = [
  land,
  haze,
  ...clouds,
  ...balloons,
  prop("ground", { picture: ground }, { on: "land" }),
  ...marks,
  ...palms,
];
