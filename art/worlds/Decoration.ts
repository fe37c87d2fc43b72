import type { Brush } from "../paint/Brush.ts";
import type { FinishLook } from "../paint/finish.ts";
import type { HourLight } from "../paint/lights.ts";
import { sprite } from "../paint/picture.ts";
import type { Picture } from "../workshop.ts";
import { HALF_ROAD } from "./ground.ts";
import { type SunShadow, withShadow } from "./shadow.ts";
import { withReflection } from "./water.ts";

/** A picture of so many pixels is half as wide as the road where the game draws it at its own size. */
export const PIXELS_PER_HALF_ROAD = 240;

/** Stored pixels for each one that the game counts. A world's things get about 40 of a race's 160 MB of textures. */
export const densityOf = (detail: number): number => detail * 0.875;

/** Something that stands beside the road or across it, in one look or several. */
export interface Decoration<Look extends string = string> {
  readonly name: string;
  readonly room: Room;
  /** Free room on each side that only light reaches. */
  readonly glow: number;
  /** How much larger than painted it stands there. */
  readonly size: number;
  /** How finely it is stored: see `densityOf`. */
  readonly detail: number;
  /** Grass and flowers are part of the ground: without an ink contour and without a shadow. */
  readonly isGround: boolean;
  /** Stands in water and is mirrored there. */
  readonly isAfloat: boolean;
  /** Flies so high over the ground, without a shadow; 0 stands. */
  readonly lift: number;
  /** The only place where it may stand; null for both sides of the road. */
  readonly side: Side | "across" | null;
  readonly looks: Readonly<Record<Look, (brush: Brush) => void>>;
}

/** Room for the painting round its foot. What stays empty is cut off. */
export type Room = readonly [left: number, up: number, right: number, down?: number];
export type Side = "left" | "right";

interface DecorationShape<Look extends string, Options> {
  readonly room: Room;
  readonly glow?: number;
  readonly size?: number;
  /** 1 for what is large or far away; most things need 2. */
  readonly detail?: number;
  readonly side?: Side | "across";
  readonly isGround?: boolean;
  readonly isAfloat?: boolean;
  readonly lift?: number;
  readonly looks: Readonly<Record<Look, NoInfer<Options>>>;
}

/**
 * A unit is a pixel beside the player's kart, where half the road is 439 units wide. `paint` paints round the foot of
 * the thing, in daylight; its world adds the light of the hour, and what `brush.shine` painted stays bright.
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

/** The same thing, but only in some of its looks. */
export function only<Look extends string>(thing: Decoration<Look>, ...looks: Look[]): Decoration<Look> {
  const chosen = looks.map((look) => [look, thing.looks[look]] as const);
  return { ...thing, looks: Object.fromEntries(chosen) as Decoration<Look>["looks"] };
}

/** The same thing as a giant for the second row, where half as many pixels do. */
export const grown = (thing: Decoration, size: number): Decoration => ({
  ...thing,
  name: `${thing.name}Grown`,
  size,
  detail: 1,
});

/** Names of its pictures, one for each look, as levels write them. */
export const picturesOf = (thing: Decoration): string[] =>
  Object.keys(thing.looks).map((look) => `${thing.name}_${look}`);

/** The light in which all things of a world stand. */
export interface Hour {
  readonly light?: HourLight;
  readonly finish?: FinishLook;
  /** Null where no sun shines. */
  readonly shadow: SunShadow | null;
}

/** Its pictures, by the paths under which the game asks for them. */
export function imagesOf(thing: Decoration, hour: Hour): Record<string, Picture> {
  const { glow, size, isGround, isAfloat, lift, side } = thing;
  const [left, up, right, down = GRASS] = thing.room;
  const frame = {
    width: (left + right + 2 * glow) * size,
    height: (up + down + glow) * size,
    anchor: [(left + glow) * size, (up + glow) * size] as const,
    unit: size,
    density: (densityOf(thing.detail) * PIXELS_PER_HALF_ROAD) / HALF_ROAD,
    // An arch must keep its middle, and light that is seen on one side only would move a lamp.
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

/** The blades at a foot reach a little below the ground. */
const GRASS = 5;

/** The game mirrors everything on the left of the road. What stands only there is stored the other way round. */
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
