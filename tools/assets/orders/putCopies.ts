import { readFileSync } from "node:fs";
import { ASSETS, type BuiltFile } from "../assetFile.ts";

type Makers = readonly (readonly [source: string, files: readonly BuiltFile[]])[];

const NOTE = ".copy";
/** What lies here comes into the game only as copies. */
const SHARED = "shared/";

/** Where the copy will lie that a note asks for. Null if the path is no note's. */
export const findPlaceOfCopy = (path: string): string | null =>
  path.endsWith(NOTE) ? path.slice(0, -NOTE.length) : null;

/** The name of the thing that a note wants to have copied. */
export const readNote = ({ server }: BuiltFile): string => readFileSync(`${ASSETS}/${server}`, "utf8");

/** Where the copy of a file lies. Null if the file is none of that thing's. */
export const copyPath = (path: string, name: string, place: string): string | null =>
  path === name || path.startsWith(`${name}/`) || path.startsWith(`${name}.`)
    ? place + path.slice(name.length)
    : null;

/** Puts the files of the original in the place of every note that asks for a copy. */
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
