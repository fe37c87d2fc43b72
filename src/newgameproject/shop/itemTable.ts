import type { Information } from "./Information.ts";

/** Everything that the shop offers, by its id and in the order of its file. */
export const itemTable = new Map<string, Information>();
