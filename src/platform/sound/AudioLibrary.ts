import { Debug } from "../Debug.ts";
import { FileFetcher } from "../files/FileFetcher.ts";
import { type SoundRange, soundRange } from "./soundRange.ts";

export interface DecodedSound extends SoundRange {
  readonly buffer: AudioBuffer;
}

/** The rate that sounds are stored in: played at any other, loops would be resampled and their seams heard. */
const SAMPLE_RATE = 44100;
/** Longer ones are music: they would fill a phone's memory, so nobody keeps them when they end. */
const LONGEST_KEPT_SECONDS = 20;

/**
 * The page's audio: one context and one master volume. Browsers let a page sound only after the player touched it
 * or pressed a key; until then endless sounds wait, and then start from their beginning. A hidden page is silent,
 * and all sounds go on where they were when it is shown again.
 */
export class AudioLibrary {
  private static context: AudioContext | null = null;
  private static master: GainNode | null = null;
  private static hasGesture = false;
  private static hasFailed = false;
  private static readonly files = new Map<string, Promise<DecodedSound | null>>();

  /** Null where the browser has no audio. */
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

  /** Where every sound goes. */
  static get output(): AudioNode | null {
    return AudioLibrary.master;
  }

  /** Whether a sound that starts now is heard now. */
  static get isAwake(): boolean {
    return AudioLibrary.context?.state === "running" || AudioLibrary.hasGesture;
  }

  /** Silences everything, and what plays plays on. */
  static mute(isMuted: boolean): void {
    AudioLibrary.open();
    if (AudioLibrary.master) AudioLibrary.master.gain.value = isMuted ? 0 : 1;
  }

  /** "suspended", "running", "interrupted" or "closed". */
  static get state(): string {
    return AudioLibrary.context?.state ?? "closed";
  }

  /** Asks even when the state says "running": the silence of a hidden page may still be on its way. */
  static resume(): void {
    if (!document.hidden) ignoreRefusal(AudioLibrary.context?.resume());
  }

  /** Every file is fetched and decoded once. Null when that fails; the next request tries again. */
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

  /** Nobody plays this sound any more. */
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
    // Decoding takes the file's memory away.
    const header = new DataView(file.slice(0, 100));
    const buffer = await context.decodeAudioData(file);
    return { buffer, ...soundRange(header, buffer.duration) };
  });
}

/** Before the first gesture the browser may refuse; the next gesture asks again. */
function ignoreRefusal(request: Promise<void> | undefined): void {
  request?.catch(() => {});
}
