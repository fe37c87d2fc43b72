/*
 * Checks that `initMeshFromEntry` deals out triangles and tints in the order of the file before it
 * sorts the surfaces.
 */
import { expect, test } from "vitest";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { initMeshFromEntry } from "./describeRecord.ts";
import type { MapResources } from "./MapResources.ts";

test("surfaces keep their own triangles and tints when they are sorted by depth", () => {
  const record = new DictionaryKeyValue<string, string>();
  const lines = {
    position: "(0,0,0)",
    vertices: "[(0,0,5),(9,0,5),(9,9,5),(0,9,5)],[(0,0,2),(9,0,2),(9,9,2)]",
    triangles: "0,1,2,0,2,3,0,1,2",
    uvs: "[(0,0),(1,0),(1,1),(0,1)],[(0,0),(1,0),(1,1)]",
    attributes: "tintColor=[(1,0,0,1)],[(0,1,0,1)];",
  };
  for (const [key, value] of Object.entries(lines)) record.put(key, value);
  // The record names no texture, so nothing is asked of the empty resources.
  const { meshes } = initMeshFromEntry({} as MapResources, record);
  // The square takes the first 3 * (4 - 2) = 6 indices and the triangle the last 3. Depth 2 then
  // comes before depth 5.
  expect(meshes.map(({ triangles, tints }) => [triangles.join(""), tints])).toEqual([
    ["012", [[0, 1, 0, 1]]],
    ["012023", [[1, 0, 0, 1]]],
  ]);
});
