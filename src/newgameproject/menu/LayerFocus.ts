import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { MapSelectable, Selectable } from "../../gamemanager/gui/Selectable.ts";
import { GUIButtonToggle } from "./buttons/GUIButtonToggle.ts";
import { type LayerSwitch, layers } from "./layers.ts";

interface Visit {
  readonly layer: LayerSwitch;
  /** The element that had the focus before. */
  readonly below: Selectable | null;
}

/** Moves the focus into each layer once its board has come to rest, and back once the board has gone. */
export class LayerFocus {
  /** The layers that the focus has entered, the last one on top. */
  private readonly visits: Visit[] = [];
  /** The layer that is coming in or going out. */
  private moving: LayerSwitch | null = null;
  private next: Selectable | null = null;
  /** The y of that layer's board in the last step. */
  private y = Number.NaN;

  /** True while a layer comes in. */
  get isComingIn(): boolean {
    return this.moving !== null && layers.includes(this.moving);
  }

  /** Returns true while the focus is still on its way. */
  update(): boolean {
    const { top } = layers;
    const last = this.visits.at(-1);
    if (last && !layers.includes(last.layer)) {
      this.visits.pop();
      this.setOut(last.layer, last.below);
    } else if (top && top !== last?.layer) {
      this.visits.push({ layer: top, below: this.moving ? this.next : ButtonSelector.getFocused() });
      this.setOut(top, null);
    }
    if (!this.moving) return false;
    if (this.isAtRest(this.moving)) this.arrive();
    return true;
  }

  /** Takes the focus away while a layer moves, so that the press that has opened it can't close it again. */
  private setOut(layer: LayerSwitch, next: Selectable | null): void {
    this.moving = layer;
    this.next = next;
    this.y = Number.NaN;
    ButtonSelector.setFocus(null);
  }

  private arrive(): void {
    this.moving = null;
    if (this.next) ButtonSelector.focusNearTo(this.next);
    else if (layers.isOpen) ButtonSelector.setFocus(findFirst() ?? null);
  }

  private isAtRest(layer: LayerSwitch): boolean {
    const y = layer.board?.getCenterY() ?? 0;
    const rests = y === this.y && y > 0 === layers.includes(layer);
    this.y = y;
    return rests;
  }
}

/** Returns the button that the player has chosen there before, or else the next mission that he has to win. */
function findFirst(): MapSelectable | undefined {
  const buttons = ButtonSelector.blackLayerList.filter(
    (button) =>
      !(button instanceof GUIButtonToggle && (button.isOn || button.board)) &&
      ButtonSelector.isSelectable(button),
  );
  return (
    buttons.find(({ isChosen, isWon }) => isChosen && !isWon) ??
    buttons.find(({ isWon }) => isWon === false) ??
    buttons.findLast(({ isWon }) => isWon) ??
    buttons[0]
  );
}
