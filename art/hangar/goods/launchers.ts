/*
 * Paints launchers and a few other toy weapons out of flat layers, with the brush as the only
 * thing that the painters share. Small builders supply the mounting block, the barrel, its dark
 * mouth and the ring around it; the barrel builder only returns an outline, while the others paint
 * at once. The order of calls is the order of layers: blocks usually go before the body that hides
 * their upper edge, and rings and mouths follow the barrel whose end they cover.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { fire } from "../../paint/fire.ts";
import { BRASS, STEEL, screw, spring } from "../../paint/hardware.ts";
import { along, item, rad, TURN } from "../../paint/maths.ts";
import { part } from "../../paint/parts.ts";
import { box, limb, oval, path, plaque, star } from "../../paint/shapes.ts";
import { GLASS, glint, spark, WOOD } from "../../paint/trimmings.ts";

// What the toy planes shoot with. All of it comes from kitchen, garden and fair. Each launcher lies flat, points to the
// right and has its own outline, so that players can tell it from others at 60 pixels. The game turns it.

/** The block that screws a launcher to a wing. */
function mount(brush: Brush, x = -8, y = 14, colour: string = WOOD): void {
  // The point (x, y) is the middle of the block's upper edge. Callers choose a y slightly inside
  // the body that they paint next, so that no gap shows: the pea popper passes 12, and its pod
  // reaches down to about 17.
  part(
    brush,
    path(`M${x - 15} ${y}H${x + 15}L${x + 10} ${y + 18}Q${x} ${y + 22} ${x - 10} ${y + 18}Z`),
    colour,
    6,
  );
  screw(brush, x, y + 10, 3.6);
}

/** A barrel between two x, with half its height at each end. */
const barrel = (from: number, to: number, half: number, mouth = half, y = 0) =>
  path(
    `M${from} ${y - half}L${to} ${y - mouth}Q${to + mouth * 0.35} ${y} ${to} ${y + mouth}L${from} ${y + half}Q${from - half * 0.5} ${y} ${from} ${y - half}Z`,
  );

/** The dark mouth of a barrel. */
const mouth = (brush: Brush, x: number, half: number, y = 0) =>
  part(brush, oval(x, y, half * 0.42, half), "#3a2058", 3, { line: 1.8, shade: 0.4 });

/** A turned ring around a barrel, seen from the side. */
const hoop = (brush: Brush, x: number, half: number, width = 7, colour: string = BRASS, y = 0) =>
  part(brush, box(x - width / 2, y - half, width, half * 2, 3), colour, 4);

export function peaPopper(brush: Brush): void {
  mount(brush, -6, 12);
  part(brush, path("M-44 2Q-34 -20 0 -18Q26 -17 40 -9V9Q24 18 -4 17Q-34 16 -44 2Z"), "#6cc840", 11);
  for (const [x, r] of [
    [-19, 9],
    [1, 10.5],
    [21, 8.5],
  ] as const) {
    part(brush, oval(x, -1, r), "#b4ee62", 6, { line: 1.8 });
    // Offset and size of the highlight follow the radius, so it keeps its place on peas of
    // different sizes. For the middle pea, with radius 10.5, it lies 3.15 to the left and 4.2
    // above the centre.
    glint(brush, x - r * 0.3, -1 - r * 0.4, r * 0.3);
  }
  // The leaf is drawn upright and fans out around the stem at (-42, 0). Subtracting 1.5 radians,
  // nearly a quarter turn, makes the leaves point away from the mouth: the turns become -2.4, -1.4
  // and -0.6.
  for (const turn of [-0.9, 0.1, 0.9])
    brush.at(-42, 0, turn - 1.5, 1, () =>
      part(brush, path("M0 2C-6 -4 -5 -14 0 -20C5 -14 6 -4 0 2Z"), "#3f9d3a", 4, { line: 1.8 }),
    );
  hoop(brush, 40, 12, 8);
  mouth(brush, 45, 9);
}

export function bubbleBlower(brush: Brush): void {
  mount(brush, -14, 14, "#a65cf0");
  part(brush, box(-42, -15, 46, 32, 12), "#38b4f5", 10, {
    marks: () => brush.soft(path("M-46 4Q-34 -3 -22 3T4 2V22H-46Z"), "#bff2ff", 0.8),
  });
  hoop(brush, 6, 9, 8, "#ff7fc0");
  part(brush, barrel(10, 20, 4.5), "#ff7fc0", 4);
  // The oval is drawn as a line, not filled, so the loop stays open. The narrower second line
  // leaves a dark edge of about 2 on both sides of the pink one.
  brush.line(oval(32, 0, 9, 14), "#9c2f78", 9.5);
  brush.line(oval(32, 0, 9, 14), "#ff7fc0", 5.4);
  for (const [x, y, r] of [
    [40, -28, 8],
    [24, -31, 5],
    [49, 5, 6.5],
  ] as const) {
    // The gradient goes from a faint white at 0.3 of the radius to solid blue at the edge, which
    // makes the bubble look hollow. Its circles use the same x, y and r as the oval and must move
    // with it.
    brush.soft(oval(x, y, r), {
      radial: [x, y, r * 0.3, x, y, r],
      stops: ["rgba(255,255,255,.35)", "#8fe0ff"],
    });
    brush.line(oval(x, y, r), "#2f7fc4", 1.8);
    glint(brush, x - r * 0.3, y - r * 0.4, r * 0.35);
  }
}

export function popcornPopper(brush: Brush): void {
  // The popped corn comes before the bucket, whose rim at y -28 then hides its lower parts. The
  // lowest piece reaches down to y -20.
  for (const [x, y, r] of [
    [-26, -34, 7],
    [-12, -40, 8],
    [4, -35, 7],
    [-6, -30, 7],
    [-20, -27, 7],
  ] as const)
    part(brush, oval(x, y, r), "#fff3c4", 5, { line: 1.8 });
  part(brush, path("M-34 -28H12L5 2H-27Z"), "#ffffff", 7, {
    marks: () => {
      // The stripes lean with the sides of the bucket, which narrows downwards. At x -30 the right
      // edge shifts by 3.6 - 1 = 2.6 to the right on its way down, at x 2 by 1.24 to the left.
      for (const x of [-30, -14, 2]) brush.soft(path(`M${x} -32h8l${-x * 0.12 - 1} 36h-7Z`), "#f5402f");
    },
  });
  mount(brush, -12, 17);
  // The barrel's middle lies at y 8, so it covers both the foot of the bucket and the top of the
  // block. The groove, ring and mouth that follow are placed around the same height.
  part(brush, barrel(-40, 34, 12, 10, 8), BRASS, 9);
  for (const x of [10, 24]) brush.line(path(`M${x} -3Q${x + 4} 8 ${x} 19`), darker(BRASS, 0.45), 2.2, 0.8);
  hoop(brush, 38, 13, 9, "#f5402f", 8);
  mouth(brush, 44, 9, 8);
}

export function confettiCannon(brush: Brush): void {
  mount(brush, -16, 10);
  part(brush, path("M-44 -7Q-48 0 -44 7L22 25Q34 0 22 -25Z"), "#a65cf0", 11, {
    marks: () => {
      for (const [x, colour] of [
        [-30, "#ffd23f"],
        [-10, "#ff7fb8"],
        [9, "#5fe0d0"],
      ] as const)
        brush.line(path(`M${x} -34Q${x + 12} 0 ${x} 34`), colour, 8);
    },
  });
  part(brush, oval(22, 0, 9.5, 26), "#5a2a96", 5);
  [
    ["#ffd23f", 30, -14],
    ["#ff5a3c", 43, -26],
    ["#56c53a", 47, -5],
    ["#ffffff", 36, 4],
    ["#38b4f5", 45, 17],
    ["#ff7fb8", 30, 18],
  ].forEach(([colour, x, y], i) => {
    // The list mixes texts and numbers without "as const", so each entry has the type string or
    // number. The conversions satisfy the compiler and leave the values as they are. The index
    // gives every scrap another angle.
    brush.at(Number(x), Number(y), i * 0.9, 1, () =>
      part(brush, box(-4.4, -3, 8.8, 6, 1.4), String(colour), 2, { line: 1.5 }),
    );
  });
}

export function starFan(brush: Brush): void {
  mount(brush, -20, 12);
  // The straight tube comes last so that it lies over the two slanted ones. All turn around (-22,
  // 0), and the yellow hub painted afterwards hides where they meet.
  for (const turn of [-26, 26, 0])
    brush.at(-22, 0, rad(turn), 1, () => {
      // Within this block x counts from the hub: the mouth at 58 lies at -22 + 58 = 36 on the
      // straight tube.
      part(brush, barrel(0, 54, 8, 9), "#12bdb4", 7);
      hoop(brush, 52, 11, 7);
      mouth(brush, 58, 7);
    });
  part(brush, oval(-22, 0, 20), "#ffd23f", 9);
  part(brush, star(-22, 1, 13, 6.5), "#fff6d0", 4, { line: 1.8 });
}

export function sunTorch(brush: Brush): void {
  // The beam is painted before the torch because the lens must cover its hard left edge at x 34.
  // From there it fades to nothing at x 66.
  brush.shine(() =>
    brush.soft(path("M34 -16L66 -32V32L34 16Z"), {
      linear: [32, 0, 66, 0],
      stops: ["rgba(255,240,120,.95)", "rgba(255,240,120,0)"],
    }),
  );
  mount(brush, -16, 10, "#2b5fd6");
  part(brush, barrel(-42, 12, 12), "#f5402f", 9);
  for (const x of [-34, -26, -18]) brush.line(path(`M${x} -13V13`), "#a81c3c", 3, 0.8);
  part(brush, box(-8, -17, 13, 7, 3), "#ffd23f", 3);
  part(brush, path("M10 -12L28 -22V22L10 12Z"), STEEL, 8);
  part(brush, oval(29, 0, 8, 22), "#ffe45a", 5);
  brush.soft(oval(28, -2, 4, 14), "#fffbe0", 0.95, 1.5);
}

export function jellySquirter(brush: Brush): void {
  mount(brush, -14, 14);
  part(brush, barrel(6, 36, 8, 6), BRASS, 7);
  // The coil has a radius of 11 around a pipe of 8 or less, so it stands out on both sides. It
  // must follow the pipe, or the pipe would hide it.
  spring(brush, [8, 0], [34, 0], { radius: 11, turns: 4, colour: "#ff9a4a", wire: 3.6 });
  mouth(brush, 42, 7);
  part(brush, oval(-16, -4, 25, 23), GLASS, 8, {
    marks: () => {
      // The jelly is drawn wider and deeper than the tank, so only its wavy surface needs care;
      // the glass outline has to cut off the rest.
      const jelly = path("M-46 -6Q-34 -14 -20 -6T12 -8V26H-46Z");
      brush.soft(jelly, downwards(jelly, "#ff9ad2", "#f0449c"));
      for (const [x, y] of [
        [-26, 6],
        [-12, 10],
        [-4, 1],
        [-18, -1],
      ] as const)
        brush.soft(oval(x, y, 2.6), "#ffe0f2", 0.95);
    },
  });
  glint(brush, -26, -15, 8, -0.7);
  part(brush, box(-25, -35, 18, 11, 4), "#a65cf0", 4);
}

export function pepperPuffer(brush: Brush): void {
  // The fire starts at x 42, just behind the pepper's tip at x 44, and is painted first so that
  // the tip covers its root. The quarter turn lays it along the barrel's direction.
  brush.at(42, 0, rad(90), 1, () => fire(brush, 26));
  mount(brush, -10, 13);
  part(
    brush,
    path("M-32 -14Q-14 -22 12 -15Q34 -9 44 0Q30 12 8 16Q-18 20 -32 12Q-40 0 -32 -14Z"),
    "#f5402f",
    12,
  );
  glint(brush, -10, -9, 14, -0.02);
  part(brush, path("M-30 -15Q-22 -6 -28 0Q-22 7 -30 13Q-40 10 -40 0T-30 -15Z"), "#4fae3e", 5);
  part(
    brush,
    limb([
      [-38, 0, 4],
      [-47, -6, 3.4],
      [-50, -15, 3.6],
    ]),
    "#4fae3e",
    3,
  );
}

export function boingHammer(brush: Brush): void {
  mount(brush, -26, 13);
  part(brush, box(-46, -15, 30, 30, 8), "#2b8cf5", 9);
  part(brush, star(-31, 1, 9, 4.5), "#ffffff", 3, { line: 1.6 });
  // The spring bridges the gap between the grip, which ends at x -16, and the head, which begins
  // at x 16. The head is painted later and covers the last coil.
  spring(brush, [-15, 0], [18, 0], { radius: 11, turns: 4, wire: 4.6 });
  part(brush, box(16, -29, 24, 58, 9), "#ffb21f", 10, {
    marks: () => {
      brush.soft(box(10, -23, 40, 6, 0), "#f5402f");
      brush.soft(box(10, 17, 40, 6, 0), "#f5402f");
    },
  });
  for (const [x, y, turn] of [
    [47, -16, 0.3],
    [50, 0, 0],
    [47, 16, -0.3],
  ] as const)
    brush.at(x, y, turn, 1, () => brush.line(path("M0 0H6"), "#ffffff", 4.4));
}

export function beeHive(brush: Brush): void {
  mount(brush, -16, 20);
  // The rings are stacked from the bottom up. Each is 15 high but only 12 or 13 above the one
  // before, so it overlaps that ring by 2 or 3 and no gap opens.
  for (const [y, half, colour] of [
    [16, 19, "#f0a024"],
    [4, 26, "#ffbe3a"],
    [-9, 24, "#f0a024"],
    [-21, 17, "#ffbe3a"],
  ] as const)
    part(brush, plaque(-14, y, half * 2, 15, 7.4), colour, 6);
  part(brush, oval(-14, -31, 8, 6), "#ffd45e", 4);
  part(brush, oval(-8, 1, 10, 11), "#5a2a3a", 4, { line: 1.8 });
  brush.line(path("M4 16Q18 24 24 8T36 -8"), "#ffffff", 2.6, 0.85);
  // The bee has its own origin, with its wings behind its body. It comes after the dotted-free
  // white trail, whose end at (36, -8) disappears under it.
  brush.at(36, -12, -0.3, 1, () => {
    for (const turn of [-0.5, 0.3])
      brush.at(-1, -7, turn, 1, () => part(brush, oval(0, -7, 5.4, 9), "#dff6ff", 3, { line: 1.6 }));
    part(brush, oval(0, 0, 13, 9.6), "#ffd23f", 6, {
      marks: () => {
        for (const x of [-6, 1]) brush.line(path(`M${x} -12Q${x + 3} 0 ${x} 12`), "#3a2058", 4);
      },
    });
    brush.soft(oval(8, -2, 2), "#2b1238");
  });
}

export function stormHorn(brush: Brush): void {
  mount(brush, -20, 10);
  part(brush, path("M-44 -9Q-20 -9 -2 -20Q6 0 -2 20Q-20 9 -44 9Q-48 0 -44 -9Z"), BRASS, 9);
  part(brush, path("M6 14L24 10L19 22H32L10 46L15 28H2Z"), "#ffe45a", 4, { line: 2.4 });
  const puffs = [
    [4, -4, 15],
    [20, -14, 17],
    [36, -4, 14],
    [20, 4, 16],
  ] as const;
  // All dark circles are painted before any light one, which leaves an outline around the cloud as
  // a whole. With a single loop, dark edges would cut across neighbouring puffs.
  for (const [x, y, r] of puffs) brush.soft(oval(x, y, r + 2.4), "#3f3a8a");
  for (const [x, y, r] of puffs)
    brush.soft(oval(x, y, r), { linear: [0, y - r, 0, y + r], stops: ["#dfe0ff", "#8a83d6"] });
  for (const [x, y, r] of [
    [16, -20, 8],
    [2, -9, 6],
  ] as const)
    brush.soft(oval(x, y, r, r * 0.6, -0.4), "#ffffff", 0.85, 2);
}

export function fireworkTube(brush: Brush): void {
  mount(brush, -12, 14);
  // The rocket is built from the tip backwards: the shaft covers the foot of the cone, the tube
  // covers the rear of the shaft, and the rings hide the tube's ends.
  brush.form(path("M24 -14L50 0L24 14Z"), { fill: "#f5402f", depth: 8, line: 2.2 });
  part(brush, box(10, -14, 17, 28, 3), "#fff3da", 6, {
    marks: () => brush.soft(box(16, -20, 5, 40, 0), "#f5402f"),
  });
  part(brush, barrel(-40, 14, 18), "#2b5fd6", 11);
  for (const [x, y, r] of [
    [-28, -5, 6],
    [-12, 5, 7],
    [3, -6, 5.5],
  ] as const)
    brush.soft(star(x, y, r, r * 0.5), "#ffe45a");
  hoop(brush, 14, 21, 8, "#ffd23f");
  hoop(brush, -40, 20, 8, "#ffd23f");
  brush.line(path("M-45 0Q-54 -4 -50 -14"), "#5a3a2a", 3);
  spark(brush, -50, -17, 8);
}

export function melonMortar(brush: Brush): void {
  mount(brush, -18, 18);
  part(brush, barrel(-40, 6, 17, 21), "#8f78e8", 10);
  hoop(brush, 6, 25, 10, BRASS);
  part(brush, oval(23, -2, 24), "#4fc050", 11, {
    marks: () => {
      // The second curve mirrors the first, so each stripe swings to the right and then to the
      // left. It runs from y -30 to 26, a little beyond the melon at both ends.
      for (const x of [4, 16, 29, 41]) brush.line(path(`M${x} -30q7 14 0 28t0 28`), "#1f8a4a", 5.4);
    },
  });
  glint(brush, 15, -14, 8);
  for (const x of [-30, -16]) screw(brush, x, -1, 4);
}

export function mysteryMixer(brush: Brush): void {
  mount(brush, -10, 18);
  for (const [y, colour] of [
    [-12, "#5fe0d0"],
    [10, "#ff7fb8"],
  ] as const) {
    // Both pipes start at x 20, and the box painted after them reaches x 24, so they seem to come
    // out of it.
    part(brush, barrel(20, 38, 7, 8, y), STEEL, 6);
    part(brush, oval(43, y, 5.4, 9.4), colour, 4);
  }
  part(brush, box(-40, -25, 64, 46, 11), "#7a4be0", 10);
  brush.line(path("M-22 -15L6 12M6 -15L-22 12"), "#3a1a86", 13.5);
  brush.line(path("M-22 -15L6 12M6 -15L-22 12"), "#ffe45a", 8);
  part(brush, oval(-30, -32, 8), "#ff5a3c", 4);
  brush.line(path("M-4 -26Q0 -40 14 -36"), "#3a2058", 5);
  brush.line(path("M-4 -26Q0 -40 14 -36"), "#ff9a4a", 2.4);
  part(brush, oval(17, -36, 5), "#56c53a", 3);
}

export function sunflowerCannon(brush: Brush): void {
  mount(brush, -22, 12, "#4fae3e");
  part(brush, barrel(-44, 8, 9, 12), "#56b53e", 8);
  brush.moved(17, 0, () => {
    // The darker petals go first, at full size and 0.2 radians further round, so they show between
    // the front ones. Their tips reach 40 from the centre, those in front 40 x 0.94 = 37.6.
    for (const [turn, size, colour] of [
      [0.2, 1, "#ff9a1f"],
      [0, 0.94, "#ffd23f"],
    ] as const)
      for (const angle of along(11, (t) => t * TURN + turn, true))
        brush.at(0, 0, angle, size, () =>
          part(brush, path("M-7 -14Q-9 -32 0 -40Q9 -32 7 -14Z"), colour, 4, { line: 1.7 }),
        );
    part(brush, oval(0, 0, 19), "#8a4a2a", 6);
    brush.soft(oval(0, 0, 13), { radial: [0, 0, 1, 0, 0, 13], stops: ["#ffffff", "#ffef7a", "#ff9a1f"] });
  });
}

/** Blades on a hub: a weapon for toys that the plane flies into. */
export function propeller(brush: Brush, blades = 2, colour = "#d9924a"): void {
  // The added 0.9 radians sets the whole wheel aslant, whatever the number of blades. The blades'
  // roots lie within the hub's radius of 11, so the hub must be painted after them.
  for (const angle of along(blades, (t) => t * TURN + 0.9, true))
    brush.at(0, 0, angle, 1, () =>
      part(brush, path("M-5 -4Q-15 -26 -8 -44Q0 -52 8 -44Q12 -24 5 -4Z"), colour, 7, {
        marks: () => {
          brush.soft(box(-20, -60, 40, 22, 0), "#f5402f");
          brush.soft(box(-20, -39, 40, 4, 0), "#fff3da");
          brush.line(path("M-2 -10Q-7 -24 -3 -36"), darker(colour, 0.4), 1.8, 0.6);
        },
      }),
    );
  part(brush, oval(0, 0, 11), BRASS, 6);
  part(brush, oval(0, 0, 4.4), lighter(BRASS, 0.5), 3, { line: 1.4 });
}

export function pillow(brush: Brush): void {
  brush.at(0, 2, -0.25, 1, () => {
    part(brush, path("M-42 -27Q0 -17 42 -27Q31 0 42 27Q0 17 -42 27Q-31 0 -42 -27Z"), "#fff0f6", 13, {
      marks: () => {
        for (const x of [-26, -9, 8, 25]) brush.line(path(`M${x} -40V40`), "#8fc0ff", 5.4, 0.9);
      },
    });
    // The tassels sit on the four corners of the pillow's outline, so a change of the outline must
    // be repeated here.
    for (const [x, y] of [
      [-42, -27],
      [42, -27],
      [42, 27],
      [-42, 27],
    ] as const)
      part(brush, oval(x, y, 5), "#ff7fb8", 3);
  });
  // The feathers lie outside the tilted block and keep their own angles. The last number of each
  // picks a size from the pair: 0 gives 0.6 and 1 gives 0.5.
  for (const [x, y, turn, i] of [
    [36, -36, 0.7, 0],
    [47, -14, 1.5, 1],
    [-44, 34, -2, 0],
  ] as const)
    brush.at(x, y, turn, item([0.6, 0.5], i), () =>
      part(brush, path("M0 16C-9 4 -8 -12 0 -20C8 -12 9 4 0 16Z"), "#ffffff", 4, { line: 2.6 }),
    );
}

/** A cork on a string. */
export function corkPopper(brush: Brush): void {
  mount(brush, -16, 10);
  part(brush, barrel(-38, 18, 16, 13, -4), "#f5402f", 10);
  part(brush, star(-22, -4, 9, 4.5), "#ffe45a", 3, { line: 1.6 });
  hoop(brush, 18, 16, 8, "#ffd23f", -4);
  // The string is painted dark and then bright for an outline of 1 on each side. The cork follows
  // because the string ends at (40, 2), inside it.
  brush.line(path("M20 6Q30 30 42 16T40 2"), "#3a2058", 4);
  brush.line(path("M20 6Q30 30 42 16T40 2"), "#fff3da", 2);
  part(brush, path("M26 -13L46 -16Q51 -4 46 8L26 5Z"), "#d99a5a", 7);
}

/** Rubber balls in a glass. */
export function ballBouncer(brush: Brush): void {
  mount(brush, -18, 18, "#2b5fd6");
  part(brush, barrel(-4, 34, 13, 17, 4), "#38b4f5", 9);
  hoop(brush, 34, 20, 8, "#ffd23f", 4);
  part(brush, oval(-18, -6, 27, 26), GLASS, 7, {
    marks: () => {
      // The balls are marks of the glass, so they belong inside its outline. The loose pink ball
      // is painted later on its own, in front of the ring that it leaves.
      for (const [x, y, radius, colour] of [
        [-30, 8, 9, "#f5402f"],
        [-12, 11, 10, "#ffd23f"],
        [-22, -7, 8, "#56c53a"],
        [-5, -6, 8, "#a65cf0"],
      ] as const) {
        part(brush, oval(x, y, radius), colour, 5, { line: 1.6 });
        glint(brush, x - radius * 0.3, y - radius * 0.4, radius * 0.35);
      }
    },
  });
  glint(brush, -29, -20, 9, -0.7);
  part(brush, oval(43, -4, 11), "#ff7fb8", 6);
  glint(brush, 40, -8, 4);
}

/** A ray gun that visitors from space left behind. */
export function saucerHorn(brush: Brush): void {
  mount(brush, -14, 14, "#56c53a");
  for (const x of [18, 29, 39]) {
    part(brush, barrel(x - 8, x, 4), STEEL, 3);
    // The rings shrink towards the tip: their half height is 17 at x 18, 13.15 at x 29 and 9.65 at
    // x 39. Both lines need the same formula, or the dark edge would no longer fit.
    brush.line(oval(x, 2, 3.4, 17 - (x - 18) * 0.35), "#3a2058", 7);
    brush.line(oval(x, 2, 3.4, 17 - (x - 18) * 0.35), "#8ef05a", 3.8);
  }
  part(brush, oval(49, 2, 6), "#e6ffd0", 4);
  part(brush, oval(-14, -12, 19, 20), GLASS, 7);
  part(brush, oval(-14, -10, 9, 10), "#7be04a", 5, { line: 1.8 });
  for (const side of [-4, 4]) brush.soft(oval(-14 + side, -11, 2.6, 3.8, side * 0.08), "#2b1238");
  glint(brush, -22, -23, 7, -0.7);
  // The disc comes after the dome and the visitor, since it hides the dome's lower edge at y 8 and
  // makes the visitor sit inside.
  part(brush, plaque(-14, 6, 64, 20, 10), "#a65cf0", 8);
  for (const x of [-36, -21, -7, 8]) part(brush, oval(x, 6, 4), "#ffe45a", 2, { line: 1.5 });
}
