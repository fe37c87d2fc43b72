/*
 * Keeps a shared list of named layers and answers which pairs collide. `initLayers` adds the
 * layers of the table first and links them second, because linking turns names into indexes and
 * throws for a name not yet added. Lookups afterwards work on indexes, and unknown ones get a
 * fallback instead of an error.
 */
import { Debug, LogTag } from "../../platform/Debug.ts";
import { Color } from "../../skeletal/Color.ts";
import { COLLIDING_LAYERS, LAYERS } from "./layerTable.ts";

interface Layer {
  readonly name: string;
  readonly colour: Readonly<Color>;
  /** Indexes of the layers that collide with this one. */
  readonly partners: Set<number>;
}

const DEFAULT_LAYER = 0;
const NO_COLOUR: Readonly<Color> = new Color(0, 0, 0, 1);

/** The collision layers, and which of them collide with each other. */
export class CollisionLayers {
  /**
   * A layer's index is its place in this list. Layers are only ever appended, so an index stays
   * valid.
   */
  private static readonly layers: Layer[] = [];

  static initLayers(): void {
    for (const [name, rgba] of LAYERS) CollisionLayers.addLayer(name, new Color().setRgba8888(rgba));
    for (const name in COLLIDING_LAYERS) CollisionLayers.setCollide(name, COLLIDING_LAYERS[name] ?? []);
  }

  static addLayer(name: string, colour: Readonly<Color>): void {
    // A second layer of the same name is dropped, and the first keeps its colour and partners.
    if (CollisionLayers.findLayer(name) !== -1) {
      Debug.log(`${name}already exists unable to create new one`, LogTag.WARNING);
      return;
    }
    CollisionLayers.layers.push({ name, colour, partners: new Set() });
  }

  /** Makes a layer collide with others, in both directions. Throws if a name belongs to no layer. */
  static setCollide(name: string, partners: readonly string[]): void {
    const index = CollisionLayers.requireLayer(name);
    for (const partnerName of partners) {
      const partner = CollisionLayers.requireLayer(partnerName);
      // Both sets are filled, so `doLayersCollide` needs to look in only one of them, whichever
      // layer comes first.
      CollisionLayers.layers[index]?.partners.add(partner);
      CollisionLayers.layers[partner]?.partners.add(index);
    }
  }

  static getLayerIndex(name: string): number {
    const index = CollisionLayers.findLayer(name);
    if (index !== -1) return index;
    Debug.log(`No Layer Found With Name ${name} setting to Default`, LogTag.WARNING);
    return DEFAULT_LAYER;
  }

  static getLayerColor(index: number): Readonly<Color> {
    const layer = CollisionLayers.layers[index];
    if (layer) return layer.colour;
    Debug.log(`No Layer Found With index ${index} setting to Default`, LogTag.WARNING);
    return NO_COLOUR;
  }

  static doLayersCollide(a: number, b: number): boolean {
    // An index without a layer, such as -1, collides with nothing.
    return CollisionLayers.layers[a]?.partners.has(b) ?? false;
  }

  private static findLayer(name: string): number {
    const { layers } = CollisionLayers;
    for (let index = 0; index < layers.length; index++) if (layers[index]?.name === name) return index;
    return -1;
  }

  private static requireLayer(name: string): number {
    const index = CollisionLayers.findLayer(name);
    if (index === -1) throw new Error(`CollisionManager : Layer With Name ${name} does not exists`);
    return index;
  }
}
