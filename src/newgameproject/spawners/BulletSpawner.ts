import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { ScreenAnchor } from "../../gamemanager/camera/ScreenAnchor.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { amount, flag, type Orders } from "../../gamemanager/entity/orders.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";
import "../bullets/allBullets.ts";
import { BulletKind } from "../bullets/BulletKind.ts";
import { CustomBulletManager } from "../bullets/CustomBulletManager.ts";
import { Side } from "../bullets/Side.ts";
import { truce } from "../bullets/truce.ts";
import { ChainLightiningManager } from "../effects/ChainLightiningManager.ts";
import { flight } from "../flight/flight.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import type { AttachedSpawner } from "../player/attachedSpawners.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import {
  bulletSpawnerSettings,
  type SpawnerSettings,
  singleSpawnerSettings,
} from "./bulletSpawnerSettings.ts";
import { Mercy } from "./Mercy.ts";
import { ShotPattern } from "./ShotPattern.ts";
import { SpawnerBeam } from "./SpawnerBeam.ts";
import { registerSound } from "./shotEffects.ts";
import { TrackedShots } from "./TrackedShots.ts";

const kind = new ConfigrationAttributes("Configs/GameObjects/BulletSpawner.csv");
const DEGREES = Math.PI / 180;
const SECONDS_BETWEEN_LIGHTNINGS = 1;

const enemyFlash = (name: string) => VFXData.getVFX(name, EffectKind.SKELETON_ADDITIVE);
const SINGLE_FLASH = enemyFlash("impact_red8");
const VOLLEY_FLASH = enemyFlash("impact_red6");
const RING_FLASH = enemyFlash("impact_red10");

/**
 * Fires volleys of shots in a pattern. A spawner is invisible: toys, machines and the player's plane carry spawners at
 * their bones, and maps place some on their own.
 */
export class BulletSpawner extends BoxObject implements AttachedSpawner {
  readonly namespace: string;
  private readonly settings: SpawnerSettings;
  private readonly shots: BulletKind;
  private readonly pattern: ShotPattern;
  /** The flash of an enemy's volley. The player's shots bring their own. */
  private readonly flashLook: VFXData;
  private readonly spawnTimer: Timer;
  private readonly volleySound: number | null;
  private tracked: TrackedShots | null = null;
  private beam: SpawnerBeam | null = null;
  private readonly lightning: ChainLightiningManager | null;
  private readonly lightningTimer = new Timer(SECONDS_BETWEEN_LIGHTNINGS);
  private anchor: ScreenAnchor | null;
  private angularVelocity: number;
  private aimsAtPlayer: boolean;
  private firedCount = 0;
  /** True after `stopSpawning`. The spawner's beam is off then, too. */
  private isStopped = false;
  private flash: Entity | null = null;
  private readonly mercy: Mercy | null;

  constructor(record: EntityMapInfo) {
    super(FlightObjectType.BULLET_SPAWNER, record);
    this.drawsUnsorted = true;
    const settings = record.read(bulletSpawnerSettings, kind.texts);
    const own = record.read(singleSpawnerSettings);
    const { simultaneousBullets, soundPath } = settings;
    this.settings = settings;
    this.shots = BulletKind.find(settings.shot, settings.playerBullets ? Side.PLAYER : Side.ENEMY);
    this.mercy = settings.isMerciful && !this.shots.traits.isAnnounced ? new Mercy(this) : null;
    this.pattern = new ShotPattern(this, settings, own);
    this.pattern.fillPool(this.shots);
    this.flashLook = own.omnidirectionalShoot
      ? RING_FLASH
      : simultaneousBullets > 1
        ? VOLLEY_FLASH
        : SINGLE_FLASH;
    this.namespace = own.namespace;
    this.speed = own.speed;
    this.angularVelocity = settings.angularVelocity;
    this.aimsAtPlayer = settings.targetPlayer;
    this.anchor = own.followCamera ? new ScreenAnchor(this) : null;
    this.spawnTimer = new Timer(settings.spawnInterval);
    this.lightning = settings.spawnChainlightning ? new ChainLightiningManager(this, settings) : null;
    this.damage = settings.bulletDamage;
    this.volleySound = soundPath === null ? null : registerSound(soundPath, soundPath);
    if (settings.activate && !settings.playerBullets) this.restart();
  }

  override initializeEntity(): void {
    super.initializeEntity();
    // Don't make the beam of a player's gun before he carries the gun, or it would count as an enemy's beam.
    const isPutAway = this.namespace !== "" && !this.hasParent();
    if (this.settings.spawnLaser && !this.beam && !isPutAway)
      this.beam = new SpawnerBeam(this, this.settings, this.pattern.plain.impact);
    // A player's gun has already found the other spawners of its group, because they were loaded together on a map of
    // their own.
    if (this.tracked) return;
    const { bulletSpawnerToActivate: chain, changeSpeed } = this.settings;
    const chained = chain && findSpawner(chain.name + this.namespace);
    if (!chained && changeSpeed.length === 0) return;
    const followUp = chained && { seconds: chain.seconds, act: (shot: Entity) => chained.fireFrom(shot) };
    this.tracked = new TrackedShots(this, followUp, changeSpeed);
  }

  override getAttendants(): readonly Entity[] {
    return this.beam ? [this.beam.beam] : [];
  }

  /** Overridden because for a spawner the setting of this name is about its shots, not about its animation. */
  override readBulletSpawnersToActivate(): void {}

  /**
   * A gun that the player catches during a ride belongs to his plane, so it looks for its bone only when he has left
   * the ride.
   */
  override resolveParentBone(): void {
    const player = PlayerQuery.current?.getMainPlayer();
    if (this.parent !== player || !player.isShielded()) super.resolveParentBone();
  }

  // Starting and stopping.

  /** Begins to fire, with the first volley in the next step. */
  restart(): void {
    this.isStopped = false;
    this.firedCount = 0;
    this.spawnTimer.activate(true);
    this.lightningTimer.activate();
  }

  resumeSpawning(): void {
    if (flight.isLaserOn || PlayerQuery.current?.getMainPlayer()?.isShielded()) return;
    this.isStopped = false;
    if (this.parentBone && !this.spawnTimer.active) this.restart();
  }

  stopSpawning(): void {
    this.isStopped = true;
    this.spawnTimer.deactivate();
    this.lightningTimer.deactivate();
  }

  removeBeams(): void {
    this.beam?.remove();
    this.beam = null;
  }

  // Moving.

  override update(): void {
    const { timeScale } = this;
    this.rotation = Utility.normalizeAngle(this.rotation + this.angularVelocity);
    this.updateScreenRelativePosition();
    this.path?.moveFollower();
    this.followBone();
    this.mercy?.update();
    if (this.spawnTimer.update(timeScale) && this.isInReach()) this.spawnVolley();
    this.tracked?.update();
    this.beam?.update(!this.isStopped && !this.keepsTruce());
    this.updateLightning();
  }

  private updateLightning(): void {
    if (!this.lightning) return;
    if (this.lightningTimer.update(1)) this.lightning.start();
    this.lightning.update();
  }

  updateScreenRelativePosition(): void {
    if (!CameraController.cameraOverride) this.anchor?.place(this.position);
  }

  private followBone(): void {
    const { parentBone, settings } = this;
    if (!parentBone) return;
    this.position.setXY(parentBone.worldX, parentBone.worldY);
    this.setScaleXY(parentBone.scaleX, parentBone.scaleY);
    if (settings.dontRotateWithParentBone) return;
    // A bone's own rotation counts the other way round. With `useWorldRotation`, the spawner points where the bone
    // does.
    const turn = settings.useWorldRotation ? parentBone.getWorldRotationX() : parentBone.rotation;
    this.rotation = settings.rotationBoneOffset - turn;
  }

  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    if (this.parentBone) return;
    super.updateFromParent(dx, dy, angle, sine, cosine);
    if (!this.settings.dontRotateWithParent) this.rotation += angle;
  }

  // Firing.

  /** True if the spawner is near enough to the screen. From further away, no shot would ever get there. */
  private isInReach(): boolean {
    return mapRects.objectRemove.overlaps(this.edges) && !this.isLeftBehind();
  }

  /** Merciful guns don't fire at a player who has flown past them, because he can't see them any more. */
  private isLeftBehind(): boolean {
    return this.settings.isMerciful && this.position.y > CameraController.cameraRect.bottom;
  }

  /** Fires a volley from the place of another entity. */
  fireFrom({ position }: Entity): void {
    this.position.setXY(position.x, position.y);
    if (!this.isLeftBehind()) this.spawnVolley();
  }

  /** Fires at once, without waiting for the timer. */
  spawnVolley(): void {
    const { simultaneousBullets, maxNoOfBullets, removeOnFinish } = this.settings;
    if (!this.keepsTruce()) this.fireVolley();
    this.firedCount += simultaneousBullets;
    if (maxNoOfBullets === -1 || this.firedCount < maxNoOfBullets) return;
    this.spawnTimer.deactivate();
    if (removeOnFinish) this.setRemove(true);
  }

  /**
   * True while enemies hold their fire. Volleys from that time are dropped, not delayed, so that they surprise no
   * player later.
   */
  private keepsTruce(): boolean {
    return truce.isOn && !this.settings.playerBullets;
  }

  private fireVolley(): void {
    this.tracked?.start();
    if (this.volleySound !== null) SoundRegistry.playSoundVolume(this.volleySound, this.volumeScale, false);
    this.showFlash();
    this.parent.onExternalEvent(ExternalEvent.FIRED, this);
    for (let count = 0; count < this.settings.simultaneousBullets; count++) this.fireShot();
  }

  private showFlash(): void {
    const { parentBone, pattern, flash } = this;
    if (!pattern.muzzle || flash) return;
    const isPlayers = this.settings.playerBullets;
    this.flash = VFXData.createVFX(isPlayers ? pattern.muzzle : this.flashLook, parentBone ?? this.position, {
      caller: this,
      moveWithEntity: true,
      rotation: isPlayers ? (parentBone?.rotation ?? 0) : 0,
    });
  }

  private fireShot(): void {
    const { shots } = this;
    const data = this.pattern.next(this.aimsAtPlayer);
    if (this.mercy?.spares(data, shots.chooseSpeed(data))) return;
    const shot = shots.generateBullet(data);
    if (shot) this.tracked?.add(shot);
  }

  /** Removes all shots of this spawner that are in the air. */
  destroyAllBullets(): void {
    this.killBulletsOnDie = true;
    for (const shot of CustomBulletManager.customBullets)
      shot.onExternalEvent(ExternalEvent.OWNER_DIED, this);
    for (const shot of CustomBulletManager.playerCustomBullets)
      shot.onExternalEvent(ExternalEvent.OWNER_DIED, this);
  }

  override onDestroy(): void {
    this.removeBeams();
    this.lightning?.removeAll();
    if (this.settings.destroyBulletsOnDie) this.destroyAllBullets();
    super.onDestroy();
  }

  override onVFXComplete(effect: Entity): void {
    if (effect === this.flash) this.flash = null;
  }

  static override readonly orders = {
    activate: flag((gun, isOn) => (isOn ? gun.restart() : gun.stopSpawning())),
    targetPlayer: flag((gun, isOn) => {
      gun.aimsAtPlayer = isOn;
    }),
    followCamera: flag((gun, isOn) => {
      gun.anchor = isOn ? (gun.anchor ?? new ScreenAnchor(gun)) : null;
    }),
    angularVelocity: amount((gun, value) => {
      gun.angularVelocity = value;
    }),
    spawnInterval: amount((gun, seconds) => gun.spawnTimer.setTime(seconds)),
    destroyAllBullets: amount((gun) => gun.destroyAllBullets()),
  } satisfies Orders<BulletSpawner>;

  override paint(batch: Batch, camera: Point): void {
    this.lightning?.paint(batch, camera);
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

function findSpawner(name: string): BulletSpawner | null {
  const found = PolygonMap.entityByName.get(name);
  return found instanceof BulletSpawner ? found : null;
}

MapEntityFactory.register({
  name: "BULLETSPAWNER",
  settings: [bulletSpawnerSettings, singleSpawnerSettings],
  orders: BulletSpawner.orders,
  create: (_map, description) => new BulletSpawner(description),
});
