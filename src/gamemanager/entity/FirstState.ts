import { ArrayList } from "../../platform/collections/ArrayList.ts";
import { Color } from "../../skeletal/Color.ts";
import { Edges } from "../geometry/Edges.ts";
import { Point } from "../geometry/Point.ts";
import { Pose } from "../geometry/Pose.ts";
import { Timer } from "../Timer.ts";
import type { Entity } from "./Entity.ts";
import { Measures } from "./Measures.ts";
import { Part } from "./Part.ts";

type Fields = Record<string, unknown>;

/**
 * Each object has its own instances of these classes. Anything else in a field may be shared with other objects, so it
 * is not reset.
 */
const OWNED = [Part, Point, Pose, Edges, Measures, Color, Timer, ArrayList] as const;

/** The names of the fields, by class, because all objects of one class have the same fields. */
const fieldNames = new Map<unknown, readonly string[]>();
const ownedClasses = new Map<unknown, boolean>([[Array, true]]);

function listFields(thing: object): readonly string[] {
  const known = fieldNames.get(thing.constructor);
  if (known) return known;
  const names = Object.keys(thing);
  fieldNames.set(thing.constructor, names);
  return names;
}

function isOwned(value: unknown): value is object {
  if (typeof value !== "object" || value === null) return false;
  const known = ownedClasses.get(value.constructor);
  if (known !== undefined) return known;
  const isOwn = OWNED.some((kind) => value instanceof kind);
  ownedClasses.set(value.constructor, isOwn);
  return isOwn;
}

/**
 * Remembers what objects were like before they entered the level, so that they can be reset. Classes need no reset
 * method of their own, which could forget a field.
 */
export class FirstState {
  private readonly things: Fields[] = [];
  /** The values of all fields of all things, in order. */
  private readonly values: unknown[] = [];
  private readonly lists: unknown[][] = [];
  private readonly elements: (readonly unknown[])[] = [];

  constructor(private readonly entities: readonly Entity[]) {
    const found = new Set<object>(entities);
    // The loop also visits things that are added to the set while it runs.
    for (const thing of found) {
      if (Array.isArray(thing)) this.noteList(thing, found);
      else this.noteFields(thing as Fields, found);
    }
  }

  private noteList(list: unknown[], found: Set<object>): void {
    this.lists.push(list);
    this.elements.push(list.slice());
    for (const element of list) if (isOwned(element)) found.add(element);
  }

  private noteFields(thing: Fields, found: Set<object>): void {
    this.things.push(thing);
    for (const name of listFields(thing)) {
      const value = thing[name];
      this.values.push(value);
      if (isOwned(value)) found.add(value);
    }
  }

  restore(): void {
    for (let index = 0; index < this.lists.length; index++) refill(this.lists[index]!, this.elements[index]!);
    this.restoreFields();
    for (let index = 0; index < this.things.length; index++) {
      const thing: object = this.things[index]!;
      if (thing instanceof Part) thing.comeBack();
    }
    for (let index = 0; index < this.entities.length; index++) this.entities[index]!.comeBack();
  }

  private restoreFields(): void {
    let next = 0;
    for (let index = 0; index < this.things.length; index++) {
      const thing = this.things[index]!;
      const names = listFields(thing);
      for (let field = 0; field < names.length; field++) {
        const name = names[field]!;
        const value = this.values[next++];
        // For numbers, skip the comparison: reading a fraction here would allocate memory.
        if (typeof value === "number" || thing[name] !== value) thing[name] = value;
      }
    }
  }
}

function refill(list: unknown[], elements: readonly unknown[]): void {
  while (list.length > elements.length) list.pop();
  for (let index = 0; index < elements.length; index++) list[index] = elements[index];
}
