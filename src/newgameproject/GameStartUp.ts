import { CollisionManager } from "../gamemanager/collisions/CollisionManager.ts";
import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { GuiLook } from "../gamemanager/gui/GuiLook.ts";
import { attempt } from "../platform/attempt.ts";
import { ArrayList } from "../platform/collections/ArrayList.ts";
import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import { HTMLAssetsFilter } from "../platform/files/HTMLAssetsFilter.ts";
import { loadFont } from "./assets/looseLoading.ts";
import { CharacterOrderList } from "./characters/CharacterOrderList.ts";
import { CharacterPriceTable } from "./characters/CharacterPriceTable.ts";
import { CharacterRoster } from "./characters/CharacterRoster.ts";
import { LEVEL_COUNT, readConfiguration } from "./configuration.ts";
import { Area } from "./levels/Area.ts";
import { GameMode } from "./levels/GameMode.ts";
import { LevelInfo } from "./levels/LevelInfo.ts";
import { CoinsCollectedStore } from "./profile/CoinsCollectedStore.ts";
import { PlayerInventory } from "./profile/PlayerInventory.ts";
import { PlayerProgress } from "./profile/PlayerProgress.ts";
import { PlayerRankInfo } from "./profile/PlayerRankInfo.ts";
import { InformationUnit } from "./shop/InformationUnit.ts";
import { ItemBuilder } from "./shop/ItemBuilder.ts";
import { registerGuiSounds } from "./sound/guiSounds.ts";
import { runStartUpLoaders } from "./startUpLoaders.ts";
import { ViewBackStack } from "./ViewBackStack.ts";
import { ViewSplash } from "./views/ViewSplash.ts";

/**
 * Starts the game. Loads what the first screen needs, and everything else behind that screen. If a part fails, it is
 * logged and left out, so that the player can still play.
 */
export class GameStartUp {
  /** Bundles that load while the player is in the menu. */
  static bundlesBehindMenus: readonly string[] = [];

  private static isComplete = false;

  static init(): void {
    GameStartUp.isComplete = false;
    attempt("Start-up: racers", () => {
      CharacterRoster.init();
      CharacterOrderList.load();
      CharacterPriceTable.load();
    });
    attempt("Start-up: booster prices", loadBoosterCosts);
    GameStartUp.applySettingsDefaults();
    attempt("Start-up: progress", PlayerProgress.load);
    // A television has no pointer, so show the focus from the start.
    if (GameGlobals.tvMode) GameManager.pointerMode = false;
    GameManager.currentView = new ViewSplash(GameStartUp.secondInit, () => {
      loadSharedLook();
      // Load these only now, or they would take half of a slow connection from the menus.
      HTMLAssetsFilter.preloadBackgroundBundles(GameStartUp.bundlesBehindMenus);
    });
  }

  static applySettingsDefaults(): void {
    attempt("Start-up: coins", CoinsCollectedStore.load);
  }

  /** Loads the rest. Does nothing at the second call, because several views can open the game. */
  static secondInit(): void {
    if (GameStartUp.isComplete) return;
    GameStartUp.isComplete = true;
    registerGuiSounds();
    ViewBackStack.clear();
    attempt("Start-up: ranks", PlayerRankInfo.load);
    attempt("Start-up: shop", () => {
      InformationUnit.loadShopCatalog();
      ItemBuilder.load();
      InformationUnit.payDailyPacks();
    });
    attempt("Start-up: gadgets", PlayerInventory.loadGadgetCounts);
    CollisionManager.initLayers();
    LevelInfo.gameModes = ArrayList.of(...GameMode.ids.map((id) => new GameMode(id)));
    attempt("Start-up: levels", LevelInfo.load);
    attempt("Start-up: side missions", Area.loadAll);
    runStartUpLoaders();
  }
}

/** Loads the prices of boosters. Levels without prices of their own cost as much as the level before. */
function loadBoosterCosts() {
  const table: NonNullable<typeof GameGlobals.boosterCostTable> = new DictionaryKeyValue();
  for (const { levels, costs } of readConfiguration("Configs/BoosterCost.json") ?? []) {
    for (const level of levels) table.put(level, Object.fromEntries(costs));
  }
  for (let level = 1; level < LEVEL_COUNT; level++) {
    const before = table.get(level - 1);
    if (before && !table.containsKey(level)) table.put(level, before);
  }
  GameGlobals.boosterCostTable = table;
}

/** Loads the fonts and dialogs, whose files belong to the menus. */
function loadSharedLook() {
  GameGlobals.defaultFont = loadFont("fonts/2/fonts");
  GameGlobals.greenFont = loadFont("fonts/greenFont/fonts");
  GameGlobals.yellowFont = loadFont("fonts/yellowFont/fonts");
  GameGlobals.whiteFont = loadFont("fonts/whiteFont/fonts");
  GameGlobals.blueFont = loadFont("fonts/blueFont/fonts");
  attempt("Start-up: dialogs", () => GuiLook.load(GameGlobals.whiteFont));
}
