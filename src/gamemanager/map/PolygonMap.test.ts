/*
 * Checks the map as a whole: records are loaded, the map is stepped or painted, and the calls that
 * reach its objects are compared in order. The objects are mostly `Thing`s, which write a line to
 * the shared `events` log where a real object would act. The log has to be empty before the steps
 * that count, and `step` sees to that itself. The camera's rectangle is shared between tests as
 * well, so it is put back to 0 before each one, and the static state of `PolygonMap` is cleared
 * after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { cameraView } from "../camera/cameraView.ts";
import { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { level } from "../entity/EntityWorld.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import type { Point } from "../geometry/Point.ts";
import { Environment } from "./Environment.ts";
import { loadMap } from "./loadMap.ts";
import type { MapButton } from "./MapButton.ts";
import { MapEntityFactory } from "./MapEntityFactory.ts";
import { type MapCamera, mapCamera } from "./mapCamera.ts";
import { loadTestMap as load } from "./mapFixture.ts";
import { writeMapRecords } from "./mapText.ts";
import { MapType, PolygonMap } from "./PolygonMap.ts";

const events: string[] = [];

class Thing extends PlainObject {
  constructor(record: EntityMapInfo) {
    super(0, 0, record);
  }
  override update(): void {
    events.push(`${this.name} moves`);
  }
  override onActivate(): void {
    events.push(`${this.name} wakes`);
  }
  override onDeactivate(): void {
    events.push(`${this.name} sleeps`);
  }
  override removeEntity(): void {
    events.push(`${this.name} goes`);
  }
  /**
   * Logs the place on the screen, not in the world: an object at x 700 with the camera at 100
   * gives "at 600".
   */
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
// Scenery of a level goes to `staticEntities` and isn't updated, so its edges have to be set here,
// when it is made.
MapEntityFactory.register({
  type: "DECORATIONIMAGE",
  create(_map, description) {
    const image = new Thing(description);
    image.updateObjectBounds();
    return image;
  },
});

/**
 * `Thing.paint` ignores the batch, so the one method that the map itself calls on it is enough.
 */
const batch = { setBlendFunction() {} } as unknown as Batch;
const { rect: cameraRect } = cameraView;

beforeEach(() => {
  events.length = 0;
  cameraRect.setX(0);
  mapCamera.current = { scaleToSavedRect() {} } as Partial<MapCamera> as MapCamera;
});
// The method can be passed without its class because it names `PolygonMap` and doesn't use `this`.
afterEach(PolygonMap._deallocateStatic);

test("objects near the camera are updated, and painted from back to front", () => {
  const map = load(
    { type: "gameObject", name: "SimpleObject.near", position: "(700,100,5)" },
    { type: "GAMEOBJECT", name: "SimpleObject.far", position: "(8000,100,5)" },
    { type: "DECORATIONIMAGE", name: "hill", position: "(600,100,-3)" },
  );
  map.cameraPoint.setXY(100, 0);
  map.update();
  map.paint(batch);
  expect(events).toEqual([
    "SimpleObject.near wakes",
    "SimpleObject.near moves",
    "hill at 500",
    "SimpleObject.near at 600",
  ]);
  // Scenery isn't in `entities`, but it is still registered under its name.
  expect(level.current?.entityByName("hill")?.name).toBe("hill");
  expect(level.current?.isUnderWater()).toBe(true);
});

const object = (name: string, x: number, attributes = ""): Record<string, string> => ({
  type: "GAMEOBJECT",
  name: `SimpleObject.${name}`,
  position: `(${x},100,5)`,
  attributes,
});

/**
 * Runs one step and returns what it logged. Without `cameraX` the camera stays where the last call
 * left it. The result is a new array, so a later call that empties `events` doesn't change it.
 */
function step(map: PolygonMap, cameraX = cameraRect.x): string[] {
  events.length = 0;
  cameraRect.setX(cameraX);
  map.update();
  return events.map((event) => event.replace("SimpleObject.", ""));
}

// The child at 8500 wakes with the camera at 6500 because its parent at 7000 comes near. A resting
// object is listed in the cells around its own edges and those of its parents, here from about
// 6990 to 8510.
test("far objects rest until the camera, their parent or an order wakes them", () => {
  const map = load(object("a", 600), object("b", 7000), object("child", 8500, "parent=SimpleObject.b;"));
  const find = (name: string) => map.entityByName.get(`SimpleObject.${name}`) as Thing;
  step(map);
  expect(map.entities.awake).toEqual([find("a")]);

  expect(step(map, 6500)).toEqual(["a sleeps", "b wakes", "b moves", "child wakes", "child moves"]);
  expect(step(map, 0)).toEqual(["a wakes", "a moves", "b sleeps", "child sleeps"]);

  // The order moves `b` from 7000 to 700 while it rests. What the first step after it logs is
  // dropped, and the check covers the step after that, in which `b` wakes near the camera.
  find("b").handleSwitchEventFloat(null, "positionX", 700);
  step(map);
  expect(step(map)).toEqual(["a moves", "b wakes", "b moves", "child moves"]);
});

test("a removed object leaves in the next step, and so does one outside the map", () => {
  const map = load(object("a", 600), object("b", 7000));
  step(map);
  // At this point `b` rests far from the camera, so the removal must not depend on the object
  // being updated.
  map.entityByName.get("SimpleObject.b")?.setRemove(true);
  expect(step(map)).toEqual(["a moves", "b goes"]);
  // A y of 5000 puts the object below the map. The removal is expected in the second step after
  // the move, so the first one isn't checked.
  map.entityByName.get("SimpleObject.a")?.position.setXY(600, 5000);
  step(map);
  expect(step(map)).toEqual(["a goes"]);
  expect(map.entities.size).toBe(0);
});

// `Tree` writes no log, because the test looks at the lists instead. A removed tree must be gone
// from three of them: its parent's children, the map's scenery and the cells of the grid. A piece
// left in one of these would still be reachable from there.
test("removed scenery leaves the map and its parent, near or far", () => {
  class Tree extends Entity {
    override update(): void {}
    override paint(): void {}
  }
  MapEntityFactory.register({
    type: "STATICLIGHT",
    create(_map, description) {
      const { x, y } = description.position;
      return Object.assign(new Tree(description), { left: x, right: x + 10, top: y, bottom: y + 10 });
    },
  });
  const tree = (name: string, x: number) => ({
    type: "STATICLIGHT",
    name,
    position: `(${x},100,0)`,
    attributes: "parent=SimpleObject.a;",
  });
  const map = load(object("a", 600), tree("near", 600), tree("far", 8000), tree("last", 600));
  // With the camera at 0, "near" at 600 and "far" at 8000 cover both cases. "last" stays, which
  // shows that its neighbours are taken out one by one and the lists aren't just emptied.
  for (const name of ["near", "far"]) map.entityByName.get(name)?.setRemove(true);
  step(map);
  const children = map.entityByName.get("SimpleObject.a")?.children.toArray();
  const inCells = map.grid?.cells.flatMap(({ staticEntities }) => staticEntities);
  for (const entities of [children, [...map.staticEntities], inCells])
    expect(entities?.map(({ name }) => name)).toEqual(["last"]);
});

test("an object that is taken from its pool again while it is removed stays on the map", () => {
  const map = load(object("shot", 600));
  const shot = map.entityByName.get("SimpleObject.shot") as Thing;
  // Imitates a pool that hands the object out again in the middle of its removal: the flag is
  // cleared and the object added before the map has finished with it. If the map completed the
  // removal regardless, the later steps would log nothing.
  shot.removeEntity = () => {
    shot.setRemove(false);
    map.addEntity(shot);
  };
  step(map);
  shot.setRemove(true);
  expect([step(map), step(map)]).toEqual([["shot moves"], ["shot moves"]]);
});

test("an object made during a step is first updated in the next step", () => {
  const map = load(object("a", 600));
  const maker = map.entityByName.get("SimpleObject.a") as Thing;
  // The maker replaces its own `update` on the first call, so exactly one object is made. It logs
  // no move either, which is why the first step shows nothing but its waking.
  maker.update = () => {
    const made = new Thing(maker.mapInfo as EntityMapInfo);
    made.name = "made";
    maker.update = () => {};
    map.addEntity(made);
  };
  expect(step(map)).toEqual(["a wakes"]);
  expect(step(map)).toEqual(["made wakes", "made moves"]);
});

test("a broken record or a failing object leaves the others alone", () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  // The first record has no position. `createEntity` logs that failure and goes on, so the two
  // objects after it are still made.
  const map = load({ type: "GAMEOBJECT", name: "SimpleObject.lost" }, object("a", 500), object("b", 600));
  expect(log.mock.calls[0]?.[0]).toContain("SimpleObject.lost");
  const failing = map.entityByName.get("SimpleObject.a") as Thing;
  // Both methods throw, so the step fails for this object whichever of them runs first. It has
  // woken before that, hence "a wakes" without "a moves".
  failing.update = failing.updateObjectBounds = () => {
    throw new Error("no engine");
  };
  expect(step(map)).toEqual(["a wakes", "b wakes", "b moves"]);
  expect(log.mock.calls[1]?.[0]).toContain("SimpleObject.a");
});

test("a map sets its environment, or keeps the old one if it names none", () => {
  const map = load();
  // The order of the rows matters, as they load into the same map. The third names no level type
  // and so must keep the WATER of the second. "Water" shows that case is ignored, and "cave" that
  // an unknown word means LAND.
  for (const [attributes, environment] of [
    ["levelType=AIR;", Environment.AIR],
    ["levelType=Water;", Environment.WATER],
    ["cashMultiplier=2;", Environment.WATER],
    ["levelType=cave;", Environment.LAND],
  ] as const) {
    const info = { type: "MAPINFO", position: "(0,0,0)", vertices: "(0,0),(9,0),(9,9)", attributes };
    AssetStore.put("maps/test/place.map", writeMapRecords([info]));
    loadMap(map, MapType.LEVEL, ["maps/test/place.map"]);
    expect(map.environment, attributes).toBe(environment);
  }
});

// None of these descriptions encloses an area, so the size has to come from the objects. The image
// at x 5000 must still get a cell of the grid, and the records with a missing or unreadable
// position must not spoil the result.
test.each<[string, Record<string, string>[]]>([
  ["no word", []],
  ["a place alone", [{ type: "MAPINFO", position: "(0,0,0)" }]],
  ["a line", [{ type: "MAPINFO", position: "(0,0,0)", vertices: "(0,0),(9,0)" }]],
])("a map that says by %s how large it is has room for all of its objects", (_how, info) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const image = { type: "DECORATIONIMAGE", name: "tree", position: "(5000,100,0)" };
  const lost: Record<string, string>[] = [
    { type: "GAMEOBJECT", name: "SimpleObject.lost" },
    { type: "GAMEOBJECT", name: "SimpleObject.vague", position: "(here)" },
  ];
  AssetStore.put("maps/test/open.map", writeMapRecords([...info, ...lost, image]));
  const map = load();
  loadMap(map, MapType.LEVEL, ["maps/test/open.map"]);
  expect(map.grid?.getCell(map.grid.getCellIndex(5000, 100))?.staticEntities).toHaveLength(1);
});

test("a map with a missing or broken file doesn't load", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  AssetStore.put("maps/test/cut.map", "=====###=====\ntype:GAMEOBJECT\n");
  const map = load();
  // The bad path is the second in the list, so a single failing file is enough to make the whole
  // load fail. The map must still survive a step afterwards.
  for (const missing of ["maps/test/cut.map", "maps/test/nowhere.map"]) {
    expect(loadMap(map, MapType.LEVEL, ["maps/test/test.map", missing]), missing).toBe(false);
    expect(() => map.update()).not.toThrow();
  }
});

test.each([
  { what: "a menu", type: MapType.GUI },
  { what: "a level's menu", type: MapType.LEVEL },
])("$what stays on the screen while the world moves, and its front button takes the click", ({ type }) => {
  // With `collider` null, the map takes the button's depth from its position.
  class Button extends Thing {
    readonly collider = null;
    isPointInside(x: number): boolean {
      return Math.abs(x - this.position.x) < 10;
    }
  }
  MapEntityFactory.register({
    type: "GUI_BUTTON",
    create(map, description) {
      const button = new Button(description);
      // The map only asks for the button's position.
      map.guiButtons.add(button as Partial<MapButton> as MapButton);
      return button;
    },
  });
  // The menu's camera lies at (-2713,-737), so a button at (-2613,-637) appears at (100,100) on
  // the screen.
  const button = (name: string, depth: number) => ({
    type: "GUI_BUTTON",
    name,
    position: `(-2613,-637,${depth})`,
  });
  // The front button comes first in the file. Since the later one wins at equal depth, only its
  // greater depth, 15 against 12, can make it the one that is found.
  AssetStore.put("maps/test/menu.map", writeMapRecords([button("front", 15), button("back", 12)]));
  const map = load(object("tree", 600));
  loadMap(map, type, ["maps/test/test.map", "maps/test/menu.map|GUI"]);
  const front = map.entityByName.get("front");
  // Makes each object count as near the camera wherever it lies, so that the check is about places
  // on the screen alone.
  for (const entity of map.entities)
    entity.shouldUpdateObject = entity.areObjectBoundsInsideRect = () => true;
  map.cameraPoint.setXY(100, 0);
  map.update();
  events.length = 0;
  map.paint(batch);
  map.paintGUI(batch);
  // The camera at 100 shifts the tree from 600 to 500, while the buttons stay at 100. The click at
  // 200 is 100 units beside both buttons and hits nothing.
  expect(events).toEqual(["SimpleObject.tree at 500", "back at 100", "front at 100"]);
  expect([map.getGUIEntityAt(100, 100), map.getGUIEntityAt(200, 100)]).toEqual([front, null]);
});
