import { Storage } from "../../platform/files/Storage.ts";
import { readConfiguration } from "../configuration.ts";
import { GameMode } from "../levels/GameMode.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { broadcastGuiEvent, GuiEvent } from "../menu/GuiEvent.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { ItemKind } from "./ItemKind.ts";

const PRIMARY = "savedPrimaryGunList1";
const PISTOL = "savedPistolGun1";
const MELEE = "savedMeleeGunList1";
const FIRST_MELEE = "knife";
/** Hangs on the plane as soon as the player is given it. */
const GIFT = "smg4";
/** So many a player can hold. */
const MOST_GUNS = 3;
/** What stands in a saved list for an empty place. */
const EMPTY = " ";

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

type Slots = (string | null)[];

interface Weapons {
  readonly primary: Slots;
  readonly pistol: Slots;
  melee: string;
}

/** Which of his weapons the player takes along, by their names in the shop. */
export class GunLoadout {
  /** Null until somebody asks: then it is what the player has saved. */
  private static carried: Weapons | null = null;
  /** Guns of the mode, for whoever has room for them. */
  private static lent: readonly string[] = [];
  private static lentMelee: string | null = null;

  private static get weapons(): Weapons {
    GunLoadout.carried ??= {
      primary: read(PRIMARY),
      pistol: read(PISTOL),
      melee: Storage.get(MELEE, FIRST_MELEE),
    };
    return GunLoadout.carried;
  }

  private static get ownGuns(): readonly string[] {
    const { primary, pistol } = GunLoadout.weapons;
    return [...primary, ...pistol].filter((gun) => gun !== null);
  }

  /** All guns for the next flight, the first one at hand: a lent one, unless his own is as strong. */
  static get guns(): readonly string[] {
    const { ownGuns, lentGuns } = GunLoadout;
    const { getPower } = InformationUnit;
    const isLentStronger = getPower(lentGuns[0] ?? null) > getPower(ownGuns[0] ?? null);
    return isLentStronger ? [...lentGuns, ...ownGuns] : [...ownGuns, ...lentGuns];
  }

  /** Guns that aren't his, as far as he has room for them. */
  static get lentGuns(): readonly string[] {
    const { ownGuns } = GunLoadout;
    return GunLoadout.lent.filter((gun) => !ownGuns.includes(gun)).slice(0, MOST_GUNS - ownGuns.length);
  }

  static get melee(): string {
    return GunLoadout.weapons.melee;
  }

  /** What meets those he runs into on the next flight. Whoever has bought one keeps it. */
  static get meleeInFlight(): string {
    const { melee } = GunLoadout;
    return melee === FIRST_MELEE ? (GunLoadout.lentMelee ?? melee) : melee;
  }

  /** Null for an empty place; they count from 0. */
  static getPrimaryGunName(slot: number): string | null {
    return GunLoadout.weapons.primary[slot] ?? null;
  }

  static getPrimaryGunDisplayName(slot: number): string {
    return InformationUnit.getDisplayName(GunLoadout.getPrimaryGunName(slot)) || "Primary Gun";
  }

  static getPistolName(): string | null {
    return GunLoadout.weapons.pistol[0] ?? null;
  }

  static isEquipped(item: string): boolean {
    return GunLoadout.melee === item || GunLoadout.ownGuns.includes(item);
  }

  static equip(item: string, slot: number): void {
    const { primary, pistol } = GunLoadout.weapons;
    const kind = InformationUnit.getItem(item)?.kind;
    if (kind === ItemKind.RIFLE) equipInList(primary, item, slot);
    else if (kind === ItemKind.PISTOL) equipInList(pistol, item, 0);
    else GunLoadout.weapons.melee = item;
    GunLoadout.save();
  }

  /** The player has got a weapon without buying it. Another one stays where he has put it. */
  static welcome(item: string): void {
    if (item === GIFT && GunLoadout.getPrimaryGunName(0) === null) GunLoadout.equip(item, 0);
  }

  static unequip(item: string): void {
    const { weapons } = GunLoadout;
    for (const guns of [weapons.primary, weapons.pistol]) {
      const slot = guns.indexOf(item);
      if (slot !== -1) guns[slot] = null;
    }
    // A plane has something at its nose, always.
    if (weapons.melee === item) weapons.melee = FIRST_MELEE;
    GunLoadout.save();
  }

  private static save(): void {
    const { primary, pistol, melee } = GunLoadout.weapons;
    save(PRIMARY, primary);
    save(PISTOL, pistol);
    Storage.put(MELEE, melee);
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
    GunLoadout.carried = null;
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

/** A gun that hangs elsewhere on the plane changes places with the one that was here. */
function equipInList(guns: Slots, item: string, slot: number): void {
  while (guns.length <= slot) guns.push(null);
  const other = guns.indexOf(item);
  if (other !== -1) guns[other] = guns[slot] ?? null;
  guns[slot] = item;
}

function save(key: string, guns: Slots): void {
  Storage.put(key, guns.map((gun) => gun ?? EMPTY).join());
}

function read(key: string): Slots {
  return Storage.get(key, EMPTY)
    .split(",")
    .map((name) => name.trim() || null);
}

ShellHooks.applyModeLoadout = GunLoadout.loadArmory;
ShellHooks.resetWeapons = GunLoadout.resetLists;
