import { savedCount } from "../../platform/files/SavedValue.ts";

const findStock = (name: string) => savedCount(`${name}Stock`);

/** The boosters that the player has in stock, besides those that he takes along into each flight. */
export const ItemCountStore = {
  getCount(name: string): number {
    return findStock(name).value;
  },

  useItem(name: string): void {
    const stock = findStock(name);
    if (stock.value > 0) stock.value--;
  },
};
