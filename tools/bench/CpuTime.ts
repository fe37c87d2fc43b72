import type { Page } from "playwright-core";

interface TraceEvent {
  name: string;
  /** Microseconds for which the event's thread has run so far. */
  tts?: number;
  args?: { data?: { message?: string } };
}

/**
 * Returns for how many milliseconds the page's thread ran from each `console.timeStamp("begin")` in the work to the
 * next "end". A normal clock would also count the time in which other programs had the processor.
 */
export async function measureCpuTimes(page: Page, work: () => Promise<unknown>): Promise<number[]> {
  const browser = page.context().browser();
  if (!browser) throw new Error("The page belongs to no browser that can be traced.");
  await browser.startTracing(page, { categories: ["devtools.timeline"] });
  await work();
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(String(await browser.stopTracing()));
  const findStamps = (message: string) =>
    traceEvents
      .filter(({ name, args }) => name === "TimeStamp" && args?.data?.message === message)
      .map(({ tts }) => tts ?? Number.NaN)
      .sort((a, b) => a - b);
  const ends = findStamps("end");
  const times = findStamps("begin").map((begin, index) => ((ends[index] ?? Number.NaN) - begin) / 1000);
  if (times.length === 0 || times.some(Number.isNaN)) throw new Error("The browser reported no CPU times.");
  return times;
}
