import { type Brush, downwards } from "../paint/Brush.ts";
import { darker, lighter } from "../paint/colour.ts";
import { along, type Spot, TURN } from "../paint/maths.ts";
import type { Rig } from "../paint/Rig.ts";

export interface Wheel {
  readonly x: number;
  readonly y?: number;
  readonly z: number;
  readonly radius: number;
  /** Half its width. */
  readonly half: number;
  readonly hub: string;
  /** How far a front wheel is turned to the side, in radians. */
  readonly steer?: number;
  readonly tyre?: string;
  readonly tread?: "chevrons" | "blocks" | "slick";
}

/** How many chevrons there are round half a tyre. After a turn by one of them, the tyre looks the same again. */
const CHEVRONS = 11;
/** The rounded shoulder of a tyre, as pairs of shares: how far out along the axle, and the radius there. */
const SHOULDER = [
  [0.5, 0.995],
  [0.7, 0.97],
  [0.84, 0.93],
  [0.93, 0.87],
  [0.985, 0.8],
  [1, 0.72],
] as const;

/** Paints a wheel. `spin` rolls it on towards the next chevron, from 0 to 1. */
export function paintWheel(brush: Brush, rig: Rig, wheel: Wheel, spin: number): void {
  const { x, y = wheel.radius, z, radius, half, hub, steer = 0, tyre = "#3b3358" } = wheel;
  const [cos, sin] = [Math.cos(steer), Math.sin(steer)];
  /**
   * Returns a point `out` from the middle of the wheel along its axle. `angle` begins at the rearmost point and goes
   * upwards.
   */
  const spot = (out: number, angle: number, far = radius): Spot => {
    const back = -far * Math.cos(angle);
    return [x + out * cos + back * sin, y + far * Math.sin(angle), z - out * sin + back * cos];
  };
  const ring = (out: number, far: number) => along(56, (t) => spot(out, t * TURN, far), true);
  const body = rig.span([
    ...ring(0, radius),
    ...SHOULDER.flatMap(([across, far]) => [
      ...ring(half * across, radius * far),
      ...ring(-half * across, radius * far),
    ]),
  ]);
  brush.form(body, {
    fill: downwards(
      body,
      [0, lighter(tyre, 0.52)],
      [0.22, lighter(tyre, 0.24)],
      [0.55, lighter(tyre, 0.06)],
      [1, darker(tyre, 0.22)],
    ),
    base: tyre,
    lineColour: "#1d1230",
    depth: radius * 0.5,
    shade: 0.8,
    marks: () => paintTread(brush, rig, wheel, spot, spin),
  });
  for (const side of [-1, 1]) {
    const out = side * half;
    if (rig.facing(spot(out, 0, 0), [side * cos, 0, -side * sin]) < 0.15) continue;
    brush.form(rig.span(ring(out, radius * 0.82)), {
      fill: lighter(tyre, 0.12),
      lineColour: "#2a2142",
      line: 0.6,
      depth: radius * 0.25,
      shade: 0.7,
    });
    const rim = rig.span(ring(out * 1.02, radius * 0.6));
    brush.form(rim, { fill: hub, depth: radius * 0.2, line: 1 });
    brush.form(rig.span(ring(out * 0.86, radius * 0.47)), {
      fill: darker(hub, 0.4),
      depth: radius * 0.2,
      line: 0.3,
      shade: 0.6,
    });
    for (const t of along(5, (u) => u, true)) {
      const angle = (t + spin / 5) * TURN;
      const spoke = rig.face([spot(out * 0.95, angle, radius * 0.1), spot(out, angle, radius * 0.52)], false);
      brush.inside(rim, () => brush.line(spoke, lighter(hub, 0.25), radius * 0.15));
    }
    brush.form(rig.span(ring(out * 1.06, radius * 0.2)), {
      fill: lighter(hub, 0.5),
      depth: radius * 0.1,
      line: 0.7,
    });
  }
}

function paintTread(
  brush: Brush,
  rig: Rig,
  { half, radius, tread = "chevrons" }: Wheel,
  spot: (out: number, angle: number) => Spot,
  spin: number,
): void {
  for (let i = -CHEVRONS; i < CHEVRONS; i++) {
    const angle = ((i + spin) / CHEVRONS) * Math.PI;
    if (angle > 1.3 || angle < -1.12) continue;
    const groove = (points: readonly (readonly [out: number, up: number])[]) => {
      const line = (lift: number) =>
        rig.face(
          points.map(([out, up]) => spot(half * out, angle + up - lift)),
          false,
        );
      brush.line(line(0), "#1a102b", radius * 0.12, tread === "slick" ? 0.35 : 0.85);
      brush.line(line(0.09), "#a79fd0", radius * 0.035, 0.5);
    };
    if (tread === "slick")
      groove([
        [-1.05, 0],
        [1.05, 0],
      ]);
    else if (tread === "blocks") {
      const shift = i % 2 ? 0 : 0.14;
      groove([
        [-1.05, shift],
        [-0.2, shift],
      ]);
      groove([
        [0.2, 0.14 - shift],
        [1.05, 0.14 - shift],
      ]);
    } else
      for (const side of [-1, 1])
        groove([
          [side * 1.05, 0.13],
          [side * 0.55, 0.1],
          [side * 0.1, -0.1],
        ]);
  }
}
