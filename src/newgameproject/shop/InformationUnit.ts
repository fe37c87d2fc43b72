import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { readConfiguration, readRegionalShop } from "../configuration.ts";
import { PlayerRankInfo } from "../profile/PlayerRankInfo.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { Gadgets, getGadgetName } from "./Gadgets.ts";
import { GunAndMeleeItems } from "./GunAndMeleeItems.ts";
import { Information } from "./Information.ts";
import { getCategoryKind, ItemKind, isWeaponKind } from "./ItemKind.ts";
import { itemTable } from "./itemTable.ts";
import { PURCHASE, PurchaseStatus, UNLOCK } from "./PurchaseStatus.ts";
import { ComboPack, CreditPacks, DailyPackInformation } from "./packs.ts";
import type { Cost, ShopItem } from "./shopItem.ts";
import { CharacterItems, ConsumableItems } from "./simpleItems.ts";
import { TimeTextFormatter } from "./TimeTextFormatter.ts";

type ItemClass = new (id: string, kind: number, item: ShopItem) => Information;

const classes = new Map<number, ItemClass>([
  [ItemKind.CHARACTER, CharacterItems],
  [ItemKind.RIFLE, GunAndMeleeItems],
  [ItemKind.PISTOL, GunAndMeleeItems],
  [ItemKind.MELEE, GunAndMeleeItems],
  [ItemKind.GADGET, Gadgets],
  [ItemKind.CONSUMABLE, ConsumableItems],
  [ItemKind.GOLD_PACK, CreditPacks],
  [ItemKind.CASH_PACK, CreditPacks],
  [ItemKind.COMBO_PACK, ComboPack],
  [ItemKind.DAILY_DEAL, ComboPack],
  [ItemKind.WEEKLY_DEAL, ComboPack],
  [ItemKind.DAILY_CASH, DailyPackInformation],
  [ItemKind.DAILY_GOLD, DailyPackInformation],
]);

/** Nearly empty bars of weapons are drawn a little fuller, so that players see something. */
const BOOSTS: readonly (readonly [below: number, boost: number])[] = [
  [0.1, 0.1],
  [0.2, 0.08],
  [0.3, 0.07],
  [0.5, 0.05],
  [0.8, 0.03],
];

const GADGETS_IN_SHOP = ["adrenaline", "airstrike", "doubleDamage", "doubleCash", "doubleJump", "life"];
const categoryLists = new Map<string, readonly string[]>();

function fillCategoryLists(): void {
  categoryLists.clear();
  for (const { id, kind } of itemTable.values())
    categoryLists.set(String(kind), [...InformationUnit.getIdsOfKind(kind), id]);
  categoryLists.set("GadgetsInShop", GADGETS_IN_SHOP);
  const specials = InformationUnit.getIdsOfKind(ItemKind.NON_CONSUMABLE);
  if (specials.length > 0) categoryLists.set("specialItemScreen", specials);
}

const getItem = (id: string | null) => (id === null ? null : (itemTable.get(id) ?? null));

function registerRankUnlocks(): void {
  PlayerRankInfo.ranks.forEach(({ Unlocks }, index) => {
    setRequiredRank(Unlocks, index + 1);
  });
}

function setRequiredRank(ids: readonly string[], rank: number): void {
  for (const id of ids) {
    const item = getItem(id);
    if (item) item.requiredRank = rank;
  }
}

/**
 * Answers questions about the items of the shop. An unknown id counts as an item that the player doesn't own and that
 * costs nothing.
 */
export const InformationUnit = {
  getItem,
  /** Ids in the order of the shop, by the number of their kind. Two more lists have names. */
  categoryLists: categoryLists as ReadonlyMap<string, readonly string[]>,

  loadShopCatalog(): void {
    itemTable.clear();
    const regional = GameGlobals.regionalShop ? readRegionalShop() : null;
    for (const [category, items] of [
      ...(readConfiguration("jsonFiles/shop.json") ?? []),
      ...(regional ?? []),
    ]) {
      const kind = getCategoryKind(category);
      const Item = classes.get(kind) ?? Information;
      for (const [id, item] of items) itemTable.set(id, new Item(id, kind, item));
    }
    fillCategoryLists();
    registerRankUnlocks();
  },

  /** Gives the player an item, or what is in it. Returns false if there is no such item. */
  grantItem(id: string): boolean {
    const item = getItem(id);
    if (!item) return false;
    item.onPurchaseCompleted();
    return true;
  },

  getIdsOfKind: (kind: number): readonly string[] => categoryLists.get(String(kind)) ?? [],

  hasItem: (id: string | null) => getItem(id) !== null,
  getKind: (id: string | null) => getItem(id)?.kind ?? ItemKind.OTHER,
  isPurchased: (id: string | null) => getItem(id)?.purchased ?? false,
  isUnlocked: (id: string | null) => getItem(id)?.unlocked ?? false,
  isConsumable: (id: string | null) => getItem(id)?.consumable ?? false,
  isAtMaxCount: (id: string | null) => getItem(id)?.isAtMaxCount() ?? false,
  getRequiredRank: (id: string | null) => getItem(id)?.requiredRank ?? 0,
  /** Returns what a rank puts on sale, without items that the player already has from a crate. */
  getNewAtRank: (rank: number) =>
    PlayerRankInfo.getRankUnlocks(rank).filter((id) => !InformationUnit.isPurchased(id)),
  getMaxCount: (id: string | null) => getItem(id)?.maxCount ?? 0,

  getDisplayName: (id: string | null) => getItem(id)?.displayName ?? "",
  getDescription: (id: string | null) => getItem(id)?.item.info.description ?? "",
  getPluralName: (id: string) => (id.includes("life") ? "lives" : `${InformationUnit.getDisplayName(id)}s`),

  /** Returns the single gadget for a pack, because both share their levels. */
  getSingleId: (id: string | null) =>
    id !== null && InformationUnit.getKind(id) === ItemKind.GADGET ? getGadgetName(id) : id,
  getAttributeName: (id: string | null, index: number) => getItem(id)?.item.names[index] ?? "",
  /** How many attributes can be upgraded. */
  getAttributeCount(id: string | null): number {
    const item = getItem(id)?.item;
    return !item || item.info.cannotBeUpgraded !== undefined ? 0 : item.attributes.length;
  },
  isValidAttribute: (id: string | null, index: number) =>
    getItem(id) !== null &&
    (index === PURCHASE || index === UNLOCK || (index >= 0 && index < InformationUnit.getAttributeCount(id))),
  canUpgradeAttribute: (id: string | null, attribute: number) =>
    (getItem(id)?.getNextLevel(attribute) ?? null) !== null,
  /** Returns how many times its first value an attribute has reached, or 1 for an unknown item. */
  getGrowth(id: string, attribute: number): number {
    const item = getItem(id);
    const first = Number(item?.item.attributes[attribute]?.[0]?.value);
    return Number(item?.getAttributeValue(attribute)) / first || 1;
  },
  getValue: (id: string | null) => getItem(id)?.getAttributeValue(0) ?? "",
  getNextValueText: (id: string | null, attribute: number) =>
    getItem(id)?.getNextLevel(attribute)?.value ?? "MaxUpgradeReached",
  getAttributeDisplayScale: (id: string | null, attribute: number) =>
    getItem(id)?.getDisplayScale(attribute) ?? 0,
  getBarBoost(id: string | null, attribute: number, fill: number): number {
    const kind = InformationUnit.getKind(id);
    const hasBarBoost = isWeaponKind(kind) && attribute <= (kind === ItemKind.MELEE ? 0 : 1);
    return hasBarBoost ? (BOOSTS.find(([below]) => fill < below)?.[1] ?? 0) : 0;
  },

  /** Returns how strong a weapon is against toys, or 0 for anything else. */
  getPower(id: string | null): number {
    const item = getItem(id);
    return item instanceof GunAndMeleeItems ? item.power : 0;
  },
  /** Returns the n-th item of the kind, from 1, that the player owns and that is at least this strong. */
  getNthItemOfKind(leastPower: number, kind: number, n: number): string | null {
    const isFit = (item: Information) =>
      item.kind === kind && item.purchased && InformationUnit.getPower(item.id) >= leastPower;
    return [...itemTable.values()].filter(isFit)[n - 1]?.id ?? null;
  },

  getPrice: (id: string | null, index: number, currency: number) =>
    getItem(id)?.getPrice(index, currency) ?? 0,
  isFree: (id: string | null, index: number) =>
    getItem(id)
      ?.getCost(index)
      ?.every((price: Cost[number]) => price === 0) ?? false,
  /** One of `PurchaseStatus`. */
  getPurchaseStatus: (id: string | null, index: number, currency: number, mode = 0) =>
    getItem(id)?.getPurchaseStatus(index, currency, mode) ?? PurchaseStatus.NOTHING_CHOSEN,
  getBuildTimeText: (id: string | null, index: number, currency: number) =>
    TimeTextFormatter.formatDuration(getItem(id)?.getBuildTime(index, currency) ?? 0),

  setPriceMultiplier(id: string, multiplier: number): void {
    const item = getItem(id);
    if (item) item.priceMultiplier = multiplier;
  },
  /** Lets prices begin low again in the next flight. How fast they rise stays, because the mode decides that. */
  resetPriceMultipliers(): void {
    for (const item of itemTable.values()) item.purchasesThisLevel = 0;
  },

  getBoughtDailyPacks: (): readonly string[] =>
    [ItemKind.DAILY_CASH, ItemKind.DAILY_GOLD]
      .flatMap(InformationUnit.getIdsOfKind)
      .filter((id) => InformationUnit.isAtMaxCount(id)),
  /** Pays each daily pack that the player has bought, once a day. */
  payDailyPacks(): void {
    for (const item of itemTable.values()) if (item instanceof DailyPackInformation) item.payToday();
  },
} as const;

ShellHooks.getNthItemOfKind = InformationUnit.getNthItemOfKind;
ShellHooks.setPriceMultiplier = InformationUnit.setPriceMultiplier;
