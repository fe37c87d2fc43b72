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

const SMALLER = 0.4;

/** What is seen, heard and felt when a shot ends. */
export class BulletImpact {
  private effect: VFXData | null = null;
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
    this.effect = chooseEffect(data);
    this.sounds = data.explosionSound;
    this.shake = pick(data.impactCamShakeAnim) ?? 0;
    this.shakeForce = data.camShakeForce;
    this.shakeTime = data.camShakeTimeMS;
    this.vibrates = false;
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
    const scale = SMALLER * shot.scaleX;
    if (this.effect) VFXData.createVFX(this.effect, position, { caller: shot, rotation, scale });
    const sound = pick(this.sounds);
    if (sound !== null) SoundRegistry.playSound(sound);
  }
}

function pick(choices: readonly number[]): number | null {
  return choices.length > 0 ? (choices[PlatformService.getRandomInt(0, choices.length)] ?? null) : null;
}

/** Critical before plain, and water before air: the first one that there is. */
function chooseEffect(data: BulletData): VFXData | null {
  const isWater = flight.playerQuery?.getMainPlayer()?.movementType === "water";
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
