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
    const { previousViewId, currentView } = GameManager;
    GameGlobals.changeView(id);
    // For the way back, a view that is made twice is still one visit.
    if (currentView?.id === id) GameManager.previousViewId = previousViewId;
  },

  bundleFailed(id) {
    GameManager.waitsForFiles = false;
    const message = "A part of the game didn't arrive. Check your connection and try again.";
    GameGlobals.announce("No connection", message);
    const view = GameManager.currentView;
    // Where the wanted view was never made, the player stays where he is.
    if (view && view.id !== id) bundleViews.recreateView(view.id);
    else GameGlobals.changeView(view?.retreatViewId ?? GameManager.previousViewId);
  },
};
