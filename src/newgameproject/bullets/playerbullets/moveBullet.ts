import { Utility } from "../../../gamemanager/Utility.ts";
import type { Bullet } from "../Bullet.ts";

/** By how much air slows the forward flight in each step. */
const DRAG = 0.1;

/** Moves a grenade, which falls faster and faster, and flies forward more and more slowly. */
export function moveBullet({ position, velocity, gravity, timeScale }: Bullet): void {
  position.x += velocity.x * timeScale;
  velocity.x = Utility.moveTowards(velocity.x, 0, DRAG * timeScale);
  position.y += velocity.y * timeScale;
  velocity.y += gravity * timeScale;
}
