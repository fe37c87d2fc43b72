import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { loadFlag, loadFloat, loadInt, savedCount, savedFlag } from "../../platform/files/SavedValue.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { GameApp } from "../../platform/GameApp.ts";
import { AudioLevels } from "../../platform/sound/AudioLevels.ts";
import type { Character } from "../characters/Character.ts";
import { type PressedButton, ShellHooks } from "../ShellHooks.ts";
import { MusicManager } from "../sound/MusicManager.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { PlayerRankInfo } from "./PlayerRankInfo.ts";

const PENDING_REWARDS = "rankRewardsPending";

/** What is kept about the player, apart from levels and money. */
export class PlayerProfile {
  static readonly maxStamina = 10;
  static stamina = 1;
  static energyDrinks = 0;
  private static ownLives = 0;
  /** They come back to the mode that has lent them. */
  private static lentLives = 0;
  /** In the level that is played. */
  static survivedWaves = 0;
  /** Ranks count from 1. */
  static currentRank = 1;
  /** Experience gathered since the last rank. */
  static xp = 0;
  /** Ranks whose rewards wait to be collected, each followed by a comma. */
  static pendingRankRewards = "";
  static selectedCharacter: Character | null = null;
  static currentSkin = "P1";
  /** The player has been told how it all began, and flies. */
  static prologuePlayed = false;

  /** Crates that wait to be opened. */
  static readonly commonCrates = savedCount("commonLootCrate");
  static readonly rareCrates = savedCount("rareLootCrate");
  static readonly legendaryCrates = savedCount("legendaryLootCrate");
  /** Whether the player has opened one already, and needs nobody to show him how. */
  static readonly hasOpenedCommonCrate = savedFlag("hasPlayerVistedCrate");
  static readonly hasOpenedRareCrate = savedFlag("hasPlayerVistedCrateRare");
  /** Gadgets used in all. */
  static readonly gadgetsUsed = savedCount("total_gadgets_purchased");
  /** 3, or 2 for the other layout of the controls. */
  static readonly controllerPreference = savedCount("controllerPreference", 3);
  /** The most waves that the player has lasted, by mode. */
  static readonly bestWaves = {
    saviour: savedCount("BestWave"),
    mercenary: savedCount("BestWave_Mercenary"),
    timeTrial: savedCount("BestWave_TimeTrial"),
    bossRush: savedCount("BestWaveBossRush"),
  };

  /** Whoever steers with the left hand has the keys over a flight at the right. */
  static get hasKeysAtRight(): boolean {
    return PlayerProfile.controllerPreference.value === 2;
  }

  static loadProfile(): void {
    PlayerProfile.stamina = Math.min(loadInt("storageStamina", 3, 0), PlayerProfile.maxStamina);
    PlayerProfile.energyDrinks = loadInt("storageEnergyDrink", 1, 0);
    PlayerProfile.ownLives = loadInt("storageLives", 0, 0);
    PlayerProfile.currentRank = loadInt("currentRank", 1, 1);
    PlayerProfile.xp = loadFloat("xp", 0, 0);
    PlayerProfile.pendingRankRewards = Storage.get(PENDING_REWARDS, "");
    PlayerProfile.prologuePlayed = loadFlag("prologuePlayed", false);
    AudioLevels.effectsLevel = toLevel(loadFloat("storageSFXMultiplier", 1));
    AudioLevels.musicLevel = toLevel(loadFloat("storageMusicMultiplier", 1));
  }

  /** Who has heard how it all began sets out with a full tank, and finds a first crate when he is back. */
  static setProloguePlayed(): void {
    PlayerProfile.prologuePlayed = true;
    Storage.put("prologuePlayed", "true");
    PlayerProfile.addStamina(PlayerProfile.maxStamina);
    if (PlayerProfile.commonCrates.value === 0) PlayerProfile.commonCrates.value = 1;
  }

  static get soundVolume(): number {
    return AudioLevels.effectsLevel;
  }

  static get musicVolume(): number {
    return AudioLevels.musicLevel;
  }

  static get vibration(): boolean {
    return GameGlobals.vibration;
  }

  static set vibration(isOn: boolean) {
    GameGlobals.vibration = isOn;
  }

  static setFullscreen(isFull: boolean): void {
    GameApp.instance.launcher.toggleFullScreen(isFull);
    Storage.put("storageFullscreenMode", String(isFull));
  }

  static setSelectedCharacter(character: Character): void {
    PlayerProfile.selectedCharacter = character;
    Storage.put("selectedCharacter", character.name);
  }

  /** From 0 to 1. */
  static setSoundVolume(volume: number): void {
    const level = toLevel(volume);
    AudioLevels.effectsLevel = level;
    if (level === 0) SoundRegistry.stopAll();
    Storage.put("storageSFX", String(level > 0));
    Storage.put("storageSFXMultiplier", String(level));
  }

  /** From 0 to 1. */
  static setMusicVolume(volume: number): void {
    const level = toLevel(volume);
    AudioLevels.musicLevel = level;
    const track = MusicManager.currentTrack;
    if (level > 0) {
      track?.playIfNotPlaying();
      track?.setVolume(track.initialVolume);
    } else {
      track?.stop();
    }
    Storage.put("storageMusic", String(level > 0));
    Storage.put("storageMusicMultiplier", String(level));
  }

  static addEnergyDrinks(count: number): void {
    PlayerProfile.energyDrinks += count;
    Storage.put("storageEnergyDrink", String(PlayerProfile.energyDrinks));
  }

  static get lives(): number {
    return PlayerProfile.ownLives + PlayerProfile.lentLives;
  }

  static addLives(count: number): void {
    PlayerProfile.ownLives += count;
    Storage.put("storageLives", String(PlayerProfile.ownLives));
  }

  /** The mode sees to it that he has so many at least; what another one has lent is gone. */
  static lendLives(least: number): void {
    PlayerProfile.lentLives = Math.max(0, least - PlayerProfile.ownLives);
  }

  /** His own go last. */
  static useLife(): void {
    if (PlayerProfile.lentLives > 0) PlayerProfile.lentLives--;
    else PlayerProfile.addLives(-1);
  }

  /** A drink fills the player up. Who has none is offered one; a button that was pressed for it is let go afterwards. */
  static useEnergyDrink(button: PressedButton | null): void {
    if (PlayerProfile.energyDrinks <= 0) {
      ShellHooks.confirmGoldPurchase("energyDrink", button);
      return;
    }
    PlayerProfile.addEnergyDrinks(-1);
    PlayerProfile.addStamina(PlayerProfile.maxStamina);
  }

  static addStamina(amount: number): void {
    PlayerProfile.stamina = Math.min(PlayerProfile.stamina + amount, PlayerProfile.maxStamina);
    Storage.put("storageStamina", String(PlayerProfile.stamina));
  }

  static hasStamina(amount: number): boolean {
    return PlayerProfile.stamina >= amount;
  }

  /** What is left over counts for the next rank. With the last rank reached, there is nothing left to gather. */
  static addXP(amount: number): void {
    if (!hasNextRank()) return;
    PlayerProfile.xp += amount;
    while (hasNextRank()) {
      const need = PlayerRankInfo.getRankXP(PlayerProfile.currentRank + 1);
      if (PlayerProfile.xp < need) break;
      PlayerProfile.rankUp();
      PlayerProfile.xp = hasNextRank() ? PlayerProfile.xp - need : 0;
      PlayerProfile.setPendingRankRewards(`${PlayerProfile.pendingRankRewards}${PlayerProfile.currentRank},`);
    }
    Storage.put("xp", String(PlayerProfile.xp));
  }

  static rankUp(): void {
    PlayerProfile.currentRank++;
    Storage.put("currentRank", String(PlayerProfile.currentRank));
  }

  static setPendingRankRewards(ranks: string): void {
    PlayerProfile.pendingRankRewards = ranks;
    Storage.put(PENDING_REWARDS, ranks);
  }

  static removePendingRankReward(rank: number): void {
    const ranks = PlayerProfile.pendingRankRewards.split(",").filter((entry) => entry !== "");
    const left = ranks.filter((entry) => entry !== String(rank));
    PlayerProfile.setPendingRankRewards(left.map((entry) => `${entry},`).join(""));
  }
}

function hasNextRank(): boolean {
  return PlayerProfile.currentRank < PlayerRankInfo.ranks.length;
}

/** Ten steps down from 1 end at 0, and not a little above it. */
function toLevel(volume: number): number {
  return Math.round(Math.min(Math.max(volume, 0), 1) * 10) / 10;
}
