import { specialTexts } from "../../../gamemanager/decorations/decorationKinds.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { CASH } from "../../profile/CurrencyWallet.ts";
import { describeLock, describePrice, describeWait } from "../../shop/describeOffer.ts";
import { Gadgets } from "../../shop/Gadgets.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { GunAndMeleeItems } from "../../shop/GunAndMeleeItems.ts";
import type { Information } from "../../shop/Information.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { ItemBuilder } from "../../shop/ItemBuilder.ts";
import { PurchaseDialogs } from "../../shop/PurchaseDialogs.ts";
import { PURCHASE } from "../../shop/PurchaseStatus.ts";
import { TimeTextFormatter } from "../../shop/TimeTextFormatter.ts";
import { findEntity } from "../findEntity.ts";
import { GUIEntity } from "../GUIEntity.ts";
import type { ShopOffer } from "../ShopOffer.ts";
import { LiveText } from "./LiveText.ts";

// Texts about the item that the player has chosen in the shop.

type Read = (argument: string) => string;

const describeStore = (item: Information | null): string => {
  if (item instanceof GunAndMeleeItems) return `Parts: ${item.partsCollected} / ${item.maxParts}`;
  return item instanceof Gadgets ? `You have ${item.heldCount}` : "";
};

/** The letters that the menus' font draws as crates, by the class of the weapons whose parts those crates may hold. */
const CRATE_SIGNS: Readonly<Record<string, string>> = { common: ";", rare: "[", epic: "_", legendary: "_" };

/** Words after "itemInfo>". An argument may follow them after a bar. */
const itemInfo: Readonly<Record<string, Read>> = {
  itemSelected: () => InformationUnit.getDisplayName(GUIDecoImages.selectedItem),
  itemSelectedWithClass: () => InformationUnit.getDisplayName(GUIDecoImages.selectedItem).toUpperCase(),
  typeOfCrate: () =>
    CRATE_SIGNS[InformationUnit.getItem(GUIDecoImages.selectedItem)?.weaponClass ?? ""] ?? "",
  unlockInfo: () => InformationUnit.getDisplayName(GUIDecoImages.selectedItem),
  description: () => InformationUnit.getDescription(GUIDecoImages.selectedItem),
  attributeName: (index) =>
    InformationUnit.getAttributeName(InformationUnit.getSingleId(GUIDecoImages.selectedItem), Number(index)),
  // These only clear the map's own words.
  gunClassType: () => "",
  power: () => "",
  gunTryCost: () => String(Math.trunc(InformationUnit.getPrice("enterGunTryMap", PURCHASE, CASH))),
  priceRC: (item) => ` ${Math.trunc(InformationUnit.getPrice(item, PURCHASE, CASH))}`,
};

specialTexts.register("DecorationTextItemInfo", (record) => {
  const [key = "", argument = ""] = (record.attributes.get("data")?.split(">")[1] ?? "").split("|");
  return new LiveText(record, () => itemInfo[key]?.(argument) ?? null);
});

const WHITE = [255, 255, 255] as const;
/**
 * Colours for how rare a weapon is. The board behind the text is purple, so the colour of epic weapons is a light one.
 */
const CLASS_COLOURS: Readonly<Record<string, readonly [red: number, green: number, blue: number]>> = {
  rare: [5, 220, 237],
  epic: [226, 196, 255],
  legendary: [232, 199, 0],
};

specialTexts.register("DecorationTextWeaponParts", (record) => {
  const text: LiveText = new LiveText(record, () => {
    const item = InformationUnit.getItem(GUIDecoImages.selectedItem);
    [text.red, text.green, text.blue] = CLASS_COLOURS[item?.weaponClass ?? ""] ?? WHITE;
    return describeStore(item);
  });
  return text;
});

const writeRest = ({ item, index }: ShopOffer) =>
  item === null ? "" : TimeTextFormatter.formatClock(ItemBuilder.getRemainingTime(item, index));

/** Says how long the player will have to wait. Empty during the build, because the button then shows the time. */
const writeWait = ({ item, index, currency }: ShopOffer) =>
  item === null || ItemBuilder.isBuilding(item, index) ? "" : describeWait(item, index, currency);

const describeCost = ({ price, currency }: ShopOffer) => describePrice(price, currency);

/** Texts about the price of what a button sells. */
const unlockInfo: Readonly<Record<string, (offer: ShopOffer) => string>> = {
  unlockRankInfo: ({ item }) => describeLock(item),
  itemPriceAndUnlockRank: ({ item }) => describeLock(item),
  itemPriceAndPurchaseInfo: (offer) => [describeCost(offer), writeWait(offer)].filter(Boolean).join("  "),
  // The same on two lines, for buttons without room for both.
  "itemPriceAndPurchaseInfo>price": describeCost,
  /** Tells the player before he pays that he will have to wait. */
  "itemPriceAndPurchaseInfo>time"(offer) {
    const wait = writeWait(offer);
    return wait && `Ready ${wait}`;
  },
  /** Stands below the button that sells the upgrade. */
  "itemPriceAndPurchaseInfo>upgrade"(offer) {
    const { item, index } = offer;
    if (!InformationUnit.canUpgradeAttribute(item, index)) return "";
    return `Better ${InformationUnit.getAttributeName(item, index).toLowerCase()} ${writeWait(offer)}`;
  },
  itemSpeedBuild(offer) {
    const { item, index, currency } = offer;
    if (item === null) return "";
    const cost = PurchaseDialogs.getSpeedUpCost(item, index, currency);
    return `${writeRest(offer)}   ${describePrice(cost, currency)}`;
  },
  "itemSpeedBuild>time": writeRest,
  "itemSpeedBuild>building": ({ item, index }) =>
    item !== null && ItemBuilder.isBuilding(item, index) ? "Building" : "",
};

/** `belongsTo` names the button that the text is about. */
specialTexts.register("DecorationTextUnlockInfo", (record: EntityMapInfo) => {
  const describe = unlockInfo[record.attributes.getOrDefault("data", "")];
  const owner = record.attributes.get("belongsTo");
  return new LiveText(record, () => {
    const offer = findEntity(owner, GUIEntity)?.readOffer();
    return offer?.isValid ? (describe?.(offer) ?? "") : "";
  });
});
