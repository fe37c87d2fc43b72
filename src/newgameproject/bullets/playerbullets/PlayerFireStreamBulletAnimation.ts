import { Timer } from "../../../gamemanager/Timer.ts";
import { flightSounds } from "../../sound/flightSounds.ts";
import { HeldSound } from "../../sound/HeldSound.ts";
import { Bullet } from "../Bullet.ts";
import { BulletData } from "../BulletData.ts";
import type { BulletKind } from "../BulletKind.ts";
import { HeldKind } from "../HeldKind.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";
import { playerFireStreamBulletColliders } from "./PlayerFireStreamBulletCollider.ts";

/** Seconds that the fire goes on when the trigger is let go. */
const AFTERBURN = 0.4;
const TONGUE_INTERVAL = 0.3;

/**
 * The fire of a gun that isn't aimed but held: it sends out tongues of flame. The gun calls `refresh` while its trigger
 * is held.
 */
export class PlayerFireStreamBulletAnimation extends Bullet {
  private readonly patience = new Timer(0);
  private readonly tongueTimer = new Timer(Math.fround(TONGUE_INTERVAL));
  private readonly tongue = new BulletData();
  private readonly roar = new HeldSound();

  constructor(kind: BulletKind) {
    super(kind);
    playerFireStreamBulletColliders.fillPool();
  }

  protected override initializeShot(data: BulletData): void {
    this.resetHP(this.kind.config.HP);
    this.collision = null;
    this.tongueTimer.activate(true);
    this.refresh(data);
    this.roar.start(data.isCritical ? flightSounds.fireGunCritical : flightSounds.fireGun);
  }

  refresh(data: BulletData): void {
    const { tongue } = this;
    this.position.setXY(data.positionX, data.positionY);
    tongue.velocityX = data.velocityX;
    tongue.velocityY = data.velocityY;
    tongue.damage = data.damage;
    tongue.isCritical = data.isCritical;
    tongue.drawOrder = data.drawOrder + 1;
    startTimer(this.patience, AFTERBURN);
  }

  protected override updateBullet(): void {
    if (this.patience.update(this.timeScale)) {
      this.impact.skip();
      this.killBullet();
      return;
    }
    if (this.tongueTimer.update(this.timeScale)) this.sendTongue();
    this.roar.update();
  }

  private sendTongue(): void {
    const { tongue, position, hp } = this;
    tongue.positionX = position.x;
    tongue.positionY = position.y;
    tongue.maxHP = hp;
    playerFireStreamBulletColliders.generateBullet(tongue);
  }

  protected override checkForTerrain(): void {}
  protected override checkForRemove(): void {}
  override paint(): void {}

  override onDestroy(): void {
    this.roar.stop();
    super.onDestroy();
  }
}

export const playerFireStreamBulletAnimations = new HeldKind({
  name: "PlayerFireStreamBulletAnimation",
  typeId: 116,
  side: Side.PLAYER,
  pool: "fireGunBulletPool",
  file: "PlayerBullets/FireGun.csv",
  figure: "playerBullets",
  animation: "fireGun",
  make: (kind) => new PlayerFireStreamBulletAnimation(kind),
});
