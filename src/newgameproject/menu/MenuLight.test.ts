/*
 * Checks that shining a MenuLight claims no view while the flight's bundle isn't loaded.
 */
import { expect, test, vi } from "vitest";
import { AssetBundles } from "../../platform/files/AssetBundles.ts";
import { HTMLAssetsFilter, NO_VIEW } from "../../platform/files/HTMLAssetsFilter.ts";
import { AdditiveVFX } from "../effects/AdditiveVFX.ts";
import { flightBundles } from "../flightBundles.ts";
import { MenuLight } from "./MenuLight.ts";

test("a menu doesn't load the flight's files for its light", () => {
  AssetBundles.register(flightBundles);
  const claimCreatedView = vi.fn(() => NO_VIEW);
  HTMLAssetsFilter.views = { claimCreatedView, recreateView() {}, bundleFailed() {} };
  HTMLAssetsFilter.preloader = { preload: async () => {} };
  new MenuLight(1).shine(AdditiveVFX.DASH);
  // shine gets null from loadFigure here, so it has no figure to play.
  expect(claimCreatedView).not.toHaveBeenCalled();
  // The preloader is static and would otherwise stay set after this test.
  HTMLAssetsFilter.preloader = null;
});
