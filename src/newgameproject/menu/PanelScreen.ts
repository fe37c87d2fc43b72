import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import { GuiScreens } from "./GuiScreens.ts";

/** A panel over a menu, with boxes of its own to press: while it is open, fingers and keys reach nothing else. */
export abstract class PanelScreen extends GuiScreens {
  /** A finger came up, or the Enter key, at this point. */
  protected abstract onTap(x: number, y: number): void;

  override onEnter(): void {
    ButtonSelector.saveState(this);
    // Boxes are pressed by their place: so the Enter key has to come down and up there.
    this.view.actsOnPress = true;
  }

  override onExit(): void {
    this.view.actsOnPress = false;
    ButtonSelector.restoreState(this);
  }

  /** The keys begin at the box that is named, also while that is still on its way to the screen. */
  protected registerBoxes(skeleton: Skeleton, first: string): void {
    ButtonSelector.addSelectables(skeleton, false);
    ButtonSelector.setFocus(ButtonSelector.findByName(first));
  }

  override pointerPressed(_pointer: number, _x: number, _y: number): void {}
  override pointerDragged(): void {}

  override handlePointerReleased(_pointer: number, x: number, y: number): boolean {
    this.onTap(x, y);
    return true;
  }
}
