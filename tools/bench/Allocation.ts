import type { Page } from "playwright-core";
import { type CallFrame, SourcePlaces } from "./SourcePlaces.ts";

/** The profiler looks at one allocation in about this many bytes. */
const SAMPLE_BYTES = 64;
/** Code that steers, or waits between the frames. What it allocates doesn't count for the game. */
const DRIVERS = /\/bench\/page\/(race|land|flight)\.ts|\/tools\/robot\/|\/ManualFrames\.ts/;
const PLACES_SHOWN = 25;

interface Call {
  callFrame: CallFrame;
  selfSize: number;
  children: Call[];
}

/**
 * Returns how many bytes the game's code allocates in a frame, garbage included. The size of the heap wouldn't show the
 * garbage that was already collected. `run` runs in the page; call it some times before, because code that isn't
 * optimised yet allocates every fraction. `npm run bench -- --where` prints the functions that allocate most.
 */
export async function measureAllocation(
  page: Page,
  frames: number,
  run: (frames: number) => unknown,
): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send("HeapProfiler.startSampling", {
    samplingInterval: SAMPLE_BYTES,
    includeObjectsCollectedByMinorGC: true,
    includeObjectsCollectedByMajorGC: true,
  });
  await page.evaluate(run, frames);
  const { profile } = await session.send("HeapProfiler.stopSampling");
  await session.detach();

  const places = await addUp(profile.head);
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
 * Adds up the bytes by function. What the browser's own functions allocate counts for the game's function that called
 * them.
 */
async function addUp(root: Call): Promise<Map<string, number>> {
  const sources = new SourcePlaces();
  const places = new Map<string, number>();
  async function visit({ callFrame, selfSize, children }: Call, caller: string | null) {
    let place = caller;
    if (callFrame.url !== "") {
      const source = await sources.find(callFrame);
      place = DRIVERS.test(source) ? null : `${source.replace(/^.*\//, "")} ${callFrame.functionName}`;
    }
    if (place && selfSize > 0) places.set(place, (places.get(place) ?? 0) + selfSize);
    for (const child of children) await visit(child, place);
  }
  await visit(root, null);
  return places;
}
