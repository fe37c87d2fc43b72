/*
 * Plays a wave in place and removes it when its animation is complete. Steps and terrain checks do
 * nothing here, so neither moves or ends it. One factory builds both kinds from shared traits.
 */
import type { BulletData } from "../BulletData.ts";
import { BulletKind, type ShotTraits } from "../BulletKind.ts";
import { FigureShot } from "../FigureShot.ts";
import { Side } from "../Side.ts";

const HP = 999;

/** A shock wave that a boss releases. It stays where it is, and hurts everything once before it ends. */
export class EnergyWave extends FigureShot {
  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.resetHP(HP);
    this.killBulletOnPlayerCollision = false;
    // The velocity only picks the side the wave faces: -1 mirrors it, while 0 and 1 leave it as
    // painted.
    this.figure.gameSkeleton.skeleton.flipX = data.velocityX < 0;
  }

  protected override updateBullet(): void {}
  protected override checkForTerrain(): void {}

  override animationStateComplete(): void {
    this.impact.skip();
    this.killBullet();
  }
}

/**
 * Callers give only these five traits. They are spread last, but none of them can replace a shared
 * one, because the type leaves those out.
 */
const waves = (traits: Pick<ShotTraits<EnergyWave>, "name" | "typeId" | "pool" | "figure" | "animation">) =>
  new BulletKind<EnergyWave>({
    side: Side.ENEMY,
    open: ["animation"],
    playsOnce: true,
    hitPart: 1,
    make: (kind) => new EnergyWave(kind),
    ...traits,
  });

export const energyWaves = waves({
  name: "EnergyWave",
  typeId: 618,
  pool: "energyWavePool",
  figure: "additive",
  animation: "wave_medium",
});

export const energyWavesJumBoss = waves({
  name: "EnergyWaveJumBoss",
  typeId: 621,
  pool: "energyWaveJumBossPool",
  figure: "wave",
  animation: "wave_medium",
});
