import { type BundleViews, NO_VIEW } from "../../platform/files/HTMLAssetsFilter.ts";
import { GameGlobals } from "../GameGlobals.ts";
import { GameManager } from "../GameManager.ts";

/** What happens to a view whose files are still loading. */
export const bundleViews: BundleViews = {
  claimCreatedView() {
    const id = GameManager.createdViewId;
    GameManager.createdViewId = NO_VIEW;
    if (id !== NO_VIEW) GameManager.waitsForFiles = true;
    return id;
  },

  recreateView: GameGlobals.changeView,

  bundleFailed(id) {
    GameGlobals.announceLostPart();
    const view = GameManager.currentView;
    // If the requested view was never made, the player stays where he is.
    if (view && !GameGlobals.isView(view, id)) GameGlobals.changeView(view.id);
    else GameGlobals.changeView(view?.retreatViewId ?? GameManager.previousViewId);
  },
};
