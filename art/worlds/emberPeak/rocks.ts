/*
 * Paints rocks and flowing lava: basalt columns, a spitting cone, glass shards and a cliff with a
 * lava fall. Outlines are calculated from a few numbers in the look, such as a height or half
 * width, so one painter yields several variants. Seeded generators supply the irregular parts,
 * which means that the order and number of `next()` calls belong to the picture. Parts that should
 * hide the foot of something else are painted after it.
 */
import { type Brush, rightwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { FIRE } from "../../paint/fire.ts";
import { halo, lightPool } from "../../paint/lights.ts";
import { layeredRock } from "../../paint/materials.ts";
import { along, item, lerp, random } from "../../paint/maths.ts";
import { standing } from "../../paint/plants.ts";
import { box, outline, oval, path, points } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { hotCrack, lava, NIGHT, ROCK, rocky } from "./lava.ts";

/**
 * `size` stretches the columns' height but not their width. `glows` governs just the cracks; the
 * heat at the feet and the light pool don't depend on it.
 */
interface BasaltLook {
  readonly seed?: number;
  readonly size?: number;
  readonly glows?: boolean;
}

/** Six-sided columns, as cooling lava makes them. */
function basalt(brush: Brush, { seed = 2, size = 1, glows = true }: BasaltLook): void {
  const next = random(seed);
  const half = 27;
  standing(brush, () => {
    for (const row of [0, 1])
      for (let i = 0; i < 6; i++) {
        // The back row comes first, with x from -96 to 144; the front row stands 14 units lower
        // and 24 further left, so its columns cover the gaps behind. Columns are 54 wide at a
        // spacing of 48 and overlap by 6.
        const [x, y] = [i * 48 - (row ? 120 : 96), row * 14 - 8];
        // Columns shrink towards the sides. In the back row, with `next()` at 0.8 and size 1, the
        // one at x = 0 gets 90 + 240 = 330, the one at x = 144 about 148. The factor 0.72 lowers
        // the front row so that the back one stays visible.
        const height = (90 + 240 * (1 - Math.abs(x) / 190) * (0.6 + next() * 0.5) * (row ? 0.72 : 1)) * size;
        const top = y - height;
        // The steps 16, 24 and 14 add up to 54, twice `half`. Whoever changes `half` must change
        // them too, here and in the facet, or the right edge no longer meets the top.
        const pillar = path(`M${x - half} ${y}V${top}l16 -12h24l14 12V${y}Z`);
        const facets = () => {
          brush.soft(path(`M${x - half} ${top}l16 -12h24l14 12l-16 9h-24Z`), lighter(ROCK, 0.5), 0.9);
          brush.line(
            path(`M${x - 11} ${top + 10}V${y}M${x + 12} ${top + 10}V${y}`),
            darker(ROCK, 0.6),
            2.4,
            0.6,
          );
          // Heat is measured from the ground and not from the column's top, so tall and short
          // columns glow up to the same line at -80.
          const heat = {
            linear: [0, -80, 0, 6] as const,
            stops: ["rgba(255,90,40,0)", "rgba(255,90,40,.55)"],
          };
          brush.soft(box(x - half, -80, 2 * half, 100, 0), heat);
        };
        const fill = rightwards(pillar, lighter(ROCK, 0.2), ROCK, darker(ROCK, 0.35));
        brush.form(pillar, { fill, base: ROCK, dark: NIGHT, depth: 9, marks: facets });
      }
  });
  lightPool(brush, 190, "#ff5a1f", 0.9);
  if (!glows) return;
  hotCrack(brush, "-96 0, -90 -44, -100 -80, -92 -120");
  hotCrack(brush, "24 2, 30 -60, 20 -100, 28 -160", 4);
}

export const basalts = decoration("basalt", basalt, {
  room: [190, 340, 200, 38],
  size: 1.15,
  detail: 1.4,
  looks: { glowing: {}, low: { seed: 5, size: 0.7 }, cold: { seed: 9, glows: false } },
});

/**
 * `height` counts from the jet's foot at -100, not from the ground: 230 puts the highest tip at
 * -330, 150 puts it at -250.
 */
interface GeyserLook {
  readonly height?: number;
  readonly colours?: readonly string[];
}

/** A little volcano that spits lava. */
function geyser(brush: Brush, { height = 230, colours = FIRE }: GeyserLook): void {
  // Both factors scale about the jet's foot, which stays at -100. The bright core, `jet(0.45,
  // 0.84)`, therefore sits inside the full jet and ends lower, at about -293 for height 230.
  const jet = (across: number, up: number) =>
    path(
      `M${-22 * across} -100Q${-14 * across} ${-100 - height * 0.5 * up} ${-40 * across} ${-100 - height * 0.86 * up}L${-18 * across} ${-100 - height * 0.78 * up}L${-4 * across} ${-100 - height * up}L${12 * across} ${-100 - height * 0.8 * up}L${40 * across} ${-100 - height * 0.92 * up}Q${16 * across} ${-100 - height * 0.5 * up} ${24 * across} -100Z`,
    );
  lava(brush, jet(1, 1), 70, colours);
  brush.shine(() => {
    brush.soft(jet(0.45, 0.84), item(colours, 3), 0.95, 1);
    const next = random(5);
    for (let i = 0; i < 14; i++) {
      // For height 230 a drop flies no higher than -360; with the largest halo, 36, it stays
      // within the 400 of the room.
      const [x, y, radius] = [lerp(-92, 92, next()), -130 - next() * height, 4 + next() * 8];
      halo(brush, x, y, radius * 3, item(colours, 0), 0.7);
      // `slice` copies the list, so `reverse` can't disturb the shared colours. The first colour
      // is left out and the last one ends up in the drop's middle.
      const drop = { radial: [x, y, 0, x, y, radius * 1.2] as const, stops: colours.slice(1).reverse() };
      brush.soft(oval(x, y, radius, radius * 1.2), drop);
    }
  });
  // The cone is painted over the jet, whose foot lies 12 units below the rim. The oval of lava
  // that follows closes the mouth in front of it.
  const cone = outline("-128 8!, -96 -40, -50 -84, -38 -112!, 38 -112!, 54 -80, 102 -36, 132 8!", 0.2);
  standing(brush, () => brush.form(cone, rocky(cone, 16)));
  lava(brush, oval(0, -110, 36, 9), 14, colours);
  hotCrack(brush, "-20 -104, -34 -70, -26 -40, -46 0", 9, colours);
  hotCrack(brush, "16 -104, 22 -64, 44 -34, 40 0", 7, colours);
  lightPool(brush, 190, item(colours, 0), 0.7);
}

export const geysers = decoration("lavaGeyser", geyser, {
  room: [150, 400, 150, 38],
  glow: 40,
  detail: 1.4,
  looks: {
    high: {},
    low: { height: 150 },
    violet: { colours: ["#b03aff", "#ff5fd0", "#ffc0f0", "#ffffff"] },
  },
});

/** Pieces of black glass. Each is [x, height, half width, turn]. */
const SHARDS = [
  [-54, 130, 20, -0.4],
  [58, 140, 20, 0.4],
  [-24, 190, 25, -0.16],
  [32, 176, 22, 0.18],
  [4, 248, 30, 0],
  [-80, 70, 14, -0.7],
  [84, 74, 14, 0.7],
] as const;

/** Black glass with light in its veins. */
function obsidian(brush: Brush, { colour = "#ff4a2a" }): void {
  // The order in SHARDS is the painting order: the tallest shard stands in front of the four
  // before it, the two small outer ones come last.
  for (const [x, height, half, turn] of SHARDS)
    brush.at(x, 4, turn, 1, () => {
      const shard = path(
        `M${-half} 4L${-half * 1.1} ${-height * 0.6}L0 ${-height}L${half * 1.1} ${-height * 0.7}L${half} 4Z`,
      );
      const face = path(`M${-half} 4L${-half * 1.1} ${-height * 0.6}L0 ${-height}L${-half * 0.2} 4Z`);
      brush.form(shard, {
        fill: rightwards(shard, "#8a6ab0", "#3f2a5e", "#2a1840"),
        base: "#3f2a5e",
        dark: "#140a24",
        depth: half * 0.5,
        marks: () => brush.soft(face, "#c0a0e8", 0.45),
      });
      // The main vein runs down the edge of the bright face. The branch starts at -0.14 of `half`
      // because the main vein has got about that far left at 0.3 of the height.
      const veins = path(
        `M0 ${4 - height}L${-half * 0.2} 0M${-half * 0.14} ${-height * 0.3}L${half * 0.7} ${-height * 0.56}`,
      );
      brush.shine(() => {
        // Three strokes on one path, from wide and faint to thin and pale, turn the line into a
        // glow.
        brush.line(veins, colour, 12, 0.5, 4);
        brush.line(veins, colour, 4);
        brush.line(veins, lighter(colour, 0.7), 1.8);
      });
    });
  // Painted last of the solid parts, so that it hides the lower ends of the shards.
  const foot = outline("-100 8!, -80 -18, -20 -26, 50 -22, 96 8!", 0.2);
  standing(brush, () => brush.form(foot, rocky(foot, 10)));
  lightPool(brush, 150, colour, 0.8);
}

export const obsidians = decoration("obsidian", obsidian, {
  room: [150, 262, 150, 30],
  looks: { red: {}, violet: { colour: "#b03aff" }, blue: { colour: "#2fd0ff" } },
});

/**
 * Both looks share this outline; only the seed of the layers and the width of the fall differ.
 */
const CLIFF = points(
  "-290 10!, -270 -160, -230 -300!, -190 -330, -170 -500!, -90 -560!, -40 -520, 60 -530!, 110 -590!, 190 -540!, 210 -360, 256 -320!, 270 -140, 292 10!",
);

/** Lava falls over a cliff. */
function lavaFall(brush: Brush, { half = 58, seed = 3 }): void {
  standing(brush, () =>
    layeredRock(brush, CLIFF, {
      colours: ["#63386a", "#522c5a", "#734276", "#472650"],
      dark: "#1f0f2c",
      bed: 76,
      seed,
      cracks: 9,
    }),
  );
  const heat = { linear: [0, -300, 0, 8] as const, stops: ["rgba(255,80,40,0)", "rgba(255,70,30,.4)"] };
  // "source-atop" tints only what is already painted, so the heat stays on the cliff and leaves
  // the air clear. It has to run after the cliff and before the fall.
  brush.soft(box(-320, -300, 640, 304, 0), heat, 1, 0, "source-atop");
  // The fall spreads towards its foot: with half 58 it is 116 wide at the lip and runs from -98.6
  // to 104.4 at the bottom.
  const fall = outline(
    `${-half} -528!, ${-half * 0.8} -360, ${-half * 1.1} -180, ${-half * 1.7} 8!, ${half * 1.8} 8!, ${half * 1.2} -180, ${half * 0.85} -360, ${half} -530!`,
  );
  standing(brush, () => lava(brush, fall, 40));
  brush.shine(() => {
    brush.inside(fall, () => {
      for (const [i, x] of along(9, (t) => lerp(-half, half * 1.1, t)).entries()) {
        // Streaks spread with the fall, from x to 1.6 times x, and widen from 6 to 16. `inside`
        // cuts off whatever crosses the edge.
        const streak = path(
          `M${x} -530Q${x * 1.1 + 8} -300 ${x * 1.6} 8h16Q${x * 1.1 + 18} -300 ${x + 6} -530Z`,
        );
        brush.soft(streak, item(FIRE, i % 2 ? 2 : 3), 0.8, 1.5);
      }
    });
    brush.soft(oval(0, 2, half * 2.2, 20), item(FIRE, 3), 0.8, 9);
  });
  lightPool(brush, 330, "#ffb02a", 0.9);
}

export const lavaFalls = decoration("lavaFall", lavaFall, {
  room: [330, 610, 330, 66],
  size: 1.8,
  detail: 1,
  looks: { wide: {}, narrow: { half: 40, seed: 4 } },
});
