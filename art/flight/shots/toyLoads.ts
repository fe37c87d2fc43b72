/*
 * Paints the loads of the toy guns straight onto a brush, centred near the origin; where a shot
 * has a front, it lies at negative x, with a string or stick trailing towards positive x. Except
 * for the bubble, each painter first works out its outline and strokes it through a shared rim,
 * then paints the body over it, so that the inner half of the rim disappears. Parts that stick out
 * behind come before the body, and details on top come last, so the order of calls decides what is
 * visible.
 */
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { along, TURN } from "../../paint/maths.ts";
import { box, oval, type Path2D, path, puff, star, union } from "../../paint/shapes.ts";
import { OURS } from "./family.ts";

type Paint = (brush: Brush) => void;

// The shots of the toy guns in the shop. They are round or plump and have an ice blue rim, so that players recognise
// their own shots, whatever their colours.

function rim(brush: Brush, outline: Path2D): void {
  // The strokes share one centre line and get narrower, so each must follow the wider one. White
  // at 2.4 on ink at 6 leaves 1.8 of ink on either side.
  brush.line(outline, OURS.glow, 14, 0.55, 2.8);
  brush.line(outline, INK, 6);
  brush.line(outline, "#ffffff", 2.4);
}

/**
 * Takes the look first and the brush later, so a load can be defined as a constant. The gloss sits
 * at a fixed place near -4, -4, so the outline must be centred on the origin and reach beyond it.
 */
const pellet =
  (outline: Path2D, fill: string, gloss = 0.8): Paint =>
  (brush) => {
    rim(brush, outline);
    brush.form(outline, {
      fill,
      depth: 5,
      line: 1.4,
      gloss: () => brush.soft(oval(-4, -4, 3.6, 2.4, -0.6), "#ffffff", gloss, 0.4),
    });
  };

export const pea = pellet(oval(0, 0, 11), "#8fe04a");

export function bubble(brush: Brush): void {
  // The fill is nearly clear in the middle, so the background shows through. It goes between the
  // glow and the ink, because after the ink it would tint the inner half of that line.
  const skin = oval(0, 0, 19);
  brush.line(skin, OURS.glow, 12, 0.5, 3);
  brush.soft(skin, { radial: [0, 0, 6, 0, 0, 19], stops: ["rgba(214,248,255,.3)", "#9fe6ff"] }, 0.9);
  brush.line(skin, INK, 4.6);
  brush.line(skin, "#e9fbff", 2.2);
  brush.line(path("M-12 6Q-8 13 0 13"), "#ffb3f0", 2.6, 0.9);
  brush.soft(oval(-7, -7, 5, 3.2, -0.7), "#ffffff");
  brush.soft(oval(8, 7, 2), "#ffffff", 0.9);
}

export function popcorn(brush: Brush): void {
  const lumps = [oval(-9, -5, 9), oval(6, -9, 9.5), oval(10, 5, 8.5), oval(-4, 8, 9.5)];
  // The union gives the rim one outline round the whole cluster. A rim for each lump would run
  // across its neighbours.
  rim(brush, union(...lumps));
  for (const lump of lumps) brush.form(lump, { fill: "#fff6d2", depth: 5, line: 1.2, lineColour: "#c98a2a" });
  // The x of a kernel is also its tilt, so moving one sideways turns it too.
  for (const [x, y] of [
    [1, -1],
    [-3, 3],
    [5, 2],
  ] as const)
    brush.form(oval(x, y, 3.6, 2.6, x), { fill: "#ffb52e", depth: 2, line: 1, lineColour: "#b06a14" });
}

/** A cork with a string behind it. */
export function cork(brush: Brush): void {
  // The string starts at x 16, where the body painted later covers its end.
  const string = path("M16 0Q26 -9 35 0T54 0");
  brush.line(string, INK, 5.5);
  brush.line(string, "#ffffff", 2.6);
  const body = path("M-20 -9.5Q-23 0 -20 9.5L16 13Q20 0 16 -13Z");
  rim(brush, body);
  brush.form(body, {
    fill: "#dda15c",
    depth: 7,
    marks: () => {
      for (const [x, y] of [
        [-12, -3],
        [-3, 5],
        [4, -6],
        [10, 3],
      ] as const)
        brush.soft(oval(x, y, 2.4, 1.3, 0.4), "#a86a2c");
      // This band reaches 20 up and down, far beyond the body, and counts on the form to keep
      // marks inside its outline.
      brush.soft(box(-24, -20, 8, 40, 0), "#ff5a3c");
    },
  });
}

export function goldenStar(brush: Brush): void {
  const shape = star(0, 0, 20, 10.5, 5, -TURN / 4);
  rim(brush, shape);
  brush.form(shape, {
    fill: { radial: [-3, -4, 1, 0, 0, 20], stops: ["#fffbd0", "#ffd93b", "#ffab1f"] },
    base: "#ffc72e",
    depth: 5,
  });
}

/** A bee with an angry look that flies to the left. */
export function bee(brush: Brush): void {
  const body = oval(3, 0, 18, 12.5);
  const wings = [oval(4, -15, 7, 12, 0.5), oval(4, 15, 7, 12, -0.5)];
  rim(brush, union(body, ...wings));
  for (const wing of wings) brush.form(wing, { fill: "#e4f9ff", depth: 3, line: 1.2 });
  // The sting starts at 18, but the body reaches 21 and is painted afterwards, so only the tip
  // shows.
  brush.form(path("M18 -4L29 0L18 4Z"), { fill: INK, line: 0 });
  brush.form(body, {
    fill: "#ffcf2e",
    depth: 6,
    marks: () => {
      for (const x of [0, 9]) brush.soft(box(x, -20, 5, 40, 0), "#3a2416");
    },
  });
  for (const y of [-5, 5]) {
    brush.form(oval(-9, y, 3.6), { fill: "#ffffff", depth: 1, line: 1 });
    // The pupil sits 1.4 further left than the white, so the bee looks where it flies.
    brush.soft(oval(-10.4, y, 1.8), INK);
  }
}

/** A lump of jelly, fresh out of its mould. */
export function jelly(brush: Brush): void {
  const lump = puff(17, 7, 0.17);
  rim(brush, lump);
  brush.form(lump, {
    fill: { radial: [-4, -5, 2, 0, 0, 20], stops: ["#d8ffb0", "#6fe04a", "#2fae3c"] },
    base: "#5fd046",
    depth: 7,
    gloss: () => {
      brush.soft(oval(-6, -7, 5.5, 3.2, -0.6), "#ffffff", 0.95, 0.4);
      brush.line(path("M4 11Q11 8 12 1"), "#eaffd0", 2.4, 0.8);
    },
  });
}

/** A rocket on its stick. */
export function firework(brush: Brush): void {
  const stick = path("M10 0H56");
  brush.line(stick, INK, 6);
  brush.line(stick, "#e9b876", 3);
  const tube = box(-14, -9, 32, 18, 3);
  // The nose ends at -13 and the tube starts at -14, an overlap that lets both join into one
  // outline.
  const nose = path("M-32 0L-13 -13V13Z");
  rim(brush, union(tube, nose));
  brush.form(tube, {
    fill: "#ff4f3a",
    depth: 6,
    marks: () => {
      for (const x of [-10, 2, 14]) brush.line(path(`M${x} -12L${x - 7} 12`), "#ffe14a", 4.4);
    },
  });
  brush.form(nose, { fill: "#3aa0ff", depth: 5 });
  for (const [x, y, colour] of [
    [26, -9, "#ffe14a"],
    [33, 8, "#ffffff"],
    [42, -8, "#ff9a1f"],
  ] as const)
    brush.form(star(x, y, 5.5, 2.4, 4), { fill: colour, depth: 1, line: 1.3 });
}

export function melon(brush: Brush): void {
  const rind = oval(0, 0, 23, 19);
  rim(brush, rind);
  brush.form(rind, {
    fill: { radial: [-7, -7, 2, 0, 0, 24], stops: ["#a8f06a", "#4fb83a", "#237a2e"] },
    base: "#4fb83a",
    depth: 8,
    marks: () => {
      // The stripes draw together towards the ends. For y = 13 the line starts at height 3.9,
      // passes 14 in the middle and ends at 3.9 again.
      for (const y of [-13, -4.5, 4.5, 13])
        brush.line(path(`M-25 ${y * 0.3}Q-12 ${y * 1.5 - 2} 0 ${y + 1}T25 ${y * 0.3}`), "#1c6428", 3);
    },
    gloss: () => brush.soft(oval(-9, -9, 5.5, 3, -0.5), "#ffffff", 0.9, 0.4),
  });
}

export function saucer(brush: Brush): void {
  const disc = oval(0, 0, 22);
  rim(brush, disc);
  brush.form(disc, { fill: "#b7c4ea", depth: 6 });
  // The lamps cover the radii from 12.8 to 19.2, which fits between the dome at 10.5 and the edge
  // at 22.
  for (const t of along(6, (part) => part * TURN, true))
    brush.form(oval(Math.cos(t) * 16, Math.sin(t) * 16, 3.2), { fill: "#ffe14a", depth: 1, line: 1.1 });
  brush.form(oval(0, 0, 10.5), {
    fill: { radial: [-3, -3, 1, 0, 0, 11], stops: ["#eaffd8", "#7df05a", "#2fae3c"] },
    base: "#6fe04a",
    depth: 4,
    gloss: () => brush.soft(oval(-3.4, -4, 3, 2, -0.6), "#ffffff", 0.95, 0.3),
  });
}

export function sunflower(brush: Brush): void {
  const petals = star(0, 0, 36, 24, 12);
  // The halo comes first and fades to nothing at 46, so it shows only round the petals, whose tips
  // reach 36.
  brush.soft(oval(0, 0, 46), { radial: [0, 0, 20, 0, 0, 46], stops: ["#fff3a0", "rgba(255,226,90,0)"] }, 0.9);
  rim(brush, petals);
  brush.form(petals, {
    fill: { radial: [0, 0, 14, 0, 0, 36], stops: ["#ff9a1f", "#ffd02e", "#fff07a"] },
    base: "#ffc62e",
    depth: 6,
  });
  brush.form(oval(0, 0, 17), {
    fill: { radial: [-4, -5, 2, 0, 0, 18], stops: ["#b8763a", "#7a4420"] },
    base: "#8a5024",
    depth: 5,
    marks: () => {
      for (const t of along(9, (part) => part * TURN, true))
        brush.soft(oval(Math.cos(t) * 10, Math.sin(t) * 10, 1.9), "#f5b84a");
    },
  });
}
