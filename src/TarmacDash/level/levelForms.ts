import { ColorRGBA } from "../../gamemanager/geometry/ColorRGBA.ts";
import type { Shape } from "../../platform/files/shapes.ts";

// The ways in which values may be written in a level's file: most numbers also as texts, keys in any capitals.

const INTEGER = /^[+-]?\d+$/;
const FLOAT = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?[fd]?$/i;

export function fail(place: string, expected: string, value: unknown): never {
  throw new Error(`${place} must be ${expected}, but is ${JSON.stringify(value) ?? "missing"}.`);
}

/** The text of a number or a text; empty for everything else. */
function written(value: unknown): string {
  return typeof value === "number" || typeof value === "string" ? String(value).trim() : "";
}

export const text: Shape<string> = (value, place) =>
  typeof value === "number" || typeof value === "string" ? String(value) : fail(place, "a text", value);

export const integer: Shape<number> = (value, place) =>
  INTEGER.test(written(value)) ? Number(value) : fail(place, "a whole number", value);

/** May end in an "f". */
export const float: Shape<number> = (value, place) =>
  FLOAT.test(written(value)) ? Number.parseFloat(written(value)) : fail(place, "a number", value);

/** True and false count as 1 and 0. */
export const numeric: Shape<number> = (value, place) =>
  typeof value === "boolean" ? Number(value) : float(value, place);

/** A number whose fraction doesn't count. */
export const cutInteger: Shape<number> = (value, place) => Math.trunc(float(value, place));

export const bool: Shape<boolean> = (value, place) => {
  if (typeof value === "boolean") return value;
  if (typeof value === "number") return value !== 0;
  return typeof value === "string" ? value.toLowerCase() === "true" : fail(place, "true or false", value);
};

/** Several values in one text, like "1,2,3". */
export function joined<T>(separator: string, shape: Shape<T>, least = 1, most = Infinity): Shape<T[]> {
  return (value, place) => {
    const fields = written(value).split(separator);
    if (fields.length >= least && fields.length <= most) return fields.map((field) => shape(field, place));
    return fail(place, `${least} values with "${separator}" between them`, value);
  };
}

/** "red,green,blue,alpha", each from 0 to 255. */
export const colour: Shape<ColorRGBA> = (value, place) => {
  const channels = joined(",", integer, 4, 4)(value, place);
  if (!channels.every((channel) => channel >= 0 && channel <= 255))
    fail(place, "four values from 0 to 255", value);
  return new ColorRGBA(...channels);
};

/** An object with these members, whose names may be written in any capitals. Others are passed over. */
export function members<T extends object>(shapes: { readonly [K in keyof T]: Shape<T[K]> }): Shape<T> {
  return (value, place) => {
    if (typeof value !== "object" || value === null || Array.isArray(value))
      return fail(place, "an object", value);
    const found = new Map(Object.entries(value).map(([name, member]) => [name.toLowerCase(), member]));
    const result: Partial<T> = {};
    for (const name in shapes) result[name] = shapes[name](found.get(name.toLowerCase()), `${place}.${name}`);
    return result as T;
  };
}
