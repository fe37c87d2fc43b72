import { PlatformService } from "../../platform/page/PlatformService.ts";
import { skeletonHost } from "../../skeletal/SkeletonHost.ts";

const NONE = -1;
const ENDLESS = -1;

/** A sound of an object in a level. Its volume follows the object's volume. */
export class ObjectSound {
  private readonly id: number;
  private readonly isEndless: boolean;
  private instance = NONE;
  private loudness = 0;
  /**
   * True while an endless sound should play. It then starts again after each interruption, such as a pause of the game.
   */
  private goesOn = false;

  constructor(
    path: string,
    private readonly volume: number,
    loopCount: number,
  ) {
    this.id = PlatformService.getAnimID(path);
    this.isEndless = loopCount === ENDLESS;
    skeletonHost.sounds?.registerSound(this.id, path);
  }

  start(volumeScale: number): void {
    this.goesOn = this.isEndless;
    if (!this.isPlaying()) this.play(this.volume * volumeScale);
  }

  private play(loudness: number): void {
    this.loudness = loudness;
    if (loudness <= 0) return;
    this.instance = skeletonHost.sounds?.playSoundIfAudible(this.id, loudness, this.isEndless) ?? NONE;
  }

  private isPlaying(): boolean {
    return this.instance !== NONE && (skeletonHost.sounds?.isPlaying(this.id, this.instance) ?? false);
  }

  stop(): void {
    this.goesOn = false;
    this.silence();
  }

  /**
   * Stops the sound because its object is far away or its cinematic has ended. An endless sound starts again at the
   * next update.
   */
  silence(): void {
    if (this.isPlaying()) skeletonHost.sounds?.stopSound(this.id, this.instance);
    this.instance = NONE;
  }

  /** Call this once a step. */
  update(volumeScale: number): void {
    const loudness = this.volume * volumeScale;
    if (!this.isPlaying()) {
      if (this.goesOn) this.play(loudness);
    } else if (loudness !== this.loudness) {
      this.loudness = loudness;
      if (loudness > 0) skeletonHost.sounds?.getSound(this.id)?.setVolume(this.instance, loudness);
      else this.silence();
    }
  }
}
