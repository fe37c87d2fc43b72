/*
 * Shares one rumble callback among three slots. Adding a vibration starts a dead slot and puts the
 * running ones to sleep. Each update advances the counts, and when a slot passes its limit, the
 * sleepers start again with what is left of their length.
 */
import { STEPS_PER_SECOND } from "../loop/StepClock.ts";

/** One requested vibration. Its length is in update steps. */
class VibrationEvent {
  state: "DEAD" | "ALIVE" | "SLEEP" = "DEAD";
  limit = STEPS_PER_SECOND;
  count = 0;

  start(milliseconds: number): void {
    this.state = "ALIVE";
    this.limit = (milliseconds / 1000) * STEPS_PER_SECOND;
    this.count = 0;
  }

  toString(): string {
    return this.state === "DEAD" ? "DEAD" : `${this.state}: ${Math.trunc(this.count)}`;
  }
}

/** Up to three vibrations of the pad. The newest one runs, and the older ones pause until it ends. */
export class GameVibrationQueue {
  constructor(private readonly rumble: (milliseconds: number) => void) {}

  readonly events = [new VibrationEvent(), new VibrationEvent(), new VibrationEvent()] as const;

  add(milliseconds: number): void {
    let started: VibrationEvent | null = null;
    for (const event of this.events) {
      // Without the check of `started`, one request would fill every dead slot.
      if (event.state === "DEAD" && !started) {
        this.start(event, milliseconds);
        started = event;
      }
    }
    for (const event of this.events) {
      if (event.state === "ALIVE" && event !== started) event.state = "SLEEP";
    }
  }

  update(speedFactor: number): void {
    for (let index = 0; index < this.events.length; index++) {
      const event = this.events[index]!;
      if (event.state === "DEAD") continue;
      // Sleeping events count too, so the time spent asleep comes off what is left to rumble.
      event.count += speedFactor;
      // Reaching the limit isn't enough: with a factor of 1, a limit of 12 ends on the 13th
      // update.
      if (event.count > event.limit) {
        event.state = "DEAD";
        this.wakeSleepers();
      }
    }
  }

  private wakeSleepers(): void {
    for (const event of this.events) {
      if (event.state !== "SLEEP") continue;
      const remainingSteps = event.limit - Math.trunc(event.count);
      this.start(event, Math.trunc((remainingSteps / STEPS_PER_SECOND) * 1000));
    }
  }

  private start(event: VibrationEvent, milliseconds: number): void {
    event.start(milliseconds);
    this.rumble(milliseconds);
  }
}
