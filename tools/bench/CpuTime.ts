import type { Page } from "playwright-core";

interface TraceEvent {
  name: string;
  /** Microseconds that its thread has run so far. */
  tts?: number;
  args?: { data?: { message?: string } };
}

/**
 * Milliseconds that the page's thread has run from each `console.timeStamp("begin")` of the work to the next "end".
 * A clock on the wall would also count the time in which other programs had the processor.
 */
export async function measureCpuTimes(page: Page, work: () => Promise<unknown>): Promise<number[]> {
  const browser = page.context().browser();
  if (!browser) throw new Error("The page has no browser to trace.");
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
  if (times.length === 0 || times.some(Number.isNaN)) throw new Error("The browser tells no CPU times.");
  return times;
}
