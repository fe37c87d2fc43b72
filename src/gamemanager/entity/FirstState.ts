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

/** Of these, each object has its own. Whatever else a field holds may serve others too, and stays as it is. */
const OWNED = [Part, Point, Pose, Edges, Measures, Color, Timer, ArrayList] as const;

/** By class, as all objects of one class have the same fields. */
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
 * What objects were like before they came into the level. They can come again from there: no class needs a reset of its own,
 * and no field can be forgotten in it.
 */
export class FirstState {
  private readonly things: Fields[] = [];
  /** Of all fields of all things, in order. */
  private readonly values: unknown[] = [];
  private readonly lists: unknown[][] = [];
  private readonly elements: (readonly unknown[])[] = [];

  constructor(private readonly entities: readonly Entity[]) {
    const found = new Set<object>(entities);
    // What is added meanwhile has its turn as well.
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
        // Reading a fraction here would leave garbage behind.
        if (typeof value === "number" || thing[name] !== value) thing[name] = value;
      }
    }
  }
}

function refill(list: unknown[], elements: readonly unknown[]): void {
  while (list.length > elements.length) list.pop();
  for (let index = 0; index < elements.length; index++) list[index] = elements[index];
}
