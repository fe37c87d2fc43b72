/*
 * Checks how the game manager treats a view whose files are still to come, both when the view
 * finds that out while it is made and when its bundles are named at registration. The preloader is
 * replaced by one that only keeps the callbacks, so each test decides when a download succeeds or
 * fails, and then looks at which view is current.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { AssetBundles } from "../../platform/files/AssetBundles.ts";
import type { PreloaderCallback } from "../../platform/files/AssetPreloader.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameGlobals } from "../GameGlobals.ts";
import { GameManager } from "../GameManager.ts";
import { bundleViews } from "./bundleViews.ts";
import { Transition } from "./Transition.ts";
import { PlainView } from "./viewFixture.ts";

// A file is matched to its bundle by folder: `maps/survival/picture.png` leads to the list
// `survival.txt`. For `lands/1`, which names no folders, the bundle's own name does, and its slash
// becomes an underscore in `lands_1.txt`.
AssetBundles.register({ "lands/1": [], survival: ["maps/survival"], flight: ["Images/toys"] });

const MENU = 505;
const RACE = 500;

let manager: GameManager;
let fetches: Map<string, PreloaderCallback>;

beforeEach(() => {
  fetches = new Map();
  HTMLAssetsFilter.views = bundleViews;
  HTMLAssetsFilter.preloader = {
    // The promise resolves at once and says nothing about the files. Only a call of the stored
    // callback ends a load.
    preload: async (list, callback) => void fetches.set(list, callback),
  };
  manager = new GameManager();
  GameGlobals.registerView(MENU, (id) => new PlainView(id));
  GameGlobals.changeView(MENU);
});

/** Opens a race that needs a file of this folder for its first picture. */
function openRace(folder: string): PlainView {
  GameGlobals.registerView(RACE, (id) => {
    HTMLAssetsFilter.skipLoad(`${folder}/picture.png`);
    return new PlainView(id);
  });
  GameGlobals.changeView(RACE);
  manager.update();
  return GameManager.currentView as PlainView;
}

test("a view without its files does nothing until it is made again with them", () => {
  const incomplete = openRace("lands/1");
  expect(incomplete.log).toEqual([]);
  // Spied on only now, so that the change from the menu to the race isn't counted, just the
  // exchange of the two race views.
  const wipe = vi.spyOn(Transition, "wipe");
  fetches.get("lands_1.txt")?.update({ loadedBytes: 1, totalBytes: 1 });
  manager.update();
  const complete = GameManager.currentView as PlainView;
  expect(complete).not.toBe(incomplete);
  expect(complete.log).toEqual(["update"]);
  // Making the race again is no change of view, otherwise the previous one would now be the race
  // itself.
  expect(GameManager.previousViewId).toBe(MENU);
  expect(wipe).not.toHaveBeenCalled();
});

test("if the files fail to load, the player is told and returns to the previous view", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const show = vi.fn();
  PlatformService.dialogs = { show, showWithImage: show };
  openRace("maps/survival");
  fetches.get("survival.txt")?.error("maps/survival/picture.png");
  manager.update();
  expect((GameManager.currentView as PlainView).log).toEqual(["update"]);
  expect(GameManager.currentView?.id).toBe(MENU);
  expect(show).toHaveBeenCalledOnce();
});

test.each([
  { bundle: "flight", comes: true, view: RACE },
  { bundle: "survival", comes: false, view: MENU },
])(
  "the old view stays until the new one's bundle has loaded or failed; it loads: $comes",
  ({ bundle, comes, view }) => {
    vi.spyOn(console, "error").mockImplementation(() => {});
    const show = vi.fn();
    PlatformService.dialogs = { show, showWithImage: show };
    const menu = GameManager.currentView;
    // A value that no view here has, so that the check at the end can tell a completed change,
    // which stores the menu's id, from a failed one, which leaves 0.
    GameManager.previousViewId = 0;
    GameGlobals.registerView(RACE, (id) => new PlainView(id), [bundle]);
    GameGlobals.requestViewChange(RACE);
    manager.update();
    manager.update();
    expect(GameManager.currentView).toBe(menu);
    expect(GameManager.waitsForFiles).toBe(true);

    const fetch = fetches.get(`${bundle}.txt`);
    if (comes) fetch?.update({ loadedBytes: 1, totalBytes: 1 });
    else fetch?.error("picture.png");
    // No step runs in between: the callback itself must complete or drop the change.
    expect(GameManager.currentView?.id).toBe(view);
    expect(GameManager.waitsForFiles).toBe(false);
    expect(GameManager.previousViewId).toBe(comes ? MENU : 0);
    expect(show).toHaveBeenCalledTimes(comes ? 0 : 1);
  },
);
