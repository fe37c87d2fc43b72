/*
 * Checks how Settings turns texts into typed values, with one set of shapes for a door shared by
 * both tests. Reading takes the object's own texts and those of its kind, which may be null.
 * Reading stops at a bad value with an exception, whereas findMistakes collects the mistakes in a
 * list.
 */
import { expect, test } from "vitest";
import { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import { bool, float } from "./looseShapes.ts";
import { findMistakes, Settings } from "./Settings.ts";
import { optional, text } from "./shapes.ts";

function makeTexts(values: Record<string, string>) {
  const texts = new DictionaryKeyValue<string, string>();
  for (const [name, value] of Object.entries(values)) texts.put(name, value);
  return texts;
}

const door = new Settings({
  speed: optional(float, 3),
  HP: optional(float, 100),
  isLoop: optional(bool, true),
  wave: optional(text, null),
});

test("an object's own settings come first, then those of its kind, then the defaults", () => {
  const own = makeTexts({ speed: "0.5f", wave: "first" });
  const kind = makeTexts({ speed: "9", HP: "20", isLoop: "False" });
  expect(door.read("door.1", own, kind)).toEqual({ speed: 0.5, HP: 20, isLoop: false, wave: "first" });
  // Without a kind, HP and isLoop fall back to 100 and true.
  expect(door.read("door.2", own, null)).toEqual({ speed: 0.5, HP: 100, isLoop: true, wave: "first" });
});

test("a setting that can't be read throws, and all mistakes of a source can be listed", () => {
  const own = makeTexts({ speed: "fast", sped: "3", colour: "red", HP: "1" });
  expect(() => door.read("door.1", own)).toThrow('door.1.speed must be a number, but is "fast"');
  // A name is accepted if either of the two Settings knows it, so "colour" passes and the misspelt
  // "sped" doesn't.
  expect(findMistakes("door.1", own, door, new Settings({ colour: text }))).toEqual([
    'door.1.speed must be a number, but is "fast".',
    "door.1.sped: This setting has no meaning.",
  ]);
});
