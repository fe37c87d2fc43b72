/*
 * Paints clouds, heaps and wooded hills out of many overlapping balls. Each painter joins balls
 * into one crisp outline, shades them on a layer of its own, lets `melted` blur that layer inside
 * the outline and stamps the result on the caller's brush. The layers shift their origin, so the
 * same coordinates hold on them and on the target. Random numbers are drawn in sequence from one
 * seeded source per call, so adding or moving a draw changes everything that follows it.
 */
import type { Path2D } from "@napi-rs/canvas";
import { Brush } from "./Brush.ts";
import { alpha, mix } from "./colour.ts";
import { clamp, lerp, type Point, random, smooth } from "./maths.ts";
import { box, oval, path, polygon, union } from "./shapes.ts";

/** One ball of a soft mass, such as a cloud, smoke, dust or leaves. */
export type Ball = readonly [x: number, y: number, radius: number];

/**
 * In a ball, `light` lies towards the upper left and `shade` at the rim. `middle` also serves as
 * the ground under all balls.
 */
export interface MassTones {
  readonly light: string;
  readonly middle: string;
  readonly shade: string;
}

/**
 * Sorts by the height of the centres, so that lower balls are painted later and stand in front.
 */
const below = (a: Ball, b: Ball) => a[1] - b[1];
const outline = (balls: readonly Ball[]) => union(...balls.map(([x, y, radius]) => oval(x, y, radius)));

/**
 * Paints balls that melt into one mass with a crisp outline: they are shaded one by one, blurred together and cut out.
 * Without the blur, they would look like pearls.
 */
export function heap(
  brush: Brush,
  balls: readonly Ball[],
  { light = "#fffaf0", middle = "#f3dcb8", shade = "#c99a70" }: Partial<MassTones> = {},
  { soft = 0.12, strength = 1 } = {},
): void {
  // The margin of 4 units keeps the edge of the outline off the border of the layer. The list must
  // hold at least one ball, since the minimum of nothing is infinite.
  const left = Math.min(...balls.map(([x, , r]) => x - r)) - 4;
  const right = Math.max(...balls.map(([x, , r]) => x + r)) + 4;
  const top = Math.min(...balls.map(([, y, r]) => y - r)) - 4;
  const foot = Math.max(...balls.map(([, y, r]) => y + r)) + 4;
  // The blur follows the mean radius: with a `soft` of 0.12, balls of radius 20 are blurred by 2.4
  // units.
  const size = balls.reduce((sum, [, , r]) => sum + r, 0) / balls.length;
  const layer = () => new Brush(right - left, foot - top, brush.zoom, -left, -top);
  const whole = outline(balls);
  const inner = layer();
  inner.soft(whole, middle);
  // The balls are painted in the order given, so the caller decides which ones lie in front.
  for (const [x, y, r] of balls)
    inner.soft(oval(x, y, r), {
      radial: [x - r * 0.4, y - r * 0.5, r * 0.1, x - r * 0.1, y - r * 0.1, r * 1.15],
      stops: [
        [0, light],
        [0.45, light],
        [0.78, middle],
        [1, shade],
      ],
    });
  brush.ctx.save();
  // Multiplying keeps an opacity that the caller has already set. It applies to the finished
  // picture, so overlapping balls don't show through each other.
  brush.ctx.globalAlpha *= strength;
  brush.stamp(melted(layer(), whole, middle, inner, size * soft));
  brush.ctx.restore();
}

/** Paints the inner picture, blurred, inside a crisp outline. */
function melted(onto: Brush, outline: Path2D, ground: string, inner: Brush, blur: number): Brush {
  // The ground gives the sheet its sharp edge. "source-atop" then keeps that opacity, so the
  // blurred picture can't spill out, and where it thins towards the edge the ground shows instead
  // of a gap.
  onto.soft(outline, ground);
  onto.ctx.save();
  onto.ctx.globalCompositeOperation = "source-atop";
  onto.blur(blur);
  onto.stamp(inner);
  onto.ctx.restore();
  return onto;
}

interface CloudLook extends Partial<MassTones> {
  readonly seed?: number;
  /** Where its highest tower is, from 0 (left) to 1. */
  readonly peak?: number;
  /** Its height, as a share of its width. */
  readonly height?: number;
  readonly strength?: number;
}

/** A fair-weather cloud with a flat foot. (x, y) is the middle of its foot. */
export function cloud(brush: Brush, x: number, y: number, width: number, look: CloudLook = {}): void {
  const { seed = 1, peak = 0.42, height = 0.3, strength = 1 } = look;
  const { light = "#ffffff", middle = "#c6d8fe", shade = "#8fabf0" } = look;
  const next = random(seed);
  // Returns 0 at both ends and the full rise at `peak`. With a peak of 0.42, both 0.21 and 0.71
  // are halfway up their side, so each passes 0.5 to `smooth`.
  const rise = (across: number) =>
    smooth(clamp(across < peak ? across / peak : (1 - across) / (1 - peak))) ** 0.8;
  const towers: Ball[] = [];
  for (let across = 0.05; across < 0.95; ) {
    const up = rise(across);
    const radius = width * (0.04 + 0.07 * up) * (0.75 + next() * 0.5);
    towers.push([x + (across - 0.5) * width, y - up * width * height + radius * 0.5, radius]);
    // The step depends on the tower just made, 1.25 of its radii, so that neighbours overlap. At
    // full rise and a width of 100, a radius is between 8.25 and 13.75.
    across += (radius / width) * 1.25;
  }
  const knobs = towers.flatMap(([tx, ty, tr]): Ball[] =>
    Array.from({ length: 7 }, (_, i) => {
      // The angles go from -0.08π to at most -0.896π, so the knobs sit only on the upper rim of a
      // tower.
      const angle = -Math.PI * (0.08 + (0.84 * (i + next() * 0.8)) / 7);
      const radius = tr * (0.22 + next() * 0.26);
      // A knob sticks out of its tower by 0.65 of its own radius.
      const far = tr - radius * 0.35;
      return [tx + Math.cos(angle) * far, ty + Math.sin(angle) * far, radius];
    }),
  );
  // These balls only add shading inside: they are left out of the outline, so they can't change
  // the silhouette.
  const body: Ball[] = [];
  for (let i = 0; i < 46; i++) {
    const across = 0.06 + next() * 0.88;
    const up = rise(across);
    if (up < 0.15) continue;
    const radius = width * (0.022 + 0.035 * next() + 0.02 * up);
    body.push([x + (across - 0.5) * width, y - next() * up * width * height * 0.92, radius]);
  }
  // The towers run from left to right, so the two corners on the ground close the polygon, which
  // fills the space below them.
  const foot: Point[] = [...towers, [x + width * 0.45, y, 0], [x - width * 0.45, y, 0]];
  const whole = union(outline([...towers, ...knobs]), polygon(foot.map(([px, py]): Point => [px, py])));
  // The sheet reaches 0.7 widths above the foot and 0.2 below it. A cloud that rises higher would
  // be cut off.
  const layer = (density: number) =>
    new Brush(width * 1.4, width * 0.9, density, -x + width * 0.7, -y + width * 0.7);

  // Half the density is enough here, because the blur removes fine detail anyway.
  const inner = layer(brush.zoom / 2);
  inner.soft(whole, middle);
  // Large balls come forward: one at y = -20 with radius 10 counts as -14 and covers one at -18
  // with radius 2, which counts as -16.8.
  const front = (ball: Ball) => ball[1] + ball[2] * 0.6;
  for (const [bx, by, r] of [...towers, ...body, ...knobs].sort((a, b) => front(a) - front(b))) {
    // Rims are darkest at the foot and fade to `middle` at the full height of the cloud.
    const far = mix(shade, middle, clamp((y - by) / (width * height)));
    inner.soft(oval(bx, by, r), {
      radial: [bx - r * 0.45, by - r * 0.55, r * 0.1, bx - r * 0.15, by - r * 0.18, r * 1.2],
      stops: [
        [0, light],
        [0.42, light],
        [0.8, mix(light, far, 0.55)],
        [1, far],
      ],
    });
  }
  const sheet = melted(layer(brush.zoom), whole, middle, inner, width * 0.0065);
  sheet.ctx.globalCompositeOperation = "source-atop";
  // Some balls are lit again after the blur, so that a few edges stay sharp. Their light fades to
  // nothing towards the lower right and leaves no second rim.
  const crisp = [...towers.filter((_, i) => i % 2), ...body.filter((_, i) => i % 5 === 0)].sort(below);
  for (const [bx, by, r] of crisp)
    sheet.soft(
      oval(bx, by, r),
      {
        linear: [bx - r * 0.5, by - r, bx + r * 0.25, by + r * 0.35],
        stops: [
          [0, alpha(light, 0.95)],
          [0.4, alpha(light, 0.5)],
          [1, alpha(light, 0)],
        ],
      },
      0.8,
    );
  sheet.soft(oval(x + width * 0.05, y + width * 0.02, width * 0.5, width * 0.06), shade, 0.5, width * 0.025);
  // Erases the lower part with a short ramp, which makes the flat foot. Only the opacity of the
  // gradient counts, and this must come last, or later paint would miss the cut.
  sheet.ctx.globalCompositeOperation = "destination-out";
  sheet.soft(box(x - width, y - width * 0.06, 2 * width, width, 0), {
    linear: [0, y - width * 0.06, 0, y - width * 0.003],
    stops: ["rgba(0,0,0,0)", "rgba(0,0,0,1)"],
  });
  brush.ctx.save();
  brush.ctx.globalAlpha *= strength;
  brush.stamp(sheet);
  brush.ctx.restore();
}

interface WoodsLook extends MassTones {
  readonly seed?: number;
  /** Mean size of a tree's crown. */
  readonly crown: number;
  /** The colour into which distant woods fade, and how much. */
  readonly haze?: string;
  readonly fade?: number;
}

/** A wooded hill from `left` to `right` and down to `foot`. `height` returns how high it is at each x. */
export function woods(
  brush: Brush,
  left: number,
  right: number,
  foot: number,
  height: (x: number) => number,
  look: WoodsLook,
): void {
  const { crown, light, middle, shade, haze = "#d8f2f4", fade = 0.5, seed = 1 } = look;
  const next = random(seed);
  const ridge: Ball[] = [];
  const slope: Ball[] = [];
  // Starts and ends a crown beyond the hill, so that trees cut by the border fill both edges.
  // `crown` must be above 0, or x would never advance.
  for (let x = left - crown; x < right + crown; x += crown * (0.9 + next() * 0.6)) {
    const top = height(x);
    ridge.push([x, top + crown * 0.3, crown * (0.75 + next() * 0.6)]);
    for (let y = top + crown * 0.9; y < foot + crown; y += crown * 0.95)
      slope.push([x + (next() - 0.5) * crown * 2, y + (next() - 0.5) * crown, crown * (0.6 + next() * 0.7)]);
  }
  // A ridge ball has a radius of at most 1.35 crowns, so two crowns above the highest centre leave
  // room for it.
  const top = Math.min(...ridge.map(([, y]) => y)) - 2 * crown;
  const line = ridge.map(([x, y]) => `${x} ${y}`).join("L");
  const whole = union(outline(ridge), path(`M${left - crown} ${foot}L${line}L${right + crown} ${foot}Z`));
  const layer = () => new Brush(right - left, foot - top, brush.zoom, -left, -top);
  const inner = layer();
  inner.soft(whole, middle);
  for (const [x, y, r] of [...ridge, ...slope].sort(below)) {
    // One tone per tree sets both its light and its dark side, so that neighbours differ.
    const tone = next();
    const lit = mix(light, middle, tone * 0.75);
    inner.soft(oval(x, y, r, r * 0.86), {
      radial: [x - r * 0.4, y - r * 0.5, r * 0.08, x - r * 0.1, y - r * 0.1, r * 1.12],
      stops: [
        [0, lit],
        [0.35, lit],
        [0.75, mix(middle, shade, 0.2 + tone * 0.3)],
        [1, shade],
      ],
    });
  }
  const sheet = melted(layer(), whole, middle, inner, crown * 0.07);
  // Even the top gets some haze: a `fade` of 0.5 gives 0.175 there and 0.5 at the foot.
  sheet.soft(
    box(left, top, right - left, foot - top, 0),
    { linear: [0, top + crown, 0, foot], stops: [alpha(haze, fade * 0.35), alpha(haze, fade)] },
    1,
    0,
    "source-atop",
  );
  brush.stamp(sheet);
}

/** Returns balls that fill an oval, first along its rim, then inside. For `heap` and `leaves`. */
export function crown(
  x: number,
  y: number,
  radiusX: number,
  radiusY: number,
  { count = 12, size = 0.34, seed = 1 } = {},
): Ball[] {
  const next = random(seed);
  const radius = Math.min(radiusX, radiusY) * size;
  const balls: Ball[] = [];
  for (let i = 0; i < count; i++) {
    const angle = (i / count) * Math.PI * 2 + next() * 0.3;
    balls.push([
      x + Math.cos(angle) * (radiusX - radius * 0.8),
      y + Math.sin(angle) * (radiusY - radius * 0.8),
      radius * lerp(0.85, 1.2, next()),
    ]);
  }
  // A `count` of 12 adds 20 inner balls to the 12 on the rim.
  for (let i = 0; i < count * 1.6; i++) {
    const angle = next() * Math.PI * 2;
    // The square root spreads the balls evenly over the area. Without it, they would crowd round
    // the middle.
    const far = Math.sqrt(next()) * 0.72;
    balls.push([
      x + Math.cos(angle) * radiusX * far,
      y + Math.sin(angle) * radiusY * far,
      radius * lerp(0.8, 1.3, next()),
    ]);
  }
  // `heap` paints in list order, so sorting here puts the lower balls in front.
  return balls.sort(below);
}
