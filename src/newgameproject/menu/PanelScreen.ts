import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import { GuiScreens } from "./GuiScreens.ts";

/** A panel over a menu, with boxes that can be pressed. While it is open, fingers and keys reach nothing else. */
export abstract class PanelScreen extends GuiScreens {
  override readonly isHammered: boolean = true;

  /** Called when a finger or the Enter key is released at this point. */
  protected abstract onTap(x: number, y: number): void;

  override onEnter(): void {
    ButtonSelector.saveState(this);
    // Boxes are found by their place, so the Enter key must press and release at that place like a finger.
    this.view.actsOnPress = true;
  }

  override onExit(): void {
    this.view.actsOnPress = false;
    ButtonSelector.restoreState(this);
  }

  /** Adds the figure's boxes to the focus, and begins with `first`, even while the panel is still coming in. */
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
