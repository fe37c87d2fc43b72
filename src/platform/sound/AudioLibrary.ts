import { Debug } from "../Debug.ts";
import { FileFetcher } from "../files/FileFetcher.ts";
import { type SoundRange, soundRange } from "./soundRange.ts";

export interface DecodedSound extends SoundRange {
  readonly buffer: AudioBuffer;
}

/**
 * The rate at which sounds are stored. At any other rate, the browser would convert them, and players would hear where
 * a repeated sound begins again.
 */
const SAMPLE_RATE = 44100;
/** Longer sounds are music. They aren't kept after their end, because they would fill a phone's memory. */
const LONGEST_KEPT_SECONDS = 20;

/**
 * The page's audio, with one context and one master volume. Browsers allow sound only after the player has touched the
 * page or pressed a key. Until then repeated sounds wait, and then start from their beginning. A hidden page is silent,
 * and its sounds go on where they were when it is shown again.
 */
export class AudioLibrary {
  private static context: AudioContext | null = null;
  private static master: GainNode | null = null;
  private static hasGesture = false;
  private static hasFailed = false;
  private static readonly files = new Map<string, Promise<DecodedSound | null>>();

  /** Opens the audio. Returns null if the browser has none. */
  static open(): AudioContext | null {
    if (AudioLibrary.context || AudioLibrary.hasFailed || typeof AudioContext === "undefined") {
      return AudioLibrary.context;
    }
    try {
      const context = new AudioContext({ sampleRate: SAMPLE_RATE });
      AudioLibrary.master = context.createGain();
      AudioLibrary.master.connect(context.destination);
      AudioLibrary.context = context;
      for (const gesture of ["pointerdown", "pointerup", "touchend", "keydown"]) {
        window.addEventListener(gesture, AudioLibrary.onGesture, { capture: true, passive: true });
      }
      document.addEventListener("visibilitychange", AudioLibrary.followVisibility);
      if (document.hidden) AudioLibrary.followVisibility();
    } catch (failure) {
      AudioLibrary.hasFailed = true;
      Debug.printException("AudioLibrary: the game stays silent", failure);
    }
    return AudioLibrary.context;
  }

  /** The node to which every sound is connected. */
  static get output(): AudioNode | null {
    return AudioLibrary.master;
  }

  /** True if a sound that starts now can be heard at once. */
  static get isAwake(): boolean {
    return AudioLibrary.context?.state === "running" || AudioLibrary.hasGesture;
  }

  /** Switches the master volume off or on. Sounds go on playing. */
  static mute(isMuted: boolean): void {
    AudioLibrary.open();
    if (AudioLibrary.master) AudioLibrary.master.gain.value = isMuted ? 0 : 1;
  }

  /** "suspended", "running", "interrupted" or "closed". */
  static get state(): string {
    return AudioLibrary.context?.state ?? "closed";
  }

  /**
   * Asks the browser to play sound again, even if the state says "running", because the pause of a hidden page may only
   * be about to begin.
   */
  static resume(): void {
    if (!document.hidden) ignoreRefusal(AudioLibrary.context?.resume());
  }

  /**
   * Loads a sound. Each file is fetched and decoded once. Returns null if that fails; the next call then tries again.
   */
  static load(address: string): Promise<DecodedSound | null> {
    const known = AudioLibrary.files.get(address);
    if (known) return known;
    const context = AudioLibrary.open();
    if (!context) return Promise.resolve(null);
    const loading = fetchSound(address, context).catch((failure) => {
      AudioLibrary.files.delete(address);
      Debug.printException(`AudioLibrary->${address}`, failure);
      return null;
    });
    AudioLibrary.files.set(address, loading);
    return loading;
  }

  /** Call this when one user has gone. Music is then forgotten. */
  static release(address: string, sound: DecodedSound): void {
    if (sound.end - sound.start > LONGEST_KEPT_SECONDS) AudioLibrary.files.delete(address);
  }

  private static readonly onGesture = (): void => {
    AudioLibrary.hasGesture = true;
    if (AudioLibrary.state !== "running") AudioLibrary.resume();
  };

  private static readonly followVisibility = (): void => {
    if (document.hidden) ignoreRefusal(AudioLibrary.context?.suspend());
    else AudioLibrary.resume();
  };
}

function fetchSound(address: string, context: AudioContext): Promise<DecodedSound> {
  return FileFetcher.fetch(address, async (file) => {
    // Copy the header first, because decoding takes the file's memory away.
    const header = new DataView(file.slice(0, 100));
    const buffer = await context.decodeAudioData(file);
    return { buffer, ...soundRange(header, buffer.duration) };
  });
}

/** Ignores the browser's refusal before the first touch or key, because the next one asks again. */
function ignoreRefusal(request: Promise<void> | undefined): void {
  request?.catch(() => {});
}
