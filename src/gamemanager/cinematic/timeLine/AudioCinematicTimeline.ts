/*
 * Starts and stops an actor's sounds as the cinematic passes their keys, and follows changes of
 * the actor's volume in between. The playing sounds are kept per actor in one map that all these
 * timelines share, so one timeline can stop or adjust what another has started. Within the map, an
 * actor has at most one entry for each sound id.
 */
import { skeletonHost } from "../../../skeletal/SkeletonHost.ts";
import type { Entity } from "../../entity/Entity.ts";
import type { KeyFrame } from "./CinematicTimeLine.ts";
import { EventTimeLine } from "./EventTimeLine.ts";

export interface SoundKey extends KeyFrame {
  readonly soundAction: string;
  readonly soundId: number;
  readonly volume: number;
  readonly isLooping: boolean;
}

interface PlayingSound {
  readonly soundId: number;
  readonly instance: number;
  readonly volume: number;
}

/** The sounds that play for each actor, whichever cinematic has started them. */
const cinematicSounds = new WeakMap<Entity, Map<number, PlayingSound>>();

/** Plays sounds for an actor, at the actor's volume. */
export class AudioCinematicTimeline extends EventTimeLine<SoundKey> {
  private volumeScale = 1;

  protected override applyToEntity(actor: Entity, key: SoundKey): void {
    if (key.soundAction === "play") play(actor, key);
    if (key.soundAction === "stop") stop(actor, key.soundId);
    if (key.soundAction === "STOPALLSOUNDS") this.cinematicEnded(actor);
  }

  override advance(actor: Entity, from: number, to: number): void {
    super.advance(actor, from, to);
    // Keys that have just run already used the current volume, so only a change since the last
    // step needs work.
    if (actor.volumeScale === this.volumeScale) return;
    this.volumeScale = actor.volumeScale;
    for (const { soundId, instance, volume } of cinematicSounds.get(actor)?.values() ?? []) {
      // Deleting an entry while the loop runs is fine, since a Map iterator copes with it.
      if (volume * actor.volumeScale <= 0) stop(actor, soundId);
      else skeletonHost.sounds?.getSound(soundId)?.setVolume(instance, volume * actor.volumeScale);
    }
  }

  override cinematicEnded(actor: Entity): void {
    for (const soundId of cinematicSounds.get(actor)?.keys() ?? []) stop(actor, soundId);
  }
}

function play(actor: Entity, { soundId, volume, isLooping }: SoundKey): void {
  const { sounds } = skeletonHost;
  const playing = cinematicSounds.get(actor) ?? new Map<number, PlayingSound>();
  cinematicSounds.set(actor, playing);
  const known = playing.get(soundId);
  if (!sounds || volume * actor.volumeScale <= 0) return;
  // A sound that is still running isn't started a second time; one that has run out is played
  // again and gets a new instance.
  if (known && sounds.isPlaying(soundId, known.instance)) return;
  const instance = sounds.playSoundIfAudible(soundId, volume * actor.volumeScale, isLooping);
  // An instance of -1 means that nothing was started, so there is nothing to stop later.
  if (instance !== -1) playing.set(soundId, { soundId, instance, volume });
}

function stop(actor: Entity, soundId: number): void {
  const playing = cinematicSounds.get(actor);
  const sound = playing?.get(soundId);
  if (!sound) return;
  skeletonHost.sounds?.stopSound(soundId, sound.instance);
  playing?.delete(soundId);
}
