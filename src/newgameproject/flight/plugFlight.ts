import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { TextureAtlas } from "../../platform/graphics/TextureAtlas.ts";
import { FLIGHT_LOADING, FUEL, LESSONS } from "../flightBundles.ts";
import { PlayView } from "../levels/playView.ts";
import { LOADING_SCREEN } from "../shellBundles.ts";

/** What is laid over a flight, panels, signs and sparks: all are seen at about their own size. */
const NEAR_FOLDERS = [
  "GameObjects/AdditiveVFX/",
  "GameObjects/FlightVFX/",
  "GUI/GameOverScreen/",
  "GUI/GamePlayView/warningScreen/",
  "GUI/LevelClearScreen/",
  "GUI/SaveMeScreen/",
  "GUI/Tutorial/",
  "GUI/quickShop/",
  "GUI/victoryStar/",
];

/** Puts the flight into the shell. Its code and files come only to those who fly. */
export function plugFlight(): void {
  TextureAtlas.nearFolders.push(...NEAR_FOLDERS);
  const load = async () => (await import("../views/flight/ViewGameplay.ts")).ViewGameplay;
  GameGlobals.registerLazyView(PlayView.FLIGHT, load, [LOADING_SCREEN, FLIGHT_LOADING, FUEL, LESSONS]);
}
