/*
 * Feeds small skeletons, fonts and sound lists to the checks for finished files. Each skeleton
 * description is compiled and written to bytes first, so checkFigure reads it in its binary form.
 * The path given with it decides which rules apply. One table holds figures that must pass, the
 * next breaks one rule per case, and the last two tests cover fonts and the names of sounds.
 */
import { expect, test } from "vitest";
import {
  type Event,
  playSound,
  type SkeletonDescription,
  type Slot,
  signal,
  stopSound,
} from "../../../art/workshop.ts";
import { writeSprites } from "../pictures/writeSprites.ts";
import { compileSkeleton } from "../skeleton/compileSkeleton.ts";
import { writeSkeleton } from "../skeleton/writeSkeleton.ts";
import { checkFigure } from "./checkFigure.ts";
import { checkFinished } from "./checkFinished.ts";
import { checkFont } from "./checkFont.ts";

/**
 * Counts as a menu in checkFigure: its boxes are checked as buttons, and its animations may not
 * start effects.
 */
const PANEL = "Images/GUI/panel/skeleton.skel";
/**
 * Counts as a body: it needs a size box that stays touchable, and it may start effects.
 */
const THING = "Images/GameObjects/barrel/skeleton.skel";

const check = (path: string, description: SkeletonDescription) =>
  checkFigure(path, writeSkeleton(compileSkeleton(description).file), new Set(["audio/horn"]));

/**
 * In a description y grows downwards, as the cases show: [-50, -80, 50, 0] stands on the origin
 * and passes, while [-50, 0, 50, 80] hangs below it and fails.
 */
const whole: Slot = { name: "boundingbox", box: [-50, -50, 50, 50] };
/**
 * Lies entirely inside `whole`, so the order of the two slots decides which box is hit.
 */
const button: Slot = { name: "play_box", box: [-10, -10, 10, 10] };
const sending = (...events: Event[]): SkeletonDescription => ({
  slots: [whole],
  animations: { go: { events: events.map((event) => [0, event]) } },
});
/**
 * checkEvents takes the third field of the text as the bone. `int` must differ from `float`, or
 * the event would count as a plain signal.
 */
const effectAt = (bone: string): Event => ({
  name: "dust",
  int: 0,
  float: 6000,
  text: `skeleton,dust,${bone}`,
});

// In the second case the panel covers the button in the setup pose, but "open" ends with the
// panel's box hidden. Being reachable in one pose is enough.
test.each<[what: string, path: string, description: SkeletonDescription]>([
  ["a button before its panel", PANEL, { slots: [button, whole] }],
  [
    "a button that is uncovered when it counts",
    PANEL,
    { slots: [whole, button], animations: { open: { slots: { boundingbox: { show: [[0, null]] } } } } },
  ],
  ["a thing that stands on its place", THING, { slots: [{ ...whole, box: [-50, -80, 50, 0] }] }],
  ["signals, sounds and effects", THING, sending(signal(7), playSound("audio/horn"), effectAt("root"))],
])("%s passes", (_what, path, description) => expect(check(path, description)).toEqual([]));

test.each<[sentence: string, path: string, description: SkeletonDescription]>([
  ['"play_box" lies inside box "boundingbox"', PANEL, { slots: [whole, button] }],
  ['needs a box "boundingbox"', THING, { slots: [button] }],
  [
    '"hit" hides box "boundingbox"',
    THING,
    { slots: [whole], animations: { hit: { slots: { boundingbox: { show: [[1, null]] } } } } },
  ],
  ["its middle on the origin", THING, { slots: [{ ...whole, box: [0, -50, 100, 50] }] }],
  ["its middle on the origin", THING, { slots: [{ ...whole, box: [-50, 0, 50, 80] }] }],
  [
    "moved, turned or scaled",
    THING,
    { bones: { big: { scaleX: 2 }, area: { on: "big" } }, slots: [{ ...whole, bone: "area" }] },
  ],
  ['"resumeClick" must last longer', PANEL, { slots: [], animations: { resumeClick: {}, locked: {} } }],
  ["signal 620 has the number of a command", PANEL, sending(signal(620))],
  ["sends int 7 and float 0", PANEL, sending({ ...signal(7), float: 0 })],
  ['sound "audio/hoot", which no source makes', PANEL, sending(stopSound("audio/hoot"))],
  ["only the game's code may do that", PANEL, sending(effectAt("root"))],
  ['at bone "tail", which isn\'t there', THING, sending(effectAt("tail"))],
])("a broken rule is told: %s", (sentence, path, description) => {
  // The list must hold exactly one sentence, so a case fails too if it breaks a second rule.
  // "locked" also lasts 0 s, but its name doesn't match AWAITED.
  expect(check(path, description)).toEqual([expect.stringContaining(sentence)]);
});

test("a font needs all letters of the texts it writes", () => {
  const place = { x: 0, y: 0, width: 1, height: 1 };
  const list = writeSprites(
    [...'0123456789KM"'].map((name) => ({ name, place, offset: [1, 0], size: [1, 1] })),
  );
  // This font needs just the digits, K and M. The next one also needs the coin sign, and
  // "fonts/new" has no entry of its own, so it needs the full set of letters.
  expect(checkFont("fonts/saveMe/fonts.sprites", list)).toEqual([]);
  expect(checkFont("fonts/characterSelect/fonts.sprites", list)).toEqual(['The font lacks "|".']);
  expect(checkFont("fonts/new/fonts.sprites", list)).toEqual([expect.stringContaining('lacks "A", "B"')]);
});

test("a sound that the game would confuse or never find is reported with its source", () => {
  // "Aa" and "BB" are a pair that collides in a hash with the factor 31: 65 * 31 + 97 and 66 * 31
  // + 66 are both 2112.
  const files = ["audio/Aa.mp3", "audio/BB.mp3", "audio/big horn.mp3"].map((path) => ({
    path,
    server: path,
    size: 1,
  }));
  expect(checkFinished([["art/horns.sound.ts", files]])).toEqual([
    'art/horns.sound.ts: "audio/Aa.mp3": The game gives it the same number as "audio/BB": change one of the names.',
    expect.stringContaining('"audio/big horn.mp3": Its name mustn\'t contain a space'),
  ]);
});
