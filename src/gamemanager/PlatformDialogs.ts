/*
 * Connects the platform's dialog requests to the game's own dialog views. Each method builds a
 * view and shows it at once; show also hands the view back, so the caller can go on working with
 * it.
 */
import type { Bitmap } from "../platform/graphics/Bitmap.ts";
import type { DialogMaker, DialogRequest } from "../platform/PlatformService.ts";
import { DialogBoxView } from "./DialogBoxView.ts";
import { DialogueBoxWidImage } from "./DialogueBoxWidImage.ts";

/** Opens the dialogs that are asked for through the platform. */
export const platformDialogs: DialogMaker<Bitmap | null> = {
  show({ id, title, message, buttons, params, highlights, hasCloseButton }: DialogRequest): DialogBoxView {
    const dialog = new DialogBoxView(id, title, message, buttons, params, highlights);
    // The close button is optional and is set up before the dialog appears.
    if (hasCloseButton) dialog.enableCloseButton();
    dialog.show();
    return dialog;
  },

  showWithImage(title, message, buttons, image) {
    new DialogueBoxWidImage(title, message, buttons, image).show();
  },
};
