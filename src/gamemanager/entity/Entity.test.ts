/*
 * Checks how level objects move with their parents, obey switches, scripts and cinematics, read
 * their records and decide whether to update. Most tests build Thing objects, drive them through
 * public calls such as updateEntity or handleSwitchEventFloat, and compare positions or the calls
 * that Thing wrote down. Tests that need a level put one into the global level.current.
 */
import { afterEach, expect, test } from "vitest";
import { TimelineFXAnimation } from "../animation/TimelineFXAnimation.ts";
import { Rect } from "../geometry/Rect.ts";
import type { Entity } from "./Entity.ts";
import { EntityMapInfo } from "./EntityMapInfo.ts";
import { type Cinematic, type EntityWorld, level } from "./EntityWorld.ts";
import { PlainObject } from "./objectFixture.ts";

// The level is global, so a world left behind by one test would change the lookups of the next.
afterEach(() => {
  level.current = null;
});

class Thing extends PlainObject {
  /**
   * The calls of the hooks below in the order they came, so a test can check both which hooks ran
   * and when.
   */
  heard: unknown[] = [];
  delayedUpdates = 0;
  staysAlone = false;
  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    this.heard.push([attribute, value]);
  }
  override resetGameObject(): void {
    this.heard.push("reset");
  }
  override removeWithParent(): boolean {
    return !this.staysAlone;
  }
  override delayedUpdate(): void {
    this.delayedUpdates++;
  }
}

test("children move and turn with their parent", () => {
  const parent = new Thing(50, 50);
  const child = new Thing(150, 50);
  const grandchild = new Thing(150, 60);
  parent.addChild(child);
  child.addChild(grandchild);
  parent.update = () => {
    parent.rotation += 90;
  };
  parent.updateEntity();
  // The child's offset (100, 0) turns to (0, -100), which puts it at (50, -50). The child's own
  // rotation stays 0, so the grandchild isn't turned around it and keeps its offset (0, 10), which
  // gives (50, -40).
  expect([child.position.x, child.position.y]).toEqual([expect.closeTo(50), expect.closeTo(-50)]);
  expect([grandchild.position.x, grandchild.position.y]).toEqual([expect.closeTo(50), expect.closeTo(-40)]);
  expect(child.rotation).toBe(0);
  parent.update = () => {
    parent.position.x += 10;
  };
  parent.updateEntity();
  // Only the change within this step counts: the 90 degrees of the step before aren't applied
  // again, and all x values grow by 10.
  expect([child.position.x, grandchild.position.x]).toEqual([expect.closeTo(60), expect.closeTo(60)]);
});

test("an object that a switch moves takes its children along, but only once", () => {
  const [parent, child, grandchild] = [new Thing(50, 50), new Thing(150, 50), new Thing(150, 60)];
  parent.addChild(child);
  child.addChild(grandchild);
  const send = () => {
    parent.handleSwitchEventFloat(null, "positionX", 500);
    parent.handleSwitchEventFloat(null, "positionY", -100);
  };
  const places = () => [parent, child, grandchild].map(({ position: { x, y } }) => [x, y]);
  send();
  // A switch counts y upwards, so -100 becomes 100. The parent moves by (450, 50), and so do the
  // others: the child goes from (150, 50) to (600, 100).
  const expected = [
    [500, 100],
    [600, 100],
    [600, 110],
  ];
  expect(places()).toEqual(expected);
  parent.position.setXY(50, 50);
  child.position.setXY(150, 50);
  grandchild.position.setXY(150, 60);
  // Now the switch fires inside update, and updateEntity moves the children afterwards. If both
  // moves counted, the child would end at x = 150 + 450 + 450 = 1050.
  parent.update = send;
  parent.updateEntity();
  expect(places(), "in his own step").toEqual(expected);
});

test("an object can't become a child of itself or of its descendants", () => {
  const [grandparent, parent, child, stranger] = [new Thing(), new Thing(), new Thing(), new Thing()];
  grandparent.addChild(parent);
  parent.addChild(child);
  // Would close a circle of three, in which moving the children would never end.
  child.addChild(grandparent);
  child.addChild(child);
  expect(child.children.size).toBe(0);
  expect(grandparent.hasParent()).toBe(false);
  stranger.addChild(child);
  // A new parent takes the child over, so the old one must no longer list it.
  expect(parent.children.size).toBe(0);
  expect(child.parent).toBe(stranger);
});

test("a removed object takes its children along, except those that stay alone", () => {
  const parent = new Thing();
  const children = [new Thing(), new Thing(), new Thing()];
  parent.addChildren(children);
  const [, loner] = children;
  if (loner) loner.staysAlone = true;
  parent.removeChildren();
  expect(children.map((child) => child.shouldRemove())).toEqual([true, false, true]);
  // The loner survives, so its link to the removed parent has to be cut.
  expect(loner?.hasParent()).toBe(false);
});

test("switches set values, and the object's own handler runs, too", () => {
  const thing = new Thing();
  thing.handleSwitchEventFloat(null, "positionY", 50);
  thing.handleSwitchEventFloat(null, "HP", 7);
  // The value -999 calls resetGameObject and skips the switch handler, while the 1 in the next
  // call reaches the handler like any other value.
  thing.handleSwitchEventFloat(null, "reset", -999);
  thing.handleSwitchEventFloat(null, "reset", 1);
  thing.handleSwitchEventString(null, "breakFromParent", "");
  thing.handleSwitchEventString(null, "speed", "fast");
  // Position y has its sign flipped, and HP sets the maximum along with the current value.
  expect([thing.position.y, thing.hp, thing.maxHp]).toEqual([-50, 7, 7]);
  // The handler hears the raw 50, not the flipped -50. Breaking from the parent is dealt with
  // before the handler and leaves no entry.
  expect(thing.heard).toEqual([["positionY", 50], ["HP", 7], "reset", ["reset", 1], ["speed", "fast"]]);
});

test("a script speaks to the target of its cinematic, and an unknown name does no harm", () => {
  const actor = new Thing();
  const target = new Thing();
  const cinematic: Cinematic = {
    uniqueId: 1,
    target,
    stop() {},
    onActorFinished() {},
    removeActor() {},
    overlapsRect: () => false,
  };
  actor.onScriptAction("hide", [], cinematic);
  // With a cinematic, the action goes to its target, and the actor that received the call stays
  // visible.
  expect([actor.hidden, target.hidden]).toEqual([false, true]);
  actor.onScriptAction("setParent", ["", "nobody"], null);
  expect(actor.hasParent()).toBe(false);
});

test("a cinematic can give the same orders as a switch", () => {
  const thing = new Thing();
  for (const line of ["activate", "deactivate", "speed|2", "look|wild ", "unHide"]) {
    // The list still contains the command at index 0, so the first parameter is at index 1.
    thing.onCinematicScriptAction(line.split("|")[0] ?? "", line.split("|"));
  }
  // "deactivate" arrives as "activate" with 0, "2" becomes a number, "wild " loses its space, and
  // "unHide" never gets to the handler.
  expect(thing.heard).toEqual([
    ["activate", 1],
    ["activate", 0],
    ["speed", 2],
    ["look", "wild"],
  ]);
});

test("an object takes its settings from its record", () => {
  const record = new EntityMapInfo();
  record.name = "door";
  record.position.setXYZ(1, 2, -3.7);
  record.scale.setXYZ(-2, 3, 1);
  record.attributes.put("followPlayerX", "true");
  record.attributes.put("followPlayerXLerp", "much");
  record.attributes.put("pathType", "once");
  const thing = new Thing(0, 0, record);
  // The negative x scale is split into a facing of -1 and a positive scale of 2. "much" is no
  // number, so the default 0.5 remains.
  expect(thing).toMatchObject({ facing: -1, scaleX: 2, scaleY: 3, followPlayerXLerp: 0.5, pathType: "once" });
  // The fraction of -3.7 is cut off towards zero; rounding down would give -4.
  expect(thing.drawOrder).toBe(-3);
});

test("the delayed update runs once in each period, but not while the object is locked", () => {
  const thing = new Thing();
  thing.delayedUpdatePeriod = 3;
  for (let step = 0; step < 7; step++) thing.updateEntity();
  thing.updateLocked = true;
  for (let step = 0; step < 7; step++) thing.updateEntity();
  // The seven free steps run it at steps 3 and 6. The locked steps don't count; otherwise 14 steps
  // would give 4.
  expect(thing.delayedUpdates).toBe(2);
});

test("an event of an animation turns on the switch that the level names for it", () => {
  const turnedOn: string[] = [];
  const world: Partial<EntityWorld> = {
    switchByName: (name) => (name === "gate" ? { switchOn: () => turnedOn.push(name) } : null),
  };
  level.current = world as EntityWorld;
  const record = new EntityMapInfo();
  // Each pair is an event and the name of a switch: "open" turns on "gate", and "close" names a
  // switch that this world doesn't have.
  record.attributes.put("switchToActivate", "open-gate,close-missing");
  const thing = new Thing(0, 0, record);
  thing.initializeAfterLoad();
  // The second event finds no switch and must not throw. The third lacks the "switchEvent" prefix,
  // so it is ignored.
  for (const text of ["switchEvent,open", "switchEvent,close", "open"]) {
    thing.onAnimationEvent({ float: 0, int: 0, text });
  }
  expect(turnedOn).toEqual(["gate"]);
});

test("an object near the camera keeps its far child alive", () => {
  const [parent, child] = [new Thing(50, 50), new Thing(5000, 50)];
  for (const thing of [parent, child]) {
    thing.animation = new TimelineFXAnimation(thing);
    thing.updateObjectBounds();
  }
  const nearCamera = new Rect(0, 0, 1280, 720);
  // At x = 5000 the child is far outside the 1280 wide area, so by itself it isn't updated.
  expect(child.shouldUpdateObject(nearCamera)).toBe(false);
  parent.addChild(child);
  expect(child.shouldUpdateObject(nearCamera)).toBe(true);
});
