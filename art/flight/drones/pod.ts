import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { type Point, SIDES } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import type { Bone, BoneTracks, Slot } from "../../workshop.ts";
import { strut } from "../planes/parts.ts";
import { shadowOf } from "../shadow.ts";
import { sheet } from "../tin.ts";

/** A little machine that flies beside the plane. Its nose points up, and it is about 90 pixels wide. */
export interface Pod {
  readonly colour: string;
  readonly trim: string;
  readonly width: number;
  readonly height: number;
  /** Paints markings on top of the hull. */
  readonly marks?: (brush: Brush) => void;
  /**
   * Guns by the names of their bones. They are painted pointing to the right, which is 0 degrees in the game, but built
   * in pointing up.
   */
  readonly guns?: Readonly<Record<string, Gun>>;
}

interface Gun {
  readonly at: Point;
  paint(brush: Brush): void;
}

function hull(brush: Brush, { colour, trim, width, height, marks }: Pod): void {
  strut(brush, `M${-width - 12} 2L0 4L${width + 12} 2`, 4.4);
  const sting = curve([
    [-5, height - 5],
    [0, height - 9],
    [5, height - 5],
    [4, height + 8],
    [-4, height + 8],
  ]);
  brush.form(sting, { fill: trim, depth: 3 });
  const body = curve([
    [0, -height],
    [width, -height * 0.4],
    [width, height * 0.5],
    [0, height],
    [-width, height * 0.5],
    [-width, -height * 0.4],
  ]);
  sheet(brush, body, colour, {
    depth: 8,
    marks: () => {
      for (const y of [-2, 9])
        brush.soft(path(`M-40 ${y}Q0 ${y + 9} 40 ${y}V${y + 5}Q0 ${y + 14} -40 ${y + 5}Z`), trim);
    },
  });
  marks?.(brush);
}

/** A fan under glass. */
function fan(brush: Brush): void {
  brush.soft(oval(0, 0, 15), "#e2f6ff", 0.75);
  brush.line(oval(0, 0, 15), INK, 3.4);
  brush.line(oval(0, 0, 14), "#ffffff", 1.4);
  brush.line(path("M-12 0H12"), "#8f7fd0", 5);
  brush.soft(oval(0, 0, 3.4), "#ffce3a");
}

/** Returns all parts of a pod. They hang on the bone `on`. */
export function podParts(pod: Pod, on: string) {
  const { guns = {}, width } = pod;
  const room = 110;
  const bones: Record<string, Bone> = { body: { on } };
  for (const side of SIDES) {
    const name = side < 0 ? "leftFan" : "rightFan";
    bones[`${name}Tilt`] = { on: "body", x: side * (width + 14), scaleY: 0.5 };
    bones[name] = { on: `${name}Tilt` };
  }
  for (const [
    name,
    {
      at: [x, y],
    },
  ] of Object.entries(guns))
    bones[name] = { on: "body", x, y, rotate: -90 };
  const slots: Slot[] = [
    ...Object.entries(guns).map(
      ([name, gun]): Slot => ({
        name,
        picture: sprite({ width: room, height: room, density: 2 }, gun.paint),
      }),
    ),
    { name: "body", picture: sprite({ width: room, height: room, density: 2 }, (brush) => hull(brush, pod)) },
    ...["leftFan", "rightFan"].map(
      (name): Slot => ({
        name,
        picture: sprite({ width: 40, height: 40, density: 2, finish: null }, fan),
      }),
    ),
  ];
  /** Turns the fans for this many seconds. */
  const spin = (seconds: number): Record<string, BoneTracks> => {
    const rotate = [
      [0, 0],
      [seconds, 360 * Math.ceil(seconds * 3), "linear"],
    ] as const;
    return { leftFan: { rotate }, rightFan: { rotate } };
  };
  const shadow = shadowOf(room, room, (brush) => {
    hull(brush, pod);
    for (const side of SIDES) brush.soft(oval(side * (width + 14), 0, 15, 8), "#ffffff");
  });
  return { bones, slots, spin, shadow };
}
