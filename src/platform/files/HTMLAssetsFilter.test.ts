import { beforeEach, expect, test, vi } from "vitest";
import type { PreloaderCallback } from "./AssetPreloader.ts";

type Filter = typeof import("./HTMLAssetsFilter.ts").HTMLAssetsFilter;

const RACE = 500;
const NO_VIEW = -1;
let filter: Filter;
let fetches: Map<string, PreloaderCallback>;
let madeView: number;
let told: string[];

beforeEach(async () => {
  vi.resetModules();
  ({ HTMLAssetsFilter: filter } = await import("./HTMLAssetsFilter.ts"));
  fetches = new Map();
  told = [];
  madeView = RACE;
  filter.preloader = {
    preload: async (list: string, callback: PreloaderCallback) => void fetches.set(list, callback),
  };
  filter.views = {
    claimCreatedView: () => {
      const view = madeView;
      madeView = NO_VIEW;
      return view;
    },
    recreateView: (id) => told.push(`recreate ${id}`),
    bundleFailed: (id) => told.push(`failed ${id}`),
  };
});

const arrive = (list: string) => fetches.get(list)?.update({ loadedBytes: 5, totalBytes: 5 });

test("a missing folder is fetched at once, the next one behind it", () => {
  expect(filter.skipLoad("Configs/GameObjects/Scales.csv")).toBe(false);
  expect(filter.skipLoad("/Images\\decoImages/barrel.png")).toBe(true);
  expect([...fetches.keys()]).toEqual(["Images_decoImages.txt"]);
  arrive("Images_decoImages.txt");
  expect([...fetches.keys()]).toEqual(["Images_decoImages.txt", "Images_roadAssets_level2.txt"]);
  expect(filter.skipLoad("Images/decoImages/barrel.png")).toBe(false);
  expect(filter.skipLoad("maps/survival/a.map")).toBe(true);
});

test("a view that was made without its files is made again once, when all of them are here", () => {
  filter.skipLoad("maps/tarmacDash/area01/level03/a.map");
  filter.skipLoad("Images/decoImages/barrel.png");
  arrive("maps_tarmacDash_area01_level03.txt");
  arrive("maps_tarmacDash_area01_level04.txt");
  fetches.get("Images_decoImages.txt")?.update({ loadedBytes: 10, totalBytes: 15 });
  expect(told).toEqual([]);
  expect(filter.missedProgress).toBe(0.75);
  arrive("Images_decoImages.txt");
  expect(told).toEqual(["recreate 500"]);
});

test("a folder that doesn't come is told to the waiting view and can be asked for again", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  filter.skipLoad("Images/decoImages/barrel.png");
  fetches.get("Images_decoImages.txt")?.error("Images/decoImages/barrel.png");
  expect(told).toEqual(["failed 500"]);
  fetches.clear();
  expect(filter.skipLoad("Images/decoImages/barrel.png")).toBe(true);
  expect(fetches.has("Images_decoImages.txt")).toBe(true);
});

test("a view that the player has left is not made again", () => {
  filter.skipLoad("Images/decoImages/barrel.png");
  filter.forgetWaitingView();
  arrive("Images_decoImages.txt");
  expect(told).toEqual([]);
});
