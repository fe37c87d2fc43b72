import type { Batch } from "../../platform/graphics/Batch.ts";
import type { PolygonMap } from "./PolygonMap.ts";

/** Code that runs with every map, for a whole family of objects. Projectiles and cinematics use this. */
interface MapPart {
  /** Decides the order in which the parts run. */
  readonly place: MapPartPlace;
  /**
   * Runs after the map's own record was read and before its objects are made. Lists from an earlier map are emptied
   * here.
   */
  begin?(map: PolygonMap): void;
  /** Runs when all objects exist, to link them by name. */
  link?(map: PolygonMap): void;
  /** Runs when all objects are ready. */
  initialize?(map: PolygonMap): void;
  /** Runs in every step, after the objects were updated and before they are sorted by depth. */
  update?(map: PolygonMap): void;
  /** Draws above all objects. */
  paint?(map: PolygonMap, batch: Batch): void;
}

const PLACES = ["rules", "bullets", "effects", "cinematics", "waves", "decorations"] as const;
type MapPartPlace = (typeof PLACES)[number];

const parts: MapPart[] = [];

export const mapParts: readonly MapPart[] = parts;

export function registerMapPart(part: MapPart): void {
  parts.push(part);
  parts.sort((a, b) => PLACES.indexOf(a.place) - PLACES.indexOf(b.place));
}
