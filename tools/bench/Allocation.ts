import type { Page } from "playwright-core";

/** The profiler looks at one allocation in about so many bytes. */
const SAMPLE_BYTES = 256;
/** These steer, and wait between the frames: their plans and promises are no part of the game. */
const DRIVERS = /\/bench\/page\/race\.ts|\/tools\/robot\/|\/ManualFrames\.ts/;
const PLACES_SHOWN = 25;

interface Call {
  callFrame: { functionName: string; url: string };
  selfSize: number;
  children: Call[];
}

/**
 * Bytes that the game's code allocates in a frame, garbage included: the size of the heap would hide all that the
 * collector has taken away. `run` runs in the page; warm it up first, since unoptimised code boxes every fraction.
 * With `npm run bench -- --where`, the functions that allocate most are printed.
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

  const places = new Map<string, number>();
  addUp(profile.head, null, places);
  const worstFirst = [...places].sort(([, a], [, b]) => b - a);
  if (process.argv.includes("--where")) {
    for (const [place, bytes] of worstFirst.slice(0, PLACES_SHOWN)) {
      console.error(`${(bytes / frames).toFixed(1).padStart(10)}  ${place}`);
    }
  }
  return worstFirst.reduce((sum, [, bytes]) => sum + bytes, 0) / frames;
}

/** What the browser's own functions allocate counts for the function of the game that called them. */
function addUp({ callFrame, selfSize, children }: Call, caller: string | null, places: Map<string, number>) {
  const { functionName, url } = callFrame;
  const file = url.replace(/^.*\/|\?.*$/g, "");
  let place = caller;
  if (url !== "") place = DRIVERS.test(url) ? null : `${file} ${functionName}`;
  if (place && selfSize > 0) places.set(place, (places.get(place) ?? 0) + selfSize);
  for (const child of children) addUp(child, place, places);
}
