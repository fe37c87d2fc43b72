import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { grove, hill, type Outline } from "../../paint/farLand.ts";
import { along, item, lerp, random } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { flower, grass } from "../../paint/plants.ts";
import { box, oval, polygon } from "../../paint/shapes.ts";
import { type Decoration, imagesOf, only } from "../../worlds/Decoration.ts";
import { morning } from "../../worlds/sunflowerFarm/sky.ts";
import { sunflowerFarm } from "../../worlds/sunflowerFarm/world.ts";
import { image, type Point, type Thing, type Things, texture } from "../mapWorkshop.ts";

/** The land is painted in pieces of this width, which overlap a little. */
const SLICE = 1000;
const OVERLAP = 2;
const LAND = -10;
const BEHIND = -12;
/** At this depth a thing keeps its place on the screen. */
const HORIZON = -1000;
/** Space for the blades of grass above the ground. */
const ABOVE = 44;
/** Ground that falls by more than this share of its width is too steep for grass. */
const STEEP = 1;

const TURF = "#7ecb45";
const SOIL = { top: "#c98a52", middle: "#a9643f", foot: "#5f3350" };
const STONES = ["#d9a274", "#b98aa0", "#e0b98a"];
const FLOWERS = ["#ffffff", "#ffe14d", "#ff8fc0"];

/** A farm, seen from the side and cut open. The surface runs from left to right, with earth below it down to `foot`. */
export function countryside(surface: readonly Point[], foot: number): Things {
  const pieces = Math.ceil((surface.at(-1)?.[0] ?? 0) / SLICE);
  return [
    image(texture("sky", sky), [640, 360, -19], { moveWithPlayer: HORIZON }),
    along(pieces, (_, index) => piece(surface, foot, index)),
  ];
}

/** A thing from the farm of the race. It is on the ground, behind everything that drives past. */
export function farmThing<Look extends string>(
  thing: Decoration<Look>,
  look: Look,
  [x, y]: Point,
  size: number,
): Thing {
  const [picture] = Object.values(imagesOf(only(thing, look), sunflowerFarm.hour));
  if (!picture) throw new Error(`There is no ${look} ${thing.name}.`);
  return image(texture(`${thing.name}_${look}`, picture), [x, y + 4, BEHIND], { size });
}

const SKY = { width: 1300, height: 740, anchor: [650, 406], finish: null, untrimmed: true } as const;
const sky = sprite(SKY, (brush) => {
  const meadow: Outline = (x) => 128 - 16 * Math.sin(x * 0.0062 + 2) - 7 * Math.sin(x * 0.017);
  morning(brush);
  hill(brush, meadow, [-700, 700], 420, ["#b4e070", "#8fd052", "#6fb84a"]);
  const trees = [-610, -585, -556, -230, -204, 150, 178, 204, 232, 560, 590];
  grove(brush, meadow, trees, 62, "#7cc24c", { seed: 5 });
  brush.soft(box(-700, 60, 1400, 380, 0), {
    linear: [0, 60, 0, 380],
    stops: ["rgba(255,240,190,0)", "rgba(255,240,190,.45)", "rgba(255,240,190,.1)"],
  });
});

function piece(surface: readonly Point[], foot: number, index: number): Thing {
  const left = index * SLICE;
  const width = SLICE + OVERLAP;
  const near = surface.filter(([x]) => x >= left - SLICE && x <= left + 2 * SLICE);
  const top = Math.min(...near.map(([, y]) => y)) - ABOVE;
  const frame = { width, height: foot - top, anchor: [-left, -top], finish: null, untrimmed: true } as const;
  const picture = sprite(frame, (brush) => paintLand(brush, surface, foot));
  return image(texture(`land${index}`, picture), [0, 0, LAND]);
}

function paintLand(brush: Brush, surface: readonly Point[], foot: number): void {
  const [first = 0, last = 0] = [surface[0]?.[0], surface.at(-1)?.[0]];
  const next = random(7);
  brush.line(polygon(surface, false), INK, 7);
  // Only the surface is seen. The other edges of this shape lie outside the picture.
  brush.form(
    polygon([
      [first - 90, surface[0]?.[1] ?? 0],
      ...surface,
      [last + 90, foot + 90],
      [first - 90, foot + 90],
    ]),
    {
      fill: { linear: [0, 1000, 0, foot], stops: [SOIL.top, SOIL.middle, SOIL.foot] },
      base: SOIL.middle,
      depth: 26,
      marks: () => {
        for (let stone = 0; stone < 300; stone++) {
          const [x, y, size] = [next() * last, lerp(650, foot, next()), 6 + next() * 16] as const;
          brush.soft(oval(x + 2, y + 3, size, size * 0.62), "#4a2450", 0.35);
          brush.soft(oval(x, y, size, size * 0.62), item(STONES, stone), 0.55);
        }
      },
    },
  );
  for (const meadow of listMeadows(surface)) paintTurf(brush, meadow, next);
}

/** Lists the parts of the surface that are flat enough for grass. */
function listMeadows(surface: readonly Point[]): Point[][] {
  const meadows: Point[][] = [];
  surface.forEach((point, index) => {
    const [x, y] = surface[index - 1] ?? point;
    if (point[0] - x < Math.abs(point[1] - y) * STEEP || index === 0) meadows.push([]);
    meadows.at(-1)?.push(point);
  });
  return meadows.filter(({ length }) => length > 1);
}

function paintTurf(brush: Brush, meadow: readonly Point[], next: () => number): void {
  const edge = meadow.flatMap(([x, y], index): Point[] => {
    const [endX, endY] = meadow[index + 1] ?? [x, y];
    return along(Math.max(1, Math.round((endX - x) / 14)), (t) => [lerp(x, endX, t), lerp(y, endY, t)], true);
  });
  const fringe = edge.map(([x, y], index): Point => [x, y + (index % 2 ? 34 : 23) + 5 * Math.sin(x / 37)]);
  brush.form(polygon([...edge, ...fringe.toReversed()]), { fill: TURF, depth: 13 });
  for (const [index, [x, y]] of edge.entries()) {
    if (next() < 0.45) continue;
    const height = 9 + next() * 13;
    brush.moved(x, y + 4, () => {
      const blades = [
        [-5, height * 0.8, -3],
        [0, height, 1],
        [5, height * 0.7, 4],
      ] as const;
      grass(brush, blades, item(["#6cc840", "#8fdc4e"], index));
      if (next() < 0.12) flower(brush, 8, -height - 3, 6, item(FLOWERS, index));
    });
  }
}
