/*
 * Plays animations on small skeletons and checks the pose that comes out, from the keys in the
 * file data to bones, slots and outline points. Each test gets its figure from `play`, moves time
 * on with `step` and compares what the skeleton then shows. Steps add up, and each one hands back
 * the same skeleton, so a value has to be read before the next step changes it. Where animations
 * follow each other, a step between two starts matters: only an animation that was applied once is
 * blended from.
 */
import { describe, expect, it } from "vitest";
import type {
  FileAnimation,
  Key,
  SkeletonFile,
  Vertices,
} from "../../../tools/assets/skeleton/SkeletonFile.ts";
import { Skeleton } from "../Skeleton.ts";
import { SkeletonBounds } from "../SkeletonBounds.ts";
import { animation, bone, read, region, slot } from "../skeletonFileFixture.ts";
import { AnimationState } from "./AnimationState.ts";
import { AnimationStateData } from "./AnimationStateData.ts";

const keys = (...rows: [time: number, ...values: number[]][]): Key[] =>
  rows.map(([time, ...values]) => ({ time, values }));

function play(more: Partial<SkeletonFile>, name = "move", loop = false) {
  const data = read(more);
  const skeleton = new Skeleton(data);
  const state = new AnimationState(new AnimationStateData(data));
  const start = (next: string) => {
    // A name that isn't found changes nothing, so a misspelt one shows up only as a wrong pose.
    const found = data.findAnimation(next);
    if (found) state.setAnimation(found, loop);
  };
  const step = (seconds: number) => {
    // The order matters: `apply` poses by the time that `update` has set, and world positions
    // follow from that pose.
    state.update(seconds);
    state.apply(skeleton);
    skeleton.updateWorldTransform();
    return skeleton;
  };
  start(name);
  return { skeleton, state, start, step };
}

/**
 * A missing value becomes NaN, which matches no expected number. Adding 0 turns -0 into 0, because
 * `toEqual` tells them apart.
 */
const round = (value = Number.NaN) => Math.round(value * 100) / 100 + 0;

describe("keys of a bone", () => {
  // None of these is a neutral 0 or 1, so a key that replaced the value at rest instead of adding
  // to it or multiplying it would be noticed.
  const atRest = { rotation: 10, x: 5, y: 6, scaleX: 2, scaleY: 3, shearX: 1 };
  const at = (time: number, timelines: Partial<FileAnimation["bones"][number]>) => {
    const { step } = play({
      bones: [bone("root", -1, atRest)],
      animations: [animation("move", { bones: [{ bone: 0, ...timelines }] })],
    });
    const { rotation, x, y, scaleX, scaleY, shearX } = step(time).bones[0] ?? {};
    return [rotation, x, y, scaleX, scaleY, shearX].map(round);
  };

  // Expected values include the pose at rest. Halfway from 350 to 10 degrees the shorter way is 0,
  // plus 10 at rest gives 10; the longer way would give 190. The scale is halfway at 1.5 and 2,
  // times 2 and 3 at rest gives 3 and 6.
  it.each<[string, number, Partial<FileAnimation["bones"][number]>, number[]]>([
    ["rest before the first", 0.5, { translate: keys([1, 9, 9]) }, [10, 5, 6, 2, 3, 1]],
    ["add to the place at rest", 0.5, { translate: keys([0, 0, 0], [1, 10, 20]) }, [10, 10, 16, 2, 3, 1]],
    ["stay after the last", 9, { translate: keys([0, 0, 0], [1, 10, 20]) }, [10, 15, 26, 2, 3, 1]],
    ["multiply the scale", 0.5, { scale: keys([0, 1, 1], [1, 2, 3]) }, [10, 5, 6, 3, 6, 1]],
    ["turn the shorter way", 0.5, { rotate: keys([0, 350], [1, 10]) }, [10, 5, 6, 2, 3, 1]],
    ["slant", 0.5, { shear: keys([0, 0, 0], [1, 30, 0]) }, [10, 5, 6, 2, 3, 16]],
    [
      "jump",
      0.9,
      { translate: [{ time: 0, values: [1, 1], curve: "step" }, ...keys([1, 9, 9])] },
      [10, 6, 7, 2, 3, 1],
    ],
    [
      "speed up",
      0.5,
      { translate: [{ time: 0, values: [0, 0], curve: [0.5, 0, 1, 0.5] }, ...keys([1, 100, 0])] },
      // The samples beside the middle are (0.4365, 0.1215) and (0.568, 0.208).
      [10, 21.33, 6, 2, 3, 1],
    ],
  ])("%s", (_name, time, timelines, expected) => {
    expect(at(time, timelines)).toEqual(expected);
  });
});

it("leaves out settled timelines, but applies them again in the next animation", () => {
  const steady = { bone: 0, translate: keys([0, 7, 0]), rotate: keys([0, 0], [1, 90]) };
  const { step, state, start } = play({
    bones: [bone("root", -1)],
    animations: [animation("move", { bones: [steady] }), animation("other", { bones: [steady] })],
  });
  // Applies both timelines once, so that x stands at 7 before its timeline is left out.
  const [root] = step(0).bones;
  const nudge = () => {
    // Moved by hand, x keeps 50 only if no timeline sets it during the step.
    if (root) root.x = 50;
    step(0.5);
    return [round(root?.x), round(root?.rotation)];
  };
  state.useVaryingTimelines();
  expect(nudge()).toEqual([50, 45]);
  start("other");
  expect(nudge()).toEqual([7, 45]);
  // `useVaryingTimelines` narrowed a copy, so the animation found by name still sets x.
  start("move");
  expect(nudge()).toEqual([7, 45]);
});

describe("keys of a slot", () => {
  const figure: Partial<SkeletonFile> = {
    slots: [slot("hand", 0, { colour: 0xff0000ff, dark: 0x000000 }), slot("ball", 0)],
    entries: [region(0, "hand"), region(0, "fist"), region(1, "ball")],
  };

  // Halfway, the curve has risen to about 2.4, which would take green and alpha from 1 to about
  // -1.4.
  it("tint it, and keep the colour valid even if the curve overshoots", () => {
    const colour: Key[] = [
      { time: 0, values: [0x00ff00ff], curve: [0, 3, 1, 3] },
      { time: 1, values: [0x00000000] },
    ];
    const { step } = play({ ...figure, animations: [animation("move", { slots: [{ slot: 0, colour }] })] });
    const color = step(0.5).slots[0]?.color;
    expect([color?.r, color?.g, color?.b, color?.a]).toEqual([0, 0, 0, 0]);
  });

  it("tint its dark parts separately", () => {
    const twoColours = keys([0, 0xffffffff, 0x000000], [1, 0xffffffff, 0xff0000]);
    const { step } = play({
      ...figure,
      animations: [animation("move", { slots: [{ slot: 0, twoColours }] })],
    });
    const hand = step(0.5).slots[0];
    expect([hand?.color.g, hand?.darkColor?.r, hand?.darkColor?.g]).toEqual([1, 0.5, 0]);
  });

  // The steps reach 0.1, 0.2, 0.3 and 0.4, clear of the key times, so rounding errors in the sum
  // can't matter. A null name empties the slot, which reads as undefined here.
  it("choose what it shows", () => {
    const attachment = [
      { time: 0.15, name: "fist" },
      { time: 0.35, name: null },
    ];
    const { step } = play({
      ...figure,
      animations: [animation("move", { slots: [{ slot: 0, attachment }] })],
    });
    const shown = [0.1, 0.1, 0.1, 0.1].map((time) => step(time).slots[0]?.attachment?.name);
    expect(shown).toEqual(["hand", "fist", "fist", undefined]);
  });

  it("change the order of drawing", () => {
    const slots = ["a", "b", "c", "d", "e"].map((name) => slot(name, 0));
    const drawOrder = [
      { time: 0, slots: [4, 2, 0, 1, 3] },
      { time: 1, slots: null },
    ];
    const { step } = play({ slots, animations: [animation("move", { drawOrder })] });
    const orders = [0.5, 0.5].map((time) => step(time).drawOrder.join(""));
    expect(orders).toEqual(["ecabd", "abcde"]);
  });
});

describe("keys that move single points", () => {
  const square = [0, 0, 10, 0, 10, 10, 0, 10];
  /** The same square, with each corner held half by one bone and half by another. */
  const shared = [0, 2, 4, 6].map((at) =>
    [0, 1].map((holder) => ({ bone: holder, x: square[at] ?? 0, y: square[at + 1] ?? 0, weight: 0.5 })),
  );

  // Offsets come as x and y per corner, or per corner and bone if several bones hold it. In the
  // second case corner two gets y offsets of 8 and 4; halfway these are 4 and 2, and at half
  // weight each they add up to 3. Its x is half of 10 plus half of 110, so 60.
  it.each<[string, Vertices, number[], number[]]>([
    ["of one bone", square, [0, 0, 0, 8, 0, 0, 0, 0], [0, 0, 10, 4]],
    ["of several bones", shared, [0, 0, 0, 0, 0, 8, 0, 4, 0, 0, 0, 0, 0, 0, 0, 0], [50, 0, 60, 3]],
  ])("%s", (_name, vertices, moved, expected) => {
    // Hides the helper `keys` within this test.
    const keys = [
      { time: 0, values: [] },
      { time: 1, values: moved },
    ];
    const { step } = play({
      bones: [bone("root", -1), bone("other", 0, { x: 100 })],
      slots: [slot("box", 0)],
      entries: [{ slot: 0, name: "box", attachment: { kind: "box", vertices } }],
      animations: [animation("move", { deforms: [{ skin: 0, slot: 0, attachment: "box", keys }] })],
    });
    const bounds = new SkeletonBounds();
    bounds.update(step(0.5));
    expect(Array.from(bounds.polygons[0]?.subarray(0, 4) ?? [], round)).toEqual(expected);
  });
});

describe("a change of animation", () => {
  const figure: Partial<SkeletonFile> = {
    bones: [bone("root", -1), bone("arm", 0)],
    slots: [slot("hand", 1)],
    entries: [region(0, "hand"), region(0, "fist")],
    animations: [
      animation("raise", {
        bones: [{ bone: 1, rotate: keys([0, 90]) }],
        slots: [{ slot: 0, attachment: [{ time: 0, name: "fist" }] }],
      }),
      animation("nod", { bones: [{ bone: 0, rotate: keys([0, 20]) }] }),
      animation("lower", { bones: [{ bone: 1, rotate: keys([0, 10]) }] }),
    ],
  };
  const look = ({ bones, slots }: Skeleton) => [round(bones[1]?.rotation), slots[0]?.attachment?.name];

  it("keeps the last pose of bones that the new animation doesn't move, unless the skeleton blends out", () => {
    for (const mixOut of [false, true]) {
      const { skeleton, start, step } = play(figure, "raise");
      skeleton.data.mixOut = mixOut;
      step(0.1);
      start("nod");
      // Two steps, because the replaced animation is still applied in the first and has been
      // dropped from the chain by the second.
      expect([0.1, 0.1].map((time) => look(step(time)))).toEqual(
        mixOut
          ? [
              [0, "hand"],
              [0, "hand"],
            ]
          : [
              [90, "fist"],
              [90, "fist"],
            ],
      );
    }
  });

  // The old pose is held at 90 while the new one gains weight over it: after 0.25 seconds, 90 +
  // (10 - 90) * 0.25 = 70. Without blending out this works too, because the new animation moves
  // the same bone and takes time to do so.
  it.each([true, false])("takes the time that was set for it (the skeleton blends out: %s)", (mixOut) => {
    const { skeleton, state, start, step } = play(figure, "raise");
    skeleton.data.mixOut = mixOut;
    state.data.setMixByName("raise", "lower", 1);
    step(0.1);
    // `start` has to bring back the timelines left out here, or there would be no 90 to blend
    // from.
    state.useVaryingTimelines();
    start("lower");
    step(0);
    const turns = [0.25, 0.25, 0.25, 0.25, 0.1].map((time) => look(step(time))[0]);
    expect(turns).toEqual([70, 50, 30, 10, 10]);
  });

  // Interrupted halfway, "lower" keeps a weight of 0.5 that fades as "raise" comes in. After 0.25
  // seconds it weighs 0.5 * 0.75 = 0.375, which takes the arm from 90 to 60; a quarter of the way
  // back to 90 gives 67.5.
  it("blends on smoothly when a third animation interrupts the change", () => {
    const { skeleton, state, start, step } = play(figure, "raise");
    skeleton.data.mixOut = true;
    state.data.setMixByName("raise", "lower", 1);
    state.data.setMixByName("lower", "raise", 1);
    step(0.1);
    start("lower");
    step(0);
    step(0.5);
    start("raise");
    const turns = [0, 0.25, 0.25, 0.25, 0.25, 0.1].map((time) => look(step(time))[0]);
    expect(turns).toEqual([50, 67.5, 80, 87.5, 90, 90]);
  });

  // No step comes between the two starts, so "raise" is dropped: neither its fist nor its 90
  // degrees leave a trace.
  it("skips an animation that was never shown", () => {
    const { start, step } = play(figure, "raise");
    start("lower");
    expect(look(step(0.1))).toEqual([10, "hand"]);
  });
});
