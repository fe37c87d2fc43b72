import { existsSync, readdirSync } from "node:fs";
import { join, sep } from "node:path";

export const ART = "art";
export const CACHE = "build/cache";

/** art/karts/wimbrel.skeleton.ts and the like are sources; all other files there are helpers. */
const SOURCE = /\.(skeleton|picture|font|frames|sound|map|file)\.ts$/;

/** All files below a folder, in a fixed order, with "/" between names. */
export function filesBelow(folder: string): string[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile() && !entry.name.startsWith("."))
    .map((entry) => join(entry.parentPath, entry.name).split(sep).join("/"))
    .sort();
}

/** To learn from and to test with; they don't come into the game. */
const EXAMPLES = `${ART}/example/`;

export const findSources = () =>
  filesBelow(ART).filter((file) => SOURCE.test(file) && !file.startsWith(EXAMPLES));
