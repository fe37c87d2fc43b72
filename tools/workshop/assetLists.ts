import { readFileSync, renameSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { BUNDLE_FOLDERS, MENU_LIST, START_PATHS } from "../../src/platform/files/bundleFolders.ts";
import { ASSETS, type BuiltFile, isForPage, typeOf } from "./assetFile.ts";
import { mistake } from "./mistake.ts";

const folderLine = (folder: string) => `d:${folder}:${folder}:0:application/unknown:1`;

function fileLine({ path, server, size }: BuiltFile, fetched: boolean): string {
  if (path.includes(":")) mistake(`File "${path}" may have no ":" in its name.`);
  const { kind, mime } = typeOf(path);
  return [kind, path, server, size, mime, fetched ? 1 : 0].join(":");
}

function foldersOf(files: readonly BuiltFile[]): string[] {
  const folders = new Set<string>();
  for (const { path } of files)
    for (let folder = dirname(path); folder !== "."; folder = dirname(folder)) folders.add(folder);
  return [...folders].sort();
}

/** The bundle a file comes with: the first folder of the table that occurs in its path, as the game looks it up. */
const bundleOf = (path: string) => BUNDLE_FOLDERS.find((folder) => path.includes(folder));

/** Equal files have the same hash in their names on the server: all name the first one, so it is fetched once. */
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

/**
 * The texts of "assets.txt", which knows all files and fetches those of the start, of the menus' list, and of a list
 * for each bundle. The audio library fetches its files by itself, so no list does.
 */
export function makeLists(files: readonly BuiltFile[]): Map<string, string> {
  const sorted = shareEqual(
    files.filter(({ path }) => !isForPage(path)).sort((a, b) => (a.path < b.path ? -1 : 1)),
  );
  const isAudio = (file: BuiltFile) => typeOf(file.path).kind === "a";
  const isForStart = (file: BuiltFile) => START_PATHS.some((start) => file.path.startsWith(start));
  const all = sorted.map((file) => fileLine(file, isForStart(file)));
  const lists = new Map([["assets.txt", [...foldersOf(sorted).map(folderLine), ...all].join("\n")]]);
  const menus = sorted.filter((file) => !isAudio(file) && !isForStart(file) && !bundleOf(file.path));
  lists.set(MENU_LIST, menus.map((file) => fileLine(file, true)).join("\n"));
  for (const folder of BUNDLE_FOLDERS) {
    const own = sorted.filter((file) => !isAudio(file) && bundleOf(file.path) === folder);
    const lines = [folderLine(folder), ...own.map((file) => fileLine(file, true))];
    lists.set(`${folder.replaceAll("/", "_")}.txt`, lines.join("\n"));
  }
  return lists;
}

export function writeLists(files: readonly BuiltFile[]): void {
  for (const [name, text] of makeLists(files)) {
    const target = `${ASSETS}/${name}`;
    try {
      if (readFileSync(target, "utf8") === text) continue;
    } catch {
      // It isn't there yet.
    }
    writeFileSync(`${target}.part`, text);
    renameSync(`${target}.part`, target);
  }
}
