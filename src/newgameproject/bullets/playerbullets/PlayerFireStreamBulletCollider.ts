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
/** It covers 200 x 100 units along its way. */
const SIZE = 5 / 3;
const LIFE = 0.9;
/** Whoever stays in the flame burns again after so many seconds. */
const BURN_AGAIN = 0.5;

/** Flames of one tongue, and steps from each to the next: the last one meets the first of the tongue behind. */
const FLAMES = 6;
const STEPS_APART = 3;
/** They lean to both sides by turns. */
const LEAN = 9;
/** Far slimmer than what it burns: the player sees whom he fights. */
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

  /** Without a sound. Whoever it has burned still counts as hit. */
  private goOut(): void {
    this.impact.skip();
    this.killBullet();
  }

  protected override paintBullet(): void {
    const { animation, position, velocity, rotation, removeTimer } = this;
    if (!(animation instanceof ShotLook)) return;
    // Those behind lie below, so that the hearts of all are seen.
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
