/*
 * Gives level objects their common life cycle. After loading, an object resolves the names in its
 * record; then each step saves the old place, runs the update or the cinematic, and moves the
 * children by the difference. Painting is separate and leaves out objects attached to a slot.
 * Removal tells listeners and cinematics, while deallocation frees what the object holds. An
 * object without a parent points to a shared InvalidEntity, so code can use the parent without
 * checking for null.
 */
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { BlendMode } from "../../skeletal/SlotData.ts";
import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import { TimeScales } from "../TimeScales.ts";
import { Utility } from "../Utility.ts";
import { BigHealthBars, type HealthBar } from "./BigHealthBars.ts";
import * as debugDrawing from "./debugDrawing.ts";
import { makePowerUpDrop } from "./drops.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import { EntityRelations } from "./EntityRelations.ts";
import { level } from "./EntityWorld.ts";
import * as events from "./events.ts";
import * as family from "./family.ts";
import { ObjectType } from "./ObjectType.ts";
import { readRecord } from "./record.ts";

/** A light brightens what lies behind it, in proportion to its colours. */
const LIGHTING = { source: BlendMode.multiply.source, destination: BlendMode.additive.destination };
const INVALID_TYPE = -1;

/**
 * The base class of all objects in a level, on a road or in an animated menu. Levels call `updateEntity` and
 * `paintEntity`; subclasses override hooks. `EntityState` holds the fields, and `EntityRelations` has what connects
 * objects.
 */
export abstract class Entity extends EntityRelations {
  /** The `InvalidEntity` if there is no parent. */
  parent: Entity;
  private delayedUpdateCounter = 0;
  /**
   * True only while deallocateOwn runs, so that a circle of references ends at the object where it
   * began.
   */
  private deallocating = false;

  constructor(record: EntityMapInfo | null = null) {
    super();
    this.parent = this.findInvalidParent();
    // Field initialisers of subclasses run after this constructor, so they overwrite whatever
    // readRecord stored in a field that a subclass declares again.
    if (record) readRecord(this, record);
  }

  // Life in a level.

  get gameSkeleton(): GameSkeleton | null {
    return this.animation?.gameSkeleton ?? null;
  }

  notifyListenersCreated(): void {
    for (const listener of this.listeners) listener.onEntityCreated(this);
  }

  /** Finds the other objects that this one needs. Runs once all of them exist. */
  initializeEntity(): void {
    if (this.givePowerUp) this.droppedPowerUp = makePowerUpDrop(this);
    const names = this.mapInfo?.attributes.get("entitiesToDrawForTuts");
    if (!names) return;
    const found = names.split("|").map((name) => events.findNamed(this, name));
    // Names without an object are dropped: "a|b" with only b in the level leaves a list with b
    // alone.
    this.entitiesToDrawForTutorial = found.filter((entity) => entity !== null);
  }

  /** Runs once, after all objects of the level were made. */
  initializeAfterLoad(): void {
    this.initializeEntity();
    this.readSwitchesToActivate();
    this.readBulletSpawnersToActivate();
    this.resolveParentBone();
    // Comes last, so that the bounds reflect what the steps before it changed.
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

  /** Runs when the object comes close enough to the camera to be updated. */
  activate(): void {
    this.activated = true;
    this.onActivate();
    // A small bar is set up here and stays with the object. Other kinds wait until showHPBar is
    // called for them.
    if (this.hpBar?.kind === "small") this.showHPBar();
  }

  onDeactivate(): void {
    this.stopAnimation();
  }

  updateEntity(): void {
    // A lock stops the whole step: the children, the health bar and the counter of the delayed
    // update stand still, too.
    if (this.updateLocked) return;
    this.setDeltaTime(TimeScales.worldTimeScale);
    // Has to run before the update, because the children are moved by the difference between this
    // saved place and the new one.
    this.savePreviousPosition();
    // The volume starts each step at its maximum, so a reduction made in one step doesn't carry
    // over to the next.
    if (level.current) this.measures.volumeScale = this.measures.maxVolume;
    // A cinematic replaces the object's own update, but the rest of the step still runs.
    if (this.underCinematic) this.cinematicStep();
    else this.update();
    this.delayedUpdateCounter++;
    // The counter grows before the comparison, so a period of 3 fires at steps 3, 6 and 9, and a
    // period of 0 never fires.
    if (this.delayedUpdateCounter === this.delayedUpdatePeriod) {
      this.delayedUpdateCounter = 0;
      this.delayedUpdate();
    }
    // Follows both updates, so that the children take part in moves made by either of them in the
    // same step.
    this.moveChildren();
    this.hpBar?.update();
    this.postUpdate();
  }

  paintEntity(batch: Batch, camera: Point): void {
    if (this.debugLines.size > 0) this.debugLines.clear();
    // An object attached to a slot isn't painted here, and neither is its health bar.
    if (!this.attachedSlot) {
      const { source, destination } = this.typeId === ObjectType.STATIC_LIGHT ? LIGHTING : BlendMode.normal;
      // Set for each object, so that the blending of a light doesn't carry over to the next
      // object.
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

  /** Removes the object from the level, together with its effects. */
  removeEntity(): void {
    // The effects are only marked for removal, and clouds are spared, so they outlive the object.
    this.spawnedEffects.forEach(removeUnlessCloud);
    this.gameSkeleton?.stopAllSounds();
    this.onDestroy();
    for (let index = 0; index < this.listeners.size; index++) this.listeners.get(index).onEntityRemoved(this);
    // Cleared only after the listeners were told, since the loop above reads the same list.
    this.listeners.clear();
    this.removeCinematics();
  }

  onDestroy(): void {
    this.onDestroyCleanup();
  }

  /** Stops the object's sounds, and tells the cinematic that moves it. */
  stopAnimation(): void {
    this.gameSkeleton?.stopAllSounds();
    this.notifyCinematicListeners();
  }

  private notifyCinematicListeners(): void {
    for (const timeline of this.cinematicManager?.timelines ?? []) timeline.cinematicEnded(this);
  }

  reset(): void {
    this.resetEntity();
  }

  deallocateAll(): void {
    this.deallocate();
    this.deallocateComponents();
  }

  /**
   * Frees textures, sounds and listeners. Objects can refer to each other in circles, so a second call during the first
   * does nothing.
   */
  _deallocateClass(): void {
    if (this.deallocating) return;
    this.deallocating = true;
    this.deallocateOwn();
    // Blocks nested calls only; a later call frees the object's things again, so deallocateOwn has
    // to bear being repeated.
    this.deallocating = false;
  }

  override getAttendants(): readonly Entity[] {
    return this.droppedPowerUp ? [this.droppedPowerUp] : [];
  }

  protected deallocateOwn(): void {
    // The drop isn't among the children, so its owner has to free it.
    this.droppedPowerUp?._deallocateClass();
    this.gameSkeleton?.stopAllSounds();
    this.listeners.clear();
    this.hpBar = null;
  }

  /**
   * Gives null if the record asks for no bar or if there is no current level to make one.
   */
  getHPBar(record: EntityMapInfo): HealthBar | null {
    const kind = record.attributes.get("showHPBar");
    return kind === null ? null : (level.current?.createHealthBar(this, kind, this.position) ?? null);
  }

  resetHP(hp: number): void {
    this.maxHp = hp;
    this.hp = hp;
  }

  /**
   * Sets the bar up and, unless it is small, hands it over to BigHealthBars. The object then lets
   * go of it, because the view updates and draws those bars, and keeping it would do both twice. A
   * second call therefore does nothing for a big bar. Each side holds one bar, so a later one
   * replaces the earlier.
   */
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
    // Only sets the mark, which false takes back; removeEntity does the actual removal.
    this.removeFlag = remove;
    level.current?.disturb(this);
  }

  setDeltaTime(timeScale: number): void {
    this.measures.timeScale = timeScale;
    this.gameSkeleton?.setSpeedMultiplier(timeScale);
  }

  /**
   * Without a third coordinate z stays as it is: [5, 6] changes x and y only. A z of 0 counts as
   * given.
   */
  setPosition(coordinates: readonly [x: number, y: number, z?: number]): void {
    // Read the list by index, because destructuring allocates memory, and this runs for every object that enters a
    // flight.
    this.position.setXYZ(coordinates[0], coordinates[1], coordinates[2] ?? this.position.z);
  }

  setScale(scale: number): void {
    this.setScaleXY(scale, scale);
  }

  setScaleXY(scaleX: number, scaleY: number): void {
    this.scaleX = scaleX;
    this.scaleY = scaleY;
  }

  /**
   * Lasts until the next unlocked updateEntity, which sets the time scale of the world again.
   */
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

  // Without a parent.

  setInvalidParent(): void {
    // Changes this side of the link only; the former parent's list of children isn't touched.
    this.parent = this.findInvalidParent();
  }

  protected findInvalidParent(): Entity {
    return InvalidEntity.getInstance();
  }

  hasParent(): boolean {
    return this.parent.typeId !== INVALID_TYPE;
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

function removeUnlessCloud(effect: Entity): void {
  if (!effect.isCloud) effect.setRemove(true);
}

/** The parent of every object that has no other parent. */
export class InvalidEntity extends Entity {
  private static instance: InvalidEntity | null = null;

  static getInstance(): InvalidEntity {
    // Made on first use, since the constructor of the first ordinary object already needs it.
    InvalidEntity.instance ??= new InvalidEntity();
    return InvalidEntity.instance;
  }

  constructor() {
    super();
    this.typeId = INVALID_TYPE;
    this.name = "Invalid";
    this.position.setXY(Utility.LARGEST_FLOAT, Utility.LARGEST_FLOAT);
  }

  /**
   * The base constructor calls this while the instance is still being made. Asking getInstance
   * then would find null and build another one, without end.
   */
  protected override findInvalidParent(): Entity {
    return this;
  }
  /**
   * Many objects share this parent, so it must hold no children and never move; otherwise a change
   * for one of them could reach the others. These empty methods let callers treat it like any
   * other parent.
   */
  override addChild(): void {}
  override removeChild(): void {}
  override breakFromParent(): void {}
  override releaseAllChildren(): void {}
  override moveChildren(): void {}
  override savePreviousPosition(): void {}
  override update(): void {}
  override paint(): void {}
}
