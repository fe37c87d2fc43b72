import { AudioLevels } from "../platform/AudioLevels.ts";
import type { DictionaryKeyValue } from "../platform/DictionaryKeyValue.ts";
import type { GameFont } from "./GameFont.ts";
import type { GameView } from "./GameView.ts";

export type ViewMaker = (id: number) => GameView;
/** Prices of one level's boosters, by booster name. */
export type BoosterCosts = Readonly<Record<string, number>>;

/** Values that the whole game reads, and the change from one view to the next. */
export class GameGlobals {
  static releaseBuild = true;
  static tvMode = false;
  static gamePaused = false;
  static freeBoosterLevels = 3;
  static boostersEnabled = true;
  static regionalShop = false;
  static englishLocale = false;
  /** The pop-up that last asked for a connection. */
  static noInternetCaller: { hidePopUp(): void } | null = null;
  static boosterCostTable: DictionaryKeyValue<number, BoosterCosts> | null = null;
  static equippedBike = "green";
  static defaultFont: GameFont | null = null;
  static greenFont: GameFont | null = null;
  static yellowFont: GameFont | null = null;
  static whiteFont: GameFont | null = null;
  static blueFont: GameFont | null = null;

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

  static registerView(_id: number, _make: ViewMaker): void {}
  /** For views that few players open: the code comes when the view is asked for, the old view stays until then. */
  static registerLazyView(_id: number, _load: () => Promise<ViewMaker>): void {}
  static createView(_id: number): void {}
  static changeView(_id: number): void {}
  static requestViewChange(_id: number): void {}
}
