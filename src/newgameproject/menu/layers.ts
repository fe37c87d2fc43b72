import { registerStatics } from "../../platform/StaticLifecycle.ts";

/** A switch that opens a layer over the menu: on while the layer is open. */
interface LayerSwitch {
  flip(): void;
  /** A layer opens over those whose switches lie lower. */
  readonly drawOrder: number;
}

/**
 * Layers that lie over the rest of the menu, the last one on top. While one is open, only its buttons can be chosen;
 * the back key and a tap beside them close it.
 */
const openLayers: LayerSwitch[] = [];

export const layers = {
  get isOpen(): boolean {
    return openLayers.length > 0;
  },

  /** Whether this closed switch lies under an open layer. */
  cover(layer: LayerSwitch): boolean {
    return openLayers.length > 0 && openLayers.every(({ drawOrder }) => drawOrder >= layer.drawOrder);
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
  place: 0,
  _deallocateStatic: () => {
    openLayers.length = 0;
  },
});
