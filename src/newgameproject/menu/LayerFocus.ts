import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { MapSelectable, Selectable } from "../../gamemanager/gui/Selectable.ts";
import { GUIButtonToggle } from "./buttons/GUIButtonToggle.ts";
import { layers } from "./layers.ts";

/** Takes the keys along into a layer as soon as it has come to rest, and back when it has gone. */
export class LayerFocus {
  private isInLayer = false;
  private below: Selectable | null = null;
  /** Where the layer's first button was a step ago. */
  private x = Number.NaN;
  private y = Number.NaN;

  /** Answers whether the keys are still on their way. */
  update(): boolean {
    if (layers.isOpen === this.isInLayer) return false;
    const first = findFirst();
    if (layers.isOpen) this.enter(first);
    else this.leave(first);
    return true;
  }

  private enter(first: MapSelectable | undefined): void {
    // Meanwhile the key that has opened the layer mustn't close it again.
    const below = ButtonSelector.getFocused();
    if (below) {
      this.below ??= below;
      ButtonSelector.setFocus(null);
    }
    const rests = this.isAtRest(first);
    if (!first || !rests) return;
    this.isInLayer = true;
    ButtonSelector.setFocus(first);
  }

  private leave(first: MapSelectable | undefined): void {
    // The frame would lie over the board that is on its way out.
    ButtonSelector.setFocus(null);
    if (first) return;
    this.isInLayer = false;
    ButtonSelector.setFocus(this.below);
    this.below = null;
  }

  private isAtRest(button: MapSelectable | undefined): boolean {
    const x = button?.getCenterX() ?? Number.NaN;
    const y = button?.getCenterY() ?? Number.NaN;
    const rests = x === this.x && y === this.y;
    this.x = x;
    this.y = y;
    return rests;
  }
}

/** The keys begin with what the player has chosen there before, or else with what he has to win next. */
function findFirst(): MapSelectable | undefined {
  const buttons = ButtonSelector.blackLayerList.filter(
    (button) =>
      !(button instanceof GUIButtonToggle && (button.isOn || button.opensLayer)) &&
      ButtonSelector.isSelectable(button),
  );
  return (
    buttons.find(({ isChosen, isWon }) => isChosen && !isWon) ??
    buttons.find(({ isWon }) => isWon === false) ??
    buttons.findLast(({ isWon }) => isWon) ??
    buttons[0]
  );
}
