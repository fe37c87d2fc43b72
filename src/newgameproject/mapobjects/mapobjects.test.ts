/*
 * Builds small maps from plain records and checks how switches, reward baskets, falling objects,
 * dangerous places and direction arrows behave on them. The map tests find their objects by name,
 * then send them events or run steps with `map.update()`. What a switch tells other objects ends
 * up in the shared list `orders`, because the doors that it controls write down each order they
 * get. The list is filled while a map loads too, so it has to be emptied before the part that a
 * test is about. The imports without names are there for what their modules do when they load.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { CollisionLayers } from "../../gamemanager/collisions/CollisionLayers.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameObjectPhysics } from "../../gamemanager/map/GameObjectPhysics.ts";
import { initializeEntities } from "../../gamemanager/map/loadMap.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { type MapCamera, mapCamera } from "../../gamemanager/map/mapCamera.ts";
import { loadTestMap } from "../../gamemanager/map/mapFixture.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Debug } from "../../platform/Debug.ts";
import { Bone } from "../../skeletal/Bone.ts";
import { BoneData } from "../../skeletal/BoneData.ts";
import { Skeleton } from "../../skeletal/Skeleton.ts";
import { SkeletonData } from "../../skeletal/SkeletonData.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { DirectionPointer } from "./DirectionPointer.ts";
import "./EnemyDamagingObject.ts";
import "./RewardBasket.ts";
import type { Switch_v2 } from "./Switch_v2.ts";
import "./Switch_v2.ts";

/**
 * Shared by all doors and tests. It is emptied by setting its length, so that every holder keeps
 * seeing the same array.
 */
const orders: string[] = [];

/** Records the orders that it gets from switches, and falls if it has gravity. */
class Door extends BoxObject {
  readonly physics = new GameObjectPhysics(this);

  constructor(record: EntityMapInfo) {
    super(0, record);
  }
  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    orders.push(`${this.name} ${attribute} ${value}`);
  }
  /**
   * The snap comes last, so that the height read after a step is already the one on the ground.
   */
  override update(): void {
    this.physics.applyGravity();
    this.physics.snapToGround();
  }
}

// Records named like "a.helpText" become doors through this registration. The part before the dot
// keeps the names apart, since objects are looked up by their full name.
beforeAll(() => {
  CollisionLayers.initLayers();
  MapEntityFactory.register({ name: "HELPTEXT", create: (_map, description) => new Door(description) });
});
beforeEach(() => {
  orders.length = 0;
  // The camera has just this one method. A test that makes the map call another one has to add it
  // here.
  const camera: Partial<MapCamera> = { scaleToSavedRect() {} };
  mapCamera.current = camera as MapCamera;
});
afterEach(PolygonMap._deallocateStatic);

const door = (name: string) => ({
  type: "GAMEOBJECT",
  name: `${name}.helpText`,
  position: "(600,100,0)",
  bounds: "(-20,-20,20,20)",
});

/**
 * Rules are separated by "|", and the other attributes by ";". A switch lies in the same place as
 * the doors, but the tests send its events directly instead of relying on an overlap.
 */
const switchRecord = (name: string, rules: string, attributes = "") => ({
  type: "SWITCH",
  name,
  position: "(600,100,0)",
  bounds: "(-20,-20,20,20)",
  attributes: `actorAttributes=${rules};${attributes}`,
});

/** Loads a switch with two doors. `step` runs some steps and returns the orders that the doors get. */
function loadSwitch(attributes: string, ...others: ReturnType<typeof switchRecord>[]) {
  // A rule names the object, the attribute, the value for off and the value for on. "---" sends
  // nothing, so door b hears about switching on but not about switching off.
  const rules = "a.helpText,open,0,1|b.helpText,state,---,shut";
  const map = loadTestMap(door("a"), door("b"), switchRecord("switch", rules, attributes), ...others);
  const made = map.entityByName.get("switch") as Switch_v2;
  // Empties the list first, so the result holds just the orders of these steps. Orders that an
  // event causes at once, before the call, are lost unless the test reads `orders` itself.
  const step = (count = 1) => {
    orders.length = 0;
    for (let index = 0; index < count; index++) map.update();
    return orders.map((order) => order.replace(".helpText", ""));
  };
  // Drops the orders given while loading, and makes sure that an idle switch doesn't repeat them.
  expect(step()).toEqual([]);
  return { made, step };
}

const ON = ["a open 1", "b state shut"];
const OFF = ["a open 0"];

test("a level begins with its switches off", () => {
  loadSwitch("");
  orders.length = 0;
  // Loading has already initialized the map once, but `loadSwitch` threw those orders away. A
  // missing map would leave the list empty and fail the next line.
  if (PolygonMap.currentMap) initializeEntities(PolygonMap.currentMap);
  expect(orders).toEqual(["a.helpText open 0"]);
});

// Switching on gives both orders at once, without a step. After that, a touch lasts for one step:
// the second touch keeps the next step silent, and the first step without a touch switches off.
test("a switch stays on while it is touched", () => {
  const { made, step } = loadSwitch("");
  const touch = () => made.onExternalEvent(ExternalEvent.PLAYER_CONTACT, made);
  touch();
  expect(orders).toHaveLength(2);
  expect(step()).toEqual([]);
  touch();
  expect(step()).toEqual([]);
  expect(step()).toEqual(OFF);
});

// Touches in consecutive steps count as one, so the second one changes nothing. After two steps
// without contact, the fifth entry is a new touch and switches off.
test("a switch that toggles does so once for each touch", () => {
  const { made, step } = loadSwitch("deactivationType=collisionEnter;");
  const states: boolean[] = [];
  for (const isTouched of [true, true, false, false, true, false]) {
    if (isTouched) made.onExternalEvent(ExternalEvent.PLAYER_CONTACT, made);
    step();
    states.push(made.isOn);
  }
  expect(states).toEqual([true, true, true, true, false, false]);
});

test("a switch can switch itself off, and stays off after its last activation", () => {
  const { made, step } = loadSwitch(
    "activationType=button;deactivationType=timer;timerSec=2;maxActivation=1;",
  );
  const press = () => made.onExternalEvent(ExternalEvent.BUTTON, made);
  press();
  expect(orders.map((order) => order.replace(".helpText", ""))).toEqual(ON);
  // At 60 steps a second, 2 seconds are 120 steps. The switch is still on after the last of them
  // and goes off in step 121.
  expect(step(120)).toEqual([]);
  expect(step()).toEqual(OFF);
  // The first round presses again as things are, the second after `reset()`. Both stay off, so a
  // reset doesn't give back the single activation that `maxActivation=1` allows.
  for (const revive of [() => {}, () => made.reset()]) {
    revive();
    press();
    expect(made.isOn).toBe(false);
  }
});

// The 300 steps are far longer than the timer of 1 second, yet no order to switch off comes. The
// time counts from when the other switch goes off: 60 silent steps, then OFF. The rule of
// "switch2" has "---" twice, so all recorded orders come from the follower. The second visit shows
// that the cycle can repeat.
test("a switch that follows another gives its orders once, and stays on as long as the other", () => {
  const { made, step } = loadSwitch(
    "activationType=otherSwitch;belongsTo=switch2;logicCondition=and;deactivationType=timer;timerSec=1;",
    switchRecord("switch2", "a.helpText,open,---,---", "deactivationType=never;"),
  );
  const other = PolygonMap.currentMap?.entityByName.get("switch2") as Switch_v2;
  for (let visit = 0; visit < 2; visit++) {
    other.switchOn();
    expect(step(300)).toEqual(ON);
    other.switchOff();
    expect(step(60)).toEqual([]);
    expect(step()).toEqual(OFF);
    expect(made.isOn).toBe(false);
  }
});

// A switch must change its state before it gives orders, and ignore an order for the state it
// already has, or the calls would never end. Here 1 turns on 2, which reports "second 1" and turns
// on 3. That turns 2 off again, which turns 1 off ("first 0") before reporting "second 0". Only
// then does the first call get to its last rule, "first 1".
test("switches that activate each other don't run forever", () => {
  loadTestMap(
    door("a"),
    switchRecord("switch1", "switch2,activate,0,1|a.helpText,first,0,1"),
    switchRecord("switch2", "switch1,activate,0,1|a.helpText,second,0,1|switch3,activate,---,1"),
    switchRecord("switch3", "switch2,activate,---,0"),
  );
  const find = (name: string) => PolygonMap.currentMap?.entityByName.get(name) as Switch_v2;
  orders.length = 0;
  find("switch1").switchOn();
  expect(["switch1", "switch2", "switch3"].map((name) => find(name).isOn)).toEqual([false, false, true]);
  expect(orders.map((order) => order.replace("a.helpText ", ""))).toEqual([
    "second 1",
    "first 0",
    "second 0",
    "first 1",
  ]);
});

// The switch also plays the shot that hits it, so setting its side sets the side of the shot. Two
// hits of 20 from side 1 use up the 30 hit points. Had the hit from side 2 counted, the switch
// would already be on after the second row.
test("only the player's shots activate a switch", () => {
  const { made } = loadSwitch("hp=30;deactivationType=never;");
  for (const [side, isOn] of [
    [2, false],
    [1, false],
    [1, true],
  ] as const) {
    Object.assign(made, { side });
    made.takeDamage(made, 20);
    expect(made.isOn).toBe(isOn);
  }
});

// The rows build on each other, as the switch keeps its state between them. "activate" with 0
// switches off, but "deactivate" with 0 is not its opposite and leaves even a switch that is on
// alone.
test('"deactivate" with 0 doesn\'t change a switch', () => {
  const { made } = loadSwitch("");
  for (const [order, value, isOn] of [
    ["deactivate", 0, false],
    ["activate", 1, true],
    ["deactivate", 0, true],
    ["deactivate", 1, false],
    ["activate", 1, true],
    ["activate", 0, false],
  ] as const) {
    made.onSwitchEvent(null, order, value);
    expect(made.isOn, `${order} ${value}`).toBe(isOn);
  }
});

test("an empty basket activates its switch, or reports that it has none", () => {
  const report = vi.spyOn(Debug, "reportGameError").mockImplementation(() => {});
  const basket = (name: string) => ({ type: "GAMEOBJECT", name, position: "(600,100,0)" });
  const map = loadTestMap(
    basket("rewardBasket.1"),
    basket("rewardBasket.2"),
    { ...door("gift"), attributes: "parent=rewardBasket.1;" },
    { ...door("other"), attributes: "parent=rewardBasket.2;" },
    {
      type: "SWITCH",
      name: "switch",
      position: "(600,100,0)",
      attributes: "actorAttributes=gift.helpText,open,0,1;belongsTo=rewardBasket.1;",
    },
  );
  const made = map.entityByName.get("switch") as Switch_v2;
  made.onExternalEvent(ExternalEvent.PLAYER_CONTACT, made);
  map.update();
  map.update();
  expect(made.isOn, "touching it changes nothing").toBe(false);
  // Taking out the presents empties both baskets. Only the first has a switch that names it in
  // `belongsTo`, so the second one causes the report.
  for (const name of ["gift", "other"]) map.entityByName.get(`${name}.helpText`)?.breakFromParent();
  map.update();
  expect(made.isOn).toBe(true);
  expect(report.mock.calls.map(([message]) => message)).toEqual(["rewardBasket.2: Switch Missing"]);
});

test("a basket on a bone that turns to the right carries its presents round to the right", () => {
  const map = loadTestMap(
    { type: "GAMEOBJECT", name: "rewardBasket", position: "(600,100,0)" },
    { ...door("gift"), position: "(700,100,0)", attributes: "parent=rewardBasket;" },
  );
  const basket = map.entityByName.get("rewardBasket") as Entity;
  const bone = new Bone(new BoneData(0, "hook", null), new Skeleton(new SkeletonData()), null);
  // The bone's own right points downwards on the screen.
  Object.assign(bone, { worldX: 600, worldY: 100, a: 0, b: -1, c: 1, d: 0 });
  // The present lay 100 to the right of the basket, so it has to end up 100 below it, at a height
  // of 200.
  basket.parentBone = bone;
  basket.updateEntity();
  const { x, y } = (map.entityByName.get("gift.helpText") as Entity).position;
  expect([x, y]).toEqual([expect.closeTo(600), expect.closeTo(200)]);
});

test("presents move with the object that carries their basket", () => {
  const map = loadTestMap(
    door("carrier"),
    { ...door("gift"), position: "(800,100,0)", attributes: "parent=rewardBasket;" },
    {
      type: "GAMEOBJECT",
      name: "rewardBasket",
      position: "(700,100,0)",
      attributes: "parent=carrier.helpText;",
    },
  );
  const carrier = map.entityByName.get("carrier.helpText") as Entity;
  carrier.savePreviousPosition();
  // A positive rotation turns the other way than the bone above: right becomes up. The present is
  // 200 from the carrier and goes from (800,100) to (600,-100), although it is attached only
  // through the basket.
  carrier.rotation = 90;
  carrier.moveChildren();
  const { x, y } = (map.entityByName.get("gift.helpText") as Entity).position;
  expect([x, y]).toEqual([expect.closeTo(600), expect.closeTo(-100)]);
});

test("a falling object lands on the ground and stays there", () => {
  const map = loadTestMap(door("a"), {
    type: "COLLIDER",
    name: "floor",
    position: "(600,500,0)",
    bounds: "(-300,0,300,100)",
    vertices: "(-300,0,0),(300,0,0),(300,100,0),(-300,100,0)",
    edges: "(0,1),(1,2),(2,3),(3,0)",
  });
  const made = map.entityByName.get("a.helpText") as Door;
  made.physics.gravity = 1;
  made.maxDownwardVelocity = 8;
  const heights = new Set<number>();
  for (let step = 0; step < 100; step++) map.update();
  for (let step = 0; step < 10; step++) {
    map.update();
    heights.add(made.position.y);
    expect(made.grounded).toBe(true);
  }
  // The floor's top is at 500 and the door reaches 20 below its position, so it rests at 480. A
  // set with one value proves that it doesn't tremble between steps.
  expect([...heights]).toEqual([480]);
});

test("a dangerous place hurts players and enemies, and removes enemies' shots", () => {
  const map = loadTestMap(door("visitor"), {
    type: "GAMEOBJECT",
    name: "damagingObject",
    position: "(600,100,0)",
    bounds: "(-20,-20,20,20)",
    attributes: "damage=7;",
  });
  const place = map.entityByName.get("damagingObject")?.gameObject;
  const visitor = map.entityByName.get("visitor.helpText") as Door;
  const heard: number[] = [];
  visitor.onExternalEvent = (code, { damage }) => heard.push(code, damage);
  // The rows share one visitor and keep the fields of earlier rows, so their order matters. The
  // last row sets only the side, because `bullet` is still there from the row before.
  const cases: [fields: Partial<Door>, isHittable: boolean, told: number[]][] = [
    [{ typeId: 100 }, false, []],
    [{ typeId: 100 }, true, [ExternalEvent.DAMAGE, 7]],
    [{ typeId: 432, hp: 5 }, true, [ExternalEvent.DAMAGE, 7]],
    [{ hp: 0 }, true, []],
    [{ bullet: visitor, side: 1 }, true, []],
    [{ side: 2 }, true, [ExternalEvent.DIE, 7]],
  ];
  for (const [fields, isHittable, told] of cases) {
    heard.length = 0;
    Object.assign(visitor, fields, { isHittable: () => isHittable });
    place?.onCollision(visitor);
    expect(heard, JSON.stringify(told)).toEqual(told);
  }
});

// Directions that point to the left get half a turn: 135 becomes 315, and 180 becomes 0. Straight
// up and down stay as they are, and -45 comes out as 315.
test("an arrow that shows the way is never upside down", () => {
  for (const [rotation, drawn] of [
    [0, 0],
    [90, 90],
    [135, 315],
    [180, 0],
    [270, 270],
    [-45, 315],
  ]) {
    const record = new EntityMapInfo();
    record.rotation.z = rotation ?? 0;
    expect(new DirectionPointer(record, true).rotation, `${rotation}`).toBe(drawn);
  }
});
