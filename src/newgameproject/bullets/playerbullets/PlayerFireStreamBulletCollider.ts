import { Measures } from "../../../gamemanager/entity/Measures.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { ShotLook } from "../ShotLook.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";

const SPEED = 17;
/** At this size, it covers 200 x 100 units along its way. */
const SIZE = 5 / 3;
const LIFE = 0.9;
/** An enemy who stays in the flame is hurt again after this many seconds. */
const BURN_AGAIN = 0.5;

/**
 * How many flames a tongue has, and how many steps lie between them. So the last flame meets the first one of the next
 * tongue.
 */
const FLAMES = 6;
const STEPS_APART = 3;
/** How many degrees the flames lean, in turn to one side and the other. */
const LEAN = 9;
/** The flames are narrower than the area that they burn, so that the player sees his enemies. */
const SLIMNESS = 0.5;

/** One tongue of flame. It opens on its way, and shrinks before it goes out. */
export class PlayerFireStreamBulletCollider extends Bullet {
  private readonly removeTimer = new Timer(0);
  private readonly resetTimer = new Timer(0);
  private readonly flames = Array.from({ length: FLAMES }, (_, place) => ({
    position: new Point(),
    measures: new Measures(),
    isUpsideDown: place % 2 === 1,
  }));

  protected override initializeShot(data: BulletData): void {
    this.setScale(SIZE);
    super.initializeShot(data);
    this.velocity.setXY(data.velocityX * SPEED, data.velocityY * SPEED);
    startTimer(this.removeTimer, LIFE);
    startTimer(this.resetTimer, BURN_AGAIN);
  }

  protected override updateBullet(): void {
    if (this.resetTimer.update(this.timeScale)) this.forgetHits();
    if (this.removeTimer.update(this.timeScale)) this.goOut();
    this.fly();
  }

  /** Ends the flame without sound and effect. Its hits still count. */
  private goOut(): void {
    this.impact.skip();
    this.killBullet();
  }

  protected override paintBullet(): void {
    const { animation, position, velocity, rotation, removeTimer } = this;
    if (!(animation instanceof ShotLook)) return;
    // Draw the flames further back first, so that the bright middle of each one is visible.
    for (let place = FLAMES - 1; place >= 0; place--) {
      const steps = place * STEPS_APART;
      const age = (removeTimer.count - steps) / removeTimer.limit;
      if (age <= 0) continue;
      const flame = this.flames[place]!;
      const { measures } = flame;
      flame.position.setXY(position.x - velocity.x * steps, position.y - velocity.y * steps);
      measures.rotation = rotation + (place % 2 ? LEAN : -LEAN);
      measures.scaleX = SIZE * Math.min(0.3 + 1.4 * age, 0.8, 3 * (1 - age));
      measures.scaleY = measures.scaleX * SLIMNESS;
      animation.show(flame);
    }
  }
}

export const playerFireStreamBulletColliders = new BulletKind({
  name: "PlayerFireStreamBulletCollider",
  typeId: 123,
  side: Side.PLAYER,
  pool: 10,
  figure: "playerBullets",
  animation: "fireGun",
  open: ["hp"],
  make: (kind) => new PlayerFireStreamBulletCollider(kind),
});
