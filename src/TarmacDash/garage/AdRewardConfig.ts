import { readConfiguration } from "../../newgameproject/configuration.ts";

/** The player's rewards for watching an advert, by the name of the offer. */
export class AdRewardConfig {
  static rewards: ReadonlyMap<string, number> = new Map();

  static load(): void {
    AdRewardConfig.rewards = new Map(readConfiguration("Configs/adConfig.json"));
  }
}
