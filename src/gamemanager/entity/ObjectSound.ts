import { PlatformService } from "../../platform/page/PlatformService.ts";
import { skeletonHost } from "../../skeletal/SkeletonHost.ts";

const NONE = -1;
const ENDLESS = -1;

/** What an object of a level sounds like, as loud as the object is at that time. */
export class ObjectSound {
  private readonly id: number;
  private readonly isEndless: boolean;
  private instance = NONE;
  private loudness = 0;
  /** An endless sound comes back after every silence, such as a pause of the game, until it is told to stop. */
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

  /** Until the next update, if the sound is endless: its object is far away, or its scene is over. */
  silence(): void {
    if (this.isPlaying()) skeletonHost.sounds?.stopSound(this.id, this.instance);
    this.instance = NONE;
  }

  /** Once a step. */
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
