import type { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { loadImage } from "../assets/looseLoading.ts";
import { findReward, type RewardName } from "../profile/rewardNames.ts";

/** Rewards are called otherwise than the things of the shop that show what they are. */
const pictures: Readonly<Record<RewardName, string>> = {
  HEALTHPACK: "life",
  PREMIUMCURRENCY: "PC",
  REGULARCURRENCY: "RC",
  ADRENALINE: "adrenaline",
  ADRENALINEPACK: "adrenaline",
  AIRSTRIKE: "airstrike",
  CHASERDRONE: "chaserDrone",
  HEAVYDRONE: "heavyDrone",
  MGDRONE: "machineGunDrone",
  MACHINEGUNDRONE: "machineGunDrone",
  ENERGYDRINK: "energyDrink",
  REFILLENERGYBAR: "refillEnergyBar",
  LIVES: "LIVES",
};

/** The picture of a thing of the shop or of a reward. */
export function loadGoodPicture(name: string): Bitmap {
  const reward = findReward(name);
  return loadImage(`Images/GUI/storeItemAssets/images/${reward ? pictures[reward] : name}.png`);
}
