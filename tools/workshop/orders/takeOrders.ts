import { existsSync } from "node:fs";
import { ASSETS, type BuiltFile } from "../assetFile.ts";
import { runJobs } from "../workers.ts";
import type { Outline, ScoutJob, ScoutReport } from "./scout.ts";
import { type Bundle, type FileHashes, findSources, isFresh } from "./sources.ts";

/** What the last build made of a source. */
export interface Made {
  readonly bundle: Bundle;
  /** The workshop that made it; "" where something failed and must be tried again. */
  readonly workshop: string;
  readonly files: readonly BuiltFile[];
}

/** A source that has to be made, with the things that it makes. */
export interface Order {
  readonly source: string;
  readonly bundle: Bundle;
  readonly outlines: readonly Outline[];
}

interface Circumstances {
  readonly before: { readonly [source: string]: Made };
  readonly workshop: string;
  readonly hashes: FileHashes;
  /** The module that looks into sources. */
  readonly scout: string;
}

/** Finds out which sources must be made, and keeps in `made` what the last build made of the others. */
export async function takeOrders(
  { before, workshop, hashes, scout }: Circumstances,
  made: Map<string, Made>,
  mistakes: string[],
): Promise<Order[]> {
  const orders: Order[] = [];
  const jobs: ScoutJob[] = [];
  for (const source of findSources()) {
    const old = before[source];
    const isMade =
      old?.workshop === workshop && old.files.every(({ server }) => existsSync(`${ASSETS}/${server}`));
    if (isMade && isFresh(old.bundle, hashes)) made.set(source, old);
    else
      jobs.push({ source, ...(old && { before: old.bundle }), ...(isMade && { isMade: old.bundle.hash }) });
  }
  await runJobs<ScoutJob, ScoutReport>(scout, jobs, ({ source, isMade }, report) => {
    const old = before[source];
    if ("failure" in report) {
      mistakes.push(`${source}: ${report.failure}`);
      if (old) made.set(source, { ...old, workshop: "" });
    } else if (old && report.bundle.hash === isMade) made.set(source, { ...old, bundle: report.bundle });
    else orders.push({ source, ...report });
  });
  return orders.sort((a, b) => (a.source < b.source ? -1 : 1));
}
