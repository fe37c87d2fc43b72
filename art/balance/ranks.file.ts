import { file } from "../workshop.ts";
import { launchers } from "./launchers.ts";
import { texts } from "./rewards.ts";

// What the player's ranks bring. A won mission of a minute brings 10,000 to 15,000 points of experience at first, and
// 45,000 to 60,000 in the last areas; a lost one brings half as much, and a lost duel next to nothing. Toy Storm and
// Egg Rescue bring 20,000 to 60,000. So a rank takes one to three flights at first, and four to seven in the end.
// A thousand points come with 17 cash, or less on missions, which pay for being won. The cash for a new rank pays for
// about half of the next gun. Gold comes from ranks, crates, bosses and daily rewards, and one bar is worth 250 cash.

/**
 * For each rank: its name, the experience it takes from the rank before, and its rewards. `launchers.ts` says which
 * launchers it opens.
 */
const ranks: readonly (readonly [name: string, xp: number, rewards: Readonly<Record<string, number>>])[] = [
  ["Rookie", 0, {}],
  ["Sunday Flyer", 5000, { RegularCurrency: 300, PremiumCurrency: 3 }],
  ["Apprentice", 25_000, { RegularCurrency: 800, Airstrike: 2 }],
  ["Wingman", 45_000, { RegularCurrency: 1500, rareCrate: 1 }],
  ["Loop Artist", 65_000, { RegularCurrency: 2100, PremiumCurrency: 5, HeavyDrone: 2 }],
  ["Sky Fox", 85_000, { RegularCurrency: 3000, legendaryCrate: 1 }],
  ["Ace", 110_000, { RegularCurrency: 4700, PremiumCurrency: 8, EnergyDrink: 2 }],
  ["Champion", 140_000, { RegularCurrency: 6400, PremiumCurrency: 10 }],
  ["Master", 185_000, { RegularCurrency: 8800, ChaserDrone: 3, Airstrike: 3 }],
  ["Legend", 230_000, { RegularCurrency: 11_500, PremiumCurrency: 20, legendaryCrate: 1 }],
];

export const rankList = file("jsonFiles/ranks.json", () =>
  JSON.stringify(
    {
      ranks: ranks.map(([Name, xp, rewards], index) => ({
        Name,
        XP: String(xp),
        Rewards: texts(rewards),
        Unlocks: launchers.filter(({ rank }) => rank === index + 1).map(({ id }) => id),
      })),
    },
    null,
    2,
  ),
);
