import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { AudioLevels } from "../../platform/sound/AudioLevels.ts";
import { hasAudio } from "../../platform/sound/audioAddress.ts";
import { Sound } from "../../platform/sound/Sound.ts";
import { skeletonHost } from "../../skeletal/SkeletonHost.ts";
import { ShellHooks } from "../ShellHooks.ts";

/** The click of every button. */
export const SOUND_CLICK = 157;
const SOUND_INCREMENTING = 367;

const guiSounds: readonly (readonly [id: number, path: string])[] = [
  [152, "audio/gui/insufficient.ogg"],
  [153, "audio/gui/itemBought.ogg"],
  [156, "audio/gui/buttonBackward.ogg"],
  [SOUND_CLICK, "audio/gui/buttonForward.ogg"],
  [380, "audio/gui/popUp.ogg"],
];

const kartSounds: readonly (readonly [id: number, path: string])[] = [
  [381, "audio/sounds/bombExplosion1.ogg"],
  [382, "audio/sounds/bombExplosion2.ogg"],
  [383, "audio/sounds/bombExplosion3.ogg"],
  [384, "audio/sounds/bombExplosion4.ogg"],
  [385, "audio/sounds/collision1.ogg"],
  [386, "audio/sounds/collision2.ogg"],
  [387, "audio/sounds/shoot1.ogg"],
  [388, "audio/sounds/shoot2.ogg"],
  [389, "audio/sounds/powerupRecieved.ogg"],
  [390, "audio/sounds/coinCollected.ogg"],
  [391, "audio/sounds/drop.ogg"],
  [392, "audio/sounds/go.ogg"],
  [393, "audio/sounds/spikeCollision.ogg"],
  [394, "audio/sounds/finalLap.ogg"],
  [395, "audio/sounds/ohyeah.ogg"],
  [396, "audio/sounds/nice.ogg"],
  [397, "audio/sounds/great.ogg"],
  [398, "audio/sounds/carLoop.ogg"],
  [399, "audio/sounds/levelclearscreen.ogg"],
  [400, "audio/surrounding/nitroLooped.ogg"],
];

/** Every sound effect of the game, by number. Numbers with the same file share one sound. */
export class SoundRegistry {
  private static readonly byId = new Map<number, Sound>();
  private static readonly byPath = new Map<string, Sound>();

  /** A number that is given again plays its new file from then on; without a file it is silent. */
  static registerSound(id: number, path: string): void {
    const file = normalizeSoundPath(path);
    if (!hasAudio(file)) {
      SoundRegistry.byId.delete(id);
      return;
    }
    let sound = SoundRegistry.byPath.get(file);
    if (!sound) {
      sound = new Sound(file);
      SoundRegistry.byPath.set(file, sound);
    }
    SoundRegistry.byId.set(id, sound);
  }

  static registerGuiSounds(): void {
    for (const [id, path] of guiSounds) SoundRegistry.registerSound(id, path);
  }

  static registerKartSounds(): void {
    for (const [id, path] of kartSounds) SoundRegistry.registerSound(id, path);
  }

  /** Returns the instance that now sounds, or -1. */
  static playSound(id: number, loop = false): number {
    return SoundRegistry.playSoundVolume(id, 1, loop);
  }

  static playSoundVolume(id: number, volume: number, loop: boolean): number {
    if (AudioLevels.effectsLevel === 0 || ShellHooks.isLoadingLevel()) return -1;
    return SoundRegistry.byId.get(id)?.play(volume, loop) ?? -1;
  }

  /** A silent sound only needs an instance when it goes on and may grow louder. */
  static playSoundIfAudible(id: number, volume: number, loop: boolean): number {
    return volume === 0 && !loop ? -1 : SoundRegistry.playSoundVolume(id, volume, loop);
  }

  static isPlaying(id: number, instance: number): boolean {
    return SoundRegistry.byId.get(id)?.isPlaying(instance) ?? false;
  }

  /** -1 stops all instances. */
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

  /** For the button that silences everything: its own click rings out. */
  static stopAllButClick(): void {
    const click = SoundRegistry.byId.get(SOUND_CLICK);
    for (const sound of SoundRegistry.byPath.values()) if (sound !== click) sound.stopAll();
  }

  static pauseAll(): void {
    for (const sound of SoundRegistry.byPath.values()) sound.pauseAll();
  }

  static resumeAll(): void {
    for (const sound of SoundRegistry.byPath.values()) sound.resumeAll();
  }

  /** Frees the files. The next view registers what it needs. */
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
