import { type BundleViews, NO_VIEW } from "../platform/HTMLAssetsFilter.ts";
import { PlatformService } from "../platform/PlatformService.ts";
import { GameGlobals } from "./GameGlobals.ts";
import { GameManager } from "./GameManager.ts";

const NO_CONNECTION_DIALOG = 4;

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
    GameGlobals.changeView(GameManager.previousViewId);
    const message = "A part of the game didn't arrive. Check your connection and try again.";
    PlatformService.showDialogBox(NO_CONNECTION_DIALOG, "No connection", message, ["Ok"], null);
  },
};
