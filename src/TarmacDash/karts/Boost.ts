import { Timer } from "../../gamemanager/Timer.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { raceSound } from "../raceSounds.ts";

const EXTENSION = 0.5;

/** Makes a kart faster for a while, with a sound that lasts as long. */
export class Boost {
  private readonly timer: Timer;
  private sound = -1;

  constructor(private readonly seconds: number) {
    this.timer = new Timer(seconds);
  }

  get isOn(): boolean {
    return this.timer.active;
  }

  start(): void {
    if (this.isOn) return;
    SoundRegistry.playSound(raceSound.boostStart, false);
    this.timer.setTime(this.seconds);
    this.timer.activate();
    this.sound = SoundRegistry.playSound(raceSound.boost, true);
  }

  /** Makes the boost half a second longer, up to its full length. */
  extend(): void {
    const { limit, count } = this.timer;
    this.timer.setTime(Math.min((limit - count) / STEPS_PER_SECOND + EXTENSION, this.seconds));
  }

  /** The part of the boost that is left, from 1 to 0. */
  get remaining(): number {
    const { limit, count } = this.timer;
    return limit === count ? 0 : (limit - Math.trunc(count)) / limit;
  }

  /** True if the boost ends in this step. */
  update(timeScale: number): boolean {
    const ends = this.timer.update(timeScale);
    if (ends) {
      this.timer.deactivate();
      SoundRegistry.stopSound(raceSound.boost, this.sound);
    } else if (this.isOn && !SoundRegistry.isPlaying(raceSound.boost, this.sound)) {
      // A pause stops all sounds, so start this one again.
      this.sound = SoundRegistry.playSound(raceSound.boost, true);
    }
    return ends;
  }
}
