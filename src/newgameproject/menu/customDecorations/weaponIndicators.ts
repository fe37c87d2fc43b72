/*
 * Registers two pictures that are seen only while the rating of a weapon, or of all guns, equals
 * their own level. The constructor picks a rating function by the ending of the data, and
 * checkHideCondition calls it anew, so a change of weapon counts at the next check.
 */
import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import { specialImages } from "../../../gamemanager/decorations/decorationKinds.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { setHiddenWithChildren } from "./setHiddenWithChildren.ts";

type Level = ReturnType<typeof GunLoadout.getAmmoLevel>;

/**
 * An empty place rates as null, which equals no picture's level and so keeps the picture hidden.
 */
const levelOf = (find: () => string | null) => (): Level | null => {
  const weapon = find();
  return weapon === null ? null : GunLoadout.getAmmoLevel(weapon);
};

/** Rates the weapon on a place of the plane. The last word of an indicator's data names the place. */
const places: readonly (readonly [place: string, rate: () => Level | null])[] = [
  ["Primary1", levelOf(() => GunLoadout.getPrimaryGunName(0))],
  ["Primary2", levelOf(() => GunLoadout.getPrimaryGunName(1))],
  ["Pistol", levelOf(GunLoadout.getPistolName)],
  ["Melee", levelOf(() => GunLoadout.melee)],
  ["Guns", () => GunLoadout.gunLevel],
];

/** Shows that a weapon of the plane, or all its guns, are too weak for the chosen flight. */
abstract class WeaponIndicator extends DecorationImage {
  protected abstract readonly level: Level;
  private readonly rate: () => Level | null;

  constructor(record: EntityMapInfo) {
    super(record);
    const data = record.attributes.getOrDefault("data", "");
    // "veryLowPrimary2" ends with "Primary2" and so rates the second gun. Data with an unknown
    // ending always rates as null.
    this.rate = places.find(([place]) => data.endsWith(place))?.[1] ?? (() => null);
  }

  override checkHideCondition(): void {
    // Clears what the last check left, because `hidden` is read again below: an old true could
    // otherwise keep the picture hidden after its reason has gone.
    this.hidden = false;
    super.checkHideCondition();
    const isNothingChosen = GameMode.isStory && !LevelInfo.currentLevel;
    setHiddenWithChildren(this, this.hidden || isNothingChosen || this.rate() !== this.level);
  }
}

class VeryLowIndicator extends WeaponIndicator {
  protected readonly level = "veryLow";
}

class LowGadgetIndicator extends WeaponIndicator {
  protected readonly level = "low";
}

specialImages.register("VeryLowIndicator", (record) => new VeryLowIndicator(record));
specialImages.register("LowGadgetIndicator", (record) => new LowGadgetIndicator(record));
