import type { Information } from "./Information.ts";

/** All items of the shop by their ids, in the order of the shop's file. */
export const itemTable = new Map<string, Information>();
