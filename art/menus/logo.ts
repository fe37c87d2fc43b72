import { type Brush, downwards } from "../paint/Brush.ts";
import { darker, INK, lighter } from "../paint/colour.ts";
import { item } from "../paint/maths.ts";
import { UI } from "../paint/panels.ts";
import { oval, path, polygon } from "../paint/shapes.ts";
import { type TitleLook, title, titleBack, titleFace, titleLetters } from "../paint/title.ts";

// The title is a sign with two wings, a red plate, eleven letters and the hero's goggles. All parts are painted round
// the middle of the sign, which is about 900 units wide and 430 high.

const TOP = titleLetters("WIMBREL", 176, { arc: 30, swell: 0.15, gap: 0.985, wobble: 0.012 }).map(
  (letter) => ({ ...letter, y: letter.y - 112 }),
);
const LOW = titleLetters("RALLY", 146, { gap: 1.04, swell: 0.04 }).map((letter) => ({
  ...letter,
  y: letter.y + 88 - letter.x * 0.012,
  turn: letter.turn - 0.012,
}));
const TOP_LOOK: TitleLook = { ink: 0.14, depth: 0.11, halo: UI.white, haloWidth: 0.05, gloss: 0.42 };

/** The middle of each letter of "WIMBREL". */
export const FACES = TOP.map(({ x, y }) => ({ x, y }));

/** The thick violet backs of the letters of "WIMBREL". Their golden faces can hop on them. */
export const nameBack = (brush: Brush) => titleBack(brush, TOP, TOP_LOOK);

/** The golden face of one letter of "WIMBREL", in its place. */
export const nameFace = (brush: Brush, index: number) =>
  titleFace(brush, TOP, { ...TOP_LOOK, only: item(TOP, index) });

/** The red plate with kerb stripes at its ends, and "RALLY" on it. */
export function rally(brush: Brush): void {
  brush.moved(0, 90, () => plate(brush));
  title(brush, LOW, {
    fill: [UI.white, "#fffdf2", "#ffe9bd"],
    side: "#8a2f5e",
    shade: "#e8a05a",
    ink: 0.12,
    depth: 0.085,
    gloss: 0.25,
  });
}

function plate(brush: Brush): void {
  const shape = path(
    "M-234 -79Q0 -91 286 -79Q298 -79 295 -67L237 69Q234 79 222 79Q0 91 -286 79Q-298 79 -295 67L-246 -69Q-243 -79 -234 -79Z",
  );
  const contour = { line: 5, lineColour: INK } as const;
  brush.moved(0, 13, () => brush.form(shape, { fill: "#8f1a3e", depth: 8, ...contour }));
  brush.form(shape, {
    fill: downwards(shape, "#ff6f4a", UI.red, "#d1263c"),
    base: UI.red,
    depth: 20,
    ...contour,
    marks: () => {
      for (const x of [-230, -186, 186, 230])
        brush.soft(
          polygon([
            [x + 15, -95],
            [x + 37, -95],
            [x - 15, 95],
            [x - 37, 95],
          ]),
          UI.cream,
          1,
          0.2,
        );
    },
    gloss: () => brush.line(path("M-226 -70Q0 -82 278 -70"), UI.white, 5, 0.65, 1),
  });
}

/** Where a wing joins the plate. `side` is -1 on the left. */
export const wingRoot = (side: number) => [side * 196, 112] as const;

/** Four flight feathers around their root. The longest is on top. */
export function wing(brush: Brush, side: number): void {
  const feathers = [
    [0.36, 190, 24, "#a5592f"],
    [0.17, 232, 27, "#b86a38"],
    [-0.01, 262, 30, "#cd8244"],
    [-0.17, 276, 33, "#e6a25c"],
  ] as const;
  brush.flipped(side, () => {
    for (const [turn, length, half, colour] of feathers)
      brush.at(0, 0, turn, 1, () => feather(brush, length, half, colour));
  });
}

function feather(brush: Brush, length: number, half: number, colour: string): void {
  const shape = path(
    `M-10 ${-half}C${length * 0.34} ${-half * 1.25} ${length * 0.7} ${-half * 0.95} ${length} ${-half * 1.7}C${length * 1.01} ${-half * 0.2} ${length * 0.84} ${half * 0.8} ${length * 0.55} ${half}C${length * 0.3} ${half * 1.1} 0 ${half} -10 ${half}Z`,
  );
  brush.form(shape, {
    fill: { linear: [0, 0, length, 0], stops: [darker(colour, 0.25), colour, lighter(colour, 0.12)] },
    base: colour,
    depth: 14,
    line: 4.4,
    marks: () => {
      const tip = path(
        `M${length - 62} -70C${length - 40} -20 ${length - 66} 10 ${length - 96} 60H${length + 60}V-90Z`,
      );
      const bar = path(
        `M${length - 92} -70C${length - 68} -20 ${length - 94} 14 ${length - 124} 60H${length - 146}C${length - 112} 14 ${length - 90} -20 ${length - 112} -70Z`,
      );
      brush.soft(tip, UI.cream, 1, 0.8);
      brush.soft(bar, "#6b3626", 0.9, 0.6);
      brush.line(path(`M0 4Q${length * 0.6} 2 ${length - 12} ${-half * 1.3}`), darker(colour, 0.4), 3, 0.4);
    },
  });
}

/** The place of the goggles, which hang over the corner of the title. */
export const GOGGLES = { x: -326, y: -186, turn: -0.3, size: 0.72 } as const;

export function goggles(brush: Brush): void {
  const strap = path(
    "M-150 34Q-118 -6 -70 -10L70 -12Q112 -8 128 26L112 40Q98 12 70 10L-70 12Q-104 14 -132 48Z",
  );
  const edge = { line: 4.4, lineColour: INK } as const;
  brush.form(strap, {
    fill: UI.teal,
    depth: 10,
    ...edge,
    gloss: () => brush.line(path("M-140 36Q-112 2 -70 1H70Q106 4 119 30"), "#8ff0e6", 4, 0.8),
  });
  for (const side of [-1, 1])
    brush.at(side * 47, 0, side * 0.05, 1, () => {
      brush.form(oval(0, 0, 43, 41), {
        fill: { linear: [-30, -40, 30, 40], stops: ["#ffe27a", "#ffb21f", "#f08a1c"] },
        base: "#ffb21f",
        depth: 14,
        ...edge,
      });
      brush.form(oval(1, 1, 30, 28.5), {
        fill: { linear: [-18, -26, 18, 26], stops: ["#e8fdff", "#5fd6f5", "#1d78d0"] },
        base: "#5fd0f0",
        depth: 9,
        line: 3,
        lineColour: "#7a3f1a",
        marks: () => {
          brush.soft(path("M-22 14L6 -30L20 -30L-12 26Z"), UI.white, 0.8, 0.6);
          brush.soft(path("M4 26L26 -10L31 -4L14 28Z"), UI.white, 0.5, 0.6);
        },
      });
    });
  brush.form(oval(0, -2, 12, 10), { fill: "#ffb21f", depth: 6, ...edge });
}

/** The whole sign in one picture. */
export function logo(brush: Brush): void {
  for (const side of [-1, 1]) brush.at(...wingRoot(side), 0, 1, () => wing(brush, side));
  rally(brush);
  title(brush, TOP, TOP_LOOK);
  brush.at(GOGGLES.x, GOGGLES.y, GOGGLES.turn, GOGGLES.size, () => goggles(brush));
}
