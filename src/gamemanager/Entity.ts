import { ArrayList } from "../platform/ArrayList.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import type { AnimationEvent, AnimationEventListener } from "../skeletal/AnimationEventListener.ts";
import type { Bone } from "../skeletal/Bone.ts";
import { Color } from "../skeletal/Color.ts";
import type { GameSkeleton } from "../skeletal/GameSkeleton.ts";
import type { Animation } from "./Animation.ts";
import type { Collision } from "./collisions/Collision.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import type { EntityPath, HealthBar, Wave } from "./EntityWorld.ts";
import type { GameObject } from "./GameObject.ts";
import { Point } from "./Point.ts";
import type { Rect } from "./Rect.ts";
import type { RoadPlace } from "./RoadPlace.ts";

export const PathType = { LOOP: 0, PING_PONG: 1, ONCE: 2 } as const;
export type PathType = (typeof PathType)[keyof typeof PathType];

/** What still moves on an object while a cinematic drives it. */
export const CinematicUpdateType = { NONE: -1, ANIMATION_AND_COLLISION: 0, PHYSICS: 1 } as const;
export type CinematicUpdateType = (typeof CinematicUpdateType)[keyof typeof CinematicUpdateType];

/** Everything that lives in a level, on a road or in a drawn menu. Subclasses fill in the hooks that they need. */
export abstract class Entity implements AnimationEventListener {
  private static nextEntityId = 0;

  readonly uniqueId = Entity.nextEntityId++;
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
  damage = 0;
  damageMultiplier = 1;
  hpBar: HealthBar | null = null;

  hidden = false;
  removeFlag = false;
  activated = false;
  updateLocked = false;
  isGUIEntity = false;
  givePowerUp = false;
  spawnAtPlayerX = false;
  spawnAtPlayerY = false;
  followPlayerX = false;
  followPlayerXLerp = 0;
  /** `delayedUpdate` runs once in so many steps. */
  delayedUpdatePeriod = 1;
  /** Skeleton steps left out between two that are run. */
  animationFrameSkip = 0;

  maxVolume = 1;
  /** Factor on the sounds that belong to the object. */
  volumeScale = 1;

  parent: Entity = this;
  parentName: string | null = null;
  parentBone: Bone | null = null;
  readonly children = new ArrayList<Entity>();

  path: EntityPath | null = null;
  pathType: PathType = PathType.LOOP;
  snapToEdge = false;
  wave: Wave | null = null;
  /** The stretch of road that the object is on, in a race. */
  segment: RoadPlace | null = null;

  animation: Animation | null = null;
  /** The object itself when it takes part in collisions. */
  gameObject: GameObject | null = null;

  abstract update(): void;
  abstract paint(batch: Batch, camera: Point): void;
  abstract delayedUpdate(): void;
  abstract animationEvent(event: Readonly<AnimationEvent>): void;
  abstract animationStateComplete(animationId: number): void;

  get gameSkeleton(): GameSkeleton | null {
    return this.animation?.gameSkeleton ?? null;
  }

  onAnimationEvent(event: Readonly<AnimationEvent>): void {
    this.animationEvent(event);
  }
  onAnimationSwitched(_previousId: number, _nextId: number): void {}
  onAnimationComplete(animationId: number): void {
    this.animationStateComplete(animationId);
  }

  onVFXComplete(_effect: Entity, _animationId: number): void {}
  onVFXEvent(_effect: Entity, _event: Readonly<AnimationEvent>): void {}
  onExternalEvent(_code: number, _source: Entity): void {}
  onSwitchEvent(_source: Entity | null, _attribute: string, _value: number | string): void {}
  handleSwitchEventFloat(_source: Entity | null, _attribute: string, _value: number): void {}
  handleSwitchEventString(_source: Entity | null, _attribute: string, _value: string): void {}
  onDestroy(): void {}
  updateObjectBounds(): void {}
  isColliding(_collision: Collision): boolean {
    return false;
  }
  areObjectBoundsInsideRect(_rect: Rect): boolean {
    return true;
  }
  shouldRemove(): boolean {
    return this.removeFlag;
  }
  setRemove(remove: boolean): void {
    this.removeFlag = remove;
  }
  deallocate(): void {}
  deallocateComponents(): void {}
  _deallocateClass(): void {}
}
