/*
 * Paints the hero in his kart in three layers and cuts the painting into pictures that move on
 * their own bones. `painted` makes a layered painting on demand, `cut` turns an area of one into a
 * picture, and `difference` gives the overlays for rolling wheels and closed eyes. Paintings are
 * measured in kart units and bones in screen pixels, with `SIZE` as the factor between them. For
 * each moment `at` moves the bones and picks the overlays, while `flutter` bends the scarf.
 */
import { type FrontPose, frontScene, headOf } from "../../cast/frontKart.ts";
import { difference } from "../../cast/halves.ts";
import { paintLayers } from "../../cast/layers.ts";
import { SHARP } from "../../gui/screen.ts";
import type { Painting } from "../../paint/Brush.ts";
import { heap } from "../../paint/clouds.ts";
import { clamp, item, lerp, random, TURN } from "../../paint/maths.ts";
import { once } from "../../paint/once.ts";
import { sprite } from "../../paint/picture.ts";
import { oval, polygon } from "../../paint/shapes.ts";
import { grid, type Picture, type Slot } from "../../workshop.ts";
import { CoastRoad } from "../CoastRoad.ts";
import { LENGTH, type Moment, type Player, swing } from "../Player.ts";

const road = new CoastRoad();
/** The hero's place on the road, and how many pixels a unit of his kart takes on the screen. */
const [X, Y] = road.at(172, 0.46);
/**
 * The same 0.46 stands in `road.at` above, and both have to change together. A kart unit takes
 * about 2.17 pixels.
 */
const SIZE = 1 / 0.46;
const DENSITY = SHARP * SIZE;

const POSE: FrontPose = { yaw: 0.42, steer: 0.42, roll: 0.05, lean: 0.5, headTurn: 0.05 };
const [HEAD_X, HEAD_Y] = headOf(POSE);
/** The place at the neck where the scarf begins. */
const [KNOT_X, KNOT_Y] = [HEAD_X - 24, HEAD_Y + 46];

const LAYERS = ["nose", "tail", "head"] as const;

/**
 * Nothing is painted before the first call, and later calls get the same painting. `change` comes
 * after `POSE` and so wins over it.
 */
const painted = <Layer extends string>(wanted: readonly Layer[], change: Partial<FrontPose> = {}) =>
  once(() =>
    paintLayers(LAYERS, wanted, DENSITY, (brushes) =>
      frontScene("wimbrel", { ...POSE, ...change }).paint(brushes),
    ),
  );
const still = painted(LAYERS);

/**
 * Cuts an area out of a painting. The area is [left, top, right, bottom] in kart units, and the picture hangs on the
 * given point.
 */
function cut(
  painting: () => Painting,
  [x, y]: readonly [x: number, y: number],
  [left, top, right, bottom]: readonly [number, number, number, number],
): Picture {
  return {
    width: (right - left) * SIZE,
    height: (bottom - top) * SIZE,
    anchor: [(x - left) * SIZE, (y - top) * SIZE],
    density: SHARP,
    paint(context) {
      const { canvas, originX, originY } = painting();
      // This comes to 1 / `SHARP`, so at the picture's own density a pixel of the painting falls
      // on one pixel and stays crisp.
      const size = SIZE / DENSITY;
      context.drawImage(
        canvas,
        (-originX - x) * SIZE,
        (-originY - y) * SIZE,
        canvas.width * size,
        canvas.height * size,
      );
    },
  };
}

const ALL = [-165, -292, 165, 38] as const;

/** How many pictures of a rolling wheel there are. They lie over the kart where a tyre shows. */
const SPINS = 3;
const WHEELS = {
  wheelLeft: [-106, -64, -20, 26],
  wheelRight: [14, -64, 68, 36],
  wheelRear: [68, -76, 112, 14],
} as const;
/**
 * The kart's own picture is the first of the three stages, so just two more are painted, with
 * `spin` at 1/3 and 2/3.
 */
const spins = Array.from({ length: SPINS - 1 }, (_, i) => {
  const rolled = painted(["nose"], { spin: (i + 1) / SPINS });
  return once(() => difference(still().nose, rolled().nose));
});
const wheels = Object.entries(WHEELS).map(([name, room]): Slot => {
  // The parts are cut round the same point as the kart, [0, 0], so they lie exactly over its
  // tyres. While `show` is null, the tyres of the kart itself are seen.
  const parts = spins.map((spin, i) => [`${name}${i + 1}`, { picture: cut(spin, [0, 0], room) }] as const);
  return { name, bone: "kart", parts: Object.fromEntries(parts), show: null };
});

const scarf = grid(
  cut(() => still().tail, [KNOT_X, KNOT_Y], [HEAD_X - 130, HEAD_Y - 20, HEAD_X - 10, HEAD_Y + 75]),
  6,
  1,
);

/**
 * The closed eyes are cut round the same point as the head and hang on its bone, so they turn with
 * it.
 */
const blinking = painted(["head"], {
  mood: { left: { closed: "sleeping" }, right: { closed: "sleeping" } },
});

function dust(seed: number): Picture {
  return sprite({ width: 130, height: 110, density: 1, finish: null }, (brush) => {
    const next = random(seed);
    const balls = Array.from({ length: 9 }, (_, i) => {
      const angle = (i / 9) * TURN + next();
      return [Math.cos(angle) * 26, Math.sin(angle) * 17, 13 + next() * 10] as const;
    });
    heap(
      brush,
      [...balls, [0, -8, 25] as const].sort((a, b) => a[1] - b[1]),
      {
        middle: "#f6dfbd",
        shade: "#d3a47c",
      },
    );
  });
}

/** Where puffs of dust rise beside the kart, their size, how far they drift, and when in a round they begin. */
const PUFFS = [
  { x: -150, y: -44, size: 1.2, drift: -90, shift: 0 },
  { x: -138, y: -40, size: 1.35, drift: -120, shift: 0.33 },
  { x: -160, y: -36, size: 1.1, drift: -70, shift: 0.66 },
  { x: 214, y: -34, size: 0.85, drift: 90, shift: 0.15 },
  { x: 226, y: -30, size: 0.95, drift: 120, shift: 0.5 },
  { x: 208, y: -28, size: 0.8, drift: 70, shift: 0.85 },
] as const;
/**
 * This has to be a whole number, or the puffs would jump when the loop starts again.
 */
const PUFFS_A_ROUND = 10;

function sparks(seed: number): Picture {
  return sprite({ width: 210, height: 170, anchor: [66, 110], density: SHARP, finish: null }, (brush) => {
    const next = random(seed);
    brush.soft(oval(0, 0, 36, 22), "#ffb21f", 0.6, 9);
    for (let i = 0; i < 18; i++) {
      const angle = -0.14 - next() * 1.2;
      const [from, long, half] = [8 + next() * 20, 26 + next() * 66, 1.4 + next() * 2.6];
      const [dx, dy] = [Math.cos(angle), Math.sin(angle) * 0.8 + 0.12];
      const spark = polygon([
        [dx * from - dy * half, dy * from + dx * half],
        [dx * (from + long), dy * (from + long)],
        [dx * from + dy * half, dy * from - dx * half],
      ]);
      brush.line(spark, "#ff6a2a", 2, 0.9);
      brush.soft(spark, i % 3 ? "#fff6b0" : "#ffb21f");
    }
    brush.soft(oval(0, 0, 13, 9), "#fffbe0", 1, 2);
  });
}

/**
 * The shadow hangs on `hero` and not on `kart`, so it stays on the road when the kart bumps.
 */
const shadow = sprite({ width: 620, height: 130, density: 0.5, finish: null }, (brush) => {
  brush.soft(oval(48, -8, 240, 44), "#2b1458", 0.5, 15);
  brush.soft(oval(9, -4, 208, 24), "#190a38", 0.6, 7);
});

/** How far back the hero still is, from 0 to 1. When the menu opens, he comes from the pack to the front. */
const behind = (since: number) => Math.exp(-since * 3.2) * Math.cos(since * 2.4);

function puffs(seconds: number): {
  bones: NonNullable<Moment["bones"]>;
  alpha: NonNullable<Moment["alpha"]>;
} {
  const all = PUFFS.map(({ x, y, size, drift, shift }, i) => {
    const t = ((seconds * PUFFS_A_ROUND) / LENGTH + shift) % 1;
    // A puff of size 1 starts at 0.3, is about 0.83 halfway and has shrunk to 0.7 at the end.
    const grown = size * (lerp(0.3, 1.2, t ** 0.6) - 0.5 * t ** 3);
    const stand = { x: x + drift * t, y: y - 34 * t, rotate: drift * t * 0.4, scaleX: grown, scaleY: grown };
    // A puff is fully visible from 1/8 to about 0.55 of its round and invisible at both ends,
    // which hides the jump back to its start.
    return { name: `puff${i}`, stand, alpha: clamp(t * 8) * clamp((1 - t) * 2.2) };
  });
  return {
    bones: Object.fromEntries(all.map(({ name, stand }) => [name, stand])),
    alpha: Object.fromEntries(all.map(({ name, alpha }) => [name, alpha])),
  };
}

/** A wave runs along the scarf. */
const flutter = Array.from({ length: 73 }, (_, i) => {
  // The first and the last key are 12 whole waves apart, so the scarf has the same shape in both
  // and the loop closes.
  const time = (i / 72) * LENGTH;
  const move = (x: number) => {
    // The knot is at 0 and the free end at about -230, since 106 kart units lie between them.
    // `out` keeps the knot still and lets the end swing by 17.
    const out = clamp(-x / 230);
    return [0, Math.sin((i / 6 - out * 1.1) * TURN) * 17 * out] as const;
  };
  return [time, move, "linear"] as const;
});

/** The hero races towards the viewer. */
export const hero: Player = {
  bones: {
    // This bone lies on the vanishing point. When it is scaled, the hero moves along the road.
    heroRoad: { x: road.vanishingX, y: road.horizon },
    hero: { on: "heroRoad", x: X - road.vanishingX, y: Y - road.horizon, rotate: -1.7 },
    kart: { on: "hero" },
    scarf: { on: "kart", x: KNOT_X * SIZE, y: KNOT_Y * SIZE },
    head: { on: "kart", x: HEAD_X * SIZE, y: (HEAD_Y + 40) * SIZE },
    sparks: { on: "hero", x: 196, y: -14 },
    ...Object.fromEntries(PUFFS.map((_, i) => [`puff${i}`, { on: "hero" }])),
  },
  slots: [
    { name: "heroShadow", bone: "hero", picture: shadow },
    ...[0, 1, 2].map((i): Slot => ({ name: `puff${i}`, picture: dust(5 + i) })),
    { name: "kart", picture: cut(() => still().nose, [0, 0], ALL) },
    ...wheels,
    { name: "scarf", mesh: scarf },
    { name: "head", picture: cut(() => still().head, [HEAD_X, HEAD_Y + 40], ALL) },
    {
      name: "blink",
      bone: "head",
      picture: cut(
        () => difference(still().head, blinking().head),
        [HEAD_X, HEAD_Y + 40],
        [HEAD_X - 36, HEAD_Y - 28, HEAD_X + 60, HEAD_Y + 26],
      ),
      hidden: true,
    },
    {
      name: "sparks",
      parts: { 0: { picture: sparks(4) }, 1: { picture: sparks(9) }, 2: { picture: sparks(15) } },
    },
    ...[3, 4, 5].map((i): Slot => ({ name: `puff${i}`, picture: dust(5 + i) })),
  ],
  at(seconds, since) {
    // `back` starts at 1, which makes the hero 0.78 of his size. After about 0.65 seconds it dips
    // below 0, so he comes a little too far forward and then settles.
    const back = behind(since);
    const size = 1 - 0.22 * back;
    // The absolute value lets the kart rise from the road but never sink into it, and the cube
    // makes short jolts with rest between them.
    const bump = Math.abs(swing(seconds, 13)) ** 3 * 5;
    // The 0.01 keeps a time that rounding leaves a hair too small from falling into the frame
    // before. At 0.35 seconds the frame is 7 and `roll` is 1, which shows `wheelLeft1`.
    const frame = Math.floor(seconds * 20 + 0.01);
    const roll = frame % SPINS;
    const blinks = [2.1, 2.35, 6.2].some((time) => seconds > time && seconds < time + 0.12);
    const { bones, alpha } = puffs(seconds);
    return {
      bones: {
        ...bones,
        heroRoad: { scaleX: size, scaleY: size },
        hero: { x: 5 * swing(seconds, 2), rotate: 0.8 * swing(seconds, 4) },
        kart: { y: -bump, scaleX: 1 - bump * 0.001, scaleY: 1 + bump * 0.0015 },
        head: { y: 2.4 * swing(seconds, 13, 0.3), rotate: 2 * swing(seconds, 8) - 4 * back },
      },
      show: {
        ...Object.fromEntries(
          Object.keys(WHEELS).map((name) => [name, roll === 0 ? null : `${name}${roll}`]),
        ),
        sparks: swing(seconds, 5) > -0.3 ? `${item([0, 1, 2], frame)}` : null,
        blink: blinks ? "blink" : null,
      },
      alpha,
    };
  },
  bends: { scarf: flutter },
};
