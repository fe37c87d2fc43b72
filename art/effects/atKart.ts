/*
 * Builds four timed effects around a kart: a winged medal, a muzzle flash, a shield and an aim
 * mark. An act is a length and a list of actors, which are functions from seconds to a look: the
 * drawing worn, its place, turn, scale and alpha. What an actor wears is looked up by name in a
 * wardrobe that is merged from all effects, so a new drawing needs a name of its own. Some names
 * used here, such as `spark` and `sunlight`, have their drawings outside this wardrobe.
 */
import type { Brush } from "../paint/Brush.ts";
import { TASKS } from "../paint/badges.ts";
import { INK } from "../paint/colour.ts";
import { word } from "../paint/letters.ts";
import { along, type Point, rad, TURN } from "../paint/maths.ts";
import { medal, UI } from "../paint/panels.ts";
import { curve, oval, Path2D, path, polygon } from "../paint/shapes.ts";
import { around, glow, thrown } from "./actors.ts";
import { effect, type Show } from "./effect.ts";
import { during, hump, out, pop, wave } from "./moves.ts";
import { smoke } from "./onRoad.ts";
import type { Act, Actor } from "./stage.ts";

// Effects that surround a kart, in pixels of the screen. y = 0 is the road under its wheels.

// ---- takedown reward: a winged medal springs up over the driver's head ----------------------------------------

/** High enough not to cover the rival, who tumbles above the horizon. */
const MEDAL = -364;

/**
 * The root lies at x = 0, so a turn by `brush.at` swings the feather about the place where it is
 * attached.
 */
const feather = (length: number) =>
  curve([
    [0, -9],
    [length * 0.5, -12],
    [length, -4],
    [length * 0.9, 6],
    [length * 0.5, 10],
    [0, 9],
  ]);

const wing = (brush: Brush, side: number) => {
  // They are painted in this order, so the bright upper feathers lie over the darker lower ones.
  const feathers = [
    { turn: 0.5, length: 50, fill: "#f08a1c" },
    { turn: 0.12, length: 62, fill: "#ffb21f" },
    { turn: -0.28, length: 62, fill: "#ffd84a" },
  ];
  brush.flipped(side, () => {
    for (const { turn, length, fill } of feathers)
      brush.at(0, 0, turn, 1, () => brush.form(feather(length), { fill, depth: 7, line: 3 }));
  });
};

function hitTray(): Act {
  const length = 1.1;
  // Grows in the first 0.3 s and shrinks in the last 0.14 s. Squaring makes the end start gently:
  // halfway through it, 0.75 of the size is left.
  const size = (seconds: number) =>
    pop(during(seconds, 0, 0.3)) * (1 - during(seconds, length - 0.14, length) ** 2);
  // Returns an actor for one part of the medal. Its offset is multiplied by the common size, so
  // the parts stay together while they grow: at half size, the left wing is at (-8, 3) from the
  // middle instead of (-16, 6). The climb of 12 pixels isn't multiplied, as it moves the whole
  // group.
  const onMedal =
    (wears: string, x: number, y: number, turn: (seconds: number) => number): Actor =>
    (seconds) => ({
      wears,
      x: x * size(seconds),
      y: MEDAL + y * size(seconds) - 12 * out(during(seconds, 0.25, 0.9)),
      rotate: turn(seconds),
      scale: size(seconds),
      alpha: seconds < length ? 1 : 0,
    });
  // The right wing gets the negative of this, so both beat as mirror images. The beat fades out
  // between 0.5 s and 1 s.
  const flap = (seconds: number) => 16 * wave(seconds, 3.2) * (1 - during(seconds, 0.5, 1));
  return {
    length,
    actors: [
      onMedal("sunlight", 0, 0, () => 0),
      onMedal("leftWing", -16, 6, flap),
      onMedal("rightWing", 16, 6, (seconds) => -flap(seconds)),
      onMedal("medal", 0, 0, (seconds) => -8 * (1 - during(seconds, 0, 0.35))),
      (seconds) => {
        // Takes its place from the medal's movement, then multiplies the scale by a later pop of
        // its own. It stays hidden until that pop has begun.
        const look = onMedal("plusOne", 0, 44, () => -4)(seconds);
        const late = pop(during(seconds, 0.16, 0.42));
        return { ...look, scale: (look.scale ?? 1) * late, alpha: late > 0 ? (look.alpha ?? 1) : 0 };
      },
      ...around(7, 5, (angle, next) =>
        thrown("spark", {
          y: MEDAL,
          angle,
          from: 50,
          to: 92 + next() * 24,
          start: 0.08,
          end: 0.5 + next() * 0.3,
          size: 0.6 + next() * 0.4,
          spin: 90,
        }),
      ),
    ],
  };
}

// ---- muzzle flash ------------------------------------------------------------------------------------------

/** Shots leave the kart above its tail. */
const TAIL = -62;

/** The flash points where the shot goes, because a round burst on the tail would look like a hit. */
const muzzle: Act = {
  length: 0.3,
  actors: [
    ...smoke(6, 3, { y: TAIL + 26, from: 34, to: 62, size: 0.56, end: 0.26 }),
    glow("sunlight", 0.18, { y: TAIL - 20, size: 0.9 }),
    (seconds) => {
      // In 0.15 s the flash moves up from -62 to -182. It gets narrower from the start, but
      // stretches before the cubed term pulls its length in. At t = 1 both scales are 0.
      const t = during(seconds, 0, 0.15);
      return {
        wears: "clashFull",
        y: TAIL - 120 * out(t),
        scaleX: 0.75 * (1 - t * t),
        scaleY: (0.7 + 1.3 * out(t)) * (1 - t ** 3),
        alpha: t < 1 ? 1 : 0,
      };
    },
    ...[-0.55, -0.3, 0.3, 0.55].map((aside) =>
      thrown("spark", {
        y: TAIL,
        angle: aside - TURN / 4,
        from: 40,
        to: 190 - 90 * Math.abs(aside),
        end: 0.28,
        size: 0.8,
        spin: 120,
      }),
    ),
  ],
};

// ---- shield ------------------------------------------------------------------------------------------------

const BUBBLE = { y: -104, radius: 141 };

function bubble(brush: Brush): void {
  const { radius } = BUBBLE;
  const shape = oval(0, 0, radius, radius * 0.97);
  // This line is wider than the pale one painted last over the same edge, so (9 - 3.4) / 2 = 2.8
  // of it shows on either side.
  brush.line(shape, "#18288c", 9, 0.55);
  brush.soft(shape, {
    radial: [0, 0, radius * 0.5, 0, 0, radius],
    stops: [
      [0, "rgba(120,220,255,.04)"],
      [0.55, "rgba(90,200,255,.16)"],
      [0.86, "rgba(70,170,255,.5)"],
      [1, "rgba(190,245,255,.95)"],
    ],
  });
  brush.inside(shape, () => {
    // Points are shares of the radius and lie about 0.84 from the middle, like the arc's own
    // radius. `sweep` must fit the direction of travel: 1 for clockwise, 0 for anticlockwise. The
    // other value would bend the highlight against the bubble's edge.
    const arc = (from: Point, to: Point, sweep: number) =>
      path(
        `M${from[0] * radius} ${from[1] * radius}A${radius * 0.84} ${radius * 0.84} 0 0 ${sweep} ${to[0] * radius} ${to[1] * radius}`,
      );
    brush.line(arc([-0.78, -0.3], [-0.22, -0.8], 1), "#ffffff", 11, 0.9, 0.6);
    brush.soft(oval(-radius * 0.84, -radius * 0.08, 5, 8, 0.1), "#ffffff", 0.9, 0.6);
    brush.line(arc([0.5, 0.68], [0.8, 0.2], 0), "#c9f6ff", 6, 0.65, 1);
  });
  brush.line(shape, "#e6fbff", 3.4);
}

/** The bubble's honeycomb, which is clear at the edge and hardly visible in the middle. */
function comb(brush: Brush): void {
  const { radius } = BUBBLE;
  brush.inside(oval(0, 0, radius - 3, radius * 0.97 - 3), () => {
    for (let row = -3; row <= 3; row++)
      for (let column = -3; column <= 3; column++) {
        // Odd rows, negative ones too, move by half a column. Neighbours are then about 52 apart
        // in every direction, while a cell is 26 * √3 = 45 wide, which leaves an even gap of 7.
        const [x, y] = [column * 52 + (row % 2 ? 26 : 0), row * 45];
        const far = Math.hypot(x, y) / radius;
        if (far > 1.08) continue;
        // Draws outer cells inwards and makes them smaller, as if they lay on a ball. For row 0
        // and column 2, `far` is 104 / 141 = 0.74 and the factor 0.88.
        const bent = 1 - 0.22 * far * far;
        const cell = along(
          6,
          (t): Point => {
            const angle = t * TURN + rad(30);
            return [(x + Math.cos(angle) * 26) * bent, (y + Math.sin(angle) * 26) * bent];
          },
          true,
        );
        // The middle cell would get -0.16, which is raised to 0, so it's invisible. The cell from
        // the example above gets 0.36.
        brush.line(polygon(cell), "#ffffff", 2.2, Math.max(0, far * 0.7 - 0.16));
      }
  });
}

/** Seconds in which the stars of the shield, or the aim mark, turn round once. */
const ROUND = 4;

/** The race removes the shield after five seconds. It flickers from `warns` on and bursts just before the end. */
const SHIELD = { warns: 3.9, bursts: 4.86, gone: 4.98 };

const bursts = (seconds: number) => during(seconds, SHIELD.bursts, SHIELD.gone);
/**
 * Multiplies the pop at the start, a slight breathing and a growth by up to a quarter in the
 * burst. Bubble, comb and stars share it, so they keep together.
 */
const swell = (seconds: number) =>
  pop(during(seconds, 0, 0.24)) * (1 + 0.018 * wave(seconds, 1)) * (1 + 0.25 * out(bursts(seconds)));

function strength(seconds: number): number {
  // Three flickers share the 0.96 s before the burst, 0.32 s each. The remainder is 0 again when
  // the burst begins, so the last flicker is over by then. A flicker of 1 leaves 0.3 of the
  // strength.
  const flicker = hump((during(seconds, SHIELD.warns, SHIELD.bursts) * 3) % 1);
  return (1 - 0.7 * flicker) * (1 - bursts(seconds));
}

const bubbleActors: Actor[] = [
  (seconds) => ({ wears: "bubble", y: BUBBLE.y, scale: swell(seconds), alpha: strength(seconds) }),
  (seconds) => ({
    wears: "comb",
    y: BUBBLE.y,
    scale: swell(seconds),
    rotate: 3 * wave(seconds, 1 / ROUND),
    alpha: (0.55 + 0.45 * wave(seconds, 1)) * strength(seconds),
  }),
  ...[0, 1, 2, 3].map(
    (place): Actor =>
      (seconds) => {
        // The stars are a quarter turn apart. They follow the bubble's oval, including its 0.97 in
        // height, but fade only in the burst and don't flicker.
        const angle = (seconds / ROUND + place / 4) * TURN + 0.5;
        return {
          wears: "yellowStar",
          x: Math.cos(angle) * BUBBLE.radius * swell(seconds),
          y: BUBBLE.y + Math.sin(angle) * BUBBLE.radius * 0.97 * swell(seconds),
          rotate: (360 * seconds) / ROUND,
          scale: (1 + 0.12 * wave(seconds, 1, place / 4)) * swell(seconds),
          alpha: 1 - bursts(seconds),
        };
      },
  ),
];

/**
 * Hides the jump back to the start of the loop. Everything is invisible after 4.98 s, the actors
 * return to their pose at 0 from 5.08 s on, and the loop ends at 5.2 s. The alpha of 0 must be
 * spread last, or the actor's own would win.
 */
const shield: Act = {
  length: SHIELD.gone + 0.22,
  loop: true,
  actors: bubbleActors.map((actor) => (seconds) => ({
    ...actor(seconds < SHIELD.gone + 0.1 ? seconds : 0),
    ...((seconds === 0 || seconds > SHIELD.gone) && { alpha: 0 }),
  })),
};

// ---- aim mark ----------------------------------------------------------------------------------------------

/** The aim mark hovers over the head of a distant rival and points down at him. */
const AIM = { y: -52, size: 0.76 };

function sight(brush: Brush): void {
  const arcs = new Path2D();
  for (let quarter = 0; quarter < 4; quarter++) {
    const from = rad(quarter * 90 + 18);
    // Without this move, `arc` would join the quarters with straight lines. Each arc covers 54
    // degrees, from 18 to 72, and leaves a gap of 36.
    arcs.moveTo(Math.cos(from) * 34, Math.sin(from) * 34);
    arcs.arc(0, 0, 34, from, rad(quarter * 90 + 72));
  }
  arcs.addPath(oval(0, 0, 4));
  // From wide to narrow, so that each colour leaves a border of the one before: 3.25 of ink and
  // 1.5 of white. The lines are wide enough to fill the small circle in the middle.
  for (const [colour, width] of [
    [INK, 19],
    [UI.white, 12.5],
    [UI.red, 9.5],
  ] as const)
    brush.line(arcs, colour, width);
}

function pointer(brush: Brush): void {
  // The tip is at (0, 0) and the body to its right. When `marker` turns it by -90 degrees, the tip
  // stays in place and the body stands above it.
  const shape = path("M0 0L24 -9Q28 0 24 9Z");
  brush.line(shape, INK, 8);
  brush.line(shape, UI.white, 2.5);
  brush.soft(shape, UI.red);
}

/**
 * The length equals one full turn of the sight, so the loop starts again without a jump.
 */
const marker: Act = {
  length: ROUND,
  loop: true,
  actors: [
    (seconds) => ({
      wears: "pointer",
      y: 6 - 6 * Math.abs(wave(seconds, 1)),
      rotate: -90,
      scaleX: 0.8,
      scaleY: 1.1,
    }),
    (seconds) => ({
      wears: "sight",
      y: AIM.y,
      rotate: (360 * seconds) / ROUND,
      scale: AIM.size * (1 + 0.06 * wave(seconds, 2)),
    }),
  ],
};

export const atKart: Show = {
  acts: { hitTray: hitTray(), muzzle, shield, marker },
  wardrobe: {
    leftWing: effect(150, (brush) => wing(brush, -1), { finish: {} }),
    rightWing: effect(150, (brush) => wing(brush, 1), { finish: {} }),
    medal: effect(100, (brush) => {
      medal(brush, 0, 0, 36);
      brush.at(0, 0, 0, 0.88, () => TASKS.TAKEDOWN(brush));
    }),
    plusOne: effect(100, (brush) =>
      word(brush, "+1", 0, 0, 46, { style: "gold", rim: UI.white, ink: 0.22, from: "middle" }),
    ),
    bubble: effect(310, bubble, { density: 1.3 }),
    comb: effect(290, comb, { density: 1.3 }),
    sight: effect(100, sight),
    pointer: effect(70, pointer),
  },
};
