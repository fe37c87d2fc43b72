import type { MapButton } from "../../../gamemanager/map/MapButton.ts";
import type { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";

/** Adds a button to its map, so that fingers find it. */
export function addButton<Button extends MapButton>(map: PolygonMap, button: Button): Button {
  map.guiButtons.add(button);
  return button;
}
