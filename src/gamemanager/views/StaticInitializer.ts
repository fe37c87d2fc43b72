import { initStatics } from "../../platform/StaticLifecycle.ts";

/** Returns game-wide state to its first values. What a class keeps, it registers itself. */
export class StaticInitializer {
  /** Once, before anything of the game is made. */
  static resetAllStatics(): void {
    initStatics("start");
    StaticInitializer.resetGameStatics();
    StaticInitializer.resetLevelStatics();
  }

  static resetGameStatics(): void {
    initStatics("game");
  }

  /** When a view that filled them is left. */
  static resetLevelStatics(): void {
    initStatics("level");
  }
}
