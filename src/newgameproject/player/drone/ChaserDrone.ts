import { Drone } from "./Drone.ts";

/** Fires missiles to the side on which its target is. They find their way by themselves. */
export class ChaserDrone extends Drone {
  protected override aim(): void {}

  protected override getShotAngle(): number {
    return this.facing === 1 ? 0 : 180;
  }
}
