import type { MapButton } from "../../../gamemanager/map/MapButton.ts";
import type { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";

/** Lets fingers find the button. */
export function addButton<Button extends MapButton>(map: PolygonMap, button: Button): Button {
  map.guiButtons.add(button);
  return button;
}
