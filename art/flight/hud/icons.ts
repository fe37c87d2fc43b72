/*
 * Paints the signs for the boosters as plain functions that need only a brush, and gathers them in
 * `BOOSTERS`. The code for the HUD pictures goes through that table, scales each sign down and
 * uses its key in the path of the image, so renaming a key also renames a picture. The heart
 * serves on its own as well, on the health tube and as a small picture.
 */
import { finBomb } from "../../items/shots.ts";
import { shield } from "../../items/signs.ts";
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { box, oval, path } from "../../paint/shapes.ts";
import { pelican } from "../machines/pelican.ts";
import { OURS } from "../shots/family.ts";

// The signs of the boosters, painted around (0, 0) and about 100 units high.

export function heart(brush: Brush, colours = ["#ff9aa8", "#f5402f", "#c81c45"]): void {
  const shape = path(
    "M0 42C-30 20 -46 2 -44 -18C-42 -38 -14 -44 0 -22C14 -44 42 -38 44 -18C46 2 30 20 0 42Z",
  );
  // The colours run from top to bottom, and the second one is also the base. A list with fewer
  // than two colours falls back to the default red there.
  brush.form(shape, {
    fill: downwards(shape, ...colours),
    base: colours[1] ?? "#f5402f",
    depth: 14,
    line: 3,
    gloss: () => brush.soft(oval(-22, -18, 10, 6, -0.7), "#ffffff", 0.9, 1),
  });
}

function health(brush: Brush): void {
  heart(brush);
  const cross = path("M-7 -20H7V-9H18V5H7V16H-7V5H-18V-9H-7Z");
  brush.form(cross, { fill: "#fff8e8", depth: 4, line: 2 });
}

function magnet(brush: Brush): void {
  // Only the magnet is turned, by 0.5 radians. The sparks below are painted outside this call, so
  // their places are already those on the finished sign: the middle of the left tip, (-25, -38),
  // lands near (-4, -45). Change the angle and the sparks must move too.
  brush.at(0, 0, 0.5, 1, () => {
    const bow = path("M-36 -38H-14V4A14 14 0 0 0 14 4V-38H36V4A36 36 0 0 1 -36 4Z");
    brush.form(bow, {
      fill: rightwards(bow, "#ff8a7a", "#f0303f", "#b01840"),
      base: "#f0303f",
      depth: 12,
      line: 3,
      marks: () => {
        // One band across both arms makes the two steel tips, and the line after it marks their
        // lower edge at -24.
        brush.soft(box(-50, -50, 100, 26, 0), {
          linear: [-36, 0, 36, 0],
          stops: ["#ffffff", "#e6ddf5", "#9a8fc0"],
        });
        brush.line(path("M-60 -24H60"), "#5a1430", 3);
      },
      gloss: () => brush.line(path("M-29 -14V6Q-28 20 -18 27"), "#ffffff", 5, 0.75, 0.8),
    });
  });
  for (const [x, y] of [
    [-4, -46],
    [34, -28],
  ] as const)
    brush.line(path(`M${x} ${y}l7 -8l-2 9l8 -7`), "#ffd23f", 4);
}

export function laser(brush: Brush): void {
  brush.at(0, 0, 0.6, 1, () => {
    const beam = path("M-9 -54H9L7 4H-7Z");
    // The beam is built from the widest layer to the narrowest, since each one would hide the next
    // if the order were reversed. The grip follows and covers the beam's lower end.
    brush.line(beam, "#2b1238", 9);
    brush.line(beam, OURS.glow, 5);
    brush.soft(beam, OURS.light);
    brush.soft(box(-3.4, -54, 6.8, 58, 3), "#ffffff");
    const grip = path("M-20 2H20L15 18H8V42Q0 50 -8 42V18H-15Z");
    brush.form(grip, {
      fill: downwards(grip, "#b07aff", "#6a3fe0", "#43209e"),
      base: "#6a3fe0",
      depth: 8,
      line: 3,
    });
    brush.form(oval(0, 10, 6), { fill: "#ffd23f", depth: 3, line: 2 });
  });
}

function drone(brush: Brush): void {
  for (const side of SIDES) {
    brush.line(path(`M0 0L${side * 34} -20`), "#2b1238", 11);
    brush.line(path(`M0 0L${side * 34} -20`), "#cfc8ea", 5.4);
    const disc = oval(side * 34, -26, 19, 7);
    brush.line(disc, "#2b1238", 6);
    brush.soft(disc, "#bff4ff");
    brush.line(path(`M${side * 34 - 15} -26H${side * 34 + 15}`), "#ffffff", 3, 0.9);
  }
  // The body comes after the arms, which both start at (0, 0), and hides the place where they
  // meet.
  const body = oval(0, 8, 29, 26);
  brush.form(body, {
    fill: { radial: [-10, -4, 2, 0, 8, 31], stops: ["#ffe98a", "#ffc21f", "#e07a16"] },
    base: "#ffc21f",
    depth: 10,
    line: 3,
  });
  brush.form(oval(0, 10, 17, 12), {
    fill: "#2b1a5e",
    depth: 4,
    line: 2,
    marks: () => {
      for (const side of SIDES) brush.soft(oval(side * 7, 10, 4, 5.4), "#8ff2ff");
    },
  });
}

/** A pelican with a bomb. The gadget of the same name shows only bombs. */
const airStrike = (brush: Brush): void => {
  // The pelican is turned by a quarter and moved left to leave room for the bomb, which is painted
  // second and so lies on top where they meet.
  brush.at(-10, 0, Math.PI / 2, 0.56, () => pelican(brush));
  brush.at(29, 20, 0, 0.56, () => finBomb(brush, 200));
};

/** The signs, by the names of their pictures. */
export const BOOSTERS = { airStrike, magnet, drone, laser, shield, health };
