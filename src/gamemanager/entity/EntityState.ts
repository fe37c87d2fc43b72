import { ArrayList } from "../../platform/collections/ArrayList.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { Color } from "../../skeletal/Color.ts";
import type { Slot } from "../../skeletal/Slot.ts";
import type { Animation } from "../animation/Animation.ts";
import { Edges } from "../geometry/Edges.ts";
import { Point } from "../geometry/Point.ts";
import { Pose } from "../geometry/Pose.ts";
import type { HealthBar } from "./BigHealthBars.ts";
import type { Entity } from "./Entity.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import type {
  EntityListener,
  EntityPath,
  EntitySwitch,
  EntityTimeLineManager,
  EventSpawner,
  Wave,
} from "./EntityWorld.ts";
import type { GameObject } from "./GameObject.ts";
import { Measures } from "./Measures.ts";

/** What an object does at the end of its path. */
export type PathType = "loop" | "pingPong" | "once";

/** What an object still updates by itself while a cinematic moves it. */
export type CinematicUpdateType = "none" | "updateAnimationAndCollision" | "updatePhysics";

/** The fields of an object. `Entity` has the methods that work with them. */
export abstract class EntityState {
  private static nextEntityId = 0;

  readonly uniqueId = EntityState.nextEntityId++;
  /** The kind of object. */
  typeId = 0;
  name = "";
  mapInfo: EntityMapInfo | null = null;

  readonly position = new Point();
  readonly velocity = new Point();
  /** How fast the object flies, drives or follows its path. The unit depends on its kind. */
  speed = 0;
  /**
   * Rotation, scales, draw order and volume. Code that runs for many objects in every step reads these directly, not
   * with the getters below.
   */
  readonly measures = new Measures();
  /** The object's place and rotation at the start of the current step. */
  readonly previous = new Pose();
  /**
   * The object's bounds in the world. Code that runs for many objects in every step reads these directly, not with the
   * getters below.
   */
  readonly edges = new Edges();
  /** True for objects that cover nothing. They are drawn after all others, without being sorted by depth. */
  drawsUnsorted = false;
  /** True if the object only adds light to what is behind it. */
  isAdditive = false;
  /** True if the object's depth comes from the "moveWithPlayer" setting of its record, not from its position. */
  moveWithPlayer = false;
  readonly tintColor = new Color();

  hp = 0;
  maxHp = 0;
  /** How many hit points the object takes from others. */
  damage = 0;
  damageMultiplier = 1;
  /** Which side a projectile or effect belongs to: 1 is the player's, 2 the enemies'. */
  side = 0;
  /** True if the object's hits are electric shocks, which draw no blood. */
  energyHit = false;
  hpBar: HealthBar | null = null;

  hidden = false;
  removeFlag = false;
  /** True while the object is close enough to the camera to be updated. */
  activated = false;
  updateLocked = false;
  isGUIEntity = false;
  /** True if the object leaves a power-up behind when it dies. `droppedPowerUp` is that power-up. */
  givePowerUp = false;
  droppedPowerUp: Entity | null = null;
  spawnAtPlayerX = false;
  spawnAtPlayerY = false;
  followPlayerX = false;
  followPlayerXLerp = 0;
  /** `delayedUpdate` runs once in this many steps. */
  delayedUpdatePeriod = 1;

  animation: Animation | null = null;
  /** How many steps of the skeleton are left out between two that run. */
  animationFrameSkip = 0;
  /** The object itself if it takes part in collisions, otherwise null. */
  gameObject: GameObject | null = null;
  /** The object itself if it is an enemy, otherwise null. `bullet` is the same for projectiles. */
  enemy: GameObject | null = null;
  bullet: GameObject | null = null;
  /** True if weapons that look for enemies may choose it. */
  isEnemy = false;
  /** True if the object can't be hurt. Nothing aims at it. */
  isImmune = false;
  /** The indexes of the grid cells that the object covers. */
  readonly gridCells: number[] = [];
  /** The numbers of the last steps in which the object was updated, and added to the list of things to draw. */
  updatedStep = 0;
  listedStep = 0;

  parentName: string | null = null;
  /** The bone of the parent's skeleton to which the object is attached. */
  parentBone: Bone | null = null;
  readonly children = new ArrayList<Entity>();

  path: EntityPath | null = null;
  pathType: PathType = "loop";
  /** True if the corners of the path may set the object's position exactly. */
  snapToEdge = false;
  wave: Wave | null = null;

  readonly timelineManagers = new DictionaryKeyValue<number, EntityTimeLineManager>();
  /** The timelines that move the object now. */
  cinematicManager: EntityTimeLineManager | null = null;
  underCinematic = false;
  cinematicUpdateType: CinematicUpdateType = "none";

  /** Switches and spawners by the name that events of the object's animations use for them. */
  readonly switchesToActivate = new DictionaryKeyValue<string, EntitySwitch>();
  readonly bulletSpawnersToActivate = new DictionaryKeyValue<string, EventSpawner>();
  particleEventsEnabled = true;
  particleSpawned = false;
  readonly spawnedEffects = new DictionaryKeyValue<string, Entity>();
  /** True for an effect that ends by itself, such as a cloud of particles, even if its owner is removed. */
  isCloud = false;
  /** The slot at which the owner's skeleton draws this effect. */
  attachedSlot: Slot | null = null;

  /** The engine doesn't use the following fields. They are here so that objects of different kinds can read them. */
  grounded = false;
  maxDownwardVelocity = Number.POSITIVE_INFINITY;
  orderInWave = 0;
  spawnLocations: readonly string[] = [];
  /** True if homing shots may aim at it. */
  targetable = false;
  contactDamage = false;
  /** True if players can't fly through it. */
  isSolidBody = false;
  killableByContact = false;
  killBulletsOnDie = false;
  showWarningLine = false;
  attachBone: Bone | null = null;

  readonly listeners = new ArrayList<EntityListener>();
  /** Objects that a tutorial draws in front of or behind this one. */
  entitiesToDrawForTutorial: readonly Entity[] = [];
  readonly debugLines = new ArrayList<string>();

  get left(): number {
    return this.edges.left;
  }
  set left(x: number) {
    this.edges.left = x;
  }
  get right(): number {
    return this.edges.right;
  }
  set right(x: number) {
    this.edges.right = x;
  }
  get top(): number {
    return this.edges.top;
  }
  set top(y: number) {
    this.edges.top = y;
  }
  get bottom(): number {
    return this.edges.bottom;
  }
  set bottom(y: number) {
    this.edges.bottom = y;
  }

  get drawOrder(): number {
    return this.measures.drawOrder;
  }
  set drawOrder(depth: number) {
    this.measures.drawOrder = depth;
  }
  get rotation(): number {
    return this.measures.rotation;
  }
  set rotation(degrees: number) {
    this.measures.rotation = degrees;
  }
  get scaleX(): number {
    return this.measures.scaleX;
  }
  set scaleX(scale: number) {
    this.measures.scaleX = scale;
  }
  get scaleY(): number {
    return this.measures.scaleY;
  }
  set scaleY(scale: number) {
    this.measures.scaleY = scale;
  }
  get timeScale(): number {
    return this.measures.timeScale;
  }
  set timeScale(scale: number) {
    this.measures.timeScale = scale;
  }
  get volumeScale(): number {
    return this.measures.volumeScale;
  }
  set volumeScale(scale: number) {
    this.measures.volumeScale = scale;
  }
}
