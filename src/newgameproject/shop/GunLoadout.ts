import { savedText } from "../../platform/files/SavedValue.ts";
import { readConfiguration } from "../configuration.ts";
import { broadcastGuiEvent, GuiEvent } from "../ids/GuiEvent.ts";
import { GameMode } from "../levels/GameMode.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { GunRack } from "./GunRack.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { ItemKind } from "./ItemKind.ts";

const FIRST_MELEE = "knife";
/** A gun that the game gives to the player. If the first place on the plane is empty, it goes there at once. */
const GIFT = "smg4";
/** How many guns a player can hold. */
const MOST_GUNS = 3;
const primaryGuns = new GunRack("savedPrimaryGunList1", ItemKind.RIFLE);
const pistols = new GunRack("savedPistolGun1", ItemKind.PISTOL);
const savedMelee = savedText("savedMeleeGunList1", FIRST_MELEE);

/** A weapon is called weak if the flight needs 1.1 times its power, and very weak at 1.6 times. */
const LOW = 1.1;
const VERY_LOW = 1.6;
/** Every plane has darts, which are as strong as the cheapest gun. */
const POWER_OF_DARTS = 1200;

type AmmoLevel = "veryLow" | "low" | "ok";

const rate = (power: number, needed: number): AmmoLevel => {
  if (power > needed / LOW) return "ok";
  return power > needed / VERY_LOW ? "low" : "veryLow";
};

const getOwnGuns = () => [...primaryGuns.guns, ...pistols.guns].filter((gun) => gun !== null);

/** The weapons that the player takes along, by their names in the shop. */
export class GunLoadout {
  /** Guns that the mode lends to players who have room for them. */
  private static lent: readonly string[] = [];
  private static lentMelee: string | null = null;

  /** All guns for the next flight, the one in use first: a lent one, unless the player's own is as strong. */
  static get guns(): readonly string[] {
    const ownGuns = getOwnGuns();
    const { lentGuns } = GunLoadout;
    const { getPower } = InformationUnit;
    const isLentStronger = getPower(lentGuns[0] ?? null) > getPower(ownGuns[0] ?? null);
    return isLentStronger ? [...lentGuns, ...ownGuns] : [...ownGuns, ...lentGuns];
  }

  /** The lent guns that the player has room for. */
  static get lentGuns(): readonly string[] {
    const ownGuns = getOwnGuns();
    return GunLoadout.lent.filter((gun) => !ownGuns.includes(gun)).slice(0, MOST_GUNS - ownGuns.length);
  }

  static get melee(): string {
    const weapon = InformationUnit.getItem(savedMelee.value);
    return weapon?.kind === ItemKind.MELEE && weapon.purchased ? weapon.id : FIRST_MELEE;
  }

  /** The weapon at the plane's nose on the next flight. The mode may lend one to players who haven't bought any. */
  static get meleeInFlight(): string {
    const { melee } = GunLoadout;
    return melee === FIRST_MELEE ? (GunLoadout.lentMelee ?? melee) : melee;
  }

  /** Returns null for an empty place. Places count from 0. */
  static getPrimaryGunName(slot: number): string | null {
    return primaryGuns.get(slot);
  }

  static getPrimaryGunDisplayName(slot: number): string {
    return InformationUnit.getDisplayName(GunLoadout.getPrimaryGunName(slot)) || "Primary Gun";
  }

  static getPistolName(): string | null {
    return pistols.get(0);
  }

  static isEquipped(item: string): boolean {
    const { currentSkin } = PlayerProfile;
    return [GunLoadout.melee, currentSkin].includes(item) || primaryGuns.has(item) || pistols.has(item);
  }

  static equip(item: string, slot: number): void {
    const kind = InformationUnit.getKind(item);
    if (kind === ItemKind.RIFLE) primaryGuns.setGun(item, slot);
    else if (kind === ItemKind.PISTOL) pistols.setGun(item, 0);
    else if (kind === ItemKind.MELEE) savedMelee.value = item;
    else if (kind === ItemKind.CHARACTER) PlayerProfile.currentSkin = item;
    broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
  }

  /**
   * Call this when the player gets a weapon without buying it. It may go straight onto the plane, but replaces none.
   */
  static welcome(item: string): void {
    if (item === GIFT && GunLoadout.getPrimaryGunName(0) === null) GunLoadout.equip(item, 0);
  }

  static unequip(item: string): void {
    for (const rack of [primaryGuns, pistols]) rack.remove(item);
    // A plane always has a weapon at its nose.
    if (GunLoadout.melee === item) savedMelee.value = FIRST_MELEE;
    broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
  }

  /** Returns how strong a weapon of this kind should be for the chosen flight. */
  private static getNeededPower(kind: number): number {
    const mode = GameMode.current;
    const rules = ShellHooks.getSideMissionRules();
    if (kind === ItemKind.RIFLE) return rules?.riflePower ?? mode?.neededGunPower ?? 0;
    if (kind === ItemKind.PISTOL) return rules?.pistolPower ?? mode?.pistolMinRank ?? 0;
    return rules?.meleePower ?? mode?.meleeMinRank ?? 0;
  }

  /** Tells how well a weapon suits the chosen flight. */
  static getAmmoLevel(item: string | null): AmmoLevel {
    const needed = GunLoadout.getNeededPower(InformationUnit.getKind(item));
    return rate(InformationUnit.getPower(item), needed);
  }

  static get neededGunPower(): number {
    return GunLoadout.getNeededPower(ItemKind.RIFLE);
  }

  /** Tells how well the player's strongest gun suits the chosen flight. */
  static get gunLevel(): AmmoLevel {
    const powers = GunLoadout.guns.map(InformationUnit.getPower);
    return rate(Math.max(POWER_OF_DARTS, ...powers), GunLoadout.neededGunPower);
  }

  /** Returns the weapon at the nose if it is far too weak for the chosen flight, otherwise null. */
  static getVeryLowMelee(): string | null {
    const { melee } = GunLoadout;
    return GunLoadout.getAmmoLevel(melee) === "veryLow" ? melee : null;
  }

  /** Takes back lent weapons, so that only the player's own remain. */
  static resetLists(): void {
    GunLoadout.lent = [];
    GunLoadout.lentMelee = null;
  }

  /** Lends the weapons and the lives of a mode, and sets its prices. */
  static loadArmory(modeId: number): void {
    GunLoadout.resetLists();
    const mode = LevelInfo.getGameModeById(modeId);
    if (!mode?.standsAlone) {
      LevelInfo.resetModeLoadout();
      return;
    }
    const armory = new Map(readConfiguration("jsonFiles/armoriesInDifferentModes.json")).get(mode.name);
    if (!armory) return;
    GunLoadout.lent = [...armory.primaryGun, ...armory.pistolGun].map(([gun]) => gun);
    GunLoadout.lentMelee = armory.melee[0]?.[0] ?? null;
    for (const [item, multiplier] of armory.priceMultipliers)
      InformationUnit.setPriceMultiplier(item, multiplier);
    PlayerProfile.lendLives(armory.defaultLives);
    mode.savedLives = armory.defaultLives;
  }
}

ShellHooks.applyModeLoadout = GunLoadout.loadArmory;
ShellHooks.resetWeapons = GunLoadout.resetLists;
