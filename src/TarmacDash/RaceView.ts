/*
 * Connects the race view with the functions and objects it works with. `makeRaceView` first gives
 * the map its routines for loading, updating, painting and clearing up, then installs the gesture
 * input, and creates the view last. The view gets its HUD, loading screen and clean-up through
 * `parts`.
 */
import { StaticDeallocator } from "../gamemanager/views/StaticDeallocator.ts";
import { SharedAssets } from "../newgameproject/assets/SharedAssets.ts";
import { MusicManager } from "../newgameproject/sound/MusicManager.ts";
import { SoundRegistry } from "../newgameproject/sound/SoundRegistry.ts";
import { GameApp } from "../platform/GameApp.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { MyGesture } from "../platform/inputmapping/MyGesture.ts";
import { HUDManagerWimbrel } from "./hud/HUDManagerWimbrel.ts";
import { KartAssetCache } from "./level/KartAssetCache.ts";
import { loadLevel } from "./level/RaceLoader.ts";
import { paintMap } from "./RaceDrawing.ts";
import { deallocateMap, updateMap } from "./RaceStep.ts";
import { ScreenLoading } from "./Screens/ScreenLoading.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";
import { type RaceParts, ViewTarmacDashNew } from "./ViewTarmacDashNew.ts";

const parts: RaceParts = {
  // These are functions, so nothing is built until the view asks for it, and each call makes a new
  // object.
  makeHud: () => new HUDManagerWimbrel(),
  makeLoadingScreen: (view) => new ScreenLoading(view),

  release() {
    Bitmap.disposePackages();
    SoundRegistry.disposeAll();
    MusicManager.reset();
    // Both screens are static and may not exist, in which case they are skipped.
    ViewTarmacDashNew.resultScreen?.deallocate();
    ViewTarmacDashNew.pauseScreen?.disposeAssets();
    TarmacDashMap.getInstance().deallocate();
    StaticDeallocator.deallocateAllStatics();
    KartAssetCache.release();
    SharedAssets.disposeAll();
  },
};

/** Puts a race together out of its parts. */
export function makeRaceView(): ViewTarmacDashNew {
  // The routines are static, so each call replaces those set before.
  TarmacDashMap.routines = { loadLevel, update: updateMap, paint: paintMap, deallocate: deallocateMap };
  GameApp.instance.gesture = new MyGesture();
  return new ViewTarmacDashNew(parts);
}
