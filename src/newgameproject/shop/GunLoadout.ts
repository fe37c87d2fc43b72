import { Storage } from "../../platform/files/Storage.ts";
import { readConfiguration } from "../configuration.ts";
import { GameMode } from "../levels/GameMode.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { broadcastGuiEvent, GuiEvent } from "../menu/GuiEvent.ts";
import { PlayerInventory } from "../profile/PlayerInventory.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { GunAndMeleeItems } from "./GunAndMeleeItems.ts";
import { ItemKind } from "./Information.ts";
import { InformationUnit } from "./InformationUnit.ts";

const PRIMARY = "savedPrimaryGunList1";
const PISTOL = "savedPistolGun1";
const MELEE = "savedMeleeGunList1";
const FIRST_MELEE = "knife";
/** What stands in a saved list for an empty place. */
const EMPTY = " ";

type Slots = (string | null)[];

/** Which of his weapons the player takes along, by their names in the shop. */
export class GunLoadout {
  static primaryGuns = read(PRIMARY);
  static pistolGuns = read(PISTOL);
  static melee = Storage.get(MELEE, FIRST_MELEE);

  /** All that is equipped, for the next flight. */
  static get guns(): readonly string[] {
    return [...GunLoadout.pistolGuns, ...GunLoadout.primaryGuns].filter((gun) => gun !== null);
  }

  static isEquipped(item: string): boolean {
    return GunLoadout.melee === item || GunLoadout.guns.includes(item);
  }

  static equip(item: string, slot: number, isSaved: boolean): void {
    const kind = InformationUnit.getItem(item)?.kind;
    if (kind === ItemKind.RIFLE) put(GunLoadout.primaryGuns, item, slot, isSaved ? PRIMARY : null);
    else if (kind === ItemKind.PISTOL) put(GunLoadout.pistolGuns, item, 0, PISTOL);
    else GunLoadout.setMelee(item, isSaved);
    broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
  }

  static unequip(item: string): void {
    for (const [guns, key] of [
      [GunLoadout.primaryGuns, PRIMARY],
      [GunLoadout.pistolGuns, PISTOL],
    ] as const) {
      const slot = guns.indexOf(item);
      if (slot === -1) continue;
      guns[slot] = null;
      save(key, slot, EMPTY);
    }
    broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
  }

  /** Whether a weapon is strong enough for the mode. */
  static getAmmoLevel(item: string): "veryLow" | "low" | "ok" {
    const weapon = InformationUnit.getItem(item);
    const mode = GameMode.current;
    if (!(weapon instanceof GunAndMeleeItems) || !mode) return "ok";
    const { rifleMinRank, pistolMinRank, meleeMinRank } = mode;
    const least =
      { [ItemKind.RIFLE]: rifleMinRank, [ItemKind.PISTOL]: pistolMinRank }[weapon.kind] ?? meleeMinRank;
    const power = weapon.computePower();
    if (power > least / 1.1) return "ok";
    return power > least / 1.6 ? "low" : "veryLow";
  }

  private static setMelee(item: string, isSaved: boolean): void {
    GunLoadout.melee = item;
    if (isSaved) Storage.put(MELEE, item);
  }

  /** What the player has chosen for the story. */
  static resetLists(): void {
    GunLoadout.primaryGuns = read(PRIMARY);
    GunLoadout.pistolGuns = read(PISTOL);
    GunLoadout.melee = Storage.get(MELEE, FIRST_MELEE);
  }

  /** The weapons, lives and prices that a mode prescribes. */
  static loadArmory(modeId: number): void {
    const mode = LevelInfo.getGameModeById(modeId);
    if (!mode?.standsAlone) {
      LevelInfo.resetModeLoadout();
      return;
    }
    const armory = new Map(readConfiguration("jsonFiles/armoriesInDifferentModes.json")).get(mode.name);
    if (!armory) return;
    const lent = armory.primaryGun.map(([gun]) => gun);
    // Where the mode lends none, the player brings those of his own that are strong enough.
    GunLoadout.primaryGuns = lent.length > 0 ? lent : [mode.chosenRifle, mode.chosenRifle2];
    GunLoadout.pistolGuns = armory.pistolGun.map(([gun]) => gun);
    GunLoadout.setMelee(armory.melee[0]?.[0] ?? FIRST_MELEE, false);
    for (const [item, multiplier] of armory.priceMultipliers) ShellHooks.setPriceMultiplier(item, multiplier);
    if (lent.length === 0)
      PlayerInventory.addGadget("adrenaline", -PlayerInventory.getGadgetCount("adrenaline"));
    PlayerProfile.setLives(armory.defaultLives);
    mode.savedLives = armory.defaultLives;
  }
}

function put(guns: Slots, item: string, slot: number, key: string | null): void {
  if (guns.includes(item)) return;
  while (guns.length < slot) guns.push(null);
  guns[slot] = item;
  if (key) save(key, slot, item);
}

function save(key: string, slot: number, item: string): void {
  const names = Storage.get(key, `${EMPTY},${EMPTY}`).split(",");
  while (names.length < slot) names.push(EMPTY);
  names[slot] = item;
  Storage.put(key, names.join());
}

function read(key: string): Slots {
  return Storage.get(key, EMPTY)
    .split(",")
    .map((name) => name.trim() || null);
}

ShellHooks.applyModeLoadout = GunLoadout.loadArmory;
ShellHooks.resetWeapons = GunLoadout.resetLists;
