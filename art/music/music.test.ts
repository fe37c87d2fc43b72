/*
 * Checks how lines of text become timed notes, which mistakes stop the build, and whether a
 * rendered loop joins without a seam. Most tests go through a small helper that turns a score into
 * short strings, so expected results can be read as key, start and end in quarters. The last one
 * plays a bar through the real synthesizer and looks at its samples.
 */
import { expect, test } from "vitest";
import { perform } from "./perform.ts";
import { writeScore } from "./score.ts";
import type { Section, Tune } from "./Tune.ts";

/**
 * Held is 1 so that notes last exactly as long as their words. The guitar's lowest e3 is 52, which
 * is why a C chord comes out as 52, 55, 60.
 */
const band = {
  tune: { instrument: "Flute", level: 1, held: 1 },
  guitar: { instrument: "Nylon String Guitar", level: 1, lowest: "e3", held: 1 },
  drum: { instrument: "Room", drum: 38, level: 1, held: 1 },
};

type Player = keyof typeof band;

/**
 * The extra settings are spread last and can override the tempo. Times are rounded to two
 * decimals, and the plus sign drops trailing zeros, so 2.00 reads 2 and a third reads 0.33.
 */
function write(section: Section<Player>, more: Partial<Tune<Player>> = {}): string[] {
  const { notes } = writeScore({ tempo: 120, band, sections: [section], ...more });
  return notes.map(({ start, length, key }) => `${key} ${+start.toFixed(2)}-${+(start + length).toFixed(2)}`);
}

// In the first row the hold in bar 2 is half a bar, so e5 runs from 2 to 6. In the last row Am
// puts its fifth on 52, the lowest note, and the 8 above it is 57, the same key as the 1.
test.each([
  [
    "words share their bar, and are held over its end",
    { tune: "c5 . e5 - | - g5" },
    ["72 0-1", "76 2-6", "79 6-8"],
  ],
  ["a short line starts again", { drum: ". x . ." }, ["38 1-2", "38 5-6"]],
  ["a bar is repeated", { drum: "x . *2" }, ["38 0-2", "38 4-6"]],
  ["chords lie in the player's octave", { guitar: "x | ." }, ["52 0-4", "55 0-4", "60 0-4"]],
  [
    "the eighth step lies above the fifth",
    { chords: "E", guitar: "1 5 8 -" },
    ["52 0-1", "59 1-2", "64 2-4"],
  ],
  [
    "steps follow the chord",
    { guitar: "1 3 5 8" },
    ["60 0-1", "52 1-2", "55 2-3", "60 3-4", "57 4-5", "60 5-6", "52 6-7", "57 7-8"],
  ],
])("%s", (_, line, notes) => {
  // A row's own chords replace this pair, as the row with E does.
  expect(write({ chords: "C | Am", ...line })).toEqual(notes);
});

test("swing moves the eighths off the beat, but not triplets", () => {
  // Eight words make eighths: the second moves from 0.5 to 0.6, while the third stays on the beat
  // at 1.
  const eighths = write({ chords: "C", tune: "c5 d5 e5 . . . . ." }, { swing: 0.6 });
  // Twelve words make triplets, which keep their even thirds under the same swing.
  const triplets = write({ chords: "C", tune: "c5 d5 e5 . . . . . . . . ." }, { swing: 0.6 });
  expect(eighths).toEqual(["72 0-0.6", "74 0.6-1", "76 1-1.6"]);
  expect(triplets).toEqual(["72 0-0.33", "74 0.33-0.67", "76 0.67-1"]);
});

// Each row breaks one rule: e6 lies 14 semitones above d5, f5 is a semitone from the root of E,
// three bars cannot fill two, and chord roots run from A to G.
test.each([
  ["an octave that is wrong", { tune: "c5 d5 e6 f5" }, /tune: In bar 1, "e6" leaps over 14 semitones/],
  [
    "a note that rubs against the chord",
    { tune: "c5 - | f5 -", chords: "C | E" },
    /"f5" in bar 2 clashes with E/,
  ],
  ["a bar too many", { tune: "c5 | d5 | e5" }, /3 bars, which don't fill the section's 2/],
  ["a chord that doesn't exist", { guitar: "x", chords: "C | H7" }, /"H7" is no chord/],
])("%s stops the build", (_, line, message) => {
  expect(() => write({ chords: "C | F", ...line })).toThrow(message);
});

test("notes that ring on at the end of a loop are heard at its start", async () => {
  // At tempo 240 the bar lasts one second. The chord sounds in its second half, so anything heard
  // at the very start must be the tail wrapped round from the end.
  const sections = [{ chords: "C", guitar: ". . x -" }];
  const [left] = await perform({ tempo: 240, band, sections }, true);
  const loudest = (samples: Float32Array) =>
    samples.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0);
  // The fallbacks differ by 1, so an empty result fails instead of passing as a smooth join.
  const jump = Math.abs((left.at(0) ?? 1) - (left.at(-1) ?? 0));
  // One second at 44100 samples: the tail must be folded in, not appended.
  expect(left).toHaveLength(44100);
  expect(loudest(left.subarray(0, 4410))).toBeGreaterThan(0.01);
  expect(jump).toBeLessThan(0.01);
});
