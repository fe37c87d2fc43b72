import { Brush } from "../paint/Brush.ts";
import { alpha } from "../paint/colour.ts";
import { along, lerp, type Point, random } from "../paint/maths.ts";
import { box, oval, polygon } from "../paint/shapes.ts";
import type { Picture } from "../workshop.ts";

/**
 * Half the width of the road, and the length after which road and ground repeat. Both are in pixels beside the player's
 * kart.
 */
export const HALF_ROAD = 439;
export const STRETCH = 1250;
/** The width of a shoulder, and of a tile of the ground outside it. */
export const TILE = 3 * HALF_ROAD;
/** Things painted up to this far beyond one end appear again at the other end. */
const MARGIN = 200;

interface GroundLook {
  /** The edges of the picture, counted from the middle of the road or from its edge. */
  readonly left: number;
  readonly right: number;
  /** How many pixels are stored across the road and along it. */
  readonly size: readonly [number, number];
  /** The colour below everything. Without it, the level's ground colours show through. */
  readonly base?: string;
  /** True if the picture also repeats across the road. */
  readonly isWide?: boolean;
  /** How many pixels both sides take to fade out, so that the edge of a road isn't jagged. */
  readonly softSides?: number;
}

/** A piece of road or ground seen from above. Its near end is at the top, and it repeats without a seam. */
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

/** The road for far away. It has no fine lines, because these would flicker. */
export const farRoadway = (base: string, draw: (brush: Brush) => void): Picture =>
  ground({ left: -HALF_ROAD, right: HALF_ROAD, size: [512, 512], base, softSides: 3 }, draw);

/** The kerb and the verge left of the road. x = 0 is the edge of the road. */
export const shoulder = (draw: (brush: Brush) => void): Picture =>
  ground({ left: -TILE, right: 0, size: [1024, 1024] }, draw);

/** The ground outside the shoulder, from -TILE to 0. It repeats in both directions. */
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

/** Calls `mark` for `count` random places. */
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

/**
 * The land between the road and a shore, whose distance changes along the road. `out` moves the shore away from the
 * road.
 */
export const landTo = (shore: (y: number) => number, out: number) =>
  polygon([...along(80, (t): Point => [shore(t * STRETCH) - out, t * STRETCH]), [0, STRETCH], [0, 0]]);

/** A patch of colour that blends into the ground. */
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
