import { Debug } from "../Debug.ts";
import { fail, isObject, type Shape } from "./shapes.ts";

// For data that people write by hand: numbers may also stand in texts, and end in an "f".

const INTEGER = /^[+-]?\d+$/;
const FLOAT = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?[fd]?$/i;

/** Not a number for a text that is none. All numbers in texts of the game's data are read by this. */
export function readNumber(text: string): number {
  const trimmed = text.trim();
  return FLOAT.test(trimmed) ? Number.parseFloat(trimmed) : Number.NaN;
}

/** The text of a number or a text; empty for everything else. */
function written(value: unknown): string {
  return typeof value === "number" || typeof value === "string" ? String(value).trim() : "";
}

export const integer: Shape<number> = (value, place) =>
  INTEGER.test(written(value)) ? Number(value) : fail(place, "a whole number", value);

export const float: Shape<number> = (value, place) => {
  const number = readNumber(written(value));
  return Number.isNaN(number) ? fail(place, "a number", value) : number;
};

/** True and false count as 1 and 0. */
export const numeric: Shape<number> = (value, place) =>
  typeof value === "boolean" ? Number(value) : float(value, place);

/** A number whose fraction doesn't count. */
export const cutInteger: Shape<number> = (value, place) => Math.trunc(float(value, place));

export const bool: Shape<boolean> = (value, place) => {
  if (typeof value === "boolean") return value;
  if (typeof value === "number") return value !== 0;
  return typeof value === "string"
    ? value.trim().toLowerCase() === "true"
    : fail(place, "true or false", value);
};

/** On for these very letters, off for everything else. */
export const exactlyTrue: Shape<boolean> = (value) => value === "true";

/** Whether it is there at all, whatever it says. */
export const given: Shape<boolean> = (value) => value !== undefined && value !== null;

/** For what isn't worth a failure: a mistake is logged, and the fallback stands in. */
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

/** Several values in one text, like "1,2,3". */
export function joined<T>(separator: string, shape: Shape<T>, least = 1, most = Infinity): Shape<T[]> {
  return (value, place) => {
    const fields = written(value).split(separator);
    if (fields.length >= least && fields.length <= most) return fields.map((field) => shape(field, place));
    return fail(place, `${least} values with "${separator}" between them`, value);
  };
}

/** An object with these members, whose names may be written in any capitals. Others are passed over. */
export function members<T extends object>(shapes: { readonly [K in keyof T]: Shape<T[K]> }): Shape<T> {
  return (value, place) => {
    if (!isObject(value)) return fail(place, "an object", value);
    const found = new Map(Object.entries(value).map(([name, member]) => [name.toLowerCase(), member]));
    const result: Partial<T> = {};
    for (const name in shapes) result[name] = shapes[name](found.get(name.toLowerCase()), `${place}.${name}`);
    return result as T;
  };
}
