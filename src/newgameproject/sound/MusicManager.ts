import { Utility } from "../../gamemanager/Utility.ts";
import { attempt } from "../../platform/attempt.ts";
import { Music } from "../../platform/sound/Music.ts";

const MENU_MUSIC = "audio/music/menuMusic.ogg";
const MENU_VOLUME = 0.6;
const FADE_STEP = 0.01;
const BACKGROUND_VOLUME = 0.25;

type FadeEnd = "none" | "stop" | "pause" | "switch";

/** Plays one track of background music, and fades it in and out. */
export class MusicManager {
  /** The last track that was started. It may be paused or stopped. */
  static currentTrack: Music | null = null;
  private static isPausedByPage = false;
  private static isHeld = false;
  private static isFading = false;
  private static fadeTarget = 0;
  private static fadeStep = FADE_STEP;
  private static fadeEnd: FadeEnd = "none";
  private static pending: { readonly volume: number; readonly path: string; readonly loops: number } | null =
    null;

  /** Starts a track. With a loop count of -1, it repeats forever. */
  static playMusic(volume: number, path: string, loops: number): void {
    MusicManager.replaceTrack(volume, path, loops);
    MusicManager.currentTrack?.playIfNotPlaying();
  }

  static playWithFadeIn(volume: number, path: string, loops: number): void {
    MusicManager.replaceTrack(volume, path, loops);
    MusicManager.fadeInCurrent();
  }

  /** Makes the menu music the current track, but doesn't start it. */
  static playMenuMusic(): void {
    MusicManager.replaceTrack(MENU_VOLUME, MENU_MUSIC, -1);
  }

  static get hasMenuMusic(): boolean {
    return MusicManager.currentTrack?.path.includes("menu") ?? false;
  }

  /** Lets the menu music play on from menu to menu. Any other music is replaced by it. */
  static keepMenuMusic(): void {
    // The menu music may be silent because its file failed to load.
    if (MusicManager.hasMenuMusic) MusicManager.currentTrack?.playIfNotPlaying();
    else MusicManager.playMusic(1, MENU_MUSIC, -1);
  }

  static fadeInCurrent(): void {
    const track = MusicManager.currentTrack;
    if (!track) return;
    track.setVolume(0);
    MusicManager.fadeTo(track.initialVolume, "none");
    track.playIfNotPlaying();
  }

  static resumeWithFadeIn(): void {
    MusicManager.fadeInCurrent();
  }

  static fadeOutAndPause(): void {
    MusicManager.fadeTo(0, "pause");
  }

  static fadeOutAndStop(): void {
    MusicManager.fadeTo(0, "stop");
  }

  /** Turns the music down while a fanfare plays, because the two tunes don't fit together. */
  static fadeBehind(): void {
    MusicManager.fadeTo(BACKGROUND_VOLUME, "none", 3 * FADE_STEP);
  }

  /** Changes to another track. If one is playing, it fades out first. */
  static changeTo(volume: number, path: string, loops: number): void {
    if (MusicManager.isPlaying()) MusicManager.fadeOutAndSwitch(volume, path, loops);
    else MusicManager.playWithFadeIn(volume, path, loops);
  }

  static fadeOutAndSwitch(volume: number, path: string, loops: number): void {
    MusicManager.pending = { volume, path, loops };
    MusicManager.fadeTo(0, "switch");
  }

  static stopAndDispose(): void {
    attempt("MusicManager->stopAndDispose", () => {
      MusicManager.currentTrack?.stop();
      MusicManager.currentTrack?.dispose();
      MusicManager.currentTrack = null;
    });
  }

  static isPlaying(): boolean {
    return MusicManager.currentTrack?.audio?.isPlaying() ?? false;
  }

  /** Applies the game's volume again after it has changed. */
  static refreshVolume(): void {
    const track = MusicManager.currentTrack;
    track?.setVolume(track.volume);
  }

  /** Pauses the track until `resumeTrack`. A track that wasn't playing before stays silent after it. */
  static pauseTrack(): void {
    MusicManager.isPausedByPage = MusicManager.isPlaying();
    MusicManager.currentTrack?.audio?.pause();
  }

  static resumeTrack(): void {
    if (MusicManager.isPausedByPage) MusicManager.currentTrack?.play();
    MusicManager.isPausedByPage = false;
  }

  /**
   * Pauses the track and its fade while the game stands still. Otherwise, the fade would end and start the next track.
   */
  static hold(): void {
    MusicManager.isHeld = true;
    MusicManager.currentTrack?.audio?.pause();
  }

  static letGo(): void {
    MusicManager.isHeld = false;
    MusicManager.currentTrack?.play();
  }

  static reset(): void {
    MusicManager.stopAndDispose();
    MusicManager.isHeld = false;
    MusicManager.isFading = false;
    MusicManager.pending = null;
  }

  /** One step of the fade. Called in each step of the game. */
  static updateFade(): void {
    const track = MusicManager.currentTrack;
    if (!MusicManager.isFading || MusicManager.isHeld || !track) return;
    track.setVolume(Utility.moveTowards(track.volume, MusicManager.fadeTarget, MusicManager.fadeStep));
    if (track.volume === MusicManager.fadeTarget) MusicManager.endFade(track);
  }

  private static endFade(track: Music) {
    const end = MusicManager.fadeEnd;
    const next = MusicManager.pending;
    MusicManager.isFading = false;
    if (end === "pause") track.audio?.pause();
    if (end === "stop") track.stop();
    if (end !== "switch" || !next) return;
    MusicManager.pending = null;
    MusicManager.playWithFadeIn(next.volume, next.path, next.loops);
  }

  private static fadeTo(volume: number, end: FadeEnd, step = FADE_STEP) {
    MusicManager.fadeTarget = volume;
    MusicManager.fadeStep = step;
    MusicManager.fadeEnd = end;
    MusicManager.isFading = true;
  }

  private static replaceTrack(volume: number, path: string, loops: number) {
    MusicManager.stopAndDispose();
    // Stop the fade, or it would go on with the new track.
    MusicManager.isFading = false;
    MusicManager.currentTrack = new Music(volume, path, loops);
  }
}
