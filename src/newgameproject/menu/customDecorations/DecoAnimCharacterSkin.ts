import { DecorationAnimation } from "../../../gamemanager/decorations/DecorationAnimation.ts";
import { specialAnimations } from "../../../gamemanager/decorations/decorationKinds.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { getStoreItemSkeleton } from "../../shop/hangar/goodFigures.ts";

/** The player's plane with its pilot. Until its files have loaded, the map's own figure takes its place. */
export class DecoAnimCharacterSkin extends DecorationAnimation {
  constructor(standIn: SkeletonResources, record: EntityMapInfo) {
    super(getStoreItemSkeleton(1, PlayerProfile.currentSkin) ?? standIn, record);
  }
}

specialAnimations.register(
  "DecoAnimCharacterSkin",
  (resources, record) => new DecoAnimCharacterSkin(resources, record),
);
