import { Debug, ReportKind } from "../../platform/Debug.ts";
import type { Entity } from "../entity/Entity.ts";
import type { Cinematic } from "../entity/EntityWorld.ts";
import { EntityTimeLineManager } from "./EntityTimeLineManager.ts";
import * as read from "./readKeys.ts";
import type { SnippetActor } from "./snippetFile.ts";
import { AnimationStateCinematicTimeLine } from "./timeLine/AnimationStateCinematicTimeLine.ts";
import { AudioCinematicTimeline } from "./timeLine/AudioCinematicTimeline.ts";
import { CinematicActionTimeLine } from "./timeLine/CinematicActionTimeLine.ts";
import type { CinematicTimeLine } from "./timeLine/CinematicTimeLine.ts";
import { ColorCinematicTimeLine } from "./timeLine/ColorCinematicTimeLine.ts";
import type { EventKey } from "./timeLine/EventTimeLine.ts";
import { LocationCinematicTimeLine } from "./timeLine/LocationCinematicTimeLine.ts";
import { UVCinematicTimeLine, VertexCinematicTimeLine } from "./timeLine/PolygonTimeLine.ts";
import { RotationCinematicTimeLine } from "./timeLine/RotationCinematicTimeLine.ts";
import { ScaleCinematicTimeLine } from "./timeLine/ScaleCinematicTimeLine.ts";

/** Makes the timelines that a snippet describes for one actor. They have their turns in this order. */
export function buildTimelines(
  source: SnippetActor,
  actor: Entity,
  cinematic: Cinematic,
): EntityTimeLineManager {
  const timelines: CinematicTimeLine[] = [];
  const add = <Key extends EventKey>(
    TimeLine: new (keys: readonly Key[]) => CinematicTimeLine,
    keys: readonly Key[],
  ) => {
    if (keys.length === 0) return;
    const sorted = keys.toSorted((a, b) => a.frame - b.frame);
    timelines.push(new TimeLine(sorted));
    const twin = sorted.find((key, index) => key.frame === sorted[index + 1]?.frame);
    if (twin)
      report(`Key at same Index in cinematic ${cinematic} for ${actor} at ${twin.frame} : ${TimeLine.name}`);
  };

  add(LocationCinematicTimeLine, read.readLocations(source.Location));
  add(RotationCinematicTimeLine, read.readRotations(source.ROTATION, source.setup));
  add(AnimationStateCinematicTimeLine, read.readAnimations(source.gameAction));
  add(CinematicActionTimeLine, read.readActions(source.gameAction));
  if (actor.getDrawablePolygon()) {
    add(UVCinematicTimeLine, read.readTextureKeys(source));
    add(VertexCinematicTimeLine, read.readVertexKeys(source));
  } else if (source.UVS.length + source.Vertices.length > 0) {
    report(`FACES NOT FOUND FOR actor ${actor.name}`);
  }
  add(ScaleCinematicTimeLine, read.readScales(source.Scale, source.setup));
  add(ColorCinematicTimeLine, read.readColors(source.color));
  add(AudioCinematicTimeline, read.readSounds(source.sound));
  return new EntityTimeLineManager(cinematic, timelines, read.readTextureSpan(source));
}

function report(message: string): void {
  Debug.reportGameError(message, ReportKind.DIALOG);
}
