import { readNumber } from "../../platform/files/looseShapes.ts";
import type { Entity } from "./Entity.ts";

type Told = number | string;

/** What an object does when a switch or a scene tells it a certain word. */
export interface Order<E> {
  /** The values that make sense. */
  readonly takes: string;
  accepts(value: Told): boolean;
  obey(entity: E, value: Told, source: Entity | null, word: string): void;
  /** It also counts as a part of a longer word. */
  readonly isInside?: true;
}

/**
 * All that objects of one kind can be told, besides what every object knows:
 *
 *     static override readonly orders = {
 *       ...super.orders,
 *       visible: flag((door, isOn) => { door.visible = isOn; }),
 *       speed: amount((door, value) => { door.speed = value; }),
 *     } satisfies Orders<Door>;
 *
 * Switches, scenes, the check of the maps and the words of their authors all go by this table.
 */
export type Orders<E> = Readonly<Record<string, Order<E>>>;

const toNumber = (value: Told) => (typeof value === "number" ? value : readNumber(value));

/** Maps write 1 and 0 as well as "true" and "false", in any capitals. Null for what is neither. */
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

// The three flags differ only in values that are neither yes nor no, and the check of the maps refuses those.

/** Only yes is on. */
export const flag = <E>(obey: (entity: E, isOn: boolean) => void): Order<E> =>
  answer((entity, isYes) => obey(entity, isYes === true));

/** Only no is off. */
export const looseFlag = <E>(obey: (entity: E, isOn: boolean) => void): Order<E> =>
  answer((entity, isYes) => obey(entity, isYes !== false));

/** What is neither yes nor no changes nothing. */
export const strictFlag = <E>(obey: (entity: E, isOn: boolean) => void): Order<E> =>
  answer((entity, isYes) => {
    if (isYes !== null) obey(entity, isYes);
  });

/** A yes asks for it; there is nothing to switch off. */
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

/** Maps hang something of their own on the word: "activateFinale". */
export const inside = <E>(order: Order<E>): Order<E> => ({ ...order, isInside: true });

/** Maps write the words in any capitals. */
function findWord(orders: Orders<never>, told: string): string | null {
  if (Object.hasOwn(orders, told)) return told;
  const letters = told.toLowerCase();
  for (const word in orders) {
    const known = word.toLowerCase();
    if (known === letters || (orders[word]?.isInside && letters.includes(known))) return word;
  }
  return null;
}

/** For each table, what has been told and the word that it meant. Some switches repeat themselves in every step. */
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
