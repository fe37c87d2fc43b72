import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { savedAmount, savedCount, savedFlag, savedList, savedText } from "../../platform/files/SavedValue.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { GameApp } from "../../platform/GameApp.ts";
import { AudioLevels } from "../../platform/sound/AudioLevels.ts";
import type { Character } from "../characters/Character.ts";
import { type PressedButton, ShellHooks } from "../ShellHooks.ts";
import { MusicManager } from "../sound/MusicManager.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { PlayerRankInfo } from "./PlayerRankInfo.ts";

const stamina = savedCount("storageStamina", 3);
const energyDrinks = savedCount("storageEnergyDrink", 1);
const ownLives = savedCount("storageLives");
const currentRank = savedCount("currentRank", 1, 1);
const xp = savedAmount("xp");
const prologuePlayed = savedFlag("prologuePlayed");
/** True for the planes that have a figure. */
const isSkin = (name: string) => /^P([1-9]|1[0-3])$/.test(name);
const currentSkin = savedText("currentSkin", "P1", isSkin);

/** Everything that is saved about the player, apart from levels and money. */
export class PlayerProfile {
  static readonly maxStamina = 10;
  /** Lives that the current mode lends. They end with it. */
  private static lentLives = 0;
  /** How many waves the player has survived in the current level. */
  static survivedWaves = 0;
  static selectedCharacter: Character | null = null;

  /** Ranks whose rewards the player still has to collect. */
  static readonly pendingRankRewards = savedList("rankRewardsPending", ",");
  /** How many crates of each kind the player still has to open. */
  static readonly commonCrates = savedCount("commonLootCrate");
  static readonly rareCrates = savedCount("rareLootCrate");
  static readonly legendaryCrates = savedCount("legendaryLootCrate");
  /** True once the player has opened such a crate, so that he needs no explanation. */
  static readonly hasOpenedCommonCrate = savedFlag("hasPlayerVistedCrate");
  static readonly hasOpenedRareCrate = savedFlag("hasPlayerVistedCrateRare");
  /** How many gadgets the player has used in all. */
  static readonly gadgetsUsed = savedCount("total_gadgets_purchased");
  /** The layout of the controls: 3 if the player steers with his right hand, 2 if he uses the left one. */
  static readonly controllerPreference = savedCount("controllerPreference", 3);
  /** The most waves that the player has survived, by mode. */
  static readonly bestWaves = {
    saviour: savedCount("BestWave"),
    mercenary: savedCount("BestWave_Mercenary"),
    timeTrial: savedCount("BestWave_TimeTrial"),
    bossRush: savedCount("BestWaveBossRush"),
  };

  /** True if the player steers with the left hand, so that the buttons of a flight are on the right. */
  static get hasKeysAtRight(): boolean {
    return PlayerProfile.controllerPreference.value === 2;
  }

  static get stamina(): number {
    return Math.min(stamina.value, PlayerProfile.maxStamina);
  }

  static set stamina(amount: number) {
    stamina.value = Utility.clamp(amount, 0, PlayerProfile.maxStamina);
  }

  static get energyDrinks(): number {
    return energyDrinks.value;
  }

  static set energyDrinks(count: number) {
    energyDrinks.value = count;
  }

  /** Ranks count from 1. */
  static get currentRank(): number {
    return currentRank.value;
  }

  static set currentRank(rank: number) {
    currentRank.value = rank;
  }

  /** Experience since the last rank. */
  static get xp(): number {
    return xp.value;
  }

  static set xp(amount: number) {
    xp.value = amount;
  }

  static get currentSkin(): string {
    return currentSkin.value;
  }

  static set currentSkin(skin: string) {
    if (isSkin(skin)) currentSkin.value = skin;
  }

  /** True once the player has seen the prologue. */
  static get prologuePlayed(): boolean {
    return prologuePlayed.value;
  }

  static set prologuePlayed(isPlayed: boolean) {
    prologuePlayed.value = isPlayed;
  }

  /** Ends the prologue. The player then has full energy, and finds a first crate when he comes back. */
  static setProloguePlayed(): void {
    PlayerProfile.prologuePlayed = true;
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
    AudioLevels.effectsLevel = volume;
    const isOn = AudioLevels.effectsLevel > 0;
    if (!isOn) SoundRegistry.stopAll();
    Storage.put("storageSFX", String(isOn));
  }

  /** From 0 to 1. */
  static setMusicVolume(volume: number): void {
    AudioLevels.musicLevel = volume;
    const isOn = AudioLevels.musicLevel > 0;
    const track = MusicManager.currentTrack;
    if (isOn) {
      track?.playIfNotPlaying();
      track?.setVolume(track.initialVolume);
    } else {
      track?.stop();
    }
    Storage.put("storageMusic", String(isOn));
  }

  static addEnergyDrinks(count: number): void {
    PlayerProfile.energyDrinks += count;
  }

  static get lives(): number {
    return ownLives.value + PlayerProfile.lentLives;
  }

  static addLives(count: number): void {
    ownLives.value += count;
  }

  /** Lends as many lives as the player lacks to have `least`. Lives from another mode are gone. */
  static lendLives(least: number): void {
    PlayerProfile.lentLives = Math.max(0, least - ownLives.value);
  }

  /** Takes a lent life first, and the player's own lives last. */
  static useLife(): void {
    if (PlayerProfile.lentLives > 0) PlayerProfile.lentLives--;
    else PlayerProfile.addLives(-1);
  }

  /**
   * Uses a drink, which fills up the player's energy. A player without drinks may buy one; the button that was pressed
   * for it is released afterwards.
   */
  static useEnergyDrink(button: PressedButton | null): void {
    if (PlayerProfile.energyDrinks <= 0) {
      ShellHooks.confirmGoldPurchase("energyDrink", button);
      return;
    }
    PlayerProfile.addEnergyDrinks(-1);
    PlayerProfile.addStamina(PlayerProfile.maxStamina);
  }

  static addStamina(amount: number): void {
    PlayerProfile.stamina += amount;
  }

  static hasStamina(amount: number): boolean {
    return PlayerProfile.stamina >= amount;
  }

  static get hasNextRank(): boolean {
    return PlayerProfile.currentRank < PlayerRankInfo.ranks.length;
  }

  /**
   * Adds experience, and raises the rank once it is enough. The rest counts for the next rank, but nothing counts after
   * the last.
   */
  static addXP(amount: number): void {
    if (!PlayerProfile.hasNextRank) return;
    PlayerProfile.xp += amount;
    while (PlayerProfile.hasNextRank) {
      const need = PlayerRankInfo.getRankXP(PlayerProfile.currentRank + 1);
      if (PlayerProfile.xp < need) break;
      PlayerProfile.rankUp();
      PlayerProfile.xp = PlayerProfile.hasNextRank ? PlayerProfile.xp - need : 0;
      const { pendingRankRewards } = PlayerProfile;
      pendingRankRewards.value = [...pendingRankRewards.value, String(PlayerProfile.currentRank)];
    }
  }

  static rankUp(): void {
    PlayerProfile.currentRank++;
  }

  static removePendingRankReward(rank: number): void {
    const { pendingRankRewards } = PlayerProfile;
    pendingRankRewards.value = pendingRankRewards.value.filter((entry) => entry !== String(rank));
  }
}
