/*
 * Checks that an id stands for one play only, although the objects behind the plays are reused.
 * The test ends and stops two plays, starts two more on the freed objects, and then lets late
 * events of the old plays arrive. None of these may touch the newer plays.
 */
import { expect, test, vi } from "vitest";
import { AudioLibrary } from "./AudioLibrary.ts";
import { SoundHTML } from "./SoundHTML.ts";

/** Stands in for a page's audio. Its sources end when the test says so. */
function openAudio() {
  const sources: { onended: (() => void) | null; isStopped: boolean }[] = [];
  const gain = { connect() {}, disconnect() {}, gain: { value: 1, setTargetAtTime() {} } };
  const context = {
    currentTime: 0,
    createGain: () => gain,
    createBufferSource() {
      const source = {
        onended: null,
        isStopped: false,
        context,
        connect: () => gain,
        start() {},
        stop() {
          source.isStopped = true;
        },
      };
      sources.push(source);
      return source;
    },
  };
  vi.spyOn(AudioLibrary, "open").mockReturnValue(context as unknown as AudioContext);
  vi.spyOn(AudioLibrary, "output", "get").mockReturnValue(gain as unknown as AudioNode);
  vi.spyOn(AudioLibrary, "isAwake", "get").mockReturnValue(true);
  vi.spyOn(AudioLibrary, "load").mockResolvedValue({ buffer: {} as AudioBuffer, start: 0, end: 1 });
  return sources;
}

test("a sound plays on until it ends itself or is stopped, whichever others have ended", async () => {
  const sources = openAudio();
  const sound = new SoundHTML("hit.mp3");
  // Lets the constructor's load deliver the sound. Before that, a play that doesn't loop returns
  // -1.
  await Promise.resolve();
  const [ended, stopped, other] = [sound.play(1, false), sound.play(1, true), sound.play(1, false)];
  sources[0]?.onended?.();
  sound.stop(stopped);
  // The object freed last is taken first, so the looping play gets that of `stopped` and the other
  // gets that of `ended`.
  const later = [sound.play(1, true), sound.play(1, false)];
  // The stopped sound fades out for a moment, so its source ends only now.
  sources[1]?.onended?.();
  // This id is no longer found, because the reused object carries a new one.
  sound.stop(ended);
  expect([ended, stopped, other, ...later].map((id) => sound.isPlaying(id))).toEqual([
    false,
    false,
    true,
    true,
    true,
  ]);
  expect(sources.map(({ isStopped }) => isStopped)).toEqual([false, true, false, false, false]);
});
