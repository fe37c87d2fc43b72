import { file } from "../workshop.ts";
import { texts } from "./rewards.ts";

/**
 * The rewards of each day in a row. The last day brings a launcher; a player who already owns it gets one of the three
 * other sets.
 */
const days: readonly Readonly<Record<string, Readonly<Record<string, number>>>>[] = [
  { Rewards: { RegularCurrency: 250 } },
  { Rewards: { EnergyDrink: 1 } },
  { Rewards: { Airstrike: 2 } },
  { Rewards: { PremiumCurrency: 3, commonCrate: 1 } },
  { Rewards: { RegularCurrency: 500, HeavyDrone: 1 } },
  { Rewards: { rareCrate: 1 } },
  {
    Rewards0: { grenadeLauncher: 1 },
    Rewards1: { PremiumCurrency: 8, rareCrate: 1 },
    Rewards2: { RegularCurrency: 1500, ChaserDrone: 2, Airstrike: 2 },
    Rewards3: { legendaryCrate: 1 },
  },
];

export const dailyRewards = file("jsonFiles/dailyRewards.json", () =>
  JSON.stringify({
    days: days.map((sets) =>
      Object.fromEntries(Object.entries(sets).map(([name, rewards]) => [name, texts(rewards)])),
    ),
  }),
);
