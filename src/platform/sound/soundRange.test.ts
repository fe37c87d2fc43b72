/*
 * Encodes short sounds as MP3 and checks that the range found covers exactly their samples,
 * whether the decoded length already lacks the padding or still has it.
 */
import { expect, test } from "vitest";
import { encodeMp3 } from "../../../tools/assets/encodeMp3.ts";
import { soundRange } from "./soundRange.ts";

const RATE = 44100;
const FRAME = 1152;

test.each([
  { channels: 1, loops: false, samples: 30000 },
  { channels: 2, loops: false, samples: 100 },
  { channels: 2, loops: true, samples: 44100 },
])("the padding of a sound is found: %o", async ({ channels, loops, samples }) => {
  const sound = Array.from({ length: channels }, () => new Float32Array(samples).fill(0.1));
  const file = await encodeMp3(sound, { loops });
  const header = new DataView(file.buffer, file.byteOffset, 100);

  const cutByBrowser = soundRange(header, samples / RATE);
  expect(cutByBrowser).toEqual({ start: 0, end: samples / RATE });

  const context = loops ? 1728 : 0;
  // Whole frames plus two more: 30000 samples fill 27 frames, so the padded length is 29 * 1152 =
  // 33408 samples.
  const padded = soundRange(header, ((Math.ceil((samples + 2 * context) / FRAME) + 2) * FRAME) / RATE);
  // Browsers that keep the padding start a sound 1105 samples late.
  expect(padded.start * RATE).toBeCloseTo(1105 + context);
  expect((padded.end - padded.start) * RATE).toBeCloseTo(samples);
});

// Three bytes are too few for either tag place, so nothing is read from them.
test("a file without this information is played whole", () => {
  expect(soundRange(new DataView(new ArrayBuffer(3)), 2)).toEqual({ start: 0, end: 2 });
});
