/**
 * Describes what a data file must hold. Each description is used twice: the asset build checks the sources with it, and
 * the game reads the files through it, so that the data really have their types.
 */
export type Shape<T> = (value: unknown, place: string) => T;

/** The type of the values that a shape returns. */
export type Shaped<S> = S extends Shape<infer T> ? T : never;

export function fail(place: string, expected: string, value: unknown): never {
  throw new Error(`${place} must be ${expected}, but is ${JSON.stringify(value) ?? "missing"}.`);
}

/** A text. Numbers are accepted without quotes. */
export const text: Shape<string> = (value, place) =>
  typeof value === "number" || typeof value === "string" ? String(value) : fail(place, "a text", value);

export function number(least = Number.NEGATIVE_INFINITY, most = Number.POSITIVE_INFINITY): Shape<number> {
  return (value, place) =>
    typeof value === "number" && value >= least && value <= most
      ? value
      : fail(place, `a number${describeRange(least, most)}`, value);
}

export function whole(least = -(2 ** 31), most = 2 ** 31 - 1): Shape<number> {
  return (value, place) =>
    Number.isInteger(value) && Number(value) >= least && Number(value) <= most
      ? Number(value)
      : fail(place, `a whole number${describeRange(least, most)}`, value);
}

/** A whole number that is written as a text. */
export function wholeText(least = 0): Shape<number> {
  return (value, place) =>
    typeof value === "string" && /^-?\d+$/.test(value) && Number(value) >= least
      ? Number(value)
      : fail(place, `a whole number in quotes${describeRange(least, Number.POSITIVE_INFINITY)}`, value);
}

export function matching(pattern: RegExp, expected: string): Shape<string> {
  return (value, place) =>
    typeof value === "string" && pattern.test(value) ? value : fail(place, expected, value);
}

export function optional<T, const D>(shape: Shape<T>, fallback: D): Shape<T | D> {
  return (value, place) => (value === undefined || value === null ? fallback : shape(value, place));
}

export function list<T>(shape: Shape<T>, least = 0): Shape<T[]> {
  return (value, place) =>
    Array.isArray(value) && value.length >= least
      ? value.map((element, index) => shape(element, `${place}[${index}]`))
      : fail(place, least === 0 ? "a list" : `a list of at least ${least}`, value);
}

/** A list of exactly these values. */
export function tuple<const T extends readonly unknown[]>(
  ...shapes: { readonly [K in keyof T]: Shape<T[K]> }
): Shape<T>;
export function tuple(...shapes: readonly Shape<unknown>[]): Shape<readonly unknown[]> {
  return (value, place) =>
    Array.isArray(value) && value.length === shapes.length
      ? shapes.map((shape, index) => shape(value[index], `${place}[${index}]`))
      : fail(place, `a list of ${shapes.length}`, value);
}

/** An object whose members can have any names. They keep the order of the file. */
export function entries<T>(shape: Shape<T>): Shape<[name: string, value: T][]> {
  return (value, place) =>
    isObject(value)
      ? Object.entries(value).map(([name, member]) => [name, shape(member, `${place}.${name}`)])
      : fail(place, "an object", value);
}

/** An object with these members. Other members are ignored. */
export function record<T extends object>(members: { readonly [K in keyof T]: Shape<T[K]> }): Shape<T> {
  return (value, place) => {
    if (!isObject(value)) return fail(place, "an object", value);
    const result: Partial<T> = {};
    for (const name in members) result[name] = members[name](value[name], `${place}.${name}`);
    return result as T;
  };
}

export function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

function describeRange(least: number, most: number): string {
  if (Number.isFinite(least) && Number.isFinite(most)) return ` from ${least} to ${most}`;
  return Number.isFinite(least) ? ` of at least ${least}` : "";
}
