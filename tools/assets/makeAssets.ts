/*
 * Runs the build of the assets and reports it on the console: first the totals, then the folders
 * whose files load late. An error is printed through `explain` and not passed on, so callers must
 * look at the returned value.
 */
import { endProgress, showProgress } from "../progress.ts";
import { countLooseFiles } from "./assetLists.ts";
import { buildAssets } from "./buildAssets.ts";
import { explain } from "./mistake.ts";
import type { MakingQueue } from "./orders/MakingQueue.ts";

/** Brings the game's files up to date and prints a summary. Returns false after a mistake in a source. */
export async function makeAssets(queue?: MakingQueue): Promise<boolean> {
  const start = performance.now();
  try {
    const { files, made } = await buildAssets(showProgress, queue);
    const megabytes = files.reduce((sum, { size }) => sum + size, 0) / 1e6;
    const seconds = (performance.now() - start) / 1000;
    endProgress();
    console.log(`${files.length} files, ${megabytes.toFixed(1)} MB; ${made} made in ${seconds.toFixed(1)} s`);
    const loose = [...countLooseFiles(files)].sort(([a], [b]) => (a < b ? -1 : 1));
    if (loose.length > 0)
      console.log(
        "These load late, and the player has to wait. Add their folders to src/newgameproject/flightBundles.ts:",
      );
    for (const [folder, count] of loose) console.log(`  ${folder}: ${count}`);
    return true;
  } catch (error) {
    // If the build failed, `endProgress` was never reached, so a line break comes first.
    console.error(`\n${explain(error)}`);
    return false;
  }
}
