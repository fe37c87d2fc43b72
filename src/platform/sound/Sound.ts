import { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import { SmallSet } from "../collections/SmallSet.ts";
import { Debug } from "../Debug.ts";
import { Clock } from "../loop/Clock.ts";
import { registerStatics } from "../StaticLifecycle.ts";
import { AudioLevels } from "./AudioLevels.ts";
import { audioAddress } from "./audioAddress.ts";
import { SoundHTML } from "./SoundHTML.ts";

const MOST_STARTS_PER_PHASE = 2;
const PHASES = 3;
const TICKS_PER_CHECK = 8;
const RING_SIZE = 100;

/** Shows developers which sounds play. */
interface SoundDisplay {
  addSoundAttribute(name: string, value: string): void;
  removeSoundAttribute(name: string): void;
}

/** The time at which an instance that doesn't repeat ends. */
class SoundTime {
  sound: Sound | null = null;
  endTime = -1;
  instanceId = -1;

  toString(): string {
    return ` Sound = ${this.sound} endTime ${this.endTime}`;
  }
}

/** One sound effect. It can play several times at once. */
export class Sound {
  static display: SoundDisplay | null = null;
  private static soundPhase = 1;
  private static tickCount = 0;
  private static ringIndex = 0;
  private static readonly ring = Array.from({ length: RING_SIZE }, () => new SoundTime());

  readonly path: string;
  audio: SoundHTML | null;
  /** Volume factors of single instances. The factor is 1 for an instance without one. */
  readonly baseVolumes = new DictionaryKeyValue<number, number>();
  paused = false;
  private pausedAt = 0;
  private startPhase = 0;
  /** The instances that count as playing. */
  private readonly playingIds = new SmallSet<number>();
  /**
   * The instances that started in this phase. They are limited, so that many hits at once don't pile up the same
   * effect.
   */
  private readonly startedIds = new SmallSet<number>();

  constructor(path: string) {
    this.path = path.replace(/^\//, "");
    this.audio = new SoundHTML(audioAddress(this.path));
  }

  /** Starts the effect. Returns the id of the new instance, or -1 if it can't or may not start. */
  play(volume: number, loop: boolean): number {
    if (Sound.soundPhase !== this.startPhase) this.startedIds.clear();
    if (this.startedIds.size >= MOST_STARTS_PER_PHASE) return -1;
    if (!this.audio || AudioLevels.effectsLevel === 0 || AudioLevels.soundsBlocked) return -1;
    const id = this.audio.play(this.loudness(-1, volume), loop);
    if (id === -1) return -1;
    if (!loop) Sound.remember(this, id, Clock.steady() + this.audio.duration);
    Sound.display?.addSoundAttribute(`${id} ${this.path}`, loop ? "looping" : "once");
    this.playingIds.add(id);
    this.startedIds.add(id);
    this.startPhase = Sound.soundPhase;
    return id;
  }

  setVolume(instanceId: number, volume: number): void {
    this.audio?.setVolume(instanceId, this.loudness(instanceId, volume));
  }

  isPlaying(instanceId: number): boolean {
    return this.playingIds.has(instanceId);
  }

  /** Stops one instance, or all of them for -1. */
  stop(instanceId: number): void {
    if (instanceId === -1) {
      this.stopAll();
      return;
    }
    this.instanceFinished(instanceId);
    this.audio?.stop(instanceId);
  }

  stopAll(): void {
    if (!this.audio) return;
    for (const id of this.playingIds.toArray()) this.instanceFinished(id);
    this.audio.stopAll();
  }

  pauseAll(): void {
    if (!this.paused) this.pausedAt = Clock.steady();
    this.paused = true;
    for (const id of this.playingIds.toArray()) this.audio?.pause(id);
  }

  /** Lets all instances go on where they were paused. They end later by the length of the pause. */
  resumeAll(): void {
    const pause = this.paused ? Clock.steady() - this.pausedAt : 0;
    this.paused = false;
    for (const record of Sound.ring) if (record.sound === this) record.endTime += pause;
    for (const id of this.playingIds.toArray()) this.audio?.resume(id);
  }

  dispose(): boolean {
    try {
      this.stopAll();
      this.audio?.unload();
    } catch (failure) {
      Debug.printException(`Sound->${this.path}`, failure);
    }
    this.audio = null;
    return true;
  }

  instanceFinished(instanceId: number): void {
    this.playingIds.delete(instanceId);
    this.startedIds.delete(instanceId);
    this.baseVolumes.remove(instanceId);
    Sound.display?.removeSoundAttribute(`${instanceId} ${this.path}`);
  }

  private loudness(instanceId: number, volume: number): number {
    const base = this.baseVolumes.getOrDefault(instanceId, 1);
    return volume * base * AudioLevels.audioFactor * AudioLevels.effectsLevel;
  }

  static _initStatic(): void {
    for (const record of Sound.ring) Sound.forget(record);
    Sound.ringIndex = 0;
  }

  /** Ends effects that have played to their end. Runs once for every view that is updated. */
  static update(): void {
    Sound.soundPhase = (Sound.soundPhase % PHASES) + 1;
    Sound.tickCount = (Sound.tickCount + 1) % TICKS_PER_CHECK;
    if (Sound.tickCount === 0) Sound.finishEnded();
  }

  private static finishEnded(): void {
    const now = Clock.steady();
    for (let index = 0; index < RING_SIZE; index++) {
      const record = Sound.ring[index];
      if (!record?.sound || record.sound.paused || record.endTime >= now) continue;
      record.sound.instanceFinished(record.instanceId);
      Sound.forget(record);
    }
  }

  private static remember(sound: Sound, instanceId: number, endTime: number): void {
    const record = Sound.ring[Sound.ringIndex];
    Sound.ringIndex = (Sound.ringIndex + 1) % RING_SIZE;
    if (!record) return;
    record.sound = sound;
    record.instanceId = instanceId;
    record.endTime = endTime;
  }

  private static forget(record: SoundTime): void {
    record.sound = null;
    record.endTime = -1;
    record.instanceId = -1;
  }
}

registerStatics({ name: "Sound", phase: "start", place: 14, _initStatic: Sound._initStatic });
