import { SavedValue } from "../../platform/files/SavedValue.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { readConfiguration } from "../configuration.ts";
import { giveRewardByName } from "../profile/rewards.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { DailyLoginRecord } from "./DailyLoginRecord.ts";

export const LAST_DAY = 7;
const LAUNCHER = "grenadeLauncher";
const BOXES = 3;
const SHOWN = 2;

type ItemAndAMount = readonly [name: string, amount: string];

/** True if the last day brings one of several boxes, chosen at random, because the player already owns its launcher. */
export const isBoxDay = (day: number) => day === LAST_DAY && InformationUnit.isPurchased(LAUNCHER);

export function loadRewards(
  day: number,
  set = day === LAST_DAY ? "Rewards0" : "Rewards",
): readonly ItemAndAMount[] {
  const sets = readConfiguration("jsonFiles/dailyRewards.json")?.[day - 1] ?? [];
  return sets.find(([name]) => name === set)?.[1] ?? [];
}

interface OpenedGift {
  readonly day: number;
  readonly set: string;
  /** How many of the gift's rewards the player already has. */
  readonly taken: number;
}

const NO_GIFT: OpenedGift = { day: 0, set: "", taken: 0 };

const opened = new SavedValue("dailyRewardOpened", NO_GIFT, readGift, ({ day, set, taken }) =>
  day === 0 ? "" : `${day}|${set}|${taken}`,
);

function readGift(text: string): OpenedGift | null {
  if (text === "") return NO_GIFT;
  const [day, set = "", taken] = text.split("|");
  const gift = { day: Number(day), set, taken: Number(taken) };
  return Number.isInteger(gift.day) && Number.isInteger(gift.taken) && gift.taken >= 0 ? gift : null;
}

/**
 * Today's gift. What the player has taken from it is kept only in the store, so no reward is lost or given twice if the
 * page closes in between, or if a second window is open.
 */
export class DayRewards {
  readonly day = DailyLoginRecord.currentDay;
  private readonly rewards: readonly ItemAndAMount[];

  static get arePending(): boolean {
    return DailyLoginRecord.rewardPending && new DayRewards().shown.length > 0;
  }

  constructor() {
    const { day, set } = opened.value;
    const rewards = day === this.day ? loadRewards(day, set) : [];
    this.rewards = rewards.length > 0 ? rewards : loadRewards(this.day, this.chooseSet());
    // The store was full when the player took the last reward.
    if (this.shown.length === 0) this.finishDay();
  }

  private chooseSet(): string {
    const box = isBoxDay(this.day) ? 1 + PlatformService.getRandom(BOXES) : 0;
    const set = this.day === LAST_DAY ? `Rewards${box}` : "Rewards";
    opened.value = { day: this.day, set, taken: 0 };
    return set;
  }

  /** The rewards that are shown now, two at a time. */
  get shown(): readonly ItemAndAMount[] {
    const { day, taken } = opened.value;
    return day === this.day ? this.rewards.slice(taken, taken + SHOWN) : [];
  }

  /** Gives the player the rewards that are shown. The last ones end the day. */
  claimStep(): void {
    const { shown } = this;
    if (shown.length === 0) return;
    for (const [name, amount] of shown) giveRewardByName(name, amount);
    opened.value = { ...opened.value, taken: opened.value.taken + SHOWN };
    if (this.shown.length === 0) this.finishDay();
  }

  private finishDay(): void {
    DailyLoginRecord.markDayCollected(this.day);
    opened.value = NO_GIFT;
  }
}
