import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind, type ShotTraits } from "../BulletKind.ts";
import { Side } from "../Side.ts";

// What enemies fire straight ahead.

const straight = (traits: Omit<ShotTraits<Bullet>, "side" | "make" | "figure"> & { figure?: "additive" }) =>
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

export const laserBullets = straight({
  name: "LaserBullet",
  typeId: 605,
  pool: "laserBulletPool",
  file: "EnemyBullets/BulletLaser.csv",
  animation: "enemyBullet02",
  open: ["animation", "hp", "speed", "isDestroyable"],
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

/** Made of light, it stings like current. */
class MachineGunBullet extends Bullet {
  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.energyHit = this.isAdditive;
  }
}

export const machineGunBullets = new BulletKind({
  name: "MachineGunBullet",
  typeId: 600,
  side: Side.ENEMY,
  pool: "machineGunBulletPool",
  file: "EnemyBullets/BulletMachineGun.csv",
  figure: "enemyBullets",
  animation: "enemyBullet11",
  open: ["animation", "speed", "isDestroyable"],
  make: (kind) => new MachineGunBullet(kind),
});
