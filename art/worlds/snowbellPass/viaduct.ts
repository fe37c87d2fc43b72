/*
 * Paints the landmark of the pass: a stone viaduct with a train on it and a cliff at each end. The
 * function bridge sets the order: the wall first, then the carriages and the engine, then drifts
 * and cliffs, which cover the ends of the wall. Everything on the rails is measured from TOP, and
 * the wall's width from HALF, so those two constants move most of the drawing. The cliffs, the
 * drifts and the train's places along the rails have numbers of their own and must be adjusted by
 * hand.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { heap } from "../../paint/clouds.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { halo, lamp } from "../../paint/lights.ts";
import { along, lerp, type Point, random } from "../../paint/maths.ts";
import { standing } from "../../paint/plants.ts";
import { box, curve, outline, oval, path, union } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { drift, snowy } from "./snow.ts";

const HALF = 1330;
/** The height of the rails. */
const TOP = -640;
const STONE = "#a79fcc";
const IRON = "#4a4080";
const BRASS = "#ffd23f";
const LIT = "#ffc44a";

/**
 * The arches. Each is [middle, half width, height at which the round part begins]. The road leads through the first.
 */
const ARCHES = [
  [0, 560, -130],
  [-860, 150, -330],
  [-1190, 130, -350],
  [860, 150, -330],
  [1190, 130, -350],
] as const;

/** An arch as a hole in the wall. Its outline runs the other way round than that of the wall. */
const arch = (x: number, half: number, spring: number) =>
  path(
    `M${x + half} 20V${spring}C${x + half} ${spring - half * 1.1} ${x - half} ${spring - half * 1.1} ${x - half} ${spring}V20Z`,
  );

function wall(brush: Brush): void {
  // The fixed seed gives the bricks the same tones on every run. A brick takes two numbers, one to
  // choose between lighter and darker and one for how much, so another call of next would change
  // the bricks after it.
  const next = random(5);
  const outer = path(`M${-HALF} 10V${TOP}H${HALF}V10Z`);
  const bricks = () => {
    // Seventeen courses of 40 reach from -640 to 40, past the foot of the wall at 10.
    for (let course = 0; course < 17; course++)
      for (let i = -17; i < 18; i++) {
        const tone = next() > 0.5 ? lighter(STONE, 0.12 + next() * 0.3) : darker(STONE, next() * 0.22);
        // A brick of 76 by 35 in a grid of 80 by 40 leaves joints of 4 and 5. Odd courses shift by
        // half a brick.
        brush.soft(box(i * 80 + (course % 2) * 40, TOP + course * 40 + 3, 76, 35, 7), tone, 0.85);
      }
    for (const [x, half, spring] of ARCHES) {
      const rim = arch(x, half, spring);
      // The strokes go from wide to narrow on one line, so the wider ones remain as edges: 44
      // under 36 leaves a dark border of 4 on both sides.
      brush.line(rim, "#54488e", 74, 0.34, 8);
      brush.line(rim, darker(STONE, 0.55), 44);
      brush.line(rim, lighter(STONE, 0.45), 36);
      for (const t of along(27, (share) => share)) {
        // As t goes from 0 to 1 this direction turns from the left over the top to the right: 0
        // gives (-1, 0), 0.5 gives (0, -1) and 1 gives (1, 0).
        const [across, up] = [-Math.cos(Math.PI * t), -Math.sin(Math.PI * t)];
        // The curve of an arch rises by three quarters of 1.1 * half, or 0.825 * half. The factor
        // 0.84 therefore keeps the joints close to the rim. For the widest arch the curve peaks at
        // -592 and the top joint starts at about -600.
        const joint = `M${x + across * half} ${spring + up * half * 0.84}l${across * 22} ${up * 22}`;
        brush.line(path(joint), darker(STONE, 0.45), 3, 0.7);
      }
    }
    const shade = {
      linear: [0, TOP, 0, TOP + 70] as const,
      stops: ["rgba(60,40,130,.5)", "rgba(60,40,130,0)"],
    };
    brush.soft(box(-HALF, TOP, 2 * HALF, 70, 0), shade);
  };
  // The wall and its arches are filled as a single path, and the opposite direction of the arches
  // is what leaves them open. Reversing either outline would fill the holes.
  brush.form(union(outer, ...ARCHES.map(([x, half, spring]) => arch(x, half, spring))), {
    fill: downwards(outer, lighter(STONE, 0.25), STONE, darker(STONE, 0.14)),
    base: STONE,
    depth: 20,
    line: 3,
    marks: bricks,
  });
  brush.form(box(-HALF, TOP - 26, 2 * HALF, 34, 8), { fill: darker(STONE, 0.1), depth: 8 });
  // The hem runs from right to left because the upper edge runs from left to right, so the outline
  // closes without crossing itself. Its points alternate between TOP - 16 and TOP + 2, which gives
  // the snow a wavy lower edge.
  const hem = along(46, (t, i): Point => [lerp(HALF, -HALF, t), TOP - 14 + (i % 2 ? 16 : -2)]);
  const snow = curve([[-HALF, TOP - 44, 1], [HALF, TOP - 44, 1], ...hem]);
  brush.form(snow, snowy(snow, 12));
}

/** One of the cliffs on which the bridge ends. */
function cliff(brush: Brush, side: number): void {
  const rock =
    "1730 20!, 1725 -330, 1600 -560, 1470 -700!, 1290 -690!, 1240 -520, 1180 -300!, 1120 -140, 1060 20!";
  const snow =
    "1745 -330!, 1610 -590, 1480 -728, 1280 -716, 1236 -620, 1290 -570, 1340 -640!, 1400 -560, 1450 -620!, 1530 -450, 1580 -500!, 1660 -300, 1740 -230";
  const clefts = [
    [1330, -600, 50, 240],
    [1460, -560, 70, 300],
    [1240, -330, 50, 220],
    [1590, -430, 60, 260],
    [1380, -300, 60, 260],
  ] as const;
  const draw = () => {
    brush.form(outline(rock, 0.3), {
      fill: "#8f8cc6",
      depth: 40,
      line: 3,
      marks: () => {
        for (const [x, y, width, height] of clefts)
          brush.soft(
            path(
              `M${x} ${y}Q${x + width * 1.2} ${y + height * 0.3} ${x + width * 0.6} ${y + height}L${x} ${y + height * 0.7}Z`,
            ),
            "#5a58a4",
            0.5,
          );
      },
    });
    const cap = outline(snow);
    brush.form(cap, { ...snowy(cap, 26), line: 3 });
    drift(brush, 1140, 12, 150, 50);
    drift(brush, 1600, 12, 210, 70);
    // This drift comes last because it overlaps the two beside it.
    drift(brush, 1400, 12, 180, 60);
  };
  standing(brush, () => brush.flipped(side, draw));
}

/**
 * Here x is the left end of the body. The stripe is 9 longer than the body at both ends, so that
 * no gap shows there.
 */
function carriage(brush: Brush, x: number, colour: string): void {
  const width = 336;
  const body = box(x, TOP - 176, width, 124, 18);
  brush.form(body, {
    fill: downwards(body, lighter(colour, 0.25), colour, darker(colour, 0.3)),
    base: colour,
    depth: 18,
    marks: () => brush.soft(box(x - 9, TOP - 90, width + 18, 12, 0), "#ffe27a"),
  });
  const roof = path(
    `M${x - 8} ${TOP - 162}Q${x - 4} ${TOP - 198} ${x + 30} ${TOP - 198}H${x + width - 30}Q${x + width + 4} ${TOP - 198} ${x + width + 8} ${TOP - 162}Q${x + width * 0.7} ${TOP - 150} ${x + width * 0.4} ${TOP - 164}Q${x + width * 0.2} ${TOP - 152} ${x - 8} ${TOP - 162}Z`,
  );
  brush.form(roof, snowy(roof, 10));
  // The windows start at 22, 84, 146, 208 and 270. The last one ends at 316, which leaves 20
  // before the end of the body; a change of width can change their number.
  for (let from = 22; from < width - 50; from += 62) window(brush, x + from, TOP - 148, 46, 44);
  for (let from = 36; from < width; from += 74)
    brush.form(oval(x + from, TOP - 48, 19), { fill: IRON, depth: 6 });
}

/**
 * The pane is painted twice: first as a form with a pale frame, then as light with a halo around
 * it.
 */
function window(brush: Brush, x: number, y: number, width: number, height: number): void {
  const pane = box(x, y, width, height, 8);
  brush.form(pane, { fill: LIT, lineColour: "#fff3dc", line: 4, depth: 4 });
  brush.shine(() => {
    brush.soft(pane, downwards(pane, "#fffbe0", LIT));
    halo(brush, x + width / 2, y + height / 2, 60, LIT, 0.35);
  });
}

/** The engine. Its rear buffer is at x = 0, and the rails are at y = 0. */
function engine(brush: Brush, colour: string): void {
  brush.form(box(4, -200, 120, 150, 14), { fill: colour, depth: 16 });
  const roof = box(-8, -218, 146, 26, 10);
  brush.form(roof, snowy(roof, 8));
  window(brush, 28, -176, 66, 54);
  const boiler = box(118, -158, 230, 108, 40);
  brush.form(boiler, {
    fill: downwards(boiler, lighter(colour, 0.4), colour, darker(colour, 0.35)),
    base: colour,
    depth: 24,
    // The brass bands are taller than the boiler, 130 against 108, so they cross it from edge to
    // edge.
    marks: () => {
      for (const x of [170, 240, 300]) brush.soft(box(x, -170, 12, 130, 0), "#ffe27a");
    },
  });
  // The funnel's foot at -152 lies below the boiler's top at -158, so no gap shows between them.
  brush.form(path("M270 -152L258 -232H322L310 -152Z"), { fill: IRON, depth: 9 });
  brush.form(box(250, -244, 80, 18, 8), { fill: BRASS, depth: 5 });
  brush.form(oval(190, -166, 22, 20), { fill: BRASS, depth: 7 });
  lamp(brush, 352, -112, 15, "#fff0a0", 5);
  brush.form(path("M336 -62L404 -26H330Z"), { fill: BRASS, depth: 5 });
  for (const [x, radius] of [
    [40, 28],
    [112, 28],
    [186, 24],
    [250, 24],
    [312, 24],
  ] as const) {
    // Larger wheels sit a little higher: a radius of 28 gives a centre at -46.8 and 24 gives
    // -44.4. Their lower edges stay nearly level, at -18.8 and -20.4.
    const y = -30 - radius * 0.6;
    brush.form(oval(x, y, radius), { fill: IRON, depth: 7 });
    brush.form(oval(x, y, radius * 0.5), { fill: "#ff8a7a", depth: 3 });
  }
  // The steam stays white in any light.
  brush.shine(() =>
    heap(
      brush,
      [
        [280, -262, 30],
        [236, -286, 40],
        [172, -302, 46],
        [96, -310, 46],
        [10, -312, 40],
        [-76, -308, 32],
        [-150, -302, 22],
      ],
      { light: "#ffffff", middle: "#e2ecfc", shade: "#a9c0ee" },
      { strength: 0.96 },
    ),
  );
}

function bridge(brush: Brush): void {
  const train = "#f5402f";
  standing(brush, () => wall(brush));
  // The carriages start at -1010, -650, -290 and 70. With a width of 336 that leaves 24 between
  // them, and the last ends at 406, which is 34 before the engine.
  for (let i = 0; i < 4; i++) carriage(brush, i * 360 - 1010, train);
  // The engine is drawn around its own origin, so this move is what puts it on the rails.
  brush.moved(440, TOP, () => engine(brush, train));
  for (const side of [-1, 1]) {
    // The drift lies at the foot of the pier between the road's arch, which ends at 560, and the
    // next one, which begins at 710.
    drift(brush, side * 640, 14, 110, 44);
    cliff(brush, side);
  }
}

/** The landmark of the pass. The road leads through its largest arch. */
export const viaduct = decoration("viaduct", bridge, {
  room: [1830, 1000, 1830, 24],
  size: 1.25,
  detail: 1,
  side: "across",
  looks: { redTrain: {} },
});
