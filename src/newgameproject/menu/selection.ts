import { registerStatics } from "../../platform/StaticLifecycle.ts";

/** What the menus offer for an item when it isn't an upgrade of one of its attributes, which count from 0. */
export const Offer = { NONE: -999, PURCHASE: 100, UNLOCK: 101 } as const;

/** What the player has chosen in the menus. Lists and buttons set it; prices, bars and texts go by it. */
export const selection = {
  /** Id of an item of the shop. */
  item: null as string | null,
  /** An attribute to upgrade, or one of `Offer`. */
  index: Offer.NONE as number,
  /** Place on the plane, from 0. */
  slot: 0,
};

registerStatics({
  name: "selection",
  phase: "start",
  place: 0,
  _initStatic: () => {
    selection.index = Offer.NONE;
    selection.slot = 0;
  },
});
