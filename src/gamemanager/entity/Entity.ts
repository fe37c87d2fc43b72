import { Debug, LogTag } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEvent, AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { BlendMode } from "../../skeletal/SlotData.ts";
import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import { TimeScales } from "../TimeScales.ts";
import { Utility } from "../Utility.ts";
import { BigHealthBars, type HealthBar } from "./BigHealthBars.ts";
import * as cinematics from "./cinematics.ts";
import * as debugDrawing from "./debugDrawing.ts";
import { EntityHooks } from "./EntityHooks.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import type { PathType } from "./EntityState.ts";
import { type Cinematic, type EntityTimeLineManager, level } from "./EntityWorld.ts";
import { PARTICLES_TYPE } from "./effects.ts";
import * as events from "./events.ts";
import * as family from "./family.ts";
import { readRecord } from "./record.ts";

const STATIC_LIGHT_TYPE = 9997;
/** A light brightens what lies behind it, in proportion to its colours. */
const LIGHTING = { source: BlendMode.multiply.source, destination: BlendMode.additive.destination };
const INVALID_TYPE = -1;

/**
 * Everything that lives in a level, on a road or in a drawn menu. Levels run `updateEntity` and `paintEntity`;
 * subclasses fill in hooks. The folder "entity" holds the fields and the hooks, and works out what concerns families,
 * events, cinematics and drops.
 */
export abstract class Entity extends EntityHooks implements AnimationEventListener {
  /** The `InvalidEntity` stands for none. */
  parent: Entity;
  private delayedUpdateCounter = 0;
  private deallocating = false;

  constructor(record: EntityMapInfo | null = null) {
    super();
    this.parent = this.findInvalidParent();
    if (record) readRecord(this, record);
  }

  // Life in a level.

  get gameSkeleton(): GameSkeleton | null {
    return this.animation?.gameSkeleton ?? null;
  }

  notifyListenersCreated(): void {
    for (const listener of this.listeners) listener.onEntityCreated(this);
  }

  /** Whatever the object needs of others, once they all exist. */
  initializeEntity(): void {
    const names = this.mapInfo?.attributes.get("entitiesToDrawForTuts");
    if (!names) return;
    const found = names.split("|").map((name) => events.findNamed(this, name));
    this.entitiesToDrawForTutorial = found.filter((entity) => entity !== null);
  }

  /** Runs once, when all objects of the level exist. */
  initializeAfterLoad(): void {
    this.initializeEntity();
    this.readSwitchesToActivate();
    this.readBulletSpawnersToActivate();
    this.resolveParentBone();
    this.updateObjectBounds();
  }

  readSwitchesToActivate(): void {
    events.readSwitches(this);
  }

  readBulletSpawnersToActivate(): void {
    events.readBulletSpawners(this);
  }

  resolveParentBone(): void {
    family.resolveParentBone(this);
  }

  /** Runs when the object comes near enough to the camera to live. */
  activate(): void {
    this.activated = true;
    this.onActivate();
    if (this.hpBar?.kind === "small") this.showHPBar();
  }

  onDeactivate(): void {
    this.stopAnimation();
  }

  updateEntity(): void {
    if (this.updateLocked) return;
    this.setDeltaTime(TimeScales.worldTimeScale);
    this.savePreviousPosition();
    if (level.current) this.measures.volumeScale = this.measures.maxVolume;
    if (this.underCinematic) this.cinematicStep();
    else this.update();
    this.delayedUpdateCounter++;
    if (this.delayedUpdateCounter === this.delayedUpdatePeriod) {
      this.delayedUpdateCounter = 0;
      this.delayedUpdate();
    }
    this.moveChildren();
    this.hpBar?.update();
    this.postUpdate();
  }

  paintEntity(batch: Batch, camera: Point): void {
    if (this.debugLines.size > 0) this.debugLines.clear();
    if (!this.attachedSlot) {
      const { source, destination } = this.typeId === STATIC_LIGHT_TYPE ? LIGHTING : BlendMode.normal;
      batch.setBlendFunction(source, destination);
      if (!this.isGameObjectOrEffect() || !Debug.isDebugActivated("Hide GameObjects")) {
        this.paint(batch, camera);
        this.hpBar?.paint(batch, camera);
      }
    }
    if (Debug.isDebugActivated("Show Entity Properties")) debugDrawing.listProperties(this);
  }

  protected isGameObjectOrEffect(): boolean {
    return this.gameObject !== null;
  }

  paintAttachedBefore(batch: Batch, camera: Point): void {
    for (const entity of this.entitiesToDrawForTutorial) entity.paint(batch, camera);
  }

  paintAttachedAfter(batch: Batch, camera: Point): void {
    for (const entity of this.entitiesToDrawForTutorial) entity.paint(batch, camera);
  }

  /** Takes the object out of the level; its effects go with it. */
  removeEntity(): void {
    this.spawnedEffects.forEach(removeUnlessParticles);
    this.gameSkeleton?.stopAllSounds();
    this.onDestroy();
    for (const listener of this.listeners) listener.onEntityRemoved(this);
    this.listeners.clear();
    this.removeCinematics();
  }

  onDestroy(): void {
    this.onDestroyCleanup();
  }

  /** Silences the object and tells the cinematic that drives it. */
  stopAnimation(): void {
    this.gameSkeleton?.stopAllSounds();
    for (const listener of this.cinematicManager?.listeners ?? []) listener.cinematicEnded(this);
  }

  reset(): void {
    this.resetEntity();
  }

  deallocateAll(): void {
    this.deallocate();
    this.deallocateComponents();
  }

  /** Tears down what holds textures, sounds or listeners. Calls may run in circles: each object runs once. */
  _deallocateClass(): void {
    if (this.deallocating) return;
    this.deallocating = true;
    this.deallocateOwn();
    this.deallocating = false;
  }

  protected deallocateOwn(): void {
    this.gameSkeleton?.stopAllSounds();
    this.listeners.clear();
    this.hpBar = null;
  }

  getHPBar(record: EntityMapInfo): HealthBar | null {
    const kind = record.attributes.get("showHPBar");
    return kind === null ? null : (level.current?.createHealthBar(this, kind, this.position) ?? null);
  }

  resetHP(hp: number): void {
    this.maxHp = hp;
    this.hp = hp;
  }

  showHPBar(): void {
    const bar = this.hpBar;
    if (!bar) return;
    bar.setupBar();
    if (bar.kind === "small") return;
    if (bar.kind === "big") BigHealthBars.bigHealthBar = bar;
    if (bar.kind === "bigLeft") BigHealthBars.bigHealthBarLeft = bar;
    this.hpBar = null;
  }

  // Place, size and time.

  setRemove(remove: boolean): void {
    this.removeFlag = remove;
    level.current?.disturb(this);
  }

  setDeltaTime(timeScale: number): void {
    this.measures.timeScale = timeScale;
    this.gameSkeleton?.setSpeedMultiplier(timeScale);
  }

  setPosition(coordinates: readonly [x: number, y: number, z?: number]): void {
    const [x, y, z = this.position.z] = coordinates;
    this.position.setXYZ(x, y, z);
  }

  setScale(scale: number): void {
    this.setScaleXY(scale, scale);
  }

  setScaleXY(scaleX: number, scaleY: number): void {
    this.scaleX = scaleX;
    this.scaleY = scaleY;
  }

  setAnimationTimeScale(timeScale: number): void {
    this.setDeltaTime(timeScale);
  }

  snapToPosition(x: number, y: number): void {
    if (this.snapToEdge) this.position.setXY(x, y);
  }

  isPositionInsideRect(rect: Rect): boolean {
    return rect.containsPoint(this.position);
  }

  savePreviousPosition(): void {
    const { previous, position, measures } = this;
    previous.x = position.x;
    previous.y = position.y;
    previous.rotation = measures.rotation;
  }

  setTintColor(record: EntityMapInfo): void {
    this.tintColor.setColor(record.tintColor);
  }

  // Parent and children.

  readParentName(record: EntityMapInfo): void {
    this.parentName = record.attributes.get("parent");
  }

  setInvalidParent(): void {
    this.parent = this.findInvalidParent();
  }

  protected findInvalidParent(): Entity {
    return InvalidEntity.getInstance();
  }

  hasParent(): boolean {
    return this.parent.typeId !== INVALID_TYPE;
  }

  addChild(child: Entity): void {
    family.addChild(this, child);
  }

  addChildren(children: Iterable<Entity>): void {
    for (const child of children) this.addChild(child);
  }

  removeChild(child: Entity): void {
    this.children.remove(child);
    child.setInvalidParent();
  }

  breakFromParent(): void {
    this.parent.removeChild(this);
  }

  releaseAllChildren(): void {
    for (const child of this.children.toArray()) child.breakFromParent();
  }

  /** Runs when the object is removed: takes the children along or sets them free. */
  removeChildren(): void {
    family.removeChildren(this);
  }

  /** Hands the movement of this step on to the children. */
  moveChildren(): void {
    family.moveChildren(this);
  }

  updateFromParent(dx: number, dy: number, _angle: number, sine: number, cosine: number): void {
    family.followParent(this, dx, dy, sine, cosine);
  }

  // Paths.

  onPathEnd(): void {
    for (const child of this.children) child.onPathEnd();
  }

  /** Leaving "once" sets the object in motion again. */
  setPathType(type: PathType): void {
    const wasOnce = this.pathType === "once";
    this.pathType = type;
    if (wasOnce) this.path?.aimAtTargetVertex();
  }

  setPath(name: string): void {
    const path = level.current?.followPath(this, name);
    if (path) {
      this.path = path;
      level.current?.disturb(this);
    } else Debug.log(`${this}: no path with the name "${name}"`, LogTag.WARNING);
  }

  // News from switches, scripts and animations.

  handleSwitchEventFloat(source: Entity | null, attribute: string, value: number): void {
    events.handleSwitchEventFloat(this, source, attribute, value);
    level.current?.disturb(this);
  }

  handleSwitchEventString(source: Entity | null, attribute: string, value: string): void {
    events.handleSwitchEventString(this, source, attribute, value);
    level.current?.disturb(this);
  }

  onSwitchEvent(source: Entity | null, attribute: string, value: number | string): void {
    Debug.log("===", LogTag.WARNING);
    Debug.log(`Switch event called for: ${this.name}, but has not been implemented`, LogTag.WARNING);
    Debug.log(`Switch: ${source}, Attribute: ${attribute}, value: ${value}`, LogTag.WARNING);
    Debug.log("===", LogTag.WARNING);
  }

  onScriptAction(action: string, params: readonly string[], cinematic: Cinematic | null): void {
    events.runScriptAction(this, action, params, cinematic);
  }

  onAnimationEvent(event: Readonly<AnimationEvent>): void {
    events.handleAnimationEvent(this, event);
    this.animationEvent(event);
  }

  /** An effect that came from an event of the object's animation has ended. */
  forgetSpawnedEffect(effect: Entity): void {
    const { attachedSlot, gameSkeleton } = effect;
    // Another effect may have taken its place there.
    if (attachedSlot && attachedSlot.guest === gameSkeleton?.skeleton) attachedSlot.guest = null;
    if (this.spawnedEffects.size === 0) return;
    for (const key of this.spawnedEffects.keys()) {
      if (this.spawnedEffects.get(key) === effect) this.spawnedEffects.remove(key);
    }
  }

  onAnimationComplete(animationId: number): void {
    this.animationStateComplete(animationId);
  }

  // Cinematics.

  setCinematicUpdateType(record: EntityMapInfo): void {
    const type = record.attributes.getOrDefault("cinematicUpdateType", "").toLowerCase();
    if (type === "updateanimationandcollision") this.cinematicUpdateType = "updateAnimationAndCollision";
    if (type === "updatephysics") this.cinematicUpdateType = "updatePhysics";
  }

  registerTimelineManager(cinematicId: number, manager: EntityTimeLineManager): void {
    manager.entity = this;
    this.timelineManagers.put(cinematicId, manager);
  }

  attachToCinematic(cinematic: Cinematic): void {
    cinematics.attach(this, cinematic);
    level.current?.disturb(this);
  }

  releaseFromCinematic(cinematic: Cinematic): void {
    cinematics.release(this, cinematic);
    level.current?.disturb(this);
  }

  cinematicStep(): void {
    cinematics.step(this);
  }

  removeCinematics(): void {
    cinematics.removeAll(this);
  }

  onCinematicScriptAction(action: string, params: readonly string[]): void {
    this.onScriptAction(action, params, this.cinematicManager?.cinematic ?? null);
  }

  // Developers' drawing.

  paintBoundsDebug(batch: Batch, camera: Point): void {
    debugDrawing.paintBounds(this, batch, camera);
  }

  paintDebugOverlay(batch: Batch, camera: Point): void {
    this.paintDebug(batch, camera);
    if (this.updateLocked) debugDrawing.paintLock(this, batch, camera);
  }

  paintChildLinks(batch: Batch, camera: Point): void {
    debugDrawing.paintChildLinks(this, batch, camera);
  }

  override toString(): string {
    return `[${this.constructor.name} :: ${this.name}]`;
  }
}

function removeUnlessParticles(effect: Entity): void {
  if (effect.typeId !== PARTICLES_TYPE) effect.setRemove(true);
}

/** The parent of everything that has no parent. */
export class InvalidEntity extends Entity {
  private static instance: InvalidEntity | null = null;

  static getInstance(): InvalidEntity {
    InvalidEntity.instance ??= new InvalidEntity();
    return InvalidEntity.instance;
  }

  constructor() {
    super();
    this.typeId = INVALID_TYPE;
    this.name = "Invalid";
    this.position.setXY(Utility.LARGEST_FLOAT, Utility.LARGEST_FLOAT);
  }

  protected override findInvalidParent(): Entity {
    return this;
  }
  override addChild(): void {}
  override removeChild(): void {}
  override breakFromParent(): void {}
  override releaseAllChildren(): void {}
  override moveChildren(): void {}
  override savePreviousPosition(): void {}
  override update(): void {}
  override paint(): void {}
}
