/*
 * Acts as the unseen source of a flame-thrower's fire: it has no collision and paints nothing, and
 * the tongues that it sends out do both jobs. Each refresh moves the source, updates the record
 * for the next tongue and restarts the countdown to its end. When refreshes stop, the countdown
 * runs out and the source is killed.
 */
import { Timer } from "../../../gamemanager/Timer.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { HeldSound } from "../../sound/flight/HeldSound.ts";
import { Bullet } from "../Bullet.ts";
import { BulletData } from "../BulletData.ts";
import type { BulletKind } from "../BulletKind.ts";
import { HeldKind } from "../HeldKind.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";
import { playerFireStreamBulletColliders } from "./PlayerFireStreamBulletCollider.ts";

/** For how many seconds the fire goes on after the trigger is released. */
const AFTERBURN = 0.4;
const TONGUE_INTERVAL = 0.3;

/**
 * The fire of a flame-thrower. It sends out tongues of flame while the gun calls `refresh`, which it does as long as
 * its trigger is held.
 */
export class PlayerFireStreamBulletAnimation extends Bullet {
  private readonly removeTimer = new Timer(0);
  private readonly generateFireCollidersTimer = new Timer(Math.fround(TONGUE_INTERVAL));
  /**
   * One record serves all tongues. The refresh fills in direction, damage and look, and the
   * sending adds position and hp just before use.
   */
  private readonly fireParticlesBulletData = new BulletData();
  private readonly shootSound = new HeldSound();

  constructor(kind: BulletKind) {
    super(kind);
    playerFireStreamBulletColliders.fillPool();
  }

  protected override initializeShot(data: BulletData): void {
    this.resetHP(this.kind.config.HP);
    this.collision = null;
    this.generateFireCollidersTimer.activate(true);
    this.refresh(data);
    this.shootSound.start(data.isCritical ? flightSounds.fireGunCritical : flightSounds.fireGun);
  }

  refresh(data: BulletData): void {
    const { fireParticlesBulletData } = this;
    this.position.setXY(data.positionX, data.positionY);
    // The tongue multiplies these by its own speed of 17, so a value of 1 becomes 17 units per
    // step.
    fireParticlesBulletData.velocityX = data.velocityX;
    fireParticlesBulletData.velocityY = data.velocityY;
    fireParticlesBulletData.damage = data.damage;
    fireParticlesBulletData.isCritical = data.isCritical;
    fireParticlesBulletData.drawOrder = data.drawOrder + 1;
    // The afterburn is longer than the interval between tongues, 0.4 against 0.3 seconds, so
    // another tongue can still leave after the last refresh.
    startTimer(this.removeTimer, AFTERBURN);
  }

  protected override updateBullet(): void {
    // Tested before the tongues, so that none leaves in the step in which the fire ends.
    if (this.removeTimer.update(this.timeScale)) {
      this.impact.skip();
      this.killBullet();
      return;
    }
    if (this.generateFireCollidersTimer.update(this.timeScale)) this.sendTongue();
    this.shootSound.update();
  }

  private sendTongue(): void {
    const { fireParticlesBulletData, position, hp } = this;
    fireParticlesBulletData.positionX = position.x;
    fireParticlesBulletData.positionY = position.y;
    fireParticlesBulletData.maxHP = hp;
    // A shot is counted only if a tongue was really made, which keeps the accuracy right when none
    // is available.
    if (playerFireStreamBulletColliders.generateBullet(fireParticlesBulletData))
      ScoreManager.accuracy.shots++;
  }

  protected override checkForTerrain(): void {}
  /**
   * Leaving the screen doesn't end the fire; the timer does.
   */
  protected override checkForRemove(): void {}
  protected override paintBullet(): void {}

  override onDestroy(): void {
    // Stops the held sound here too, so that it can't outlast the fire, however that ends.
    this.shootSound.stop();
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
  // Its tongues count instead, because a pull of the trigger may only keep the fire burning.
  countsAs: 0,
  make: (kind) => new PlayerFireStreamBulletAnimation(kind),
});
