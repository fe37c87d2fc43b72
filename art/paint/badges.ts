/*
 * Paints small signs, each from a few layered shapes in which every later call covers what lies
 * beneath it, so the order of the calls is the order of depth. Four of the painters are reached
 * only through the `TASKS` table, whose keys also give the `Task` type. The dial and its needle
 * are painted apart but share the centre (0, 0), so a caller can turn the one over the other. No
 * painter keeps state between calls.
 */
import type { Path2D } from "@napi-rs/canvas";
import { type Brush, downwards } from "./Brush.ts";
import { darker, lighter } from "./colour.ts";
import { along, lerp, type Point, rad } from "./maths.ts";
import { UI } from "./panels.ts";
import { box, curve, limb, oval, path, polygon, star } from "./shapes.ts";

// Small signs for medals, pins and panels, painted around (0, 0) and about 60 units wide.

/** A chequered flag, for races in which the place counts. */
function flag(brush: Brush): void {
  brush.form(
    limb([
      [-19, 30, 3.4],
      [-21, -26, 3],
    ]),
    { fill: UI.gold, depth: 4, line: 2.6 },
  );
  brush.form(oval(-21, -28, 5), { fill: "#ffd84a", depth: 3, line: 2.4 });
  /** Returns a point of the waving cloth. Both arguments are shares from 0 to 1. */
  const cloth = (across: number, down: number): Point => [
    lerp(-18, 28, across),
    lerp(-24, 8, down) + Math.sin(across * 5.2) * 4.4,
  ];
  // Runs along the upper edge to the right and back along the lower edge to the left, so that the
  // polygon doesn't cross itself. Nine points on each edge let it follow the wave.
  const strip = (left: number, right: number, top: number, foot: number) =>
    polygon([
      ...along(9, (t) => cloth(lerp(left, right, t), top)),
      ...along(9, (t) => cloth(lerp(right, left, t), foot)),
    ]);
  const [columns, rows] = [4, 3];
  brush.form(strip(0, 1, 0, 1), {
    fill: UI.white,
    depth: 7,
    line: 3,
    lineColour: UI.night,
    shade: 0.6,
    marks: () => {
      // The first row alternates with the column: column 0 gets rows 0 and 2, column 1 only row 1,
      // which makes 6 dark fields out of 12. They are cut from the same wave as the cloth, so they
      // bend with it.
      for (let column = 0; column < columns; column++)
        for (let row = column % 2; row < rows; row += 2)
          brush.soft(strip(column / columns, (column + 1) / columns, row / rows, (row + 1) / rows), UI.night);
    },
  });
}

/** A stopwatch, for races against the clock. */
function watch(brush: Brush): void {
  const button = { fill: "#ff6a4a", depth: 4, line: 2.6 };
  // Both buttons come before the case, which then covers their lower ends: this one reaches down
  // to y = -24, and the case begins at -25.
  brush.form(box(-7, -36, 14, 12, 3), button);
  brush.at(22, -20, rad(45), 1, () => brush.form(box(-5, -5, 10, 9, 2), button));
  brush.form(oval(0, 3, 28), {
    fill: { linear: [-20, -20, 20, 28], stops: ["#ff9a6a", UI.red, "#c81c45"] },
    base: UI.red,
    depth: 10,
    line: 3,
  });
  brush.form(oval(0, 3, 20), { fill: UI.white, depth: 7, line: 2, lineColour: "#8a1a34" });
  // The yellow quarter has the centre and the radius of the white face, and the two hands lie
  // along its straight edges.
  brush.soft(path("M0 3V-17A20 20 0 0 1 20 3Z"), "#ffd83f");
  brush.line(path("M0 3V-11M0 3H10"), UI.night, 5);
  brush.soft(oval(0, 3, 4), UI.night);
}

/** A target, for races in which rivals are shot down. */
function target(brush: Brush): void {
  // The rings are full discs, so they must go from the largest to the smallest.
  brush.form(oval(0, 0, 29), { fill: UI.red, depth: 9, line: 3 });
  brush.form(oval(0, 0, 20), { fill: UI.white, depth: 5, line: 0 });
  brush.form(oval(0, 0, 11), { fill: UI.red, depth: 5, line: 0 });
  brush.form(star(3, -2, 20, 9, 8, 0.2), {
    fill: { radial: [0, -2, 2, 3, -2, 20], stops: [UI.white, "#ffe45a", "#ffab17"] },
    base: "#ffd02e",
    depth: 3,
    line: 2.6,
    lineColour: UI.night,
    shade: 0.3,
  });
}

/** Wings, for races in which the jumps count. */
function wings(brush: Brush): void {
  // A feather has its root at x = 0 and its tip at x = `length`, so turning it swings it around
  // the root.
  const feather = (length: number, width: number) =>
    curve([
      [0, -width],
      [length * 0.6, -width * 1.1],
      [length, -width * 0.3],
      [length * 0.9, width * 0.6],
      [length * 0.5, width * 0.9],
      [0, width],
    ]);
  const feathers = [
    { turn: 0.42, shape: feather(28, 7), fill: "#a9c4ff" },
    { turn: 0.06, shape: feather(34, 8), fill: "#dbe7ff" },
    { turn: -0.32, shape: feather(36, 8.5), fill: UI.white },
  ];
  // A side of -1 mirrors the wing, while the last argument keeps its height unmirrored.
  for (const side of [-1, 1])
    brush.at(
      0,
      4,
      0,
      side,
      () => {
        for (const { turn, shape, fill } of feathers)
          brush.at(4, 0, turn, 1, () =>
            brush.form(shape, { fill, depth: 5, line: 2.8, lineColour: UI.night }),
          );
      },
      1,
    );
  // Painted after the wings, the shaft, 10 units wide to each side, hides the feather roots at x =
  // 4 and -4.
  const arrow = path("M0 -31L20 -6Q22 -2 17 -2H10V22Q10 27 5 27H-5Q-10 27 -10 22V-2H-17Q-22 -2 -20 -6Z");
  brush.form(arrow, {
    fill: downwards(arrow, "#ffef7a", UI.gold, "#ff8a1f"),
    base: UI.gold,
    depth: 7,
    line: 3,
    lineColour: UI.night,
  });
}

/** The sign of each task that a race can have. */
export const TASKS = { RACE: flag, TIME_TRIAL: watch, TAKEDOWN: target, AIR_TIME: wings };
export type Task = keyof typeof TASKS;

/**
 * Canvas angles run clockwise from the right: share 0 is at 150 degrees (lower left), 0.5 at 270
 * (top) and 1 at 390 (lower right). A needle that points up therefore shows 0.5, and any other
 * share needs a turn of (share - 0.5) * 240 degrees.
 */
const dialAngle = (share: number) => rad(150 + share * 240);

/** The dial of a speedometer. Its needle is painted by `needle`, so that it can turn. */
export function dial(brush: Brush): void {
  const arc = (from: number, to: number): Path2D => {
    const shape = path("");
    shape.arc(0, 0, 22, dialAngle(from), dialAngle(to));
    return shape;
  };
  // The dark arc is 14 wide and the coloured ones 8.5, which leaves a rim of 2.75 on either side.
  brush.line(arc(0, 1), UI.night, 14);
  brush.line(arc(0, 0.4), "#5fd66a", 8.5);
  brush.line(arc(0.72, 1), UI.red, 8.5);
  brush.line(arc(0.4, 0.72), UI.gold, 8.5);
}

/** The needle of the dial, pointing up. */
export function needle(brush: Brush): void {
  brush.form(path("M-5 4L0 -25L5 4Q0 9 -5 4Z"), {
    fill: "#ff5a3c",
    depth: 3,
    line: 2.4,
    lineColour: UI.night,
  });
  brush.form(oval(0, 0, 6), { fill: UI.white, depth: 3, line: 2.4, lineColour: UI.night });
}

/** A driver's helmet, which stands for a rival. */
export function helmet(brush: Brush): void {
  brush.form(path("M-27 8C-29 -14 -16 -28 1 -28C18 -28 29 -14 28 6V14Q28 21 20 21H-18Q-26 21 -27 8Z"), {
    fill: {
      linear: [-20, -26, 20, 22],
      stops: [lighter(UI.white, 0.35), UI.white, darker(UI.white, 0.25)],
    },
    base: UI.white,
    depth: 11,
    line: 3.2,
    marks: () => brush.soft(path("M-6 -34H7V-8H-6Z"), UI.white, 0.95),
  });
  const visor = path("M-20 -8Q0 -14 21 -8Q25 -6 24 0Q23 9 16 10H-15Q-22 9 -23 0Q-24 -6 -20 -8Z");
  brush.form(visor, {
    fill: downwards(visor, "#3a2a7a", "#1a0d4a"),
    base: "#2a1a60",
    depth: 5,
    line: 2.4,
    gloss: () => brush.soft(path("M-16 -6L-4 -8L-9 8L-17 8Z"), "#8fe6ff", 0.9, 0.4),
  });
}
