import { existsSync, readdirSync } from "node:fs";
import { join, sep } from "node:path";

export const ART = "art";
export const CACHE = "build/cache";

/** Files such as art/karts/wimbrel.skeleton.ts are sources. All other files in art/ are helpers. */
const SOURCE = /\.(skeleton|picture|font|frames|sound|map|file)\.ts$/;

/** Returns all files below a folder, always in the same order, with "/" between names. */
export function filesBelow(folder: string): string[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile() && !entry.name.startsWith("."))
    .map((entry) => join(entry.parentPath, entry.name).split(sep).join("/"))
    .sort();
}

/** Examples for authors and tests. They don't get into the game. */
const EXAMPLES = `${ART}/example/`;

export const findSources = () =>
  filesBelow(ART).filter((file) => SOURCE.test(file) && !file.startsWith(EXAMPLES));
