/*
 * Walks an object along small paths and compares its rounded place after a known number of steps.
 * `makeLine` builds a `PathLine` from text as a map record would hold it, and `makeWalker` joins
 * it to a `Walker`, which moves 10 units in each step at speed factor 1. The path moves the walker
 * by itself, so no map or game loop is needed.
 */
import { expect, test } from "vitest";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { PathLine } from "./PathLine.ts";
import { PathWay } from "./PathWay.ts";

const OPEN = "(0,1),(1,2)";
const CLOSED = "(0,1),(1,2),(2,0)";

function makeLine(
  edges: string,
  settings: Record<string, string> = {},
  vertices = "(0,0),(100,0),(100,100)",
) {
  const record = new EntityMapInfo();
  record.name = "path";
  record.entry = new DictionaryKeyValue();
  record.entry.put("vertices", vertices);
  record.entry.put("edges", edges);
  // Settings are read from the attributes, but the corners and edges from the entry.
  for (const [key, value] of Object.entries(settings)) record.attributes.put(key, value);
  return new PathLine(record);
}

class Walker extends PlainObject {
  ends = 0;
  override speed = 10;
  override onPathEnd(): void {
    this.ends++;
  }
  walk(steps: number): void {
    for (let step = 0; step < steps; step++) this.path?.moveFollower();
  }
  get place() {
    return [Math.round(this.position.x), Math.round(this.position.y)];
  }
}

function makeWalker(line: PathLine, pathType: Walker["pathType"], x = 0, y = 0): Walker {
  const walker = new Walker(x, y);
  walker.pathType = pathType;
  walker.snapToEdge = true;
  // The walker must already stand at its place, because the new path starts from the nearest
  // corner.
  walker.path = new PathWay(line, walker);
  return walker;
}

// Each stop holds the steps since the previous stop, then x, y and the number of path ends so far.
// In the loop, the first end comes after 20 steps. The diagonal of about 141 takes 15 more and the
// next two sides 20, so 5 of the 40 steps remain: 100 - 50 / 1.414 is about 65.
test.each<{ what: string; type: Walker["pathType"]; edges: string; stops: number[][] }>([
  {
    what: "stops for good",
    type: "once",
    edges: OPEN,
    stops: [
      [15, 100, 50, 0],
      [20, 100, 100, 1],
      [9, 100, 100, 1],
    ],
  },
  {
    what: "turns",
    type: "pingPong",
    edges: OPEN,
    stops: [
      [25, 100, 50, 1],
      [20, 50, 0, 2],
    ],
  },
  {
    what: "goes round",
    type: "loop",
    edges: CLOSED,
    stops: [
      [20, 100, 100, 1],
      [40, 65, 65, 2],
    ],
  },
])("at the end of its path a follower of type $type $what", ({ type, edges, stops }) => {
  const walker = makeWalker(makeLine(edges), type);
  const seen = stops.map(([steps = 0]) => {
    walker.walk(steps);
    return [steps, ...walker.place, walker.ends];
  });
  expect(seen).toEqual(stops);
});

test("each segment has the speed of its edge, whichever end the path starts from", () => {
  const line = makeLine("(1,2),(1,0)", { speed: "4,2" }, "(500,0),(300,0),(100,0)");
  const walker = makeWalker(line, "once", 90);
  // The edge from 100 to 300 has factor 4, so x goes from 90 to 130 and on to 290. The next step
  // would overshoot, so it ends exactly on 300. The seventh uses factor 2 and reaches 320.
  walker.walk(1);
  expect(walker.place).toEqual([130, 0]);
  walker.walk(6);
  expect(walker.place).toEqual([320, 0]);
});

test("on a soft path a follower speeds up gradually, even if there is only one segment", () => {
  const walker = makeWalker(makeLine("(0,1)", { isLerp: "" }, "(0,0),(1000,0)"), "once");
  // The factor starts at 0 and gains 5% of the remaining difference in each step, so it is 1 -
  // 0.95^n: about 0.949 after 58 steps and 0.951 after 59.
  walker.walk(58);
  expect(walker.velocity.x).toBeLessThan(0.95);
  walker.walk(1);
  expect(walker.velocity.x).toBeGreaterThan(0.95);
});

test("a follower can be turned round, unless it already goes that way, and be put back", () => {
  const walker = makeWalker(makeLine(OPEN), "loop", 100, 0);
  walker.walk(3);
  // The segment from (100, 0) to (100, 100) already leads down, so nothing changes. The case of
  // the name doesn't matter.
  walker.path?.changeDirection("Down");
  walker.walk(3);
  expect(walker.place).toEqual([100, 60]);
  walker.path?.changeDirection("up");
  walker.walk(2);
  expect(walker.place).toEqual([100, 40]);
  // This also restores the direction: the walker heads down again from (100, 0), although it was
  // going up.
  walker.path?.resetToStart();
  walker.walk(1);
  expect(walker.place).toEqual([100, 10]);
});
