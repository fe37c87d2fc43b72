import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import { GameApp } from "../../platform/GameApp.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { flight } from "../flight/flight.ts";

/** While it lasts, nobody shoots at the player: what is in the air already fizzles out, and guns fire nothing. */
class Truce {
  private stepsLeft = 0;

  /** Who has won is out of reach as well. */
  get isOn(): boolean {
    return this.stepsLeft > 0 || flight.levelExitStarted;
  }

  /** One that lasts longer already goes on. */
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
