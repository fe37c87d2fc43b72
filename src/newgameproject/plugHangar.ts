import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import { HANGAR } from "./flightBundles.ts";
import { ViewId } from "./ids/ViewId.ts";
import { routeToHangar } from "./menu/hangarHome.ts";

/** Puts the menus between two flights into the shell. Their code and files come only to those who open one. */
export function plugHangar(): void {
  routeToHangar();
  const loadSurvival = async () => {
    const { ViewSurvival } = await import("./views/ViewSurvival.ts");
    return () => new ViewSurvival();
  };
  GameGlobals.registerLazyView(ViewId.SURVIVAL, loadSurvival, [HANGAR]);
}
