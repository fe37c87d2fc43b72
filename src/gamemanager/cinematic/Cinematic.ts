import { attempt } from "../../platform/attempt.ts";
import { given, integer } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type * as world from "../entity/EntityWorld.ts";
import { amount, inside, looseFlag, type Orders } from "../entity/orders.ts";
import type { Rect } from "../geometry/Rect.ts";
import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { registerMapPart } from "../map/mapParts.ts";
import { mapRects } from "../map/mapRects.ts";
import type { PolygonMap } from "../map/PolygonMap.ts";
import { Utility } from "../Utility.ts";
import { loadCast } from "./loadCast.ts";

export const cinematicSettings = new Settings({
  /** 0 or less repeats the cinematic until it is stopped. */
  loopCount: optional(integer, 1),
  /** If set, the cinematic starts by itself, and rests while it is far from the camera. */
  activate: given,
});

/**
 * A scene with objects of the map as its actors. Its script is a snippet, a file with the scene's name beside the map.
 */
export class Cinematic extends Entity implements world.Cinematic {
  /** All cinematics of the current map. */
  static readonly cinematicsById = new Map<number, Cinematic>();
  private static readonly runningCinematics = new Set<Cinematic>();
  /** The cinematics that run in this step. A copy, because a cinematic may end others or start them again. */
  private static readonly turns: Cinematic[] = [];

  /** Is told of the script's actions and of the end. */
  target: Entity | null = null;
  readonly actors: Entity[] = [];
  /** Actors that still have something to do in this pass. */
  private readonly pendingActors = new Set<Entity>();
  private readonly loopCount: number;
  private readonly autoStart: boolean;
  private remainingPlays: number;
  private hasCast = false;
  running = false;

  constructor(
    private readonly map: PolygonMap,
    description: EntityMapInfo,
  ) {
    super(description);
    const { loopCount, activate } = description.read(cinematicSettings);
    this.loopCount = loopCount;
    this.remainingPlays = loopCount;
    this.autoStart = activate;
    const [left, top, right, bottom] = description.bounds ?? [0, 0, 0, 0];
    const { x, y } = this.position;
    this.left = x + left;
    this.top = y + top;
    this.right = x + right;
    this.bottom = y + bottom;
    Cinematic.cinematicsById.set(this.uniqueId, this);
  }

  // The cast.

  override initializeEntity(): void {
    this.loadSnippet();
    if (this.autoStart) this.play();
  }

  /** Loads the snippet. If its file hasn't loaded yet, `play` tries again. */
  private loadSnippet(): void {
    const actors = loadCast(this, this.map);
    this.hasCast = actors !== null;
    if (actors) this.actors.push(...actors);
  }

  /** Call this when an actor leaves the map. */
  removeActor(actor: Entity): void {
    this.pendingActors.delete(actor);
    const place = this.actors.indexOf(actor);
    if (place !== -1) this.actors.splice(place, 1);
  }

  // The play.

  play(): void {
    if (this.running) return;
    if (!this.hasCast) this.loadSnippet();
    this.running = true;
    Cinematic.runningCinematics.add(this);
    this.beginPass();
  }

  playWithTarget(target: Entity): void {
    this.target = target;
    this.play();
  }

  /** Sends all actors to their first frame. Those with nothing to do have already finished. */
  private beginPass(): void {
    for (const actor of this.actors) {
      actor.attachToCinematic(this);
      if (actor.cinematicManager?.timelines.length) this.pendingActors.add(actor);
    }
  }

  onActorFinished(actor: Entity): void {
    this.pendingActors.delete(actor);
  }

  private endPass(): void {
    this.remainingPlays--;
    if (this.remainingPlays !== 0) this.beginPass();
    // If no actor has anything to do, there is nothing to repeat.
    if (this.pendingActors.size === 0) this.stop();
  }

  /** Releases the actors. The next play starts from the beginning. */
  stop(): void {
    this.remainingPlays = this.loopCount;
    this.pendingActors.clear();
    if (!this.running) return;
    this.running = false;
    Cinematic.runningCinematics.delete(this);
    for (const actor of [...this.actors]) actor.releaseFromCinematic(this);
    const { target } = this;
    this.target = null;
    if (target && !this.actors.includes(target)) target.onCinematicEnd(this);
  }

  override reset(): void {
    this.stop();
  }

  pause(): void {
    this.setDirection(() => 0);
  }

  resume(): void {
    this.setDirection(() => 1);
  }

  reverse(): void {
    this.setDirection((direction) => (direction === 1 ? -1 : direction === -1 ? 1 : 0));
  }

  private setDirection(change: (direction: 1 | 0 | -1) => 1 | 0 | -1): void {
    for (const actor of this.actors) {
      const manager = actor.timelineManagers.get(this.uniqueId);
      if (manager) manager.direction = change(manager.direction);
    }
  }

  /**
   * Updates actors that are scenery, because the map updates scenery only near the camera. Other actors have had their
   * step.
   */
  override update(): void {
    for (const actor of this.actors) {
      if (actor.gameObject) continue;
      this.map.updateOnce(actor);
      this.left = Math.min(this.left, actor.getLeft());
      this.right = Math.max(this.right, actor.getRight());
      this.top = Math.min(this.top, actor.getTop());
      this.bottom = Math.max(this.bottom, actor.getBottom());
      if (actor.areObjectBoundsInsideRect(mapRects.paint)) this.map.addToDrawList(actor);
    }
    if (this.pendingActors.size === 0) this.endPass();
  }

  /** In a menu, the whole map counts as being on the screen. */
  overlapsRect(rect: Rect): boolean {
    return !this.map.isLevel || Utility.entityOverlapsRect(this, rect);
  }

  override stopAnimation(): void {
    for (const actor of this.actors) actor.stopAnimation();
  }

  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    super.updateFromParent(dx, dy, angle, sine, cosine);
    this.left += dx;
    this.right += dx;
    this.top += dy;
    this.bottom += dy;
  }

  static override readonly orders = {
    deactivate: inside(looseFlag((scene, isOn) => isOn && scene.stop())),
    activate: inside(looseFlag((scene, isOn) => (isOn ? scene.play() : scene.stop()))),
    reverse: inside(amount((scene) => scene.reverse())),
    pause: inside(amount((scene) => scene.pause())),
    resume: inside(amount((scene) => scene.resume())),
  } satisfies Orders<Cinematic>;

  override paint(): void {}

  // All cinematics of the map.

  static initializeAll(): void {
    for (const cinematic of Cinematic.cinematicsById.values()) {
      attempt(`Cinematic->${cinematic.name}`, () => cinematic.initializeAfterLoad());
    }
  }

  static updateRunning(): void {
    const turns = Cinematic.turns;
    if (Cinematic.runningCinematics.size === 0) return;
    turns.length = 0;
    for (const cinematic of Cinematic.runningCinematics) turns.push(cinematic);
    for (const cinematic of turns) if (cinematic.running) cinematic.updateNear();
  }

  private updateNear(): void {
    const isNear = !this.autoStart || this.overlapsRect(mapRects.update);
    if (!isNear && this.activated) this.stopAnimation();
    this.activated = isNear;
    if (isNear) this.update();
  }

  static _deallocateStatic(): void {
    Cinematic.cinematicsById.clear();
    Cinematic.runningCinematics.clear();
  }
}

registerMapPart({
  place: "cinematics",
  begin: Cinematic._deallocateStatic,
  initialize: Cinematic.initializeAll,
  update: Cinematic.updateRunning,
});

registerStatics({
  name: "Cinematic",
  phase: "level",
  _deallocateStatic: Cinematic._deallocateStatic,
});

const kind = {
  settings: [cinematicSettings],
  orders: Cinematic.orders,
  create(map: PolygonMap, description: EntityMapInfo) {
    map.entityByName.put(description.name, new Cinematic(map, description));
    return null;
  },
};
MapEntityFactory.register({ ...kind, type: "CINEMATICNODE" });
MapEntityFactory.register({ ...kind, name: "CINEMATIC_NODE" });
MapEntityFactory.register({ ...kind, name: "ANIMATION_NODE" });
