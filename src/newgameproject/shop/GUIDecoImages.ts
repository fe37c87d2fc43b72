import { registerStatics } from "../../platform/StaticLifecycle.ts";

/** There is nothing to have: the player owns the item, or has chosen none. */
export const NO_OFFER = -999;

/** What the player has chosen in the menus. Lists and buttons set it; pictures, prices, bars and texts go by it. */
export const GUIDecoImages = {
  /** Id of an item of the shop. */
  selectedItem: null as string | null,
  /** The armoury shows this weapon as soon as he is back: he looks for its parts among the crates, or wants a better one. */
  nextInArmoury: null as string | null,
  /** An attribute to upgrade, which count from 0, or a purchase or an unlock. */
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
