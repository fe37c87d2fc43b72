/*
 * Collects the ovals of seas and islands as the records of a map are created, and tells from them
 * whether a point is at sea. The records leave no entity behind, only an entry in one of the two
 * shared lists. `begin` empties these in place, so that no oval stays for the next map.
 */
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { registerMapPart } from "../../../gamemanager/map/mapParts.ts";

interface Oval {
  readonly x: number;
  readonly y: number;
  readonly radiusX: number;
  readonly radiusY: number;
}

/** Stretches of sea, from coast to coast, and the islands in them. */
const seas: Oval[] = [];
const islands: Oval[] = [];

function readOval({ position, bounds }: EntityMapInfo): Oval {
  const [left, top, right, bottom] = bounds ?? [0, 0, 0, 0];
  return {
    x: position.x + (left + right) / 2,
    y: position.y + (top + bottom) / 2,
    radiusX: (right - left) / 2,
    radiusY: (bottom - top) / 2,
  };
}

/** Ponds and rivers are none: tanks drive through them. */
export function isAtSea(x: number, y: number): boolean {
  let isInSea = false;
  for (const sea of seas)
    if (Math.abs(x - sea.x) <= sea.radiusX && Math.abs(y - sea.y) <= sea.radiusY) isInSea = true;
  if (!isInSea) return false;
  // Seas count as boxes, but islands as ellipses. With radii of 100 and 50, a point 60 across and
  // 30 down from the middle gives 0.36 + 0.36 = 0.72, which is land. The rim itself, at exactly 1,
  // is still sea.
  for (const { x: middleX, y: middleY, radiusX, radiusY } of islands)
    if (((x - middleX) / radiusX) ** 2 + ((y - middleY) / radiusY) ** 2 < 1) return false;
  return true;
}

for (const [type, list] of [
  ["OPENSEA", seas],
  ["ISLAND", islands],
] as const)
  MapEntityFactory.register({
    type,
    create(_map, record) {
      list.push(readOval(record));
      return null;
    },
  });

registerMapPart({
  place: "rules",
  begin() {
    seas.length = 0;
    islands.length = 0;
  },
});
