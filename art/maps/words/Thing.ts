import type { Settings as Described } from "../../../src/platform/files/Settings.ts";
import type { Figure, Font, Texture } from "./assets.ts";

/**
 * x goes to the right, y DOWN. The whole part of the depth says which thing lies above another. At the same depth, the
 * later thing on the map lies above. Beyond 20, a thing also moves against the camera: -900 is a far sky, 200 is close
 * to the viewer.
 */
export type Place = readonly [x: number, y: number, depth?: number];
export type Point = readonly [x: number, y: number];
/** Edges of an area, seen from the thing's place. */
export type Box = readonly [left: number, top: number, right: number, bottom: number];

/** What a setting can look up on the finished map. */
export interface Finished {
  nameOf(thing: Thing): string;
  placeOf(thing: Thing): readonly [x: number, y: number, depth: number];
  /** The name of the thing that this one is a companion of. */
  readonly owner: string;
  /** The place of the thing on the map, with the shifts of all groups that hold it. */
  readonly place: readonly [x: number, y: number, depth: number];
}

/** The value of a setting. A thing is written as its name: `{ parent: truck }`. */
export type Setting =
  | string
  | number
  | boolean
  | Thing
  | readonly (Thing | number)[]
  | ((finished: Finished) => string)
  | undefined;

export type Settings = { readonly [key: string]: Setting };

/** The settings that a class of the game reads, as a map writes them: `SettingsOf<typeof pathSettings>`. */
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

/** What an author can say of every thing, beside the settings of its kind. */
export type Looks = {
  /** Needed if the game's code asks for the thing by name. It also helps to find the thing in a log. */
  readonly name?: string;
  /** Degrees, clockwise. */
  readonly turn?: number;
  /** A factor. A negative width mirrors the thing. */
  readonly size?: number | readonly [width: number, height: number];
};

/** One record of a map file. */
export interface Thing extends Looks {
  readonly type: string;
  /** The game recognises many kinds by this word in the thing's name. */
  readonly kind: string;
  readonly place: Place;
  readonly box?: Box;
  readonly settings: Settings;
  /** More lines of the record, as the game reads them. */
  readonly lines?: Readonly<Record<string, string | ((finished: Finished) => string)>>;
  readonly textures?: readonly Texture[];
  readonly figure?: Figure;
  readonly font?: Font;
  /** Files beside the map, by their paths from its folder. */
  readonly files?: Readonly<Record<string, (finished: Finished) => string>>;
  /** Things that this one needs. Their places are seen from it. */
  readonly companions?: Things;
}

/** Things that move together; see `group`. */
export interface Group {
  readonly shift: Place;
  readonly things: Things;
}

export type Things = readonly (Thing | Group | Things)[];

/** Moves several things together: `group([900, 0], village())`. Their places are seen from the group's. */
export const group = (shift: Place, ...things: Things): Group => ({ shift, things });

/** Makes a thing. Authors write its name, turn, size and settings in one object; this separates them. */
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
