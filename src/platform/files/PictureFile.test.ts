/*
 * Replaces the browser's picture decoder with one that refuses a set number of times, then checks
 * whether unpacking gives a picture and how many errors are reported.
 */
import { expect, test, vi } from "vitest";
import { PictureFile } from "./PictureFile.ts";

test.each([
  { failures: 1, isShown: true, reports: 0 },
  { failures: 2, isShown: false, reports: 1 },
])(
  "a picture that the browser refuses $failures times is shown: $isShown",
  async ({ failures, ...result }) => {
    vi.useFakeTimers();
    const log = vi.spyOn(console, "error").mockImplementation(() => {});
    const open = vi.fn().mockResolvedValue({});
    // These refusals are used up first; later calls get the picture. One refusal is thus cured by
    // the second try, two aren't.
    for (let left = failures; left > 0; left--) open.mockRejectedValueOnce(new Error("refused"));
    vi.stubGlobal("createImageBitmap", open);
    const unpacked = new PictureFile(new ArrayBuffer(), "image/webp;8x8").unpack();
    await vi.runAllTimersAsync();
    expect({ isShown: (await unpacked) !== null, reports: log.mock.calls.length }).toEqual(result);
  },
);
