/*
 * Tests the path from a skeleton description to the picture on screen, and the messages for
 * descriptions that are wrong. The drawing tests compile a description, load it into a Puppet,
 * pose it and compare the rounded edges, so the compiler and the player have to agree. Where edges
 * can't show the cause, the tests look at the compiled file itself. The mistakes go through one
 * table, and the search for moved slots is tested with bare lists of numbers.
 */
import { expect, test } from "vitest";
import {
  type Animation,
  grid,
  type Picture,
  type SkeletonDescription,
  type Slot,
  signal,
} from "../../../art/workshop.ts";
import { Puppet } from "../sheets/Puppet.ts";
import { checkSkeleton } from "./checkSkeleton.ts";
import { compileSkeleton } from "./compileSkeleton.ts";
import { movedSlots } from "./writeAnimation.ts";

/** A full rectangle whose anchor is its top left corner. */
const plate = (width: number, height: number): Picture => ({
  width,
  height,
  anchor: [0, 0],
  paint: (context) => context.fillRect(0, 0, width, height),
});

/** Returns the edges of what the game draws: left, top, right, bottom. */
function edges(description: SkeletonDescription, animation: string | null = null, time = 0): number[] {
  const puppet = new Puppet(compileSkeleton(description));
  puppet.pose(animation, time);
  const { left, top, right, bottom } = puppet.measure();
  // Rounding to tenths hides float noise. Adding 0 turns -0 into 0, which toEqual would otherwise
  // tell apart.
  return [left, top, right, bottom].map((edge) => Math.round(edge * 10) / 10 + 0);
}

const arm: SkeletonDescription = {
  // The hand comes first in the list, although it hangs on the arm.
  bones: { hand: { on: "arm", x: 30 }, arm: { x: 100, y: 50, rotate: 90 } },
  slots: [{ name: "hand", picture: plate(20, 10) }],
};

test("a skeleton is drawn as it is described: y goes down, and angles turn clockwise", () => {
  // The arm's x axis points down after the quarter turn, so the hand starts at y 50 + 30 = 80 and
  // its width of 20 reaches down to 100. Its height of 10 goes left, from 100 to 90.
  expect(edges(arm)).toEqual([90, 80, 100, 100]);
  const turned = { ...arm, slots: [{ name: "hand", picture: plate(20, 10), rotate: -90, x: 5, scaleX: 2 }] };
  // The slot's -90 cancels the arm's 90, so the plate lies flat again. Its x of 5 still runs along
  // the arm, giving a top of 85, and the doubled width reaches from 100 to 140.
  expect(edges(turned)).toEqual([100, 85, 140, 95]);
});

test("empty borders are cut off, and the paint stays where it was", () => {
  const dot: Picture = {
    width: 200,
    height: 100,
    density: 2,
    paint: (context) => context.fillRect(40, 20, 10, 10),
  };
  const { regions } = compileSkeleton({ slots: [{ name: "dot", picture: dot }] });
  // Ten units at density 2 are 20 pixels; the other 2 are left around the paint. The edges below
  // still span only the painted 10 units.
  expect([regions.get("dot")?.width, regions.get("dot")?.height]).toEqual([22, 22]);
  expect(edges({ slots: [{ name: "dot", picture: dot }] })).toEqual([40, 20, 50, 30]);
});

test("a slot's own colour is applied only once", () => {
  const { file } = compileSkeleton({
    slots: [{ name: "lamp", picture: plate(10, 10), colour: "#ff000080" }],
  });
  const [entry] = file.entries;
  expect(file.slots[0]?.colour).toBe(0xff000080);
  // White leaves the slot's colour unchanged. With the same half transparent red here too,
  // multiplying both would bring the alpha down to about a quarter.
  expect(entry?.attachment).toMatchObject({ colour: 0xffffffff });
});

const plateSlot: Slot = { name: "plate", picture: plate(10, 10) };
/**
 * The spread replaces whole properties, so slots passed in `more` drop plateSlot unless they list
 * it again.
 */
const moving = (animations: Record<string, Animation>, more: Partial<SkeletonDescription> = {}) => ({
  bones: { plate: {} },
  slots: [plateSlot],
  animations,
  ...more,
});

test("an animation plays as it is described", () => {
  // The turn covers 90 degrees a second. Its two keys describe the same direction, so it plays
  // only because the compiler puts keys between them: 360 / 120 gives 3 steps, ending at 4/3, 8/3
  // and 4 seconds.
  const description = moving(
    {
      walk: {
        loop: true,
        length: 2,
        ease: "linear",
        poses: [
          [0, "left"],
          [1, "right"],
        ],
      },
      late: {
        ease: "linear",
        bones: {
          plate: {
            move: [
              [1, 100, 0, "step"],
              [2, 0, 50],
            ],
          },
        },
      },
      turn: {
        bones: {
          plate: {
            rotate: [
              [0, 0],
              [4, 360, "linear"],
            ],
          },
        },
      },
    },
    { poses: { left: { bones: { plate: { x: -20 } } }, right: { bones: { plate: { x: 20, scale: 2 } } } } },
  );
  const left = (animation: string, time: number) => edges(description, animation, time)[0];
  // The loop closes by itself. The scale returns to 1 although the first pose doesn't name it.
  expect([0, 0.5, 1, 1.5, 2].map((time) => left("walk", time))).toEqual([-20, 0, 20, 0, -20]);
  expect(edges(description, "walk", 2)).toEqual([-20, 0, -10, 10]);
  // A track that begins later stays as built until then, or moves there.
  expect([0, 0.9, 1, 1.5].map((time) => left("late", time))).toEqual([0, 0, 100, 50]);
  // A full turn really goes all the way round.
  expect([0, 1, 2, 3].map((time) => edges(description, "turn", time))).toEqual([
    [0, 0, 10, 10],
    [-10, 0, 0, 10],
    [-10, -10, 0, 0],
    [0, -10, 10, 0],
  ]);
});

test("every animation resets what other animations of the skeleton change", () => {
  const description = moving(
    {
      wild: {
        bones: { plate: { move: [[0, 5, 5]], shear: [[0, 10, 0]] } },
        slots: { plate: { alpha: [[0, 0.5]] }, face: { show: [[0, "cross"]], bend: [[0, () => [1, 1]]] } },
        order: [[0, ["face", "plate"]]],
      },
      calm: { length: 3 },
      nudge: { overlay: true, bones: { plate: { move: [[0, 0, 1]] } } },
    },
    {
      slots: [
        plateSlot,
        {
          name: "face",
          parts: { smile: { picture: plate(5, 5) }, cross: { mesh: grid(plate(5, 5), 1, 1) } },
        },
      ],
    },
  );
  const [wild, calm, nudge] = compileSkeleton(description).file.animations;
  const keyed = (animation = wild) => ({
    bones: animation?.bones.map((timelines) => Object.keys(timelines)),
    slots: animation?.slots.map((timelines) => Object.keys(timelines)),
    deforms: animation?.deforms.map(({ attachment }) => attachment),
  });
  // The calm animation names nothing itself, yet it must carry a timeline for each thing that wild
  // touches, or the sheared, half transparent plate would stay when calm follows.
  expect(keyed(calm)).toEqual(keyed(wild));
  expect(calm?.bones[0]?.translate).toEqual([{ time: 0, values: [0, -0] }]);
  expect(calm?.slots.find(({ slot }) => slot === 1)?.attachment).toEqual([{ time: 0, name: "smile" }]);
  // Null means the setup order. writeAnimation writes no length, so the key at 3 is what makes
  // calm last three seconds.
  expect(calm?.drawOrder).toEqual([
    { time: 0, slots: null },
    { time: 3, slots: null },
  ]);
  // An overlay changes only what it names.
  expect(keyed(nudge)).toEqual({ bones: [["bone", "translate"]], slots: [], deforms: [] });
});

test("a mesh follows the bones that pull it, and bends", () => {
  // The weights run from all pole at x 0 to all tip at x 100. The tip is turned by 90, so a bend
  // that isn't converted into each bone's own directions would push the right edge sideways
  // instead of down.
  const flag = grid(plate(100, 10), 2, 1, (x) => ({ pole: 1 - x / 100, tip: x / 100 }));
  const description: SkeletonDescription = {
    bones: { pole: { x: 10 }, tip: { on: "pole", x: 100, rotate: 90 } },
    slots: [{ name: "flag", bone: "pole", mesh: flag }],
    animations: {
      pull: { bones: { tip: { move: [[0, 40, 0]] } } },
      bend: { slots: { flag: { bend: [[0, (x) => [0, x / 10]]] } } },
    },
  };
  expect(edges(description)).toEqual([10, 0, 110, 10]);
  expect(edges(description, "pull")).toEqual([10, 0, 150, 10]);
  expect(edges(description, "bend")).toEqual([10, 0, 110, 20]);
});

test.each<[sentence: string, description: SkeletonDescription]>([
  ['"hand" hangs on "arm"', { bones: { hand: { on: "arm" } }, slots: [] }],
  ['"a" hangs on itself', { bones: { a: { on: "b" }, b: { on: "a" } }, slots: [] }],
  ['may not have "inherit"', { bones: { InheritArm: {} }, slots: [] }],
  ["must have the name of its slot", { slots: [{ name: "a", parts: { b: { box: [0, 0, 1, 1] } } }] }],
  ['"a" is hidden', { slots: [{ name: "a", box: [0, 0, 1, 1], hidden: true }] }],
  [
    "neither moved",
    { bones: { up: { y: -5 } }, slots: [{ name: "boundingbox", bone: "up", box: [0, 0, 1, 1] }] },
  ],
  ['Picture "a" is empty', { slots: [{ name: "a", picture: { width: 9, height: 9, paint: () => {} } }] }],
  ["drawn last, so it must have normal blend", { slots: [{ ...plateSlot, blend: "additive" }] }],
  ['missing: "idle"', { slots: [plateSlot], needs: { animations: ["idle"] } }],
  ["no animation sends: 7", moving({ hit: { events: [[0, signal(8)]] } }, { needs: { events: [7] } })],
  ['"Aa" and "BB" give the same number', moving({ Aa: {}, BB: {} })],
  [
    "only the game's code may set",
    moving({ a: { slots: { plate: { alpha: [[0, 1]] } } } }, { slots: [{ ...plateSlot, setByCode: true }] }),
  ],
  [
    '"a": it is a loop, but bone "plate" (move) ends at 5, 0',
    moving({
      a: {
        loop: true,
        bones: {
          plate: {
            move: [
              [0, 0, 0],
              [1, 5, 0],
            ],
          },
        },
      },
    }),
  ],
  [
    "don't rise",
    moving({
      a: {
        bones: {
          plate: {
            rotate: [
              [1, 0],
              [0.5, 5],
            ],
          },
        },
      },
    }),
  ],
  ['no pose "up"', moving({ a: { poses: [[0, "up"]] } })],
])("a mistake is told: %s", (sentence, description) => {
  // Both steps run inside the callback, so it doesn't matter whether the compiler or the check
  // throws. With a string, toThrow asks only that the message contains it.
  expect(() => checkSkeleton(description, compileSkeleton(description).file)).toThrow(sentence);
});

test("a new drawing order is stored as the few slots that moved", () => {
  expect(movedSlots([0, 1, 2, 3])).toEqual([]);
  expect(movedSlots([1, 2, 3, 0])).toEqual([{ slot: 0, offset: 3 }]);
  expect(movedSlots([3, 0, 1, 2])).toEqual([{ slot: 3, offset: -3 }]);
  // No two of these rise, so one slot stays and two move; which one stays is left open.
  expect(movedSlots([2, 1, 0])).toHaveLength(2);
});
