/*
 * Steps one actor's timelines through the frames of a cinematic, forwards or backwards. `restart`
 * puts the frame just outside the range, and `advance` moves it, passes the old and new frame to
 * the timelines in order, and reports the actor as finished once per pass.
 */
import type { Entity } from "../entity/Entity.ts";
import type * as world from "../entity/EntityWorld.ts";
import type { CinematicTimeLine } from "./timeLine/CinematicTimeLine.ts";
import { BEFORE_START } from "./timeLine/ValueTimeLine.ts";

/** Moves one actor through one cinematic. */
export class EntityTimeLineManager implements world.EntityTimeLineManager {
  actor: Entity | null = null;
  currentFrame = BEFORE_START;
  direction: 1 | 0 | -1 = 1;
  speed = 1;
  readonly length: number;
  private finished = false;

  constructor(
    readonly cinematic: world.Cinematic,
    readonly timelines: readonly CinematicTimeLine[],
    readonly uvSpan: number | null,
  ) {
    this.length = Math.max(...timelines.map((timeline) => timeline.lastFrame));
  }

  /** Begins a pass, at the end if the cinematic runs backwards. */
  restart(): void {
    const { actor } = this;
    if (!actor) return;
    // A pause doesn't survive a restart, but a reversal does.
    if (this.direction === 0) this.direction = 1;
    this.finished = false;
    // Backwards, a length of 9 starts at 10, so the first full step lands on frame 9 and its keys
    // count.
    this.currentFrame = this.direction === 1 ? BEFORE_START : this.length + 1;
    for (const timeline of this.timelines) timeline.restart(actor);
  }

  advance(): void {
    const { actor, direction, length, timelines } = this;
    const from = this.currentFrame;
    const to = from + direction * this.speed * (actor?.timeScale ?? 0);
    this.currentFrame = direction === 1 ? Math.min(to, length) : Math.max(to, 0);
    if (!actor || direction === 0) return;
    // With a time scale of 0 the frame stands still, and the timelines aren't called.
    const hasMoved = this.currentFrame !== from;
    for (let index = 0; hasMoved && index < timelines.length; index++) {
      timelines[index]?.advance(actor, from, this.currentFrame);
      // An action may have ended the cinematic.
      if (actor.cinematicManager !== this) return;
    }
    if (this.finished || this.currentFrame !== (direction === 1 ? length : 0)) return;
    this.finished = true;
    this.cinematic.onActorFinished(actor);
  }
}
