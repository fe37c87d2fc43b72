/*
 * Checks how the game starts for new and returning players, and with late, missing or damaged
 * files and values. Most tests prepare the saved values or the network before the page opens, let
 * the splash pass, and then compare the view and the result of `look` with `BEGINNER`. Where
 * trouble is provoked on purpose, the test also takes the reported failures out of the page's list
 * and checks that they name the cause.
 */
import type { Route } from "playwright-core";
import { expect, inject, test } from "vitest";
import type * as Roster from "../../src/newgameproject/characters/CharacterRoster.ts";
import { configurationFiles } from "../../src/newgameproject/configuration.ts";
import type * as Info from "../../src/newgameproject/levels/LevelInfo.ts";
import type * as Profile from "../../src/newgameproject/profile/PlayerProfile.ts";
import { shellBundles } from "../../src/newgameproject/shellBundles.ts";
import { START_BUNDLE } from "../../src/platform/files/AssetBundles.ts";
import { GamePage } from "./GamePage.ts";
import { getView, passSplash, readStore, View } from "./views.ts";

/** Returns what the player finds: how many races there are, which ones are open and won, and which racers he has. */
const look = (game: GamePage) =>
  game.run(async (load) => {
    // These modules are loaded inside the page, so the numbers come from the running game. Only
    // plain values are returned from there.
    const { LevelInfo } = await load<typeof Info>("src/newgameproject/levels/LevelInfo.ts");
    const { CharacterRoster } = await load<typeof Roster>("src/newgameproject/characters/CharacterRoster.ts");
    const { PlayerProfile } = await load<typeof Profile>("src/newgameproject/profile/PlayerProfile.ts");
    const levels = LevelInfo.levels.toArray();
    return {
      levels: levels.length,
      open: levels.filter((level) => level.unlocked).length,
      done: levels.filter((level) => level.completed).map((level) => level.index),
      racers: CharacterRoster.characters.toArray().map((racer) => `${racer.name} ${racer.unlocked}`),
      racer: PlayerProfile.selectedCharacter?.name,
      volume: PlayerProfile.soundVolume,
    };
  });

/**
 * The star covers whatever stands between "skeleton-" and the ending. The game itself reports the
 * file as "skeleton.skel".
 */
const MENU_FILE = "**/images/menu/skeleton-*.skel";
const LOCKED = ["skinbunny_wr", "skincorgi_wr", "skinpanda_wr", "skinpig_wr", "skintiger_wr"];
/**
 * What `look` returns for a new player. The tests with damaged data expect exactly this too, so a
 * change here affects them all. The racers are compared in order, as texts such as "skinbunny_wr
 * false".
 */
const BEGINNER = {
  levels: 40,
  open: 1,
  done: [],
  racers: ["skindefault true", ...LOCKED.map((name) => `${name} false`)],
  racer: "skindefault",
  volume: 1,
};

test("the game opens with its splash and the menu, and a new player has one race and one racer", async () => {
  const game = await GamePage.open();
  await game.step(10);
  await game.screenshot("splash");
  expect(await getView(game)).toBe(View.SPLASH);
  await passSplash(game);
  expect(await getView(game)).toBe(View.MENU);
  expect(await look(game)).toEqual(BEGINNER);
  // Other saved names may exist beside these. The store holds texts, hence "1" and "true" in
  // quotes.
  expect(await readStore(game)).toMatchObject({
    launchCount: "1",
    lastLevelUnlocked_NEW: "0",
    PlayerSkin1Purchased: "true",
    current_airstrike: "1",
    isPurchased_green: "true",
  });
});

test("the splash waits for late menu files, and no other files load before them", async () => {
  const asked: string[] = [];
  const game = await GamePage.open({
    viewport: { width: 320, height: 180 },
    prepare: async (page) => page.on("request", (request) => asked.push(request.url())),
  });
  const { page } = game;
  // Nobody answers the request yet: the promise only hands over its route, and the file stays on
  // its way until `route.continue()` below. The handler is set after the first opening, so it
  // holds up just the second load.
  const late = new Promise<Route>((resolve) => page.route(MENU_FILE, resolve));
  // Forgets the requests of the first load, which may include the very files that must not be
  // asked for early.
  asked.length = 0;
  // This runs in real time, because frames that are stepped by hand would wait for the file.
  await page.goto(inject("gameAddress"));
  const route = await late;
  // Six seconds are longer than the splash lasts by itself, so whatever still holds it now is the
  // missing file.
  await page.waitForTimeout(6000);
  expect(await getView(game)).toBe(View.SPLASH);
  // All addresses are joined into one text, so a single search covers every request made so far.
  expect(asked.join()).not.toContain("Images_Player_gui");
  await route.continue();
  await expect.poll(() => getView(game), { timeout: 30_000 }).toBe(View.MENU);
});

test("if the menus fail to load, the splash stays and the player can try again", async () => {
  const game = await GamePage.open({ prepare: (page) => page.route(MENU_FILE, (route) => route.abort()) });
  await passSplash(game);
  expect(await getView(game)).toBe(View.SPLASH);
  await game.screenshot("splash-waiting");
  // `splice(0)` empties the list while reading it, so the expected failure doesn't stay behind
  // among the page's failures.
  expect(game.failures.splice(0).join()).toContain("Not loaded: Images/menu/skeleton.skel");
  // The block has to go before the click, or the second try would be aborted like the first.
  await game.page.unroute(MENU_FILE);
  await game.page.getByRole("button", { name: "Try again" }).click();
  await game.step(2);
  expect(await getView(game)).toBe(View.MENU);
});

test("a returning player finds everything as it was, with the first racer chosen", async () => {
  const game = await GamePage.open({
    saved: {
      lastLevelUnlocked_NEW: "12",
      LEVELS_COMPLETED: "0|1|11|",
      skinpanda_wr: "true",
      selectedCharacter: "skinpanda_wr",
      storageSFXMultiplier: "0.5",
    },
  });
  await passSplash(game);
  // Races count from 0, so a last unlocked race of 12 means 13 open ones. The bar at the end of
  // "0|1|11|" adds no fourth race. The saved choice of the panda is not taken up: `racer` stays
  // "skindefault" from `BEGINNER`, though the panda itself is unlocked.
  expect(await look(game)).toEqual({
    ...BEGINNER,
    open: 13,
    done: [0, 1, 11],
    racers: BEGINNER.racers.map((racer) => racer.replace("panda_wr false", "panda_wr true")),
    volume: 0.5,
  });
});

test("damaged values count as those of a new player", async () => {
  const keys = [
    "lastLevelUnlocked_NEW",
    "equippedBike",
    "RC",
    "PC",
    "xp",
    "currentRank",
    "storageSFXMultiplier",
  ];
  const saved = Object.fromEntries(keys.map((key) => [key, "NaN"]));
  // Besides the numbers, this covers a racer who doesn't exist and a queue that consists of
  // separators only.
  const game = await GamePage.open({ saved: { ...saved, selectedCharacter: "nobody", buildQueue: "::|" } });
  await passSplash(game);
  expect(await getView(game)).toBe(View.MENU);
  expect(await look(game)).toEqual(BEGINNER);
  // The damaged value is replaced, but not silently: the page reports it by name.
  expect(game.failures.splice(0).join("\n")).toContain('Saved value "lastLevelUnlocked_NEW"');
});

test("the game can be played even if all its configuration files are damaged", async () => {
  const game = await GamePage.open({
    // One of the files is read only if an old version has saved ratings.
    saved: { InGameRankKeyEpisode1: "1234A+B-" },
    prepare: async (page) => {
      // A file of another length would count as one that failed to load.
      await page.route("**/{jsonfiles,configs}/*.json", async (route) => {
        const response = await route.fetch();
        // Overwrites the first character and keeps the length: `{"a":1}` becomes `?"a":1}`, still
        // seven characters but no longer JSON.
        await route.fulfill({ response, body: (await response.text()).replace(/^./, "?") });
      });
    },
  });
  await passSplash(game);
  expect(await getView(game)).toBe(View.MENU);
  expect(await look(game)).toEqual(BEGINNER);
  const told = game.failures.splice(0).join("\n");
  // Checks only the files that belong to the start bundle, since others need not have been read by
  // the time the menu is open.
  const paths = Object.keys(configurationFiles).filter((path) => shellBundles[START_BUNDLE]?.includes(path));
  // Without this, an empty list would let the loop below pass without checking anything.
  expect(paths.length).toBeGreaterThan(10);
  for (const path of paths) expect(told).toContain(`Configuration file ${path}`);
});
