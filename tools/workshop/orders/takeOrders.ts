import { existsSync } from "node:fs";
import { ASSETS, type BuiltFile } from "../assetFile.ts";
import { type Code, type FileHashes, readCode } from "./code.ts";
import { findSources } from "./sources.ts";

/** What the last build made of a source. */
export interface Made {
  readonly code: Code;
  /** The workshop that made it; "" where something failed and must be tried again. */
  readonly workshop: string;
  readonly files: readonly BuiltFile[];
  /** The encoded pictures that are kept for it. */
  readonly pictures: readonly string[];
}

/** A source that has to be made. */
export interface Order {
  readonly source: string;
  readonly code: Code;
}

interface Circumstances {
  readonly before: { readonly [source: string]: Made };
  readonly workshop: string;
  readonly hashes: FileHashes;
}

/** Finds out which sources must be made, and keeps in `made` what the last build made of the others. */
export async function takeOrders(
  { before, workshop, hashes }: Circumstances,
  made: Map<string, Made>,
  mistakes: string[],
): Promise<Order[]> {
  const orders: Order[] = [];
  const look = async (source: string) => {
    const old = before[source];
    try {
      const code = await readCode(source, old?.code, hashes);
      const isMade =
        old?.workshop === workshop &&
        old.code.hash === code.hash &&
        old.files.every(({ server }) => existsSync(`${ASSETS}/${server}`));
      if (isMade) made.set(source, { ...old, code });
      else orders.push({ source, code });
    } catch (error) {
      mistakes.push(`${source}: ${error}`);
      if (old) made.set(source, { ...old, workshop: "" });
    }
  };
  await Promise.all(findSources().map(look));
  return orders.sort((a, b) => (a.source < b.source ? -1 : 1));
}
