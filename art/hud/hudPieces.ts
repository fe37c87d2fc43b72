import { piece } from "../gui/piece.ts";
import type { Brush } from "../paint/Brush.ts";
import { dial, TASKS } from "../paint/badges.ts";
import { word } from "../paint/letters.ts";
import { along } from "../paint/maths.ts";
import {
  buttonBase,
  buttonCap,
  chequers,
  glassTube,
  medal,
  plate,
  rimmed,
  slab,
  tubeFilling,
  UI,
} from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { box, path, star } from "../paint/shapes.ts";
import { sign } from "../paint/signs.ts";
import type { Mesh, Picture, Point } from "../workshop.ts";

/**
 * Stored pixels for each pixel of the 1280 x 720 screen. It is high because these parts stand still all race long, so
 * players see each edge.
 */
const DENSITY = 2;

/** A part that floats over the race, painted around its bone. */
export const floating = (width: number, height: number, draw: (brush: Brush) => void): Picture =>
  piece(width, height, draw, { density: DENSITY });

export const disc = floating(90, 90, (brush) => medal(brush, 0, 0, 35));

export const taskSigns = Object.fromEntries(
  Object.entries(TASKS).map(([task, draw]) => [
    task,
    { picture: floating(70, 70, (brush) => brush.at(0, 0, 0, 0.8, () => draw(brush))) },
  ]),
);

/** A plate for a text that changes. Its left end is at its bone. */
const emptyPlate = (width: number, height: number, radius: number, draw?: (brush: Brush) => void) =>
  piece(
    width + 40,
    height + 40,
    (brush) => {
      plate(brush, slab(0, -height / 2, width, height, radius));
      draw?.(brush);
    },
    { anchor: [20, height / 2 + 20], density: DENSITY },
  );

export const taskPlate = emptyPlate(204, 56, 14);
export const speedPlate = emptyPlate(150, 40, 12);
export const lapPlate = emptyPlate(156, 56, 14, (brush) =>
  word(brush, "LAP", 43, 10, 27, { style: "ice", ink: 0.17, drop: 0.05 }),
);

export const speedDial = floating(60, 60, (brush) => brush.at(0, 0, 0, 0.78, () => dial(brush)));

export const bolt = floating(60, 60, (brush) =>
  sign(brush, "bolt", 0, 0, 42, { colour: "#ffd83f", low: "#ff8a1f" }),
);

/** The boost meter: five coins fill it, so it has five fields. */
const METER = { width: 206, height: 32, fields: 5 } as const;
const METER_FRAME = {
  width: METER.width + 40,
  height: METER.height + 40,
  anchor: [20, METER.height / 2 + 20],
  density: DENSITY,
  finish: null,
} as const;

export const meterGlass = sprite(METER_FRAME, (brush) =>
  glassTube(brush, 0, -METER.height / 2, METER.width, METER.height),
);

export const meterFields = sprite(METER_FRAME, (brush) => {
  for (const share of along(METER.fields + 1, (t) => t).slice(1, -1))
    brush.line(path(`M${share * METER.width + 2} -13L${share * METER.width - 2} 13`), "#2b1458", 2, 0.45);
});

/** Width of the filling's round end, which is never stretched. When the meter is empty, the medal hides it. */
const FILLING_END = 14;
const FILLING = METER.width + FILLING_END - 4;
/** Where the filling begins, counted from the glass. */
export const FILLING_X = -FILLING_END;

/** The filling of the meter. The game stretches the bone "fill"; the round end moves with it but keeps its shape. */
export function filling(...colours: readonly string[]): Mesh {
  const half = METER.height / 2;
  const picture = sprite(
    { width: FILLING, height: METER.height, anchor: [0, half], density: DENSITY, finish: null },
    (brush) => tubeFilling(brush, -4, -half, FILLING + 4, METER.height, 1, colours),
  );
  const body = FILLING - FILLING_END;
  const points: Point[] = [
    [0, -half],
    [body, -half],
    [FILLING, -half],
    [FILLING, half],
    [body, half],
    [0, half],
  ];
  return {
    picture,
    points,
    outline: points.length,
    triangles: [
      [0, 1, 4],
      [0, 4, 5],
      [1, 2, 3],
      [1, 3, 4],
    ],
    pull: (x): Record<string, number> => {
      const stretched = x > body ? body / x : 1;
      return { fill: stretched, meter: 1 - stretched };
    },
  };
}

const pauseShape = box(-31, -32, 62, 57, 18);
export const pauseBase = floating(100, 100, (brush) => buttonBase(brush, pauseShape, UI.gold, 6));
export const pauseCap = floating(100, 100, (brush) => {
  buttonCap(brush, pauseShape, UI.gold);
  sign(brush, "pause", 0, -4, 42);
});

/** A little road, seen from above. It begins at its bone. */
export const track = (length: number) =>
  sprite({ width: length + 100, height: 60, anchor: [50, 30], density: DENSITY, finish: null }, (brush) => {
    const road = slab(-22, -11, length + 44, 18, 8);
    plate(brush, road, { top: "#a39cb8", low: "#6d6690" });
    brush.inside(road, () => {
      for (let x = 0; x < length - 12; x += 26) brush.soft(slab(x, -4, 14, 4, 1), "#fff6e0", 0.95);
      chequers(brush, length - 9, -11, 18, 18, 3);
    });
  });

/** The empty place for the item card. */
export const socket = floating(160, 160, (brush) => {
  const shape = box(-62, -62, 124, 124, 31);
  rimmed(brush, shape, 3, "rgba(255,255,255,.85)", 1.6);
  brush.soft(shape, "#000000", 1, 0, "destination-out");
  brush.soft(shape, { linear: [0, -62, 0, 62], stops: ["rgba(92,64,200,.45)", "rgba(31,17,87,.6)"] });
  brush.inside(shape, () => brush.edge(shape, "#12063d", 0.5, 5, 4));
  brush.line(star(0, 3, 31, 16), UI.white, 4.5, 0.45);
});
