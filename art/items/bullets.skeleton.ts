import { during, hump, wave } from "../effects/moves.ts";
import { spark } from "../effects/sparks.ts";
import { type Act, type Actor, Stage } from "../effects/stage.ts";
import { hillCrest } from "../hillCrest.ts";
import type { Brush } from "../paint/Brush.ts";
import { crown, heap } from "../paint/clouds.ts";
import { item, rad } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { oval } from "../paint/shapes.ts";
import { type Animation, type Picture, skeleton } from "../workshop.ts";
import { drip, oilCan, peel, puddle, spikeBomb, spikes } from "./hazards.ts";
import { core, FUSE_END, finBomb, flames, fuseSpark, jet, roundBomb } from "./shots.ts";

/** How many units of the skeleton one painted unit takes. A kart carries this skeleton at a tenth of its size. */
const UNIT = 6.4;
/** Stored pixels for each painted unit. */
const DENSITY = 2;

interface Room {
  readonly width?: number;
  readonly height?: number;
  /** How far the painter's (0, 0) lies below the upper edge. */
  readonly foot?: number;
  readonly density?: number;
  readonly finish?: null;
}

const painted = (paint: (brush: Brush) => void, room: Room = {}): Picture => {
  const { width = 140, height = 150, foot = height / 2, density = DENSITY, ...look } = room;
  return sprite(
    {
      width: width * UNIT,
      height: height * UNIT,
      anchor: [(width / 2) * UNIT, foot * UNIT],
      density: density / UNIT,
      unit: UNIT,
      ...look,
    },
    paint,
  );
};

const standing = { foot: 118 };
const wardrobe = {
  puddle: painted(puddle, { width: 230, height: 70, foot: 56 }),
  drip: painted((brush) => brush.at(0, 0, 0, 0.62, () => drip(brush, 18)), { width: 70, height: 84 }),
  can: painted(oilCan, standing),
  peel: painted(peel, { width: 180, foot: 118 }),
  mine: painted(spikeBomb, standing),
  spikes: painted(spikes, { width: 244, height: 94, foot: 78 }),
  flames1: painted((brush) => flames(brush, -1)),
  flames2: painted((brush) => flames(brush, 0)),
  flames3: painted((brush) => flames(brush, 1)),
  core: painted(core, { finish: null }),
  rocket: painted((brush) => finBomb(brush)),
  leaningRocket: painted((brush) => finBomb(brush, 40)),
  jet: painted(jet),
  ball: painted(roundBomb),
  fuse: painted(fuseSpark),
  glint: painted((brush) => spark(brush, 15, "#ffffff"), { width: 50, height: 50, finish: null }),
  ember: painted((brush) => spark(brush, 14, "#ffb21f"), { width: 50, height: 50, finish: null }),
  puff: painted((brush) => heap(brush, crown(0, 0, 17, 15, { count: 7, size: 0.5, seed: 3 })), {
    width: 60,
    height: 60,
    density: 1,
  }),
};

/** Shots are painted around their middle, but the race places them by their foot, which is this much lower. */
const MIDDLE = -50;
/** How far below a shot its shadow lies on the road. */
const ROAD = 46;
/** Seconds after which the flicker of a shot repeats. */
const FLICKER = 0.4;

const shadow = painted((brush) => brush.soft(oval(0, 0, 40, 9), "#2b1458", 0.5, 5), {
  density: 0.7,
  finish: null,
});

/** A glint that flashes once at a place. */
const glint =
  (x: number, y: number, from: number, size = 1): Actor =>
  (seconds) => {
    const bright = hump(during(seconds, from, from + 0.4));
    return {
      wears: "glint",
      x,
      y,
      rotate: 40 * bright,
      scale: size * bright,
      alpha: Math.ceil(bright - 0.01),
    };
  };

/** The trail of a shot: three pieces at a time. */
const trail = (wears: string): Actor[] =>
  [-1, 0, 1].map((side) => (seconds) => {
    const t = (seconds / FLICKER + side / 3 + 1) % 1;
    return {
      wears,
      x: side * (18 + 16 * t),
      y: MIDDLE + 34 + 56 * t,
      rotate: 90 * t,
      scale: 1.3 * (1 - t) * Math.min(1, 8 * t),
    };
  });

const fire: readonly Actor[] = [
  (seconds) => ({
    wears: item(["flames1", "flames2", "flames3", "flames2"], Math.floor((4 * seconds) / FLICKER + 0.01)),
    y: MIDDLE,
    scaleX: 1 - 0.04 * wave(seconds, 2 / FLICKER),
    scaleY: 1 + 0.07 * wave(seconds, 2 / FLICKER),
  }),
  (seconds) => ({ wears: "core", y: MIDDLE + 1.5 * wave(seconds, 2 / FLICKER) }),
];

/** The round bomb rocks by `swing` degrees while its fuse burns. */
const rocking = (swing: number, length: number): readonly Actor[] => {
  const turn = (seconds: number) => swing * wave(seconds, 1 / length);
  return [
    (seconds) => ({ wears: "ball", y: MIDDLE, rotate: turn(seconds) }),
    (seconds) => {
      const angle = rad(turn(seconds));
      const [x, y] = FUSE_END;
      return {
        wears: "fuse",
        x: x * Math.cos(angle) - y * Math.sin(angle),
        y: MIDDLE + x * Math.sin(angle) + y * Math.cos(angle),
        rotate: (seconds / length) * 360,
        scale: 1.1 + 0.25 * wave(seconds, 4 / length),
      };
    },
  ];
};

/** Every animation of this skeleton repeats for as long as it is shown. */
const loop = (length: number, ...actors: readonly Actor[]): Act => ({ length, loop: true, actors });

const onRoad = {
  oilSplash: loop(
    1.8,
    (seconds) => ({
      wears: "puddle",
      scaleX: 1 + 0.025 * wave(seconds, 1 / 0.9),
      scaleY: 1 - 0.05 * wave(seconds, 1 / 0.9),
    }),
    // A flat puddle is hard to see from afar, so a drop leaps out of it and falls back.
    (seconds) => {
      const t = (seconds % 0.9) / 0.9;
      const size = Math.min(1, 2.4 * hump(t));
      return {
        wears: "drip",
        y: -20 - 56 * hump(t) ** 0.8,
        scaleX: size * (0.9 + 0.2 * hump(t)),
        scaleY: size * (1.2 - 0.2 * hump(t)),
      };
    },
    glint(-40, -28, 0.1, 1.2),
    glint(38, -30, 1),
  ),
  spikes: loop(
    1.2,
    () => ({ wears: "spikes" }),
    glint(-82, -52, 0.05),
    glint(-14, -54, 0.35),
    glint(82, -52, 0.7),
  ),
};

const onRoadAndKart = {
  bananaPeel: loop(
    1.2,
    (seconds) => ({
      wears: "peel",
      rotate: 2 * wave(seconds, 1 / 1.2),
      scaleX: 1 - 0.03 * wave(seconds, 1 / 0.6),
      scaleY: 1 + 0.05 * wave(seconds, 1 / 0.6),
    }),
    glint(-6, -78, 0.5),
  ),
  shootBomb2: loop(
    1,
    (seconds) => ({ wears: "mine", scale: 1 + 0.09 * hump(during(seconds % 0.5, 0, 0.22)) }),
    glint(-18, -68, 0.25, 1.2),
  ),
};

const flying = {
  fireball: loop(FLICKER, ...trail("ember"), ...fire),
  dropBomb: loop(
    FLICKER,
    ...trail("puff"),
    (seconds) => ({
      wears: "jet",
      y: MIDDLE + 46,
      scaleX: 1 - 0.12 * wave(seconds, 4 / FLICKER),
      scaleY: 1 + 0.25 * wave(seconds, 4 / FLICKER),
    }),
    (seconds) => ({ wears: "rocket", y: MIDDLE, rotate: 5 * wave(seconds, 1 / FLICKER) }),
  ),
  shootBomb: loop(FLICKER, ...trail("ember"), ...rocking(14, FLICKER)),
};

const onKart = {
  blank: loop(0.1),
  oilDrop: loop(
    1.2,
    (seconds) => ({ wears: "can", rotate: 3 * wave(seconds, 1 / 1.2) }),
    glint(-22, -70, 0.4),
  ),
  fireball_attach: loop(FLICKER, ...fire),
  dropBomb_attach: loop(
    1.2,
    (seconds) => ({ wears: "leaningRocket", y: MIDDLE, rotate: 4 * wave(seconds, 1 / 1.2) }),
    glint(22, -82, 0.4),
  ),
  shootBomb_attach: loop(1.2, ...rocking(5, 1.2)),
};

const acts = { ...onRoad, ...onRoadAndKart, ...flying, ...onKart };
const stage = new Stage(wardrobe, acts, { on: "main", unit: UNIT });

/**
 * Things that lie flat are wider than the usual hit area, so theirs is widened by this much. Otherwise a kart could
 * drive over their edges unharmed.
 */
const WIDE = { oilSplash: 1.4, bananaPeel: 1.25, spikes: 1.95 };
const wide = Object.entries(WIDE).map(([name, width]): [string, Animation] => {
  const animation = stage.animations[name];
  return [name, { ...animation, bones: { ...animation?.bones, area: { scale: [[0, width, 1]] } } }];
});

/** The race lifts a shot by the bone "main", while the shadow stays on the road. */
const shadowed = Object.keys(flying).map((name): [string, Animation] => {
  const animation = stage.animations[name];
  return [name, { ...animation, slots: { ...animation?.slots, shadow: { show: [[0, "shadow"]] } } }];
});

/** Everything that karts drop or fire, and what they carry before that. */
export const bullets = skeleton("Images/GameObjects/bullets", {
  bones: { clip: {}, main: {}, area: {}, ...stage.bones },
  slots: [
    hillCrest(stage.last),
    { name: "shadow", bone: "root", picture: shadow, y: ROAD * UNIT, hidden: true },
    ...stage.slots,
    { name: "boundingbox", bone: "area", box: [-320, -500, 320, 0] },
  ],
  animations: { ...stage.animations, ...Object.fromEntries([...wide, ...shadowed]) },
  needs: {
    animations: [
      ...["oilSplash", "bananaPeel", "shootBomb2", "spikes"],
      ...["fireball", "dropBomb", "shootBomb"],
      ...["oilDrop", "fireball_attach", "dropBomb_attach", "shootBomb_attach", "blank"],
    ],
    bones: ["main", "clip"],
    slots: ["mask"],
    boxes: ["boundingbox"],
  },
});
