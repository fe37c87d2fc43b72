/*
 * Connects the platform to the game. Loading this module fills the hooks that the platform calls
 * for fonts, bitmap tracking, camera zoom, asset views and dialogs, so it has to be imported
 * before they are used. The exported object then lets the platform create a game and switch the
 * pointer mode.
 */
import { HTMLAssetsFilter } from "../platform/files/HTMLAssetsFilter.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { bitmapHost } from "../platform/graphics/BitmapHost.ts";
import type { GameLink } from "../platform/page/GameLink.ts";
import { type DialogRequest, PlatformService } from "../platform/page/PlatformService.ts";
import { GameManager } from "./GameManager.ts";
import { DialogBoxView } from "./gui/DialogBoxView.ts";
import { DialogueBoxWidImage } from "./gui/DialogueBoxWidImage.ts";
import { MemoryTracker } from "./MemoryTracker.ts";
import { GameFont } from "./text/GameFont.ts";
import { bundleViews } from "./views/bundleViews.ts";
import { StaticInitializer } from "./views/StaticInitializer.ts";

/** The engine, as the platform sees it. */
export const engine: GameLink = {
  create() {
    // Comes first, so that the reset can't undo static state that the manager's constructor sets
    // up.
    StaticInitializer.resetAllStatics();
    const manager = new GameManager();
    return { manager, camera: GameManager.camera };
  },

  setPointerMode(isPointer) {
    GameManager.pointerMode = isPointer;
  },
};

bitmapHost.loadFont = (path) => new GameFont(path);
bitmapHost.trackBitmap = MemoryTracker.trackBitmap;
bitmapHost.trackDisposable = MemoryTracker.trackDisposable;
// Looks the camera up at each call, so a camera that is assigned later counts too.
bitmapHost.getCameraZoom = () => GameManager.camera.scale;

HTMLAssetsFilter.views = bundleViews;

PlatformService.dialogs = {
  show({ id, title, message, buttons, params, highlights, hasCloseButton }: DialogRequest) {
    const dialog = new DialogBoxView(id, title, message, buttons, params, highlights);
    if (hasCloseButton) dialog.enableCloseButton();
    dialog.show();
    return dialog;
  },

  showWithImage(title, message, buttons, image) {
    // Anything but a Bitmap becomes null here.
    new DialogueBoxWidImage(title, message, buttons, image instanceof Bitmap ? image : null).show();
  },
};
