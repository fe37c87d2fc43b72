import type { Path2D } from "@napi-rs/canvas";
import { type Brush, downwards } from "./Brush.ts";
import { darker, lighter } from "./colour.ts";
import { halo } from "./lights.ts";
import { along, item, lerp, type Point, type Spot } from "./maths.ts";
import { Rig } from "./Rig.ts";
import { oval } from "./shapes.ts";

/** A wall in space. Places on it are (along, up) in units, from its lower left corner. */
export class Wall {
  readonly outline: Path2D;

  constructor(
    private readonly brush: Brush,
    private readonly rig: Rig,
    private readonly place: (along: number, up: number) => Spot,
    readonly colour: string,
    corners: readonly Point[],
  ) {
    this.outline = this.shape(corners);
  }

  shape(points: readonly Point[], closed = true): Path2D {
    return this.rig.face(
      points.map(([x, y]) => this.place(x, y)),
      closed,
    );
  }

  /** An upright opening. Its top is round if `arch` is given. */
  opening(x: number, y: number, width: number, height: number, arch = 0): Path2D {
    const top = arch
      ? along(11, (t): Point => {
          const angle = Math.PI * (1 - t);
          return [x + width * (0.5 + Math.cos(angle) / 2), y + height + Math.sin(angle) * arch];
        })
      : ([
          [x, y + height],
          [x + width, y + height],
        ] as const);
    return this.shape([[x, y], ...top, [x + width, y]]);
  }

  /** The lines between boards, which are upright or, if `lying`, level. */
  boards(x0: number, x1: number, y0: number, y1: number, count: number, lying = false): void {
    const colour = darker(this.colour, 0.45);
    for (const t of along(count + 1, (u) => u).slice(1, -1)) {
      const [x, y] = [lerp(x0, x1, t), lerp(y0, y1, t)];
      const ends: Point[] = lying
        ? [
            [x0, y],
            [x1, y],
          ]
        : [
            [x, y0],
            [x, y1],
          ];
      this.brush.inside(this.outline, () => this.brush.line(this.shape(ends, false), colour, 1.7, 0.55));
    }
  }

  window(
    x: number,
    y: number,
    width: number,
    height: number,
    { frame = "#fff1d0", glass = "#5b3f7c", arch = 0, lit = "" } = {},
  ): void {
    const { brush } = this;
    const shape = this.opening(x, y, width, height, arch);
    const bars = (colour: string) => {
      const upright: Point[] = [
        [x + width / 2, y],
        [x + width / 2, y + height + arch],
      ];
      const lying: Point[] = [
        [x, y + height / 2],
        [x + width, y + height / 2],
      ];
      for (const bar of [upright, lying]) brush.line(this.shape(bar, false), colour, 2.6);
    };
    brush.form(shape, {
      fill: lit || downwards(shape, lighter(glass, 0.35), glass, darker(glass, 0.2)),
      base: lit || glass,
      lineColour: frame,
      line: 3.6,
      depth: 6,
    });
    bars(frame);
    if (!lit) return;
    const [left, top, right, bottom] = shape.getBounds();
    brush.shine(() => {
      brush.soft(shape, downwards(shape, "#fff7c4", lit));
      bars(darker(lit, 0.45));
      halo(brush, (left + right) / 2, (top + bottom) / 2, Math.max(width, height) * 1.5, lit, 0.5);
    });
  }

  door(
    x: number,
    y: number,
    width: number,
    height: number,
    { colour = "#2aa7b8", frame = "#fff1d0", arch = 0 } = {},
  ): void {
    const { brush } = this;
    brush.form(this.opening(x, y, width, height, arch), {
      fill: colour,
      lineColour: frame,
      line: 3.6,
      depth: 8,
      marks: () => {
        for (const t of [0.25, 0.5, 0.75]) {
          const seam: Point[] = [
            [x + width * t, y],
            [x + width * t, y + height + arch],
          ];
          brush.line(this.shape(seam, false), darker(colour, 0.5), 1.7, 0.6);
        }
      },
    });
    const [knobX, knobY] = this.rig.project(this.place(x + width * 0.8, y + height * 0.48));
    brush.form(oval(knobX, knobY, 2.8), { fill: "#ffd95a", line: 0.9, depth: 2 });
  }
}

interface HouseLook {
  /** Above 0 the right side is visible, below 0 the left one. */
  readonly yaw?: number;
  /** Half the gable's width, the length of the house, the height of its walls, and that of the roof above them. */
  readonly half?: number;
  readonly length?: number;
  readonly height?: number;
  readonly rise?: number;
  /** How high its floor is above the ground. */
  readonly base?: number;
  readonly wall?: string;
  readonly roof?: string;
  readonly trim?: string;
  /** True if the roof bends halfway down, as on barns. */
  readonly isBarn?: boolean;
  /** How many rows of shingles the roof has. */
  readonly rows?: number;
  /** How far the roof reaches beyond the walls, and half its thickness. */
  readonly eaves?: number;
  readonly thick?: number;
  /** Paint windows, doors and boards onto the walls. */
  readonly front?: (wall: Wall) => void;
  readonly side?: (wall: Wall) => void;
}

/** A house with a gable. The gable faces the viewer, and one long side is visible. */
export function house(brush: Brush, look: HouseLook = {}): Rig {
  const { yaw = 0.5, half = 92, length = 170, height = 120, rise = 80, base = 0, rows = 5 } = look;
  const { wall = "#ff8f6b", roof = "#c8553d", trim = "#fff1d0", isBarn = false } = look;
  const { eaves = 22, thick = 7 } = look;
  const overhang = eaves + 4;
  const ridge = height + rise;
  const seen = yaw > 0 ? 1 : -1;
  const rig = new Rig({ yaw, pivot: [0, 0, length / 2] });

  const sideCorners: Point[] = [
    [0, base],
    [length, base],
    [length, height],
    [0, height],
  ];
  const sideColour = darker(wall, yaw > 0 ? 0.24 : 0.05);
  const side = new Wall(brush, rig, (x, y) => [seen * half, y, x], sideColour, sideCorners);
  brush.form(side.outline, { fill: side.colour, depth: 12, shade: 0.7 });
  look.side?.(side);

  // The outline of the roof from its ridge down to the eaves, as (distance from the middle, height).
  const eavesDrop = isBarn ? 0.7 : rise / half;
  const bend: Point[] = isBarn ? [[half * 0.62, height + rise * 0.68]] : [];
  const roofLine: Point[] = [[0, ridge], ...bend, [half + eaves, height - eaves * eavesDrop]];
  const gable: Point[] = [
    [-half, base],
    [half, base],
    [half, height],
    ...bend,
    [0, ridge],
    ...bend.map(([x, y]): Point => [-x, y]),
    [-half, height],
  ];
  const front = new Wall(brush, rig, (x, y) => [x, y, -0.5], wall, gable);
  brush.form(front.outline, { fill: wall, depth: 14, shade: 0.75 });
  look.front?.(front);

  const [near, far] = [-overhang, length + overhang * 0.6];
  const slopes = roofLine.slice(1).map((low, i) => ({ high: item(roofLine, i), low }));
  for (const { high, low } of slopes.toReversed()) {
    const onRoof = (down: number, z: number): Spot => [
      seen * lerp(high[0], low[0], down),
      lerp(high[1], low[1], down) + thick,
      z,
    ];
    const colour = seen > 0 ? darker(roof, 0.14) : lighter(roof, 0.08);
    brush.form(rig.face([onRoof(0, near), onRoof(0, far), onRoof(1, far), onRoof(1, near)]), {
      fill: colour,
      depth: 12,
      marks: () => {
        for (const down of along(rows + 1, (t) => t).slice(1, -1)) {
          const hem = along(25, (t, i) =>
            onRoof(down + ((i % 2 ? 0.5 : -0.1) / rows) * 0.32, lerp(near, far, t)),
          );
          brush.line(rig.face(hem, false), darker(colour, 0.48), 2, 0.6);
        }
      },
    });
  }
  for (const way of [-seen, seen])
    for (const { high, low } of slopes.toReversed()) {
      const verge = rig.body(
        [way * high[0], high[1] + thick * 0.4, near, thick],
        [way * low[0], low[1] + thick * 0.4, near, thick * 0.92],
      );
      brush.form(verge, { fill: trim, depth: 6 });
    }
  return rig;
}

/** A striped awning on a wall. It runs from `from` to `to` along the wall and hangs from the height `up`. */
export function awning(
  brush: Brush,
  rig: Rig,
  from: number,
  to: number,
  up: number,
  colours: readonly string[] = ["#ff4f5e", "#ffffff"],
  { stripes = 6, drop = 24, out = 28 } = {},
): void {
  for (let i = 0; i < stripes; i++) {
    const [x0, x1] = [lerp(from, to, i / stripes), lerp(from, to, (i + 1) / stripes)];
    const cloth: Spot[] = [
      [x0, up, -2],
      [x1, up, -2],
      [x1, up - drop, -out],
      [(x0 + x1) / 2, up - drop - 5, -out - 1],
      [x0, up - drop, -out],
    ];
    brush.form(rig.face(cloth), { fill: item(colours, i), line: 1, depth: 4, shade: 0.6 });
  }
}
