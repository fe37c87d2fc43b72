import { Utility } from "../Utility.ts";

const FIRST_SIZE = 1 << 10;

/**
 * Remembers which pairs of objects were seen since the last `clear`. A `Set` would allocate a new table in each step.
 */
export class PairSet {
  private firsts = new Int32Array(FIRST_SIZE);
  private seconds = new Int32Array(FIRST_SIZE);
  /** The round in which each place was last used. Places from earlier rounds are free. */
  private rounds = new Int32Array(FIRST_SIZE);
  private round = 1;
  private size = 0;

  clear(): void {
    this.round++;
    this.size = 0;
  }

  /** Adds a pair, in either order. False if it is already known. */
  add(a: number, b: number): boolean {
    const first = Math.min(a, b);
    const second = Math.max(a, b);
    const mask = this.rounds.length - 1;
    let at = Utility.pairKey(a, b) & mask;
    while (this.rounds[at] === this.round) {
      if (this.firsts[at] === first && this.seconds[at] === second) return false;
      at = (at + 1) & mask;
    }
    this.firsts[at] = first;
    this.seconds[at] = second;
    this.rounds[at] = this.round;
    if (++this.size > mask / 2) this.grow();
    return true;
  }

  private grow(): void {
    const { firsts, seconds, rounds, round } = this;
    this.firsts = new Int32Array(2 * rounds.length);
    this.seconds = new Int32Array(2 * rounds.length);
    this.rounds = new Int32Array(2 * rounds.length);
    this.size = 0;
    for (let at = 0; at < rounds.length; at++) if (rounds[at] === round) this.add(firsts[at]!, seconds[at]!);
  }
}
