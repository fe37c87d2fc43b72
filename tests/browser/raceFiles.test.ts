/*
 * Makes the files of a race broken, late, missing or endless in coming, and checks that the player
 * is never stuck. The routes are set up in prepare, before the game asks for its files. A bad or
 * failed file must lead back to the level select with one dialog, a late one must hold the race
 * behind its loading screen, and one that never comes must still let Escape through.
 */
import { expect, test } from "vitest";
import { GamePage } from "./GamePage.ts";
import { askRace, chooseRace, drive, look, SHORT, serveLevel, waitForStart } from "./inRace.ts";
import { passSplash, View } from "./views.ts";

test.each([
  ["whose file is broken", { laps: "many" }],
  ["whose road can't be built", { dropable: [{ segment: 9999, name: "dropable_0" }] }],
])("a race %s leads back to the level select, which says so", async (_, change) => {
  const game = await chooseRace({ prepare: (page) => serveLevel(page, "level01", change) });
  await game.step(15);
  expect(await look(game)).toMatchObject({ view: View.LEVELS, dialogs: 1 });
  // splice(0) reads the failures and empties the list at once, so the expected ones don't stay
  // behind on the page.
  expect(game.failures.splice(0).join()).toContain("ScreenLoading: ");
});

test("a race waits behind its loading screen for a late file, and starts complete", async () => {
  const screens: string[] = [];
  // The empty function only gives the variable a value at first. A promise runs its callback at
  // once, so send already resolves isSent when the page opens.
  let send = () => {};
  const isSent = new Promise<void>((resume) => {
    send = resume;
  });
  const game = await GamePage.open({
    async prepare(page) {
      await serveLevel(page, "level01", SHORT);
      // Playwright asks the route added last first. This one therefore has to come after
      // serveLevel: it holds the request until send is called and then passes it on to the earlier
      // route.
      await page.route("**/test/level01.json", (route) => isSent.then(() => route.fallback()));
      // The page's own reports of its screens are caught here, which gives their order without any
      // polling. Reports without a screen name are left out.
      await page.exposeFunction("gtag", (_kind: string, _name: string, { ScreenName = "" }) => {
        if (ScreenName) screens.push(ScreenName);
      });
    },
  });
  await game.step(5);
  await askRace(game, "openRace", 0);
  // Even 600 steps must not start the race or raise a dialog while the file is held back.
  await askRace(game, "stepWhileFilesCome", 600);
  expect(await look(game)).toMatchObject({ view: View.RACE, screen: "screenLoading", dialogs: 0 });
  send();
  await waitForStart(game);
  expect(screens).toEqual(["screenLoading", "gameplayScreen"]);
  await drive(game, 2000);
  await game.step();
  expect(await look(game)).toMatchObject({ screen: "ScreenLevelClear", karts: 6 });
});

test("a race whose file fails to load leads back to the level select, which says so", async () => {
  const game = await chooseRace({
    prepare: (page) => page.route("**/maps_tarmacDash_area01_level01.txt*", (route) => route.abort()),
  });
  await game.step(5);
  expect(await look(game)).toMatchObject({ view: View.LEVELS, dialogs: 1 });
  await game.screenshot("race-no-connection");
  expect(game.failures.splice(0).join()).toContain("This file didn't come");
});

test("a player can leave a race whose file never arrives", async () => {
  const game = await GamePage.open({
    // The handler neither answers nor aborts, so the request stays open for as long as the page
    // does.
    prepare: (page) => page.route("**/maps_tarmacDash_area01_level01.txt*", () => {}),
  });
  await passSplash(game);
  await askRace(game, "openRace", 0);
  // Each poll also moves the game on by 10 steps. Without them the state could not change between
  // two looks.
  const stepOn = async () => {
    await askRace(game, "stepWhileFilesCome", 10);
    return look(game);
  };
  await expect.poll(stepOn, { timeout: 30_000 }).toMatchObject({ view: View.RACE, isWaiting: true });
  await game.page.keyboard.press("Escape");
  await expect.poll(stepOn, { timeout: 30_000 }).toMatchObject({ view: View.LEVELS });
});
