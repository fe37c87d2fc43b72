/*
 * Checks how sounds are found by path and how music pauses, fades and switches from track to
 * track. `MusicManager` keeps its state between calls, so it is reset before each test. Nothing
 * advances a fade by itself: the tests call `updateFade` once per step and compare path and volume
 * at the moments that matter.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { MusicManager } from "./MusicManager.ts";
import { pauseAudio, resumeAudio } from "./pageAudio.ts";
import { SoundRegistry } from "./SoundRegistry.ts";

/**
 * How many steps a fade takes in one direction.
 */
const FULL_FADE = 100;

const fade = (steps: number) => {
  for (let step = 0; step < steps; step++) MusicManager.updateFade();
};

/**
 * Replaces the audio of a track. It reports a fixed playing state and counts the calls of `play`
 * and `pause`.
 */
const makeAudio = (isPlaying: boolean) => ({
  isPlaying: () => isPlaying,
  play: vi.fn(),
  pause: vi.fn(),
  setVolume() {},
  stop() {},
  unload() {},
});

beforeEach(() => MusicManager.reset());

test("different spellings of a path lead to the same sound", () => {
  AssetStore.know("audio/sounds/go.mp3");
  for (const [id, path] of ["audio/sounds/go.ogg", "audio\\sounds\\go", "/audio/sounds/go/"].entries())
    SoundRegistry.registerSound(id, path);
  const sounds = [0, 1, 2].map((id) => SoundRegistry.getSound(id));
  expect(sounds[0]?.path).toBe("audio/sounds/go.ogg");
  expect(new Set(sounds).size).toBe(1);
  // Registering an id again replaces its sound. This file isn't known to the store, so playing it
  // gives -1.
  SoundRegistry.registerSound(0, "audio/sounds/missing");
  expect(SoundRegistry.playSound(0)).toBe(-1);
});

test.each([true, false])("music plays after the page was hidden only if it did before: %s", (isPlaying) => {
  const audio = makeAudio(isPlaying);
  MusicManager.playMusic(1, "tune", -1);
  Object.assign(MusicManager.currentTrack ?? {}, { audio });
  pauseAudio(true);
  resumeAudio(true);
  expect([audio.pause, audio.play].map(({ mock }) => mock.calls.length)).toEqual([1, isPlaying ? 1 : 0]);
});

test("the next menu tries again to play menu music that failed to load", () => {
  const audio = makeAudio(false);
  MusicManager.keepMenuMusic();
  Object.assign(MusicManager.currentTrack ?? {}, { audio });
  MusicManager.keepMenuMusic();
  expect(audio.play).toHaveBeenCalledOnce();
});

test("one track fades out, then the next one fades in up to its own volume", () => {
  MusicManager.playMusic(1, "first", -1);
  MusicManager.fadeOutAndSwitch(0.5, "second", -1);
  // After 99 steps the first track is still current. The hundredth ends its fade and brings in the
  // second one at volume 0.
  fade(FULL_FADE - 1);
  expect(MusicManager.currentTrack?.path).toBe("first");
  fade(1);
  expect(MusicManager.currentTrack).toMatchObject({ path: "second", volume: 0 });
  fade(FULL_FADE);
  expect(MusicManager.currentTrack?.volume).toBe(0.5);
});

test("no other track starts while the music is held", () => {
  MusicManager.playMusic(1, "first", -1);
  MusicManager.fadeOutAndSwitch(1, "second", -1);
  MusicManager.hold();
  // Long enough for a fade out and a fade in, yet the held track even keeps its full volume.
  fade(2 * FULL_FADE);
  expect(MusicManager.currentTrack).toMatchObject({ path: "first", volume: 1 });
  MusicManager.letGo();
  fade(FULL_FADE);
  expect(MusicManager.currentTrack?.path).toBe("second");
});

test("a track that starts while another one fades out keeps its volume", () => {
  MusicManager.playMusic(1, "first", -1);
  MusicManager.fadeOutAndStop();
  // Only 10 of 100 steps are done. If the old fade lived on, it would silence the second track
  // during the next 100.
  fade(10);
  MusicManager.playMusic(1, "second", -1);
  fade(FULL_FADE);
  expect(MusicManager.currentTrack).toMatchObject({ path: "second", volume: 1 });
});
