import { Storage } from "../../platform/files/Storage.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { readConfiguration } from "../configuration.ts";
import { giveRewardByName } from "../profile/rewards.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { DailyLoginRecord } from "./DailyLoginRecord.ts";

const OPENED = "dailyRewardOpened";
export const LAST_DAY = 7;
const LAUNCHER = "grenadeLauncher";
const BOXES = 3;
const SHOWN = 2;

type ItemAndAMount = readonly [name: string, amount: string];

/** On the last day, who has its launcher already gets a box in its place, and doesn't know which. */
export const isBoxDay = (day: number) => day === LAST_DAY && InformationUnit.isPurchased(LAUNCHER);

export function loadRewards(
  day: number,
  set = day === LAST_DAY ? "Rewards0" : "Rewards",
): readonly ItemAndAMount[] {
  const sets = readConfiguration("jsonFiles/dailyRewards.json")?.[day - 1] ?? [];
  return sets.find(([name]) => name === set)?.[1] ?? [];
}

/**
 * Today's gifts. What was taken out of them is only in the store: a page that closes in the middle neither loses nor
 * repeats any, and neither does a second window.
 */
export class DayRewards {
  readonly day = DailyLoginRecord.currentDay;
  private readonly rewards: readonly ItemAndAMount[];

  constructor() {
    const [day, set] = Storage.get(OPENED, "").split("|");
    const chosen = Number(day) === this.day && set !== undefined ? set : this.chooseSet();
    this.rewards = loadRewards(this.day, chosen);
  }

  private chooseSet(): string {
    const box = isBoxDay(this.day) ? 1 + PlatformService.getRandom(BOXES) : 0;
    const set = this.day === LAST_DAY ? `Rewards${box}` : "Rewards";
    Storage.put(OPENED, `${this.day}|${set}|0`);
    return set;
  }

  private get taken(): number {
    return Number(Storage.get(OPENED, "").split("|")[2] ?? this.rewards.length);
  }

  /** Two at a time. */
  get shown(): readonly ItemAndAMount[] {
    return this.rewards.slice(this.taken, this.taken + SHOWN);
  }

  /** Gives what is shown. With the last of it, the day is over. */
  claimStep(): void {
    const { shown } = this;
    const [day, set] = Storage.get(OPENED, "").split("|");
    if (shown.length === 0) return;
    for (const [name, amount] of shown) giveRewardByName(name, amount);
    Storage.put(OPENED, `${day}|${set}|${this.taken + SHOWN}`);
    if (this.shown.length > 0) return;
    DailyLoginRecord.markDayCollected(this.day);
    Storage.put(OPENED, "");
  }
}
