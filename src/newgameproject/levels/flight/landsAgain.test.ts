/*
 * Moves a camera up a map far taller than its scenery and checks that land still fills the screen.
 * The map goes into the asset store as text and is loaded from there; importing landsAgain.ts
 * registers the part that moves the tiles on each update.
 */
import { expect, test } from "vitest";
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { initializeEntities, loadMap } from "../../../gamemanager/map/loadMap.ts";
import { mapCamera } from "../../../gamemanager/map/mapCamera.ts";
import { writeMapRecords } from "../../../gamemanager/map/mapText.ts";
import "../../../gamemanager/map/mapKinds.ts";
import { MapType, PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { AssetStore } from "../../../platform/files/AssetStore.ts";
import "./landsAgain.ts";

const [TILE, TILES, HEIGHT] = [1080, 5, 40_000];

/**
 * Tiles stack upwards from the bottom edge: tile 0 starts at y 38920, tile 4 at 34600.
 */
const tile = (index: number) => ({
  type: "DECORATIONPOLYGON",
  name: `tile${index}`,
  position: `(0,${HEIGHT - (index + 1) * TILE},-15)`,
  bounds: `(0,0,1280,${TILE})`,
  vertices: `(0,0,0),(1280,0,0),(1280,${TILE},0),(0,${TILE},0)`,
  triangles: "0,1,2,0,2,3",
  uvs: "(0,0),(1,0),(1,1),(0,1)",
  texture: "grass",
});

test("the last lands repeat in a flight that is longer than its map", () => {
  // One land per tile; with three repeating, tiles 2 to 4 move up by 3 × 1080 = 3240 at a time.
  const info = {
    type: "MAPINFO",
    position: "(0,0,0)",
    vertices: `(0,0),(1280,0),(1280,${HEIGHT}),(0,${HEIGHT})`,
    attributes: "levelType=air;lands=sea,farm,canyon,canyon,canyon;landsAgain=3;",
  };
  const tiles = Array.from({ length: TILES }, (_, index) => tile(index));
  AssetStore.put("maps/test/test.map", writeMapRecords([info, ...tiles]));
  AssetStore.put("maps/test/gameData/grass.tex", { width: 40, height: 20, close() {} });
  const map = new PolygonMap();
  PolygonMap.currentMap = map;
  loadMap(map, MapType.LEVEL, ["/maps/test/test.map"]);
  initializeEntities(map);
  const { cameraRect } = CameraController;
  mapCamera.current = CameraController;
  for (let top = HEIGHT - 720; top > 0; top -= 90) {
    cameraRect.setBounds(0, top, 1280, 720);
    map.update();
    // Sums each tile's overlap with the screen: at top 38830, tile 0 gives 630 and tile 1 gives
    // 90. A gap lowers the sum.
    const covered = [...map.staticEntities]
      .map(({ position }) => Math.min(top + 720, position.y + TILE) - Math.max(top, position.y))
      .reduce((sum, part) => sum + Math.max(0, part), 0);
    expect(covered, `at ${top}`).toBe(720);
  }
});
