import { cutInteger, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { ObjectSound } from "../entity/ObjectSound.ts";
import { Timer } from "../Timer.ts";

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

/** The sound of a moving polygon: it may begin and end with the polygon's way over the screen. */
export class PolygonSound {
  private readonly sound: ObjectSound;
  private readonly delay: Timer | null;
  private isOnScreen = false;

  private constructor(
    path: string,
    private readonly settings: Readonly<Record<"soundPlayType" | "soundStopType", string>> &
      Readonly<Record<"soundLoopCount" | "soundVolume" | "soundPlayDelayTime", number>>,
  ) {
    this.sound = new ObjectSound(path, settings.soundVolume, settings.soundLoopCount);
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
    else this.sound.start(volumeScale);
  }

  stop(): void {
    this.sound.stop();
    this.delay?.deactivate();
  }

  /** Until the polygon is near again. */
  silence(): void {
    this.sound.silence();
  }

  update(volumeScale: number, timeScale: number, isOnScreen: boolean): void {
    if (this.delay?.update(timeScale)) {
      this.delay.deactivate();
      this.sound.start(volumeScale);
    }
    this.sound.update(volumeScale);
    if (isOnScreen === this.isOnScreen) return;
    this.isOnScreen = isOnScreen;
    if (isOnScreen && this.settings.soundPlayType === "enterScreen") this.start(volumeScale);
    if (!isOnScreen && this.settings.soundStopType === "exitScreen") this.stop();
  }
}
