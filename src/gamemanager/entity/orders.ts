import { readNumber } from "../../platform/files/looseShapes.ts";
import type { Entity } from "./Entity.ts";

type Told = number | string;

/** What an object does when a switch or a cinematic gives it a certain order. */
export interface Order<E> {
  /** Describes the valid values, for messages. */
  readonly takes: string;
  accepts(value: Told): boolean;
  obey(entity: E, value: Told, source: Entity | null, word: string): void;
  /** True if the order's word may stand inside a longer one. */
  readonly isInside?: true;
}

/**
 * The orders that objects of one class understand, besides those that every object knows:
 *
 *     static override readonly orders = {
 *       ...super.orders,
 *       visible: flag((door, isOn) => { door.visible = isOn; }),
 *       speed: amount((door, value) => { door.speed = value; }),
 *     } satisfies Orders<Door>;
 *
 * Switches, cinematics and the check of the maps use this table, and so do the types with which maps are written.
 */
export type Orders<E> = Readonly<Record<string, Order<E>>>;

const toNumber = (value: Told) => (typeof value === "number" ? value : readNumber(value));

/** Reads a yes or no. Maps write 1 and 0, or "true" and "false" in any capitals. Returns null for anything else. */
function readAnswer(value: Told): boolean | null {
  const number = toNumber(value);
  if (number === 1 || number === 0) return number === 1;
  const word = String(value).trim().toLowerCase();
  return word === "true" || (word === "false" ? false : null);
}

function answer<E>(obey: (entity: E, answer: boolean | null) => void): Order<E> {
  return {
    takes: "1 or 0, true or false",
    accepts: (value) => readAnswer(value) !== null,
    obey: (entity, value) => obey(entity, readAnswer(value)),
  };
}

// The next three flags differ only for values that are neither yes nor no, which the check of the maps refuses.

/** Switches on for yes, and off for any other value. */
export const flag = <E>(obey: (entity: E, isOn: boolean) => void): Order<E> =>
  answer((entity, isYes) => obey(entity, isYes === true));

/** Switches off for no, and on for any other value. */
export const looseFlag = <E>(obey: (entity: E, isOn: boolean) => void): Order<E> =>
  answer((entity, isYes) => obey(entity, isYes !== false));

/** Ignores values that are neither yes nor no. */
export const strictFlag = <E>(obey: (entity: E, isOn: boolean) => void): Order<E> =>
  answer((entity, isYes) => {
    if (isYes !== null) obey(entity, isYes);
  });

/** Runs for yes. There is nothing to switch off. */
export const request = <E>(obey: (entity: E) => void): Order<E> =>
  answer((entity, isYes) => {
    if (isYes) obey(entity);
  });

export const amount = <E>(obey: (entity: E, value: number, source: Entity | null) => void): Order<E> => ({
  takes: "a number",
  accepts: (value) => !Number.isNaN(toNumber(value)),
  obey(entity, value, source) {
    const read = toNumber(value);
    if (!Number.isNaN(read)) obey(entity, read, source);
  },
});

export const phrase = <E>(obey: (entity: E, value: string) => void): Order<E> => ({
  takes: "a text",
  accepts: (value) => typeof value === "string",
  obey(entity, value) {
    if (typeof value === "string") obey(entity, value);
  },
});

export const anything = <E>(obey: Order<E>["obey"]): Order<E> => ({
  takes: "anything",
  accepts: () => true,
  obey,
});

/** For orders that maps use as a part of a longer word, such as "activateFinale". */
export const inside = <E>(order: Order<E>): Order<E> => ({ ...order, isInside: true });

/** Finds the order for a word. Capitals don't matter, because maps use any. */
function findWord(orders: Orders<never>, told: string): string | null {
  if (Object.hasOwn(orders, told)) return told;
  const letters = told.toLowerCase();
  for (const word in orders) {
    const known = word.toLowerCase();
    if (known === letters || (orders[word]?.isInside && letters.includes(known))) return word;
  }
  return null;
}

/** Remembers, for each table, which order each word means. Some switches repeat their orders in every step. */
const meanings = new WeakMap<Orders<never>, Map<string, string | null>>();

export function findOrder<E>(orders: Orders<E>, told: string): Order<E> | null {
  const known = meanings.get(orders) ?? new Map<string, string | null>();
  if (!known.has(told)) {
    known.set(told, findWord(orders, told));
    meanings.set(orders, known);
  }
  const word = known.get(told) ?? null;
  return word === null ? null : (orders[word] ?? null);
}
