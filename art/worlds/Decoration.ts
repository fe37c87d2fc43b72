import type { Brush } from "../paint/Brush.ts";
import type { FinishLook } from "../paint/finish.ts";
import type { HourLight } from "../paint/lights.ts";
import { sprite } from "../paint/picture.ts";
import type { Picture } from "../workshop.ts";
import { HALF_ROAD } from "./ground.ts";
import { type SunShadow, withShadow } from "./shadow.ts";
import { withReflection } from "./water.ts";

/**
 * A picture with this many pixels is half as wide as the road, at the distance where the game draws it at its own size.
 */
export const PIXELS_PER_HALF_ROAD = 240;

/**
 * Stored pixels for each pixel that the game counts. All things of a world may take about 40 of the 160 MB that a race
 * has for textures.
 */
export const densityOf = (detail: number): number => detail * 0.875;

/** A thing that stands beside the road or across it, in one look or several. */
export interface Decoration<Look extends string = string> {
  readonly name: string;
  readonly room: Room;
  /** Extra space on each side, which only the thing's light reaches. */
  readonly glow: number;
  /** How much larger than painted the thing is beside the road. */
  readonly size: number;
  /** How finely the thing is stored: see `densityOf`. */
  readonly detail: number;
  /** True for grass and flowers. They are part of the ground, so they have no contour and no shadow. */
  readonly isGround: boolean;
  /** True for a thing that stands in water, which reflects it. */
  readonly isAfloat: boolean;
  /** How high the thing flies, without a shadow. 0 for a thing on the ground. */
  readonly lift: number;
  /** The only place where the thing may stand, or null for both sides of the road. */
  readonly side: Side | "across" | null;
  readonly looks: Readonly<Record<Look, (brush: Brush) => void>>;
}

/** Space for the painting, seen from the thing's foot. Empty edges are cut off later. */
export type Room = readonly [left: number, up: number, right: number, down?: number];
export type Side = "left" | "right";

interface DecorationShape<Look extends string, Options> {
  readonly room: Room;
  readonly glow?: number;
  readonly size?: number;
  /** 1 for large or distant things. Most others need 2. */
  readonly detail?: number;
  readonly side?: Side | "across";
  readonly isGround?: boolean;
  readonly isAfloat?: boolean;
  readonly lift?: number;
  readonly looks: Readonly<Record<Look, NoInfer<Options>>>;
}

/**
 * Describes a thing. One unit is a pixel beside the player's kart, where half the road is 439 units wide. `paint`
 * paints the thing around its foot, as in daylight. Its world then adds the light of the hour, but everything painted
 * with `brush.shine` stays bright.
 */
export function decoration<Options, Look extends string>(
  name: string,
  paint: (brush: Brush, options: Options) => void,
  {
    room,
    glow = 0,
    size = 1,
    detail = 2,
    side,
    isGround = false,
    isAfloat = false,
    lift = 0,
    looks,
  }: DecorationShape<Look, Options>,
): Decoration<Look> {
  const painters = Object.entries<Options>(looks).map(
    ([look, options]) => [look, (brush: Brush) => paint(brush, options)] as const,
  );
  return {
    name,
    room,
    glow,
    size,
    detail,
    side: side ?? null,
    isGround,
    isAfloat,
    lift,
    looks: Object.fromEntries(painters) as Record<Look, (brush: Brush) => void>,
  };
}

/** Returns the same thing with only some of its looks. */
export function only<Look extends string>(thing: Decoration<Look>, ...looks: Look[]): Decoration<Look> {
  const chosen = looks.map((look) => [look, thing.looks[look]] as const);
  return { ...thing, looks: Object.fromEntries(chosen) as Decoration<Look>["looks"] };
}

/** Returns the thing as a giant for the second row, where half as many pixels are enough. */
export const grown = (thing: Decoration, size: number): Decoration => ({
  ...thing,
  name: `${thing.name}Grown`,
  size,
  detail: 1,
});

/** Returns the names of the thing's pictures, one for each look, as levels write them. */
export const picturesOf = (thing: Decoration): string[] =>
  Object.keys(thing.looks).map((look) => `${thing.name}_${look}`);

/** The light on all things of a world. */
export interface Hour {
  readonly light?: HourLight;
  readonly finish?: FinishLook;
  /** Null if there is no sun. */
  readonly shadow: SunShadow | null;
}

/** Returns the thing's pictures by the paths that the game asks for. */
export function imagesOf(thing: Decoration, hour: Hour): Record<string, Picture> {
  const { glow, size, isGround, isAfloat, lift, side } = thing;
  const [left, up, right, down = GRASS] = thing.room;
  const frame = {
    width: (left + right + 2 * glow) * size,
    height: (up + down + glow) * size,
    anchor: [(left + glow) * size, (up + glow) * size] as const,
    unit: size,
    density: (densityOf(thing.detail) * PIXELS_PER_HALF_ROAD) / HALF_ROAD,
    // An arch must keep its middle, and a lamp would move if its light were cut off at one side only.
    untrimmed: side === "across" || glow > 0,
    ...(hour.light && { light: hour.light }),
    finish: { ...hour.finish, ...(isGround && { contour: 0 }) },
  };
  const pictures = Object.values(thing.looks).map((paint, index) => {
    let picture = sprite(frame, paint);
    if (isAfloat) picture = withReflection(picture, size);
    else if (hour.shadow && !isGround && lift === 0 && side !== "across")
      picture = withShadow(picture, hour.shadow);
    const path = `Images/decoImages/${picturesOf(thing)[index]}`;
    return [path, side === "left" ? mirrored(picture) : picture] as const;
  });
  return Object.fromEntries(pictures);
}

/** Blades of grass at a thing's foot reach this far below the ground. */
const GRASS = 5;

/** The game mirrors everything on the left of the road. So a thing that stands only there is stored mirrored. */
function mirrored(picture: Picture): Picture {
  const [x, y] = picture.anchor ?? [picture.width / 2, picture.height / 2];
  return {
    ...picture,
    anchor: [picture.width - x, y],
    paint(context) {
      context.scale(-1, 1);
      picture.paint(context);
    },
  };
}
