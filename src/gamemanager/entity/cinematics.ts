import type { Entity } from "./Entity.ts";
import type { Cinematic } from "./EntityWorld.ts";

/** One step of an object that a cinematic drives. */
export function step(actor: Entity): void {
  actor.updateBeforeCinematic();
  if (actor.cinematicManager) {
    actor.cinematicManager.advance();
    if (actor.cinematicUpdateType === "updateAnimationAndCollision") {
      actor.animation?.updateFrame();
      actor.gameObject?.collision?.update();
    } else if (actor.cinematicUpdateType === "updatePhysics") {
      actor.update();
    }
  }
  actor.updateAfterCinematic();
}

/** An actor plays in one cinematic at a time: the one it was in ends. */
export function attach(actor: Entity, cinematic: Cinematic): void {
  const current = actor.cinematicManager?.cinematic;
  if (current && current !== cinematic) current.stop();
  actor.cinematicManager = actor.timelineManagers.get(cinematic.uniqueId);
  actor.underCinematic = true;
  actor.cinematicManager?.restart();
  actor.onCinematicStart(cinematic);
}

export function release(actor: Entity, cinematic: Cinematic): void {
  if (actor.cinematicManager?.cinematic !== cinematic) return;
  actor.cinematicManager = null;
  actor.underCinematic = false;
  actor.onCinematicEnd(cinematic);
}

/** Takes a removed object off the cast of everything it could play in. */
export function removeAll(actor: Entity): void {
  const { timelineManagers } = actor;
  if (timelineManagers.size > 0) {
    for (const manager of timelineManagers.values()) manager.cinematic.removeActor(actor);
    timelineManagers.clear();
  }
  actor.cinematicManager = null;
  actor.underCinematic = false;
}
