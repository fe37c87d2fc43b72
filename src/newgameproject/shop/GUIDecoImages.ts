import { registerStatics } from "../../platform/StaticLifecycle.ts";

/** There is nothing to buy, because the player owns the item or has chosen none. */
export const NO_OFFER = -999;

/** What the player has chosen in the menus. Lists and buttons set it; pictures, prices, bars and texts show it. */
export const GUIDecoImages = {
  /** Id of an item of the shop. */
  selectedItem: null as string | null,
  /**
   * The weapon that the armoury shows when it opens next. The player has looked for its parts among the crates, or
   * wants a better one.
   */
  nextInArmoury: null as string | null,
  /** An attribute to upgrade, from 0, or `PURCHASE` or `UNLOCK`. */
  selectedIndex: NO_OFFER as number,
  /** Place on the plane, from 0. */
  selectedSlot: 0,
};

registerStatics({
  name: "GUIDecoImages",
  phase: "start",
  _initStatic: () => {
    GUIDecoImages.selectedIndex = NO_OFFER;
    GUIDecoImages.selectedSlot = 0;
  },
});
