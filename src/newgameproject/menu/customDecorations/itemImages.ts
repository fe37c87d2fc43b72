import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import { specialImages } from "../../../gamemanager/decorations/decorationKinds.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { GuiEvent } from "../../ids/GuiEvent.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../../profile/PlayerRankInfo.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { getPictureName, getPictureTurn, getStoreItemImage } from "../../shop/hangar/goodPictures.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { getRecommendedGun } from "../../shop/recommendedGun.ts";

/** Returns what the player gets at the next rank: a new item for the plane, or else the first reward. */
function getNextGift(): string | null {
  const rank = PlayerProfile.currentRank + 1;
  return InformationUnit.getNewAtRank(rank)[0] ?? PlayerRankInfo.getRankRewards(rank)[0]?.[0] ?? null;
}

/** Words after "playerInfo>" or "itemInfo>". Any other word is itself the name of a picture. */
const keys: Readonly<Record<string, () => string | null>> = {
  itemSelected: () => GUIDecoImages.selectedItem,
  currentSkin: () => PlayerProfile.currentSkin,
  playerSkin: () => PlayerProfile.currentSkin,
  currentMelee: () => GunLoadout.melee,
  nextRankGift: getNextGift,
  currentPrimaryGun1: () => GunLoadout.getPrimaryGunName(0),
  currentPrimaryGun2: () => GunLoadout.getPrimaryGunName(1),
  recommendedGun1: () => getRecommendedGun(0),
  recommendedGun2: () => getRecommendedGun(1),
};

/** Shows an item of the shop, or the map's own picture while there is none. */
class DecorationImagePlayerInfo extends DecorationImage {
  private readonly placeholder = this.image;
  private readonly find: () => string | null;

  constructor(record: EntityMapInfo) {
    super(record);
    const key = record.attributes.get("data")?.split(">")[1] ?? "";
    this.find = keys[key] ?? (() => key);
  }

  override initializeEntity(): void {
    super.initializeEntity();
    this.refresh();
  }

  override onMapEvent(event: number): void {
    if (event === GuiEvent.REFRESH || event === GuiEvent.PLAYER_CHANGED) this.refresh();
  }

  private refresh(): void {
    const name = this.find();
    const item = InformationUnit.getItem(name);
    if (name === null) this.image = this.placeholder;
    else this.image = getStoreItemImage(item ? getPictureName(item) : name);
    this.rotation = item ? getPictureTurn(item) : 0;
  }
}

specialImages.register("DecorationImagePlayerInfo", (record) => new DecorationImagePlayerInfo(record));
