/*
 * Checks the pool of pieces through one level: how many pieces a break makes, where the pool
 * stops, and that pieces whose time is over can be thrown again.
 */
import { afterEach, expect, test } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { level } from "../entity/EntityWorld.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { type MapCamera, mapCamera } from "../map/mapCamera.ts";
import { loadTestMap } from "../map/mapFixture.ts";
import { PolygonMap } from "../map/PolygonMap.ts";

afterEach(PolygonMap._deallocateStatic);

test("pieces of a broken object lie about for a while, but never more than the pool has", () => {
  mapCamera.current = { scaleToSavedRect() {} } as Partial<MapCamera> as MapCamera;
  for (const piece of ["bolt", "cog"]) {
    AssetStore.put(`Images/Sprites/permanence/${piece}.png`, { width: 20, height: 20, close() {} });
  }
  const map = loadTestMap({ type: "GAMEOBJECT", name: "nothing", position: "(0,0,0)" });
  const toy = new PlainObject(600, 300);
  // The "|1" is cut off before the names are split, so each break asks for two pieces.
  const breakToy = () => level.current?.spawnPermanentParticles(toy, "bolt,cog|1");
  breakToy();
  expect(map.entities.size).toBe(2);
  // Forty more breaks ask for 80 pieces, but only 49 of the 51 are still free.
  for (let toys = 0; toys < 40; toys++) breakToy();
  expect(map.entities.size).toBe(51);
  // Pieces go once their age is above 480 steps.
  for (let step = 0; step < 500; step++) map.update();
  expect(map.entities.size).toBe(0);
  breakToy();
  expect(map.entities.size).toBe(2);
});
