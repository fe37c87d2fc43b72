import { optional, type Shape, text } from "../../platform/files/shapes.ts";

/** True if a condition of the menus holds, such as that an item is owned. The menus provide this function. */
export const guiConditions: { holds(name: string): boolean } = { holds: () => true };

/**
 * Reads conditions such as "owned|locked". The decoration is hidden while one of them holds. Null if there are none.
 */
export const hideConditions: Shape<readonly string[] | null> = (value, place) =>
  optional(text, null)(value, place)
    ?.split("|")
    .filter((name) => name !== "") ?? null;

export function isOneTrue(conditions: readonly string[]): boolean {
  for (const name of conditions) if (guiConditions.holds(name)) return true;
  return false;
}
