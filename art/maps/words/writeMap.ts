/*
 * Writes a tree of things as the text of a map. The tree is first flattened into a list in which
 * each thing has its final place and name, and only then are records written, because a setting
 * may refer to a thing that comes later. References go by object identity: a copy of a thing is
 * another thing. Unknown or ambiguous references and numbers that aren't finite end in a mistake.
 */
import { mistake } from "../../../tools/workshop/mistake.ts";
import type { Figure, Finished, Group, Place, Setting, Settings, Texture, Thing, Things } from "./Thing.ts";

interface Standing {
  readonly thing: Thing;
  readonly place: readonly [x: number, y: number, depth: number];
  readonly name: string;
  readonly owner?: Thing;
}

/**
 * `Array.isArray` alone doesn't narrow a readonly list, hence the type guard.
 */
const isList = (entry: Thing | Group | Things): entry is Things => Array.isArray(entry);

/**
 * A missing depth counts as 0: [10, 0] moved by [105, 200, -1] gives [115, 200, -1].
 */
const moved = ([x, y, depth = 0]: Place, [dx, dy, deeper = 0]: Place) =>
  [x + dx, y + dy, depth + deeper] as const;

/** All things with the place where their groups have put them. */
function* spread(things: Things, shift: Place, owner?: Thing): Generator<Omit<Standing, "name">> {
  for (const entry of things) {
    if (isList(entry)) yield* spread(entry, shift, owner);
    else if ("shift" in entry) yield* spread(entry.things, moved(entry.shift, shift), owner);
    else {
      const place = moved(entry.place, shift);
      yield { thing: entry, place, ...(owner && { owner }) };
      // Companions follow their owner and count from its final place. Its turn and size don't move
      // them.
      yield* spread(entry.companions ?? [], place, entry);
    }
  }
}

/** Names what has no name: "prologue.image.3". Maps that load together keep apart by their own names. */
function nameAll(map: string, things: Things): Standing[] {
  const counts = new Map<string, number>();
  return [...spread(things, [0, 0])].map((standing) => {
    const { name, kind } = standing.thing;
    if (name !== undefined) return { ...standing, name };
    // Only unnamed things count, separately for each kind and from 1. A new one in front therefore
    // renames the later ones of its kind.
    const count = (counts.get(kind) ?? 0) + 1;
    counts.set(kind, count);
    return { ...standing, name: `${map}.${kind}.${count}` };
  });
}

export const tuple = (numbers: readonly number[]) => `(${numbers.map(round).join()})`;
export const tuples = (list: readonly (readonly number[])[]) => list.map(tuple).join();
/**
 * Rounds to four decimals without trailing zeros: 0.50004 becomes 0.5.
 */
const round = (value: number) =>
  Number.isFinite(value) ? Number(value.toFixed(4)) : mistake(`${value} is no number.`);

export class MapText {
  readonly standing: readonly Standing[];
  /**
   * Null marks a thing that stands in several places. That is allowed until something refers to
   * it, as no single name would be right.
   */
  private readonly names = new Map<Thing, string | null>();

  constructor(map: string, things: Things) {
    this.standing = nameAll(map, things);
    for (const { thing, name } of this.standing) this.names.set(thing, this.names.has(thing) ? null : name);
  }

  private nameOf(thing: Thing): string {
    const name = this.names.get(thing);
    // This is the place within the thing's own group, before any shifts.
    const what = thing.name ?? `the ${thing.kind} at ${thing.place.join()}`;
    if (name === undefined) mistake(`It refers to ${what}, which isn't in this map.`);
    return name ?? mistake(`It refers to ${what}, which stands in several places.`);
  }

  private settingText(setting: Exclude<Setting, undefined>, finished: Finished): string {
    if (typeof setting === "function") return setting(finished);
    if (typeof setting !== "object") return String(setting);
    if ("type" in setting) return finished.nameOf(setting);
    // A list of numbers becomes one tuple, such as "(1,2)", and an empty list passes as well and
    // gives "()". Other lists are joined by commas, part by part.
    if (setting.every((part) => typeof part === "number")) return tuple(setting);
    return setting.map((part) => this.settingText(part, finished)).join();
  }

  private attributes(settings: Settings, finished: Finished): string {
    return Object.entries(settings)
      .filter((entry): entry is [string, Exclude<Setting, undefined>] => entry[1] !== undefined)
      .map(([key, setting]) => `${key}=${this.settingText(setting, finished)};`)
      .join("");
  }

  private record({ thing, place, name, owner }: Standing): string {
    const { type, turn = 0, size = 1, box, textures = [], figure, lines, settings } = thing;
    const [width, height] = typeof size === "number" ? [size, size] : size;
    const pictures = figure ? figure.name : textures.map((texture) => texture.name).join();
    const attributes = this.attributes(settings, {
      place,
      owner: owner ? this.nameOf(owner) : "",
      nameOf: (other) => this.nameOf(other),
    });
    // The order of the keys is the order of the lines in the record. Parts that a thing lacks get
    // no line.
    const entries = {
      type,
      name,
      position: tuple(place),
      rotation: tuple([0, 0, turn]),
      scale: tuple([width, height, 1]),
      ...(box && { bounds: tuple(box) }),
      ...lines,
      ...(pictures && { texture: pictures }),
      ...(attributes && { attributes }),
    };
    const text = Object.entries(entries).map(([key, value]) => `${key}:${value}\n`);
    return `=====###=====\n${text.join("")}=====***=====\n`;
  }

  /**
   * References are resolved here, not in the constructor, so their mistakes appear when the text
   * is made.
   */
  toString(): string {
    return this.standing.map((standing) => this.record(standing)).join("");
  }

  /** Pictures and figures that lie beside the map, each once. */
  get textures(): ReadonlySet<Texture> {
    return new Set(this.standing.flatMap(({ thing }) => thing.textures ?? []));
  }

  get figures(): ReadonlySet<Figure> {
    return new Set(this.standing.flatMap(({ thing }) => thing.figure ?? []));
  }
}
