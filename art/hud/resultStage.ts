import { plain } from "../gui/plain.ts";
import { along, item, lerp, random } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { oval, path, star } from "../paint/shapes.ts";
import type { Bone, BoneTracks, Colour, Slot, SlotTracks } from "../workshop.ts";

// What lies behind the result: one glow, one ray and one slip of paper, all white and tinted by their slots, so that a
// whole screen of light takes little memory and shows no steps. The light is added to the dimmed race, so it hides none
// of it.

/** Seconds after which everything that moves here repeats. */
export const ROUND = 6;

const glow = sprite({ width: 512, height: 512, density: 0.25, untrimmed: true, finish: null }, (brush) => {
  const stops = along(9, (t): [number, string] => [
    t,
    `rgba(255,255,255,${(Math.cos(t * Math.PI) + 1) / 2})`,
  ]);
  brush.soft(oval(0, 0, 256), { radial: [0, 0, 0, 0, 0, 256], stops });
});

const RAYS = 18;
/** A ray is as wide as the gap to the next one. */
const RAY_END = Math.tan(Math.PI / RAYS / 2) * 1000;
const ray = sprite(
  { width: 1000, height: 2 * RAY_END + 4, anchor: [0, RAY_END + 2], density: 0.6, finish: null },
  (brush) =>
    brush.soft(path(`M0 0L1000 ${-RAY_END}V${RAY_END}Z`), {
      linear: [60, 0, 800, 0],
      stops: ["#ffffff", "rgba(255,255,255,0)"],
    }),
);

/** The colours from the corners of the screen to the middle of the light, and the strength of the rays. */
interface StageLight {
  readonly backdrop: Colour;
  readonly farGlow: Colour;
  readonly glow: Colour;
  readonly nearGlow: Colour;
  readonly rays: number;
}

/** The light for a won race, and the one for a lost race. */
export const DAY: StageLight = {
  backdrop: "#04043c",
  farGlow: "#001440",
  glow: "#004858",
  nearGlow: "#605020",
  rays: 0.26,
};
export const DUSK: StageLight = {
  backdrop: "#120030",
  farGlow: "#080020",
  glow: "#101030",
  nearGlow: "#303030",
  rays: 0.12,
};
const GLOWS = [
  { name: "farGlow", scaleX: 4.2, scaleY: 4.2 },
  { name: "glow", scaleX: 2.6, scaleY: 2.6 },
  { name: "nearGlow", scaleX: 1.3, scaleY: 1.3 },
] as const;

const PAPERS: readonly Colour[] = ["#ff5a3c", "#ffd23f", "#ffffff", "#a65cf0", "#56c53a", "#ff7fb8"];
const paper = sprite({ width: 20, height: 14, density: 2, finish: null }, (brush) =>
  brush.soft(path("M-8 -5Q0 -9 8 -5V4Q0 0 -8 4Z"), "#ffffff"),
);
const paperStar = sprite({ width: 24, height: 24, density: 2, finish: null }, (brush) =>
  brush.soft(star(0, 0, 11, 5.4), "#ffffff"),
);

/** Papers fall from this far above the middle of the screen to as far below it. */
const EDGE = 390;
const chance = random(8);
const papers = along(90, (t, i) => {
  const size = lerp(0.85, 1.7, chance());
  return {
    name: `paper${i + 1}`,
    size,
    // Most papers fall around the racer, where the board doesn't hide them. They are evenly spaced, or there would be
    // gaps.
    x: lerp(-660, i % 3 ? 0 : 680, chance()),
    y: lerp(-EDGE, EDGE, t) * 0.99,
    drift: lerp(-0.25, 0.25, chance()),
    turn: chance() * 360,
    turns: chance() < 0.5 ? -1 : 1,
    flips: 2 + Math.floor(chance() * 4),
    colour: item(PAPERS, i),
    picture: i % 5 ? paper : paperStar,
  };
});

export const stageBones: Readonly<Record<string, Bone>> = {
  // The light lies behind the racer's head.
  light: { on: "screen", x: -336, y: -30 },
  rays: { on: "light" },
  papers: { on: "screen" },
  ...Object.fromEntries(
    papers.map(({ name, x, y, turn, size }): [string, Bone] => [
      name,
      { on: "papers", x, y, rotate: turn, scaleX: size, scaleY: size },
    ]),
  ),
};

const lights: readonly Slot[] = [
  { name: "backdrop", bone: "screen", picture: plain, colour: DAY.backdrop, scaleX: 100, scaleY: 60 },
  ...GLOWS.map((place): Slot => ({ ...place, bone: "light", picture: glow, colour: DAY[place.name] })),
  ...along(
    RAYS,
    (_, i): Slot => ({
      name: `ray${i + 1}`,
      bone: "rays",
      picture: ray,
      colour: "#b8f0ff",
      rotate: (i * 360) / RAYS,
      scaleX: 1.2,
      scaleY: 1.2,
    }),
  ),
];

export const stageSlots: readonly Slot[] = [
  ...lights.map((light): Slot => ({ ...light, blend: "additive" })),
  ...papers.map(({ name, colour, picture }): Slot => ({ name, colour, picture })),
];

/** Tints the stage. Its light comes up in the given seconds. */
export function lighting({ rays, ...colours }: StageLight, seconds: number): Record<string, SlotTracks> {
  const dyed = (colour: Colour): SlotTracks => ({
    colour: [
      [0, seconds ? `${colour}00` : colour],
      [seconds, colour, "out"],
    ],
  });
  const shining: SlotTracks = {
    alpha: [
      [0, seconds ? 0 : rays],
      [seconds, rays, "out"],
    ],
  };
  return {
    ...Object.fromEntries(Object.entries(colours).map(([slot, colour]) => [slot, dyed(colour)])),
    ...Object.fromEntries(along(RAYS, (_, i) => [`ray${i + 1}`, shining])),
  };
}

/** In one round, the rays turn by the distance from one ray to the next, so players don't see the loop repeat. */
const TURN = 360 / RAYS;
export const raysTurning: BoneTracks = {
  rotate: [
    [0, 0],
    [ROUND, TURN, "linear"],
    [ROUND, 0, "step"],
  ],
};
/** Turns the rays in the same way for some seconds before the first round. */
export const raysComing = (seconds: number): BoneTracks => ({
  rotate: [
    [0, (-TURN * seconds) / ROUND],
    [seconds, 0, "linear"],
  ],
});

/** Every paper tumbles down the screen once in a round. */
export const papersFalling = (): Record<string, BoneTracks> =>
  Object.fromEntries(
    papers.map(({ name, y, drift, turns, flips }): [string, BoneTracks] => {
      const at = (height: number) => [(height - y) * drift, height - y] as const;
      const out = ((EDGE - y) / (2 * EDGE)) * ROUND;
      return [
        name,
        {
          move: [
            [0, 0, 0],
            [out, ...at(EDGE), "linear"],
            [out, ...at(-EDGE), "step"],
            [ROUND, 0, 0, "linear"],
          ],
          rotate: [
            [0, 0],
            [ROUND, 360 * turns, "linear"],
          ],
          scale: along(2 * flips + 1, (t, i) => [t * ROUND, 1, i % 2 ? -1 : 1] as const),
        },
      ];
    }),
  );
