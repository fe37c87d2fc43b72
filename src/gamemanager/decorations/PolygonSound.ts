import { cutInteger, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { ObjectSound } from "../entity/ObjectSound.ts";
import { Timer } from "../Timer.ts";

export const polygonSoundSettings = new Settings({
  soundPath: optional(text, null),
  /** When the sound starts and stops: at "enterScreen" or "exitScreen", or else by a switch. */
  soundPlayType: optional(text, "switch"),
  soundStopType: optional(text, "switch"),
  soundLoopCount: optional(cutInteger, 1),
  soundVolume: optional(float, 1),
  /** In seconds. */
  soundPlayDelayTime: optional(float, 0),
});

/** The sound of a moving polygon. It can start when the polygon comes on the screen and stop when it leaves. */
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

  /** Returns null for a polygon without a sound. */
  static of(record: EntityMapInfo): PolygonSound | null {
    const { soundPath, ...settings } = record.read(polygonSoundSettings);
    return soundPath === null ? null : new PolygonSound(soundPath, settings);
  }

  /** Starts the sound, after its delay if it has one. */
  start(volumeScale: number): void {
    if (this.delay) this.delay.activate();
    else this.sound.start(volumeScale);
  }

  stop(): void {
    this.sound.stop();
    this.delay?.deactivate();
  }

  /** Stops the sound until the polygon is near again. */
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
