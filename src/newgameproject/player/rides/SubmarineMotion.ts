import { LandMotion } from "./LandMotion.ts";

/** Floats with and without a driver. Only a lost one sinks. */
export class SubmarineMotion extends LandMotion {
  protected checkGround(): void {
    const { ride } = this;
    ride.feetOffset = ride.getFeetOffset();
    ride.ground.checkLanding(true);
    if (ride.grounded) this.stopSinking();
    ride.ground.checkCeiling();
  }
}
