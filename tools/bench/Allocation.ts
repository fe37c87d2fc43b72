import type { Page } from "playwright-core";
import { type CallFrame, SourcePlaces } from "./SourcePlaces.ts";

/**
 * The profiler looks at one allocation in about this many bytes. To tell objects from fractions by their size, it has
 * to look at every single one. That takes much memory, so measure only a few seconds of the game then.
 */
const SAMPLE_BYTES = { all: 64, objects: 1 };
/** The size of a fraction in the browser's memory. Objects, arrays and texts are larger. */
const FRACTION_BYTES = 12;
/** Code that steers, or waits between the frames. What it allocates doesn't count for the game. */
const DRIVERS = /\/bench\/page\/(race|land|flight)\.ts|\/tools\/robot\/|\/ManualFrames\.ts/;
const PLACES_SHOWN = 25;

interface Call {
  id: number;
  callFrame: CallFrame;
  children: Call[];
}

/**
 * Returns how many bytes the game's code allocates in a frame, garbage included. The size of the heap wouldn't show the
 * garbage that was already collected. `run` runs in the page; call it some times before, because code that isn't
 * optimised yet allocates every fraction. `npm run bench -- --where` prints the functions that allocate most.
 *
 * A function also allocates each fraction that it returns, unless the browser has merged the function into its caller.
 * Which functions it merges differs from run to run. Choose "objects" to leave out all fractions.
 */
export async function measureAllocation(
  page: Page,
  frames: number,
  run: (frames: number) => unknown,
  counted: keyof typeof SAMPLE_BYTES = "all",
): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send("HeapProfiler.startSampling", {
    samplingInterval: SAMPLE_BYTES[counted],
    includeObjectsCollectedByMinorGC: true,
    includeObjectsCollectedByMajorGC: true,
  });
  await page.evaluate(run, frames);
  const { profile } = await session.send("HeapProfiler.stopSampling");
  await session.detach();

  const sizes = new Map<number, number>();
  for (const { nodeId, size } of profile.samples)
    if (counted === "all" || size !== FRACTION_BYTES) sizes.set(nodeId, (sizes.get(nodeId) ?? 0) + size);
  const places = await addUp(profile.head, sizes);
  const worstFirst = [...places].sort(([, a], [, b]) => b - a);
  if (process.argv.includes("--where")) {
    for (const [place, bytes] of worstFirst.slice(0, PLACES_SHOWN)) {
      console.error(`${(bytes / frames).toFixed(1).padStart(10)}  ${place}`);
    }
    console.error();
  }
  return worstFirst.reduce((sum, [, bytes]) => sum + bytes, 0) / frames;
}

/**
 * Adds up the bytes by function. `sizes` holds those of each call. What the browser's own functions allocate counts for
 * the game's function that called them.
 */
async function addUp(root: Call, sizes: ReadonlyMap<number, number>): Promise<Map<string, number>> {
  const sources = new SourcePlaces();
  const places = new Map<string, number>();
  async function visit({ id, callFrame, children }: Call, caller: string | null) {
    let place = caller;
    if (callFrame.url !== "") {
      const source = await sources.find(callFrame);
      place = DRIVERS.test(source) ? null : `${source.replace(/^.*\//, "")} ${callFrame.functionName}`;
    }
    const bytes = sizes.get(id) ?? 0;
    if (place && bytes > 0) places.set(place, (places.get(place) ?? 0) + bytes);
    for (const child of children) await visit(child, place);
  }
  await visit(root, null);
  return places;
}
