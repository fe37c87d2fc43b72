import { AssetStore } from "../../platform/files/AssetStore.ts";
import { initializeEntities, loadMap } from "./loadMap.ts";
import { writeMapRecords } from "./mapText.ts";
import { MapType, PolygonMap } from "./PolygonMap.ts";

/** For tests: makes a map of 9000 x 900 units of water with these records, and loads it as a level. */
export function loadTestMap(...records: Record<string, string>[]): PolygonMap {
  const area = "(0,0),(9000,0),(9000,900),(0,900)";
  const info = { type: "MAPINFO", position: "(0,0,0)", vertices: area, attributes: "levelType=water;" };
  AssetStore.put("maps/test/test.map", writeMapRecords([info, ...records]));
  const map = new PolygonMap();
  PolygonMap.currentMap = map;
  if (!loadMap(map, MapType.LEVEL, ["/maps/test/test.map"])) throw new Error("The test map can't be loaded.");
  initializeEntities(map);
  return map;
}
