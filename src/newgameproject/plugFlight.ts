import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { FLIGHT_LOADING, FUEL, LESSONS } from "./flightBundles.ts";
import { PlayView } from "./levels/playView.ts";
import { LOADING_SCREEN } from "./shellBundles.ts";

/** Puts the flight into the shell. Its code and files come only to those who fly. */
export function plugFlight(): void {
  const load = async () => {
    const { ViewGameplay } = await import("./views/ViewGameplay.ts");
    return () => new ViewGameplay();
  };
  GameGlobals.registerLazyView(PlayView.FLIGHT, load, [LOADING_SCREEN, FLIGHT_LOADING, FUEL, LESSONS]);
}
