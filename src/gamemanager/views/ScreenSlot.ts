import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { AnalyticsLogger } from "../../platform/page/AnalyticsLogger.ts";
import type { Screen } from "./Screen.ts";

/**
 * The one overlay of a view that is played: loading, pause, result, or none. A requested overlay opens at the view's
 * next step, so that none vanishes in the middle of a step. Of several requests, the last one counts.
 */
export class ScreenSlot {
  currentScreen: Screen | null = null;
  /** True if another overlay, or none, was requested. */
  screenChangePending = false;
  private pendingScreen: Screen | null = null;

  get isSteered(): boolean {
    return this.currentScreen?.isSteered ?? true;
  }

  /** True while an overlay with buttons is open. */
  get hasButtons(): boolean {
    return this.currentScreen?.hasButtons ?? false;
  }

  /** Requests an overlay. With null, the game itself goes on. */
  setPendingScreen(screen: Screen | null): void {
    if (screen !== this.pendingScreen) this.pendingScreen?.onOverruled();
    this.screenChangePending = true;
    this.pendingScreen = screen;
  }

  /** Call this at the beginning of the view's step. */
  applyPendingScreen(): void {
    if (!this.screenChangePending) return;
    const { pendingScreen } = this;
    this.screenChangePending = false;
    this.pendingScreen = null;
    this.open(pendingScreen);
    reportScreen(pendingScreen?.name ?? "gameplayScreen");
  }

  /**
   * Opens the first overlay of a view at once. `isReported` is false if the overlay only comes back after a wait for
   * files.
   */
  openFirst(screen: Screen, isReported: boolean): void {
    screen.loadScreenAssets();
    this.open(screen);
    if (isReported) reportScreen(screen.name);
  }

  private open(screen: Screen | null) {
    const previous = this.currentScreen;
    this.currentScreen = screen;
    previous?.onExit();
    screen?.onEnter();
  }
}

function reportScreen(name: string) {
  const parameters = new DictionaryKeyValue<string, unknown>();
  parameters.put("ScreenName", name);
  AnalyticsLogger.logEvent("game_view_screen", parameters);
}
