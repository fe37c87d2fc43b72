/*
 * Drives the static `CameraController` step by step with a fake map, a fake set of players and one
 * target, and compares the visible rectangle with numbers that follow from the screen's 1280 by
 * 720 pixels. Nodes and rectangles have to be added before `initCamera`, which links them and
 * picks the first node. After that, `run` moves the target and the camera in turn. The controller
 * keeps its state between tests, so `beforeEach` clears it.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { Debug } from "../../platform/Debug.ts";
import type { Entity } from "../entity/Entity.ts";
import { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { ObjectType } from "../entity/ObjectType.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { GameManager } from "../GameManager.ts";
import { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { players } from "../map/LevelPlayers.ts";
import { Camera2D } from "./Camera2D.ts";
import { CameraController } from "./CameraController.ts";
import { CameraObject } from "./CameraObject.ts";
import { CameraRect } from "./CameraRect.ts";
import { CamNode } from "./CamNode.ts";
import { ScreenAnchor } from "./ScreenAnchor.ts";
import { TeleportNode } from "./TeleportNode.ts";

/**
 * Can be read once for all tests, because the controller changes this one rectangle in place and
 * never replaces it.
 */
const { cameraRect } = CameraController;
/**
 * All tests share this map. Nothing empties `entities`, so objects that one test adds are still
 * there in the next.
 */
const map = {
  cameraPoint: new Point(),
  previousCameraPoint: new Point(),
  bounds: new Rect(0, 0, 8000, 2000),
  entities: new Set<Entity>(),
};
let target: PlainObject;
/**
 * The last values that the camera gave to the players' clamp setters.
 */
const clamps = { x: false, y: false };

beforeEach(() => {
  GameManager.camera = new Camera2D();
  CameraController._deallocateStatic();
  target = new PlainObject(700, 600);
  target.typeId = ObjectType.PLAYER;
  players.current = {
    // Reads `target` at the time of the call, so a test may move it freely. `setPositionOfAll`
    // moves the same object, which is how a teleport shows up in its position.
    getMainPlayer: () => target,
    setClampToCameraX: (isKept) => {
      clamps.x = isKept;
    },
    setClampToCameraY: (isKept) => {
      clamps.y = isKept;
    },
    suspendPlayersForCinematic() {},
    resumePlayersAfterCinematic() {},
    isInAir: () => false,
    getClimb: () => 0,
    isInWater: () => false,
    getHighestDrawOrder: () => 0,
    players: [target],
    setPositionOfAll: (x, y) => target.setPosition([x, y]),
  };
});

/** Keeps its place on the screen. */
class Anchored extends PlainObject {
  private readonly anchor = new ScreenAnchor(this);
  updateScreenRelativePosition(): void {
    this.anchor.place(this.position);
  }
}

type Area = [left: number, top: number, right: number, bottom: number];

/**
 * The attributes are text, as in a map file, so each setting also passes through the reading of
 * its value.
 */
function makeRecord(name: string, area: Area, settings: Record<string, string>) {
  const record = new EntityMapInfo();
  record.name = name;
  record.bounds = area;
  for (const [key, value] of Object.entries(settings)) record.attributes.put(key, value);
  return record;
}

/** Runs steps in which the player moves at this speed. */
function run(steps: number, speed = 0) {
  for (let step = 0; step < steps; step++) {
    // Saved before the move, so that the difference between the two positions is this step's
    // speed.
    target.savePreviousPosition();
    target.position.x += speed;
    CameraController.update();
  }
}

/** The left edge, top and width of the visible part of the world, rounded. */
const seen = () => [cameraRect.x, cameraRect.y, cameraRect.width].map(Math.round);

test("on a map without nodes, the target is in the middle, near the lower edge", () => {
  CameraController.initCamera(map);
  target.position.setXY(1000, 1000);
  run(1);
  // 1000 - 1280 / 2 = 360, and 1000 - 0.85 * 720 = 388. One step is enough, since without a node
  // the camera goes straight to its target.
  expect(seen()).toEqual([360, 388, 1280]);
  expect(map.cameraPoint).toMatchObject({ x: 360, y: 388 });
});

test("a first node that lacks a setting is reported, a later one isn't", () => {
  const report = vi.spyOn(Debug, "reportGameError").mockImplementation(() => {});
  const settings = {
    offsetX: "0.5",
    offsetY: "0.7",
    lockScrollX: "false",
    lockScrollY: "false",
    lerp: "0.1",
  };
  // Adds "later" after "first", so "first" is the node at which the camera begins. The clearing at
  // the end empties the list of nodes for the second round.
  const start = () => {
    CameraController.addNode(new CamNode(makeRecord("later", [0, 0, 10, 10], {})));
    CameraController.addRect(new CameraRect(makeRecord("sight", [0, 0, 1280, 0], { belongsTo: "first" })));
    CameraController.initCamera(map);
    CameraController._deallocateStatic();
  };
  CameraController.addNode(
    new CamNode(makeRecord("first", [0, 0, 10, 10], { ...settings, scrollFunction: "scrollAlways" })),
  );
  start();
  expect(report).not.toHaveBeenCalled();
  CameraController.addNode(new CamNode(makeRecord("first", [0, 0, 10, 10], settings)));
  start();
  // The second "first" lacks only `scrollFunction`, and that is enough for a report. "later" has
  // no settings at all and is passed over both times.
  expect(report.mock.calls.map(([message]) => message)).toEqual(["first should be primeNode!!!"]);
  report.mockRestore();
});

test("a node shows the target in its own way until another node is reached", () => {
  CameraController.addNode(new CamNode(makeRecord("start", [0, 0, 2000, 2000], { ignoreLimits: "true" })));
  const wide = { isTrapPlayerX: "true", offsetX: "0.25", lockScrollY: "true", lerp: "0.2" };
  CameraController.addNode(new CamNode(makeRecord("wide", [2000, 0, 8000, 2000], wide)));
  CameraController.addRect(new CameraRect(makeRecord("sight", [3000, 100, 5560, 0], { belongsTo: "wide" })));
  CameraController.initCamera(map);
  run(200);
  // The target at (700, 600) is in the middle and 0.7 of the way down: 700 - 640 = 60 and 600 -
  // 504 = 96.
  expect(seen()).toEqual([60, 96, 1280]);
  // 660 steps of 5 take the target from 700 to 4000, well into the second node. The 100 steps at
  // rest let the camera catch up.
  run(660, 5);
  run(100);
  expect(clamps).toEqual({ x: true, y: false });
  // The sight is 5560 - 3000 = 2560 wide, and a quarter of that lies left of the target: 4000 -
  // 640 = 3360. The top stays at the sight's 100 because y is locked.
  expect(seen()).toEqual([3360, 100, 2560]);
  expect(GameManager.camera.scale).toBeCloseTo(0.5);
  // The map's point is the centre less half a screen, not the left edge: 3360 + 1280 - 640 = 4000.
  expect(Math.round(map.cameraPoint.x)).toBe(4000);
});

// With `ignoreLimits`, the map's bounds hold the view: its top is at most 2000 - 720 = 1280. Hard
// limits are distances from the node's position at 1000, so the left edge stops at 900 and the
// bottom at 1900, which puts the top at 1180. To show a player at 1500 from a left edge locked at
// 60, with 50 to spare, the view must be 1490 wide and 838 high, with its top at 600 - 0.7 * 838 =
// 13. A `scaleMax` of 1.1 allows 1408, less than that, and the width stays 1280.
test.each<[string, Record<string, string>, x: number, y: number, seen: number[]]>([
  ["follows without end", {}, -500, 3000, [-1140, 2496, 1280]],
  ["stays on the map", { ignoreLimits: "TRUE" }, -500, 3000, [0, 1280, 1280]],
  [
    "stays within its limits",
    { hardLimit_left: "100", hardLimit_bottom: "900" },
    -500,
    3000,
    [900, 1180, 1280],
  ],
  ["holds a locked axis", { lockScrollX: "true" }, 900, 900, [60, 396, 1280]],
  [
    "widens for the player on a locked axis",
    { lockScrollX: "true", scaleMax: "2" },
    1500,
    600,
    [60, 13, 1490],
  ],
  ["widens only so far", { lockScrollX: "true", scaleMax: "1.1" }, 1500, 600, [60, 96, 1280]],
  ["doesn't move when it isn't told how", { scrollFunction: "scrollOnGround" }, 900, 3000, [260, 96, 1280]],
])("the camera %s", (_, settings, x, y, expected) => {
  const record = makeRecord("node", [-2000, -2000, 9000, 4000], settings);
  record.position.setXY(1000, 1000);
  CameraController.addNode(new CamNode(record));
  CameraController.initCamera(map);
  // Lets the camera settle at the first target, so that a locked axis has a known value to hold:
  // 700 - 640 = 60.
  run(100);
  target.position.setXY(x, y);
  run(200);
  expect(seen()).toEqual(expected);
});

test("a teleport takes the players elsewhere behind a closed door, until their time there is up", () => {
  const teleport = (name: string, area: Area, spawnX: number, settings = {}) => {
    const attributes = { spawnX: String(spawnX), spawnY: "-600", lockScrollX: "false", ...settings };
    CameraController.addNode(new TeleportNode(makeRecord(name, area, attributes)));
    // As wide as the screen, with the arrival point in the middle: for 6000, the left edge is
    // 5360.
    const sight: Area = [spawnX - 640, 100, spawnX + 640, 0];
    CameraController.addRect(new CameraRect(makeRecord(`${name}.sight`, sight, { belongsTo: name })));
  };
  CameraController.addNode(new CamNode(makeRecord("start", [0, 0, 2000, 2000], {})));
  teleport("cave", [2000, 0, 2100, 2000], 6000, { timer: "1000" });
  // Its own area is empty, so the player can't walk into it. It is the cave's exit by `belongsTo`,
  // used when the cave's timer has run out.
  teleport("wayOut", [0, 0, 0, 0], 1000, { belongsTo: "cave" });
  CameraController.initCamera(map);
  target.position.x = 2050;
  run(140);
  // The player is still at the entrance after 140 steps, while the door closes, and is moved at
  // some point in the next 45.
  expect(target.position.x).toBe(2050);
  run(45);
  expect([target.position.x, ...seen()]).toEqual([6000, 5360, 100, 1280]);
  run(10 + 60 + 200);
  expect(target.position.x).toBe(1000);
  // Players who come again have the full time again.
  target.position.x = 2050;
  run(380);
  expect(target.position.x).toBe(6000);
});

test("at a checkpoint, objects that keep their place on the screen are there, with what hangs on them", () => {
  // Maps may name the parts of a thing before the thing itself.
  const flag = new Anchored(600, 500);
  const basket = new Anchored(600, 400);
  const balloon = new Anchored(600, 300);
  const sandbag = new PlainObject(700, 400);
  balloon.addChild(basket);
  // Three levels, each with its own anchor except the sandbag. A child that moved both with its
  // parent and by its own anchor would end up too far away.
  basket.addChildren([flag, sandbag]);
  for (const thing of [flag, basket, balloon, sandbag]) map.entities.add(thing);
  // The objects must be on the map by now, since their places in this first picture are the ones
  // they keep.
  CameraController.initCamera(map);
  const [x, y] = [cameraRect.x, cameraRect.y];
  target.position.setXY(4700, 1600);
  CameraController.goToCheckpoint(target.position);
  // The target moves by (4000, 1000), and without a node the camera moves by just as much. Each
  // object below has to show that same shift once: the sandbag goes from (700, 400) to (4700,
  // 1400).
  expect([cameraRect.x - x, cameraRect.y - y]).toEqual([4000, 1000]);
  expect([balloon, basket, flag, sandbag].map(({ position }) => [position.x, position.y])).toEqual([
    [4600, 1300],
    [4600, 1400],
    [4600, 1500],
    [4700, 1400],
  ]);
});

test("after a scene the camera returns to its old place, or to where a door has led the player since", () => {
  const door = { spawnX: "6000", spawnY: "-600" };
  const sights = { wide: [3000, 100, 5560, 0], cave: [5360, 100, 6640, 0] } as const;
  CameraController.addNode(new CamNode(makeRecord("start", [0, 0, 2000, 2000], {})));
  CameraController.addNode(new CamNode(makeRecord("wide", [3000, 0, 4000, 2000], { lockScrollX: "true" })));
  CameraController.addNode(new TeleportNode(makeRecord("cave", [2000, 0, 2100, 2000], door)));
  for (const [belongsTo, [...sight]] of Object.entries(sights))
    CameraController.addRect(new CameraRect(makeRecord(`${belongsTo}.sight`, sight, { belongsTo })));
  CameraController.initCamera(map);
  run(100);
  const [first, second] = [1000, 7000].map((x) => {
    const record = makeRecord("cameraObject", [-320, -180, 320, 180], {});
    record.position.setXY(x, 1000);
    return new CameraObject(record);
  }) as [CameraObject, CameraObject];
  const playScene = (steps: number) => {
    first.takeControl();
    for (let step = 0; step < steps; step++) {
      // The second object takes over in the middle of the scene. The view from before the first
      // one must stay the one to return to.
      if (step === 20) second.takeControl();
      first.update();
      second.update();
      run(1);
    }
    const shown = seen();
    second.releaseControl();
    // Has no effect, because the first object lost control at step 20.
    first.releaseControl();
    run(1);
    return shown;
  };
  // The second object's rectangle: 7000 - 320 = 6680, 1000 - 180 = 820, and a width of 640.
  const scene = [6680, 820, 640];
  const before = seen();
  target.position.x = 3500;
  expect(playScene(200)).toEqual(scene);
  // The player now stands in the area of "wide", but nodes aren't checked during a scene, so the
  // camera comes back to where it was.
  expect(seen()).toEqual(before);
  target.position.x = 2050;
  // Long enough to reach the cave's node, too short for its door to close. The door goes on
  // closing behind the scene, whose 300 steps are enough for the teleport.
  run(10);
  expect(playScene(300)).toEqual(scene);
  expect([target.position.x, ...seen()]).toEqual([6000, 5360, 100, 1280]);
});
