import { accessSync, constants, statSync } from "node:fs";
import { delimiter, resolve } from "node:path";

const NAMES = [
  "chromium",
  "chromium-browser",
  "google-chrome",
  "google-chrome-stable",
  "chrome",
  "microsoft-edge",
];
/** Windows and macOS install browsers in these places, which are not on the PATH. */
const WINDOWS_PLACES = [
  "Google/Chrome/Application/chrome.exe",
  "Chromium/Application/chrome.exe",
  "Microsoft/Edge/Application/msedge.exe",
];
const MAC_PLACES = ["Google Chrome", "Chromium", "Microsoft Edge"].map(
  (name) => `Applications/${name}.app/Contents/MacOS/${name}`,
);

export const NO_BROWSER =
  "No Chromium, Chrome or Edge found: install one, or name its program in the variable CHROMIUM.";

/** These flags let Chromium draw without a graphics card, and play sound without waiting for a click. */
export const CHROMIUM_FLAGS = [
  "--use-angle=swiftshader",
  "--enable-unsafe-swiftshader",
  "--ignore-gpu-blocklist",
  "--autoplay-policy=no-user-gesture-required",
];

/**
 * Returns the browser that the variable CHROMIUM names, by its path or its name. Without it, returns the first one on
 * the PATH, then the first one in the usual places, or null.
 */
export function findChromium(): string | null {
  const { CHROMIUM, PATH = "" } = process.env;
  // On Windows, the file of a program that is called "chrome" is "chrome.exe".
  const names = (CHROMIUM ? [CHROMIUM] : NAMES).flatMap((name) => [name, `${name}.exe`]);
  const places = PATH.split(delimiter).flatMap((folder) => names.map((name) => resolve(folder, name)));
  return [...places, ...(CHROMIUM ? [] : listUsualPlaces())].find(isProgram) ?? (CHROMIUM || null);
}

/** Lists the usual places of all systems. Those of other systems don't exist here. */
function listUsualPlaces(): string[] {
  const { ProgramFiles, "ProgramFiles(x86)": ProgramFiles32, LOCALAPPDATA, HOME } = process.env;
  const listIn = (folders: readonly (string | undefined)[], places: readonly string[]) =>
    folders.flatMap((folder) => (folder ? places.map((place) => resolve(folder, place)) : []));
  return [
    ...listIn([ProgramFiles, ProgramFiles32, LOCALAPPDATA], WINDOWS_PLACES),
    ...listIn([HOME, "/"], MAC_PLACES),
  ];
}

export function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return statSync(path).isFile();
  } catch {
    return false;
  }
}
