import type { Settings as Described } from "../../../src/platform/files/Settings.ts";
import type { Figure, Font, Texture } from "./assets.ts";

/**
 * x goes to the right, y DOWN. The whole part of the depth says what lies over what; at one depth the later one of the
 * map does. Beyond 20 a thing also moves against the camera: -900 is a far sky, 200 is near the eye.
 */
export type Place = readonly [x: number, y: number, depth?: number];
export type Point = readonly [x: number, y: number];
/** Seen from the thing's place. */
export type Box = readonly [left: number, top: number, right: number, bottom: number];

/** What a setting may know of the finished map. */
export interface Finished {
  nameOf(thing: Thing): string;
  placeOf(thing: Thing): readonly [x: number, y: number, depth: number];
  /** The name of the thing that this one is a companion of. */
  readonly owner: string;
  /** Where the thing stands, with all groups that it lies in. */
  readonly place: readonly [x: number, y: number, depth: number];
}

/** Other things stand for their names: `{ parent: truck }`. */
export type Setting =
  | string
  | number
  | boolean
  | Thing
  | readonly (Thing | number)[]
  | ((finished: Finished) => string)
  | undefined;

export type Settings = { readonly [key: string]: Setting };

/** How a map writes what a class of the game reads: `SettingsOf<typeof pathSettings>`. */
export type SettingsOf<S> =
  S extends Described<infer T> ? { readonly [K in keyof T]?: Written<NonNullable<T[K]>> } : never;

type Written<T> = [T] extends [boolean | 1 | -1]
  ? boolean
  : [T] extends [number]
    ? number
    : [T] extends [readonly number[]]
      ? T | (number[] extends T ? number : never)
      : [T] extends [string | readonly string[]]
        ? string | Thing | readonly Thing[]
        : string | number;

/** What every thing may say of itself beside the settings of its kind. */
export type Looks = {
  /** For what the game's code asks for by name, and to find it in a log. */
  readonly name?: string;
  /** Degrees, clockwise. */
  readonly turn?: number;
  /** A negative width mirrors. */
  readonly size?: number | readonly [width: number, height: number];
};

/** One record of a map file. */
export interface Thing extends Looks {
  readonly type: string;
  /** The game tells many kinds by a word in the name. */
  readonly kind: string;
  readonly place: Place;
  readonly box?: Box;
  readonly settings: Settings;
  /** Further lines of the record, as the game reads them. */
  readonly lines?: Readonly<Record<string, string | ((finished: Finished) => string)>>;
  readonly textures?: readonly Texture[];
  readonly figure?: Figure;
  readonly font?: Font;
  /** Files beside the map, by their paths from its folder. */
  readonly files?: Readonly<Record<string, (finished: Finished) => string>>;
  /** What this thing can't do without, seen from its place. */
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

/** Takes the looks out of what an author writes in one breath. */
export function thing(
  record: Pick<Thing, "type" | "kind" | "place"> & Partial<Thing>,
  { name, turn, size, ...settings }: Looks & Settings = {},
): Thing {
  return {
    ...record,
    ...(name !== undefined && { name }),
    ...(turn !== undefined && { turn }),
    ...(size !== undefined && { size }),
    settings: { ...record.settings, ...settings },
  };
}
