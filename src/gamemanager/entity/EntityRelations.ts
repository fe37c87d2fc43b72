import { Debug, LogTag } from "../../platform/Debug.ts";
import type { AnimationEvent, AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import * as cinematics from "./cinematics.ts";
import type { Entity } from "./Entity.ts";
import { EntityHooks } from "./EntityHooks.ts";
import type { EntityMapInfo } from "./EntityMapInfo.ts";
import type { PathType } from "./EntityState.ts";
import { type Cinematic, type EntityTimeLineManager, level } from "./EntityWorld.ts";
import * as events from "./events.ts";
import * as family from "./family.ts";
import type { Orders } from "./orders.ts";

/** What connects an object to others: parent and children, paths, orders and cinematics. */
export abstract class EntityRelations extends EntityHooks implements AnimationEventListener {
  static readonly orders: Orders<Entity> = {};
  /** The `InvalidEntity` if there is no parent. */
  abstract parent: Entity;

  // Parent and children.

  readParentName(record: EntityMapInfo): void {
    this.parentName = record.attributes.get("parent");
  }

  addChild(this: Entity, child: Entity): void {
    family.addChild(this, child);
  }

  addChildren(this: Entity, children: Iterable<Entity>): void {
    for (const child of children) this.addChild(child);
  }

  removeChild(child: Entity): void {
    this.children.remove(child);
    child.setInvalidParent();
  }

  breakFromParent(this: Entity): void {
    this.parent.removeChild(this);
  }

  releaseAllChildren(): void {
    for (const child of this.children.toArray()) child.breakFromParent();
  }

  /** Runs when the object is removed. Removes its children as well, or releases them. */
  removeChildren(this: Entity): void {
    family.removeChildren(this);
  }

  /** Moves the children by as much as the object has moved in this step. */
  moveChildren(this: Entity): void {
    family.moveChildren(this);
  }

  updateFromParent(this: Entity, dx: number, dy: number, _angle: number, sine: number, cosine: number): void {
    family.followParent(this, dx, dy, sine, cosine);
  }

  // Paths.

  onPathEnd(): void {
    for (const child of this.children) child.onPathEnd();
  }

  /** Sets how the object goes on at the end of its path. An object that had stopped after "once" moves again. */
  setPathType(type: PathType): void {
    const wasOnce = this.pathType === "once";
    this.pathType = type;
    if (wasOnce) this.path?.aimAtTargetVertex();
  }

  setPath(this: Entity, name: string): void {
    const path = level.current?.followPath(this, name);
    if (path) {
      this.path = path;
      level.current?.disturb(this);
    } else Debug.log(`${this}: no path with the name "${name}"`, LogTag.WARNING);
  }

  // Events from switches, scripts and animations.

  handleSwitchEventFloat(this: Entity, source: Entity | null, attribute: string, value: number): void {
    events.handleSwitchEvent(this, source, attribute, value);
    level.current?.disturb(this);
  }

  handleSwitchEventString(this: Entity, source: Entity | null, attribute: string, value: string): void {
    events.handleSwitchEvent(this, source, attribute, value);
    level.current?.disturb(this);
  }

  onSwitchEvent(this: Entity, source: Entity | null, attribute: string, value: number | string): void {
    events.obey(this, source, attribute, value);
  }

  onScriptAction(this: Entity, action: string, params: readonly string[], cinematic: Cinematic | null): void {
    events.runScriptAction(this, action, params, cinematic);
  }

  onAnimationEvent(this: Entity, event: Readonly<AnimationEvent>): void {
    events.handleAnimationEvent(this, event);
    this.animationEvent(event);
  }

  /** Forgets an effect of the object's animation that has ended. */
  forgetSpawnedEffect(effect: Entity): void {
    const { attachedSlot, gameSkeleton } = effect;
    // Check this first, because another effect may have taken over the slot.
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

  registerTimelineManager(this: Entity, cinematicId: number, manager: EntityTimeLineManager): void {
    manager.actor = this;
    this.timelineManagers.put(cinematicId, manager);
  }

  attachToCinematic(this: Entity, cinematic: Cinematic): void {
    cinematics.attach(this, cinematic);
    level.current?.disturb(this);
  }

  releaseFromCinematic(this: Entity, cinematic: Cinematic): void {
    cinematics.release(this, cinematic);
    level.current?.disturb(this);
  }

  cinematicStep(this: Entity): void {
    cinematics.step(this);
  }

  removeCinematics(this: Entity): void {
    cinematics.removeAll(this);
  }

  onCinematicScriptAction(this: Entity, action: string, params: readonly string[]): void {
    this.onScriptAction(action, params, this.cinematicManager?.cinematic ?? null);
  }
}
