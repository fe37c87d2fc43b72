import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { Selectable } from "../../gamemanager/gui/Selectable.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bike } from "./Bike.ts";
import { BikeSelectPanel, type PanelPress } from "./BikeSelectPanel.ts";

/** All vehicles, side by side in a closed ring: a vehicle that leaves it on one side comes back on the other. */
export class BikeRing {
  private readonly panels: readonly BikeSelectPanel[];

  constructor() {
    const frames = BikeSelectPanel.loadFrames();
    const equipped = findEquippedIndex();
    this.panels = Bike.list.map((bike, index) => {
      const panel = new BikeSelectPanel(bike, frames);
      panel.snapToSlot(findOffset(index - equipped));
      return panel;
    });
  }

  private get chosenPanel(): BikeSelectPanel | undefined {
    return this.panels.find((panel) => panel.isChosen);
  }

  get chosen(): Bike | null {
    return this.chosenPanel?.bike ?? null;
  }

  /** The control of the chosen vehicle that can have the focus. */
  get chosenKey(): Selectable | null {
    return this.chosenPanel?.focusTarget ?? null;
  }

  /** Moves all vehicles by one place: 1 to the right, -1 to the left. */
  shift(step: 1 | -1): void {
    for (const panel of this.panels) {
      const offset = findOffset(panel.offset + step);
      if (offset !== panel.offset + step) panel.snapToSlot(offset - step);
      panel.offset = offset;
    }
  }

  /** Lets the focus reach the visible vehicles, and puts it on the one at this place. */
  registerFocus(focused: number): void {
    for (const panel of this.panels) {
      const target = Math.abs(panel.offset) <= 1 ? panel.focusTarget : null;
      if (target) ButtonSelector.addSelectableIfAbsent(target, panel.offset === focused);
    }
  }

  /** Updates all panels. While the upgrades are shown, the chosen vehicle moves aside. */
  update(isUpgrading: boolean): void {
    for (const panel of this.panels) panel.update(isUpgrading && panel.isChosen);
  }

  paint(batch: Batch, nameFont: GameFont | null): void {
    for (const panel of this.panels) panel.paint(batch, nameFont);
  }

  paintChosen(batch: Batch, nameFont: GameFont | null): void {
    this.chosenPanel?.paint(batch, nameFont);
  }

  findPress(x: number, y: number): PanelPress | null {
    for (const panel of this.panels) {
      const press = panel.findPress(x, y);
      if (press) return press;
    }
    return null;
  }
}

const findEquippedIndex = () =>
  Math.max(
    0,
    Bike.list.findIndex((bike) => bike.isEquipped),
  );

function findOffset(place: number): number {
  const count = Bike.list.length;
  const first = -Math.floor((count - 1) / 2);
  return ((((place - first) % count) + count) % count) + first;
}
