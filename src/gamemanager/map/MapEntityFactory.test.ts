/*
 * Loads a one-record map for each row and checks which registered kind made the object stored
 * under the record's name.
 */
import { afterEach, beforeAll, expect, test } from "vitest";
import { BoxObject } from "../entity/BoxObject.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { MapEntityFactory } from "./MapEntityFactory.ts";
import { loadTestMap } from "./mapFixture.ts";
import { PolygonMap } from "./PolygonMap.ts";

class Thing extends BoxObject {
  constructor(
    readonly kind: string,
    record: EntityMapInfo,
  ) {
    super(0, record);
  }
}

beforeAll(() => {
  // Any order works here, because the factory's own word list sets the precedence.
  for (const name of ["SPAWNPOINTPLAYER", "PLAYER", "SPAWNPOINT"] as const)
    MapEntityFactory.register({ name, create: (_map, record) => new Thing(name, record) });
});
afterEach(PolygonMap._deallocateStatic);

// Both "playerSpawnPoint" and "spawnPointPlayer.1" contain PLAYER and SPAWNPOINT, which then
// cancel out; only the second also contains SPAWNPOINTPLAYER, which still decides.
test.each([
  ["GAMEOBJECT", "player", "", "PLAYER"],
  ["GAMEOBJECT", "spawnPointPlayer.1", "", "SPAWNPOINTPLAYER"],
  ["SPAWNPOINT", "1.spawnPoint", "", "SPAWNPOINT"],
  ["SPAWNPOINT", "playerSpawnPoint", "", undefined],
  ["SPAWNPOINT", "1.spawnPoint", "lowEndDevice=true", undefined],
])("a %s of the name %s with '%s' is: %s", (type, name, attributes, kind) => {
  const map = loadTestMap({ type, name, position: "(9,9,0)", bounds: "(0,0,9,9)", attributes });
  // If no object has the name, `?.` gives undefined, as two rows expect.
  expect((map.entityByName.get(name) as Thing | null)?.kind).toBe(kind);
});
