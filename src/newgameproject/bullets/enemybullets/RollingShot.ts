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
    // The ground that counts is the one right below.
    this.facing = 0;
    this.physics.gravity = data.gravityOverride > 0 ? data.gravityOverride : this.gravity;
    // Of rolling balls the speed counts twice: a quick one is far quicker.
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
