import { LocalizationManager } from "../localization/LocalizationManager.ts";
import { attempt } from "../platform/attempt.ts";
import type { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../platform/Debug.ts";
import { HTMLAssetsFilter } from "../platform/files/HTMLAssetsFilter.ts";
import { savedFlag, savedText } from "../platform/files/SavedValue.ts";
import { PlatformService } from "../platform/page/PlatformService.ts";
import { AudioLevels } from "../platform/sound/AudioLevels.ts";
import { GameHooks } from "./GameHooks.ts";
import { GameManager } from "./GameManager.ts";
import { ButtonSelector } from "./gui/ButtonSelector.ts";
import { MemoryTracker } from "./MemoryTracker.ts";
import type { GameFont } from "./text/GameFont.ts";
import { GameView } from "./views/GameView.ts";
import { Transition } from "./views/Transition.ts";
import { type ViewLoader, type ViewMaker, ViewMakers } from "./views/ViewMakers.ts";

const NOTICE_DIALOG = 2009;
const SHORT_VIBRATION = 400;
const vibration = savedFlag("storageVibration", true);
const equippedBike = savedText("equippedBike", "green");

/** The prices of boosters in one level, by the boosters' names. */
type BoosterCosts = Readonly<Record<string, number>>;

/** Settings that the whole game reads, and the change from one view to the next. */
export class GameGlobals {
  static releaseBuild = true;
  static tvMode = false;
  static gamePaused = false;
  /** In this many first levels, boosters are free. */
  static freeBoosterLevels = 3;
  static boostersEnabled = true;
  /** True in a region where the shop has other offers. */
  static regionalShop = false;
  /** The pop-up that last asked for a connection. */
  static noInternetCaller: { hidePopUp(): void } | null = null;
  static boosterCostTable: DictionaryKeyValue<number, BoosterCosts> | null = null;
  static defaultFont: GameFont | null = null;
  static greenFont: GameFont | null = null;
  static yellowFont: GameFont | null = null;
  static whiteFont: GameFont | null = null;
  static blueFont: GameFont | null = null;

  private static readonly makers = new ViewMakers();
  private static readonly neededBundles = new Map<number, readonly string[]>();
  private static notice: { readonly title: string; readonly message: string } | null = null;

  /** The player's own setting. */
  static get vibration(): boolean {
    return vibration.value;
  }

  static set vibration(isOn: boolean) {
    vibration.value = isOn;
  }

  static get equippedBike(): string {
    return equippedBike.value;
  }

  static set equippedBike(id: string) {
    equippedBike.value = id;
  }

  /** True if the game is in English. Most other languages need more space for the same words. */
  static get englishLocale(): boolean {
    return LocalizationManager.currentLocale === "english";
  }

  static get audioFactor(): number {
    return AudioLevels.audioFactor;
  }

  static set audioFactor(factor: number) {
    AudioLevels.audioFactor = factor;
  }

  static get musicDuckFactor(): number {
    return AudioLevels.musicDuckFactor;
  }

  static set musicDuckFactor(factor: number) {
    AudioLevels.musicDuckFactor = factor;
  }

  /**
   * Registers a view. The old view stays on the screen until these bundles have loaded, so name those that the view's
   * first frame needs. The name of any folder works, too.
   */
  static registerView(id: number, make: ViewMaker, bundles: readonly string[] = []): void {
    GameGlobals.neededBundles.set(id, bundles);
    GameGlobals.makers.add(id, make);
  }

  /** Registers a view that few players open. Its code, too, loads only when it is requested. */
  static registerLazyView(id: number, load: ViewLoader, bundles: readonly string[] = []): void {
    GameGlobals.neededBundles.set(id, bundles);
    GameGlobals.makers.addLazy(id, () => {
      for (const name of bundles) HTMLAssetsFilter.prefetch(name);
      return load();
    });
  }

  /** Registers an id that stands for several views. At each request, `choose` decides which one opens. */
  static routeView(id: number, choose: () => number): void {
    GameGlobals.makers.route(id, choose);
  }

  /** True if a request for this id would open the given view. */
  static isView(view: GameView | null, id: number): boolean {
    return view !== null && GameGlobals.makers.follow(view.id) === GameGlobals.makers.follow(id);
  }

  /** Makes a view and shows it. An unknown id changes nothing. */
  static createView(requestedId: number): void {
    const id = GameGlobals.makers.follow(requestedId);
    const make = GameGlobals.makers.get(id);
    if (!make) return;
    GameManager.createdViewId = id;
    GameManager.currentView = make(id);
  }

  /**
   * Tells the player that he needs a connection. The pop-up that asked for one is hidden first, because dialogs appear
   * alone.
   */
  static showNoInternetDialog(caller: { hidePopUp(): void } | null): void {
    GameGlobals.noInternetCaller = caller;
    caller?.hidePopUp();
    PlatformService.notify("No Internet Connection.", "Please Connect to Internet");
  }

  static vibrate(milliseconds: number): void {
    if (GameGlobals.vibration) PlatformService.vibrateGamePad(milliseconds);
  }

  static vibrateShort(): void {
    GameGlobals.vibrate(SHORT_VIBRATION);
  }

  /**
   * Requests a view. The change comes at the end of the running step, because a view must not disappear during its own
   * step.
   */
  static requestViewChange(id: number): void {
    const view = GameManager.currentView;
    if (!view) return;
    // The focus does nothing more in this view. It comes back if the other view can't open.
    if (!view.isLeaving()) ButtonSelector.saveState(view);
    GameHooks.viewRequested(view.id, id);
    view.setPendingViewId(id);
  }

  /** Shows a message as soon as the next view is open. */
  static announce(title: string, message: string): void {
    GameGlobals.notice = { title, message };
  }

  static announceLostPart(): void {
    const message = "Part of the game didn't load. Check your connection and try again.";
    GameGlobals.announce("No connection", message);
  }

  /** Changes to another view. Returns false while the new view's code is still loading. */
  static changeView(requestedId: number): boolean {
    const id = GameGlobals.makers.follow(requestedId);
    if (GameGlobals.makers.isLoading(id)) return false;
    const view = GameManager.currentView;
    if (!GameGlobals.makers.get(id)) {
      if (view) ButtonSelector.restoreState(view);
      if (GameGlobals.makers.isKnown(id)) {
        GameGlobals.announceLostPart();
        GameGlobals.showNotice();
      } else Debug.log(`There is no view ${id}.`, LogTag.WARNING);
      return true;
    }
    GameManager.isViewRemade = GameManager.waitsForFiles && GameGlobals.isView(view, id);
    GameManager.waitsForFiles = false;
    HTMLAssetsFilter.forgetWaitingView();
    if (GameGlobals.waitForBundles(id)) return true;
    if (view && !GameManager.isViewRemade) {
      GameManager.previousViewId = view.id;
      attempt("GameGlobals->transition", Transition.wipe);
    }
    ButtonSelector.reset();
    // The pause panel disappears with its view, without being closed, so end the pause here.
    GameGlobals.gamePaused = false;
    GameManager.currentView = null;
    MemoryTracker.disposeAll();
    attempt(`${view}->deallocate`, () => view?.deallocate());
    // If the new view can't be made, go back, because without any view the screen would stay black.
    attempt(`GameGlobals->createView ${id}`, () => GameGlobals.createView(id));
    if (!GameManager.currentView) GameGlobals.createView(GameManager.previousViewId);
    GameGlobals.showNotice();
    return true;
  }

  /** Returns true if bundles are missing. The change is then made once they have loaded. */
  private static waitForBundles(id: number): boolean {
    GameManager.createdViewId = id;
    return (GameGlobals.neededBundles.get(id) ?? []).filter(HTMLAssetsFilter.skipLoad).length > 0;
  }

  private static showNotice() {
    const notice = GameGlobals.notice;
    GameGlobals.notice = null;
    if (notice) PlatformService.showDialogBox(NOTICE_DIALOG, notice.title, notice.message, ["Ok"], null);
  }
}

GameView.changeView = GameGlobals.changeView;
