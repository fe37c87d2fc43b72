import { savedCount } from "../../platform/files/SavedValue.ts";

const findStock = (name: string) => savedCount(`${name}Stock`);

/** The player's stock of boosters, beside the ones that he takes along into each flight. */
export const ItemCountStore = {
  getCount(name: string): number {
    return findStock(name).value;
  },

  useItem(name: string): void {
    const stock = findStock(name);
    if (stock.value > 0) stock.value--;
  },
};
