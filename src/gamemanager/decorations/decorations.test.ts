/*
 * Checks decorations from the outside: tests write small maps as records, load them with the real
 * loader and look at what gets drawn or where things stand. Most follow one path: load builds and
 * initializes the map, then show moves the camera, updates once, paints into a batch that takes
 * notes, and returns them. One call of show is therefore one step of time. The camera rectangle,
 * the stored assets and the map's static fields are shared, so the hooks prepare them before a
 * test and clear the map's statics afterwards. The bare imports are needed for what they register.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { cameraView } from "../camera/cameraView.ts";
import "../cinematic/Cinematic.ts";
import { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { Rect } from "../geometry/Rect.ts";
import { initializeEntities, loadMap } from "../map/loadMap.ts";
import { type MapCamera, mapCamera } from "../map/mapCamera.ts";
import { writeMapRecords } from "../map/mapText.ts";
import { MapType, PolygonMap } from "../map/PolygonMap.ts";
import { DecorationAnimation } from "./DecorationAnimation.ts";
import type { DecorationPolygonMoving } from "./DecorationPolygonMoving.ts";
import "./decorationKinds.ts";
import "./DecorationImageADDOWNLOAD.ts";
import { guiConditions } from "./hideConditions.ts";

const FOLDER = "maps/test/gameData";
/**
 * One object shared with the camera code: show moves this very rectangle.
 */
const { rect: cameraRect } = cameraView;

type MapRecord = Readonly<Record<string, string>>;

/**
 * Puts a MAPINFO record with an area of 9000 by 900 before the given ones, so tests list just the
 * objects they are about.
 */
function load(records: readonly MapRecord[], type: number = MapType.LEVEL): PolygonMap {
  const area = "(0,0),(9000,0),(9000,900),(0,900)";
  const info = { type: "MAPINFO", position: "(0,0,0)", vertices: area };
  AssetStore.put("maps/test/test.map", writeMapRecords([info, ...records]));
  const map = new PolygonMap();
  PolygonMap.currentMap = map;
  expect(loadMap(map, type, ["maps/test/test.map"])).toBe(true);
  // Entities find each other by name at this point, as a text does with its owner, so all records
  // must be loaded first.
  initializeEntities(map);
  return map;
}

/**
 * Returns the first corner of everything that is drawn when the camera has moved there, and its texture coordinates.
 */
function show(map: PolygonMap, cameraX = 0): string[] {
  const drawn: string[] = [];
  // Rounds to three decimals and turns the text back into a number, which drops trailing zeros:
  // 620.0004 becomes "620".
  const note = (...numbers: number[]) => drawn.push(numbers.map((value) => +value.toFixed(3)).join());
  // Has just the members that painting calls in these tests. A sprite leaves two numbers and a
  // mesh four, so the notes also tell which way something was drawn.
  const batch: Partial<Batch> = {
    setBlendFunction() {},
    getShader: () => "default",
    drawSprite(sprite) {
      const [x = 0, y = 0] = sprite.getCorners();
      note(x, y);
    },
    // The third number of a vertex is skipped; the texture coordinates are the fourth and fifth.
    drawTriangles(_texture, vertices) {
      const [x = 0, y = 0, , u = 0, v = 0] = vertices;
      note(x, y, u, v);
    },
  };
  // The rectangle and the camera point have to move together, and before the update, or the
  // picture would mix two camera positions.
  cameraRect.setX(cameraX);
  map.cameraPoint.setXY(cameraX, 0);
  map.update();
  map.paint(batch as Batch);
  return drawn;
}

/**
 * The name contains the position, so a test can look an image up, for example as
 * "image.(100,280,2)".
 */
const image = (position: string, attributes = ""): MapRecord => ({
  type: "DECORATIONIMAGE",
  name: `image.${position}`,
  position,
  texture: "sign",
  attributes,
});

/**
 * A rectangle of 200 by 40 centred on its position, made of two triangles. Its first corner lies
 * 100 to the left and 20 above: at (600,300) that is 500,280, with texture coordinates 0,0.
 */
const surface = (name: string, position: string, attributes: string): MapRecord => ({
  type: "DECORATIONPOLYGON",
  name,
  position,
  bounds: "(-100,-20,100,20)",
  vertices: "(-100,-20,0),(100,-20,0),(100,20,0),(-100,20,0)",
  triangles: "0,1,2,0,2,3",
  uvs: "(0,0),(1,0),(1,1),(0,1)",
  texture: "grass",
  attributes,
});

beforeEach(() => {
  // The size explains the expected corners: an image of 40 by 20 at (640,360) starts at 620,350.
  AssetStore.put(`${FOLDER}/sign.png`, { width: 40, height: 20, close() {} });
  AssetStore.put(`${FOLDER}/grass.tex`, { width: 40, height: 20, close() {} });
  mapCamera.current = { scaleToSavedRect() {} } as Partial<MapCamera> as MapCamera;
});
afterEach(PolygonMap._deallocateStatic);

// Moving the camera by 100 shifts things on the land from 620 to 520. Depth 500 has the factor
// -0.5, which adds -50 and gives 470; depth -500 adds 50 and gives 570; depth -1000 adds the full
// 100. Depth 20 is not above the least depth, so its factor is 0. The lock needs "true" in lower
// case.
test.each([
  { depth: 0, settings: "", before: "620,350", after: "520,350", what: "stands on the land" },
  { depth: 20, settings: "", before: "620,350", after: "520,350", what: "is only in front" },
  { depth: -1000, settings: "", before: "620,350", after: "620,350", what: "never leaves the screen" },
  { depth: 500, settings: "", before: "620,350", after: "470,350", what: "rushes past" },
  { depth: -500, settings: "lockX=true;", before: "620,350", after: "520,350", what: "is locked" },
  { depth: -500, settings: "lockX=True;", before: "620,350", after: "570,350", what: "is not quite locked" },
  {
    depth: 0,
    settings: "moveWithPlayer=-500;",
    before: "620,350",
    after: "570,350",
    what: "borrows a depth",
  },
])("an image at depth $depth $what", ({ depth, settings, before, after }) => {
  const map = load([image(`(640,360,${depth})`, settings)]);
  expect([show(map), show(map, 100)]).toEqual([[before], [after]]);
});

// With the camera at 0, the middle of the view is 640, so the factor -0.3 pushes the image (640 -
// 8000) * -0.3 = 2208 further right, out of sight. At 7360 the middle is 8000 and the shift is 0.
test("near things far from the middle of a long map are drawn when the camera arrives", () => {
  const map = load([image("(8000,360,300)")]);
  expect(show(map)).toEqual([]);
  expect(show(map, 8000 - 640)).toEqual(["620,350"]);
});

test("a distant hill far from its own position is drawn when the camera arrives", () => {
  const hill = {
    ...surface("hill", "(600,360,-500)", ""),
    bounds: "(3300,-20,3700,20)",
    vertices: "(3300,-20,0),(3700,-20,0),(3700,20,0),(3300,20,0)",
  };
  // The middle of the view is 7200, so the hill is shifted by (7200 - 600) * 0.5 = 3300. Its left
  // edge is at 600 + 3300 + 3300 = 7200, which is 640 on the screen.
  expect(show(load([hill]), 6560)).toEqual(["640,340,0,0"]);
});

// The first figure covers y from 600 to 1000 and so reaches into the screen. The second covers x
// from 1300 to 1400, beyond the right edge at 1280; mirrored, it covers 1200 to 1300.
test.each([
  { what: "whose feet stand below the screen", x: 640, y: 1000, width: 1, turn: 0, isSeen: true },
  { what: "that points away from the screen", x: 1300, y: 500, width: 1, turn: 0, isSeen: false },
  { what: "that is mirrored and points to the screen", x: 1300, y: 500, width: -1, turn: 0, isSeen: true },
  { what: "that is mirrored and lies on the screen", x: -120, y: 500, width: -1, turn: 90, isSeen: true },
])("a figure $what is seen: $isSeen", ({ x, y, width, turn, isSeen }) => {
  const record = new EntityMapInfo();
  record.position.setXY(x, y);
  record.scale.x = width;
  record.rotation.z = turn;
  // In skeletons, y goes up. So this figure is 400 high, and stands on its position.
  const data = makeSkeletonData({ boundingbox: boxAt(0, 0, 100, 400) }, { default: 1 });
  const figure = new DecorationAnimation(makeResources(data), record);
  expect(figure.areObjectBoundsInsideRect(new Rect(0, 0, 1280, 720))).toBe(isSeen);
});

test("a sign that a truck or a switch has moved far away is still drawn", () => {
  const map = load([
    surface("truck", "(600,300,0)", "subType=moving;speed=20;"),
    image("(600,280,1)", "parent=truck;"),
    image("(100,280,2)"),
    {
      type: "PATH",
      name: "way",
      position: "(600,300,0)",
      bounds: "(0,0,5000,0)",
      vertices: "(0,0,0),(5000,0,0)",
      edges: "(0,1)",
      attributes: "belongsTo=truck;",
    },
  ]);
  const truck = PolygonMap.entityByName.get("truck");
  // The camera stays 600 behind the truck, so the truck remains in view and keeps being updated.
  // 200 steps of 20 take it from 600 to 4600.
  for (let step = 0; step < 200; step++) show(map, (truck?.position.x ?? 0) - 600);
  PolygonMap.entityByName.get("image.(100,280,2)")?.handleSwitchEventFloat(null, "positionX", 5000);
  expect(truck?.position.x).toBe(4600);
  // This call is one more step, so the truck is at 4620 when it is drawn: 4620 - 100 - 4020 = 500.
  // The sign has come along, and the other image stands at 5000.
  expect(show(map, 4020)).toEqual(["500,280,0,0", "580,270", "960,270"]);
});

test.each([
  { what: "menu", type: MapType.GUI },
  { what: "level", type: MapType.LEVEL },
])("images of a $what come with saved values and go with the menus' conditions", ({ type }) => {
  // The value must be saved before loading, because showWhen and hideWhen are checked when the
  // image is created.
  Storage.put("seen", "1");
  guiConditions.holds = (name) => name === "owned";
  const map = load(
    [
      image("(100,100,0)", "showWhen=seen;hideCondition=locked|;"),
      image("(200,100,1)", "hideWhen=seen;"),
      image("(300,100,2)", "showWhen=unseen;"),
      image("(400,100,3)", "hideCondition=locked|owned;"),
      image("(500,100,4)", "data=adDownloading;"),
      image("(600,100,5)", "data=adDownloaded;"),
    ],
    type,
  );
  // The second and third images are never made, and the fourth is hidden because "owned" holds. Of
  // the last two, whose data both contain "adDownload", just the one with "adDownloading" is
  // drawn.
  expect(show(map)).toEqual(["80,90", "480,90"]);
});

test("a texture scrolls endlessly, and the pieces of one surface scroll together", () => {
  const scrolling = "uvScrollSpeedX=-12;uvScrollSpeedY=4;";
  const whole = `${scrolling}originalBounds=(-100,-20,100,20);`;
  // The last two have the same original bounds and the same position, which together form the key
  // of their scroll group. The first has no original bounds.
  const map = load([
    surface("alone", "(600,100,0)", scrolling),
    surface("left", "(600,300,1)", whole),
    surface("right", "(600,300,2)", whole),
  ]);
  let drawn: string[] = [];
  for (let step = 0; step < 17; step++) drawn = show(map);
  // The values fit steps of 12 / 200 = 0.06 and 4 / 40 = 0.1. After 17 steps that makes 1.02 and
  // -1.7, and without the whole turns 0.02 and -0.7.
  expect(drawn).toEqual(["500,80,0.02,-0.7", "500,280,0.02,-0.7", "500,280,0.02,-0.7"]);
});

test("a river's texture flows to the end of its cinematic while the camera moves", () => {
  const texture = (time: number, v: number) => ({
    time,
    interpolation: "LINEAR",
    UVS: `[(0,${v}),(1,${v}),(1,${v + 1}),(0,${v + 1})]`,
  });
  // The texture moves by 2 over 20 units of time, so v should be 1 halfway and 2 at the end.
  const actors = { river: { UVS: [texture(0, 0), texture(20, 2)] } };
  AssetStore.put("maps/test/Snippets/flow.json", JSON.stringify({ actors }));
  const map = load([
    surface("river", "(600,100,0)", "subType=moving;moveWithPlayer=-500;"),
    {
      type: "CINEMATICNODE",
      name: "flow",
      position: "(600,100,0)",
      bounds: "(0,0,9,9)",
      attributes: "activate=;",
    },
  ]);
  const river = PolygonMap.entityByName.get("river");
  const heights = [11, 10].map((steps) => {
    for (let step = 0; step < steps; step++) {
      // Copied before show moves the camera, so that the two points differ by this step's 5.
      map.previousCameraPoint.setPoint(map.cameraPoint);
      show(map, map.cameraPoint.x + 5);
    }
    // The fifth number of the first vertex is its v coordinate.
    return river?.getDrawablePolygon()?.[0]?.vertices[4];
  });
  expect([heights, river?.underCinematic]).toEqual([[expect.closeTo(1), expect.closeTo(2)], false]);
});

test("a platform carries the objects on it along its path", () => {
  const map = load([
    surface("lift", "(600,300,0)", "subType=moving;speed=5;"),
    {
      type: "COLLIDER",
      name: "polyCollider.lift",
      position: "(600,300,0)",
      bounds: "(-100,-20,100,20)",
      vertices: "(-100,-20,0),(100,-20,0),(100,20,0),(-100,20,0)",
      edges: "(0,1),(1,2),(2,3),(3,0)",
      attributes: "belongsTo=lift;",
    },
    {
      type: "PATH",
      name: "way",
      position: "(600,300,0)",
      bounds: "(0,-200,0,0)",
      vertices: "(0,0,0),(0,-200,0)",
      edges: "(0,1)",
      attributes: "belongsTo=lift;",
    },
  ]);
  const lift = PolygonMap.entityByName.get("lift") as DecorationPolygonMoving;
  const rider = new PlainObject(630, 270);
  // Put on the lift by hand, so the test needs no fall or landing.
  lift.attachedCollider?.riders.add(rider);
  for (let step = 0; step < 10; step++) show(map);
  expect(lift.position.y).toBeCloseTo(250);
  expect([rider.position.x, rider.position.y]).toEqual([630, 220]);
  // The collider has moved too: it now reaches from 230 to 270, so 250 is inside and the old place
  // at 300 is empty.
  expect(map.getColliderAt(600, 250, 0)?.ownerDecoration).toBe(lift);
  expect(map.getColliderAt(600, 300, 0)).toBeNull();

  lift.onSwitchEvent(null, "changePos", 1);
  show(map);
  // One step of 5 up from 300, where the path begins. The collider then spans 275 to 315 and
  // covers 300 again.
  expect(lift.position.y).toBeCloseTo(295);
  expect(map.getColliderAt(600, 300, 0)?.ownerDecoration).toBe(lift);
});

test("a lamp on the arm of a wheel turns with both", () => {
  const map = load([
    surface("wheel", "(600,300,0)", "subType=moving;rotationType=loop;angularVelocity=90;"),
    surface("arm", "(700,300,1)", "subType=moving;parent=wheel;"),
    surface("lamp", "(700,250,2)", "subType=moving;parent=arm;"),
  ]);
  show(map);
  const lamp = PolygonMap.entityByName.get("lamp");
  // A quarter turn takes an offset (x, y) from the wheel to (y, -x). The lamp's (100, -50) becomes
  // (-50, -100), and so 550,200.
  expect([lamp?.position.x, lamp?.position.y]).toEqual([expect.closeTo(550), expect.closeTo(200)]);
});

// At 4 degrees a step, 88 is within 3.96 of 90 and counts as arrival, so one way takes 22 steps;
// at 3.75, 89 degrees take 23. A first step of 0.9 isn't below 0.891, so a full turn doesn't end
// at once. With rests, 60 steps of standing come before 30 steps of 3 degrees. Without a rotation
// type, the speed stays 0.
test.each([
  { settings: "rotationType=pingPong;destinationAngle=90;angularVelocity=4;", steps: 22, angle: 90 },
  { settings: "rotationType=pingPong;destinationAngle=90;angularVelocity=4;", steps: 44, angle: 0 },
  {
    settings: "rotationType=pingPong;destinationAngle=89;angularVelocity=3.75;",
    steps: 11 * 23,
    angle: 89,
  },
  { settings: "rotationType=once;angularVelocity=0.9;", steps: 1, angle: 0.9 },
  { settings: "rotationType=once;destinationAngle=45;angularVelocity=4;", steps: 200, angle: 45 },
  { settings: "rotationType=loop;angularVelocity=3;stopTimer=1;stopDivisions=4;", steps: 61 + 29, angle: 90 },
  {
    settings: "rotationType=loop;angularVelocity=3;stopTimer=1;stopDivisions=4;",
    steps: 61 + 29 + 60,
    angle: 90,
  },
  {
    settings: "rotationType=pingPong;destinationAngle=-90;angularVelocity=-0.9;stopTimer=1;",
    steps: 60 + 100 + 60 + 100,
    angle: 0,
  },
  { settings: "angularVelocity=3;", steps: 5, angle: 0 },
])("after $steps steps a polygon with $settings stands at $angle", ({ settings, steps, angle }) => {
  const map = load([surface("wheel", "(600,300,0)", `subType=moving;${settings}`)]);
  for (let step = 0; step < steps; step++) show(map);
  // Compared exactly, as arrival sets the angle to the destination itself and leaves no rounding
  // error behind.
  expect(PolygonMap.entityByName.get("wheel")?.rotation).toBe(angle);
});
