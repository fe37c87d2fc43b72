import type { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { integer, joined } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";

const LANDS = ["sea", "farm", "canyon", "snow"] as const;
export type Land = (typeof LANDS)[number];

/** Its height. */
export const TILE = 1080;

export const landSettings = new Settings({
  /** What the map lies over, one for each of its tiles, from where the flight begins. */
  lands: optional(joined(",", text), []),
  /** So many of the last ones come again when the flight has left them behind. */
  landsAgain: optional(integer, 0),
});

/** Tells which land lies at a height of the map. */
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
