import { Path2D } from "@napi-rs/canvas";
import { along, clamp, item, lerp, type Point, TURN } from "./maths.ts";

export { Path2D };

/** A shape written as an SVG path. */
export const path = (commands: string) => new Path2D(commands);

export function oval(x: number, y: number, radiusX: number, radiusY = radiusX, turn = 0): Path2D {
  const shape = new Path2D();
  shape.ellipse(x, y, radiusX, radiusY, turn, 0, TURN);
  return shape;
}

/** A rounded box. (x, y) is its upper left corner. A list of four radii begins there and runs clockwise. */
export function box(
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number | number[] = 6,
): Path2D {
  const shape = new Path2D();
  shape.roundRect(x, y, width, height, radius);
  return shape;
}

/** A rounded box. (x, y) is its middle. */
export const plaque = (x: number, y: number, width: number, height: number, radius = 6) =>
  box(x - width / 2, y - height / 2, width, height, radius);

export function polygon(points: readonly Point[], closed = true): Path2D {
  const shape = new Path2D();
  points.forEach(([x, y], i) => {
    if (i) shape.lineTo(x, y);
    else shape.moveTo(x, y);
  });
  if (closed) shape.closePath();
  return shape;
}

export function star(x: number, y: number, outer: number, inner: number, tips = 5, turn = 0): Path2D {
  return polygon(
    along(
      tips * 2,
      (t, i): Point => {
        const angle = t * TURN - Math.PI / 2 + turn;
        const radius = i % 2 ? inner : outer;
        return [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius];
      },
      true,
    ),
  );
}

export function union(...shapes: Path2D[]): Path2D {
  const whole = new Path2D();
  for (const shape of shapes) whole.addPath(shape);
  return whole;
}

/** A smooth line through all points. With a `tension` of 0 it is straight, with 1 very round. */
export function curve(points: readonly Point[], closed = true, tension = 0.5): Path2D {
  const shape = new Path2D();
  const count = points.length;
  const at = (i: number) => item(points, closed ? i : clamp(i, 0, count - 1));
  const pull = tension / 3;
  shape.moveTo(at(0)[0], at(0)[1]);
  for (let i = 0; i < (closed ? count : count - 1); i++) {
    const [before, from, to, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    const leave = from[2] ? 0 : pull;
    const arrive = to[2] ? 0 : pull;
    shape.bezierCurveTo(
      from[0] + (to[0] - before[0]) * leave,
      from[1] + (to[1] - before[1]) * leave,
      to[0] - (after[0] - from[0]) * arrive,
      to[1] - (after[1] - from[1]) * arrive,
      to[0],
      to[1],
    );
  }
  if (closed) shape.closePath();
  return shape;
}

/** Returns the points along an open `curve`: `steps` for each section between two points. */
export function trace(points: readonly Point[], steps = 8, tension = 1): Point[] {
  const at = (i: number) => item(points, clamp(i, 0, points.length - 1));
  const pull = tension / 3;
  return points.slice(1).flatMap((to, i) => {
    const [before, from, after] = [at(i - 1), at(i), at(i + 2)];
    return Array.from({ length: steps }, (_, step): Point => {
      const t = step / steps;
      const bend = (axis: 0 | 1) => {
        const leave = from[axis] + (to[axis] - before[axis]) * pull;
        const arrive = to[axis] - (after[axis] - from[axis]) * pull;
        const u = 1 - t;
        return u ** 3 * from[axis] + 3 * u * u * t * leave + 3 * u * t * t * arrive + t ** 3 * to[axis];
      };
      return [bend(0), bend(1)];
    });
  });
}

/** A joint of a limb: its middle, and half the limb's width there. */
export type Joint = readonly [x: number, y: number, halfWidth: number];

function spline(joints: readonly Joint[], steps: number): Joint[] {
  const last = joints.length - 1;
  const at = (i: number) => item(joints, clamp(i, 0, last));
  const line: Joint[] = [];
  for (let i = 0; i < last; i++) {
    const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    for (let step = 0; step < steps; step++) {
      const t = step / steps;
      const on = (k: 0 | 1 | 2) =>
        0.5 *
        (2 * b[k] +
          (c[k] - a[k]) * t +
          (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k]) * t * t +
          (3 * b[k] - a[k] - 3 * c[k] + d[k]) * t * t * t);
      line.push([on(0), on(1), on(2)]);
    }
  }
  line.push(at(last));
  return line;
}

/** A tapered shape with round ends, such as an arm, a tail, a trunk or a bent pipe. */
export function limb(joints: readonly Joint[], steps = 14): Path2D {
  const spine = spline(joints, steps);
  const last = spine.length - 1;
  const at = (i: number) => item(spine, clamp(i, 0, last));
  const left: Point[] = [];
  const right: Point[] = [];
  spine.forEach(([x, y, width], i) => {
    const [from, to] = [at(i - 1), at(i + 1)];
    const length = Math.hypot(to[0] - from[0], to[1] - from[1]) || 1;
    const half = Math.max(0.01, width);
    const across = ((to[1] - from[1]) / length) * half;
    const up = ((to[0] - from[0]) / length) * half;
    left.push([x + across, y - up]);
    right.push([x - across, y + up]);
  });
  const cap = (end: Joint, inner: Joint): Point[] => {
    const start = Math.atan2(end[1] - inner[1], end[0] - inner[0]) - Math.PI / 2;
    return along(9, (t): Point => {
      const angle = start + Math.PI * t;
      return [end[0] + Math.cos(angle) * end[2], end[1] + Math.sin(angle) * end[2]];
    }).slice(1, -1);
  };
  return polygon([...left, ...cap(at(last), at(last - 1)), ...right.reverse(), ...cap(at(0), at(1))]);
}

/** Returns the points of a rubber band that is stretched round all points (their convex hull). */
export function hull(points: readonly Point[]): Point[] {
  const sorted = [...points].sort((a, b) => a[0] - b[0] || a[1] - b[1]);
  const bends = (o: Point, a: Point, b: Point) =>
    (a[0] - o[0]) * (b[1] - o[1]) - (a[1] - o[1]) * (b[0] - o[0]) <= 0;
  const half = (list: readonly Point[]) => {
    const chain: Point[] = [];
    for (const point of list) {
      while (chain.length > 1 && bends(item(chain, -2), item(chain, -1), point)) chain.pop();
      chain.push(point);
    }
    chain.pop();
    return chain;
  };
  return [...half(sorted), ...half(sorted.reverse())];
}

/** A round shape with `lumps` soft bulges along its edge, such as a woolly tail or a pompon. */
export function puff(radius: number, lumps: number, bulge = 0.16): Path2D {
  const shape = new Path2D();
  for (let i = 0; i <= lumps; i++) {
    const angle = (i / lumps) * TURN;
    const middle = angle - TURN / lumps / 2;
    const far = radius * (1 + bulge * 2.2);
    const [x, y] = [Math.cos(angle) * radius, Math.sin(angle) * radius];
    if (i) shape.quadraticCurveTo(Math.cos(middle) * far, Math.sin(middle) * far, x, y);
    else shape.moveTo(x, y);
  }
  shape.closePath();
  return shape;
}

/** The point at t between two points. */
export const between = (a: Point, b: Point, t: number): Point => [lerp(a[0], b[0], t), lerp(a[1], b[1], t)];

/** Reads points from a text such as "-40 0!, -52 -90, 0 -130". A "!" makes a corner for `curve`. */
export const points = (text: string): Point[] =>
  text.split(",").map((point): Point => {
    const [x = 0, y = 0] = numbers(point);
    return [x, y, point.includes("!") ? 1 : 0];
  });

const numbers = (text: string) => text.trim().split(/\s+/).map(Number.parseFloat);

/** A smooth closed outline from a text that `points` can read. */
export const outline = (text: string, tension = 0.5): Path2D => curve(points(text), true, tension);

/** A limb from a text with its joints, such as "0 8 40, -6 -70 22". */
export const tube = (text: string): Path2D =>
  limb(
    text.split(",").map((joint): Joint => {
      const [x = 0, y = 0, half = 0] = numbers(joint);
      return [x, y, half];
    }),
    8,
  );
