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

/** How an object goes on at the end of its path. */
export type PathType = "loop" | "pingPong" | "once";

/** What of an object moves by itself while a cinematic drives it. */
export type CinematicUpdateType = "none" | "updateAnimationAndCollision" | "updatePhysics";

/** What is known of an object. `Entity` says what happens with it. */
export abstract class EntityState {
  private static nextEntityId = 0;

  readonly uniqueId = EntityState.nextEntityId++;
  /** Kind of object. */
  typeId = 0;
  name = "";
  mapInfo: EntityMapInfo | null = null;

  readonly position = new Point();
  readonly velocity = new Point();
  /** How fast it flies, drives or follows its path, in each kind's own measure. */
  speed = 0;
  /** Its turn, scales, depth and volume. What runs for many objects in every step uses these, not the getters below. */
  readonly measures = new Measures();
  /** Where the current step began. */
  readonly previous = new Pose();
  /** Around the object in the world. What runs for many objects in every step uses these, not the getters below. */
  readonly edges = new Edges();
  /** Drawn after all others, in no order of its own: it has nothing that others could hide. */
  drawsUnsorted = false;
  /** Drawn with those that only add light, after everything else. */
  isAdditive = false;
  /** Its depth is the one that its record names for this, not the one of its place. */
  moveWithPlayer = false;
  readonly tintColor = new Color();

  hp = 0;
  maxHp = 0;
  /** What the object takes from others that it hits. */
  damage = 0;
  damageMultiplier = 1;
  /** For projectiles and effects: 1 comes from the player, 2 from his enemies. */
  side = 0;
  /** Its hits sting like current and draw no blood. */
  energyHit = false;
  hpBar: HealthBar | null = null;

  hidden = false;
  removeFlag = false;
  /** Has come near enough to the camera to live. */
  activated = false;
  updateLocked = false;
  isGUIEntity = false;
  /** Leaves a power-up behind when it dies: this one. */
  givePowerUp = false;
  droppedPowerUp: Entity | null = null;
  spawnAtPlayerX = false;
  spawnAtPlayerY = false;
  followPlayerX = false;
  followPlayerXLerp = 0;
  /** `delayedUpdate` runs once in so many steps. */
  delayedUpdatePeriod = 1;

  animation: Animation | null = null;
  /** Steps of the skeleton left out between two that are run. */
  animationFrameSkip = 0;
  /** The object itself when it takes part in collisions. */
  gameObject: GameObject | null = null;
  /** The object itself when it is an enemy or a projectile. */
  enemy: GameObject | null = null;
  bullet: GameObject | null = null;
  /** Counts as an enemy for those who look for targets. */
  isEnemy = false;
  /** Can't be hurt, and nobody aims at it. */
  isImmune = false;
  /** Numbers of the cells of the level's grid that the object covers. */
  readonly gridCells: number[] = [];
  /** The last steps of a map in which the object was updated and listed to be drawn. */
  updatedStep = 0;
  listedStep = 0;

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

  /** By the key that the events of the object's animations name. */
  readonly switchesToActivate = new DictionaryKeyValue<string, EntitySwitch>();
  readonly bulletSpawnersToActivate = new DictionaryKeyValue<string, EventSpawner>();
  particleEventsEnabled = true;
  particleSpawned = false;
  readonly spawnedEffects = new DictionaryKeyValue<string, Entity>();
  /** For an effect that burns out by itself, whatever becomes of its owner: a cloud of particles. */
  isCloud = false;
  /** For an effect that its owner's skeleton draws, at this slot. */
  attachedSlot: Slot | null = null;

  /** The engine doesn't look at these; they are here so that objects of every kind can ask each other. */
  grounded = false;
  maxDownwardVelocity = Number.POSITIVE_INFINITY;
  orderInWave = 0;
  spawnLocations: readonly string[] = [];
  /** Homing shots may choose it. */
  targetable = false;
  contactDamage = false;
  /** Nobody flies through it. */
  isSolidBody = false;
  killableByContact = false;
  killBulletsOnDie = false;
  showWarningLine = false;
  attachBone: Bone | null = null;

  readonly listeners = new ArrayList<EntityListener>();
  /** Others that a tutorial draws in front of or behind this object. */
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
