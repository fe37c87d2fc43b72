/*
 * Gives three scenes in order: a fight in the air, a toy being wound up on the beach and a flight
 * with a thought bubble. Each is a list of layers painted from back to front, and most layers pair
 * a painter with a motion that depends only on the seconds since the picture appeared. Several
 * sounds share their moments with a motion, so the numbers of both have to be changed together.
 */
import { beetle, kettle, outOfSpring, top } from "../../flight/toyPictures.ts";
import { downwards } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { INK } from "../../paint/colour.ts";
import { spring, windKey } from "../../paint/hardware.ts";
import { part } from "../../paint/parts.ts";
import { palm } from "../../paint/plants.ts";
import { place, sunburst } from "../../paint/scenery.ts";
import { oval, path } from "../../paint/shapes.ts";
import { winged } from "../cast/winged.ts";
import { GOODS } from "../goods/goods.ts";
import {
  alive,
  beat,
  drift,
  grow,
  heard,
  hover,
  type Scene,
  still,
  sway,
  thing,
  together,
  WIDE,
  wind,
} from "./Layer.ts";
import { BOLD, GLAD, hen, racer, SOFT, seaside, skyOf } from "./storyCast.ts";

// Toys lose their springs in the air. The bunny gently winds up one that fell, and it shows her the way.

const airFight: Scene = {
  name: "airFight",
  sounds: [
    ...heard("flight/shot/pea2", 1, 0.2, 0.7, 1.2, 1.7, 2.2, 2.7, 3.2, 3.7),
    ...heard("explosion/toy1", 0.8, 0.5),
  ],
  layers: [
    still((brush) => {
      skyOf(brush, ["#1c78e8", "#5fb8f8", "#bfeaf8"]);
      sunburst(brush, -40, -40, 1400, { count: 18, strength: 0.22 });
    }),
    alive(
      [640, 700],
      drift(-26, 0),
      (brush) => {
        // Both clouds are in one layer, so they drift as one, by 26 a second for at most 5
        // seconds.
        cloud(brush, -380, -10, 620, { seed: 8 });
        cloud(brush, 440, 0, 700, { seed: 5 });
      },
      WIDE,
    ),
    ...[0, 1, 2, 3, 4].map((i) =>
      alive(
        [0, 0],
        // One pea after the other flies from the plane to the toys.
        (seconds) => {
          // A pea needs 1.25 seconds for its way and the five are a fifth of it apart, so one
          // leaves every 0.25 seconds. At 0 seconds the pea with i = 2 is at 0.4, which is x 728
          // and y 274.
          const way = (seconds * 0.8 + i / 5) % 1;
          // Hidden for the last 6% of the way, so that the pea is gone before the remainder throws
          // it back to the plane.
          return { x: 560 + way * 420, y: 330 - way * 140, alpha: way < 0.94 ? 1 : 0 };
        },
        thing(0.56, (own) => {
          part(own, oval(0, 0, 30), "#b4ee62", 9);
          own.soft(oval(-9, -10, 9, 6), "#ffffff", 0.9, 1);
        }),
      ),
    ),
    alive(
      [1010, 180],
      together(grow(0.5, 0.3), drift(6, 34, 16)),
      thing(1.45, (own) => outOfSpring(own), { reach: 120, look: { contour: 1.6 } }),
    ),
    alive(
      [930, 420],
      hover(16, 1.4),
      thing(1.3, (own) => kettle(own, { mood: 1 }), { reach: 110 }),
    ),
    alive(
      [1150, 470],
      together(hover(12, 1.1, 0.4), sway(9, 0.4)),
      thing(1.3, (own) => top(own, { mood: 1 }), { turn: 0.3, reach: 130 }),
    ),
    alive(
      [1150, 560],
      together(drift(-8, 26), sway(7, 2.2)),
      thing(
        1,
        (own) => {
          // Strings, canopy and beetle share one layer, so they fall and sway together; the beetle
          // comes last and lies in front.
          own.line(path("M0 -60L-60 -130M0 -60L60 -130"), "#fff3da", 3);
          part(own, path("M-78 -126Q0 -214 78 -126Q40 -142 0 -128Q-40 -142 -78 -126Z"), "#ff7fb8", 9);
          beetle(own, { mood: 0 });
        },
        { reach: 220 },
      ),
    ),
    alive(
      [360, 540],
      together(drift(10, 0), hover(14, 1.7)),
      thing(1.9, (own) => winged(own, "wimbrel", { yaw: 0.5, roll: -0.16, pitch: 0.05, mood: BOLD }), {
        reach: 290,
        look: { contour: 1.2 },
      }),
    ),
    alive(
      [150, 190],
      together(drift(34, -4), hover(10, 1.5, 0.3)),
      thing(0.9, (own) => winged(own, "tiger", { yaw: 0.5, roll: -0.1, mood: BOLD }), {
        reach: 290,
        look: { contour: 1.7 },
      }),
    ),
  ],
};

/**
 * The key makes 0.45 turns a second, so it is edge-on at about 0.56, 1.67 and 2.78 seconds, and
 * the clicks come just before. Other turns need other moments. The key's layer precedes the
 * beetle's and so lies behind it; its turn of -14 goes to the layer, which makes it narrow along
 * the tilted axis.
 */
const gentle: Scene = {
  name: "gentle",
  // One click for each cog that the key passes.
  sounds: heard("gui/incrementing", 0.8, 0.5, 1.6, 2.7),
  layers: [
    still((brush) => {
      seaside(brush, 330);
      const sand = path("M-10 440Q600 400 1290 440V740H-10Z");
      brush.soft(sand, downwards(sand, "#ffe9b8", "#f0c07e"));
    }),
    alive([1190, 540], sway(1.4, 2.8), (brush) =>
      place(brush, 0, 0, 1.3, (own) => palm(own, { seed: 4, lean: -70 }), { reach: 420, shadow: 60 }),
    ),
    still((brush) => {
      brush.soft(oval(800, 652, 210, 26), "#7a3f5a", 0.4, 8);
    }),
    // The beetle's key turns under the bunny's hand.
    alive(
      [765, 489],
      wind(0.45),
      thing(3.1, (own) => windKey(own, 0.82), { reach: 40, look: { contour: 1 } }),
      { turn: -14 },
    ),
    alive(
      [790, 650],
      together(sway(1.6, 0.45), beat(0.012, 0.9)),
      thing(3.1, (own) => beetle(own, { mood: -1, key: 0 }), { reach: 110, look: { contour: 1 } }),
    ),
    ...(
      [
        [560, 640, 0.4],
        [1040, 600, -0.5],
      ] as const
    ).map(([x, y, turn]) =>
      alive(
        [x, y],
        sway(5, 1.2, turn),
        thing(1, (own) => spring(own, [-20, 0], [24, 0], { turns: 4 }), { turn }),
      ),
    ),
    alive([420, 672], sway(1.6, 2), racer("bunny", 1.75, SOFT, "side", 0.08)),
    alive([764, 400], sway(14, 1.1), (brush) => {
      // The arc runs from the left over the top to the right, where the triangle then covers its
      // end as an arrowhead.
      brush.line(path("M-74 20A74 74 0 1 1 76 2"), "#ffffff", 13);
      part(brush, path("M62 -28L102 4L56 26Z"), "#ffffff", 4, { line: 0 });
    }),
    alive(
      [930, 300],
      together(drift(4, -24), beat(0.08, 0.7)),
      thing(1.7, GOODS.LIVES.draw, { shadow: 0.3 }),
    ),
    alive([1024, 380], together(drift(10, -34), beat(0.08, 0.6)), thing(0.8, GOODS.LIVES.draw)),
  ],
};

/** The puffs of the bubble: places, seen from its middle, and radii. */
const BUBBLE = [
  [-136, -14, 80],
  [-46, -76, 92],
  [66, -76, 94],
  [128, 0, 80],
  [50, 64, 90],
  [-64, 64, 88],
] as const;

/**
 * Bunny and beetle use this one motion, so that they rise and fall together; hovers with different
 * numbers would pull them apart. Sharing works because a motion keeps no state.
 */
const flying = hover(14, 2);
const thinking = beat(0.012, 1.6);

/**
 * The sounds follow what pops up: the small puffs at 0.5 and 0.7, the bubble at 0.9 and the LIVES
 * picture at 1.7. The hen grows from 1.2 without one.
 */
const theWay: Scene = {
  name: "theWay",
  sounds: heard("gui/popUp", 0.8, 0.5, 0.7, 0.9, 1.7),
  layers: [
    still((brush) => skyOf(brush, ["#2f86ec", "#8fd4fa", "#fff0cf"])),
    alive(
      [640, 700],
      drift(-30, 0),
      (brush) => {
        cloud(brush, -340, 0, 620, { seed: 12 });
        cloud(brush, 500, 0, 700, { seed: 5 });
      },
      WIDE,
    ),
    alive(
      [400, 600],
      flying,
      thing(2.1, (own) => winged(own, "bunny", { yaw: 0.3, mood: GLAD }), {
        reach: 290,
        look: { contour: 1.1 },
      }),
    ),
    alive(
      [590, 330],
      together(flying, sway(6, 0.8)),
      thing(1.5, (own) => beetle(own, { mood: 0 }), { reach: 100, look: { contour: 1.5 } }),
    ),
    ...(
      [
        [712, 300, 14],
        [756, 270, 21],
      ] as const
    ).map(([x, y, r], i) =>
      alive([x, y], together(grow(0.5 + i * 0.2), beat(0.1, 1, i * 0.3)), (brush) =>
        part(brush, oval(0, 0, r), "#ffffff", 5, { line: 4, lineColour: INK }),
      ),
    ),
    // The toy tells the bunny about the old lady: where she sits, and how she feels.
    alive([994, 232], together(grow(0.9, 0.5), thinking), (brush) => {
      // The dark discs all come before the white ones. If each puff got both at once, the rim of a
      // later puff would cut across the white of an earlier one. A radius of 80 gives a dark disc
      // of 87, so a rim of 7 stays along the outside.
      for (const [x, y, r] of BUBBLE) brush.soft(oval(x, y, r + 7), INK);
      for (const [x, y, r] of BUBBLE) brush.soft(oval(x, y, r), "#ffffff");
      brush.soft(oval(0, 0, 110, 80), "#ffffff");
    }),
    ...hen([960, 326], 0.84, together(grow(1.2, 0.4), sway(2.4, 1.9)), { mood: -1 }, 0.3),
    alive([1096, 236], together(grow(1.7), beat(0.1, 0.7)), thing(0.82, GOODS.LIVES.draw)),
  ],
};

export const middle: readonly Scene[] = [airFight, gentle, theWay];
