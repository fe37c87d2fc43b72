import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { flight } from "../views/flight.ts";
import type { Bullet } from "./Bullet.ts";
import type { BulletData } from "./BulletData.ts";

const MISSILE = VFXData.getVFX("air/enemyChaserImpact", EffectKind.timeline);
const WATER_MISSILE = VFXData.getVFX("waterExplosion/water_chaserImpact", EffectKind.timeline);
/** Under water, missiles burst so much wider. */
const WATER_MISSILE_SIZE = 1.5;

/** What is seen, heard and felt when a shot ends. */
export class BulletImpact {
  private effect: VFXData | null = null;
  private size = 1;
  private sounds: readonly number[] = [];
  private shake = 0;
  private shakeForce = 0;
  private shakeTime = 0;
  private vibrates = false;
  private isDone = false;
  /** Degrees of the surface that was hit; null in the open air. */
  private surface: number | null = null;

  constructor(private readonly shot: Bullet) {}

  read(data: BulletData): void {
    this.isDone = false;
    this.surface = null;
    this.effect = chooseEffect(data) ?? this.getEffectOfKind();
    this.size = 1;
    this.sounds = data.explosionSound;
    this.shake = pick(data.impactCamShakeAnim) ?? 0;
    this.shakeForce = data.camShakeForce;
    this.shakeTime = data.camShakeTimeMS;
    this.vibrates = false;
  }

  private getEffectOfKind(): VFXData | null {
    const { bulletImpact } = this.shot.kind.config;
    return bulletImpact === null ? null : VFXData.getVFX(bulletImpact, EffectKind.additive);
  }

  /** The shot explodes, unless whoever fired it wants something else. */
  explode(): void {
    if (this.effect) return;
    this.effect = isUnderWater() ? WATER_MISSILE : MISSILE;
    this.size = isUnderWater() ? WATER_MISSILE_SIZE : 1;
  }

  /** Nobody sees where the shot ends. */
  skip(): void {
    this.isDone = true;
  }

  /** The effect stands on the surface, on the side that the shot came from. */
  setSurface(from: Point, a: Point, b: Point): void {
    const [left, right] = a.x < b.x || (a.x === b.x && a.y < b.y) ? [a, b] : [b, a];
    const angle = Utility.angleToPoint(left, right);
    const cross = (right.x - left.x) * (from.y - left.y) - (from.x - left.x) * (right.y - left.y);
    this.surface = Utility.normalizeAngle(cross > 0 ? angle + 180 : angle);
  }

  play(): void {
    const { shot } = this;
    if (this.isDone) return;
    this.isDone = true;
    if (this.shake) GameManager.camera.skeletonShake.start(this.shake, 1);
    if (this.shakeTime) GameManager.camera.translateShake.start(this.shakeForce, this.shakeTime);
    if (!Utility.entityOverlapsRect(shot, mapRects.bulletRemove)) return;
    if (this.vibrates) GameGlobals.vibrateShort();
    const { velocity, position } = shot;
    const rotation = this.surface ?? Utility.angleOfVector(velocity.x, -velocity.y) + 90;
    const scale = shot.scaleX * this.size;
    if (this.effect) VFXData.createVFX(this.effect, position, { caller: shot, rotation, scale });
    const sound = pick(this.sounds);
    if (sound !== null) SoundRegistry.playSound(sound);
  }
}

function pick(choices: readonly number[]): number | null {
  return choices.length > 0 ? (choices[PlatformService.getRandomInt(0, choices.length)] ?? null) : null;
}

const isUnderWater = () => flight.playerQuery?.getMainPlayer()?.movementType === "water";

/** Critical before plain, and water before air: the first one that there is. */
function chooseEffect(data: BulletData): VFXData | null {
  const isWater = isUnderWater();
  const { isCritical } = data;
  const named =
    (isCritical && isWater && data.waterCriticalImpactVfxData) ||
    (isCritical && data.criticalImpactVfxData) ||
    (isWater && data.waterImpactVfxData) ||
    data.impactVfxData;
  if (named) return named;
  const id = (isCritical && data.criticalImpactVFX) || data.impactVFX;
  return id ? VFXData.getVFX(id, EffectKind.additive) : null;
}
