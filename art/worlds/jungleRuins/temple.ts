/*
 * Paints a stepped temple with falling water, a central stair and a great bird's head, and wraps
 * it as a decoration. The terraces go first, from the bottom up, then the water, the stairs, the
 * head and the vines. The parts share one coordinate system and one step height, so moving one
 * part can open gaps at others.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { standing } from "../../paint/plants.ts";
import { box, outline, oval, path } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { moss, vine } from "./greenery.ts";
import { glowingStone } from "./ruins.ts";

const SANDSTONE = "#dcb662";
const SHADE = "#5a5060";
/**
 * The rise from one terrace to the next. The water uses it too, so the falls stay in line with the
 * ledges.
 */
const STEP = 112;

function terrace(brush: Brush, level: number): void {
  const half = 600 - level * 96;
  // Level 0 runs from y = 12 up to -122, and level 1 starts at -100. The extra 22 makes neighbours
  // overlap, so the upper terrace must be painted later.
  const foot = 12 - level * STEP;
  const top = foot - STEP - 22;
  const shape = path(`M${-half} ${foot}L${26 - half} ${top}H${half - 26}L${half} ${foot}Z`);
  const bricks = () => {
    for (let row = 0; row < 3; row++)
      for (let i = -8; i < 9; i++) {
        // Odd rows shift by 42, half of the spacing of 84. The rows reach past the widest terrace,
        // which is 600 on either side.
        const brick = box(i * 84 + (row % 2) * 42, top + 16 + row * 38, 80, 34, 5);
        brush.line(brick, darker(SANDSTONE, 0.45), 3, 0.5);
      }
    brush.soft(box(-half, top, 2 * half, 22, 0), "#fff6c8", 0.55);
  };
  brush.form(shape, {
    fill: rightwards(shape, lighter(SANDSTONE, 0.3), SANDSTONE, darker(SANDSTONE, 0.3)),
    base: SANDSTONE,
    dark: SHADE,
    depth: 30,
    line: 2.6,
    marks: bricks,
  });
  moss(brush, [
    [80 - half, top + 6, 60, 26],
    [half - 120, top + 6, 70, 28],
    [half * 0.3, top + 6, 40, 18],
  ]);
}

/** Water falls from terrace to terrace. */
function cascade(brush: Brush, side: number): void {
  for (let level = 0; level < 4; level++) {
    // Level 0 falls from about y = -112 at 330 from the middle, and level 1 from -224 at 272, so
    // the water moves outwards as it drops.
    const [x, y] = [side * (330 - level * 58), -(level + 1) * STEP];
    const water = box(x - 40, y - 4, 80, 120, 10);
    brush.form(water, { fill: "#8fe0f0", depth: 5, line: 1.6 });
    brush.shine(() => {
      brush.soft(water, downwards(water, "#ffffff", "#a4ecf8", "#54c4e0", "#e4fbff"));
      for (let i = -2; i < 3; i++)
        brush.line(path(`M${x + i * 15} ${y + 8}v${70 + i * 9}`), "#ffffff", 4, 0.7);
      // The foam lies at the foot of this fall, level with the start of the fall below.
      brush.soft(oval(x, y + STEP, 56, 17), "#ffffff", 0.8, 6);
    });
  }
}

function stairs(brush: Brush): void {
  const steps = () => {
    // The strips repeat after 22 and are 11 high, so the fill shows between them. The last begins
    // at -549, near the top of the stairs.
    for (let i = 0; i < 26; i++) {
      const colour = i % 2 ? lighter(SANDSTONE, 0.5) : darker(SANDSTONE, 0.3);
      brush.soft(box(-160, 1 - i * 22, 320, 11, 0), colour, 0.75);
    }
  };
  const look = { dark: SHADE, line: 2.4 };
  brush.form(path("M-150 12L-96 -560H96L150 12Z"), {
    ...look,
    fill: lighter(SANDSTONE, 0.2),
    depth: 14,
    marks: steps,
  });
  for (const side of [-1, 1]) {
    // The inner edge repeats the edge of the stairs, 150 at the foot and 96 at the top, so no gap
    // opens.
    const rail = path(`M${side * 150} 12L${side * 96} -560H${side * 122}L${side * 184} 12Z`);
    brush.form(rail, { ...look, fill: SANDSTONE, depth: 9 });
  }
}

/** The head of the bird on top of the temple. (0, 0) is the middle of its neck. */
function head(brush: Brush): void {
  const stone = { dark: SHADE, line: 2.4 };
  const skull = outline("-190 0!, -196 -150, -170 -230!, 170 -230!, 196 -150, 190 0!", 0.3);
  brush.form(skull, {
    ...stone,
    fill: rightwards(skull, lighter(SANDSTONE, 0.35), SANDSTONE, darker(SANDSTONE, 0.25)),
    base: SANDSTONE,
    depth: 40,
  });
  for (const [x, height, fill] of [
    [-140, 70, "#e8744a"],
    [140, 70, "#e8744a"],
    [-74, 110, "#3fb0a0"],
    [74, 110, "#3fb0a0"],
    [0, 136, "#ffc23d"],
  ] as const) {
    const plume = path(
      `M${x - 36} -222Q${x - 36} ${-222 - height * 0.8} ${x} ${-222 - height}Q${x + 36} ${-222 - height * 0.8} ${x + 36} -222Z`,
    );
    brush.form(plume, { fill, depth: 14, line: 2.2 });
  }
  for (const x of [-92, 92]) {
    brush.form(oval(x, -130, 62), { ...stone, fill: darker(SANDSTONE, 0.2), depth: 12 });
    brush.line(oval(x, -130, 46), darker(SANDSTONE, 0.6), 6, 0.9);
    glowingStone(brush, x, -130, 29, "#ffe04a");
  }
  // The beak comes after the eyes and overlaps their inner edges. Its tip hangs 116 below the
  // neck.
  const beak = outline("-48 -136!, 0 -170, 48 -136!, 46 -30, 20 70, 0 116!, -20 70, -46 -30");
  brush.form(beak, {
    fill: rightwards(beak, "#ffe08a", "#ffb93a", "#c9742f"),
    base: "#ffb93a",
    depth: 20,
    line: 2.4,
    marks: () => brush.line(path("M0 -150V90"), "#a8561f", 5, 0.6),
  });
  moss(brush, [
    [-150, -226, 46, 24],
    [150, -200, 40, 22],
    [-180, -6, 46, 20],
    [176, -6, 50, 22],
  ]);
}

function temple(brush: Brush): void {
  standing(brush, () => {
    for (let level = 0; level < 5; level++) terrace(brush, level);
  });
  for (const side of [-1, 1]) cascade(brush, side);
  standing(brush, () => stairs(brush));
  // The top terrace ends at y = -570, so the neck starts 22 below its edge. The head comes after
  // the stairs, and the beak hangs over their upper end.
  brush.moved(0, -548, () => head(brush));
  for (const [x, y, length] of [
    [-210, -640, 200],
    [214, -610, 230],
    [-420, -340, 180],
    [430, -330, 190],
    [-520, -120, 110],
    [520, -120, 110],
  ] as const)
    vine(brush, x, y, length, { blossom: "#ff6fa8", sway: 12, width: 5 });
}

export const birdTemple = decoration("birdTemple", temple, {
  room: [640, 930, 640],
  size: 1.7,
  detail: 0.8,
  side: "left",
  looks: { gold: {} },
});
