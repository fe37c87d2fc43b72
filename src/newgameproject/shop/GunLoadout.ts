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
/** Hangs on the plane as soon as the player is given it. */
const GIFT = "smg4";
/** So many a player can hold. */
const MOST_GUNS = 3;
const primaryGuns = new GunRack("savedPrimaryGunList1", ItemKind.RIFLE);
const pistols = new GunRack("savedPistolGun1", ItemKind.PISTOL);
const savedMelee = savedText("savedMeleeGunList1", FIRST_MELEE);

/** A weapon is too weak with so much less power than it should have. */
const LOW = 1.1;
const VERY_LOW = 1.6;
/** Every plane has darts, which are as good as the cheapest gun. */
const POWER_OF_DARTS = 1200;

type AmmoLevel = "veryLow" | "low" | "ok";

const rate = (power: number, needed: number): AmmoLevel => {
  if (power > needed / LOW) return "ok";
  return power > needed / VERY_LOW ? "low" : "veryLow";
};

const getOwnGuns = () => [...primaryGuns.guns, ...pistols.guns].filter((gun) => gun !== null);

/** Which of his weapons the player takes along, by their names in the shop. */
export class GunLoadout {
  /** Guns of the mode, for whoever has room for them. */
  private static lent: readonly string[] = [];
  private static lentMelee: string | null = null;

  /** All guns for the next flight, the first one at hand: a lent one, unless his own is as strong. */
  static get guns(): readonly string[] {
    const ownGuns = getOwnGuns();
    const { lentGuns } = GunLoadout;
    const { getPower } = InformationUnit;
    const isLentStronger = getPower(lentGuns[0] ?? null) > getPower(ownGuns[0] ?? null);
    return isLentStronger ? [...lentGuns, ...ownGuns] : [...ownGuns, ...lentGuns];
  }

  /** Guns that aren't his, as far as he has room for them. */
  static get lentGuns(): readonly string[] {
    const ownGuns = getOwnGuns();
    return GunLoadout.lent.filter((gun) => !ownGuns.includes(gun)).slice(0, MOST_GUNS - ownGuns.length);
  }

  static get melee(): string {
    const weapon = InformationUnit.getItem(savedMelee.value);
    return weapon?.kind === ItemKind.MELEE && weapon.purchased ? weapon.id : FIRST_MELEE;
  }

  /** What meets those he runs into on the next flight. Whoever has bought one keeps it. */
  static get meleeInFlight(): string {
    const { melee } = GunLoadout;
    return melee === FIRST_MELEE ? (GunLoadout.lentMelee ?? melee) : melee;
  }

  /** Null for an empty place; they count from 0. */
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

  /** The player has got a weapon without buying it. Another one stays where he has put it. */
  static welcome(item: string): void {
    if (item === GIFT && GunLoadout.getPrimaryGunName(0) === null) GunLoadout.equip(item, 0);
  }

  static unequip(item: string): void {
    for (const rack of [primaryGuns, pistols]) rack.remove(item);
    // A plane has something at its nose, always.
    if (GunLoadout.melee === item) savedMelee.value = FIRST_MELEE;
    broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
  }

  /** How strong a weapon of this kind should be for what the player has chosen to fly. */
  private static getNeededPower(kind: number): number {
    const mode = GameMode.current;
    const rules = ShellHooks.getSideMissionRules();
    if (kind === ItemKind.RIFLE) return rules?.riflePower ?? mode?.neededGunPower ?? 0;
    if (kind === ItemKind.PISTOL) return rules?.pistolPower ?? mode?.pistolMinRank ?? 0;
    return rules?.meleePower ?? mode?.meleeMinRank ?? 0;
  }

  /** Whether a weapon is up to what the player has chosen to fly. */
  static getAmmoLevel(item: string | null): AmmoLevel {
    const needed = GunLoadout.getNeededPower(InformationUnit.getKind(item));
    return rate(InformationUnit.getPower(item), needed);
  }

  static get neededGunPower(): number {
    return GunLoadout.getNeededPower(ItemKind.RIFLE);
  }

  /** Whether what he will shoot with is up to it: the strongest of it counts. */
  static get gunLevel(): AmmoLevel {
    const powers = GunLoadout.guns.map(InformationUnit.getPower);
    return rate(Math.max(POWER_OF_DARTS, ...powers), GunLoadout.neededGunPower);
  }

  /** Null while it will do. */
  static getVeryLowMelee(): string | null {
    const { melee } = GunLoadout;
    return GunLoadout.getAmmoLevel(melee) === "veryLow" ? melee : null;
  }

  /** What the player has put on his plane, and nothing else. */
  static resetLists(): void {
    GunLoadout.lent = [];
    GunLoadout.lentMelee = null;
  }

  /** The weapons that a mode lends, its lives and its prices. */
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
