/*
 * Turns the tracks of one snippet actor into timelines and hands them to a manager for that actor
 * and cinematic. The readers convert the raw entries to keys, `add` sorts them and makes the
 * timeline, and the manager later advances the timelines in the order in which they were added.
 */
import { Debug, ReportKind } from "../../platform/Debug.ts";
import type { Entity } from "../entity/Entity.ts";
import type { Cinematic } from "../entity/EntityWorld.ts";
import { EntityTimeLineManager } from "./EntityTimeLineManager.ts";
import * as read from "./readKeys.ts";
import type { SnippetActor } from "./snippetFile.ts";
import { AnimationStateCinematicTimeLine } from "./timeLine/AnimationStateCinematicTimeLine.ts";
import { AudioCinematicTimeline } from "./timeLine/AudioCinematicTimeline.ts";
import { CinematicActionTimeLine } from "./timeLine/CinematicActionTimeLine.ts";
import type { CinematicTimeLine, KeyFrame } from "./timeLine/CinematicTimeLine.ts";
import { ColorCinematicTimeLine } from "./timeLine/ColorCinematicTimeLine.ts";
import { LocationCinematicTimeLine } from "./timeLine/LocationCinematicTimeLine.ts";
import { UVCinematicTimeLine, VertexCinematicTimeLine } from "./timeLine/PolygonTimeLine.ts";
import { RotationCinematicTimeLine } from "./timeLine/RotationCinematicTimeLine.ts";
import { ScaleCinematicTimeLine } from "./timeLine/ScaleCinematicTimeLine.ts";

/** Makes the timelines that a snippet describes for one actor. They run in this order. */
export function buildTimelines(
  source: SnippetActor,
  actor: Entity,
  cinematic: Cinematic,
): EntityTimeLineManager {
  const timelines: CinematicTimeLine[] = [];
  const add = <Key extends KeyFrame>(
    TimeLine: new (keys: readonly Key[]) => CinematicTimeLine,
    keys: readonly Key[],
  ) => {
    // A track without keys gets no timeline. An actor whose tracks are all empty thus has a
    // manager with no timelines, and the cinematic doesn't wait for him.
    if (keys.length === 0) return;
    // Sorts a copy, because the keys are read-only here. Keys with the same frame keep their order
    // from the file.
    const sorted = [...keys].sort((a, b) => a.frame - b.frame);
    timelines.push(new TimeLine(sorted));
    // Neighbours are enough to compare after sorting: frames 0, 3, 3, 9 report frame 3. Only the
    // first such pair is reported, and both keys stay in the timeline.
    const twin = sorted.find((key, index) => key.frame === sorted[index + 1]?.frame);
    if (twin)
      report(`Key at same Index in cinematic ${cinematic} for ${actor} at ${twin.frame} : ${TimeLine.name}`);
  };

  add(LocationCinematicTimeLine, read.readLocationTimeline(source.Location));
  add(RotationCinematicTimeLine, read.readRotationTimeline(source.ROTATION, source.setup));
  // Both this timeline and the next read `gameAction`. The readers split it, so an entry lands in
  // just one of them.
  add(AnimationStateCinematicTimeLine, read.readAnimationTimeline(source.gameAction));
  add(CinematicActionTimeLine, read.readActionTimeline(source.gameAction));
  // Texture and vertex keys need a polygon to work on. Without one they are dropped, and a report
  // is made if there were any.
  if (actor.getDrawablePolygon()) {
    add(UVCinematicTimeLine, read.readUVTimeline(source));
    add(VertexCinematicTimeLine, read.readVertexTimeline(source));
  } else if (source.UVS.length + source.Vertices.length > 0) {
    report(`FACES NOT FOUND FOR actor ${actor.name}`);
  }
  add(ScaleCinematicTimeLine, read.readScaleTimeline(source.Scale, source.setup));
  add(ColorCinematicTimeLine, read.readColorTimeline(source.color));
  add(AudioCinematicTimeline, read.readAudioTimeline(source.sound));
  return new EntityTimeLineManager(cinematic, timelines, read.readTextureSpan(source));
}

function report(message: string): void {
  Debug.reportGameError(message, ReportKind.DIALOG);
}
