import { AudioLibrary } from "../src/platform/sound/AudioLibrary.ts";
import { ask } from "./portico.ts";

const SILENCE_AFTER = 300;
const SOUND_AFTER = 500;

/** The one change on its way: quick switching between pages must not leave an old one behind. */
let pending = 0;

/** The page was hidden or shown. What to do is decided when the time is up, by how the page is then. */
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

/** The portal interrupts the game. Its menu alone doesn't silence it. */
export function silenceWhenAway(): void {
  if (document.hidden || isScreenLocked()) AudioLibrary.mute(true);
}

export function soundWhenBack(): void {
  if (!document.hidden && !isScreenLocked()) AudioLibrary.mute(false);
}

/** Safari stops the sound of a hidden page and doesn't start it again by itself. */
export function wakeSafari(): void {
  const isSafari = ask((portico) => portico.info?.browser?.name === "Safari");
  if (isSafari && ["suspended", "interrupted"].includes(AudioLibrary.state)) AudioLibrary.resume();
}

/** Whether the portal asks the player to turn the device. */
function isScreenLocked(): boolean {
  return ask((portico) => portico.isOrientationLockActive?.()) ?? false;
}
