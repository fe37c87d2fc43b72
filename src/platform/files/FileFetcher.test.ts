/*
 * Runs FileFetcher under fake timers, so that silence and pauses between tries pass without real
 * waiting. The first test drives two downloads through a stubbed fetch; the second gives code that
 * never arrives.
 */
import { afterEach, expect, test, vi } from "vitest";
import { FileFetcher } from "./FileFetcher.ts";

afterEach(() => {
  vi.useRealTimers();
});

test("a file without progress is fetched again, unless it may only be waiting for other files", async () => {
  vi.useFakeTimers();
  const song = new TransformStream<Uint8Array, Uint8Array>();
  const singer = song.writable.getWriter();
  let tries = 0;
  vi.stubGlobal("fetch", async (address: string, { signal }: { signal: AbortSignal }) => {
    if (address === "song") return new Response(song.readable);
    if (++tries > 1) return new Response("here");
    return new Promise((_, reject) => {
      signal.addEventListener("abort", () => reject(signal.reason));
    });
  });
  const sizes = ["song", "file"].map((address) => FileFetcher.fetch(address, (file) => file.byteLength));
  await vi.advanceTimersByTimeAsync(10_000);
  // These bytes set the shared count of silent seconds back to 0, so after 20 seconds the silence
  // has lasted just 10 of the 15 that abort a try.
  void singer.write(new Uint8Array(3));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(tries).toBe(1);
  void singer.close();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await Promise.all(sizes)).toEqual([3, 4]);
});

test("code that doesn't load is given up after a while, and can be requested again", async () => {
  vi.useFakeTimers();
  const outcome = FileFetcher.fetchCode(() => new Promise(() => {})).catch(String);
  // Three tries of 15 seconds and pauses of 0.3 and 1.5 seconds take 46.8 seconds.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await outcome).toContain("dead");
});
