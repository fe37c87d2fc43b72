import { GUIDecoImages } from "../shop/GUIDecoImages.ts";
import { GunAndMeleeItems } from "../shop/GunAndMeleeItems.ts";
import { GunLoadout } from "../shop/GunLoadout.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { ItemKind } from "../shop/ItemKind.ts";
import { getRecommendedGun } from "../shop/recommendedGun.ts";
import { GUIEntity } from "./GUIEntity.ts";
import { registerConditions, registerPartialConditions } from "./guiConditions.ts";

// Conditions about the chosen item of the shop. While none is chosen, it is neither owned, locked nor unlocked.

const getItem = () =>
  GUIDecoImages.selectedItem === null ? null : InformationUnit.getItem(GUIDecoImages.selectedItem);
const isOwned = () => InformationUnit.isPurchased(GUIDecoImages.selectedItem);
const isLocked = () => getItem() !== null && !InformationUnit.isUnlocked(GUIDecoImages.selectedItem);

registerConditions({
  itemUnlocked: () => getItem() !== null && InformationUnit.isUnlocked(GUIDecoImages.selectedItem),
  itemlocked: isLocked,
  isItemPurchased: isOwned,
  /** False after the player has bought a gun for an empty place, because he still has to put it on. */
  isNothingToPutOn: () =>
    !isOwned() ||
    getItem()?.kind !== ItemKind.RIFLE ||
    GunLoadout.isEquipped(GUIDecoImages.selectedItem ?? "") ||
    GunLoadout.getPrimaryGunName(GUIDecoImages.selectedSlot) !== null,
  isNoGun: () => getItem()?.kind !== ItemKind.RIFLE,
  needsNoParts() {
    const item = getItem();
    return !(item instanceof GunAndMeleeItems && item.isMissing);
  },
  isNotPurchased: () => !isOwned(),
  /** Means the opposite of its name. Weapons with a class have their parts in crates. */
  isAvailableInChest: () => !getItem()?.hasClass,
});

registerPartialConditions({
  isselecteditemlocked: isLocked,
  isOwned: (_, id) => InformationUnit.isPurchased(id),
  noRecommendedGun: (_, place) => getRecommendedGun(Number(place) - 1) === null,
  /** True if the player can't carry any more of it. */
  checkCount: (_, id) => InformationUnit.isAtMaxCount(id),
  isEquipped: (element) => {
    const item = element instanceof GUIEntity ? element.readOffer().item : null;
    return item !== null && GunLoadout.isEquipped(item);
  },
});
