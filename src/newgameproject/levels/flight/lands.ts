import type { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { integer, joined } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";

const LANDS = ["sea", "farm", "canyon", "snow"] as const;
export type Land = (typeof LANDS)[number];

/** The height of a tile of land. */
export const TILE = 1080;

export const landSettings = new Settings({
  /** The lands below the flight, one for each tile, from the start of the flight. */
  lands: optional(joined(",", text), []),
  /** How many of the last lands repeat once the flight has passed them all. */
  landsAgain: optional(integer, 0),
});

/** Returns a function that tells which land is at a height of the map. */
export function readLands(map: PolygonMap): (y: number) => Land {
  const { lands: names, landsAgain } = landSettings.read(String(map.mapPaths), map.mapInfo);
  const lands = names.flatMap((name) => LANDS.find((land) => land === name) ?? []);
  const { bottom } = map.bounds;
  return (y) => {
    const tile = Math.max(0, Math.trunc((bottom - y) / TILE));
    const beyond = tile - lands.length;
    const again = lands.length - landsAgain + (beyond % (landsAgain || 1));
    return lands[beyond < 0 ? tile : again] ?? lands.at(-1) ?? "farm";
  };
}
