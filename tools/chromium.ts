import { accessSync, constants, statSync } from "node:fs";
import { delimiter, resolve } from "node:path";

const NAMES = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "chrome"];

/** Draws without a graphics card, and plays sound without waiting for a click. */
export const CHROMIUM_FLAGS = [
  "--use-angle=swiftshader",
  "--enable-unsafe-swiftshader",
  "--ignore-gpu-blocklist",
  "--autoplay-policy=no-user-gesture-required",
];

/** The browser that the variable CHROMIUM names, by its path or its name, else the first one on the PATH, else null. */
export function findChromium(): string | null {
  const { CHROMIUM, PATH = "" } = process.env;
  const names = CHROMIUM ? [CHROMIUM] : NAMES;
  const places = PATH.split(delimiter).flatMap((folder) => names.map((name) => resolve(folder, name)));
  return places.find(isProgram) ?? (CHROMIUM || null);
}

export function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return statSync(path).isFile();
  } catch {
    return false;
  }
}
