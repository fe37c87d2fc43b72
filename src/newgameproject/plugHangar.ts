import { GameGlobals } from "../gamemanager/GameGlobals.ts";
import type { GameView } from "../gamemanager/views/GameView.ts";
import { HANGAR, STORIES } from "./flightBundles.ts";
import { ViewId } from "./ids/ViewId.ts";
import { routeToHangar } from "./menu/hangarHome.ts";

/** The code of a menu comes together with that of all things that its map may hold. */
function registerMenu(id: number, load: () => Promise<() => GameView>): void {
  const loadAll = async () => {
    const [make] = await Promise.all([load(), import("./guiMapKinds.ts")]);
    return make;
  };
  GameGlobals.registerLazyView(id, loadAll, [HANGAR]);
}

/** Puts the menus between two flights into the shell. Their code and files come only to those who open one. */
export function plugHangar(): void {
  routeToHangar();
  registerMenu(ViewId.SURVIVAL, async () => {
    const { ViewSurvival } = await import("./views/ViewSurvival.ts");
    return () => new ViewSurvival();
  });
  registerMenu(ViewId.CONTROLS, async () => {
    const { ViewControlsMapping } = await import("./views/ViewControlsMapping.ts");
    return () => new ViewControlsMapping();
  });
  const loadStory = async () => {
    const { ViewStory } = await import("./views/ViewStory.ts");
    return () => new ViewStory();
  };
  GameGlobals.registerLazyView(ViewId.LEVEL, loadStory, [STORIES]);
}
