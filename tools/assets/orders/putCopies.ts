import { readFileSync } from "node:fs";
import { ASSETS, type BuiltFile } from "../assetFile.ts";

/** All sources, each with the files that it makes. */
export type Makers = readonly (readonly [source: string, files: readonly BuiltFile[]])[];

const NOTE = ".copy";
/** Things in this folder get into the game only as copies. */
const SHARED = "shared/";

/** Returns the path of the copy that a note asks for, or null if the path isn't that of a note. */
export const findPlaceOfCopy = (path: string): string | null =>
  path.endsWith(NOTE) ? path.slice(0, -NOTE.length) : null;

/** Returns the name of the thing that a note wants to copy. */
export const readNote = ({ server }: BuiltFile): string => readFileSync(`${ASSETS}/${server}`, "utf8");

/** Returns the path of a file's copy, or null if the file doesn't belong to that thing. */
export const copyPath = (path: string, name: string, place: string): string | null =>
  path === name || path.startsWith(`${name}/`) || path.startsWith(`${name}.`)
    ? place + path.slice(name.length)
    : null;

/** Replaces every note that asks for a copy by the files of the original. */
export function putCopies(makers: Makers, mistakes: string[]): Makers {
  const originals = makers.flatMap(([, files]) => files);
  return makers.map(([source, files]) => [
    source,
    files.flatMap((file) => {
      const place = findPlaceOfCopy(file.path);
      if (place === null) return file.path.startsWith(SHARED) ? [] : [file];
      const name = readNote(file);
      const copies = originals.flatMap((original) => {
        const path = copyPath(original.path, name, place);
        return path === null ? [] : [{ ...original, path }];
      });
      if (copies.length === 0) mistakes.push(`${source}: "${place}": No source makes "${name}".`);
      return copies;
    }),
  ]);
}
