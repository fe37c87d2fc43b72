import { Debug } from "../../platform/Debug.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { AudioLevels } from "../../platform/sound/AudioLevels.ts";
import { hasAudio } from "../../platform/sound/audioAddress.ts";
import { Sound } from "../../platform/sound/Sound.ts";
import { skeletonHost } from "../../skeletal/SkeletonHost.ts";
import { ShellHooks } from "../ShellHooks.ts";

const SOUND_INCREMENTING = 367;

/** All sound effects of the game, by id. Ids with the same file share one sound. */
export class SoundRegistry {
  /** Null for an id whose file is missing. */
  private static readonly byId = new Map<number, Sound | null>();
  private static readonly byPath = new Map<string, Sound>();

  /**
   * Gives an id its file. If the id had another file before, it plays the new one from now on. Without a file, it is
   * silent.
   */
  static registerSound(id: number, path: string): void {
    const file = normalizeSoundPath(path);
    if (!hasAudio(file)) {
      SoundRegistry.byId.set(id, null);
      Debug.noteMissing("file", file, `sound ${id}`);
      return;
    }
    let sound = SoundRegistry.byPath.get(file);
    if (!sound) {
      sound = new Sound(file);
      SoundRegistry.byPath.set(file, sound);
    }
    SoundRegistry.byId.set(id, sound);
  }

  /** Returns the instance that plays now, or -1 if there is none. */
  static playSound(id: number, loop = false): number {
    return SoundRegistry.playSoundVolume(id, 1, loop);
  }

  static playSoundVolume(id: number, volume: number, loop: boolean): number {
    if (AudioLevels.effectsLevel === 0 || ShellHooks.isLoadingLevel()) return -1;
    const sound = SoundRegistry.byId.get(id);
    if (sound === undefined) Debug.noteMissing("sound", id, "nothing registered it");
    return sound?.play(volume, loop) ?? -1;
  }

  /**
   * Plays a sound, unless it is silent and plays only once. A silent loop is started, because it may get louder later.
   */
  static playSoundIfAudible(id: number, volume: number, loop: boolean): number {
    return volume === 0 && !loop ? -1 : SoundRegistry.playSoundVolume(id, volume, loop);
  }

  static isPlaying(id: number, instance: number): boolean {
    return SoundRegistry.byId.get(id)?.isPlaying(instance) ?? false;
  }

  /** Stops one instance of a sound, or all of them with -1. */
  static stopSound(id: number, instance: number): void {
    SoundRegistry.byId.get(id)?.stop(instance);
  }

  static stopIncrementingSound(): void {
    SoundRegistry.stopSound(SOUND_INCREMENTING, -1);
  }

  static getSound(id: number): Sound | null {
    return SoundRegistry.byId.get(id) ?? null;
  }

  static stopAll(): void {
    for (const sound of SoundRegistry.byPath.values()) sound.stopAll();
  }

  static stopAllBut(id: number): void {
    const kept = SoundRegistry.byId.get(id);
    for (const sound of SoundRegistry.byPath.values()) if (sound !== kept) sound.stopAll();
  }

  static pauseAll(): void {
    for (const sound of SoundRegistry.byPath.values()) sound.pauseAll();
  }

  static resumeAll(): void {
    for (const sound of SoundRegistry.byPath.values()) sound.resumeAll();
  }

  /** Releases all sounds. The next view registers those that it needs. */
  static disposeAll(): void {
    for (const sound of SoundRegistry.byPath.values()) sound.dispose();
    SoundRegistry.byPath.clear();
    SoundRegistry.byId.clear();
  }
}

function normalizeSoundPath(path: string): string {
  const clean = path.replaceAll("\\", "/").replace(/^\/|\/$/g, "");
  return clean.includes(".ogg") ? clean : `${clean}.ogg`;
}

skeletonHost.sounds = SoundRegistry;
registerStatics({ name: "SoundRegistry", phase: "game", place: 4, _initStatic: SoundRegistry.disposeAll });
