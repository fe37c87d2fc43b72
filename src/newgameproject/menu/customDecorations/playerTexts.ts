/*
 * Registers the texts that tell the player's balances, ranks, gear, stamina and waiting times. The
 * registrations run as the module loads, so importing it is enough. Settings are read from the
 * record once, when a text is made; the amounts are read inside the function handed to LiveText,
 * so each call gives the present state. The word after "playerInfo>" picks such a function from
 * one table, and small factories build many of its entries by fixing a gadget, a slot or a getter
 * beforehand.
 */
import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import { specialTexts } from "../../../gamemanager/decorations/decorationKinds.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { Clock } from "../../../platform/loop/Clock.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { gradeForWaves, gradeLetter } from "../../levels/grades.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { CurrencyWallet } from "../../profile/CurrencyWallet.ts";
import { type Gadget, PlayerInventory } from "../../profile/PlayerInventory.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../../profile/PlayerRankInfo.ts";
import {
  CommonCrateTimer,
  RareCrateTimer,
  type RechargeTimer,
  StaminaRechargeTimer,
} from "../../profile/RechargeTimer.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { TimeTextFormatter } from "../../shop/TimeTextFormatter.ts";
import { findEntity } from "../findEntity.ts";
import { describeChanges } from "./describeChanges.ts";
import { LiveText } from "./LiveText.ts";
import { setHiddenWithChildren } from "./setHiddenWithChildren.ts";

// Texts about the player: what he owns, how far he has come, and what he waits for.

type Read = () => string | null;

/**
 * Takes a getter and not an amount, because the table below is built once, at load: a plain number
 * would stay as it was then.
 */
const balance = (amount: () => number) => () => Utility.formatLargeNumber(amount());
const count = (gadget: Gadget) => () => String(PlayerInventory.getGadgetCount(gadget));
/** In the story, also says how many the player can carry. */
const countOfMost = (gadget: Gadget) => () => {
  // With 2 held and room for 5, the story shows "2/5" and the other modes show "2".
  const held = PlayerInventory.getGadgetCount(gadget);
  return GameMode.isStory ? `${held}/${InformationUnit.getMaxCount(gadget)}` : String(held);
};
/**
 * An empty place gives no words. A power loses its fraction, so 12.9 is written as "12".
 */
const power = (getWeapon: () => string | null) => () => {
  const weapon = getWeapon();
  return weapon === null ? "" : String(Math.trunc(InformationUnit.getPower(weapon)));
};
/** Names the gun on this place of the plane, or the kind of gun that belongs there. */
const primaryGun = (slot: number) => () => GunLoadout.getPrimaryGunDisplayName(slot);
/**
 * These are the counter objects, not their values, and the functions below read `value` later. The
 * counters must be changed in place: a new object on the profile would leave these texts with the
 * old one.
 */
const { bestWaves, commonCrates, rareCrates, legendaryCrates } = PlayerProfile;

/** The most waves that the player has reached in a mode, and the grade for them. */
const best = (name: string, waves: { readonly value: number }): Readonly<Record<string, Read>> => ({
  // A count of 0 stands for no result yet, so it gives ": ?", while 12 waves give ": 12".
  [`${name}BestWave`]: () => (waves.value === 0 ? ": ?" : `: ${waves.value}`),
  [`${name}BestRank`]: () => (waves.value === 0 ? ": ?" : `: ${gradeLetter(gradeForWaves(waves.value))}`),
});

/**
 * Empty in the main menu, and while there is no mode or view. Other modes show their title in
 * capitals. The story needs a chosen level as well: one named "3" gives "MISSION 3", and none
 * gives an empty text.
 */
function describeLevel(): string {
  const mode = GameMode.current;
  const view = GameManager.currentView;
  if (!mode || !view || view.id === ViewId.MAIN_MENU) return "";
  if (!GameMode.isStory) return mode.title.toUpperCase();
  return LevelInfo.currentLevel ? `MISSION ${LevelInfo.currentLevel.displayName}` : "";
}

/**
 * Offers "Buy" only if the player has no drinks and his stamina isn't full. With no drinks but
 * full stamina, it says "x0".
 */
function describeDrinks(): string {
  const isThirsty = PlayerProfile.energyDrinks === 0 && !PlayerProfile.hasStamina(PlayerProfile.maxStamina);
  return isThirsty ? "Buy" : `x${PlayerProfile.energyDrinks}`;
}

/** Says how much experience the player has, and how much the next rank needs. */
function describeExperience(): string {
  // A need that isn't finite is taken to mean that no rank follows. Otherwise 120.7 points of 500
  // give "120 / 500 XP".
  const need = PlayerRankInfo.getRankXP(PlayerProfile.currentRank + 1);
  return Number.isFinite(need) ? `${Math.trunc(PlayerProfile.xp)} / ${need} XP` : "The highest level!";
}

/** Words after "playerInfo>". */
const playerInfo: Readonly<Record<string, Read>> = {
  ...best("savior", bestWaves.saviour),
  ...best("mercenary", bestWaves.mercenary),
  ...best("bossRush", bestWaves.bossRush),
  ...best("timeattack", bestWaves.timeTrial),
  ...best("timeTrial", bestWaves.timeTrial),
  PC: balance(() => CurrencyWallet.gold),
  RC: balance(() => CurrencyWallet.cash),
  PCChange: describeChanges(
    () => CurrencyWallet.gold,
    () => CurrencyWallet.goldSpent,
  ),
  RCChange: describeChanges(
    () => CurrencyWallet.cash,
    () => CurrencyWallet.cashSpent,
  ),
  energyDrinkChange: describeChanges(() => PlayerProfile.energyDrinks),
  currentRank: () => String(PlayerProfile.currentRank),
  experience: describeExperience,
  crates: () => String(commonCrates.value + rareCrates.value + legendaryCrates.value),
  currentRankName: () => PlayerRankInfo.getRankName(PlayerProfile.currentRank),
  currentSkin: () => InformationUnit.getDisplayName(PlayerProfile.currentSkin),
  currentMelee: () => InformationUnit.getDisplayName(GunLoadout.melee),
  currentMeleePower: power(() => GunLoadout.melee),
  currentPrimaryGun: primaryGun(0),
  currentPrimaryGun1: primaryGun(0),
  currentPrimaryGun2: primaryGun(1),
  currentPrimaryGun1Power: power(() => GunLoadout.getPrimaryGunName(0)),
  currentPrimaryGun2Power: power(() => GunLoadout.getPrimaryGunName(1)),
  currentPistol: () => InformationUnit.getDisplayName(GunLoadout.getPistolName()),
  currentPistolPower: power(GunLoadout.getPistolName),
  gameMode: () => GameMode.current?.name ?? null,
  currentLevel: describeLevel,
  lifes: () => `x${PlayerProfile.lives}`,
  noOfEnergyDrink: describeDrinks,
  airstrikeCount: countOfMost("airstrike"),
  adrenalineCount: countOfMost("adrenaline"),
  chaserDroneCount: count("chaserDrone"),
  machineGunDroneCount: count("machineGunDrone"),
  heavyDroneCount: count("heavyDrone"),
};

const isFull = () => PlayerProfile.hasStamina(PlayerProfile.maxStamina);
/**
 * Held at 0 once the time has passed: a destination of 5000 at the time 7000 gives 0, not -2000.
 */
const timeUntil = ({ destination }: RechargeTimer) => Math.max(0, destination - Clock.now());

/** Also shows the picture that goes with the text, and hides the other one. */
function describeStamina(): string {
  // The pictures are looked up by name on each call. In a menu that lacks one, findEntity returns
  // null and the text still works.
  findEntity("upperPanel_recharging", DecorationImage)?.setVisible(!isFull());
  findEntity("upperPanel_energyFull", DecorationImage)?.setVisible(isFull());
  return isFull() ? "ENERGY FULL" : "RECHARGING...";
}

specialTexts.register("DecorationTextStaminaStatus", (record) => new LiveText(record, describeStamina));
specialTexts.register(
  "DecorationTextPlayerStaminaNum",
  (record) => new LiveText(record, () => String(PlayerProfile.stamina)),
);
specialTexts.register("DecorationTextStaminaCompletionTime", (record) => {
  // Replaces "bar" wherever it stands, even inside a longer word: "Next bar in" becomes "Next
  // block in".
  const words = record.attributes.getOrDefault("text", "").replaceAll("bar", "block");
  const describe = () => {
    // Has to come before the time is worked out, because a timer at rest would otherwise be shown
    // with whatever destination it holds.
    if (!StaminaRechargeTimer.isRunning) return "FULLY RECHARGED";
    // The stopwatch format gets a thousandth of the time left, so 90000 is passed as 90. The clock
    // format of the crate timers gets the time undivided.
    const time = TimeTextFormatter.formatStopwatch(timeUntil(StaminaRechargeTimer) / 1000);
    return words === "" ? time : `${words} ${time}`;
  };
  return new LiveText(record, describe);
});
/** Only these crates are ever free. */
const crateTimers: Readonly<Record<string, RechargeTimer>> = {
  commonCrate: CommonCrateTimer,
  rareCrate: RareCrateTimer,
};
specialTexts.register("DecorationTextLootCrateRemainingTime", (record) => {
  // A text without "refdata" counts for the common crate. A crate without a timer gives an empty
  // text.
  const timer = crateTimers[record.attributes.getOrDefault("refdata", "commonCrate")];
  return new LiveText(record, () => (timer ? TimeTextFormatter.formatClock(timeUntil(timer)) : ""));
});
/** Shows the gold that a level pays for a grade, which is always 0. */
function makeGoldRank(record: EntityMapInfo): LiveText {
  // The function refers to the text that it belongs to, so it may only run once the constructor
  // has returned; an earlier call would find `text` unset and throw.
  const text: LiveText = new LiveText(record, () => {
    setHiddenWithChildren(text, !LevelInfo.currentLevel);
    return "0 |";
  });
  return text;
}

specialTexts.register("DecorationTextPlayerInfo", (record) => {
  // "playerInfo>PC" gives "PC". Data without an arrow gives an empty key.
  const key = record.attributes.getOrDefault("data", "").split(">")[1] ?? "";
  // Looks for the word anywhere in the key, and before the table is asked, because this text must
  // also be able to hide itself.
  if (key.includes("goldRank")) return makeGoldRank(record);
  return new LiveText(record, playerInfo[key] ?? (() => null));
});
