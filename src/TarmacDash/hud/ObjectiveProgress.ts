import type { Objective, RaceTally } from "../level/Objective.ts";
import { CachedText } from "./CachedText.ts";
import { formatTime } from "./RaceTexts.ts";

/** Describes during a race how far the player has come with the task. */
export class ObjectiveProgress {
  private total = 0;
  /** All texts of the clock. They are made once, because the clock changes in every step. */
  private times: readonly string[] | null = null;
  private readonly countText = new CachedText((count: number) => `${count} / ${this.total}`);

  getText(objective: Objective, player: RaceTally, raceClock: number, karts: number): string {
    const count = objective.getCount(player, raceClock);
    const target = Math.trunc(objective.target);
    if (objective.type === "TIME_TRIAL") return this.formatTimeLeft(target - count, target);
    this.total = objective.type === "RACE" ? karts : target;
    return this.countText.get(count);
  }

  private formatTimeLeft(left: number, most: number): string {
    this.times ??= listTimes(most);
    return this.times[Math.max(left, 0)] ?? "";
  }
}

const listTimes = (most: number) => Array.from({ length: most + 1 }, (_, steps) => formatTime(steps));
