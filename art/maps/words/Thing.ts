import type { Picture, SkeletonDescription } from "../../workshop.ts";

/**
 * x goes to the right, y DOWN. The whole part of the depth says what lies over what, so give things that overlap
 * different ones. Beyond 20 the thing also moves against the camera: -900 is a far sky, 200 is near the eye.
 */
export type Place = readonly [x: number, y: number, depth?: number];

/** Seen from the thing's place. */
export type Box = readonly [left: number, top: number, right: number, bottom: number];
export type Point = readonly [x: number, y: number];

/** A picture that lies beside the map. A tile repeats in both directions. */
export interface Texture {
  readonly name: string;
  readonly picture: Picture;
  readonly repeats: boolean;
}

/** An animated figure that lies beside the map. */
export interface Figure {
  readonly name: string;
  readonly skeleton: SkeletonDescription;
}

/** What a setting may know of the finished map. */
export interface Finished {
  nameOf(thing: Thing): string;
  /** Where the thing itself stands, with the groups it lies in. */
  readonly place: readonly [x: number, y: number, depth: number];
  /** The name of the thing that this one is a companion of. */
  readonly owner: string;
}

/** Other things are named by themselves: `{ parent: truck }`. */
export type Setting =
  | string
  | number
  | boolean
  | Thing
  | readonly (Thing | number | string)[]
  | ((finished: Finished) => string)
  | undefined;

/** The game's own names of what can be set, as its classes read them. */
export type Settings = { readonly [key: string]: Setting };

/** What everything in a map may say of itself beside its settings. */
export type Looks = {
  /** For what the game's code asks for by name, and to find it in a log. */
  readonly name?: string;
  /** Degrees, clockwise. */
  readonly turn?: number;
  /** A negative width mirrors. */
  readonly size?: number | readonly [width: number, height: number];
  readonly box?: Box;
};

/** One record of a map file. */
export interface Thing extends Looks {
  readonly type: string;
  /** The game knows many classes by a word in the name. */
  readonly kind: string;
  readonly place: Place;
  readonly settings: Settings;
  /** Further lines of the record, as the game reads them. */
  readonly lines?: Readonly<Record<string, string>>;
  readonly textures?: readonly Texture[];
  readonly figure?: Figure;
  /** Records that this one can't do without; their places are seen from it. */
  readonly companions?: Things;
}

/** Things that move together; see `group`. */
export interface Group {
  readonly shift: Place;
  readonly things: Things;
}

export type Things = readonly (Thing | Group | Things)[];

/** Puts things somewhere else as one: `group([900, 0], village())`. Their places are seen from the group's. */
export const group = (shift: Place, ...things: Things): Group => ({ shift, things });

export const texture = (name: string, picture: Picture): Texture => ({ name, picture, repeats: false });
/** A picture that fits to itself on all sides. Make it 256 or 512 wide and high. */
export const tile = (name: string, picture: Picture): Texture => ({ name, picture, repeats: true });
export const figure = (name: string, skeleton: SkeletonDescription): Figure => ({ name, skeleton });

/** Takes the looks out of what an author writes in one breath. */
export function thing(
  record: Pick<Thing, "type" | "kind" | "place"> & Partial<Thing>,
  { name, turn, size, box, ...settings }: Looks & Settings,
): Thing {
  const looks = { ...(name !== undefined && { name }), ...(turn && { turn }), ...(size && { size }) };
  return { ...record, ...looks, ...(box && { box }), settings: { ...record.settings, ...settings } };
}
