import { COLLIDER_DEATH } from "../../../gamemanager/collisions/colliderRoles.ts";
import { TankMotion } from "./TankMotion.ts";

/** The head gives way, so only ceilings below this part of its height hold the walker down. */
const STIFF = 0.6;

/** Walks along the ground on long legs. */
export class WalkerMotion extends TankMotion {
  protected override checkCeiling(): void {
    const ceiling = this.ride.ground.checkCeiling(undefined, 0, STIFF);
    if (ceiling?.has(COLLIDER_DEATH)) this.meetDeath();
  }
}
