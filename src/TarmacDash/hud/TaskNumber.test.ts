/*
 * Sends a series of tallies through one number, painting after each, and checks its colour each
 * time and how often the cheer sounds in total. The target is 2 throughout, so a second jump or a
 * second place is just enough.
 */
import { expect, test, vi } from "vitest";
import { GameFont } from "../../gamemanager/text/GameFont.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import { WHITE } from "../../platform/graphics/PackedColor.ts";
import { RecordingBatch } from "../../skeletal/skeletonFileFixture.ts";
import { Objective } from "../level/Objective.ts";
import { TaskNumber } from "./TaskNumber.ts";

const player = { place: 6, takedowns: 0, jumpCount: 0 };

test.each([
  [
    "the last jump is told and cheered once",
    "air_time",
    [{ jumpCount: 1 }, { jumpCount: 2 }, { jumpCount: 3 }],
    [false, true, true],
    1,
  ],
  [
    "a good place may be lost again",
    "race",
    [{ place: 2 }, { place: 4 }, { place: 1 }],
    [true, false, true],
    0,
  ],
  ["a time counts at the finish only", "time_trial", [{}, {}], [false, false], 0],
])("%s", (_, task, tallies, green, cheers) => {
  const sound = vi.spyOn(SoundRegistry, "playSound").mockReturnValue(0);
  // This skips the font's constructor, so nothing is loaded. It works because the only method that
  // is called is replaced below.
  const font: GameFont = Object.create(GameFont.prototype);
  const write = vi.spyOn(font, "drawNumberOn").mockReturnValue();
  const number = new TaskNumber();
  for (const tally of tallies) {
    number.update(new Objective(task, 2), { ...player, ...tally });
    number.paint(new RecordingBatch(), font, "", { worldX: 0, worldY: 0, scaleX: 1 });
  }
  // The fourth argument is the ink. Any colour but white counts as green.
  expect(write.mock.calls.map(([, , , ink]) => ink?.color !== WHITE)).toEqual(green);
  expect(sound).toHaveBeenCalledTimes(cheers);
  vi.restoreAllMocks();
});
