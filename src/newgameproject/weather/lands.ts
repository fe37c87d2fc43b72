import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";

const LANDS = ["sea", "farm", "canyon", "snow"] as const;
export type Land = (typeof LANDS)[number];

const TILE = 1080;

const landSettings = new Settings({
  /** What the map lies over, one for each of its tiles, from where the flight begins. */
  lands: optional(joined(",", text), []),
});

/** Tells which land lies at a height of the map. */
export function readLands(map: PolygonMap): (y: number) => Land {
  const names = landSettings.read(String(map.mapPaths), map.mapInfo).lands;
  const lands = names.flatMap((name) => LANDS.find((land) => land === name) ?? []);
  const { bottom } = map.bounds;
  return (y) => lands[Math.max(0, Math.trunc((bottom - y) / TILE))] ?? lands.at(-1) ?? "farm";
}
