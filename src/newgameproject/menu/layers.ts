import type { MapSelectable, Selectable } from "../../gamemanager/gui/Selectable.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

interface LayerButton extends MapSelectable {
  readonly drawOrder: number;
}

/** A switch that opens a layer over the menu. It is on while the layer is open. */
export interface LayerSwitch {
  flip(): void;
  /** The board on which everything lies that belongs to the layer. */
  readonly board: LayerButton | null;
}

/**
 * The open layers over the menu, the last one on top. While one is open, the player can only choose buttons on it or
 * above it. The back key and a tap beside the layer close it.
 */
const openLayers: LayerSwitch[] = [];

export const layers = {
  get isOpen(): boolean {
    return openLayers.length > 0;
  },

  get top(): LayerSwitch | null {
    return openLayers.at(-1) ?? null;
  },

  includes: (layer: LayerSwitch) => openLayers.includes(layer),

  /** True if the button lies under the top layer. */
  cover({ blackLayer, drawOrder }: LayerButton): boolean {
    const board = openLayers.at(-1)?.board;
    return board ? !blackLayer || drawOrder < board.drawOrder : false;
  },

  /** True if something is as high on the screen as the top layer's board. The left and right keys don't leave it. */
  isOnBoard(element: Selectable): boolean {
    const board = openLayers.at(-1)?.board;
    if (!board) return false;
    return Math.abs(element.getCenterY() - board.getCenterY()) < board.getSelectableHeight() / 2;
  },

  note(layer: LayerSwitch, isOpen: boolean): void {
    const place = openLayers.indexOf(layer);
    if (isOpen && place === -1) openLayers.push(layer);
    if (!isOpen && place !== -1) openLayers.splice(place, 1);
  },

  closeTop(): void {
    openLayers.at(-1)?.flip();
  },
};

registerStatics({
  name: "layers",
  phase: "level",
  _deallocateStatic: () => {
    openLayers.length = 0;
  },
});
