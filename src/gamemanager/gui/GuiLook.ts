import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { NinePatch } from "../../platform/graphics/NinePatch.ts";
import { openImage } from "../../platform/graphics/openImage.ts";
import type { GameFont } from "../text/GameFont.ts";

/**
 * The pictures and the font that dialogs and the focus use in every view. They load once at the start of the game, and
 * stay.
 */
export class GuiLook {
  static panel: NinePatch | null = null;
  static button: NinePatch | null = null;
  static highlightedButton: NinePatch | null = null;
  static closeImage: Bitmap | null = null;
  static focusFrame: NinePatch | null = null;
  static font: GameFont | null = null;

  static load(font: GameFont | null) {
    GuiLook.font = font;
    GuiLook.panel = patch("Images/boxpatch_9v3.png", 182, 203, 104, 105);
    GuiLook.button = patch("Images/buttonpatch.9.png", 23, 24, 20, 19);
    GuiLook.highlightedButton = patch("Images/buttonpatchGreen.9.png", 23, 24, 20, 19);
    GuiLook.closeImage = new Bitmap("Images/close.png");
    GuiLook.focusFrame = patch("Images/GUI/focusFrame.png", 36, 36, 36, 36);
  }
}

function patch(path: string, left: number, right: number, top: number, bottom: number): NinePatch | null {
  const { sprite } = openImage(path);
  return sprite && new NinePatch(sprite, left, right, top, bottom);
}
