import { readConfiguration } from "../configuration.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../profile/PlayerRankInfo.ts";
import { Information, ItemKind } from "./Information.ts";

/** Categories of the shop's file by their whole name, in small letters. */
const kinds: Readonly<Record<string, number>> = {
  pistols: ItemKind.PISTOL,
  rifles: ItemKind.RIFLE,
  character: ItemKind.CHARACTER,
  melee: ItemKind.MELEE,
  gadgets: ItemKind.GADGET,
  cashpacks: ItemKind.CASH_PACK,
  goldpacks: ItemKind.GOLD_PACK,
  consumable: ItemKind.CONSUMABLE,
  utilities: ItemKind.UTILITY,
  combopacks: ItemKind.COMBO_PACK,
  nonconsumables: ItemKind.NON_CONSUMABLE,
};
/** Categories of which there are several, by a part of their name. */
const partialKinds: readonly (readonly [part: string, kind: number])[] = [
  ["DailyPacksCash", ItemKind.DAILY_CASH],
  ["DailyPacksGold", ItemKind.DAILY_GOLD],
  ["DailyDeals", ItemKind.DAILY_DEAL],
  ["WeeklyDeals", ItemKind.WEEKLY_DEAL],
];

/** Everything that the shop offers, in the order of its file. */
export class InformationUnit {
  private static readonly itemTable = new Map<string, Information>();

  static loadShopCatalog(): void {
    InformationUnit.itemTable.clear();
    for (const [category, items] of readConfiguration("jsonFiles/shop.json") ?? [])
      for (const [id, item] of items)
        InformationUnit.itemTable.set(id, new Information(id, getKind(category), item));
    InformationUnit.applyRanks();
  }

  /** What a rank of the player unlocks; what no rank does is open to everybody. */
  private static applyRanks() {
    PlayerRankInfo.ranks.forEach(({ Unlocks }, index) => {
      for (const id of Unlocks) {
        const item = InformationUnit.getItem(id);
        if (item) item.requiredRank = index + 1;
      }
    });
    for (const item of InformationUnit.itemTable.values())
      if (item.requiredRank <= PlayerProfile.currentRank) item.unlock();
  }

  static getItem(id: string): Information | null {
    return InformationUnit.itemTable.get(id) ?? null;
  }

  /** Gives the player an item for good. False when there is none, or when it is of the kind that is used up. */
  static grantItem(id: string): boolean {
    const item = InformationUnit.getItem(id);
    item?.unlock();
    item?.purchase();
    return item?.purchased ?? false;
  }
}

function getKind(category: string): number {
  const partial = partialKinds.find(([part]) => category.includes(part));
  return kinds[category.toLowerCase()] ?? partial?.[1] ?? ItemKind.OTHER;
}
