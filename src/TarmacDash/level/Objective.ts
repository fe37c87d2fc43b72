import { type ObjectiveType, objectiveTypes } from "../../newgameproject/levels/ObjectiveType.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";

/** The player's results in a race. */
export interface RaceTally {
  readonly place: number;
  readonly takedowns: number;
  readonly jumpCount: number;
}

interface Task {
  describe(target: number): string;
  readonly countName: string;
  count(player: RaceTally, raceClock: number): number;
  isMet(count: number, target: number): boolean;
}

const reaches = (count: number, target: number) => count >= target;

const TASKS: Readonly<Record<ObjectiveType, Task>> = {
  RACE: {
    describe: () => "Aim for top 3 position",
    countName: "Time Taken",
    count: (player) => player.place,
    isMet: (place, target) => place <= target,
  },
  TIME_TRIAL: {
    describe: (seconds) => `Finish the race in ${seconds} secs`,
    countName: "Time",
    count: (_player, raceClock) => raceClock,
    isMet: (steps, target) => steps < target,
  },
  TAKEDOWN: {
    describe: (enemies) => `Shoot down ${enemies} enemies`,
    countName: "Take downs",
    count: (player) => player.takedowns,
    isMet: reaches,
  },
  AIR_TIME: {
    describe: (jumps) => `Jump ${jumps} times from ramps`,
    countName: "Jump Count",
    count: (player) => player.jumpCount,
    isMet: reaches,
  },
};

/** The player's task in a race. */
export class Objective {
  readonly type: ObjectiveType;
  /** In steps for a time trial, otherwise as the level says. */
  readonly target: number;
  readonly description: string;
  /** The name of the value that counts. */
  readonly taskText: string;

  constructor(task: string, target: number) {
    const type = objectiveTypes.find((candidate) => candidate === task.toUpperCase());
    if (!type) throw new Error(`No objective is called "${task}".`);
    this.type = type;
    this.target = type === "TIME_TRIAL" ? target * STEPS_PER_SECOND : target;
    this.description = TASKS[type].describe(Math.trunc(target));
    this.taskText = TASKS[type].countName;
  }

  /** Returns the value that counts: a place, steps, take-downs or jumps. */
  getCount(player: RaceTally, raceClock: number): number {
    return TASKS[this.type].count(player, raceClock);
  }

  /** True if the task would be complete if the race ended now. */
  isMet(player: RaceTally, raceClock: number): boolean {
    return TASKS[this.type].isMet(this.getCount(player, raceClock), this.target);
  }
}
