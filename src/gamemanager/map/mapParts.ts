import type { Batch } from "../../platform/graphics/Batch.ts";
import type { PolygonMap } from "./PolygonMap.ts";

/** What a family of objects adds to the life of every map. Projectiles and cinematics come in this way. */
interface MapPart {
  /** Parts have their turns in this order. */
  readonly place: MapPartPlace;
  /** The map has told what it is; its objects come next. Registries of an earlier map are emptied here. */
  begin?(map: PolygonMap): void;
  /** All records have become objects, which now look for each other by name. */
  link?(map: PolygonMap): void;
  /** All objects are ready. */
  initialize?(map: PolygonMap): void;
  /** In every step, after the objects and before they are sorted. */
  update?(map: PolygonMap): void;
  /** Above all objects. */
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
