/*
 * Turns the nested things of a map into flat records of text, and resolves what they say about
 * each other. The constructor first flattens the tree and settles every name and place. Only then
 * can `toString` and `files` write settings, because a setting may ask for the name or place of a
 * thing that comes later in the list.
 */
import { writeMapRecords } from "../../../src/gamemanager/map/mapText.ts";
import { mistake } from "../../../tools/assets/mistake.ts";
import type { Finished, Group, Place, Setting, Thing, Things } from "./Thing.ts";

type Spot = readonly [x: number, y: number, depth: number];

/** A thing with its place and name on the finished map. */
interface Standing {
  readonly thing: Thing;
  readonly place: Spot;
  readonly name: string;
  readonly owner: Thing | null;
}

/**
 * A bare `Array.isArray` doesn't narrow readonly arrays, so this guard states the type.
 */
const isList = (entry: Thing | Group | Things): entry is Things => Array.isArray(entry);
const moved = ([x, y, depth = 0]: Place, [dx, dy, deeper = 0]: Place): Spot => [
  x + dx,
  y + dy,
  depth + deeper,
];

/**
 * Walks the tree depth first and keeps the order of the list, which decides both the numbers in
 * made-up names and what lies above at equal depth. A thing at [10, 20, 3] in a group shifted by
 * [900, 0] comes out at [910, 20, 3].
 */
function* spread(
  things: Things,
  shift: Place,
  owner: Thing | null = null,
): Generator<Omit<Standing, "name">> {
  for (const entry of things) {
    if (isList(entry)) yield* spread(entry, shift, owner);
    else if ("shift" in entry) yield* spread(entry.things, moved(entry.shift, shift), owner);
    else {
      const place = moved(entry.place, shift);
      yield { thing: entry, place, owner };
      // Companions follow their thing directly, measured from its final place. Groups and lists
      // among them pass the same owner on.
      yield* spread(entry.companions ?? [], place, entry);
    }
  }
}

/** The game recognises things of these types by a word in their names, so that word must be there. */
const KNOWN_BY_NAME = ["GAMEOBJECT", "COLLIDER", "CAMNODE", "SWITCH"];

/** Gives names like "prologue.image.3" to things without one. Maps that load together must not share names. */
function nameAll(map: string, things: Things): Standing[] {
  const counts = new Map<string, number>();
  return [...spread(things, [0, 0])].map((standing) => {
    const { name, kind, type } = standing.thing;
    if (name !== undefined) {
      // The comparison ignores case. A GAMEOBJECT of kind "bombSite" named "left" becomes
      // "bombSite.left", while "BOMBSITE2" stays as it is.
      const isComplete = !KNOWN_BY_NAME.includes(type) || name.toLowerCase().includes(kind.toLowerCase());
      return { ...standing, name: isComplete ? name : `${kind}.${name}` };
    }
    // Only things without a name are counted, separately for each kind and from 1. Adding one in
    // the middle therefore renumbers the later ones of its kind.
    const count = (counts.get(kind) ?? 0) + 1;
    counts.set(kind, count);
    return { ...standing, name: `${map}.${kind}.${count}` };
  });
}

/**
 * NaN and infinite values are reported here instead of reaching the map's text. Converting back to
 * a number drops trailing zeros, so 2.5 is written as "2.5" and not "2.5000".
 */
const round = (value: number, digits: number) =>
  Number.isFinite(value) ? Number(value.toFixed(digits)) : mistake(`${value} is no number.`);
const tuple = (numbers: readonly number[]): string => `(${numbers.map((value) => round(value, 4)).join()})`;
export const tuples = (list: readonly (readonly number[])[]): string => list.map(tuple).join();

/** Writes all things of a map in the form that the game reads. */
export class MapText {
  readonly things: readonly Thing[];
  private readonly standings: readonly Standing[];
  /** Where each thing is. Null for a thing that is in several places. */
  private readonly found = new Map<Thing, Standing | null>();

  constructor(
    readonly map: string,
    things: Things,
  ) {
    this.standings = nameAll(map, things);
    this.things = this.standings.map(({ thing }) => thing);
    for (const standing of this.standings) {
      const { thing } = standing;
      // Null stays in the map as a key, so a third appearance of the same object is still
      // ambiguous.
      this.found.set(thing, this.found.has(thing) ? null : standing);
    }
  }

  toString(): string {
    return writeMapRecords(this.standings.map((standing) => this.record(standing)));
  }

  /** Files that come with the things, by their paths from the map's folder. */
  get files(): ReadonlyMap<string, () => string> {
    const files = new Map<string, () => string>();
    // A "*" in the path becomes the thing's final name, which keeps files of several things apart.
    // With equal paths, the last one wins. The content is made only when the returned function is
    // called.
    for (const standing of this.standings)
      for (const [path, write] of Object.entries(standing.thing.files ?? {}))
        files.set(path.replace("*", standing.name), () => write(this.finish(standing)));
    return files;
  }

  private find(thing: Thing): Standing {
    // Waves hold copies of their members, which have the same names.
    const namesake = () => this.standings.find((other) => thing.name && other.thing.name === thing.name);
    // `has` separates a thing in several places (null) from an unknown object. Only the latter is
    // looked up by its name as authored, and the first match counts.
    const standing = this.found.has(thing) ? this.found.get(thing) : namesake();
    const what = thing.name
      ? `"${thing.name}"`
      : `the ${thing.kind} at ${thing.place.slice(0, 2).join(", ")}`;
    if (standing === undefined) mistake(`Something refers to ${what}, which isn't on this map.`);
    return standing ?? mistake(`Something refers to ${what}, which stands in several places.`);
  }

  private finish({ place, owner }: Standing): Finished {
    // The owner is looked up at once, while `nameOf` and `placeOf` wait until a setting calls
    // them. An owner that stands in several places is thus reported even if its companion doesn't
    // ask for it.
    return {
      place,
      owner: owner ? this.find(owner).name : "",
      nameOf: (thing) => this.find(thing).name,
      placeOf: (thing) => this.find(thing).place,
    };
  }

  private record(standing: Standing): Readonly<Record<string, string>> {
    const { thing, place, name } = standing;
    const { type, turn = 0, size = 1, box, textures = [], figure, font, lines = {}, settings } = thing;
    const finished = this.finish(standing);
    const attributes = Object.entries(settings).map(([key, setting]) => {
      const written = write(setting, finished);
      // Settings are joined as `blinkLoop=4;`, so a value with one of these signs would blur where
      // it ends. Empty values leave out their key altogether.
      if (/[:;=]/.test(written)) mistake(`"${name}": ${key} can't hold ":", ";" or "=": "${written}".`);
      return written === "" ? "" : `${key}=${written};`;
    });
    // Later spreads win: an entry in `lines` can replace the fields above it, and a figure takes
    // the `texture` field from any pictures.
    return {
      type,
      name,
      position: tuple(place),
      // The game counts angles anticlockwise.
      rotation: tuple([0, 0, turn === 0 ? 0 : -turn]),
      scale: tuple(typeof size === "number" ? [size, size, 1] : [...size, 1]),
      ...(box && { bounds: tuple(box) }),
      ...Object.fromEntries(
        Object.entries(lines).map(([key, line]) => [key, typeof line === "string" ? line : line(finished)]),
      ),
      ...(textures.length > 0 && { texture: textures.map((texture) => texture.name).join() }),
      ...(figure && { texture: figure.name }),
      ...(font && { font: font.name }),
      attributes: attributes.join(""),
    };
  }
}

/**
 * Lists are written part by part and joined with commas, so a thing named "truck" and 5 give
 * "truck,5". Text from a function is taken as it is, without rounding.
 */
function write(setting: Setting, finished: Finished): string {
  if (setting === undefined) return "";
  if (typeof setting === "function") return setting(finished);
  if (typeof setting === "number") return String(round(setting, 6));
  if (typeof setting !== "object") return String(setting);
  if ("type" in setting) return finished.nameOf(setting);
  return setting.map((part) => write(part, finished)).join();
}
