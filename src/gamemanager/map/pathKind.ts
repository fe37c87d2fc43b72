/*
 * Registers the "PATH" type, whose records become lines in the map's paths instead of entities.
 */
import { MapEntityFactory } from "./MapEntityFactory.ts";
import { PathLine, pathSettings } from "./PathLine.ts";

MapEntityFactory.register({
  type: "PATH",
  settings: [pathSettings],
  create(map, description) {
    map.paths.put(description.name, new PathLine(description));
    return null;
  },
});
