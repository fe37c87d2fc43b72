import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import { DecorationText } from "../../../gamemanager/decorations/DecorationText.ts";
import { specialImages } from "../../../gamemanager/decorations/decorationKinds.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { GuiEvent } from "../../ids/GuiEvent.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { getStoreItemImage } from "../../shop/hangar/goodPictures.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { getRecommendedGun, getRecommendedMelee } from "../../shop/recommendedGun.ts";
import { EquipButton } from "../buttons/states/EquipButton.ts";
import { setHiddenWithChildren } from "./setHiddenWithChildren.ts";

/** Places on the plane: the blade at its nose, and the second gun. */
const [SECONDARY, PRIMARY] = [0, 1];

/**
 * Shows a weapon that would do better than the one on the plane, with a button that equips it and a text for its power.
 * All of them hide while there is no better one.
 */
class DecorationImageRecommendedGun extends DecorationImage {
  private readonly slot: number;
  private item: string | null = null;

  constructor(record: EntityMapInfo) {
    super(record);
    const data = record.attributes.getOrDefault("data", "").toLowerCase();
    this.slot = data.includes("primary") ? PRIMARY : SECONDARY;
  }

  override initializeEntity(): void {
    super.initializeEntity();
    this.recommend();
  }

  override onMapEvent(event: number): void {
    if (event === GuiEvent.REFRESH || event === GuiEvent.PLAYER_CHANGED) this.recommend();
  }

  override checkHideCondition(): void {
    super.checkHideCondition();
    setHiddenWithChildren(this, this.hidden || this.item === null);
  }

  private find(): string | null {
    // Side missions are easy enough for any weapon.
    if (GameMode.current?.sideMission || (GameMode.isStory && !LevelInfo.currentLevel)) return null;
    if (this.slot === SECONDARY) return getRecommendedMelee();
    return GunLoadout.getPrimaryGunName(PRIMARY) === null ? null : getRecommendedGun(PRIMARY);
  }

  private recommend(): void {
    const item = this.find();
    this.item = item;
    this.hidden = false;
    if (item !== null) this.image = getStoreItemImage(item);
    for (const child of this.children) {
      if (child instanceof EquipButton) child.setItem(item, this.slot);
      if (child instanceof DecorationText && child.mapInfo?.has("power"))
        child.setText(String(Math.trunc(InformationUnit.getPower(item))));
    }
    this.checkHideCondition();
  }
}

specialImages.register(
  "DecorationImageRecommendedGun",
  (record) => new DecorationImageRecommendedGun(record),
);
