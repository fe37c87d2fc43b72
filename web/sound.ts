import { AudioLibrary } from "../src/platform/sound/AudioLibrary.ts";
import { ask } from "./portico.ts";

const SILENCE_AFTER = 300;
const SOUND_AFTER = 500;

/**
 * The timer of the last change. A new change replaces it, so that quick switching between pages leaves no old one
 * behind.
 */
let pending = 0;

/** Called when the page is hidden or shown. When the time is up, the page's state at that moment decides what to do. */
export function followVisibilitySoon(): void {
  window.clearTimeout(pending);
  pending = window.setTimeout(followVisibility, document.hidden ? SILENCE_AFTER : SOUND_AFTER);
}

function followVisibility(): void {
  if (document.hidden) {
    AudioLibrary.mute(true);
    return;
  }
  ask((portico) => {
    const forced = portico.getSetting?.("ORIENTATION_FORCED");
    if (forced && portico.getOrientation?.().includes(forced)) portico.hideOrientationLock?.();
  });
  if (!isScreenLocked()) AudioLibrary.mute(false);
}

/** Silences the game if the portal has interrupted it. The portal's menu alone doesn't silence it. */
export function silenceWhenAway(): void {
  if (document.hidden || isScreenLocked()) AudioLibrary.mute(true);
}

export function soundWhenBack(): void {
  if (!document.hidden && !isScreenLocked()) AudioLibrary.mute(false);
}

/** Safari stops the sound of a hidden page, and doesn't start it again by itself. */
export function wakeSafari(): void {
  const isSafari = ask((portico) => portico.info?.browser?.name === "Safari");
  if (isSafari && ["suspended", "interrupted"].includes(AudioLibrary.state)) AudioLibrary.resume();
}

/** True if the portal asks the player to turn the device. */
function isScreenLocked(): boolean {
  return ask((portico) => portico.isOrientationLockActive?.()) ?? false;
}
