import { readFileSync } from "node:fs";
import { registerBundles } from "../../src/bundles.ts";
import { AssetBundles, listOf, parentOf, START_BUNDLE } from "../../src/platform/files/AssetBundles.ts";
import { ASSETS, type BuiltFile, isForPage, typeOf } from "./assetFile.ts";
import { mistake } from "./mistake.ts";
import { writeWhole } from "./writeWhole.ts";

registerBundles();

const folderLine = (folder: string) => `d:${folder}:${folder}:0:application/unknown:1`;

/** Writes a file's line in a list. The game needs the size of a picture before it is unpacked. */
function fileLine({ path, server, size, width, height }: BuiltFile, fetched: boolean): string {
  if (path.includes(":")) mistake(`The name of "${path}" mustn't contain ":".`);
  const { kind, mime } = typeOf(path);
  const type = width ? `${mime};${width}x${height}` : mime;
  return [kind, path, server, size, type, fetched ? 1 : 0].join(":");
}

/**
 * Makes files with the same content share one name on the server, so that it is fetched only once. Their names hold
 * equal hashes.
 */
function shareEqual(files: readonly BuiltFile[]): BuiltFile[] {
  const first = new Map<string, string>();
  return files.map((file) => {
    const [hash] = /-[0-9a-f]{32}\.\w+$/.exec(file.server) ?? [];
    if (!hash) return file;
    const server = first.get(hash) ?? file.server;
    first.set(hash, server);
    return { ...file, server };
  });
}

const isAudio = ({ path }: BuiltFile) => typeOf(path).kind === "a";

/**
 * Counts the files of each folder that belong to no bundle. They load only when the game asks for a file of their
 * folder.
 */
export function countLooseFiles(files: readonly BuiltFile[]): Map<string, number> {
  const counts = new Map<string, number>();
  for (const file of files) {
    if (isAudio(file) || isForPage(file.path) || AssetBundles.find(file.path)) continue;
    const folder = parentOf(file.path);
    counts.set(folder, (counts.get(folder) ?? 0) + 1);
  }
  return counts;
}

/**
 * Makes the text of a list for each bundle, and for each folder with files that belong to no bundle. The first list
 * also names those folders and all sounds, because the audio library fetches every sound by itself.
 */
export function makeLists(files: readonly BuiltFile[]): Map<string, string> {
  const sorted = shareEqual(
    files.filter(({ path }) => !isForPage(path)).sort((a, b) => (a.path < b.path ? -1 : 1)),
  );
  const looseFolders = [...countLooseFiles(sorted).keys()].sort();
  const lists = new Map([...AssetBundles.names, ...looseFolders].map((name) => [name, [folderLine(name)]]));
  lists.set(START_BUNDLE, looseFolders.map(folderLine));
  for (const file of sorted) {
    const name = isAudio(file) ? START_BUNDLE : (AssetBundles.find(file.path) ?? parentOf(file.path));
    lists.get(name)?.push(fileLine(file, !isAudio(file)));
  }
  return new Map([...lists].map(([name, lines]) => [listOf(name), lines.join("\n")]));
}

/** Writes the lists and returns their names. */
export function writeLists(files: readonly BuiltFile[]): string[] {
  const lists = makeLists(files);
  for (const [name, text] of lists) {
    const target = `${ASSETS}/${name}`;
    try {
      if (readFileSync(target, "utf8") === text) continue;
    } catch {
      // The list doesn't exist yet.
    }
    writeWhole(target, text);
  }
  return [...lists.keys()];
}
