import { type SavedValue, savedAmount } from "../../platform/files/SavedValue.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PlayerProfile } from "./PlayerProfile.ts";

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
/** Saved while nothing is missing, so that the timer doesn't run. */
const NEVER = -1;

/** Something that a timer fills up. */
interface Supply {
  isFull(): boolean;
  addOne(): void;
  /** True if the player can also buy it. Then a purchase doesn't restart the wait for the next free one. */
  readonly isSold?: boolean;
}

/** Adds one of something after each period until the player has enough, even while the game is closed. */
export class RechargeTimer {
  private readonly saved: SavedValue<number>;

  constructor(
    key: string,
    private readonly period: number,
    private readonly supply: Supply,
  ) {
    this.saved = savedAmount(key, NEVER, NEVER);
  }

  /** When the player gets the next one, in milliseconds of the clock. */
  get destination(): number {
    return this.saved.value;
  }

  get isRunning(): boolean {
    return this.destination !== NEVER;
  }

  /** Restarts the wait for the next one. */
  refresh(): void {
    this.saved.value = this.supply.isFull() ? NEVER : Clock.now() + this.period;
  }

  /** Runs once in each step. */
  update(): void {
    // The clock was wrong when the time was saved. Restart, or the player might wait for years.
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

/** Gives a free crate to players who have none left. */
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
