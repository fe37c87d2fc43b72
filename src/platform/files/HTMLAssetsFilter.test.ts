/*
 * Drives the bundle loader with a fake preloader and fake views, so that nothing is downloaded.
 * The preloader keeps the callback of each requested list in `fetches`, and a test calls it to
 * report progress or failure. What the views are then told ends up in `told`. Bundles are
 * registered before each test, because the paths are resolved through them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { PreloaderCallback } from "./AssetPreloader.ts";

type Filter = typeof import("./HTMLAssetsFilter.ts").HTMLAssetsFilter;
type Store = typeof import("./AssetStore.ts").AssetStore;

const RACE = 500;
const NO_VIEW = -1;
let filter: Filter;
let store: Store;
let fetches: Map<string, PreloaderCallback>;
let madeView: number;
let told: string[];

beforeEach(async () => {
  // The filter and the store keep their state in static fields. Fresh modules empty it, and they
  // have to be imported after the reset to share the same new instances.
  vi.resetModules();
  ({ HTMLAssetsFilter: filter } = await import("./HTMLAssetsFilter.ts"));
  ({ AssetStore: store } = await import("./AssetStore.ts"));
  const { AssetBundles } = await import("./AssetBundles.ts");
  AssetBundles.register({
    assets: ["Configs/Scales.csv"],
    flight: ["Images/toys", "Images/planes", "Configs"],
    boss: ["Images/toys/dragon"],
  });
  AssetBundles.registerInOrder(["lands/1", "lands/2", "lands/3"]);
  fetches = new Map();
  told = [];
  madeView = RACE;
  filter.preloader = {
    preload: async (list: string, callback: PreloaderCallback) => void fetches.set(list, callback),
  };
  filter.views = {
    claimCreatedView: () => {
      const view = madeView;
      // A view can be claimed once; later claims get NO_VIEW, as when no new view has been made.
      madeView = NO_VIEW;
      return view;
    },
    recreateView: (id) => told.push(`recreate ${id}`),
    bundleFailed: (id) => told.push(`failed ${id}`),
  };
});

/**
 * Equal byte counts mean that the bundle is complete, which also starts the next one in the queue.
 */
const arrive = (list: string) => fetches.get(list)?.update({ loadedBytes: 5, totalBytes: 5 });

test("a missing bundle loads at once, and the next one after it", () => {
  expect(filter.skipLoad("/lands\\1/road.png")).toBe(true);
  expect([...fetches.keys()]).toEqual(["lands_1.txt"]);
  arrive("lands_1.txt");
  expect([...fetches.keys()]).toEqual(["lands_1.txt", "lands_2.txt"]);
  expect(filter.skipLoad("lands/1/road.png")).toBe(false);
  expect(filter.skipLoad("lands/3/road.png")).toBe(true);
});

// The deepest registered folder wins, and a folder's name has to match as a whole. A loose folder
// covers just the files directly in it.
test.each([
  ["Configs/Scales.csv", "assets"],
  ["Configs/Shots.csv", "flight"],
  ["Images//toys/tank/skeleton.png", "flight"],
  ["Images/toys/dragon/skeleton.png", "boss"],
  ["Images/toysOfOld/tank.png", null],
  ["flight", "flight"],
  ["Images/story/page1.png", "Images/story"],
  ["Images/story/end/page1.png", null],
])("%s comes with %s", (path, bundle) => {
  store.knowFolder("Images/story");
  expect(filter.bundleNameFor(path)).toBe(bundle);
  expect(filter.folderIndex(path) === -1).toBe(bundle === null || bundle === "Images/story");
});

test("a view that was made without its files is made again once all of them have loaded", () => {
  filter.skipLoad("lands/3/road.png");
  filter.skipLoad("Images/planes/red.png");
  arrive("lands_3.txt");
  fetches.get("flight.txt")?.update({ loadedBytes: 10, totalBytes: 15 });
  expect(told).toEqual([]);
  // Both bundles count, the loaded one too: (5 + 10) / (5 + 15) = 0.75.
  expect(filter.missedProgress).toBe(0.75);
  arrive("flight.txt");
  expect(told).toEqual(["recreate 500"]);
});

test("a failed bundle is reported to the waiting view and can be requested again", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  filter.skipLoad("lands/3/road.png");
  fetches.get("lands_3.txt")?.error("lands/3/road.png");
  expect(told).toEqual(["failed 500"]);
  // Without this, the entry of the first request would satisfy the last check.
  fetches.clear();
  expect(filter.skipLoad("lands/3/road.png")).toBe(true);
  expect(fetches.has("lands_3.txt")).toBe(true);
});

test("a view that the player has left is not made again", () => {
  filter.skipLoad("lands/3/road.png");
  filter.forgetWaitingView();
  arrive("lands_3.txt");
  expect(told).toEqual([]);
});
