import { PlayerProgress } from "../profile/PlayerProgress.ts";

const supplies = {
  airstrike: "Airstrike",
  magnet: "Magnet",
  drone: "Drone",
  laser: "Laser",
  shield: "Shield",
} as const;

const findSupply = (name: string) => supplies[name as keyof typeof supplies] ?? null;

/** The player's stock of boosters. */
export const ItemCountStore = {
  /** None of what nobody can have in stock. */
  getCount(name: string): number {
    const supply = findSupply(name);
    return supply ? PlayerProgress.supplies[supply] : 0;
  },

  useItem(name: string): void {
    const supply = findSupply(name);
    if (!supply || PlayerProgress.supplies[supply] === 0) return;
    PlayerProgress.supplies[supply]--;
    PlayerProgress.save();
  },
};
