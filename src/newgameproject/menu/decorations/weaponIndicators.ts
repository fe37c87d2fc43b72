/*
 * Registers pictures that are seen only while a weapon's ammo level equals their own. The
 * constructor turns the ending of the data into a getter, and checkHideCondition asks it for the
 * weapon each time, so a newly equipped one counts at the next check. The subclasses differ only
 * in their level.
 */
import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import { specialImages } from "../../../gamemanager/decorations/decorationKinds.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { setHiddenWithChildren } from "./setHiddenWithChildren.ts";

/** What hangs on the plane, by the last word of an indicator's data. */
const places: readonly (readonly [place: string, find: () => string | null])[] = [
  ["Primary1", () => GunLoadout.getPrimaryGunName(0)],
  ["Primary2", () => GunLoadout.getPrimaryGunName(1)],
  ["Pistol", GunLoadout.getPistolName],
  ["Melee", () => GunLoadout.melee],
];

/** Shows beside a weapon of the plane that it is too weak for what the player has chosen. */
abstract class WeaponIndicator extends DecorationImage {
  /**
   * The type comes from getAmmoLevel, so the compiler checks each subclass's level against what
   * that method can return.
   */
  protected abstract readonly level: ReturnType<typeof GunLoadout.getAmmoLevel>;
  private readonly findWeapon: () => string | null;

  constructor(record: EntityMapInfo) {
    super(record);
    const data = record.attributes.getOrDefault("data", "");
    // Data with an unknown ending finds no weapon, so its picture stays hidden.
    this.findWeapon = places.find(([place]) => data.endsWith(place))?.[1] ?? (() => null);
  }

  override checkHideCondition(): void {
    // A story without a chosen level counts as having no weapon, so the null test below covers
    // both this case and an empty place. Other modes don't need a level.
    const weapon = GameMode.isStory && !LevelInfo.currentLevel ? null : this.findWeapon();
    setHiddenWithChildren(this, weapon === null || GunLoadout.getAmmoLevel(weapon) !== this.level);
  }
}

class VeryLowIndicator extends WeaponIndicator {
  protected readonly level = "veryLow";
}

class LowGadgetIndicator extends WeaponIndicator {
  protected readonly level = "low";
}

specialImages.register("veryLow", (record) => new VeryLowIndicator(record));
specialImages.register("low", (record) => new LowGadgetIndicator(record));
