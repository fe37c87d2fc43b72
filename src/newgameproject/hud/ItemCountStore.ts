import { loadInt } from "../../platform/files/SavedValue.ts";
import { Storage } from "../../platform/files/Storage.ts";

const keyOf = (name: string) => `${name}Stock`;

/** The player's stock of boosters, beside the ones that he takes along into each flight. */
export const ItemCountStore = {
  getCount(name: string): number {
    return loadInt(keyOf(name), 0, 0);
  },

  useItem(name: string): void {
    const count = ItemCountStore.getCount(name);
    if (count > 0) Storage.put(keyOf(name), String(count - 1));
  },
};
