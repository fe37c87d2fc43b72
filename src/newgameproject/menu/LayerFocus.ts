import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { MapSelectable, Selectable } from "../../gamemanager/gui/Selectable.ts";
import { GUIButtonToggle } from "./buttons/GUIButtonToggle.ts";
import { type LayerSwitch, layers } from "./layers.ts";

interface Visit {
  readonly layer: LayerSwitch;
  /** What had the focus before. */
  readonly below: Selectable | null;
}

/** Takes the keys along into each layer as soon as its board has come to rest, and back when that has gone. */
export class LayerFocus {
  /** The layers to which the keys have gone, the last one on top. */
  private readonly visits: Visit[] = [];
  /** The layer that is on its way in or out. */
  private moving: LayerSwitch | null = null;
  private next: Selectable | null = null;
  /** Where its board was a step ago. */
  private y = Number.NaN;

  /** Answers whether the keys are still on their way. */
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

  /** Meanwhile the key that has opened a layer mustn't close it again. */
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

/** The keys begin with what the player has chosen there before, or else with what he has to win next. */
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
