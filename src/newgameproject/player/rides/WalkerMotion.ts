import { COLLIDER_DEATH } from "../../../gamemanager/collisions/colliderRoles.ts";
import { TankMotion } from "./TankMotion.ts";

/** Its head gives way: only what hangs lower than this part of the way up to its top holds it down. */
const STIFF = 0.6;

/** Strides along the ground on long legs. */
export class WalkerMotion extends TankMotion {
  protected override checkCeiling(): void {
    const ceiling = this.ride.ground.checkCeiling(undefined, 0, STIFF);
    if (ceiling?.has(COLLIDER_DEATH)) this.meetDeath();
  }
}
