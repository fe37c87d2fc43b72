import { readFileSync } from "node:fs";
import { ASSETS, type BuiltFile } from "./assetFile.ts";

type Makers = readonly (readonly [source: string, files: readonly BuiltFile[]])[];

const NOTE = ".copy";
/** What lies here comes into the game only as copies. */
const SHARED = "shared/";

/** Puts the files of the original in the place of every note that asks for a copy. */
export function putCopies(makers: Makers, mistakes: string[]): Makers {
  const originals = makers.flatMap(([, files]) => files);
  return makers.map(([source, files]) => [
    source,
    files.flatMap((file) => {
      if (!file.path.endsWith(NOTE)) return file.path.startsWith(SHARED) ? [] : [file];
      const name = readFileSync(`${ASSETS}/${file.server}`, "utf8");
      const target = file.path.slice(0, -NOTE.length);
      const copies = originals
        .filter(({ path }) => path === name || path.startsWith(`${name}/`) || path.startsWith(`${name}.`))
        .map((original) => ({ ...original, path: target + original.path.slice(name.length) }));
      if (copies.length === 0) mistakes.push(`${source}: "${target}": No source makes "${name}".`);
      return copies;
    }),
  ]);
}
