/*
 * Runs a booster against a timer: update() calls help() in each step and end() when the time is up
 * or the level exit starts.
 */
import { Timer } from "../../gamemanager/Timer.ts";
import { flight } from "../flight/flight.ts";
import { BoosterParent } from "./BoosterParent.ts";

/** A booster that ends after some seconds, or with the level. */
export abstract class TimedBooster extends BoosterParent {
  private readonly timer: Timer;

  constructor(typeId: number, seconds: number) {
    super(typeId);
    this.timer = new Timer(seconds);
  }

  override begin(): void {
    super.begin();
    this.timer.activate();
  }

  override get timeLeft(): number {
    return this.timer.active ? 1 - this.timer.count / this.timer.limit : 0;
  }

  override update(): void {
    const { timer, timeScale } = this;
    this.help();
    if (timer.update(timeScale) || (timer.active && flight.levelExitStarted)) {
      // Brings timeLeft to 0 and keeps the level exit from calling end() again while a subclass
      // still plays its exit animation.
      timer.deactivate();
      this.end();
    }
    this.animation?.updateFrame();
  }

  /** Helps the player for one step. */
  protected abstract help(): void;

  protected end(): void {
    this.setRemove(true);
  }
}
