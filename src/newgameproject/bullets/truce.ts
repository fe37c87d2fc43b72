import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import { GameApp } from "../../platform/GameApp.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { flight } from "../flight/flight.ts";

/** During a truce, nothing shoots at the player: shots in the air fizzle out, and the guns of enemies fire nothing. */
class Truce {
  private stepsLeft = 0;

  /** True during a truce, and also while a player who has won leaves the level. */
  get isOn(): boolean {
    return this.stepsLeft > 0 || flight.levelExitStarted;
  }

  /** Begins a truce, or extends the current one if that would end earlier. */
  begin(seconds: number): void {
    this.stepsLeft = Math.max(this.stepsLeft, seconds * STEPS_PER_SECOND);
  }

  end(): void {
    this.stepsLeft = 0;
  }

  update(): void {
    if (this.stepsLeft > 0) this.stepsLeft -= GameApp.speedFactor;
  }
}

export const truce = new Truce();

registerMapPart({ place: "rules", begin: () => truce.end(), update: () => truce.update() });
