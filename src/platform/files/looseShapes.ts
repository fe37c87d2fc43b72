import { Debug } from "../Debug.ts";
import { fail, isObject, type Shape } from "./shapes.ts";

// These shapes are for data that people write by hand. Numbers may also be texts, and may end in "f".

const INTEGER = /^[+-]?\d+$/;
const FLOAT = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?[fd]?$/i;

/** Returns the number in a text, or NaN if there is none. All numbers in texts of the game's data are read here. */
export function readNumber(text: string): number {
  const trimmed = text.trim();
  return FLOAT.test(trimmed) ? Number.parseFloat(trimmed) : Number.NaN;
}

/** Returns a number or a text as a text, and an empty text for anything else. */
function written(value: unknown): string {
  return typeof value === "number" || typeof value === "string" ? String(value).trim() : "";
}

export const integer: Shape<number> = (value, place) =>
  INTEGER.test(written(value)) ? Number(value) : fail(place, "a whole number", value);

export const float: Shape<number> = (value, place) => {
  const number = readNumber(written(value));
  return Number.isNaN(number) ? fail(place, "a number", value) : number;
};

/** A number, or true and false as 1 and 0. */
export const numeric: Shape<number> = (value, place) =>
  typeof value === "boolean" ? Number(value) : float(value, place);

/** A number whose fraction is cut off. */
export const cutInteger: Shape<number> = (value, place) => Math.trunc(float(value, place));

export const bool: Shape<boolean> = (value, place) => {
  if (typeof value === "boolean") return value;
  if (typeof value === "number") return value !== 0;
  return typeof value === "string"
    ? value.trim().toLowerCase() === "true"
    : fail(place, "true or false", value);
};

/** True only for exactly "true". Anything else is false. */
export const exactlyTrue: Shape<boolean> = (value) => value === "true";

/** True if the setting is there at all, whatever it says. */
export const given: Shape<boolean> = (value) => value !== undefined && value !== null;

/** Makes a mistake harmless: it is logged, and the fallback is used. */
export function forgiving<T>(shape: Shape<T>, fallback: T): Shape<T> {
  return (value, place) => {
    try {
      return shape(value, place);
    } catch (failure) {
      Debug.printException(place, failure);
      return fallback;
    }
  };
}

/** Reads several values from one text, like "1,2,3". */
export function joined<T>(separator: string, shape: Shape<T>, least = 1, most = Infinity): Shape<T[]> {
  return (value, place) => {
    const fields = written(value).split(separator);
    if (fields.length >= least && fields.length <= most) return fields.map((field) => shape(field, place));
    return fail(place, `${least} values with "${separator}" between them`, value);
  };
}

/** An object with these members. Capitals in their names don't matter. Other members are ignored. */
export function members<T extends object>(shapes: { readonly [K in keyof T]: Shape<T[K]> }): Shape<T> {
  return (value, place) => {
    if (!isObject(value)) return fail(place, "an object", value);
    const found = new Map(Object.entries(value).map(([name, member]) => [name.toLowerCase(), member]));
    const result: Partial<T> = {};
    for (const name in shapes) result[name] = shapes[name](found.get(name.toLowerCase()), `${place}.${name}`);
    return result as T;
  };
}
