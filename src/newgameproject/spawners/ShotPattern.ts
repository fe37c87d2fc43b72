import type { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { BulletData } from "../bullets/BulletData.ts";
import type { BulletKind } from "../bullets/BulletKind.ts";
import { readTrails } from "../bullets/trails/BulletTrailMetaData.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import type { SingleSpawnerSettings, SpawnerSettings } from "./bulletSpawnerSettings.ts";
import { MultiValueList, SingleFloat } from "./MultiValueList.ts";
import { OffsetSlots } from "./OffsetSlots.ts";
import { findBangs, findImpact, findMuzzle } from "./shotEffects.ts";

const impacts = new ConfigrationAttributes("Configs/GameObjects/BulletSpawnerImpacts.csv");
const DEGREES = Math.PI / 180;

/** The animation of a shot, and the effect that is shown where it ends. */
interface Look {
  readonly animation: number;
  readonly impact: VFXData | null;
}

/** Used for all kinds but custom shots, because those kinds have a look of their own. */
const LOOK_OF_KIND: Look = { animation: 0, impact: null };

/** Describes the shots of a spawner, one after the other: where each starts, where it flies and how it looks. */
export class ShotPattern extends Part {
  readonly plain: Look;
  private readonly critical: Look;
  private readonly data = new BulletData();
  private readonly angles: MultiValueList | null;
  private readonly offsets: OffsetSlots;

  constructor(
    private readonly owner: Entity,
    private readonly settings: SpawnerSettings,
    own: SingleSpawnerSettings,
  ) {
    super();
    const { animation, critDmgOnlyAnimation, defaultTmpactVFX, critDmgOnlyImpactVFX } = settings;
    const findLook = (name: string, fallback: string | null): Look =>
      settings.shot === "CustomBullet"
        ? { animation: PlatformService.getAnimID(name), impact: findImpact(impacts.texts, name, fallback) }
        : LOOK_OF_KIND;
    this.plain = findLook(animation, defaultTmpactVFX);
    this.critical = findLook(critDmgOnlyAnimation, critDmgOnlyImpactVFX);
    this.angles = own.omnidirectionalShoot ? allAround(settings.simultaneousBullets) : own.angleRange;
    this.offsets = new OffsetSlots(
      settings.offsetXNoOfBullets,
      settings.offsetXGap,
      settings.offsetXDirectionChange === "reverse",
    );
    this.fillData();
  }

  /** Sets what all shots of the spawner have in common. */
  private fillData(): void {
    const { data, settings, owner } = this;
    data.owner = owner;
    data.scaleX = owner.scaleX;
    data.scaleY = owner.scaleY;
    data.isPlayerBullet = settings.playerBullets;
    // These shots leave by themselves, so they say nothing about how well the player aims.
    data.isAimedByPlayer = false;
    data.damage = settings.bulletDamage;
    data.bulletLifeTime = settings.lifeTime;
    data.maxHP = settings.bulletHP;
    data.isChaser = settings.isChaser;
    data.chasingTimer = settings.chasingTimer;
    data.applyGravity = settings.applyGravity;
    data.isDestroyable = settings.isBulletDestroyable;
    data.killBulletOnPlayerCollision = settings.killBulletOnPlayerCollision;
    data.isAdditiveAnim = settings.isAdditiveAnim;
    data.trails = settings.trailEffect === null ? null : readTrails(settings.trailEffect, null);
    data.useFlipY = settings.flipYBasedOnDirection;
    data.impactCamShakeAnim = settings.impactCamShakeAnim.map(PlatformService.getAnimID);
    data.muzzleVfxData = findMuzzle(impacts.texts, settings.animation);
    data.explosionSound = findBangs(impacts.texts, settings.animation);
    data.inheritRotationFromParentBone = !settings.dontRotateWithParentBone;
  }

  /** Makes shots of each look in advance. */
  fillPool(shots: BulletKind): void {
    const looks = this.settings.critDmgOnlyProbability > 0 ? [this.plain, this.critical] : [this.plain];
    for (const { animation } of looks) {
      this.data.animationState = animation;
      shots.fillPool(this.data);
    }
  }

  get muzzle(): VFXData | null {
    return this.data.muzzleVfxData;
  }

  /** Describes the next shot. Every call returns the same object, filled again. */
  next(aimsAtPlayer: boolean): BulletData {
    const { data, settings, owner } = this;
    const x = owner.position.x + this.offsets.next();
    const speed = settings.bulletSpeedRange.next();
    const angle = this.chooseAngle(x, owner.position.y, speed, aimsAtPlayer);
    const isCritical = PlatformService.getRandomFloat(0, 1) < settings.critDmgOnlyProbability;
    const look = isCritical ? this.critical : this.plain;
    data.positionX = x;
    data.positionY = owner.position.y;
    data.drawOrder = owner.drawOrder;
    data.velocityX = Math.cos(angle * DEGREES);
    data.velocityY = -Math.sin(angle * DEGREES);
    data.rotation = angle - 180;
    data.movementSpeed = speed;
    data.takeCritDmgOnly = isCritical;
    data.animationState = look.animation;
    data.impactVfxData = look.impact;
    this.pointAtPlayer();
    data.parentBone = settings.forwardParentBoneToBullet ? owner.parentBone : null;
    return data;
  }

  /** Tells the shot about the player, for kinds that belong to him, and where he is, for kinds that fly to a place. */
  private pointAtPlayer(): void {
    const player = PlayerQuery.current?.getMainPlayer() ?? null;
    this.data.player = player;
    this.data.targetX = player?.position.x ?? 0;
    this.data.targetY = player?.position.y ?? 0;
  }

  private chooseAngle(x: number, y: number, speed: number, aimsAtPlayer: boolean): number {
    const { rotation } = this.owner;
    const target = aimsAtPlayer ? PlayerQuery.current?.getMainPlayer()?.position : null;
    if (target) {
      const climb = PlayerQuery.current?.getClimb() ?? 0;
      const steps = stepsToReach(target.x - x, target.y - y, climb, speed);
      return Utility.angleBetweenPoints(x, y, target.x, target.y + climb * steps);
    }
    if (!this.angles) return rotation;
    return this.angles.next() + (this.settings.addSelfRotationToAngleRange ? rotation : 0);
  }
}

/**
 * How many steps a shot needs to meet a player who keeps his place on a climbing screen, and so climbs with it. Returns
 * 0 if the shot could never catch up: then it is aimed at where he is now.
 */
function stepsToReach(x: number, y: number, climb: number, speed: number): number {
  const advantage = speed * speed - climb * climb;
  if (advantage <= 0) return 0;
  return (y * climb + Math.sqrt((y * climb) ** 2 + (x * x + y * y) * advantage)) / advantage;
}

/** Returns the angles at which a volley flies evenly to all sides. */
function allAround(count: number): MultiValueList {
  const step = Math.trunc(360 / count);
  return new MultiValueList(Array.from({ length: count }, (_, index) => new SingleFloat((index + 1) * step)));
}
