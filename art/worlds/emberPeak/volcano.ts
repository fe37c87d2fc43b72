/*
 * Paints an erupting volcano in layers: smoke, glow, the jet from the crater, the cone with its
 * clefts and rivers, and flying stones on top. Smoke, jet and stones are all placed around a
 * crater some 214 units above the foot, so a change in the cone's height has to be carried into
 * their numbers as well. Fixed seeds decide how smoke and stones are spread.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { type Ball, heap, type MassTones } from "../../paint/clouds.ts";
import { alpha } from "../../paint/colour.ts";
import { halo } from "../../paint/lights.ts";
import { lerp, random } from "../../paint/maths.ts";
import { box, outline, oval, polygon, tube } from "../../paint/shapes.ts";

/** Smoke that rises from `from` to `to`. Both are shares of the mountain's height. */
function smoke(brush: Brush, count: number, from: number, to: number, tones: MassTones): void {
  // The count is the seed too, so one more layer rearranges the whole cloud.
  const next = random(count);
  const balls: Ball[] = [];
  for (let i = 0; i < count; i++) {
    // Spreads the layers evenly, with a random shift of up to half a step.
    const up = lerp(from, to, (i + next() * 0.5) / count);
    // The column widens quickly at first, from 38 at the crater to 266 at `up` = 1.
    const half = 38 + 228 * up ** 0.8;
    // Four balls per layer. The term with `up` squared bends the smoke to the right, by 37.5
    // halfway and 150 at 1, and the outer balls hang lower than the inner ones.
    for (const side of [-1, -0.35, 0.35, 1])
      balls.push([
        side * half * (0.62 + next() * 0.3) + up * up * 150,
        -222 - up * 246 + Math.abs(side) * half * 0.25,
        (26 + 53 * up) * (0.8 + next() * 0.45),
      ]);
  }
  balls.sort((a, b) => a[1] - b[1]);
  heap(brush, balls, tones);
}

/** Rivers of lava, each from the crater down, as a list of joints. */
const RIVERS = [
  "-15 -208 8, -38 -167 9, 8 -128 10, -46 -77 11, 0 -34 12, -38 4 14",
  "46 -210 5, 76 -163 6, 122 -120 7, 114 -77 8, 198 -21 9, 182 6 10",
  "-53 -210 4, -99 -158 5, -152 -107 5, -137 -64 6, -198 -21 7, -190 6 8",
];

/**
 * A volcano that is erupting. (0, 0) is the middle of its foot, which is 760 units wide. The volcano is 214 units high.
 */
export function volcano(brush: Brush): void {
  // Dark, high smoke comes first and the brightest, lowest last. The ranges overlap (0.42 to 0.62,
  // 0.18 to 0.3), so no gap opens between the colours.
  smoke(brush, 12, 0.42, 1.1, { light: "#b03a48", middle: "#6a1f3c", shade: "#2f0f30" });
  smoke(brush, 9, 0.18, 0.62, { light: "#f0683a", middle: "#a82f3c", shade: "#5a1836" });
  smoke(brush, 6, 0, 0.3, { light: "#ffe27a", middle: "#ffa03a", shade: "#e0502f" });
  halo(brush, 0, -225, 330, "#ff8a32", 0.7);
  const jet = outline(
    "-50 -192!, -58 -236, -92 -272!, -40 -250, -48 -306!, -14 -264, 2 -330!, 18 -264, 54 -302!, 44 -248, 98 -276!, 62 -234, 56 -192!",
  );
  // A blurred copy gives the glow, the sharper one on top the shape. The cone, painted later,
  // hides the foot at -192.
  brush.soft(jet, "#fff0a0", 1, 14);
  brush.soft(jet, downwards(jet, "#ffd23f", "#fff0a0", "#fffbe0"), 1, 0.6);
  const cone = outline(
    "-380 0!, -258 -64, -152 -141, -76 -214!, -30 -203, 22 -208, 76 -216!, 152 -137, 266 -64, 396 0!",
    0.4,
  );
  brush.soft(cone, downwards(cone, "#7a2f4a", "#5a2448", "#6f2a44"));
  // Clefts, heat and rivers run past the foot, and the heat is far wider than the mountain.
  // Clipping to the cone trims them.
  brush.inside(cone, () => {
    for (const cleft of [
      "46 -201!, 175 -121, 122 -80!, 388 4!, 84 4!",
      "-152 -133!, -100 -80, -122 -53!, -15 4!, -137 4!",
      "167 -128!, 229 -77, 204 -51!, 332 4!, 185 4!",
      "-243 -64!, -202 -38, -219 -26!, -134 4!, -231 4!",
      "0 -107!, 41 -64, 24 -43!, 109 4!, 12 4!",
    ])
      brush.soft(outline(cleft, 0.3), "#24102e", 0.6, 0.3);
    const heat = { linear: [0, -86, 0, 0] as const, stops: [alpha("#ff5a28", 0), alpha("#ff6e32", 0.6)] };
    brush.soft(box(-760, -86, 1520, 90, 0), heat);
    for (const river of RIVERS) {
      const flow = tube(river);
      brush.soft(flow, "#ff5a1f", 0.9, 14);
      brush.soft(flow, "#ffe04a");
      brush.line(flow, "#ff8a1f", 4);
    }
  });
  // Called outside the clipping, since the stones fly beyond the cone.
  bombs(brush);
}

/** Glowing stones, each with its trail. */
function bombs(brush: Brush): void {
  const next = random(4);
  for (let i = 0; i < 15; i++) {
    // Gives each stone its own slot of about 9 degrees, so the directions don't bunch up. Angles
    // run from -21.6 to about -155 degrees; negative ones point upwards.
    const angle = -Math.PI * (0.12 + (0.76 * (i + next() * 0.6)) / 15);
    const [length, radius] = [214 * (0.3 + next() * 0.42), 3 + next() * 5];
    const [dx, dy] = [Math.cos(angle), Math.sin(angle)];
    const [x, y] = [dx * length, dy * length - 214];
    // (dx, dy) has length 1, so the tail ends seven radii back towards the crater. The trail's
    // other two corners lie one radius to either side of the stone.
    const [tailX, tailY] = [x - dx * radius * 7, y - dy * radius * 7];
    const trail = polygon([
      [tailX, tailY],
      [x - dy * radius, y + dx * radius],
      [x + dy * radius, y - dx * radius],
    ]);
    brush.soft(trail, { linear: [tailX, tailY, x, y], stops: [alpha("#ff5a1e", 0), alpha("#ff9632", 0.95)] });
    brush.soft(oval(x, y, radius), "#4a1a2a");
    // Smaller and moved up and left, which leaves a dark crescent at the lower right.
    brush.soft(oval(x - radius * 0.2, y - radius * 0.2, radius * 0.66), "#ffc04a", 1, 0.4);
  }
}
