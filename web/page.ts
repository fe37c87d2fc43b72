import { ask, connectPortal } from "./portico.ts";
import { followVisibilitySoon, silenceWhenAway, soundWhenBack, wakeSafari } from "./sound.ts";

// What the page does around the game. It blocks the browser's own reactions and talks to the games portal. Portal and
// game find its functions in `window`.

const state = {
  /** Set by a portal that shows only the loading screen. No level is reported then. */
  isPreLoaderOnly: false,
  isPageLoaded: false,
  isPlaying: 0,
};

const pageFunctions = {
  getPreloaderBaseURL,
  iOS,
  pageLoaded,
  disableAllUserEvents,
  handleMouseDown,
  handleMouseUp,
  handleOrientation,
  levelStartEvent,
  levelCompletionEvent,
  menuHome,
  porticoPause,
  porticoResume,
  porticoDocHidden,
  porticoDocVisible,
  updateTzSize,
  manageAudioContext: wakeSafari,
};

declare global {
  interface Window extends Partial<typeof pageFunctions & typeof state> {}
}

const BLOCKED_EVENTS = [
  ..."click contextmenu dblclick mouseenter mouseleave mousemove mouseover mouseout".split(" "),
  ..."keydown keypress keyup blur change focus focusin focusout input invalid reset search select submit".split(
    " ",
  ),
  ..."drag dragend dragenter dragleave dragover dragstart drop copy cut paste".split(" "),
  ..."mousewheel wheel touchcancel touchmove".split(" "),
];
const FULL_SCREEN_ICON = "plib-overlay-icon-fscreen";

/** Returns the address of the folder that holds "assets/", or "" for the folder of the page itself. */
function getPreloaderBaseURL(): string {
  return document.querySelector<HTMLBaseElement>("head > base")?.href ?? "";
}

function iOS(): boolean {
  // Some tablets claim to be desktop computers, but no such computer can tell several fingers apart.
  const isDisguisedTablet = navigator.userAgent.includes("Macintosh") && navigator.maxTouchPoints > 1;
  return isDisguisedTablet || Boolean(ask((portico) => portico.info?.ios));
}

function pageLoaded(): void {
  window.isPageLoaded = true;
  disableAllUserEvents();
  handleOrientation();
}

/** Stops scrolling, menus and dragged pictures, because all input belongs to the game. */
function disableAllUserEvents(): void {
  for (const type of BLOCKED_EVENTS) {
    document.addEventListener(type, preventDefault, { capture: true, passive: false });
  }
}

function preventDefault(event: Event): void {
  if (event.cancelable && !isForBrowser(event)) event.preventDefault();
}

/** Players may reload the page and copy its address. The game itself handles full screen (F11). */
function isForBrowser(event: Event): boolean {
  if (!(event instanceof KeyboardEvent)) return false;
  return event.ctrlKey || event.altKey || event.metaKey || /^F([1-9]|10|12)$/.test(event.key);
}

/** If the game is in a frame of another page, keys reach it only after its window has the focus. */
function handleMouseDown(event: Event): void {
  handleMouseUp(event);
  window.focus();
}

function handleMouseUp(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

/** Asks the player to turn a phone or tablet that is held upright. */
function handleOrientation(): void {
  const notice = document.getElementById("turn_device");
  if (!window.isPageLoaded || !notice) return;
  const isUpright = window.innerHeight > window.innerWidth;
  const isMobile =
    ask((portico) => portico.info?.mobile) ?? matchMedia("(hover: none) and (pointer: coarse)").matches;
  notice.style.display = isUpright && isMobile ? "inline" : "none";
}

function levelStartEvent(): void {
  if (window.isPreLoaderOnly) return;
  if (window.isPlaying && !ask((portico) => portico.info?.countsLevelsOnce)) levelCompletionEvent();
  window.isPlaying = 1;
  ask((portico) => portico.hubbar?.hide?.());
  ask((portico) => portico.trackEvent?.("EVENT_LEVELSTART"));
}

/** Reports the end of a level. The portal has only this one event for it, whether the level was won or lost. */
function levelCompletionEvent(): void {
  if (window.isPreLoaderOnly) return;
  window.isPlaying = 0;
  ask((portico) => portico.hubbar?.unhide?.());
  ask((portico) => portico.trackEvent?.("EVENT_LEVELFAIL"));
}

function menuHome(): void {
  if (window.isPreLoaderOnly) return;
  if (window.isPlaying) levelCompletionEvent();
  ask((portico) => portico.hubbar?.create?.());
  ask((portico) => portico.trackScreen?.("SCREEN_HOME"));
}

function porticoPause(): void {
  updateTzSize();
  silenceWhenAway();
}

function porticoResume(): void {
  updateTzSize();
  soundWhenBack();
}

function porticoDocHidden(): void {
  updateTzSize();
  followVisibilitySoon();
}

function porticoDocVisible(): void {
  updateTzSize();
  followVisibilitySoon();
}

/** The portal's full-screen icon is too large in a wide window and too small in an upright one. */
function updateTzSize(): void {
  const icon = document.getElementById(FULL_SCREEN_ICON);
  const scale = window.innerHeight > window.innerWidth ? 1.3 : 0.8;
  if (icon) icon.style.transform = `translate(-50%, -50%) scale(${scale})`;
}

Object.assign(window, state, pageFunctions);

connectPortal({
  init() {
    updateTzSize();
    ask(() => window.gameStart?.());
  },
  pause: porticoPause,
  resume: porticoResume,
  dochidden: porticoDocHidden,
  docvisible() {
    porticoDocVisible();
    wakeSafari();
  },
});

const area = document.getElementById("embed-html");
area?.addEventListener("mousedown", handleMouseDown);
area?.addEventListener("mouseup", handleMouseUp);
disableAllUserEvents();
handleOrientation();
// A page without a portal also has to fall silent when it is hidden.
document.addEventListener("visibilitychange", followVisibilitySoon);
if (document.readyState === "complete") pageLoaded();
else window.addEventListener("load", pageLoaded);
window.addEventListener("resize", handleOrientation);
screen.orientation?.addEventListener("change", handleOrientation);
