/*
 * Runs small cinematics on a test actor and checks where it ends up, what it was told to do and
 * when it reports its end. Each test writes its tracks as plain objects, which `play` sends
 * through the snippet parser and `buildTimelines`, so the tests cover the way from the data to the
 * actor. Time starts one frame before 0, so at normal speed the actor stands at frame n - 1 after
 * n steps.
 */
import { expect, test } from "vitest";
import type { Cinematic } from "../entity/EntityWorld.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { PolygonFace } from "../geometry/PolygonFace.ts";
import { buildTimelines } from "./buildTimelines.ts";
import { snippet } from "./snippetFile.ts";

class Actor extends PlainObject {
  readonly orders: string[] = [];
  face: PolygonFace | null = null;
  override getDrawablePolygon() {
    // Without a face this is null, and the timelines for polygons leave the actor alone.
    return this.face && [this.face];
  }
  override onScriptAction(action: string, params: readonly string[]): void {
    // The first parameter repeats the action's name, so it is left out of the record.
    this.orders.push([action, ...params.slice(1)].join(" "));
  }
}

function play(actor: Actor, tracks: object) {
  const finished: Actor[] = [];
  const cinematic = { uniqueId: 1, target: null, onActorFinished: () => finished.push(actor) };
  // The tracks go through JSON text, so that the parser gets plain data as it would from a file.
  const text = JSON.stringify({ actors: { actor: tracks } });
  const part = snippet(JSON.parse(text), "snippet").actors[0]?.[1];
  if (!part) throw new Error("no part");
  // The timelines are registered under the cinematic's uniqueId, before the actor is attached to
  // it.
  actor.registerTimelineManager(1, buildTimelines(part, actor, cinematic as unknown as Cinematic));
  actor.attachToCinematic(cinematic as unknown as Cinematic);
  const run = (frames: number) => {
    for (let frame = 0; frame < frames; frame++) actor.cinematicStep();
  };
  return { run, finished, manager: actor.cinematicManager };
}

/**
 * The x is text with quotes inside, while y and z are numbers, so both forms are read.
 */
const place = (time: number, x: number, interpolation: string, handles: object | null = null) => ({
  time,
  x: `'${x}'`,
  y: 0,
  z: 0,
  interpolation,
  bezier_handles: handles,
});

test.each<[interpolation: string, timeScale: number, places: Record<number, number>]>([
  // First from the actor's place to the first key, then to the second.
  ["LINEAR", 1, { 0: 50, 6: 80, 10: 100, 15: 150, 20: 200, 30: 200 }],
  ["LINEAR", 2, { 3: 80, 8: 160, 10: 200 }],
  ["STEP", 1, { 6: 80, 10: 100, 19: 100, 20: 200 }],
  // The handles of both keys lie at 100, so that the curve starts flat.
  ["BEZIER", 1, { 10: 100, 15: 112.5, 20: 200 }],
])("%s places at a time scale of %d", (interpolation, timeScale, places) => {
  const actor = new Actor(50, 0);
  actor.timeScale = timeScale;
  const handles = { "0": { handle_left_y: 100, handle_right_y: 100 } };
  // The later key comes first on purpose: ValueTimeLine needs its keys in the order of their
  // frames, so they must be sorted on the way. With the linear keys, six steps reach frame 5,
  // which is 6/10 of the way from 50 to 100, or 80.
  const keys = [place(19, 200, interpolation, handles), place(9, 100, interpolation, handles)];
  const { run } = play(actor, { Location: keys });
  let done = 0;
  for (const [frames, x] of Object.entries(places)) {
    // The counts in the table are totals, so only the steps since the last check are run.
    run(Number(frames) - done);
    done = Number(frames);
    expect([done, actor.position.x]).toEqual([done, expect.closeTo(x)]);
  }
});

// At speed 2.5, the second step goes from frame 1.5 to 4 and has to run two actions, in order. At
// 0.4, many steps pass no key at all.
test.each([0.4, 1, 2.5])("each action runs once at speed %d, and then the actor has finished", (speed) => {
  const actor = new Actor();
  const { run, finished, manager } = play(actor, {
    gameAction: [
      { time: 0, action: "open|wide" },
      { time: 3, action: "hide" },
      { time: 4, action: "unHide" },
    ],
  });
  if (manager) manager.speed = speed;
  run(40);
  expect(actor.orders).toEqual(["open wide", "hide", "unHide"]);
  // The 40 steps go on well after the last key, yet the end is reported once.
  expect(finished).toHaveLength(1);
});

test("a scene runs back to its first key, and stops while it is paused", () => {
  const actor = new Actor();
  const { run, manager } = play(actor, { Location: [place(0, 0, "LINEAR"), place(10, 100, "LINEAR")] });
  if (!manager) return;
  // Nine steps reach frame 8, and three back lead to frame 5, halfway between the keys.
  run(9);
  manager.direction = -1;
  run(3);
  expect(actor.position.x).toBeCloseTo(50);
  manager.direction = 0;
  run(9);
  expect(actor.position.x).toBeCloseTo(50);
  manager.direction = -1;
  // This runs past the first key. Before it, a backward step changes nothing, so the actor keeps
  // the place of frame 0.
  run(9);
  expect(actor.position.x).toBeCloseTo(0);
});

test("a scene that is reversed right after its start is over", () => {
  const { run, finished, manager } = play(new Actor(), { Location: [place(10, 100, "LINEAR")] });
  run(1);
  if (manager) manager.direction = -1;
  run(2);
  expect(finished).toHaveLength(1);
});

test.each([
  { what: "a picture on a curve turns over like a card", isToy: false, interpolation: "BEZIER", thin: 0.5 },
  { what: "a picture without a curve turns round at once", isToy: false, interpolation: "LINEAR", thin: 1 },
  { what: "a toy turns round at once, even on a curve", isToy: true, interpolation: "BEZIER", thin: 1 },
])("$what", ({ isToy, interpolation, thin }) => {
  // The steps below stop at frames 5 and 15, a quarter and three quarters of the way, and then
  // beyond the last key. With these handles the curve is a straight line from 1 to -1, so the
  // width is 0.5 and then -0.5. Without a curve only the size is blended, from 1 to 1, and the
  // side is that of the next key from the start.
  const actor = new Actor();
  const sides: number[] = [];
  actor.setDrawScale = (side) => sides.push(side);
  // The scale timeline treats an actor without a game object as a picture.
  if (!isToy) actor.gameObject = null;
  const key = (time: number, width: number) => ({
    ...{ time, x: width, y: 2, z: 1, interpolation },
    bezier_handles: {
      0: { handle_left_y: -1 / 3, handle_right_y: 1 / 3 },
      1: { handle_left_y: 2, handle_right_y: 2 },
    },
  });
  const { run } = play(actor, { Scale: [key(0, 1), key(20, -1)] });
  const looks = [6, 10, 10].map((frames) => {
    run(frames);
    return [sides.at(-1), Math.round(actor.scaleX * 100) / 100, actor.scaleY];
  });
  expect(looks).toEqual([
    [thin < 1 ? 1 : -1, thin, 2],
    [-1, thin, 2],
    [-1, 1, 2],
  ]);
});

test("the faces of a figure bend, and keep their size on the map", () => {
  const actor = new Actor();
  // Ten numbers make two vertices of five each.
  actor.face = new PolygonFace(new Float32Array(10));
  const verts = "[(10,20,0),(30,40,0)]";
  const { run } = play(actor, {
    setup: { scale: { x: 2, y: 1 }, rotation: { z: 0 } },
    Vertices: [{ time: 0, interpolation: "LINEAR", verts }],
    UVS: [{ time: 0, interpolation: "LINEAR", UVS: "[(0,0.25),(0.5,1)]" }],
  });
  run(1);
  // The scale in the setup doubles each x, from 10 to 20 and from 30 to 60. The third number of a
  // vertex belongs to neither track and stays 0.
  expect([...actor.face.vertices]).toEqual([20, 20, 0, 0, 0.25, 60, 40, 0, 0.5, 1]);
});
