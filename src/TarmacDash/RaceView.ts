import { StaticDeallocator } from "../gamemanager/StaticDeallocator.ts";
import { MusicManager } from "../newgameproject/MusicManager.ts";
import { SharedAssets } from "../newgameproject/SharedAssets.ts";
import { SoundRegistry } from "../newgameproject/SoundRegistry.ts";
import { GameApp } from "../platform/GameApp.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { MyGesture } from "../platform/MyGesture.ts";
import { HUDManagerWimbrel } from "./HUDManagerWimbrel.ts";
import { KartAssetCache } from "./KartAssetCache.ts";
import { paintMap } from "./RaceDrawing.ts";
import { loadLevel } from "./RaceLoader.ts";
import { deallocateMap, updateMap } from "./RaceStep.ts";
import { ScreenLoading } from "./Screens/ScreenLoading.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";
import { type RaceParts, ViewTarmacDashNew } from "./ViewTarmacDashNew.ts";

const parts: RaceParts = {
  makeHud: () => new HUDManagerWimbrel(),
  makeLoadingScreen: (view) => new ScreenLoading(view),

  release() {
    Bitmap.disposePackages();
    SoundRegistry.disposeAll();
    MusicManager.reset();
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
  TarmacDashMap.routines = { loadLevel, update: updateMap, paint: paintMap, deallocate: deallocateMap };
  GameApp.instance.gesture = new MyGesture();
  return new ViewTarmacDashNew(parts);
}
