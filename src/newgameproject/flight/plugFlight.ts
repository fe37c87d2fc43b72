import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { TextureAtlas } from "../../platform/graphics/TextureAtlas.ts";
import { FLIGHT_LOADING, FUEL, LESSONS } from "../flightBundles.ts";
import { PlayView } from "../levels/playView.ts";
import { LOADING_SCREEN } from "../shellBundles.ts";

/**
 * Folders of pictures that lie over a flight, such as panels, signs and sparks. All of them are drawn at about their
 * own size.
 */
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

/** Adds the flight to the game. Its code and files load only when the player starts to fly. */
export function plugFlight(): void {
  TextureAtlas.nearFolders.push(...NEAR_FOLDERS);
  const load = async () => (await import("../views/flight/ViewGameplay.ts")).ViewGameplay;
  GameGlobals.registerLazyView(PlayView.FLIGHT, load, [LOADING_SCREEN, FLIGHT_LOADING, FUEL, LESSONS]);
}
