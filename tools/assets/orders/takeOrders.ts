import { existsSync } from "node:fs";
import { ASSETS, type BuiltFile } from "../assetFile.ts";
import { type Code, type FileHashes, readCode } from "./code.ts";

/** What the last build made of a source. */
export interface Made {
  readonly code: Code;
  /** The hash of the code and packages that made it. It is "" if something failed and must be tried again. */
  readonly maker: string;
  readonly files: readonly BuiltFile[];
  /** The encoded pictures that are kept for this source. */
  readonly pictures: readonly string[];
}

/** A source that has to be made. */
export interface Order {
  readonly source: string;
  readonly code: Code;
}

interface Circumstances {
  readonly before: { readonly [source: string]: Made };
  readonly maker: string;
  readonly hashes: FileHashes;
  readonly made: Map<string, Made>;
  readonly mistakes: string[];
}

/** Finds out which sources must be made. For the others, it keeps in `made` what the last build has made. */
export async function takeOrders(
  sources: readonly string[],
  { before, maker, hashes, made, mistakes }: Circumstances,
): Promise<Order[]> {
  const orders: Order[] = [];
  const look = async (source: string) => {
    const old = before[source];
    try {
      const code = await readCode(source, old?.code, hashes);
      const isMade =
        old?.maker === maker &&
        old.code.hash === code.hash &&
        old.files.every(({ server }) => existsSync(`${ASSETS}/${server}`));
      if (isMade) made.set(source, { ...old, code });
      else orders.push({ source, code });
    } catch (error) {
      // The error names the file, because several sources may import it.
      mistakes.push(String(error));
      if (old) made.set(source, { ...old, maker: "" });
    }
  };
  await Promise.all(sources.map(look));
  return orders.sort((a, b) => (a.source < b.source ? -1 : 1));
}
