/*
 * Paints the toys as pictures on a brush, each as a stack of parts laid from back to front, so the
 * order of the calls decides what hides what. Heights above the ground are negative, because y
 * grows downwards. The small toys share one function for their eyes, while the hen is put together
 * from helpers that work in her own coordinates, and she borrows the egg and the beetle. Only the
 * sign of `mood` matters, so 0.2 looks just as wild as 1. Nothing is kept between calls.
 */
import type { Brush } from "../paint/Brush.ts";
import { darker } from "../paint/colour.ts";
import { BRASS, gear, STEEL, screw, spring, windKey } from "../paint/hardware.ts";
import { along, SIDES, TURN } from "../paint/maths.ts";
import { part } from "../paint/parts.ts";
import { box, limb, oval, path, plaque, polygon, star } from "../paint/shapes.ts";
import { glint } from "../paint/trimmings.ts";

// The wind-up army. Each toy stands on (0, 0) and is about 100 units wide. A `mood` of 1 is wild, 0 calm and -1 sad.

function eyes(brush: Brush, y: number, gap: number, size: number, mood: number): void {
  // The eyes lie evenly around x = 0, so a toy whose head is elsewhere must move the brush first,
  // as the beetle does.
  for (const side of SIDES) {
    const x = side * gap;
    part(brush, oval(x, y, size, size * 1.06), mood > 0 ? "#fff3a0" : "#ffffff", 3, { line: 2 });
    if (mood > 0) {
      brush.soft(oval(x - side * size * 0.2, y + 1, size * 0.42), "#d8203a");
      brush.line(
        path(`M${x + side * size * 1.1} ${y - size * 1.15}L${x - side * size * 0.9} ${y - size * 0.5}`),
        "#2b1238",
        size * 0.42,
      );
    } else {
      brush.soft(oval(x, y + size * 0.12, size * 0.62, size * 0.7), "#2b1a5e");
      brush.soft(oval(x - size * 0.24, y - size * 0.2, size * 0.26), "#ffffff");
      // A sad brow is higher at its inner end, a wild one at its outer end. At 0 there is no brow
      // at all.
      if (mood < 0)
        brush.line(
          path(`M${x - side * size * 0.8} ${y - size * 1.5}L${x + side * size * 0.9} ${y - size * 1.05}`),
          "#2b1238",
          size * 0.3,
        );
    }
  }
}

export function beetle(brush: Brush, { mood = 1, colour = "#f5402f", key = 1 } = {}): void {
  // The legs go first so that the shell covers their upper ends.
  for (const x of [-34, -6, 22])
    part(
      brush,
      limb([
        [x, -16, 4.4],
        [x - 8, -4, 4],
        [x - 12, 0, 4.6],
      ]),
      "#4a3f6e",
      3,
    );
  // The key is painted before the shell, which hides its lower part. A `key` of 0 leaves it out.
  if (key) brush.at(-8, -52, -0.25, 1, () => windKey(brush, 0.82));
  part(brush, path("M-50 -14Q-50 -56 -8 -56Q28 -56 32 -14Q-8 -6 -50 -14Z"), colour, 14, {
    marks: () => {
      brush.line(path("M-6 -60Q4 -36 2 0"), darker(colour, 0.5), 3);
      for (const [x, y, r] of [
        [-30, -30, 7],
        [-16, -44, 5.4],
        [16, -34, 6],
      ] as const)
        brush.soft(oval(x, y, r), "#fff3da");
    },
  });
  glint(brush, -26, -46, 9, -0.5);
  part(brush, oval(37, -24, 19, 18), "#4a4282", 9);
  brush.moved(40, 0, () => eyes(brush, -27, 8, 6.6, mood));
  for (const [x, y] of [
    [34, -54],
    [50, -50],
  ] as const) {
    brush.line(path(`M${x + 4} -38L${x} ${y}`), "#2b1238", 5);
    part(brush, oval(x, y, 4.4), "#ffd23f", 2);
  }
}

export function top(brush: Brush, { mood = 1 } = {}): void {
  part(brush, path("M-4 -14L0 0L4 -14Z"), STEEL, 2);
  part(brush, path("M-44 -48Q-36 -18 0 -10Q36 -18 44 -48Z"), "#ffc21f", 12, {
    marks: () => brush.line(path("M-50 -30Q0 -16 50 -30"), "#ff8a1f", 7),
  });
  part(brush, path("M-46 -48Q-30 -78 0 -78Q30 -78 46 -48Q0 -38 -46 -48Z"), "#8a5cf0", 11, {
    marks: () => brush.line(path("M-46 -58Q0 -46 46 -58"), "#ffe45a", 7),
  });
  glint(brush, -20, -68, 8);
  part(brush, box(-4, -98, 8, 22, 3), BRASS, 3);
  part(brush, oval(0, -100, 8), "#f5402f", 4);
  eyes(brush, -52, 13, 8, mood);
}

export function jackInTheBox(brush: Brush, { mood = 1, up = 1 } = {}): void {
  part(brush, box(-36, -52, 72, 52, 7), "#7a4be0", 12, {
    marks: () => {
      for (const x of [-33, -7, 19]) brush.soft(box(x, -60, 13, 70, 0), "#ffc21f");
    },
  });
  // `up` lifts the head from -64 at 0 to -104 at 1.
  const head = -64 - 40 * up;
  // The spring has fewer turns as it sinks, yet at least 2: an `up` of 1 gives 5, and 0.5 gives 3.
  // Its foot at -52 is hidden by the lid, which is painted after it.
  spring(brush, [0, -52], [0, head + 16], { radius: 11, turns: Math.max(2, Math.round(5 * up)) });
  part(brush, box(-40, -60, 80, 10, 4), "#5a3fc8", 4);
  // The middle point of the cap comes last, over the two that lean outwards. The head then covers
  // the lower ends of all three.
  for (const [x, turn, colour] of [
    [-10, -0.7, "#f0449c"],
    [10, 0.7, "#12bdb4"],
    [0, 0, "#7a4be0"],
  ] as const)
    brush.at(x, head - 10, turn, 1, () => {
      part(brush, path("M-13 0Q-12 -26 0 -36Q12 -26 13 0Z"), colour, 5);
      part(brush, oval(0, -38, 5), "#ffd23f", 3, { line: 1.6 });
    });
  part(brush, oval(0, head, 22, 20), "#ffe0b8", 9);
  part(brush, oval(0, head + 5, 5.4), "#f5402f", 3, { line: 1.6 });
  eyes(brush, head - 4, 9.4, 6.2, mood);
  brush.line(
    path(
      mood < 0
        ? `M-8 ${head + 15}Q0 ${head + 9} 8 ${head + 15}`
        : `M-9 ${head + 11}Q0 ${head + 18} 9 ${head + 11}`,
    ),
    "#8a1a34",
    3,
  );
}

export function kettle(brush: Brush, { mood = 1 } = {}): void {
  part(
    brush,
    limb([
      [28, -30, 8],
      [46, -44, 6],
      [54, -58, 6.4],
    ]),
    "#c9763a",
    6,
  );
  brush.soft(oval(0, -82, 42, 7), "#dff0ff", 0.8);
  brush.line(oval(0, -82, 42, 7), "#5f6fb0", 2);
  part(brush, box(-3.5, -84, 7, 24, 2), STEEL, 3);
  part(brush, path("M-38 -8Q-48 -46 -22 -60H22Q48 -46 38 -8Q0 4 -38 -8Z"), "#d9843f", 13);
  glint(brush, -24, -46, 9, -0.8);
  part(brush, plaque(0, -61, 50, 9, 4), BRASS, 4);
  eyes(brush, -35, 12, 7.6, mood);
  brush.at(-39, -26, -1.4, 1, () => windKey(brush, 0.6));
}

/** A painted egg. The toys hatch from eggs like this one. */
export function egg(brush: Brush, colour = "#ff7fb8", band = "#ffffff"): void {
  // The egg reaches from -30 to 27 around (0, 0) and doesn't stand on it, so the caller places its
  // middle.
  part(brush, path("M0 -30C16 -30 23 -8 23 4A23 23 0 0 1 -23 4C-23 -8 -16 -30 0 -30Z"), colour, 9, {
    marks: () => {
      brush.line(path("M-28 -4L-17 6L-6 -5L5 6L16 -5L28 6"), band, 6);
      brush.soft(box(-30, 14, 60, 5, 0), "#ffd23f");
    },
  });
  glint(brush, -8, -16, 5, -1);
}

/** The eyes of the hen. They turn when she is wound too tightly. */
function henEyes(brush: Brush, mood: number): void {
  for (const side of SIDES) {
    const [x, y] = [side * 21, -177];
    part(brush, oval(x, y, 14, 15), mood > 0 ? "#fff3a0" : "#ffffff", 4, { line: 2.2 });
    if (mood > 0) {
      // The coil winds through 15 radians, about 2.4 turns, and grows to 10 by 10.6, which stays
      // inside the ball of 14 by 15.
      const coil = polygon(
        along(34, (t) => [x + Math.cos(t * 15) * t * 10, y + Math.sin(t * 15) * t * 10.6] as const),
        false,
      );
      brush.line(coil, "#e0243c", 2.8);
      part(
        brush,
        path(
          `M${x - side * 17} ${y - 4}Q${x - side * 6} ${y - 20} ${x + side * 16} ${y - 16}L${x + side * 15} ${y - 9}Q${x} ${y - 10} ${x - side * 17} ${y - 4}Z`,
        ),
        "#a68af0",
        3,
        { line: 2 },
      );
      // The wild eye is complete here. Without this line the pupil and its highlights would be
      // painted over the coil.
      continue;
    }
    brush.soft(oval(x, y + 2, 9, 10.4), "#5a3fc8");
    brush.soft(oval(x, y + 2, 5.6, 7), "#2b1a5e");
    brush.soft(oval(x - 3.6, y - 3, 3.8), "#ffffff");
    brush.soft(oval(x + 3, y + 6, 1.9), "#ffffff", 0.9);
    for (const turn of [0.6, 1.05])
      brush.line(
        path(
          `M${x + side * Math.cos(turn) * 12} ${y - Math.sin(turn) * 13}L${x + side * Math.cos(turn) * 20} ${y - Math.sin(turn) * 21}`,
        ),
        "#2b1238",
        3,
      );
    if (mood < 0)
      part(
        brush,
        path(
          `M${x - side * 15} ${y - 17}Q${x + side * 4} ${y - 18} ${x + side * 17} ${y - 2}Q${x + side * 4} ${y - 9} ${x - side * 15} ${y - 8}Z`,
        ),
        "#a68af0",
        3,
        { line: 2 },
      );
  }
}

/**
 * The mother of all toys, an old tin hen who sits on her nest. The toys hatch from her painted eggs. Her key is as
 * large as a barn door. She is about 230 units wide, and `open` shows a toy that is just coming out.
 */
export function motherHen(brush: Brush, { mood = 1, key = 1, open = false, hat = false } = {}): void {
  // The order matters: the belly hides the inner edges of the wings, and the eggs lie in front of
  // both nest and belly.
  henTail(brush);
  if (key) brush.at(-80, -126, -1.05, 1, () => windKey(brush, 2.5));
  nest(brush);
  // With `side` as the scale one wing mirrors the other, and the last argument keeps both upright.
  for (const side of SIDES) brush.at(side * 74, -112, 0, side, () => henWing(brush), 1);
  henBelly(brush);
  hatch(brush, open, mood);
  // Eggs farther out lie a little higher and lean outwards: the one at 86 is at a height of about
  // -14.9 with a turn of 0.34.
  for (const [x, colour, band] of EGGS)
    brush.at(x, -8 - Math.abs(x) * 0.08, x * 0.004, 0.8, () => egg(brush, colour, band));
  henHead(brush, mood);
  if (hat) partyHat(brush);
}

/**
 * The list is read when the hen is painted, not when the module loads, so it may stand below the
 * function that uses it.
 */
const EGGS = [
  [-84, "#ff7fb8", "#ffffff"],
  [-52, "#ffd23f", "#f0449c"],
  [54, "#5fc7ff", "#ffffff"],
  [86, "#ff7fb8", "#ffe45a"],
] as const;

function henTail(brush: Brush): void {
  // Counting from -3 to 3 fans the seven feathers evenly to both sides, by up to 0.9 radians.
  ["#8a5cf0", "#f0449c", "#ffc21f", "#ff8a3a", "#ffc21f", "#f0449c", "#8a5cf0"].forEach((colour, i) => {
    brush.at((i - 3) * 6, -108, (i - 3) * 0.3, 1, () =>
      part(brush, path("M-13 0Q-26 -78 -12 -118Q0 -134 12 -118Q26 -78 13 0Z"), colour, 8),
    );
  });
}

function nest(brush: Brush): void {
  part(brush, path("M-122 -34Q0 30 122 -34Q112 16 0 18Q-112 16 -122 -34Z"), "#a8663f", 10, {
    marks: () => {
      // Each step draws two straws that cross. The first starts at -130, outside the nest, so that
      // the rim isn't bare.
      for (let x = -130; x < 130; x += 15)
        brush.line(path(`M${x} -34l22 56m6 -56l-24 56`), "#7a3f35", 2.6, 0.6);
    },
  });
}

function henWing(brush: Brush): void {
  // Each feather sits farther out and lower than the last, lies over it and swings its tip
  // outwards. This is the right wing.
  ["#ffffff", "#d9ccff", "#a68af0", "#7a5ce0"].forEach((colour, i) => {
    brush.at(i * 11 - 6, i * 4, -0.1 - i * 0.14, 1, () =>
      part(brush, path("M-12 -6Q0 -16 12 -4Q22 42 8 82Q0 90 -8 82Q-20 40 -12 -6Z"), colour, 7),
    );
  });
  for (const x of [2, 22]) screw(brush, x, 4 + x * 0.2, 3.4, BRASS);
}

function henBelly(brush: Brush): void {
  part(brush, oval(0, -80, 94, 80), "#fbf7ff", 24, {
    marks: () => {
      for (const x of [-52, -18, 18, 52])
        brush.line(path(`M${x * 0.5} -170Q${x * 1.7} -80 ${x * 0.6} 10`), "#cbbcf2", 2.6, 0.8);
      for (const [x, y] of [
        [-58, -60],
        [-66, -92],
        [58, -60],
        [66, -92],
        [-44, -30],
        [44, -30],
        [-34, -128],
        [34, -128],
      ] as const)
        brush.line(path(`M${x - 8} ${y}q8 8 16 0`), "#b9a6ea", 2.8, 0.9);
      // Nine studs follow an arc whose middle is at 1.5 pi, which is straight up because y grows
      // downwards. The topmost, at (0, -146), ends up behind the head.
      for (const turn of along(9, (t) => Math.PI * (1.12 + t * 0.76)))
        brush.soft(oval(Math.cos(turn) * 78, -80 + Math.sin(turn) * 66, 3.4), "#e89a2a");
    },
  });
}

/** The round hatch in her belly. A beetle looks out while it is open. */
function hatch(brush: Brush, open: boolean, mood: number): void {
  part(brush, oval(0, -58, open ? 42 : 29), BRASS, 7);
  part(brush, oval(0, -58, open ? 34 : 21), open ? "#2b1a5e" : "#d83f92", 5);
  if (!open) {
    gear(brush, 0, -58, 15, BRASS, 0.2);
    return;
  }
  brush.inside(oval(0, -58, 34), () => {
    brush.soft(oval(0, -50, 36), {
      radial: [0, -50, 4, 0, -50, 36],
      stops: ["#ffb52e", "rgba(255,120,40,0)"],
    });
    // At 0.52 the beetle is about 52 wide and fits the opening of 68. A sad hen still shows a calm
    // beetle, because the mood is cut off at 0.
    brush.at(0, -34, 0, 0.52, () => beetle(brush, { mood: Math.max(0, mood) }));
  });
}

function henHead(brush: Brush, mood: number): void {
  for (const [x, y, r] of [
    [-20, -212, 14],
    [20, -212, 14],
    [0, -222, 17],
  ] as const)
    part(brush, oval(x, y, r), "#f5402f", 7);
  part(brush, oval(0, -168, 54, 49), "#fffdff", 17);
  glint(brush, -26, -200, 11, -0.5, 0.9);
  for (const side of SIDES) brush.soft(oval(side * 37, -156, 11, 8), "#ff7f9a", 0.6, 2.4);
  for (const side of SIDES) part(brush, oval(side * 8, -130, 8, 12, side * -0.2), "#ff4f7a", 4);
  henEyes(brush, mood);
  henBeak(brush, mood);
  if (mood < 0) {
    const tear = path("M36 -162C44 -150 48 -144 48 -138A10 10 0 0 1 26 -138C26 -144 30 -152 36 -162Z");
    part(brush, tear, "#7fd8ff", 5, { lineColour: "#1f5fa8" });
  }
}

function henBeak(brush: Brush, mood: number): void {
  // A calm hen holds her beak open, and only exactly 0 counts as calm.
  if (mood === 0) {
    part(brush, path("M-15 -152Q0 -146 15 -152Q12 -134 0 -132Q-12 -134 -15 -152Z"), "#d83a4a", 4);
    part(brush, path("M-19 -156Q0 -174 19 -156Q0 -144 -19 -156Z"), "#ffb21f", 5);
    return;
  }
  part(brush, path("M-18 -155Q0 -174 18 -155Q8 -138 0 -134Q-8 -138 -18 -155Z"), "#ffb21f", 6);
  // The line of the beak is bent up in the middle when she is sad, and sags like a smile when she
  // is wild.
  brush.line(path(mood < 0 ? "M-13 -149Q0 -156 13 -149" : "M-14 -154Q0 -146 14 -154"), "#a85a12", 2.6);
}

function partyHat(brush: Brush): void {
  // The hat must come after the head, since its brim lies over the comb.
  part(brush, path("M-26 -214L4 -286L30 -216Q0 -202 -26 -214Z"), "#12bdb4", 9, {
    marks: () => brush.line(path("M-30 -228L34 -240M-14 -252L26 -262"), "#ffe45a", 8),
  });
  part(brush, star(4, -288, 14, 7), "#ffd23f", 4);
}

/** A toy whose spring is loose bursts into wheels, springs and stars, and nobody is hurt. */
export function outOfSpring(brush: Brush): void {
  part(brush, star(0, 0, 62, 38, 11, 0.2), "#ff9a1f", 6, { line: 3 });
  brush.soft(star(0, 0, 48, 30, 11, 0.2), "#ffe45a");
  brush.soft(star(0, 0, 32, 20, 11, 0.2), "#ffffff", 0.95);
  // Five places share the full circle. Places 1 and 3 get wheels, and 0, 2 and 4 get springs that
  // run outwards, from 0.82 to 1.15 of the way to their place.
  along(5, (t) => t * TURN, true).forEach((angle, i) => {
    const [x, y] = [Math.cos(angle) * 70, Math.sin(angle) * 62];
    if (i % 2) gear(brush, x, y, 13, i === 1 ? BRASS : "#8fa3d6", i);
    else spring(brush, [x * 0.82, y * 0.82], [x * 1.15, y * 1.15], { radius: 7, turns: 3, wire: 3.4 });
  });
}
