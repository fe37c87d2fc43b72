import { ArrayList } from "../platform/ArrayList.ts";
import { Debug, LogTag } from "../platform/Debug.ts";
import { DictionaryKeyValue } from "../platform/DictionaryKeyValue.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import type { AnimationEvent, AnimationEventListener } from "../skeletal/AnimationEventListener.ts";
import type { Bone } from "../skeletal/Bone.ts";
import { Color } from "../skeletal/Color.ts";
import type { GameSkeleton } from "../skeletal/GameSkeleton.ts";
import type { Slot } from "../skeletal/Slot.ts";
import type { Animation } from "./Animation.ts";
import { BigHealthBars } from "./BigHealthBars.ts";
import type { Collision } from "./collisions/Collision.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import {
  type Cinematic,
  type EntityListener,
  type EntityPath,
  type EntitySwitch,
  type EntityTimeLineManager,
  type EventSpawner,
  type HealthBar,
  level,
  type Wave,
} from "./EntityWorld.ts";
import * as cinematics from "./entity/cinematics.ts";
import * as debugDrawing from "./entity/debugDrawing.ts";
import * as drops from "./entity/drops.ts";
import * as events from "./entity/events.ts";
import * as family from "./entity/family.ts";
import { readRecord } from "./entity/record.ts";
import type { GameObject } from "./GameObject.ts";
import { Point } from "./Point.ts";
import type { Rect } from "./Rect.ts";
import type { RoadPlace } from "./RoadPlace.ts";
import { TimeScales } from "./TimeScales.ts";
import { LARGEST_FLOAT } from "./utility/numbers.ts";

/** How an object goes on at the end of its path. */
export type PathType = "loop" | "pingPong" | "once";

/** What of an object moves by itself while a cinematic drives it. */
export type CinematicUpdateType = "none" | "updateAnimationAndCollision" | "updatePhysics";

const STATIC_LIGHT_TYPE = 9997;

/**
 * Everything that lives in a level, on a road or in a drawn menu. The level runs `updateEntity` and `paintEntity`;
 * subclasses fill in the hooks that they need. What concerns families, events, cinematics and drops is worked out
 * in the files of the folder "entity".
 */
export abstract class Entity implements AnimationEventListener {
  private static nextEntityId = 0;

  readonly uniqueId = Entity.nextEntityId++;
  /** Kind of object. */
  typeId = 0;
  name = "";
  mapInfo: EntityMapInfo | null = null;

  readonly position = new Point();
  readonly velocity = new Point();
  /** Degrees. */
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  /** Where the current step began. */
  previousX = 0;
  previousY = 0;
  previousRotation = 0;
  left = 0;
  right = 0;
  top = 0;
  bottom = 0;
  drawOrder = 0;
  readonly tintColor = new Color();
  /** Speed of the object's animation and timers. */
  timeScale = 1;

  hp = 0;
  maxHp = 0;
  /** What the object takes from others that it hits. */
  damage = 0;
  damageMultiplier = 1;
  hpBar: HealthBar | null = null;

  hidden = false;
  removeFlag = false;
  /** Has come near enough to the camera to live. */
  activated = false;
  updateLocked = false;
  isGUIEntity = false;
  /** Leaves a power-up behind when it dies. */
  givePowerUp = false;
  spawnAtPlayerX = false;
  spawnAtPlayerY = false;
  followPlayerX = false;
  followPlayerXLerp = 0;
  /** `delayedUpdate` runs once in so many steps. */
  delayedUpdatePeriod = 1;
  private delayedUpdateCounter = 0;

  maxVolume = 1;
  /** Factor on the sounds that belong to the object. */
  volumeScale = 1;

  animation: Animation | null = null;
  /** Steps of the skeleton left out between two that are run. */
  animationFrameSkip = 0;
  /** The object itself when it takes part in collisions. */
  gameObject: GameObject | null = null;
  /** The stretch of road that the object is on, in a race. */
  segment: RoadPlace | null = null;

  /** The `InvalidEntity` stands for none. */
  parent: Entity;
  parentName: string | null = null;
  /** The bone of the parent's skeleton that the object hangs from. */
  parentBone: Bone | null = null;
  readonly children = new ArrayList<Entity>();

  path: EntityPath | null = null;
  pathType: PathType = "loop";
  /** Points of the path may put the object in its place. */
  snapToEdge = false;
  wave: Wave | null = null;

  readonly timelineManagers = new DictionaryKeyValue<number, EntityTimeLineManager>();
  /** The timelines that drive the object now. */
  cinematicManager: EntityTimeLineManager | null = null;
  underCinematic = false;
  cinematicUpdateType: CinematicUpdateType = "none";
  readonly cinematicScale = new Point(1, 1, 1);
  readonly cinematicRotation = new Point();

  /** By the key that the events of the object's animations name. */
  readonly switchesToActivate = new DictionaryKeyValue<string, EntitySwitch>();
  readonly bulletSpawnersToActivate = new DictionaryKeyValue<string, EventSpawner>();
  particleEventsEnabled = true;
  particleSpawned = false;
  readonly spawnedEffects = new DictionaryKeyValue<string, Entity>();
  readonly slotAttachedEffects = new ArrayList<Entity>();
  /** For an effect that its owner's skeleton draws, at this slot. */
  attachedSlot: Slot | null = null;

  readonly listeners = new ArrayList<EntityListener>();
  /** Others that a tutorial draws in front of or behind this object. */
  entitiesToDrawForTutorial: readonly Entity[] = [];
  readonly debugLines = new ArrayList<string>();
  private deallocating = false;

  constructor(record: EntityMapInfo | null = null) {
    this.parent = this.findInvalidParent();
    if (record) readRecord(this, record);
  }

  // What subclasses are made of.

  /** The object's own step. */
  abstract update(): void;
  abstract paint(batch: Batch, camera: Point): void;
  abstract delayedUpdate(): void;
  abstract animationEvent(event: Readonly<AnimationEvent>): void;
  abstract animationStateComplete(animationId: number): void;

  initializeEntity(): void {
    const names = this.mapInfo?.attributes.get("entitiesToDrawForTuts");
    if (!names) return;
    const found = names.split("|").map((name) => events.findNamed(this, name));
    this.entitiesToDrawForTutorial = found.filter((entity) => entity !== null);
  }
  onActivate(): void {}
  onDeactivate(): void {
    this.stopAnimation();
  }
  onDestroy(): void {
    this.onDestroyCleanup();
  }
  onDestroyCleanup(): void {}
  postUpdate(): void {}
  updateObjectBounds(): void {}
  updateBeforeCinematic(): void {}
  updateAfterCinematic(): void {}
  updateInsideEmptyObject(): void {}
  clearCollisionCache(): void {}
  resetEntity(): void {}
  /** Lets go of what the object has loaded. */
  deallocate(): void {}
  /** Lets go of animation and collision. */
  deallocateComponents(): void {}

  paintDebug(_batch: Batch, _camera: Point): void {}
  paintFromCache(_batch: Batch, _camera: Point): void {}
  paintOverlay(_batch: Batch): void {}
  paintTrail(_batch: Batch, _camera: Point): void {}

  /** Damage, death and other news; the codes belong to whoever sends them. */
  onExternalEvent(_code: number, _source: Entity): void {}
  onMapEvent(_code: number): void {}
  onPathEnd(): void {
    for (const child of this.children) child.onPathEnd();
  }
  tutorialPointerPressed(_pointer: number, _x: number, _y: number): void {}
  tutorialPointerReleased(_pointer: number, _x: number, _y: number): void {}
  onCinematicStart(_cinematic: Cinematic): void {}
  onVFXSpawned(_effect: Entity): void {}
  onVFXComplete(_effect: Entity, _animationId: number): void {}
  onVFXEvent(_effect: Entity, _event: Readonly<AnimationEvent>): void {}
  onAdditiveVFXComplete(_effect: Entity, _animationId: number): void {}
  onAdditiveVFXEvent(_effect: Entity, _event: Readonly<AnimationEvent>): void {}
  onFireVFXComplete(_effect: Entity, _animationId: number): void {}
  onFireVFXEvent(_effect: Entity, _event: Readonly<AnimationEvent>): void {}

  areObjectBoundsInsideRect(_rect: Rect): boolean {
    return true;
  }
  shouldUpdateObject(_rect: Rect): boolean {
    return true;
  }
  shouldRemove(): boolean {
    return this.removeFlag;
  }
  shouldRemoveFromGrid(): boolean {
    return true;
  }
  shouldAddGameObjectToCell(): boolean {
    return this.gameObject?.collision != null;
  }
  /** Whether the object goes when its parent goes. */
  removeWithParent(): boolean {
    return true;
  }
  isColliding(_collision: Collision): boolean {
    return false;
  }

  getLeft(): number {
    return this.left;
  }
  getRight(): number {
    return this.right;
  }
  getTop(): number {
    return this.top;
  }
  getBottom(): number {
    return this.bottom;
  }
  halfWidth(): number {
    return 0;
  }
  halfHeight(): number {
    return 0;
  }
  getHeightOffset(): number {
    return this.halfHeight();
  }
  getHPBar(record: EntityMapInfo): HealthBar | null {
    const kind = record.attributes.get("showHPBar");
    return kind === null ? null : (level.current?.createHealthBar(this, kind, this.position) ?? null);
  }

  setRemove(remove: boolean): void {
    this.removeFlag = remove;
  }
  resetHP(hp: number): void {
    this.maxHp = hp;
    this.hp = hp;
  }
  setDeltaTime(timeScale: number): void {
    this.timeScale = timeScale;
    this.gameSkeleton?.setSpeedMultiplier(timeScale);
  }
  setDrawScale(_scale: number): void {}

  // Life in a level.

  get gameSkeleton(): GameSkeleton | null {
    return this.animation?.gameSkeleton ?? null;
  }

  notifyListenersCreated(): void {
    for (const listener of this.listeners) listener.onEntityCreated(this);
  }

  /** Runs once, when all objects of the level exist. */
  initializeAfterLoad(): void {
    this.initializeEntity();
    events.readEventTargets(this);
    family.resolveParentBone(this);
    this.updateObjectBounds();
  }

  /** Runs when the object comes near enough to the camera to live. */
  activate(): void {
    this.activated = true;
    this.onActivate();
    if (this.hpBar?.kind === "small") this.showHPBar();
  }

  updateEntity(): void {
    if (this.updateLocked) return;
    this.setDeltaTime(TimeScales.worldTimeScale);
    this.savePreviousPosition();
    if (level.current?.isAutoScrolling()) this.volumeScale = this.maxVolume;
    if (this.underCinematic) cinematics.step(this);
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
      if (this.typeId === STATIC_LIGHT_TYPE) batch.setBlendFunction(774, 1);
      else batch.setBlendFunction(770, 771);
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
    for (const effect of this.spawnedEffects.values()) {
      if (effect.typeId !== drops.PARACHUTE_TYPE) effect.setRemove(true);
    }
    this.gameSkeleton?.stopAllSounds();
    this.onDestroy();
    for (const listener of this.listeners) listener.onEntityRemoved(this);
    this.listeners.clear();
    this.removeCinematics();
  }

  /** Silences the object and tells the cinematic that drives it. */
  stopAnimation(): void {
    this.gameSkeleton?.stopAllSounds();
    for (const listener of this.cinematicManager?.listeners ?? []) listener.cinematicEnded(this);
  }

  /** Makes a pooled object as good as new. */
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

  showHPBar(): void {
    const bar = this.hpBar;
    if (!bar) return;
    bar.setupBar();
    if (bar.kind === "small") return;
    if (bar.kind === "big") BigHealthBars.bigHealthBar = bar;
    if (bar.kind === "bigLeft") BigHealthBars.bigHealthBarLeft = bar;
    this.hpBar = null;
  }

  // Place and size.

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
    this.previousX = this.position.x;
    this.previousY = this.position.y;
    this.previousRotation = this.rotation;
  }

  // Parent and children.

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

  /** Leaving "once" sets the object in motion again. */
  setPathType(type: PathType): void {
    const wasOnce = this.pathType === "once";
    this.pathType = type;
    if (wasOnce) this.path?.aimAtTargetVertex();
  }

  setPath(name: string): void {
    const path = level.current?.followPath(this, name);
    if (path) this.path = path;
    else Debug.log(`${this}: no path with the name "${name}"`, LogTag.WARNING);
  }

  // News from switches, scripts and animations.

  handleSwitchEventFloat(source: Entity | null, attribute: string, value: number): void {
    events.handleSwitchEventFloat(this, source, attribute, value);
  }

  handleSwitchEventString(source: Entity | null, attribute: string, value: string): void {
    events.handleSwitchEventString(this, source, attribute, value);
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
    this.slotAttachedEffects.remove(effect);
    for (const key of this.spawnedEffects.keys()) {
      if (this.spawnedEffects.get(key) === effect) this.spawnedEffects.remove(key);
    }
  }

  onAnimationSwitched(_previousId: number, _nextId: number): void {}

  onAnimationComplete(animationId: number): void {
    this.animationStateComplete(animationId);
  }

  // Cinematics.

  registerTimelineManager(cinematicId: number, manager: EntityTimeLineManager): void {
    manager.entity = this;
    this.timelineManagers.put(cinematicId, manager);
  }

  attachToCinematic(cinematic: Cinematic): void {
    cinematics.attach(this, cinematic);
  }

  releaseFromCinematic(cinematic: Cinematic): void {
    cinematics.release(this, cinematic);
  }

  removeCinematics(): void {
    cinematics.removeAll(this);
  }

  onCinematicScriptAction(action: string, params: readonly string[]): void {
    this.onScriptAction(action, params, this.cinematicManager?.cinematic ?? null);
  }

  onCinematicEnd(cinematic: Cinematic): void {
    if (cinematic.target !== this) cinematic.target?.onCinematicEnd(cinematic);
  }

  // What is left when the object dies.

  createParachute(): void {
    drops.createParachute(this);
  }

  dropPowerUp(): void {
    drops.dropPowerUp(this);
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

  toString(): string {
    return `[${this.constructor.name} :: ${this.name}]`;
  }
}

const INVALID_TYPE = -1;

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
    this.position.setXY(LARGEST_FLOAT, LARGEST_FLOAT);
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
  override delayedUpdate(): void {}
  override paint(): void {}
  override animationEvent(): void {}
  override animationStateComplete(): void {}
}
