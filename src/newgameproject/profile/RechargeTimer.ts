import { type SavedValue, savedAmount } from "../../platform/files/SavedValue.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PlayerProfile } from "./PlayerProfile.ts";

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
/** Nothing is missing, so nothing is on its way. */
const NEVER = -1;

/** What a timer fills up. */
interface Supply {
  isFull(): boolean;
  addOne(): void;
  /** Who buys one waits no longer for the free one. */
  readonly isSold?: boolean;
}

/** Gives the player one more of something every so often until he has enough. It goes on while the game is closed. */
export class RechargeTimer {
  private readonly saved: SavedValue<number>;

  constructor(
    key: string,
    private readonly period: number,
    private readonly supply: Supply,
  ) {
    this.saved = savedAmount(key, NEVER, NEVER);
  }

  /** When the next one comes, in milliseconds of the clock. */
  get destination(): number {
    return this.saved.value;
  }

  get isRunning(): boolean {
    return this.destination !== NEVER;
  }

  /** The next one takes the whole time again. */
  refresh(): void {
    this.saved.value = this.supply.isFull() ? NEVER : Clock.now() + this.period;
  }

  /** Once in each step. */
  update(): void {
    // The clock was wrong when the time was saved, and nobody waits for years.
    const isTooFar = this.destination > Clock.now() + this.period;
    const { supply } = this;
    const isFull = supply.isFull();
    const goesOn = isFull && supply.isSold;
    if (isTooFar || (this.isRunning === isFull && !goesOn)) this.refresh();
    while (this.isRunning && this.destination <= Clock.now()) {
      if (!supply.isFull()) supply.addOne();
      this.saved.value = supply.isFull() ? NEVER : this.destination + this.period;
    }
  }
}

export const StaminaRechargeTimer = new RechargeTimer("staminaRechargeDestTime", 5 * MINUTE, {
  isFull: () => PlayerProfile.stamina >= PlayerProfile.maxStamina,
  addOne: () => PlayerProfile.addStamina(1),
});

/** A crate is free for whoever has none left. */
export const CommonCrateTimer = new RechargeTimer("commonlootCrateRechargeDestTime", 2 * HOUR, {
  isFull: () => PlayerProfile.commonCrates.value > 0,
  addOne: () => {
    PlayerProfile.commonCrates.value++;
  },
  isSold: true,
});

export const RareCrateTimer = new RechargeTimer("rarelootCrateRechargeDestTime", 24 * HOUR, {
  isFull: () => PlayerProfile.rareCrates.value > 0,
  addOne: () => {
    PlayerProfile.rareCrates.value++;
  },
  isSold: true,
});

export const rechargeTimers: readonly RechargeTimer[] = [
  StaminaRechargeTimer,
  CommonCrateTimer,
  RareCrateTimer,
];
