import { expect, test } from "vitest";
import type * as Library from "../../src/platform/sound/AudioLibrary.ts";
import type * as SoundModule from "../../src/platform/sound/SoundHTML.ts";
import { encodeMp3, SAMPLE_RATE } from "../../tools/assets/encodeMp3.ts";
import { GamePage } from "./GamePage.ts";

/** Samples of one swing of the test tone. Every sound here is a whole number of swings long. */
const SWING = 100;

/** Opens a page with one sound file: a tone whose loudness depends on the place in it, from 0 to 1. */
async function openWithTone(swings: number, loudness: (place: number) => number): Promise<GamePage> {
  const length = swings * SWING;
  const tone = Float32Array.from({ length }, (_, at) => loudness(at / length) * swing(at));
  const body = Buffer.from(await encodeMp3([tone], { loops: true, quality: 0 }));
  return GamePage.open({
    prepare: (page) =>
      page.route("**/tone.mp3", (route) => route.fulfill({ body, contentType: "audio/mpeg" })),
  });
}

const swing = (at: number) => Math.cos((2 * Math.PI * at) / SWING);

/** Plays the tone as a loop, and returns what the page sounds like for this many seconds. */
function listen(game: GamePage, seconds: number, pauseAt = seconds): Promise<number[]> {
  return game.run(
    async (load, { samples, pauseAt }) => {
      const { AudioLibrary } = await load<typeof Library>("src/platform/sound/AudioLibrary.ts");
      const { SoundHTML } = await load<typeof SoundModule>("src/platform/sound/SoundHTML.ts");
      const context = AudioLibrary.open();
      if (!context || !AudioLibrary.output) throw new Error("The page has no audio.");
      const heard: number[] = [];
      const hear = async (count: number) => {
        while (heard.length < count) await new Promise((resume) => setTimeout(resume, 20));
      };
      const recorder = context.createScriptProcessor(4096, 1, 1);
      recorder.onaudioprocess = ({ inputBuffer }) => heard.push(...inputBuffer.getChannelData(0));
      AudioLibrary.output.connect(recorder).connect(context.destination);

      const sound = new SoundHTML("tone.mp3");
      const id = sound.play(1, true);
      await hear(Math.min(samples, pauseAt));
      sound.pause(id);
      await hear(Math.min(samples, heard.length + 10_000));
      sound.resume(id);
      await hear(samples);
      return heard;
    },
    { samples: seconds * SAMPLE_RATE, pauseAt: pauseAt * SAMPLE_RATE },
  );
}

// On a busy machine the recorder may miss something, but not three times in a row.
test("a loop repeats without a gap or a click", { retry: 3 }, async () => {
  const game = await openWithTone(220, () => 0.5);
  const heard = await listen(game, 2);

  // Each sample of a pure tone can be worked out from the two before it, so a wrong one stands out.
  const start = heard.findIndex((sample) => Math.abs(sample) > 0.1) + SWING;
  const errors = heard.slice(start).map((sample, index) => {
    const [before = 0, last = 0] = heard.slice(start + index - 2, start + index);
    return Math.abs(sample - (2 * swing(1) * last - before));
  });
  expect(errors.length).toBeGreaterThan(SAMPLE_RATE);
  expect(Math.max(...heard)).toBeGreaterThan(0.45);
  expect(Math.max(...errors)).toBeLessThan(0.01);
});

test("a paused sound goes on from the same place", async () => {
  // The sound grows louder for five seconds, then softer again, so the loudness shows the place.
  const game = await openWithTone(4410, (place) => 0.9 - Math.abs(place - 0.5) * 1.6);
  const heard = await listen(game, 3, 1.5);

  const loudnessAt = (at: number) => Math.max(...heard.slice(at, at + 2 * SWING));
  const start = heard.findIndex((sample) => sample > 0.05);
  const silence = heard.findIndex((_, at) => at > start && loudnessAt(at) < 0.001);
  const end = heard.findIndex((sample, at) => at > silence && sample > 0.05);
  const fade = 0.02 * SAMPLE_RATE;
  expect(loudnessAt(start)).toBeLessThan(0.12);
  expect(loudnessAt(end)).toBeGreaterThan(0.2);
  expect(loudnessAt(end)).toBeCloseTo(loudnessAt(silence - fade - 4 * SWING), 1);
});

test("a hidden page is silent, and sounds again when it is shown", async () => {
  const game = await openWithTone(220, () => 0.5);
  await game.run(async (load) => {
    const { AudioLibrary } = await load<typeof Library>("src/platform/sound/AudioLibrary.ts");
    const reach = async (state: string) => {
      while (AudioLibrary.state !== state) await new Promise((resume) => setTimeout(resume, 20));
    };
    const show = (isVisible: boolean) => {
      Object.defineProperty(document, "hidden", { configurable: true, value: !isVisible });
      document.dispatchEvent(new Event("visibilitychange"));
    };
    AudioLibrary.open();
    await reach("running");
    show(false);
    await reach("suspended");
    show(true);
    show(false);
    show(true);
    await new Promise((resume) => setTimeout(resume, 300));
    await reach("running");
  });
});
