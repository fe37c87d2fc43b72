import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { loadFlag, loadInt } from "../../platform/files/SavedValue.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { PlayerProfile } from "./PlayerProfile.ts";

const SKINS = 13;
const BOOSTERS = 10;
/** Boosters up to this one belong to everybody. */
const FREE_BOOSTERS = 5;
const FIRST_SKIN = "PlayerSkin1Purchased";

const supplies = ["Magnet", "Airstrike", "Shield", "Drone", "Laser"] as const;
type Supply = (typeof supplies)[number];

/** In the order of their slots. Two tiers of them follow each other, the second at twice the price. */
const boosters = ["airstrike", "magnet", "shield", "laser", "drone"] as const;
const FIRST_PRICES: readonly number[] = [0, 0, 0, 0, 0, 1000, 1000, 1000, 1000, 1000];

const countedFrom1 = (count: number, first: (place: number) => boolean) =>
  Array.from({ length: count }, (_, index) => first(index + 1));

/** Which skins, boosters and supplies the player has. Lists begin with number 1. */
export class PlayerProgress {
  static skinsPurchased = countedFrom1(SKINS, (skin) => skin === 1);
  static skinsEquipped = countedFrom1(SKINS, (skin) => skin === 1);
  static boostersEquipped = countedFrom1(BOOSTERS, (booster) => booster === 1);
  static boostersPurchased = countedFrom1(BOOSTERS, (booster) => booster <= FREE_BOOSTERS);
  static readonly skinPrices: readonly number[] = [
    100, 1000, 3000, 4500, 5000, 6500, 7000, 8500, 9000, 10500, 12000, 13500, 14000,
  ];
  static boosterPrices = FIRST_PRICES;
  static readonly supplies: Record<Supply, number> = {
    Magnet: 0,
    Airstrike: 0,
    Shield: 0,
    Drone: 0,
    Laser: 0,
  };

  static load(): void {
    const isFirstRun = !loadFlag(FIRST_SKIN, false);
    PlayerProgress.skinsPurchased = PlayerProgress.skinsPurchased.map(
      (owned, index) => index === 0 || loadFlag(`PlayerSkin${index + 1}Purchased`, owned),
    );
    PlayerProgress.skinsEquipped = PlayerProgress.skinsEquipped.map((worn, index) =>
      loadFlag(`PlayerSkin${index + 1}Equipped`, worn),
    );
    PlayerProgress.boostersEquipped = PlayerProgress.boostersEquipped.map((chosen, index) =>
      loadFlag(`PlayerBooster${index + 1}Equipped`, chosen),
    );
    PlayerProgress.boostersPurchased = PlayerProgress.boostersPurchased.map((owned, index) =>
      index < FREE_BOOSTERS ? owned : loadFlag(`PlayerBooster${index + 1}Purchased`, owned),
    );
    for (const supply of supplies) PlayerProgress.supplies[supply] = loadInt(`${supply}Count`, 0, 0);
    PlayerProfile.currentSkin = Storage.get("currentSkin", PlayerProfile.currentSkin);
    ScoreManager.loadCoins();
    if (isFirstRun) PlayerProgress.save();
  }

  /** Boosters cost what the current level asks for them. In the first levels the first tier is free. */
  static loadBoosterPrices(): void {
    const level = LevelInfo.currentLevel?.index ?? 0;
    if (level < GameGlobals.freeBoosterLevels) return;
    PlayerProgress.boostersPurchased = PlayerProgress.boostersPurchased.map(
      (owned, index) => index >= FREE_BOOSTERS && owned,
    );
    const costs = GameGlobals.boosterCostTable?.get(level + 1) ?? GameGlobals.boosterCostTable?.get(0);
    PlayerProgress.boosterPrices = FIRST_PRICES.map((price, index) => {
      const cost = costs?.[PlayerProgress.boosterNameForSlot(index + 1)];
      return cost === undefined ? price : cost * (index < boosters.length ? 1 : 2);
    });
  }

  /** Slots count from 1. */
  static boosterNameForSlot(slot: number): string {
    return [...boosters, ...boosters][slot - 1] ?? boosters[0];
  }

  static save(): void {
    saveFlags("PlayerSkin", "Purchased", PlayerProgress.skinsPurchased);
    saveFlags("PlayerSkin", "Equipped", PlayerProgress.skinsEquipped);
    saveFlags("PlayerBooster", "Equipped", PlayerProgress.boostersEquipped);
    saveFlags("PlayerBooster", "Purchased", PlayerProgress.boostersPurchased);
    for (const supply of supplies) Storage.put(`${supply}Count`, String(PlayerProgress.supplies[supply]));
    Storage.put("currentSkin", PlayerProfile.currentSkin);
    ScoreManager.setCoins(ScoreManager.coins);
  }
}

function saveFlags(name: string, state: string, flags: readonly boolean[]) {
  flags.forEach((flag, index) => {
    Storage.put(`${name}${index + 1}${state}`, String(flag));
  });
}
