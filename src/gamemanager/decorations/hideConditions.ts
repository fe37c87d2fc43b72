import { optional, type Shape, text } from "../../platform/files/shapes.ts";

/** Says whether a condition of the menus holds, such as that an item is owned. The menus fill it in. */
export const guiConditions: { holds(name: string): boolean } = { holds: () => true };

/** "owned|locked": the decoration hides while one of them holds. Null for one that has no conditions. */
export const hideConditions: Shape<readonly string[] | null> = (value, place) =>
  optional(text, null)(value, place)
    ?.split("|")
    .filter((name) => name !== "") ?? null;

export function isOneTrue(conditions: readonly string[]): boolean {
  for (const name of conditions) if (guiConditions.holds(name)) return true;
  return false;
}
