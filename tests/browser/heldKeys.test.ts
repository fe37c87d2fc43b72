/*
 * Presses one button in each of several views with a finger and reads from the page which bones
 * are held. Each case brings its own way to open the view, the point to touch and the name to
 * expect.
 */
import { expect, test } from "vitest";
import { fixture } from "./fixture.ts";
import type * as Held from "./fixtures/held.ts";
import { GamePage } from "./GamePage.ts";
import { askRace, waitForStart } from "./inRace.ts";
import { openView, View } from "./views.ts";

const askKeys = fixture<typeof Held>("held");

async function openPause(game: GamePage) {
  await game.step(5);
  await askRace(game, "openRace", 0);
  await waitForStart(game);
  await game.press("Escape");
}

test.each([
  { box: "playBox", x: 870, y: 550, open: (game: GamePage) => openView(game, View.MENU) },
  { box: "boundingbox", x: 330, y: 400, open: (game: GamePage) => openView(game, View.LEVELS) },
  { box: "resume_box", x: 640, y: 300, open: openPause },
  { box: "sound_box", x: 540, y: 545, open: openPause },
])("$box gives way under a finger and comes back when that slides off", async ({ box, x, y, open }) => {
  const game = await GamePage.open({ hasTouch: true });
  const findHeld = () => askKeys(game, "findHeldBones");
  await open(game);
  await game.step(120);
  // The finger stays down here, because the held look exists only during a touch.
  await game.touch([{ id: 0, x, y }]);
  expect(await findHeld()).toEqual([`${box}_held`]);
  // The same finger, by its id, slides to the top edge and is lifted only there, away from the
  // button.
  await game.touch([{ id: 0, x, y: 5 }]);
  await game.touch([]);
  expect(await findHeld()).toEqual([]);
});
