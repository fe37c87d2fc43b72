/*
 * Turns a reward's name and amount, both texts, into a change of the wallet, the inventory or the
 * profile. A known reward name takes precedence; other names are tried as items of the shop.
 * Loading this module also hands the function to ComboPack, so that packs give their contents the
 * same way.
 */
import { Debug, LogTag } from "../../platform/Debug.ts";
import { GunLoadout } from "../shop/GunLoadout.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { ComboPack } from "../shop/packs.ts";
import { CASH, CurrencyWallet, GOLD } from "./CurrencyWallet.ts";
import { type Gadget, PlayerInventory } from "./PlayerInventory.ts";
import { PlayerProfile } from "./PlayerProfile.ts";
import { findReward, type RewardName } from "./rewardNames.ts";

const gadget = (name: Gadget) => (count: number) => PlayerInventory.addGadget(name, Math.trunc(count));

/**
 * The Record type demands an entry for each RewardName, so a new name without an action here
 * doesn't compile.
 */
const rewards: Readonly<Record<RewardName, (amount: number) => void>> = {
  // Does nothing, but the name is known and therefore isn't logged as an error.
  HEALTHPACK: () => {},
  PREMIUMCURRENCY: (amount) => CurrencyWallet.addCurrency(amount, GOLD),
  REGULARCURRENCY: (amount) => CurrencyWallet.addCurrency(amount, CASH),
  ADRENALINE: gadget("adrenaline"),
  ADRENALINEPACK: gadget("adrenaline"),
  AIRSTRIKE: gadget("airstrike"),
  CHASERDRONE: gadget("chaserDrone"),
  HEAVYDRONE: gadget("heavyDrone"),
  MGDRONE: gadget("machineGunDrone"),
  MACHINEGUNDRONE: gadget("machineGunDrone"),
  ENERGYDRINK: (count) => PlayerProfile.addEnergyDrinks(Math.trunc(count)),
  REFILLENERGYBAR: () => PlayerProfile.addStamina(PlayerProfile.maxStamina),
  LIVES: (count) => PlayerProfile.addLives(Math.trunc(count)),
};

/** Gives the player what a rank, a crate or a pack contains: an item of the shop, or an amount of a reward. */
export function giveRewardByName(name: string, amount: string): void {
  const reward = findReward(name);
  // An item can be granted just once at a time, so any amount but 1 skips grantItem and ends in
  // the log.
  if (!reward && Number(amount) === 1 && InformationUnit.grantItem(name)) {
    GunLoadout.welcome(name);
    return;
  }
  if (reward && Number.isFinite(Number(amount))) rewards[reward](Number(amount));
  else Debug.log(`REWARD NOT FOUND: ${name.toUpperCase()}, ${amount}`, LogTag.ERROR);
}

ComboPack.giveReward = giveRewardByName;
