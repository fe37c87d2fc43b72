/*
 * Checks when lessons appear, when they let the flight go on and what they keep loaded. One test
 * makes a lesson by hand and activates it twice, the other earns one by beating a machine. Both
 * follow the name of the current screen, and the number of steps before Enter decides whether the
 * lesson can be left yet.
 */
import { expect, test } from "vitest";
import type * as Records from "../../src/gamemanager/entity/EntityMapInfo.ts";
import type * as Assets from "../../src/newgameproject/assets/SharedAssets.ts";
import type * as Panels from "../../src/newgameproject/tutorial/TutorialPanel.ts";
import { GamePage } from "./GamePage.ts";
import { ask, look, openFlight, until } from "./inFlight.ts";
import { openView, PILOT, readStore, View } from "./views.ts";

/**
 * Takes the skeleton's atlas as the sign that the lesson's pictures are loaded. A skeleton that
 * isn't there gives false as well.
 */
const holdsLesson = (game: GamePage) =>
  game.run(async (load) => {
    const { SharedAssets } = await load<typeof Assets>("src/newgameproject/assets/SharedAssets.ts");
    return !!SharedAssets.getSkeleton("Images/GUI/Tutorial/Scene", 1)?.atlas;
  });

test("a lesson stops the flight until the player has seen it, and is given only once", async () => {
  const game = await GamePage.open({ saved: PILOT });
  await openView(game, View.MENU);
  await ask(game, "openFlight");
  await until(game, "play", 3000);
  const teach = () =>
    game.run(async (load) => {
      const { EntityMapInfo } = await load<typeof Records>("src/gamemanager/entity/EntityMapInfo.ts");
      const { TutorialPanel } = await load<typeof Panels>("src/newgameproject/tutorial/TutorialPanel.ts");
      // Each call makes a new record and a new panel, so neither can remember that the lesson was
      // given before.
      const record = new EntityMapInfo();
      record.attributes.put("minLoopCount", "1");
      record.attributes.put("activationCountType", "lifetime");
      new TutorialPanel(record).activateNow();
    });
  await teach();
  await game.step(60);
  await game.press("Enter");
  await game.step(40);
  expect((await look(game)).screen, "the player hasn't seen the end of the lesson").not.toBe("play");
  await game.step(220);
  // The same key was refused after 60 steps. Now 320 have passed, and it leads back to the flight.
  await game.press("Enter");
  await game.step(40);
  expect((await look(game)).screen).toBe("play");
  await teach();
  await game.step(10);
  expect((await look(game)).screen).toBe("play");
  // Still 1 after two activations: the refused one isn't counted.
  expect(await readStore(game)).toMatchObject({ TX4_TutorialActivationCount_airStrike: "1" });
});

test("a player who beats the mercenary's first machine is shown how to board it", async () => {
  const MERCENARY = 1004;
  const LESSON = "412";
  const game = await openFlight(
    { saved: { TX4_TutorialActivationCount_tankEntry: "0" } },
    undefined,
    MERCENARY,
  );
  await until(game, "play");
  // By now, the machine is on the screen.
  await game.step(200);
  await ask(game, "beat", "all");
  await until(game, LESSON, 60);
  expect(await holdsLesson(game)).toBe(true);
  await game.step(300);
  await game.press("Enter");
  await until(game, "play");
  expect(await holdsLesson(game), "its large pictures go with it").toBe(false);
});
