import { SmallSet } from "../collections/SmallSet.ts";
import { AudioLibrary, type DecodedSound } from "./AudioLibrary.ts";

/** Seconds in which a stopped sound fades out. Cut off in mid-swing, it would click. */
const FADE_SECONDS = 0.02;

/**
 * One play of a sound. It has no source while it is paused or its file is loading. Afterwards it is reused for the next
 * play.
 */
class Instance {
  id = -1;
  loops = false;
  volume = 1;
  isPaused = false;
  /** The place in the file at which the source started, and the time when it did. Both are in seconds. */
  offset = 0;
  startedAt = 0;
  source: AudioBufferSourceNode | null = null;
  gain: GainNode | null = null;
  /** The sound that this instance plays. */
  sound: SoundHTML | null = null;
  /** Called when the source has played to its end. */
  readonly end = () => this.sound?.release(this);
}

/** Unused instances of all sounds. */
const spare: Instance[] = [];

/** One sound file. It can play many times at once, and each instance has its own volume, loop and place. */
export class SoundHTML {
  private static lastId = 0;

  private sound: DecodedSound | null = null;
  private isUnloaded = false;
  private readonly instances = new SmallSet<Instance>();

  constructor(readonly address: string) {
    this.load();
  }

  /** The length in milliseconds, or 0 until the file has loaded. */
  get duration(): number {
    return this.sound ? Math.round((this.sound.end - this.sound.start) * 1000) : 0;
  }

  /**
   * Starts the sound. Returns the id of the new instance, or -1. If `canWait` is true, the sound starts late when its
   * file is still loading or the player hasn't touched the page yet. Any other sound is skipped then, because it would
   * come too late.
   */
  play(volume: number, loops: boolean, canWait = loops): number {
    if (!AudioLibrary.open() || this.isUnloaded) return -1;
    // If the download has failed, try it again.
    if (!this.sound) this.load();
    if (!canWait && !(this.sound && AudioLibrary.isAwake)) return -1;
    const instance = spare.pop() ?? new Instance();
    instance.sound = this;
    instance.id = ++SoundHTML.lastId;
    instance.loops = loops;
    instance.volume = volume;
    instance.isPaused = false;
    instance.offset = this.sound?.start ?? 0;
    instance.startedAt = 0;
    this.instances.add(instance);
    if (this.sound) this.start(instance, this.sound);
    return instance.id;
  }

  private find(id: number): Instance | null {
    const { instances } = this;
    for (let place = 0; place < instances.size; place++)
      if (instances.get(place).id === id) return instances.get(place);
    return null;
  }

  /** True if the instance plays. A paused one doesn't count. */
  isPlaying(id: number): boolean {
    return this.find(id)?.isPaused === false;
  }

  setVolume(id: number, volume: number): void {
    const instance = this.find(id);
    if (!instance || instance.volume === volume) return;
    instance.volume = volume;
    if (instance.gain) instance.gain.gain.value = volume;
  }

  pause(id: number): void {
    const instance = this.find(id);
    if (!instance || instance.isPaused) return;
    instance.isPaused = true;
    if (this.sound && instance.source) instance.offset = placeOf(instance, this.sound);
    silence(instance);
  }

  resume(id: number): void {
    const instance = this.find(id);
    if (!instance?.isPaused) return;
    instance.isPaused = false;
    if (this.sound) this.start(instance, this.sound);
  }

  stop(id: number): void {
    const instance = this.find(id);
    if (!instance) return;
    silence(instance);
    this.release(instance);
  }

  release(instance: Instance): void {
    this.instances.delete(instance);
    instance.gain?.disconnect();
    instance.source = null;
    instance.gain = null;
    instance.sound = null;
    spare.push(instance);
  }

  stopAll(): void {
    for (const { id } of this.instances.toArray()) this.stop(id);
  }

  unload(): void {
    this.stopAll();
    this.isUnloaded = true;
    if (this.sound) AudioLibrary.release(this.address, this.sound);
    this.sound = null;
  }

  private async load(): Promise<void> {
    const sound = await AudioLibrary.load(this.address);
    if (this.sound) return;
    if (!sound) {
      // The file can't load, so the instances that wait for it end.
      this.stopAll();
      return;
    }
    if (this.isUnloaded) {
      AudioLibrary.release(this.address, sound);
      return;
    }
    this.sound = sound;
    for (const instance of this.instances.toArray()) {
      instance.offset = sound.start;
      if (!instance.isPaused) this.start(instance, sound);
    }
  }

  private start(instance: Instance, sound: DecodedSound): void {
    const context = AudioLibrary.open();
    if (!context || !AudioLibrary.output) return;
    const source = context.createBufferSource();
    const gain = context.createGain();
    source.buffer = sound.buffer;
    source.connect(gain).connect(AudioLibrary.output);
    gain.gain.value = instance.volume;
    instance.source = source;
    instance.gain = gain;
    instance.startedAt = context.currentTime;
    if (instance.loops) {
      source.loop = true;
      source.loopStart = sound.start;
      source.loopEnd = sound.end;
      source.start(0, instance.offset);
    } else {
      source.start(0, instance.offset, Math.max(0, sound.end - instance.offset));
      source.onended = instance.end;
    }
  }
}

/** Returns the instance's current place in the file, in seconds. */
function placeOf(instance: Instance, sound: DecodedSound): number {
  const now = instance.source?.context.currentTime ?? instance.startedAt;
  const place = instance.offset + now - instance.startedAt;
  return instance.loops ? sound.start + ((place - sound.start) % (sound.end - sound.start)) : place;
}

function silence(instance: Instance): void {
  const { source, gain } = instance;
  instance.source = null;
  instance.gain = null;
  if (!source || !gain) return;
  const now = source.context.currentTime;
  gain.gain.setTargetAtTime(0, now, FADE_SECONDS / 5);
  source.onended = () => gain.disconnect();
  source.stop(now + FADE_SECONDS);
}
