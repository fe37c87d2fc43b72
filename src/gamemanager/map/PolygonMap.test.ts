import { afterEach, beforeEach, expect, test } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { level } from "../entity/EntityWorld.ts";
import type { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { PlainObject } from "../objectFixture.ts";
import { MapEntityFactory } from "./MapEntityFactory.ts";
import { writeMapRecords } from "./MapFile.ts";
import { type MapCamera, mapCamera } from "./mapCamera.ts";
import { MapType, PolygonMap } from "./PolygonMap.ts";

const events: string[] = [];

class Thing extends PlainObject {
  constructor(record: EntityMapInfo) {
    super(0, 0, record);
  }
  override update(): void {
    events.push(`${this.name} moves`);
  }
  override paint(_batch: Batch, camera: Point): void {
    events.push(`${this.name} at ${this.position.x - camera.x}`);
  }
  override updateObjectBounds(): void {
    this.left = this.position.x - 10;
    this.right = this.position.x + 10;
    this.top = this.position.y - 10;
    this.bottom = this.position.y + 10;
  }
}

MapEntityFactory.register({ name: "SIMPLEOBJECT", create: (_map, description) => new Thing(description) });
MapEntityFactory.register({
  type: "DECORATIONIMAGE",
  create(_map, description) {
    const image = new Thing(description);
    image.updateObjectBounds();
    return image;
  },
});

const batch = { setBlendFunction() {} } as unknown as Batch;
const cameraRect = new Rect(0, 0, 1280, 720);

beforeEach(() => {
  events.length = 0;
  cameraRect.setX(0);
  mapCamera.current = {
    cameraRect,
    scaleToSavedRect() {},
    isAutoScrolling: () => false,
  } as Partial<MapCamera> as MapCamera;
});
afterEach(PolygonMap._deallocateStatic);

function load(...records: Record<string, string>[]): PolygonMap {
  const area = "(0,0),(9000,0),(9000,900),(0,900)";
  const info = { type: "MAPINFO", position: "(0,0,0)", vertices: area, attributes: "levelType=water;" };
  AssetStore.put("maps/test/test.map", writeMapRecords([info, ...records]));
  const map = new PolygonMap();
  PolygonMap.currentMap = map;
  expect(map.loadMap(MapType.LEVEL, ["/maps/test/test.map"])).toBe(true);
  map.initializeEntities();
  return map;
}

test("a map lives near the camera, and is painted from back to front where the camera stands", () => {
  const map = load(
    { type: "gameObject", name: "SimpleObject.near", position: "(700,100,5)" },
    { type: "GAMEOBJECT", name: "SimpleObject.far", position: "(8000,100,5)" },
    { type: "DECORATIONIMAGE", name: "hill", position: "(600,100,-3)" },
  );
  map.cameraPoint.setXY(100, 0);
  map.update();
  map.paint(batch);
  expect(events).toEqual(["SimpleObject.near moves", "hill at 500", "SimpleObject.near at 600"]);
  expect(level.current?.entityByName("hill")?.name).toBe("hill");
  expect(level.current?.isUnderWater()).toBe(true);
});
