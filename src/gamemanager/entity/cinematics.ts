import type { Entity } from "./Entity.ts";
import type { Cinematic } from "./EntityWorld.ts";

/** Runs one step of an object that a cinematic moves. */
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

/** Adds the actor to a cinematic. An actor can only be in one, so the cinematic that it was in ends. */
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

/** Removes the actor from all cinematics, and ends the sounds that they have started for him. */
export function removeAll(actor: Entity): void {
  const { timelineManagers } = actor;
  if (timelineManagers.size > 0) {
    for (const { cinematic, timelines } of timelineManagers.values()) {
      for (const timeline of timelines) timeline.cinematicEnded(actor);
      cinematic.removeActor(actor);
    }
    timelineManagers.clear();
  }
  actor.cinematicManager = null;
  actor.underCinematic = false;
}
