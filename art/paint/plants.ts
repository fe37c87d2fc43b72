/*
 * Paints vegetation with a Brush: grass, flowers, masses of leaves, palms, firs and bare trunks.
 * The ground is y = 0 and up is negative. Small shapes serve the larger plants: blades cover the
 * foot of the bush and the palm, the bush hands its balls to the painter of leaf masses, and woody
 * stems are clipped just below the ground. Painting runs from back to front, so the order of the
 * calls decides what hides joints and roots. Plants that vary draw from one seeded generator in
 * sequence, so an added or reordered draw shifts the values that later parts get.
 */
import type { Path2D } from "@napi-rs/canvas";
import type { Brush } from "./Brush.ts";
import { type Ball, heap } from "./clouds.ts";
import { alpha, contour, darker, lighter, mix } from "./colour.ts";
import { along, clamp, item, lerp, type Point, rad, random, TURN } from "./maths.ts";
import { box, curve, type Joint, limb, oval, path, polygon, union } from "./shapes.ts";

/** Cuts off everything below the ground (y = 0). The cut is a little lower, so that grass can cover it. */
export function standing(brush: Brush, draw: () => void, depth = 4): void {
  // The clip reaches 4000 units up and to both sides; its lower edge is y = `depth`.
  brush.inside(box(-4000, -4000, 8000, 4000 + depth, 0), draw);
}

/** A blade of grass that grows from (x, 0). Its tip is `lean` beside its foot. */
export function blade(
  brush: Brush,
  x: number,
  height: number,
  lean: number,
  colour: string,
  width = 5,
): void {
  // The foot lies 3 units below the ground and bulges a little lower. `width` is half the foot:
  // with 5 it runs from x - 5 to x + 5.
  const shape = path(
    `M${x - width} 3Q${x + lean * 0.3 - 2} ${-height * 0.5} ${x + lean} ${-height}Q${x + width * 0.8} ${-height * 0.3} ${x + width} 3Q${x} 5 ${x - width} 3Z`,
  );
  brush.form(shape, { fill: colour, line: 1.2, depth: 4 });
}

/** Tufts of grass: [x, height, lean]. */
export function grass(
  brush: Brush,
  blades: readonly (readonly [x: number, height: number, lean?: number])[],
  colour = "#6cc840",
): void {
  // Without a lean of its own, a blade bends away from x = 0, so a tuft fans out: at x = -30 it
  // leans by -3. Taller blades are also wider.
  for (const [x, height, lean = x * 0.1] of blades) blade(brush, x, height, lean, colour, 4 + height * 0.08);
}

/**
 * The petals reach beyond `radius`: each is centred 0.72 of it from the middle and is 0.56 long to
 * either side, so the flower ends at 1.28 times `radius`.
 */
export function flower(
  brush: Brush,
  x: number,
  y: number,
  radius: number,
  colour: string,
  { eye = "#ffd23f", petals = 5, turn = 0 } = {},
): void {
  for (const angle of along(petals, (t) => t * TURN + turn, true))
    brush.at(x, y, angle, 1, () =>
      brush.form(oval(0, -radius * 0.72, radius * 0.46, radius * 0.56), {
        fill: colour,
        line: Math.min(1, radius * 0.1),
        depth: radius * 0.3,
        shade: 0.6,
      }),
    );
  // The eye comes last because it hides the inner ends of the petals, which start 0.16 of the
  // radius from the middle.
  brush.form(oval(x, y, radius * 0.4), {
    fill: eye,
    line: Math.min(0.8, radius * 0.08),
    depth: radius * 0.2,
  });
}

interface LeavesLook {
  readonly seed?: number;
  /** How many small strokes there are that look like leaves in the light. */
  readonly ticks?: number;
  /** Adds to the outline below the balls, for plants that stand on the ground. */
  readonly foot?: Path2D;
  /** How dark the mass is at its foot. */
  readonly under?: number;
}

/** A mass of leaves, snow or blossom. `crown` makes its balls. */
export function leaves(brush: Brush, balls: readonly Ball[], tone: string, look: LeavesLook = {}): void {
  const { seed = 1, ticks = 14, foot, under = 0.6 } = look;
  const whole = union(...balls.map(([x, y, r]) => oval(x, y, r)), ...(foot ? [foot] : []));
  const [left, top, right, bottom] = whole.getBounds();
  const middle = (top + bottom) / 2;
  const next = random(seed);
  // The contour goes under the fill at double width. The fill then hides its inner half and the
  // edges where balls overlap, which leaves one line of normal width round the whole mass.
  brush.line(whole, contour(tone), brush.lineWidth * 2);
  brush.soft(whole, darker(tone, 0.3));
  heap(brush, balls, { light: lighter(tone, 0.42), middle: tone, shade: darker(tone, 0.42) }, { soft: 0.1 });
  brush.inside(whole, () => {
    const deep = darker(tone, 0.55);
    // The shadow starts fully transparent at half height, so no edge shows, and reaches the
    // strength `under` at the bottom.
    brush.soft(box(left - 9, middle, right - left + 18, bottom - middle + 9, 0), {
      linear: [0, middle, 0, bottom],
      stops: [alpha(deep, 0), alpha(deep, under)],
    });
    // `ticks` may be a fraction: 10.4 gives 11 strokes.
    for (let i = 0; i < ticks; i++) {
      const [bx, by, r] = item(balls, Math.floor(next() * balls.length));
      // Strokes move only up and to the left of a ball's middle, by up to 0.55 and 0.4 of its
      // radius, which keeps them on the lit side.
      const [x, y] = [bx - r * 0.4 * next(), by - r * 0.55 * next()];
      brush.line(path(`M${x - 5} ${y + 2}q5 -6 10 0`), lighter(tone, 0.62), 2.1, 0.5);
    }
  });
}

/** Bush on the ground, `width` wide, with flowers in the given colour. */
export function bush(
  brush: Brush,
  {
    width = 90,
    tone = "#4fb845",
    seed = 1,
    flowers = "",
  }: { width?: number; tone?: string; seed?: number; flowers?: string } = {},
): void {
  const next = random(seed);
  // These balls form the dome. `up` is 1 in the middle and 0 at the sides, so with a width of 90
  // the middle ball has a radius of 14.4 and the outermost ones 9.9.
  const balls: Ball[] = along(10, (t): Ball => {
    const across = t * 2 - 1;
    const up = 1 - across * across;
    return [across * width * 0.4, -width * (0.13 + up * 0.24 + next() * 0.05), width * (0.11 + up * 0.05)];
  });
  // Smaller balls at random places break up the regular dome. `up` limits their height, so they
  // stay lower towards the sides.
  for (let i = 0; i < 16; i++) {
    const across = next() * 1.7 - 0.85;
    const up = 1 - across * across;
    balls.push([across * width * 0.4, -width * (0.1 + next() * up * 0.24), width * (0.09 + next() * 0.06)]);
  }
  // Sorts from the highest ball to the lowest, since y grows downwards. `leaves` picks balls by
  // index, so this order also decides where its strokes fall.
  balls.sort((a, b) => a[1] - b[1]);
  const w = width;
  // Closes the gaps between the lowest balls with a base that narrows from 0.47 to 0.3 of the
  // width on each side and ends 1 unit below the ground.
  const foot = path(
    `M${-w * 0.47} ${-w * 0.12}L${w * 0.47} ${-w * 0.12}Q${w * 0.44} 1 ${w * 0.3} 1H${-w * 0.3}Q${-w * 0.44} 1 ${-w * 0.47} ${-w * 0.12}Z`,
  );
  leaves(brush, balls, tone, { seed, foot, ticks: w / 5, under: 0.75 });
  if (flowers)
    for (const [x, y] of FLOWER_PLACES)
      flower(brush, x * w * 0.42, -y * w, 7.5 + next() * 2.5, flowers, { eye: "#ffe169" });
  // Only x is a share of the bush's width. Height and lean are in units, so the blades keep their
  // size on a wider bush.
  const tufts = [
    [-0.44, 11, -5],
    [-0.36, 15, -2],
    [0.4, 14, 4],
    [0.46, 10, 6],
    [-0.1, 10, -2],
    [0.16, 11, 3],
  ] as const;
  for (const [x, height, lean] of tufts) blade(brush, x * w, height, lean, lighter(tone, 0.12), 4);
}

/**
 * Places as shares of the bush: x of 0.42 times its width, y upwards of its full width. With a
 * width of 90, [-0.12, 0.35] lands at about (-4.5, -31.5).
 */
const FLOWER_PLACES: readonly Point[] = [
  [-0.85, 0.12],
  [-0.6, 0.27],
  [-0.42, 0.13],
  [-0.12, 0.35],
  [0.02, 0.19],
  [0.3, 0.31],
  [0.5, 0.14],
  [0.74, 0.24],
  [0.9, 0.1],
];

/**
 * A palm leaf that grows from (x, y). `angle` is the direction in which it starts, and `droop` how far its tip hangs
 * down.
 */
export function frond(
  brush: Brush,
  x: number,
  y: number,
  angle: number,
  length: number,
  width: number,
  droop: number,
  colour: string,
): void {
  // A straight line that sags with the square of t: the root keeps its direction, and the tip ends
  // `droop` lower.
  const spine = (t: number): Point => [
    x + Math.cos(angle) * length * t,
    y + Math.sin(angle) * length * t + droop * t * t,
  ];
  // Makes a positive `out` in `beside` lift the point on leaves to either side. For a leaf that
  // runs right, dx = 1 and `sky` = -1, so an `out` of 10 gives y - 10; to the left both signs
  // flip.
  const sky = Math.cos(angle) >= 0 ? -1 : 1;
  // Half the leaf's width at t: about half of `width` at the root, widest a third of the way
  // along, almost nothing at the tip. The clamp matters, because past 1 the sine turns negative
  // and its fractional power is NaN.
  const half = (t: number) => width * Math.sin(Math.PI * clamp(t * 0.93 + 0.07) ** 0.75) ** 0.8;
  /**
   * Returns a point beside the spine: `out` away from the sky, or towards it if that is negative, and `on` further
   * along the leaf.
   */
  const beside = (t: number, out: number, on = 0): Point => {
    // The direction comes from a short step along the spine, so the leaf needs a length or a droop
    // other than 0.
    const [from, to] = [spine(t), spine(t + 0.01)];
    const step = Math.hypot(to[0] - from[0], to[1] - from[1]);
    const [dx, dy] = [(to[0] - from[0]) / step, (to[1] - from[1]) / step];
    return [from[0] - dy * sky * out + dx * on, from[1] + dx * sky * out + dy * on];
  };
  const fingers = 9;
  // The first and last points are dropped because the outline adds the root and the end itself.
  const upper = along(fingers + 1, (t) => beside(t, half(t) * 0.62)).slice(1, -1);
  // Each finger is a root near the spine and a tip pushed outwards and along the leaf. The 1 marks
  // both as corners, so `curve` leaves them sharp.
  const lower = Array.from({ length: fingers }, (_, i): Point[] => {
    const [root, tip] = [i / fingers, (i + 0.82) / fingers];
    const [rx, ry] = beside(root, -half(root) * 0.72);
    const [tx, ty] = beside(tip, -half(tip) * 1.16, width * 0.25);
    return [
      [rx, ry, 1],
      [tx, ty, 1],
    ];
  }).flat();
  const [endX, endY] = spine(1.05);
  // Runs out along the upper edge and back along the fingers. Without the reversal the outline
  // would cross itself.
  const leaf = curve([[x, y, 1], ...upper, [endX, endY, 1], ...lower.reverse()]);
  const [tipX, tipY] = spine(1);
  brush.form(leaf, {
    fill: { linear: [x, y, tipX, tipY], stops: [darker(colour, 0.28), colour, lighter(colour, 0.12)] },
    base: colour,
    depth: width * 0.6,
    shade: 0.75,
    marks: () => {
      const rib = along(13, spine);
      const under = along(13, (t) => beside(t, -width * 2.2)).reverse();
      brush.soft(polygon([...rib, ...under]), darker(colour, 0.5), 0.5, 0.8);
      brush.line(polygon(rib, false), lighter(colour, 0.55), 1.8, 0.85);
    },
  });
}

/** A coconut palm. Its crown is `lean` to the right of its foot. */
export function palm(brush: Brush, { height = 300, lean = 46, seed = 3, tone = "#4fbf4a" } = {}): void {
  const next = random(seed);
  // At t = 1 the stem is about 1 unit left of `lean`, so the crown at (lean, -height) sits on its
  // top.
  const stem = (t: number): Point => [lean * t ** 1.9 - Math.sin(t * 3) * 8, -height * t];
  const leaf = (angle: number, length: number, width: number, droop: number, colour: string, y = 0) =>
    frond(brush, 0, y, rad(angle + next() * 8 - 4), length, width, droop, colour);
  // These darker leaves come before the trunk and the nuts, so they lie behind both.
  brush.moved(lean, -height, () => {
    for (const [angle, size] of [
      [-150, 0.82],
      [-30, 0.82],
      [-115, 0.72],
      [-65, 0.74],
    ] as const)
      leaf(angle, 128 * size, 17, 66, darker(tone, 0.3), 4);
  });
  // Half the width shrinks from 17 to 10 towards the crown. The first joint gets 7 more, which
  // flares the foot to 24.
  const trunk = limb(
    along(7, (t, i): Joint => [stem(t)[0], stem(t)[1], lerp(17, 10, t ** 0.6) + (i ? 0 : 7)]),
    8,
  );
  standing(brush, () =>
    brush.form(trunk, {
      fill: { linear: [lean / 2 - 18, 0, lean / 2 + 20, 0], stops: ["#e8b078", "#c98756", "#96563e"] },
      base: "#c98756",
      depth: 11,
      marks: () => {
        for (const t of along(15, (u) => u * 0.93 + 0.07)) {
          const [x, y] = stem(t);
          brush.line(path(`M${x - 24} ${y - 4}Q${x} ${y + 7} ${x + 24} ${y - 4}`), "#7c4434", 2.6, 0.75);
          brush.line(path(`M${x - 24} ${y - 1}Q${x} ${y + 10} ${x + 24} ${y - 1}`), "#ffd9a0", 1.4, 0.5);
        }
      },
    }),
  );
  const tufts = [
    [-24, 17, -13],
    [24, 18, 13],
    [-14, 25, -7],
    [15, 24, 8],
    [-3, 19, -3],
    [7, 16, 4],
    [-20, 11, -9],
    [20, 11, 9],
  ] as const;
  // Tufts near the middle sit lower than the outer ones, so their feet follow the round front of
  // the trunk: 4.5 units down at x = -3, but 1.2 at x = 24.
  tufts.forEach(([x, tall, way], i) => {
    brush.moved(0, 5 - Math.abs(x) * 0.16, () => blade(brush, x, tall, way, lighter("#3f9a3c", i * 0.06), 6));
  });
  brush.moved(lean, -height, () => {
    for (const [x, y] of [
      [-9, 8],
      [10, 9],
      [1, 15],
    ] as const)
      brush.form(oval(x, y, 9, 9.5), { fill: "#8a4f36", depth: 6 });
    // Angle, size and droop. The flattest leaves come first, and the steep ones cover their roots
    // and the nuts.
    const front = [
      [-178, 1, 96],
      [-2, 1, 96],
      [-160, 1.08, 62],
      [-20, 1.08, 62],
      [-138, 1, 40],
      [-42, 1, 44],
      [-108, 0.82, 16],
      [-72, 0.82, 20],
    ] as const;
    for (const [angle, size, droop] of front) {
      // A negative cosine means that the leaf points left, towards the light; the others shift to
      // a cooler green.
      const lit = Math.cos(rad(angle)) < 0;
      const colour = lit ? lighter(tone, 0.16 + next() * 0.1) : mix(tone, "#1f9a6a", 0.15 + next() * 0.15);
      leaf(angle, 140 * size * (0.94 + next() * 0.12), 20, droop, colour);
    }
  });
}

export interface ConiferLook {
  readonly height?: number;
  readonly width?: number;
  readonly tiers?: number;
  readonly tone?: string;
  /** How much snow lies on it, from 0 to 1. */
  readonly snow?: number;
  readonly seed?: number;
}

const FIR_WOOD = "#9a5c3c";

/** A fir, made of ragged skirts that lie over each other. */
export function conifer(brush: Brush, look: ConiferLook = {}): void {
  const { height = 330, width = 170, tiers = 5, tone = "#2f9a72", snow = 0, seed = 1 } = look;
  const next = random(seed);
  const stem = limb([
    [0, 3, width * 0.085],
    [0, -height * 0.12, width * 0.066],
    [0, -height * 0.3, width * 0.06],
  ]);
  standing(brush, () =>
    brush.form(stem, {
      fill: {
        linear: [-width * 0.08, 0, width * 0.08, 0],
        stops: [lighter(FIR_WOOD, 0.25), FIR_WOOD, darker(FIR_WOOD, 0.35)],
      },
      base: FIR_WOOD,
      depth: 8,
    }),
  );
  for (let tier = 0; tier < tiers; tier++) {
    // The share of the way up, from 0 to 1. The maximum avoids 0 / 0 for a single tier.
    const t = tier / Math.max(1, tiers - 1);
    // Skirts overlap, and the top one ends at the full height: at t = 1 its foot is at 0.74 and
    // its top at 0.74 + 0.26 = 1.
    const foot = -height * lerp(0.12, 0.74, t ** 0.96);
    const top = foot - height * lerp(0.36, 0.26, t);
    const half = width * 0.5 * lerp(1, 0.4, t ** 0.95);
    const shake = () => (next() - 0.5) * half * 0.08;
    // Upper skirts are narrower and get fewer points: five tiers have 6, 6, 6, 5 and 4.
    const points = 6 - (t > 0.6 ? 1 : 0) - (t > 0.9 ? 1 : 0);
    const hem: Point[] = [];
    // The hem runs from right to left, with sharp tips and soft notches in turn, and sags in the
    // middle. It has one tip more than notches, hence the break.
    for (let i = 0; i <= points; i++) {
      const across = 1 - (i / points) * 2;
      const end = i === 0 || i === points;
      const dip = height * (0.03 * (1 - across * across) + (end ? -0.008 : 0.012));
      hem.push([across * half * (end ? 1.04 : 1) + shake(), foot + dip + shake() * 0.4, 1]);
      if (i === points) break;
      const notch = 1 - ((i + 0.5) / points) * 2;
      hem.push([notch * half * 0.96, foot + height * (0.03 * (1 - notch * notch) - 0.034)]);
    }
    const side = (way: number): Point[] => [
      [way * half * 0.42, lerp(top, foot, 0.4)],
      [way * half * 0.78, lerp(top, foot, 0.78)],
    ];
    const skirt = curve([[0, top, 1], ...side(1), ...hem, ...side(-1).reverse()]);
    // The lowest skirt has none below it to darken. On the others this must come before the skirt
    // itself, which then covers all but the shifted edge.
    if (tier) brush.moved(3, height * 0.022, () => brush.contact(skirt, 0.42, 4, darker(tone, 0.95)));
    brush.form(skirt, {
      fill: {
        linear: [-half, top, half * 0.8, foot],
        stops: [lighter(tone, 0.3), tone, darker(tone, 0.3)],
      },
      base: tone,
      depth: 15,
      marks: () => {
        for (let i = 0; i < 9; i++) {
          const across = next() * 1.6 - 0.8;
          const down = 0.45 + next() * 0.5;
          const needle = path(`M${across * half * down - 5} ${lerp(top, foot, down)}q3 7 8 9`);
          brush.line(needle, across < 0.1 ? lighter(tone, 0.5) : darker(tone, 0.5), 2, 0.5);
        }
        if (snow) snowCap(brush, half, top, foot, snow, tone, next);
      },
    });
  }
}

function snowCap(
  brush: Brush,
  half: number,
  top: number,
  foot: number,
  snow: number,
  tone: string,
  next: () => number,
): void {
  const side = (way: number): Point[] => [
    [way * half * 0.34, lerp(top, foot, 0.36)],
    [way * half * 0.8, lerp(top, foot, 0.66)],
    [way * half * 1.25, lerp(top, foot, 0.8)],
  ];
  // Even points hang as tongues, odd ones stay halfway down the skirt. With a `snow` of 1 the
  // tongues reach about 0.8 of the way, with 0.5 about 0.65.
  const hem = along(11, (t, i): Point => {
    const down = i % 2 ? 0.5 : 0.5 + 0.3 * snow + (next() - 0.5) * 0.12;
    return [(1 - t * 2) * half * 0.9, lerp(top, foot, down)];
  });
  const cap = curve([[0, top - 9], ...side(1), ...hem, ...side(-1).reverse()]);
  brush.moved(1.5, 4, () => brush.soft(cap, darker(tone, 0.7), 0.55, 1.5));
  brush.form(cap, {
    fill: { linear: [-half, top, half, foot], stops: ["#ffffff", "#f2f9ff", "#b9d3f5"] },
    base: "#eef6ff",
    dark: "#8fb0e8",
    depth: 9,
    line: 0,
  });
}

/** A bare trunk with bark. Its joints run from the ground up. */
export function trunk(brush: Brush, joints: readonly Joint[], colour = "#a86b45", marks = 6): void {
  const shape = limb(joints, 8);
  const [left, top, right, bottom] = shape.getBounds();
  standing(brush, () =>
    brush.form(shape, {
      fill: { linear: [left, 0, right, 0], stops: [lighter(colour, 0.22), colour, darker(colour, 0.32)] },
      base: colour,
      depth: (right - left) * 0.3,
      marks: () => {
        for (let i = 0; i < marks; i++) {
          // The remainder scatters the marks between 0.3 and 0.7 of the width without a generator:
          // 0.3, 0.67, 0.64, 0.61 and so on.
          const [x, y] = [lerp(left, right, 0.3 + ((i * 0.37) % 0.4)), lerp(top, bottom, (i + 0.5) / marks)];
          brush.line(path(`M${x} ${y - 9}q-4 9 1 18`), darker(colour, 0.5), 2.2, 0.55);
        }
      },
    }),
  );
}
