/*
 * Paints fireballs, bombs and the fire that belongs to them onto the brush it is given. Each
 * function lays down its shapes from back to front, so the order of the calls is part of the
 * picture. The fireball is put together from its flames and its core, while the jet and the fuse
 * spark are painted apart from their bombs.
 */
import { type Brush, downwards, rightwards } from "../paint/Brush.ts";
import { rad } from "../paint/maths.ts";
import { oval, path, star } from "../paint/shapes.ts";
import { gloss, round } from "./gloss.ts";

// Things that a kart fires ahead, about 100 units high and painted around (0, 0).

/** Paints the flames around a fireball. `sway` from -1 to 1 bends their tips. */
export function flames(brush: Brush, sway = 0): void {
  // Only the three tips move; the hollows and the base stay put. At `sway` 1, `far` is 6 and
  // `near` is -4: the left tip goes from (-34, -46) to (-28, -50), and the middle one from (4,
  // -60) to (10, -56), so it sinks while the outer ones rise.
  const [far, near] = [6 * sway, -4 * sway];
  const outline = `M-37 12C-45 -10 -28 -22 ${-34 + far} ${-46 + near}C-22 -38 -15 -30 -14 -20C-12 -38 2 -44 ${4 + far} ${-60 - near}C18 -46 19 -32 18 -22C24 -26 28 -32 ${32 + far} ${-42 + near}C40 -26 44 -8 37 12C33 34 18 44 0 44C-18 44 -33 34 -37 12Z`;
  const tongue = path(outline);
  // Smaller copies of the outline, larger first. `drop` keeps them low in the fire: at size 0.8
  // the base comes to 44 * 0.8 + 5 = 40.2, just above the outer 44.
  const inner = [
    { size: 0.8, colour: "#ff8a1f", drop: 5 },
    { size: 0.6, colour: "#ffc52e", drop: 12 },
  ];
  brush.form(tongue, {
    fill: downwards(tongue, "#ffa02a", "#f9472a", "#d81f45"),
    base: "#f5402f",
    depth: 8,
    line: 3,
    lineColour: "#6b1230",
    shade: 0.5,
    marks: () => {
      for (const { size, colour, drop } of inner)
        brush.at(0, drop, 0, size, () => brush.soft(tongue, colour, 1, 0.5));
    },
  });
}

/** Paints the glowing ball among the flames. */
export function core(brush: Brush): void {
  brush.form(oval(0, 14, 24), {
    fill: { radial: [-7, 5, 2, 0, 14, 25], stops: ["#ffffff", "#fff8b8", "#ffd02e", "#ff7a1f"] },
    base: "#ffc52e",
    depth: 8,
    line: 2.4,
    lineColour: "#d8452a",
    shade: 0.4,
    marks: () => {
      brush.line(path("M-26 18Q-8 30 8 20Q20 12 28 18"), "#ff8a1f", 5, 0.85, 0.5);
      brush.line(path("M-18 30Q0 40 18 28"), "#ff8a1f", 4, 0.7, 0.5);
    },
  });
  gloss(brush, -9, 4, 6, 3.6, -0.5, 1);
}

/**
 * The flames come first, as the core has to cover their middle.
 */
export function fireball(brush: Brush): void {
  flames(brush);
  core(brush);
}

/** Paints a blunt bomb with fins. `lean` is in degrees; at 0 its nose points up. */
export function finBomb(brush: Brush, lean = 0): void {
  brush.at(0, 0, rad(lean), 1, () => {
    // `side` mirrors the fin. Both are painted before the hull, which hides their inner ends at x
    // = 12 and x = -12.
    for (const side of [-1, 1]) {
      const fin = path(
        `M${side * 12} 10L${side * 36} 30Q${side * 39} 34 ${side * 38} 40L${side * 36} 54L${side * 8} 40Z`,
      );
      brush.form(fin, { fill: side < 0 ? "#ff6a4a" : "#d92a3c", depth: 6, line: 3 });
    }
    const hull = path(
      "M0 -48C19 -46 30 -30 30 -12C30 10 20 26 15 44Q0 50 -15 44C-20 26 -30 10 -30 -12C-30 -30 -19 -46 0 -48Z",
    );
    const cap = path("M-50 -60H50V-27Q0 -15 -50 -27Z");
    brush.form(hull, {
      fill: rightwards(hull, "#7ff0e6", "#14bdb4", "#0b7f96"),
      base: "#14bdb4",
      depth: 17,
      line: 3,
      marks: () => {
        brush.soft(cap, { linear: [-26, 0, 26, 0], stops: ["#ffe98a", "#ffc21f", "#f08a1c"] });
        // The pale band starts on the same curve that ends the cap, so a change to one needs the
        // same change in the other, or a gap opens.
        brush.soft(path("M-50 -27Q0 -15 50 -27V-20Q0 -8 -50 -20Z"), "#fff4de");
        brush.soft(path("M-50 30Q0 42 50 30V60H-50Z"), "#0b6f8a", 0.9);
      },
    });
    brush.form(path("M-4.5 14Q0 9 4.5 14L6 55Q0 58 -6 55Z"), { fill: "#ff5a3c", depth: 4, line: 2.8 });
    gloss(brush, -17, -14, 4.4, 11, 0.12, 0.8);
    gloss(brush, -13, -36, 6, 3.4, -0.6);
  });
}

/** Paints the fire behind the fin bomb. Its root is at (0, 0). */
export function jet(brush: Brush): void {
  const fire = path("M-15 0C-20 16 -10 26 0 46C10 26 20 16 15 0Q0 -6 -15 0Z");
  brush.form(fire, {
    fill: downwards(fire, "#fff3a0", "#ffb21f", "#f5402f"),
    base: "#ff8a1f",
    depth: 5,
    line: 2.6,
    lineColour: "#8a1a34",
    shade: 0.3,
    // Shrinking around (0, 0) keeps the white heart at the root: it ends at 46 * 0.55 = 25.3.
    marks: () => brush.at(0, 0, 0, 0.55, () => brush.soft(fire, "#ffffff", 0.9, 1)),
  });
}

/** Where the fuse of the round bomb burns. */
export const FUSE_END = [38, -43] as const;

export function roundBomb(brush: Brush): void {
  // The curve stops at (36, -43), two units short of `FUSE_END`, so the two have to move together.
  const fuse = path("M17 -30Q20 -46 36 -43");
  brush.line(fuse, "#3a1d63", 9);
  // The thinner light stroke leaves (9 - 4.6) / 2 = 2.2 units of the dark one as a rim on either
  // side.
  brush.line(fuse, "#f3d9a8", 4.6);
  brush.form(oval(-2, 7, 38), {
    fill: round(-2, 7, 38, "#8f45f0", 0.5),
    base: "#8f45f0",
    depth: 17,
    line: 3,
    marks: () => brush.soft(path("M-60 14Q0 34 60 6V20Q0 48 -60 28Z"), "#ffd83f", 0.96),
  });
  brush.at(14, -27, 0.42, 1, () => {
    const cap = path("M-11 -8Q0 -12 11 -8V6Q0 10 -11 6Z");
    brush.form(cap, {
      fill: rightwards(cap, "#ffffff", "#c9c1e6", "#8a7fb8"),
      base: "#c9c1e6",
      depth: 5,
      line: 3,
    });
  });
  gloss(brush, -19, -10, 9, 5, -0.7);
}

/** Paints the spark at the end of a fuse. */
export function fuseSpark(brush: Brush): void {
  brush.form(star(0, 0, 15, 6.4, 8, 0.2), {
    fill: "#ffd83f",
    depth: 2,
    line: 2.2,
    lineColour: "#c8452a",
    shade: 0,
  });
  brush.soft(oval(0, 0, 4.6), "#ffffff", 1, 0.5);
}
