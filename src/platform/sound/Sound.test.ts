/*
 * Checks how effects are counted, timed and made louder or quieter, with a clock that moves only
 * when a test moves it. The replaced `play` hands out ids from 1 and notes each volume under its
 * id. Ends are noticed only in `Sound.update`, so tests pass time through `wait`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Clock } from "../loop/Clock.ts";
import { AudioLevels } from "./AudioLevels.ts";
import { Sound } from "./Sound.ts";
import { SoundHTML } from "./SoundHTML.ts";

const LENGTH = 2000;
let now = 0;
let volumes: Map<number, number>;

beforeEach(() => {
  volumes = new Map();
  now = 1000;
  Clock.replace(() => now);
  // Empties the ring of end times, which all sounds share.
  Sound._initStatic();
  Sound.update();
  vi.spyOn(SoundHTML.prototype, "duration", "get").mockReturnValue(LENGTH);
  vi.spyOn(SoundHTML.prototype, "play").mockImplementation((volume) => {
    volumes.set(volumes.size + 1, volume);
    return volumes.size;
  });
  vi.spyOn(SoundHTML.prototype, "setVolume").mockImplementation((id, volume) => void volumes.set(id, volume));
});

afterEach(() => {
  AudioLevels.effectsLevel = 1;
  AudioLevels.soundsBlocked = false;
});

/** Ticks often enough to notice sounds that have ended. */
function wait(milliseconds: number): void {
  now += milliseconds;
  // Only every eighth tick looks for ended sounds, and the tick count carries over between tests.
  // Eight ticks contain exactly one check, wherever the count stands.
  for (let tick = 0; tick < 8; tick++) Sound.update();
}

test("an effect starts at most twice before the next tick", () => {
  const sound = new Sound("audio/gui/hit.ogg");
  expect([1, 2, 3].map(() => sound.play(1, false))).toEqual([1, 2, -1]);
  Sound.update();
  // The refused start never reached the player, so the next id is 3.
  expect(sound.play(1, false)).toBe(3);
});

// The effect starts at 1000 and would end at 3000. The pause from 2500 to 22500 moves its end to
// 23000, so it still plays at 22900 but not at 23100.
test("an effect counts as playing until it ends, however long it was paused", () => {
  const sound = new Sound("hit");
  const id = sound.play(1, false);
  wait(LENGTH - 500);
  sound.pauseAll();
  wait(LENGTH * 10);
  sound.resumeAll();
  wait(400);
  expect(sound.isPlaying(id)).toBe(true);
  wait(200);
  expect(sound.isPlaying(id)).toBe(false);
});

test("the player's level, the instance's own volume and the requested one are multiplied", () => {
  AudioLevels.effectsLevel = 0.5;
  const sound = new Sound("engine");
  const id = sound.play(0.8, true);
  expect(volumes.get(id)).toBeCloseTo(0.4);
  sound.baseVolumes.put(id, 0.5);
  sound.setVolume(id, 0.8);
  expect(volumes.get(id)).toBeCloseTo(0.2);
});

test.each([
  ["the player turned effects off", () => (AudioLevels.effectsLevel = 0)],
  ["sounds are blocked", () => (AudioLevels.soundsBlocked = true)],
])("nothing starts while %s", (_, silence) => {
  silence();
  expect(new Sound("hit").play(1, false)).toBe(-1);
});
