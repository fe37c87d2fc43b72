import { GameObjectPhysics } from "../../../gamemanager/map/GameObjectPhysics.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";

const HOP = -3;

/** A heavy ball that hops out of its barrel and then rolls along the ground. */
export class RollingShot extends Bullet {
  protected readonly physics = new GameObjectPhysics(this);

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.rotation = 0;
    // With a facing of 0, only the ground right below the ball counts.
    this.facing = 0;
    this.physics.gravity = data.gravityOverride > 0 ? data.gravityOverride : this.gravity;
    // The velocity already contains the speed. Multiplied once more, it makes fast balls far faster.
    this.velocity.setXY(this.velocity.x * this.speed, HOP);
  }

  protected fall(): void {
    this.physics.applyGravity();
    if (this.physics.snapToGround()) this.velocity.y = 0;
  }

  protected roll(): void {
    this.position.x += this.velocity.x * this.timeScale;
  }
}
