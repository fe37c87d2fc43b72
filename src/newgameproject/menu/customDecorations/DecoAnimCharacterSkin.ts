import { DecorationAnimation } from "../../../gamemanager/decorations/DecorationAnimation.ts";
import { specialAnimations } from "../../../gamemanager/decorations/decorationKinds.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { loadSkeleton } from "../../assets/looseLoading.ts";
import { PARKED_PLANES } from "../../flightBundles.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";

/** The plane that the player flies, with its pilot. The map's own figure stands in for one that isn't there yet. */
export class DecoAnimCharacterSkin extends DecorationAnimation {
  constructor(standIn: SkeletonResources, record: EntityMapInfo) {
    const own = loadSkeleton(`${PARKED_PLANES}/${PlayerProfile.currentSkin}/`, 1);
    super(own?.skeletonData ? own : standIn, record);
  }
}

specialAnimations.register(
  "DecoAnimCharacterSkin",
  (resources, record) => new DecoAnimCharacterSkin(resources, record),
);
