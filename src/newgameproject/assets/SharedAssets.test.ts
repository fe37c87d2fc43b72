/*
 * Runs the loaders of `SharedAssets` against files that each test puts into `AssetStore`, without
 * a real page. The assets are static, so everything is reset before each test. The tests then
 * follow what is kept between two requests, what `disposeAll` drops, and what only `resetStatics`
 * sets back.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { GameApp } from "../../platform/GameApp.ts";
import { PlatformUtilitiesHtml } from "../../platform/page/PlatformUtilitiesHtml.ts";
import { SharedAssets } from "./SharedAssets.ts";

const SCALES = "Configs/GameObjects/Scales.csv";
const picture = { width: 8, height: 4, close() {} };

// `LaserPictures` lists its files through `GameApp.instance`, so a bare object with the platform's
// utilities has to stand there.
beforeEach(() => {
  AssetStore.clear();
  SharedAssets.resetStatics();
  Object.assign(globalThis, { window: new EventTarget() });
  Object.assign(GameApp, { instance: { platformUtilities: new PlatformUtilitiesHtml() } });
});

afterEach(() => vi.restoreAllMocks());

test("scales are read once for each level, and a figure that the file leaves out keeps its last one", () => {
  // `parseFloat` stops at the "f", so "0.65f" is read as 0.65.
  AssetStore.put(SCALES, "playerScale;0.65f\nvfxScale;0.5");
  SharedAssets.loadScales();
  AssetStore.put(SCALES, "vfxScale;0.7");
  // The table isn't empty yet, so this call returns at once and 0.7 goes unseen until `disposeAll`
  // has cleared it.
  SharedAssets.loadScales();
  expect(SharedAssets.figureScales).toMatchObject({ playerScale: 0.65, vfxScale: 0.5, tank1Scale: 0 });
  SharedAssets.disposeAll();
  SharedAssets.loadScales();
  expect(SharedAssets.figureScales).toMatchObject({ playerScale: 0.65, vfxScale: 0.7 });
  SharedAssets.resetStatics();
  expect(SharedAssets.figureScales.playerScale).toBe(0);
});

test("a shared picture is loaded once, and again after it was released", () => {
  AssetStore.put("Images/GUI/SkinSelect/Boosters/airStrike.png", picture);
  const icon = SharedAssets.getBoosterIcon("airstrike");
  expect(icon?.width).toBe(8);
  // An unknown booster falls back to the air strike's path, and the pool answers the same path
  // with the same object.
  expect(SharedAssets.getBoosterIcon("unknown")).toBe(icon);
  SharedAssets.disposeAll();
  // The second call must find nothing left to free.
  SharedAssets.disposeAll();
  expect(icon?.width).toBe(0);
  expect(SharedAssets.getBoosterIcon("airstrike")).not.toBe(icon);
});

test("a level without its art loads all the same, and each missing file is reported once", () => {
  const failures = vi.spyOn(console, "error").mockImplementation(() => {});
  // Returns the count of all errors so far, not just those of this round. Equal counts therefore
  // mean that the second round logged nothing.
  const load = () => {
    SharedAssets.loadBoosterAssets();
    SharedAssets.loadHealthBarImages();
    SharedAssets.loadPlayerAirSkeleton();
    SharedAssets.loadLaserAnimations();
    SharedAssets.loadWhiteFont();
    return failures.mock.calls.length;
  };
  const told = load();
  expect(told).toBeGreaterThan(0);
  expect(load()).toBe(told);
});

test("a picture that wasn't ready is requested again", () => {
  const path = "Images/decoImages/tree.png";
  const skip = vi.spyOn(HTMLAssetsFilter, "skipLoad").mockReturnValue(true);
  // A skipped load is not stored in the pool. If its null were kept, the later request would never
  // load the picture.
  expect(SharedAssets.getImage(path)).toBeNull();
  skip.mockReturnValue(false);
  AssetStore.put(path, picture);
  expect(SharedAssets.getImage(path)?.width).toBe(8);
});

test("each folder of laser pictures is one beam, animated in numerical order", () => {
  // As plain text, "10" sorts before "9". Only the numeric comparison makes 9 the first frame of
  // the blue beam.
  for (const name of ["blue/10", "blue/9", "red/1"])
    AssetStore.put(`Images/lasers/animated/${name}.png`, picture);
  AssetStore.put("Images/lasers/anticipations/ray.png", picture);
  AssetStore.put("Configs/GameObjects/Bullets/laserAnimSpeeds.csv", "blue;40");
  SharedAssets.loadLaserAnimations();
  const { animations, anticipations } = SharedAssets.lasers ?? {};
  expect([[...(animations?.keys() ?? [])], [...(anticipations?.keys() ?? [])]]).toEqual([
    ["blue", "red"],
    ["ray.png"],
  ]);
  expect(animations?.get("blue")?.getCurrentFrame()?.image?.path).toContain("blue/9");
});
