/*
 * Checks the cache's life within a race that the fixture starts: level images go in by path, come
 * out by bare file name, and are gone after the release.
 */
import { expect, test, vi } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { picture } from "../../skeletal/skeletonFileFixture.ts";
import { startRace } from "../raceFixture.ts";
import { KartAssetCache } from "./KartAssetCache.ts";

test("a race opens even if the image of a decoration is missing", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  startRace([0, 100, 0, 0, 0]);
  KartAssetCache.loadLevelImages(["town/lost.png"]);
  expect(KartAssetCache.getImage("lost.png")?.width).toBe(0);
  expect(KartAssetCache.boxSkeleton).not.toBeNull();
  vi.restoreAllMocks();
});

test("a level's images are found by name until the race ends", () => {
  startRace([0, 100, 0, 0, 0]);
  // Both paths are cut to the key "palm1.png", without folder and capitals, so the image loaded
  // last wins and its path is the one found.
  const paths = ["town/Palm1.png", "coast/palm1.png"];
  for (const path of paths) AssetStore.put(path, picture(10, 10));
  KartAssetCache.loadLevelImages(paths);
  const palm = KartAssetCache.getImage("palm1.png");
  expect(palm?.path).toBe("coast/palm1.png");
  const images = [palm, KartAssetCache.shadow, KartAssetCache.warning];
  expect(images.map((image) => image?.width)).toEqual([10, 100, 100]);
  KartAssetCache.release();
  expect(KartAssetCache.getImage("palm1.png")).toBeNull();
});
