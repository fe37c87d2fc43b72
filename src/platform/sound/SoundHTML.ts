import { SmallSet } from "../collections/SmallSet.ts";
import { AudioLibrary, type DecodedSound } from "./AudioLibrary.ts";

/** Stopping a wave in mid-swing clicks, so it fades out over this time. */
const FADE_SECONDS = 0.02;

/**
 * One start of a sound. While paused or waiting for its file it has no source. When it is over, it serves the next
 * start.
 */
class Instance {
  id = -1;
  loops = false;
  volume = 1;
  isPaused = false;
  /** Place in the file from which the source started, and the time at which it did, in seconds. */
  offset = 0;
  startedAt = 0;
  source: AudioBufferSourceNode | null = null;
  gain: GainNode | null = null;
  /** Whose start it is. */
  sound: SoundHTML | null = null;
  /** For the source that plays to its end. */
  readonly end = () => this.sound?.release(this);
}

/** Of all sounds. */
const spare: Instance[] = [];

/** One sound file. It can sound many times at once, each instance with its own volume, loop and place. */
export class SoundHTML {
  private static lastId = 0;

  private sound: DecodedSound | null = null;
  private isUnloaded = false;
  private readonly instances = new SmallSet<Instance>();

  constructor(readonly address: string) {
    this.load();
  }

  /** Length in milliseconds, 0 until the file is there. */
  get duration(): number {
    return this.sound ? Math.round((this.sound.end - this.sound.start) * 1000) : 0;
  }

  /**
   * Returns the id of a new instance, or -1. What `canWait` starts late when the file is still on its way or the
   * player hasn't touched the page yet; anything else is not worth hearing then.
   */
  play(volume: number, loops: boolean, canWait = loops): number {
    if (!AudioLibrary.open() || this.isUnloaded) return -1;
    // A download that failed gets another chance.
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

  /** Paused instances count as not playing. */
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
      // What waited for the file has nothing to wait for any more.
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

/** Where in the file the instance is now, in seconds. */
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
