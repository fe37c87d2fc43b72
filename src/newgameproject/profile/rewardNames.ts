/**
 * Everything that a rank, a crate or a pack can contain besides items of the shop. Files may write the names in upper
 * or lower case.
 */
const rewardNames = [
  "HEALTHPACK",
  "PREMIUMCURRENCY",
  "REGULARCURRENCY",
  "ADRENALINE",
  "ADRENALINEPACK",
  "AIRSTRIKE",
  "CHASERDRONE",
  "HEAVYDRONE",
  "MGDRONE",
  "MACHINEGUNDRONE",
  "ENERGYDRINK",
  "REFILLENERGYBAR",
  "LIVES",
] as const;

export type RewardName = (typeof rewardNames)[number];

export const findReward = (name: string) => rewardNames.find((reward) => reward === name.toUpperCase());
