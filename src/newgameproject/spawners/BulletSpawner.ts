import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { ScreenAnchor } from "../../gamemanager/camera/ScreenAnchor.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { Cinematic } from "../../gamemanager/entity/EntityWorld.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { BulletData } from "../bullets/BulletData.ts";
import { CustomBulletManager } from "../bullets/CustomBulletManager.ts";
import { customBullets } from "../bullets/enemybullets/CustomBullet.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import type { AttachedSpawner } from "../player/attachedSpawners.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { flight } from "../views/flight.ts";
import { bulletSpawnerSettings, singleSpawnerSettings } from "./bulletSpawnerSettings.ts";
import { MultiValueList } from "./MultiValueList.ts";
import { OffsetSlots } from "./OffsetSlots.ts";
import { findBangs, findImpact, findMuzzle, registerSound } from "./shotLook.ts";
import { TrackedShots } from "./TrackedShots.ts";

const BULLET_SPAWNER_TYPE = 353;
const kind = new ConfigrationAttributes("Configs/GameObjects/BulletSpawner.csv");
const impacts = new ConfigrationAttributes("Configs/GameObjects/BulletSpawnerImpacts.csv");
const DEGREES = Math.PI / 180;

const enemyFlash = (name: string) => VFXData.getVFX(name, EffectKind.additive);
const SINGLE_FLASH = enemyFlash("impact_red8");
const VOLLEY_FLASH = enemyFlash("impact_red6");
const RING_FLASH = enemyFlash("impact_red10");

/**
 * Fires volleys of shots in a pattern. Nobody sees it: toys, machines and the player's plane carry spawners at their
 * bones, and maps place some on their own.
 */
export class BulletSpawner extends BoxObject implements AttachedSpawner {
  readonly namespace: string;
  private readonly settings: ReturnType<typeof bulletSpawnerSettings.read>;
  private readonly isOmnidirectional: boolean;
  private readonly angles: MultiValueList | null;
  private readonly offsets: OffsetSlots;
  private readonly data = new BulletData();
  private readonly critical: { readonly animation: number; readonly impact: VFXData | null };
  private readonly plain: { readonly animation: number; readonly impact: VFXData | null };
  private readonly spawnTimer: Timer;
  private readonly volleySound: number | null;
  private tracked: TrackedShots | null = null;
  private anchor: ScreenAnchor | null;
  private angularVelocity: number;
  private aimsAtPlayer: boolean;
  private firedCount = 0;
  private flash: Entity | null = null;

  constructor(record: EntityMapInfo) {
    super(BULLET_SPAWNER_TYPE, record);
    this.drawsUnsorted = true;
    customBullets.fillPool();
    const settings = record.read(bulletSpawnerSettings, kind.texts);
    const own = record.read(singleSpawnerSettings);
    const { animation, critDmgOnlyAnimation, soundPath } = settings;
    this.settings = settings;
    this.namespace = own.namespace;
    this.speed = own.speed;
    this.isOmnidirectional = own.omnidirectionalShoot;
    this.angles = own.omnidirectionalShoot ? allAround(settings.simultaneousBullets) : own.angleRange;
    this.offsets = new OffsetSlots(
      settings.offsetXNoOfBullets,
      settings.offsetXGap,
      settings.offsetXDirectionChange === "reverse",
    );
    this.angularVelocity = settings.angularVelocity;
    this.aimsAtPlayer = settings.targetPlayer;
    this.anchor = own.followCamera ? new ScreenAnchor(this) : null;
    this.spawnTimer = new Timer(settings.spawnInterval);
    this.volleySound = soundPath === null ? null : registerSound(soundPath, soundPath);
    this.plain = {
      animation: PlatformService.getAnimID(animation),
      impact: findImpact(impacts.texts, animation, settings.defaultTmpactVFX),
    };
    this.critical = {
      animation: PlatformService.getAnimID(critDmgOnlyAnimation),
      impact: findImpact(impacts.texts, critDmgOnlyAnimation, settings.critDmgOnlyImpactVFX),
    };
    this.fillData();
    this.data.muzzleVfxData = findMuzzle(impacts.texts, animation);
    this.data.explosionSound = findBangs(impacts.texts, animation);
    if (settings.activate && !settings.playerBullets) this.restart();
  }

  /** What all shots of the spawner have in common. */
  private fillData(): void {
    const { data, settings } = this;
    data.owner = this;
    data.scaleX = this.scaleX;
    data.scaleY = this.scaleY;
    data.isPlayerBullet = settings.playerBullets;
    data.damage = settings.bulletDamage;
    data.bulletLifeTime = settings.lifeTime;
    data.maxHP = settings.bulletHP;
    data.isChaser = settings.isChaser;
    data.chasingTimer = settings.chasingTimer;
    data.applyGravity = settings.applyGravity;
    data.isDestroyable = settings.isBulletDestroyable;
    data.killBulletOnPlayerCollision = settings.killBulletOnPlayerCollision;
    data.isAdditiveAnim = settings.isAdditiveAnim;
    data.useFlipY = settings.flipYBasedOnDirection;
    data.impactCamShakeAnim = settings.impactCamShakeAnim.map(PlatformService.getAnimID);
  }

  override initializeEntity(): void {
    super.initializeEntity();
    const { bulletSpawnerToActivate: chain, changeSpeed } = this.settings;
    const chained = chain && findSpawner(chain.name);
    if (!chained && changeSpeed.length === 0) return;
    const fireFrom = ({ position }: Entity) => {
      chained?.position.setXY(position.x, position.y);
      chained?.spawnVolley();
    };
    const followUp = chained && { seconds: chain.seconds, act: fireFrom };
    this.tracked = new TrackedShots(this, followUp, changeSpeed);
  }

  /** The setting of this name is about the spawner's shots, not about its animation. */
  override readBulletSpawnersToActivate(): void {}

  // Who may fire.

  /** The first volley comes in the next step. */
  restart(): void {
    this.firedCount = 0;
    this.spawnTimer.activate(true);
  }

  resumeSpawning(): void {
    if (!this.spawnTimer.active && !flight.isLaserOn) this.restart();
  }

  stopSpawning(): void {
    this.spawnTimer.deactivate();
  }

  removeBeams(): void {}

  // Moving.

  override update(): void {
    const { timeScale } = this;
    this.rotation = Utility.normalizeAngle(this.rotation + this.angularVelocity);
    this.updateScreenRelativePosition();
    this.followPath();
    this.followBone();
    // Far from the picture, all shots would be gone before they came into it.
    const isNear = Utility.entityOverlapsRect(this, mapRects.objectRemove);
    if (this.spawnTimer.update(timeScale) && isNear) this.spawnVolley();
    this.tracked?.update();
  }

  updateScreenRelativePosition(): void {
    if (!CameraController.cameraOverride) this.anchor?.place(this.position);
  }

  private followPath(): void {
    const { path, position, velocity, speed, timeScale } = this;
    if (!path) return;
    path.updateVelocity();
    position.setXY(position.x + velocity.x * speed * timeScale, position.y + velocity.y * speed * timeScale);
  }

  private followBone(): void {
    const { parentBone, settings } = this;
    if (!parentBone) return;
    this.position.setXY(parentBone.worldX, parentBone.worldY);
    this.setScaleXY(parentBone.scaleX, parentBone.scaleY);
    if (settings.dontRotateWithParentBone) return;
    // A bone's own turn counts backwards; with its turn in the world, the spawner looks where the bone does.
    const turn = settings.useWorldRotation ? parentBone.getWorldRotationX() : parentBone.rotation;
    this.rotation = settings.rotationBoneOffset - turn;
  }

  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    if (this.parentBone) return;
    super.updateFromParent(dx, dy, angle, sine, cosine);
    if (!this.settings.dontRotateWithParent) this.rotation += angle;
  }

  // Firing.

  /** Fires at once, whatever the timer says. */
  spawnVolley(): void {
    const { simultaneousBullets, maxNoOfBullets, removeOnFinish } = this.settings;
    this.tracked?.start();
    if (this.volleySound !== null) SoundRegistry.playSoundVolume(this.volleySound, this.volumeScale, false);
    this.showFlash();
    for (let count = 0; count < simultaneousBullets; count++) this.fireShot();
    this.firedCount += simultaneousBullets;
    if (maxNoOfBullets === -1 || this.firedCount < maxNoOfBullets) return;
    this.spawnTimer.deactivate();
    if (removeOnFinish) this.setRemove(true);
  }

  private showFlash(): void {
    const { parentBone, settings, data } = this;
    if (!data.muzzleVfxData || this.flash) return;
    const theirs = settings.simultaneousBullets > 1 ? VOLLEY_FLASH : SINGLE_FLASH;
    const effect = settings.playerBullets ? data.muzzleVfxData : this.isOmnidirectional ? RING_FLASH : theirs;
    this.flash = VFXData.createVFX(effect, parentBone ?? this.position, {
      caller: this,
      rotation: settings.playerBullets ? (parentBone?.rotation ?? 0) : 0,
    });
  }

  private fireShot(): void {
    const { data, settings, position } = this;
    const x = position.x + this.offsets.next();
    const angle = this.chooseAngle(x, position.y);
    const isCritical = PlatformService.getRandomFloat(0, 1) < settings.critDmgOnlyProbability;
    const look = isCritical ? this.critical : this.plain;
    data.positionX = x;
    data.positionY = position.y;
    data.drawOrder = this.drawOrder;
    data.velocityX = Math.cos(angle * DEGREES);
    data.velocityY = -Math.sin(angle * DEGREES);
    data.rotation = angle - 180;
    data.movementSpeed = settings.bulletSpeedRange.next();
    data.takeCritDmgOnly = isCritical;
    data.animationState = look.animation;
    data.impactVfxData = look.impact;
    data.parentBone = settings.forwardParentBoneToBullet ? this.parentBone : null;
    data.inheritRotationFromParentBone = !settings.dontRotateWithParentBone;
    const shot = customBullets.generateBullet(data);
    if (shot) this.tracked?.add(shot);
  }

  private chooseAngle(x: number, y: number): number {
    const target = this.aimsAtPlayer ? flight.playerQuery?.getMainPlayer() : null;
    if (target) return Utility.angleBetweenPoints(x, y, target.position.x, target.position.y);
    if (!this.angles) return this.rotation;
    return this.angles.next() + (this.settings.addSelfRotationToAngleRange ? this.rotation : 0);
  }

  /** Takes all shots of the spawner out of the air. */
  destroyAllBullets(): void {
    this.killBulletsOnDie = true;
    for (const shot of CustomBulletManager.ofEnemies) shot.onExternalEvent(ExternalEvent.OWNER_DIED, this);
    for (const shot of CustomBulletManager.ofPlayer) shot.onExternalEvent(ExternalEvent.OWNER_DIED, this);
  }

  override onDestroy(): void {
    if (this.settings.destroyBulletsOnDie) this.destroyAllBullets();
    super.onDestroy();
  }

  // The flash is over: it is handed out again.

  override onVFXComplete(effect: Entity): void {
    if (effect === this.flash) this.flash = null;
  }
  override onAdditiveVFXComplete(effect: Entity): void {
    this.onVFXComplete(effect);
  }
  override onFireVFXComplete(effect: Entity): void {
    this.onVFXComplete(effect);
  }

  // Orders.

  override onScriptAction(action: string, params: readonly string[], cinematic: Cinematic | null): void {
    super.onScriptAction(action, params, cinematic);
    const [, value = ""] = params;
    const order = action.toLowerCase();
    if (order === "activate") this.restart();
    if (order === "deactivate") this.stopSpawning();
    if (order === "spawninterval") this.spawnTimer.setTime(Number.parseFloat(value));
    if (order === "targetplayer") this.aimsAtPlayer = value.toLowerCase() === "true";
    if (order === "followcamera") this.followCamera(value === "true");
    if (order === "destroyallbullets") this.destroyAllBullets();
  }

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    const order = attribute.toLowerCase();
    if (order === "followcamera") this.followCamera(value === "true");
    if (typeof value === "string") return;
    if (order === "angularvelocity") this.angularVelocity = value;
    if (order === "activate") {
      if (value === 1) this.restart();
      else this.stopSpawning();
    }
    if (order === "spawninterval") this.spawnTimer.setTime(value);
    if (order === "targetplayer") this.aimsAtPlayer = value === 1;
    if (order === "destroyallbullets") this.destroyAllBullets();
  }

  private followCamera(isOn: boolean): void {
    this.anchor = isOn ? (this.anchor ?? new ScreenAnchor(this)) : null;
  }

  override paintDebug(batch: Batch, camera: Point): void {
    if (!Debug.isDebugActivated("Top Level Debug (9)")) return;
    const { position, rotation } = this;
    const x = position.x - camera.x;
    const y = position.y - camera.y;
    const angle = rotation * DEGREES;
    Bitmap.drawLine(batch, x, y, x + 100 * Math.cos(angle), y - 100 * Math.sin(angle), 2, 0, 0, 255, 255);
    this.paintDebugText(batch, this.namespace, 0, camera);
  }
}

/** One shot to each side. */
function allAround(count: number): MultiValueList {
  const step = Math.trunc(360 / count);
  return new MultiValueList(Array.from({ length: count }, (_, index) => () => (index + 1) * step));
}

function findSpawner(name: string): BulletSpawner | null {
  const found = PolygonMap.entityByName.get(name);
  return found instanceof BulletSpawner ? found : null;
}

MapEntityFactory.register({
  name: "BULLETSPAWNER",
  settings: [bulletSpawnerSettings, singleSpawnerSettings],
  create: (_map, description) => new BulletSpawner(description),
});
