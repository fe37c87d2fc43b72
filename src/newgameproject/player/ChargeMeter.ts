import { flightSounds } from "../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";

const FULL = 100;
const REFILL = 0.09259259;
const DRAIN = 0.19259259;
/** How much faster a charged player is. */
const FASTER = 1.3;

/** The power for stronger shots. It drains while the player holds the charge, and refills by itself. */
export class ChargeMeter {
  level = FULL;
  isHeld = false;

  /** `onChange` is called when the charge begins and when it ends. */
  constructor(private readonly onChange: (isCharged: boolean) => void) {}

  get isCharged(): boolean {
    return this.isHeld && this.level > 0;
  }

  get speed(): number {
    return this.isCharged ? FASTER : 1;
  }

  press(): void {
    if (this.isHeld) return;
    this.isHeld = true;
    if (this.level > 0) this.start();
  }

  release(): void {
    if (this.isCharged) {
      SoundRegistry.playSound(flightSounds.chargeEnd);
      this.onChange(false);
    }
    this.isHeld = false;
  }

  update(isShooting: boolean): void {
    const wasCharged = this.isCharged;
    this.level += REFILL;
    if (this.level > FULL) {
      if (isShooting && this.isHeld) this.start();
      this.level = FULL;
    }
    if (this.isHeld) this.level = Math.max(0, this.level - DRAIN);
    if (wasCharged && !this.isCharged) this.onChange(false);
  }

  private start(): void {
    SoundRegistry.playSound(flightSounds.chargeStart);
    this.onChange(true);
  }
}
