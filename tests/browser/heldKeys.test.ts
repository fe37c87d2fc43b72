import { expect, test } from "vitest";
import type * as Held from "./fixtures/held.ts";
import type * as Race from "./fixtures/race.ts";
import { GamePage } from "./GamePage.ts";
import { openView, View } from "./views.ts";

async function openPause(game: GamePage) {
  await game.step(5);
  await game.run(async (load) => (await load<typeof Race>("tests/browser/fixtures/race.ts")).openRace(0));
  await game.stepUntil(
    async (load) => (await load<typeof Race>("tests/browser/fixtures/race.ts")).look().hasStarted,
  );
  await game.press("Escape");
}

test.each([
  { box: "playBox", x: 870, y: 550, open: (game: GamePage) => openView(game, View.MENU) },
  { box: "boundingbox", x: 330, y: 400, open: (game: GamePage) => openView(game, View.LEVELS) },
  { box: "resume_box", x: 640, y: 300, open: openPause },
  { box: "sound_box", x: 540, y: 545, open: openPause },
])("$box gives way under a finger and comes back when that slides off", async ({ box, x, y, open }) => {
  const game = await GamePage.open({ hasTouch: true });
  const findHeld = () =>
    game.run(async (load) => (await load<typeof Held>("tests/browser/fixtures/held.ts")).findHeldBones());
  await open(game);
  await game.step(120);
  await game.touch([{ id: 0, x, y }]);
  expect(await findHeld()).toEqual([`${box}_held`]);
  await game.touch([{ id: 0, x, y: 5 }]);
  await game.touch([]);
  expect(await findHeld()).toEqual([]);
});
