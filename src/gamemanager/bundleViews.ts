import { type BundleViews, NO_VIEW } from "../platform/HTMLAssetsFilter.ts";
import { GameGlobals } from "./GameGlobals.ts";
import { GameManager } from "./GameManager.ts";

/** What happens to a view whose files are still on their way. */
export const bundleViews: BundleViews = {
  claimCreatedView() {
    const id = GameManager.createdViewId;
    GameManager.createdViewId = NO_VIEW;
    if (id !== NO_VIEW) GameManager.waitsForFiles = true;
    return id;
  },

  recreateView(id) {
    // For the way back this is still one visit.
    const { previousViewId } = GameManager;
    GameGlobals.changeView(id);
    GameManager.previousViewId = previousViewId;
  },

  bundleFailed() {
    GameManager.waitsForFiles = false;
    const message = "A part of the game didn't arrive. Check your connection and try again.";
    GameGlobals.announce("No connection", message);
    GameGlobals.changeView(GameManager.currentView?.retreatViewId ?? GameManager.previousViewId);
  },
};
