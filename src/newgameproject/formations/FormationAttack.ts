/*
 * Flies a group of effect balls on the bones of an animated skeleton that isn't drawn itself. The
 * balls are made with the formation, linked to the spawner at initialization, and put on the map
 * by the launch, which a wave or the "activate" order sets off. From then on, each update first
 * grows the skeleton and later moves it, and the balls get their places from its bones. A timer, a
 * truce, or the end of the owner or spawner removes the formation.
 */
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { level } from "../../gamemanager/entity/EntityWorld.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { type Orders, request } from "../../gamemanager/entity/orders.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Debug } from "../../platform/Debug.ts";
import { bool, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { truce } from "../bullets/truce.ts";
import { CustomVFX, customVfxSettings } from "../effects/CustomVFX.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { tellWave } from "../waves/tellWave.ts";

const FORMATION_ATTACK_TYPE = 428;
const FLOCK = PlatformService.getAnimID("animation");
/**
 * Added to the scale in each update, regardless of the time scale. Growing from 0 to 1 takes about
 * 100 updates.
 */
const GROWTH = 0.01;

/** A formation also takes the settings of an effect, such as "damage". They apply to its balls. */
export const formationSettings = new Settings({
  /** The velocity at which the formation drifts once it has grown. */
  speedX: optional(float, 0),
  speedY: optional(float, 0),
  /** The figure on whose bones the balls fly: "star", "ring" or "vee". */
  formationName: optional(text, "star"),
  objectAnim: optional(text, "energyBall9"),
  animationSpeed: optional(float, 1),
  /** In seconds. */
  removeTime: optional(float, 300),
  removeOnOwnerDie: optional(bool, true),
  /** The object whose end also removes the balls. */
  spawner: optional(text, null),
});

/** A flock of glowing balls in a fixed formation. It grows out of one point, and then it drifts. */
export class FormationAttack extends GameObject {
  private readonly settings: ReturnType<typeof formationSettings.read>;
  private readonly removeTimer: Timer;
  private readonly balls: readonly CustomVFX[];
  /**
   * Never goes back to false, so a formation launches at most once.
   */
  private isLaunched = false;
  /**
   * Stays null if the settings name no spawner or the level has no entity of that name. Then no
   * KILL_SPAWNED event matches it.
   */
  private spawner: Entity | null = null;

  constructor(record: EntityMapInfo) {
    super(FORMATION_ATTACK_TYPE, record);
    const settings = record.read(formationSettings);
    this.settings = settings;
    this.removeTimer = new Timer(settings.removeTime);
    const figure = SharedAssets.getSkeleton(
      `Images/GameObjects/FormationAttack/${settings.formationName}`,
      SharedAssets.figureScales.formationAttackScale,
    );
    this.animation = figure && new SkeletonAnimation(this, figure);
    this.gameSkeleton?.setTimeScale(settings.animationSpeed);
    this.animation?.setAnimation(FLOCK, true, -1);
    // Poses the skeleton before the balls are made, because makeBalls copies the world positions
    // of the bones into their records.
    this.animation?.updateFrame();
    this.balls = this.makeBalls();
  }

  /**
   * Without a skeleton the list is empty, and the formation has no balls.
   */
  private get ballBones(): readonly Bone[] {
    const bones = this.gameSkeleton?.skeleton.bones ?? [];
    return bones.filter(({ data }) => data.name.includes("energyBall"));
  }

  private makeBalls(): CustomVFX[] {
    return this.ballBones.map((bone, index) => {
      const record = new EntityMapInfo();
      // The index keeps the names apart, as launch adds the balls to the map under them. The first
      // ball of "flock.formationAttack" is "flock.formationAttack.CustomVFX.0".
      record.name = `${this.name}.CustomVFX.${index}`;
      record.position.setXYZ(bone.worldX, bone.worldY, this.drawOrder);
      record.attributes.put("isSpawnedByEnemy", "true");
      // Hands on only those effect settings that the map gives to the formation. The others are
      // left out, so that the effect falls back on its own defaults.
      for (const name in customVfxSettings.shapes) {
        const value = this.mapInfo?.attributes.get(name) ?? null;
        if (value !== null) record.attributes.put(name, value);
      }
      // Set after the loop, so that objectAnim wins over an "animationName" copied from the map.
      record.attributes.put("animationName", this.settings.objectAnim);
      return new CustomVFX(record, bone);
    });
  }

  override initializeEntity(): void {
    super.initializeEntity();
    // Looked up here and not in the constructor, because the spawner may come later in the map
    // than the formation.
    this.spawner = level.current?.entityByName(this.settings.spawner ?? "") ?? null;
    for (const ball of this.balls) ball.linkedObject = this.spawner;
  }

  override getAttendants(): readonly Entity[] {
    return this.balls;
  }

  launch(): void {
    const map = PolygonMap.currentMap;
    // Without a map, the formation stays unlaunched, and a later call can still succeed.
    if (this.isLaunched || !map) return;
    this.isLaunched = true;
    for (const ball of this.balls) {
      this.addChild(ball);
      MapEntityFactory.addGameObjectToMap(map, ball, ball.name);
    }
    // The lifetime counts from the launch, so waiting for a wave doesn't use it up.
    this.removeTimer.activate();
  }

  override update(): void {
    if (truce.isOn) this.setRemove(true);
    const { settings, position, timeScale } = this;
    if (this.isLaunched) {
      if (this.removeTimer.update(timeScale)) this.setRemove(true);
      // The drift starts only when the scale has reached 1. With speedX 2 and a time scale of 0.5,
      // the formation then moves 1 to the right per update.
      if (this.scaleX < 1) this.setScale(this.scaleX + GROWTH);
      else position.setXY(position.x + settings.speedX * timeScale, position.y + settings.speedY * timeScale);
    }
    // Scaling the root spreads the bones out from the formation's origin. It comes before
    // updateFrame, so that the new pose already includes it.
    const root = this.gameSkeleton?.skeleton.getRootBone();
    root?.setScale(this.scaleX, this.scaleY);
    this.animation?.updateFrame();
  }

  /**
   * Every code is passed on to the wave, whether or not the formation reacts to it. KILL_SPAWNED
   * counts only when it comes from the formation's own spawner.
   */
  override onExternalEvent(code: number, source: Entity): void {
    if (code === ExternalEvent.RELEASED_BY_WAVE) this.launch();
    tellWave(this, code);
    if (code === ExternalEvent.OWNER_DIED && this.settings.removeOnOwnerDie) this.setRemove(true);
    // The balls remove themselves. If the formation stayed, its wave would wait for it.
    if (code === ExternalEvent.KILL_SPAWNED && source === this.spawner) this.setRemove(true);
  }

  static override readonly orders = {
    activate: request((formation) => formation.launch()),
  } satisfies Orders<FormationAttack>;

  override onDestroy(): void {
    super.onDestroy();
    // Reported here, so that the wave hears of the end whichever way the formation was removed.
    tellWave(this, ExternalEvent.GONE);
  }

  /** Draws nothing, because the balls draw themselves. */
  override paint(): void {}

  /** Shows where the balls will be, as they aren't visible before the launch. */
  override paintDebug(batch: Batch, camera: Point): void {
    this.debugLines.add(`animSpeed: ${this.settings.animationSpeed}`);
    if (!Debug.isDebugActivated("Collisions And Paths (C)")) return;
    for (const { worldX, worldY } of this.ballBones)
      Bitmap.fillRectF(batch, worldX - camera.x - 10, worldY - camera.y - 10, 20, 20, 255, 255, 0, 255);
  }

  override onCollision(): boolean {
    return false;
  }
}

// Runs when the module is imported. The effect settings are listed too, because makeBalls reads
// them from the formation's record.
MapEntityFactory.register({
  name: "FORMATIONATTACK",
  settings: [formationSettings, customVfxSettings],
  orders: FormationAttack.orders,
  create: (_map, description) => new FormationAttack(description),
});
