import type { GameManager } from "../gamemanager/GameManager.ts";

const SHOWN_FOR = 2000;
const TASKS = ["update", "paint", "paintGUI"] as const;

/** Measures how long the game takes for its steps and frames. The numbers change slowly enough to be read. */
export class FrameTimes {
  /** The average microseconds of a step and of a drawn frame. */
  updateTime = 0;
  paintTime = 0;
  private sums = { update: 0, paint: 0, paintGUI: 0 };
  private counts = { update: 0, paint: 0, paintGUI: 0 };
  private start = performance.now();

  /** Measures the manager's work. If `holdsStep` returns true, the game skips that step. */
  measure(manager: GameManager, holdsStep: () => boolean): void {
    for (const task of TASKS) {
      const run = manager[task].bind(manager) as (...values: unknown[]) => void;
      manager[task] = (...values: unknown[]) => {
        if (task === "update" && holdsStep()) return;
        const start = performance.now();
        run(...values);
        this.note(task, start);
      };
    }
  }

  private note(task: (typeof TASKS)[number], start: number): void {
    const now = performance.now();
    const { sums, counts } = this;
    sums[task] += now - start;
    counts[task]++;
    if (task !== "paintGUI" || now - this.start < SHOWN_FOR) return;
    this.updateTime = Math.round((1000 * sums.update) / Math.max(counts.update, 1));
    this.paintTime = Math.round((1000 * (sums.paint + sums.paintGUI)) / counts.paintGUI);
    this.sums = { update: 0, paint: 0, paintGUI: 0 };
    this.counts = { update: 0, paint: 0, paintGUI: 0 };
    this.start = now;
  }
}
