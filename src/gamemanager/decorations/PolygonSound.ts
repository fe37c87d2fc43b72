import { cutInteger, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { skeletonHost } from "../../skeletal/SkeletonHost.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { Timer } from "../Timer.ts";

const STEPS_BETWEEN_VOLUMES = 30;
const NONE = -1;
const ENDLESS = -1;

export const polygonSoundSettings = new Settings({
  soundPath: optional(text, null),
  /** "enterScreen" and "exitScreen", or else a switch decides. */
  soundPlayType: optional(text, "switch"),
  soundStopType: optional(text, "switch"),
  soundLoopCount: optional(cutInteger, 1),
  soundVolume: optional(float, 1),
  /** Seconds. */
  soundPlayDelayTime: optional(float, 0),
});

/** The sound of a moving polygon. */
export class PolygonSound {
  private readonly id: number;
  private readonly delay: Timer | null;
  private instance = NONE;
  /** Stopped because it was too far away to be heard. */
  private isSilenced = false;
  private isOnScreen = false;
  private stepsSinceVolume = 0;

  private constructor(
    path: string,
    private readonly settings: Readonly<Record<"soundPlayType" | "soundStopType", string>> &
      Readonly<Record<"soundLoopCount" | "soundVolume" | "soundPlayDelayTime", number>>,
  ) {
    this.id = PlatformService.getAnimID(path);
    skeletonHost.sounds?.registerSound(this.id, path);
    this.delay = settings.soundPlayDelayTime === 0 ? null : new Timer(settings.soundPlayDelayTime);
  }

  /** Null for a polygon without a sound. */
  static of(record: EntityMapInfo): PolygonSound | null {
    const { soundPath, ...settings } = record.read(polygonSoundSettings);
    return soundPath === null ? null : new PolygonSound(soundPath, settings);
  }

  /** After the delay, where there is one. */
  start(volumeScale: number): void {
    if (this.delay) this.delay.activate();
    else this.play(volumeScale);
  }

  private play(volumeScale: number): void {
    const { sounds } = skeletonHost;
    if (!sounds || this.isPlaying()) return;
    const { soundVolume, soundLoopCount } = this.settings;
    this.instance = sounds.playSoundIfAudible(this.id, soundVolume * volumeScale, soundLoopCount === ENDLESS);
  }

  private isPlaying(): boolean {
    return this.instance !== NONE && (skeletonHost.sounds?.isPlaying(this.id, this.instance) ?? false);
  }

  stop(): void {
    if (this.isPlaying()) skeletonHost.sounds?.stopSound(this.id, this.instance);
    this.instance = NONE;
    this.isSilenced = false;
    this.delay?.deactivate();
  }

  /** Until it can be heard again. */
  silence(): void {
    if (!this.isPlaying()) return;
    this.stop();
    this.isSilenced = true;
  }

  update(volumeScale: number, timeScale: number, isOnScreen: boolean): void {
    if (this.delay?.update(timeScale)) {
      this.delay.deactivate();
      this.play(volumeScale);
    }
    if (++this.stepsSinceVolume > STEPS_BETWEEN_VOLUMES) this.refreshVolume(volumeScale);
    if (this.isSilenced && volumeScale > 0 && this.settings.soundLoopCount === ENDLESS) {
      this.isSilenced = false;
      this.start(volumeScale);
    }
    if (isOnScreen === this.isOnScreen) return;
    this.isOnScreen = isOnScreen;
    if (isOnScreen && this.settings.soundPlayType === "enterScreen") this.start(volumeScale);
    if (!isOnScreen && this.settings.soundStopType === "exitScreen") this.stop();
  }

  private refreshVolume(volumeScale: number): void {
    this.stepsSinceVolume = 0;
    if (!this.isPlaying()) return;
    const volume = this.settings.soundVolume * volumeScale;
    if (volume > 0) skeletonHost.sounds?.getSound(this.id)?.setVolume(this.instance, volume);
    else this.silence();
  }
}
