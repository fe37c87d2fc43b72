/** What a rank, a crate or a pack can hold besides things of the shop. Files write them in any letter case. */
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
