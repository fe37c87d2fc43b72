/*
 * Paints the evening sky behind the harbour, from the air and stars down to the water and the far
 * end of the street. `dusk` lays everything down from back to front, so moving a call changes what
 * covers what. The hills and the small towns come before the reflection, and the glints and the
 * street are laid over it.
 */
import type { Brush } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { darker, mix } from "../../paint/colour.ts";
import { hill, mountain, reflection } from "../../paint/farLand.ts";
import { clamp, item, random } from "../../paint/maths.ts";
import { box, oval, path } from "../../paint/shapes.ts";
import { air, birds, glare, moon, stars } from "../../paint/skies.ts";
import { SKY } from "../World.ts";

export const FAR_STREET = "#b287b8";

const CLOUD = { light: "#ffb592", middle: "#d0689a", shade: "#6a3f9c", height: 0.14 };

/** A row of small gables with lit windows. */
function farTown(brush: Brush, left: number, y: number, size: number, colour: string, seed: number): void {
  const next = random(seed);
  // The step to the next house is at the bottom of the loop and is at least 18 * size, so `size`
  // must be above zero or the loop would not end. The last house may stick out past the right
  // edge.
  for (let x = left; x < SKY.right; ) {
    const [width, height] = [(18 + next() * 14) * size, (34 + next() * 42) * size];
    const wall = mix(colour, item(["#7a3f8a", "#4f3f9a", "#a04a7a"], Math.floor(next() * 3)), 0.4);
    const [top, middle, right] = [y - height, x + width / 2, x + width];
    brush.soft(path(`M${x} ${y}V${top}L${middle} ${top - width * 0.6}L${right} ${top}V${y}Z`), wall);
    brush.soft(
      path(`M${x + width * 0.62} ${y}V${top - width * 0.36}L${right} ${top}V${y}Z`),
      darker(wall, 0.3),
      0.6,
    );
    for (let row = top + 5 * size; row < y - 8 * size; row += 11 * size)
      for (const column of [0.2, 0.58])
        if (next() > 0.3)
          brush.soft(box(x + width * column, row, width * 0.2, 5.5 * size, 1), "#ffd36a", 0.95);
    x += width + 1;
  }
}

export function dusk(brush: Brush): void {
  air(
    brush,
    [0, "#2a2078"],
    [0.26, "#5a35a0"],
    [0.5, "#a8489f"],
    [0.72, "#ee6a86"],
    [0.88, "#ff9f62"],
    [1, "#ffd27a"],
  );
  stars(brush, 190, { lowest: -150, large: 9 });
  glare(brush, -390, 0, 560, [
    [0, "rgba(255,226,140,.95)"],
    [0.25, "rgba(255,180,100,.6)"],
    [1, "rgba(255,110,120,0)"],
  ]);
  moon(brush, 270, -224, 32);
  cloud(brush, -10, -166, 380, { ...CLOUD, seed: 6 });
  cloud(brush, -450, -132, 400, { ...CLOUD, seed: 9, light: "#ffd09a", height: 0.12 });
  cloud(brush, 320, -110, 420, { ...CLOUD, seed: 4 });
  cloud(brush, -220, -252, 260, {
    light: "#e88aa8",
    middle: "#8f4fa4",
    shade: "#4f3594",
    seed: 14,
    height: 0.12,
  });
  birds(
    brush,
    [
      [-120, -126, 0.8],
      [-84, -142, 0.6],
    ],
    "#4a2470",
    "#ffc08a",
  );
  // The negated x serves as a seed, which gives the two mountains different positive seeds, 550
  // and 240.
  for (const [x, width, height, colour] of [
    [-550, 420, 66, "#a0528f"],
    [-240, 380, 48, "#b45c90"],
  ] as const)
    mountain(brush, x, 2, width, height, { colour, haze: "#ffb27a", fade: 0.6, seed: -x });
  // Height of the land at x, where smaller is higher. It rises by 34 over the first 150 and has a
  // bump of 74 around 540: about 4 at x = 0, -34 at x = 150 and -104 at x = 540. The rows of
  // houses below are placed by hand to suit it.
  const shore = (x: number) => 4 - 34 * clamp(x / 150) - 74 * Math.exp(-(((x - 540) / 230) ** 2));
  hill(brush, shore, [0, SKY.right], 24, ["#6a3a90", "#8a4a8f"]);
  farTown(brush, 60, 0, 0.62, "#8a4a94", 5);
  farTown(brush, 290, -20, 0.7, "#7a4090", 8);
  farTown(brush, 400, -42, 0.7, "#6a3a8c", 12);
  farTown(brush, 100, 6, 0.95, "#5f3488", 3);
  reflection(brush, 2, SKY.bottom, { tint: "#3a2a80", strength: 0.2 });
  const next = random(8);
  for (let i = 0; i < 300; i++) {
    // The power crowds the glints towards the horizon: a draw of 0.5 gives about 73 of 220, not
    // 110. Further down they spread wider and grow, in line with the glare at x = -390.
    const down = next() ** 1.6 * 220;
    const [x, y] = [-390 + (next() - 0.5) * (90 + down * 1.5), 4 + down];
    brush.soft(oval(x, y, 4 + down * 0.16, 0.8 + down * 0.012), "#ffe6a0", 0.3 + next() * 0.5);
  }
  // Covers the water on the right with the colour of the street, fading in from 40 to 150. The
  // added `00` makes it transparent, so `FAR_STREET` must stay a six-digit hex colour.
  brush.soft(box(40, 7, SKY.right, SKY.bottom, 0), {
    linear: [40, 0, 150, 0],
    stops: [`${FAR_STREET}00`, FAR_STREET],
  });
}
