import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind, type ShotTraits } from "../BulletKind.ts";
import { Side } from "../Side.ts";

// Shots that enemies fire straight ahead.

type Given = "name" | "typeId" | "pool" | "animation";

const straight = (traits: Pick<ShotTraits<Bullet>, Given> & Partial<ShotTraits<Bullet>>) =>
  new BulletKind<Bullet>({
    side: Side.ENEMY,
    figure: "enemyBullets",
    make: (kind) => new Bullet(kind),
    ...traits,
  });

export const pistolBullets = straight({
  name: "PistolBullet",
  typeId: 102,
  pool: "pistolBulletsPool",
  file: "EnemyBullets/BulletPistol.csv",
  animation: "scifiBullet11_1",
});

export const rifleBullets = straight({
  name: "RifleBullet",
  typeId: 604,
  pool: "rifleBulletPool",
  file: "EnemyBullets/BulletRifle.csv",
  animation: "smallGuy_enemyBullet5",
  open: ["animation", "speed", "isDestroyable"],
});

class LaserBullet extends Bullet {
  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    // The muzzle is at the end of the shot, not at its middle.
    this.position.y += Math.trunc((this.animation?.getHeight() ?? 0) / 2);
  }
}

export const laserBullets = straight({
  name: "LaserBullet",
  typeId: 605,
  pool: "laserBulletPool",
  file: "EnemyBullets/BulletLaser.csv",
  animation: "enemyBullet02",
  open: ["animation", "hp", "speed", "isDestroyable"],
  make: (kind) => new LaserBullet(kind),
});

export const bazookaBullets = straight({
  name: "BazookaBullet",
  typeId: 608,
  pool: "bazookaBulletPool",
  file: "EnemyBullets/BulletBazooka.csv",
  animation: "rocket8_bazooka",
  explodes: true,
});

export const sagitarriusBossBullets = straight({
  name: "SagitarriusBossBullet",
  typeId: 102,
  pool: "sagittariusBossBullet",
  file: "EnemyBullets/SagittariusBossBullet.csv",
  figure: "additive",
  animation: "bossBullet",
  open: ["animation", "speed"],
});

/** The type of an enemy that leaves shots hanging in the air. They wait for the player beyond the screen. */
const MINE_LAYER = 48;

/** A bullet of an enemy's machine gun. If it is drawn as light, its hits give an electric shock. */
class MachineGunBullet extends Bullet {
  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.energyHit = this.isAdditive;
  }

  protected override checkForRemove(): void {
    if (this.owner?.typeId !== MINE_LAYER || !this.velocity.isZero()) super.checkForRemove();
  }
}

export const machineGunBullets = straight({
  name: "MachineGunBullet",
  typeId: 600,
  pool: "machineGunBulletPool",
  file: "EnemyBullets/BulletMachineGun.csv",
  animation: "enemyBullet11",
  open: ["animation", "speed", "isDestroyable"],
  make: (kind) => new MachineGunBullet(kind),
});
