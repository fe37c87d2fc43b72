import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { readNumber } from "../../platform/files/looseShapes.ts";

/** Splits a text and keeps empty fields. Null gives one empty field. */
export function split(text: string | null, delimiter: string): string[] {
  return (text ?? "").split(delimiter);
}

/** Reads pairs of key and value. Texts that don't have exactly two parts are ignored. */
export function parseKeyValuePairs(
  texts: readonly string[],
  delimiter: string,
): DictionaryKeyValue<string, string> {
  const pairs = new DictionaryKeyValue<string, string>();
  for (const text of texts) {
    const [key, value, ...more] = text.split(delimiter);
    if (key !== undefined && value !== undefined && more.length === 0) pairs.put(key.trim(), value.trim());
  }
  return pairs;
}

/** Reads numbers. Throws if a text isn't one. */
export function parseFloats(texts: readonly string[]): number[] {
  return texts.map(parseDecimal);
}

/** Reads "(1,2,3)" or "[1,2,3]". An empty field is 0. */
export function parseFloatArray(text: string): number[] {
  const fields = text.replace(/[()[\]]/g, "").split(",");
  return fields.map((field) => (field.trim() === "" ? 0 : parseDecimal(field)));
}

export function parseFloatArrays(texts: readonly string[]): number[][] {
  return texts.map(parseFloatArray);
}

/** Reads whole numbers. Throws if a text isn't one, or doesn't fit into 32 bits. */
export function parseIntArray(texts: readonly string[]): number[] {
  return texts.map((text) => {
    const value = /^[+-]?\d+$/.test(text) ? Number(text) : Number.NaN;
    if (value !== (value | 0)) throw new Error(`Not a whole number: "${text}"`);
    return value;
  });
}

function parseDecimal(text: string): number {
  const value = readNumber(text);
  if (Number.isNaN(value)) throw new Error(`Not a number: "${text}"`);
  return value;
}

export function containsIgnoreCase(text: string, part: string): boolean {
  return text.toUpperCase().includes(part.toUpperCase());
}

/** Returns the path with "/" between the folders, at the start and at the end. */
export function normalizeFolderPath(path: string): string {
  const forward = path.replaceAll("\\", "/");
  return `${forward.startsWith("/") ? "" : "/"}${forward}${forward.endsWith("/") ? "" : "/"}`;
}

/** Shortens 12345 to "12K". Fractions are cut off, because purses may contain parts of coins. */
export function formatLargeNumber(value: number): string {
  return shorten(value, Math.trunc);
}

/** Shortens "12345" to "12.345K". Throws if the text isn't a number. */
export function formatCompactDecimal(text: string): string {
  return shorten(parseDecimal(text), Number);
}

/** Does the same, because whole numbers have no ".0" that could be trimmed. */
export const formatCompactDecimalTrimmed = formatCompactDecimal;

function shorten(value: number, round: (value: number) => number): string {
  if (value < 10_000) return String(round(value));
  if (value < 1_000_000) return `${round(value / 1000)}K`;
  if (value < 1_000_000_000) return `${round(value / 1_000_000)}M`;
  return `${round(value / 1_000_000_000)}B`;
}

/** Reads "type>parameter,type,..." and calls `create` for each action. */
export function parseButtonActions<Owner, Action>(
  text: string | null,
  owner: Owner,
  create: (type: string, parameter: string | null, owner: Owner) => Action,
): Action[] {
  if (!text) return [];
  return text.split(",").map((item) => {
    const [type = "", parameter = null] = item.split(">");
    return create(type, parameter, owner);
  });
}
