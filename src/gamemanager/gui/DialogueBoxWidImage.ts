/*
 * Shows a dialog whose picture is centred on the screen, using the panel, buttons and closing of
 * DialogBoxView but its own layout and drawing order.
 */
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { DialogBoxView } from "./DialogBoxView.ts";

const DIALOG_ID = 2013;

/** A dialog with a picture between its title and its message. */
export class DialogueBoxWidImage extends DialogBoxView {
  constructor(
    title: string,
    message: string,
    labels: readonly string[],
    private readonly image: Bitmap | null,
  ) {
    super(DIALOG_ID, title, message, labels);
    // Drawing and touch both read these rectangles, so they move down together.
    for (const { rectangle } of this.buttons) {
      rectangle.setPosition(rectangle.centerX, rectangle.centerY + rectangle.height);
    }
    // Must happen before the dialog opens, because only an enabled close button is registered for
    // the focus then.
    this.enableCloseButton();
  }

  override paintGUI(batch: Batch): void {
    this.paintPanel(batch);
    for (const button of this.buttons) button.paint(batch);
    this.paintDebug(batch);
    this.closeButton?.paint(batch);
    const height = this.image?.height ?? 0;
    if (this.image) {
      const x = this.centerX - this.image.width / 2;
      Bitmap.drawBitmapScaled(batch, this.image, x, this.centerY - height / 2, 1);
    }
    // A picture 200 high puts the message's centre 140 below the middle, 40 under the picture's
    // edge.
    this.messageBox?.paint(batch, this.centerX, this.centerY + 0.7 * height, 1, 255, 255, this.opacity);
  }
}
