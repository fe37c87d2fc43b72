import { initStatics } from "../../platform/StaticLifecycle.ts";

/** Resets the state of the whole game. Each class registers its own static fields for that. */
export class StaticInitializer {
  /** Call this once, before anything of the game is made. */
  static resetAllStatics(): void {
    initStatics("start");
    StaticInitializer.resetGameStatics();
    StaticInitializer.resetLevelStatics();
  }

  static resetGameStatics(): void {
    initStatics("game");
  }

  /** Call this when a view that has filled them is left. */
  static resetLevelStatics(): void {
    initStatics("level");
  }
}
