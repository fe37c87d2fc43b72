import { Downloads } from "../files/Downloads.ts";
import { PlatformService } from "../page/PlatformService.ts";
import { Clock } from "./Clock.ts";
import type { DrawFrame, FrameSource } from "./FrameSource.ts";

const FRAME = 16;
const FIRST_MOMENT = Date.UTC(2025, 0, 1, 12);
const SEED = 1;

/**
 * Frames that come only on request. Between them the clock stands still, and random numbers repeat in every run. So the
 * same inputs at the same steps always lead to the same game, as fast as the machine can run it.
 */
export class ManualFrames implements FrameSource {
  private time = FIRST_MOMENT;
  private drawFrame: DrawFrame | null = null;

  constructor() {
    Clock.replace(() => this.time);
    PlatformService.replaceRandom(repeatableNumbers(SEED));
  }

  run(drawFrame: DrawFrame): void {
    this.drawFrame = drawFrame;
  }

  /**
   * Runs frames of one update step each. Only the last one is drawn, or none. Waits for the game's start and for files.
   */
  async step(frames: number, isLastSeen = true): Promise<void> {
    for (let frame = 0; frame < frames; frame++) {
      if (!this.isReady) await this.getReady();
      this.time += FRAME;
      this.drawFrame?.(this.time, isLastSeen && frame === frames - 1);
    }
  }

  /** Draws the current state without a step. */
  async show(): Promise<void> {
    do {
      await this.getReady();
      this.drawFrame?.(this.time, true);
    } while (!this.isReady);
  }

  private get isReady(): boolean {
    return this.drawFrame !== null && Downloads.isQuiet;
  }

  private async getReady(): Promise<void> {
    while (!this.isReady) await new Promise((resume) => setTimeout(resume));
  }
}

/** Makes evenly spread random numbers in [0, 1). The same seed gives the same numbers. */
export function repeatableNumbers(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}
