import { Utility } from "../../../gamemanager/Utility.ts";
import type { Bullet } from "../Bullet.ts";

/** What the air takes off the speed ahead in each step. */
const DRAG = 0.1;

/** The way of a grenade: it falls faster and faster, and stops going ahead. */
export function moveBullet({ position, velocity, gravity, timeScale }: Bullet): void {
  position.x += velocity.x * timeScale;
  velocity.x = Utility.moveTowards(velocity.x, 0, DRAG * timeScale);
  position.y += velocity.y * timeScale;
  velocity.y += gravity * timeScale;
}
