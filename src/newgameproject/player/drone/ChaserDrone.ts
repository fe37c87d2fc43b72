import { Drone } from "./Drone.ts";

/** Lets missiles go to the side of its target; they find their way by themselves. */
export class ChaserDrone extends Drone {
  protected override aim(): void {}

  protected override getShotAngle(): number {
    return this.facing === 1 ? 0 : 180;
  }
}
