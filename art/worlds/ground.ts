import { Brush } from "../paint/Brush.ts";
import { alpha } from "../paint/colour.ts";
import { along, lerp, type Point, random } from "../paint/maths.ts";
import { box, oval, polygon } from "../paint/shapes.ts";
import type { Picture } from "../workshop.ts";

/** Half the road, and the stretch after which road and ground repeat, in pixels beside the player's kart. */
export const HALF_ROAD = 439;
export const STRETCH = 1250;
/** A shoulder is so wide, and so is a tile of the ground outside of it. */
export const TILE = 3 * HALF_ROAD;
/** What is painted beyond an end comes back at the other one, up to this far. */
const MARGIN = 200;

interface GroundLook {
  /** Where it lies across the road, counted from the middle of the road or from its edge. */
  readonly left: number;
  readonly right: number;
  /** Stored pixels across and along. */
  readonly size: readonly [number, number];
  /** What lies under everything; without it the level's own ground colours show through. */
  readonly base?: string;
  /** Repeats across the road too. */
  readonly isWide?: boolean;
  /** Lets both sides fade over so many pixels, so that the edge of a road isn't jagged. */
  readonly softSides?: number;
}

/** A piece of road or ground seen from above, with the near end at the top. It repeats without a seam. */
function ground(look: GroundLook, draw: (brush: Brush) => void): Picture {
  const { left, right, size, base, isWide = false, softSides = 0 } = look;
  const width = right - left;
  const [across, along] = [size[0] / width, size[1] / STRETCH];
  return {
    width: size[0],
    height: size[1],
    anchor: [0, 0],
    untrimmed: true,
    paint(context) {
      const density = Math.max(across, along);
      const brush = new Brush(width + 2 * MARGIN, STRETCH + 2 * MARGIN, density, MARGIN - left, MARGIN);
      draw(brush);
      context.imageSmoothingQuality = "high";
      context.scale(across, along);
      if (base) {
        context.fillStyle = base;
        context.fillRect(0, 0, width, STRETCH);
      }
      for (const x of isWide ? [-width, width, 0] : [0])
        for (const y of [-STRETCH, STRETCH, 0])
          context.drawImage(
            brush.canvas,
            x - MARGIN,
            y - MARGIN,
            brush.canvas.width / density,
            brush.canvas.height / density,
          );
      if (softSides > 0) {
        const t = softSides / width;
        const sides = context.createLinearGradient(0, 0, width, 0);
        for (const [place, cover] of [
          [0, 0],
          [t, 1],
          [1 - t, 1],
          [1, 0],
        ] as const)
          sides.addColorStop(place, `rgba(0,0,0,${cover})`);
        context.globalCompositeOperation = "destination-in";
        context.fillStyle = sides;
        context.fillRect(0, 0, width, STRETCH);
      }
    },
  };
}

/** The road from edge to edge; x = 0 is its middle. */
export const roadway = (base: string, draw: (brush: Brush) => void): Picture =>
  ground({ left: -HALF_ROAD, right: HALF_ROAD, size: [1024, 1024], base, softSides: 3 }, draw);

/** The same for far away, without fine lines, which would flicker. */
export const farRoadway = (base: string, draw: (brush: Brush) => void): Picture =>
  ground({ left: -HALF_ROAD, right: HALF_ROAD, size: [512, 512], base, softSides: 3 }, draw);

/** Kerb and verge left of the road; x = 0 is the edge of the road. */
export const shoulder = (draw: (brush: Brush) => void): Picture =>
  ground({ left: -TILE, right: 0, size: [1024, 1024] }, draw);

/** What lies outside of the shoulder, from -TILE to 0, again and again. */
export const field = (draw: (brush: Brush) => void): Picture =>
  ground({ left: -TILE, right: 0, size: [512, 512], isWide: true }, draw);

/** A band along the whole stretch, with soft sides if wanted. */
export function band(
  brush: Brush,
  left: number,
  right: number,
  colour: string,
  strength = 1,
  soft = 0,
): void {
  const width = right - left + 2 * soft;
  const stops = [
    [0, alpha(colour, 0)],
    [Math.min(0.5, (2 * soft) / width), colour],
    [Math.max(0.5, 1 - (2 * soft) / width), colour],
    [1, alpha(colour, 0)],
  ] as const;
  const linear = [left - soft, 0, right + soft, 0] as const;
  brush.soft(box(left - soft, 0, width, STRETCH, 0), soft > 0 ? { linear, stops } : colour, strength);
}

/** Calls `mark` for so many places, spread by chance. */
export function scatter(
  seed: number,
  count: number,
  left: number,
  right: number,
  mark: (x: number, y: number, next: () => number, index: number) => void,
): void {
  const next = random(seed);
  for (let index = 0; index < count; index++) mark(lerp(left, right, next()), next() * STRETCH, next, index);
}

/** Land from the road to its shore, whose distance changes along the road; `out` moves it further away. */
export const landTo = (shore: (y: number) => number, out: number) =>
  polygon([...along(80, (t): Point => [shore(t * STRETCH) - out, t * STRETCH]), [0, STRETCH], [0, 0]]);

/** A patch of colour that melts into the ground. */
export function patch(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  length: number,
  colour: string,
  strength: number,
) {
  brush.at(
    x,
    y,
    0,
    1,
    () =>
      brush.soft(
        oval(0, 0, width),
        {
          radial: [0, 0, width * 0.2, 0, 0, width],
          stops: [colour, alpha(colour, 0)],
        },
        strength,
      ),
    length / width,
  );
}
