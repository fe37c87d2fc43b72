import { type EffectOrigin, type EffectSettings, VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { players } from "../../gamemanager/map/LevelPlayers.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { AdditiveVFX } from "../effects/AdditiveVFX.ts";
import { flightSounds } from "../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import type { Bullet } from "./Bullet.ts";
import type { BulletData } from "./BulletData.ts";
import { getImpactFeel, type ImpactFeel } from "./ImpactFeel.ts";
import { ShotLook } from "./ShotLook.ts";
import { Side } from "./Side.ts";

/** The effect of a hit if neither the shooter nor the kind names one. */
const HITS: Readonly<Record<number, number>> = {
  [Side.PLAYER]: PlatformService.getAnimID("impact_blue1"),
  [Side.ENEMY]: PlatformService.getAnimID("impact23"),
};
const BANG = [flightSounds.shotBursts];
const EXPLOSION = VFXData.getVFX("air/enemyChaserImpact", EffectKind.TIMELINE_FX);
const WATER_EXPLOSION = VFXData.getVFX("waterExplosion/water_chaserImpact", EffectKind.TIMELINE_FX);
/** How much wider explosions are under water. */
const WATER_EXPLOSION_SIZE = 1.5;

/** Shows the effect, plays the sound and shakes the camera when a shot ends. */
export class BulletImpact {
  private impactVFXData: VFXData | null = null;
  /** The id of an effect of light, used if there is no other effect. */
  private bulletImpactVFX = 0;
  /** True if the shooter or the settings of the kind name an effect. */
  isChosen = false;
  private waterMultiplier = 1;
  private explosionSound: readonly number[] = [];
  private camShakeAnimation = 0;
  private camShakeForce = 0;
  private camShakeTimeMS = 0;
  private vibrateOnDie = false;
  private isImpactPlayed = false;
  /** The angle of the surface that was hit, in degrees. */
  private colliderEdgeAngle = 0;
  private hasHitSurface = false;

  private readonly settings: Required<Pick<EffectSettings, "caller" | "rotation" | "scale">>;

  constructor(private readonly shot: Bullet) {
    this.settings = { caller: shot, rotation: 0, scale: 1 };
  }

  /**
   * Reads the effects of a new shot. Those that the shooter has chosen go first, then those of the kind and of its
   * look.
   */
  read(data: BulletData): void {
    const { kind, side } = this.shot;
    const feel = findFeel(this.shot);
    const isMissile = feel.isMissile && side === Side.ENEMY;
    const { explodes = false, waterImpact = explodes || isMissile ? WATER_EXPLOSION_SIZE : 1 } = kind.traits;
    this.isImpactPlayed = false;
    this.hasHitSurface = false;
    this.impactVFXData = chooseEffect(data, isMissile);
    // Ids are large numbers, for which "||" would allocate memory with each shot.
    this.bulletImpactVFX = data.impactVFX;
    if (data.isCritical && data.criticalImpactVFX) this.bulletImpactVFX = data.criticalImpactVFX;
    const isNamed = this.impactVFXData !== null || this.bulletImpactVFX !== 0;
    this.isChosen = isNamed || Boolean(kind.config.bulletImpact);
    if (!isNamed) this.setCommomConfigValues();
    this.waterMultiplier = isUnderWater() ? waterImpact : 1;
    this.explosionSound = explodes && data.explosionSound.length === 0 ? BANG : data.explosionSound;
    this.camShakeAnimation = pick(data.impactCamShakeAnim) ?? pick(feel.shakes) ?? 0;
    this.camShakeForce = data.camShakeForce;
    this.camShakeTimeMS = data.camShakeTimeMS;
    this.vibrateOnDie = feel.vibrateOnDie;
  }

  private setCommomConfigValues(): void {
    const { kind, side } = this.shot;
    if (kind.traits.explodes) this.impactVFXData = isUnderWater() ? WATER_EXPLOSION : EXPLOSION;
    else if (kind.impactLight !== 0) this.bulletImpactVFX = kind.impactLight;
    else this.bulletImpactVFX = HITS[side] ?? 0;
  }

  /** Ends the shot without any effect. */
  skip(): void {
    this.isImpactPlayed = true;
  }

  /** Turns the effect away from the surface, towards the side that the shot came from. */
  setSurface(from: Point, a: Point, b: Point): void {
    this.hasHitSurface = true;
    this.colliderEdgeAngle = calculateColliderEdgeAngle(from, a, b);
  }

  /**
   * Plays the sound and the shakes, but only once, and only near the screen. Returns true if it did. Shots that draw
   * their own blast call this when the blast begins.
   */
  bang(): boolean {
    if (this.isImpactPlayed) return false;
    this.isImpactPlayed = true;
    if (!mapRects.bulletRemove.overlaps(this.shot.edges)) return false;
    this.camShake();
    if (this.vibrateOnDie) GameGlobals.vibrateShort();
    const sound = pick(this.explosionSound);
    if (sound !== null) SoundRegistry.playSound(sound);
    return true;
  }

  /** Returns an effect that burns at the end of a beam until it is removed. */
  burn(at: EffectOrigin, usual: VFXData): Entity | null {
    const settings = { caller: this.shot, loopCount: -1 };
    if (this.isChosen && !this.impactVFXData)
      return AdditiveVFX.createAdditiveVFX(this.bulletImpactVFX, at, settings);
    return VFXData.createVFX(this.impactVFXData ?? usual, at, settings);
  }

  playImpactVFX(): void {
    if (!this.bang()) return;
    const { shot, settings } = this;
    const { velocity, position } = shot;
    settings.rotation = this.hasHitSurface
      ? this.colliderEdgeAngle
      : Utility.angleOfVector(velocity.x, -velocity.y) + 90;
    settings.scale = shot.scaleX * this.waterMultiplier;
    if (this.impactVFXData) VFXData.createVFX(this.impactVFXData, position, settings);
    else if (this.bulletImpactVFX) AdditiveVFX.createAdditiveVFX(this.bulletImpactVFX, position, settings);
  }

  private camShake(): void {
    const { skeletonShake, translateShake } = GameManager.camera;
    if (this.camShakeAnimation) skeletonShake.start(this.camShakeAnimation, 1);
    if (this.camShakeTimeMS) translateShake.start(this.camShakeForce, this.camShakeTimeMS);
  }
}

function calculateColliderEdgeAngle(from: Point, a: Point, b: Point): number {
  const isForward = a.x < b.x || (a.x === b.x && a.y < b.y);
  const left = isForward ? a : b;
  const right = isForward ? b : a;
  const angle = Utility.angleToPoint(left, right);
  const cross = (right.x - left.x) * (from.y - left.y) - (from.x - left.x) * (right.y - left.y);
  return Utility.normalizeAngle(cross > 0 ? angle + 180 : angle);
}

function pick(choices: readonly number[]): number | null {
  return choices.length > 0 ? (choices[PlatformService.getRandomInt(0, choices.length)] ?? null) : null;
}

const NOTHING: ImpactFeel = { shakes: [], vibrateOnDie: false, isMissile: false };

function findFeel({ animation, gameSkeleton }: Bullet): ImpactFeel {
  if (animation instanceof ShotLook) return animation.feel;
  return animation && gameSkeleton
    ? getImpactFeel(gameSkeleton.skeleton.data, animation.currentAnimation)
    : NOTHING;
}

const isUnderWater = () => players.current?.isInWater() ?? false;

/**
 * Returns the first effect that is set: critical ones go before plain ones, and those for water before those for air.
 */
function chooseEffect(data: BulletData, isMissile: boolean): VFXData | null {
  const isWater = isUnderWater();
  return (
    (data.isCritical && isWater && data.waterCriticalImpactVfxData) ||
    (data.isCritical && data.criticalImpactVfxData) ||
    (isWater && data.waterImpactVfxData) ||
    (isWater && isMissile && WATER_EXPLOSION) ||
    data.impactVfxData
  );
}
