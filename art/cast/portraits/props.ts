/*
 * Draws the props and effects that surround a racer in a portrait, from prizes and tears to clouds
 * and rain. A painter gets a brush and draws about its own origin, so the place, turn and size on
 * the racer are left to whoever shows it. The medal and the rain take their settings first and
 * return such a painter. Later shapes cover earlier ones, so the order of the strokes within a
 * painter matters.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { heap } from "../../paint/clouds.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { word } from "../../paint/letters.ts";
import { along } from "../../paint/maths.ts";
import { limb, oval, path, star } from "../../paint/shapes.ts";
import { heart } from "../emblems.ts";

const GOLD = "#ffc02a";

/** The winner's cup. It is held by its foot at (0, 0). */
export function trophy(brush: Brush): void {
  // The cup is drawn about the middle of its bowl, then enlarged and lifted. Its own y = 51, where
  // the stem meets the foot, lands at 51 × 1.06 − 54 ≈ 0, which is the point where it is held.
  brush.at(0, -54, 0, 1.06, () => {
    for (const side of [-1, 1])
      brush.form(
        limb([
          [side * 34, -34, 6],
          [side * 60, -36, 6.5],
          [side * 56, -6, 6.5],
          [side * 26, 6, 6],
        ]),
        { fill: GOLD, depth: 7 },
      );
    // The stem starts at y = 28, inside the bowl, which reaches down to 34 and is painted later.
    // This overlap hides the joint.
    brush.form(path("M-12 28L-9 52H9L12 28Z"), { fill: "#ffab1f", depth: 8 });
    const foot = path("M-30 72Q-30 54 -14 52H14Q30 54 30 72Z");
    brush.form(foot, { fill: downwards(foot, "#ffd84f", "#f08a1c"), base: GOLD, depth: 8 });
    brush.form(path("M-42 -50Q0 -42 42 -50Q44 2 22 24Q12 34 0 34Q-12 34 -22 24Q-44 2 -42 -50Z"), {
      fill: { linear: [-40, -40, 40, 20], stops: ["#fff2a0", "#ffd133", "#ff9f1f"] },
      base: GOLD,
      depth: 22,
      marks: () => {
        brush.soft(path("M-34 -44Q-32 2 -16 20Q-24 -6 -22 -44Z"), "#fffbe0", 0.85, 1.2);
        brush.soft(path("M22 -44Q26 -6 12 26Q38 6 38 -46Z"), "#e8741a", 0.45, 3);
      },
    });
    // The opening has the same half width as the bowl's upper edge, 42 at y = -50, and must come
    // after the bowl to cover that edge.
    brush.form(oval(0, -50, 42, 9), {
      fill: { linear: [0, -58, 0, -42], stops: ["#c96a16", "#ffb52e"] },
      base: "#e8901f",
      depth: 5,
      shade: 0.4,
    });
    brush.form(star(0, -8, 18, 9), { fill: "#fff6c4", depth: 6, line: 2 });
  });
}

/** A medal on a ribbon that hangs round the neck. It swings about (0, 0), behind the chin. */
export const medal =
  (metal: string, ribbon: string, place: string) =>
  (brush: Brush): void =>
    brush.moved(0, 28, () => {
      // The bands run from x = ±58 at the neck to a little past the middle, so they overlap at the
      // bottom. The right one is painted last and is darker, which keeps the two apart.
      for (const side of [-1, 1])
        brush.form(path(`M${side * 58} -34L${side * 42} -40L${side * -5} 44L${side * 9} 50Z`), {
          fill: side < 0 ? ribbon : darker(ribbon, 0.12),
          depth: 6,
        });
      // The disc reaches up to y = 37 and so covers the ends of the bands, at 44 to 50.
      brush.form(oval(0, 66, 29), { fill: darker(metal, 0.18), depth: 8 });
      brush.form(oval(0, 66, 22), {
        fill: { linear: [-16, 50, 16, 84], stops: [lighter(metal, 0.6), metal, darker(metal, 0.12)] },
        base: metal,
        depth: 7,
        line: 1.8,
        // `place` is the outline of a digit in the same coordinates as the disc, so it has to be
        // centred near (0, 66), as `TWO` is with its y from 51 to 80.
        marks: () => brush.soft(path(place), darker(metal, 0.55), 0.9, 0.3),
      });
    });

/** Outlines of the digits on medals. */
export const TWO =
  "M-9 59Q-8 51 1 51Q10 51 10 59Q10 65 0 73H10V80H-11V74Q2 64 2 60Q2 57 0 57Q-2 57 -2 61H-9Z";
export const THREE =
  "M-8 52H9V58L3 63Q10 64 10 71Q10 80 0 80Q-9 80 -10 73H-3Q-2 75 0 75Q3 75 3 71Q3 68 -3 68V63L1 58H-8Z";

/** A drop of sweat, or a tear, that hangs from (0, 0). */
export function drop(brush: Brush): void {
  brush.form(path("M0 0C8 12 14 20 14 29C14 38 8 43 0 43C-8 43 -14 38 -14 29C-14 20 -8 12 0 0Z"), {
    fill: { linear: [-6, 0, 6, 44], stops: ["#e9fbff", "#7fd8ff", "#3f9fe8"] },
    base: "#7fd8ff",
    depth: 7,
    line: 2.6,
    lineColour: "#1f5fa8",
    gloss: () => brush.soft(oval(-5, 26, 3, 6, 0.2), "#ffffff", 1, 0.4),
  });
}

/** A twinkle of light. */
export const twinkle = (brush: Brush) => brush.soft(star(0, 0, 26, 6, 4), "#fffbe0");

export const love = (brush: Brush) => brush.at(0, 0, 0, 2.6, () => heart(brush, "#ff4f86"));

/** One of the stars that circle a head after a knock. */
export const dizzyStar = (brush: Brush) => brush.form(star(0, 0, 22, 11), { fill: "#ffd83f", depth: 6 });

/** A note of a song. */
export function note(brush: Brush): void {
  const look = { fill: "#fff3a0", depth: 5 };
  brush.form(path("M6 14V-34Q10 -38 14 -32Q36 -22 30 -2Q24 -16 15 -16V14Z"), look);
  brush.form(oval(0, 16, 15, 12, -0.4), look);
}

/** A bubble that a sleeper blows from his nose at (0, 0). */
export function bubble(brush: Brush): void {
  // The origin lies just inside the upper left rim, not in the middle, so a bubble that is scaled
  // grows away from the nose.
  const skin = oval(22, 18, 30, 29);
  brush.soft(skin, {
    radial: [14, 8, 6, 22, 18, 30],
    stops: ["rgba(255,255,255,.25)", "rgba(140,215,255,.75)"],
  });
  brush.line(skin, "#2f7fc4", 3.2, 0.95);
  brush.soft(oval(11, 6, 7, 4.6, -0.7), "#ffffff", 0.95, 0.5);
  brush.soft(oval(34, 32, 3.4, 2.4, -0.7), "#ffffff", 0.9, 0.4);
}

export const snore = (brush: Brush) =>
  word(brush, "Z", 0, 0, 54, { from: "middle", style: "ice", lean: 0, shadow: false });

/** The cloud that rains on a racer who has lost. */
export function cloud(brush: Brush): void {
  const balls = [
    [-66, 8, 26],
    [-34, -14, 34],
    [8, -26, 40],
    [46, -8, 32],
    [76, 10, 24],
    [0, 10, 36],
    [-34, 12, 28],
    [42, 14, 28],
  ] as const;
  // All dark discs, 3.5 larger than their balls, come before the heap. Painted ball by ball, they
  // would leave lines inside the cloud instead of one outline round it.
  for (const [x, y, radius] of balls) brush.soft(oval(x, y, radius + 3.5), "#2b1a5e");
  heap(brush, balls, { light: "#b9b4dc", middle: "#8a83bb", shade: "#5a5292" }, { soft: 0.08 });
}

/** One of the three pictures of the rain. */
export const rain = (moment: number) => (brush: Brush) => {
  for (const i of along(9, (_, place) => place)) {
    // The factor 0.37 scatters the streaks, and each moment moves them on by a third of the fall,
    // so moment 3 would equal moment 0. For i = 2 and moment 1, 0.74 + 0.333 wraps to 0.073, and
    // the streak is at x = -36, y ≈ 36.
    const fall = (i * 0.37 + moment / 3) % 1;
    const [x, y] = [-72 + i * 18, 30 + fall * 84];
    const streak = path(`M${x} ${y}l-5 17`);
    // The streak fades as it falls, so its jump back to the top is less noticeable.
    brush.line(streak, "#1f5fa8", 7, 1 - fall);
    brush.line(streak, "#9fe2ff", 3.6, 1 - fall * 0.8);
  }
};
