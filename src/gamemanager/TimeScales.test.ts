/*
 * Steps TimeScales by hand and checks the speeds of player and world along with the music volume.
 * The state is static, so each test starts from normal speed.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { AudioLevels } from "../platform/sound/AudioLevels.ts";
import { GameHooks } from "./GameHooks.ts";
import { TimeScales } from "./TimeScales.ts";

beforeEach(() => TimeScales.setTimeScale(1, 1, 0));

function speedsAfter(steps: number): number[] {
  for (let step = 0; step < steps; step++) TimeScales.updateTimeScaleEasing();
  return [TimeScales.playerTimeScale, TimeScales.worldTimeScale];
}

test("slow motion begins gradually, reaches its exact speed, and makes the music quieter until it is over", () => {
  const refresh = vi.spyOn(GameHooks, "refreshMusicVolume");
  // 0.64 seconds are 640 ms, or 40 steps of 16 ms. After 10 steps a quarter of the time has
  // passed, and the cubic easing has covered 4 * 0.25³ = 0.0625 of the way: 1 - 0.4 * 0.0625 =
  // 0.975 for the player.
  TimeScales.setTimeScale(0.6, 0.2, 0.64);
  expect(AudioLevels.musicDuckFactor).toBe(0.3);
  expect(speedsAfter(10)).toEqual([expect.closeTo(0.975), expect.closeTo(0.95)]);
  expect(speedsAfter(20)).toEqual([expect.closeTo(0.625), expect.closeTo(0.25)]);
  expect(speedsAfter(10)).toEqual([0.6, 0.2]);
  TimeScales.setTimeScale(1, 1, 0);
  expect(AudioLevels.musicDuckFactor).toBe(1);
  // One refresh for the quieter music and one for the return; the steps between cause none.
  expect(refresh).toHaveBeenCalledTimes(2);
});

test("an immediate change ends one that is still running", () => {
  TimeScales.setTimeScale(0.2, 0.2, 1);
  // 30 steps are 480 of 1000 ms, so the change is still under way.
  speedsAfter(30);
  TimeScales.setTimeScale(1, 1, 0);
  expect(speedsAfter(1)).toEqual([1, 1]);
});
