/*
 * Checks by hand-computed numbers where bones end up once a constraint has acted on them. A case
 * describes a small skeleton as plain data, which is read, posed once through its world transform
 * and then measured. Limbs and path chains are judged by the tips of their bones, the follower by
 * its x axis and place. The bones at rest lie along the x axis, so a constraint without weight
 * leaves them there.
 */
import { describe, expect, it } from "vitest";
import type {
  FileIk,
  FilePath,
  FileSkinEntry,
  FileTransform,
} from "../../../tools/assets/skeleton/SkeletonFile.ts";
import { Skeleton } from "../Skeleton.ts";
import { bone, follow, reach, read, slot } from "../skeletonFileFixture.ts";

/**
 * Adding 0 turns -0 into 0, which `toEqual` would otherwise treat as different numbers.
 */
const round = (value: number) => Math.round(value * 10) / 10 + 0;

/** The place of a bone's tip. */
function tip(skeleton: Skeleton, name: string): [number, number] {
  const found = skeleton.findBone(name);
  if (!found) throw new Error(name);
  // In its own space a bone runs along x from 0 to its length, so this point carries the bone's
  // rotation, scale and place.
  const { x, y } = found.localToWorld({ x: found.data.length, y: 0 });
  return [round(x), round(y)];
}

function posed(data: Parameters<typeof read>[0]): Skeleton {
  const skeleton = new Skeleton(read(data));
  skeleton.updateWorldTransform();
  return skeleton;
}

describe("bones that reach for a target", () => {
  // At rest the arm runs from (0, 0) to (10, 0) and the hand on to (20, 0). The target is bone 3,
  // and `bones` picks which bones reach for it.
  const limb = (target: [number, number], bones: number[], more: Partial<FileIk> = {}) =>
    posed({
      bones: [
        bone("root", -1),
        bone("arm", 0, { length: 10 }),
        bone("hand", 1, { x: 10, length: 10 }),
        bone("target", 0, { x: target[0], y: target[1] }),
      ],
      ik: [reach(bones, 3, more)],
    });

  // The target is straight above the bone. Half the weight turns it by 45 degrees, so its tip is
  // at 10 * 0.707 = 7.1 on both axes. Stretching triples its length of 10 for a target at 30, and
  // compressing halves it for one at 5.
  it.each<[string, [number, number], Partial<FileIk>, [number, number]]>([
    ["points at the target", [0, 30], {}, [0, 10]],
    ["goes half the way", [0, 30], { mix: 0.5 }, [7.1, 7.1]],
    ["is stretched to a far target", [0, 30], { stretch: true }, [0, 30]],
    ["is not stretched to a near one", [0, 5], { stretch: true }, [0, 10]],
    ["is pressed together for a near target", [0, 5], { compress: true }, [0, 5]],
  ])("one bone %s", (_name, target, more, expected) => {
    expect(tip(limb(target, [1], more), "arm")).toEqual(expected);
  });

  // The target (10, 10) is 14.1 away, the diagonal of a square with sides of 10, so the elbow can
  // sit at (10, 0) or (0, 10) and `bend` chooses. A target at 50 is beyond the 20 that both bones
  // reach together; stretching makes each 25 long.
  it.each<[string, [number, number], Partial<FileIk>, [number, number], [number, number]]>([
    ["bends one way", [10, 10], {}, [10, 0], [10, 10]],
    ["bends the other way", [10, 10], { bend: -1 }, [0, 10], [10, 10]],
    ["is straight when the target is too far", [0, 50], {}, [0, 10], [0, 20]],
    ["is stretched to a far target", [0, 50], { stretch: true }, [0, 25], [0, 50]],
    ["stays as it is without weight", [10, 10], { mix: 0 }, [10, 0], [20, 0]],
  ])("a limb %s", (_name, target, more, elbow, hand) => {
    const skeleton = limb(target, [1, 2], more);
    expect([tip(skeleton, "arm"), tip(skeleton, "hand")]).toEqual([elbow, hand]);
  });

  // With a larger y scale on the arm the hand's tip moves on an ellipse around the elbow, not a
  // circle, so the limb can't be solved as a plain triangle.
  it("a limb whose first bone is stretched unevenly still reaches its target", () => {
    const skeleton = new Skeleton(
      read({
        bones: [
          bone("root", -1),
          bone("arm", 0, { length: 10, scaleX: 1, scaleY: 1.5 }),
          bone("hand", 1, { x: 10, length: 10 }),
          bone("target", 0, { x: 12, y: 9 }),
        ],
        ik: [reach([1, 2], 3)],
      }),
    );
    skeleton.updateWorldTransform();
    expect(tip(skeleton, "hand")).toEqual([12, 9]);
  });
});

describe("a bone that follows a target", () => {
  // The mixes are for rotation, place, scale and shear. The target's x axis is (0, 2), so an
  // offset of 5 along it moves the follower up by 10, from 40 to 50. Relative cases add the
  // target's (30, 40) to the follower's own (10, 0).
  it.each<[string, Partial<FileTransform>, number[]]>([
    ["takes everything", { mixes: [1, 1, 1, 0] }, [0, 2, 30, 40]],
    ["takes a share", { mixes: [0.5, 0.5, 0, 0] }, [0.7, 0.7, 20, 20]],
    ["keeps a distance", { mixes: [0, 1, 0, 0], offsets: [0, 5, 0, 0, 0, 0] }, [1, 0, 30, 50]],
    ["adds to its own place", { relative: true, mixes: [0, 1, 0, 0] }, [1, 0, 40, 40]],
    ["takes everything in its own space", { local: true, mixes: [1, 1, 1, 0] }, [0, 2, 30, 40]],
    ["adds in its own space", { local: true, relative: true, mixes: [0, 1, 1, 0] }, [2, 0, 40, 40]],
  ])("%s", (_name, more, expected) => {
    const skeleton = posed({
      bones: [
        bone("root", -1),
        bone("target", 0, { x: 30, y: 40, rotation: 90, scaleX: 2 }),
        bone("follower", 0, { x: 10 }),
      ],
      transforms: [follow(2, 1, more)],
    });
    const follower = skeleton.findBone("follower");
    // A missing follower yields four zeros, which no case expects, so the test fails on the
    // comparison.
    expect(
      [follower?.a, follower?.c, follower?.worldX, follower?.worldY].map((value = 0) => round(value)),
    ).toEqual(expected);
  });
});

describe("bones on a path", () => {
  /** The path runs straight up from (0, 0) to (0, 90), in curves of 30 and 60. */
  const straight = [0, -5, 0, 0, 0, 10, 0, 20, 0, 30, 0, 50, 0, 70, 0, 90, 0, 95];
  // The lengths are running totals: the first curve ends at 30, the second at 30 + 60 = 90.
  const path = (constantSpeed: boolean): FileSkinEntry => ({
    slot: 0,
    name: "path",
    attachment: { kind: "path", closed: false, constantSpeed, vertices: straight, lengths: [30, 90, 0] },
  });
  const chain = (more: Partial<FilePath>, constantSpeed = true) =>
    posed({
      bones: [bone("root", -1), bone("first", 0, { length: 20 }), bone("second", 1, { x: 20, length: 20 })],
      slots: [slot("path", 0)],
      entries: [path(constantSpeed)],
      paths: [
        {
          name: "string",
          order: 0,
          bones: [1, 2],
          targetSlot: 0,
          positionMode: 1,
          spacingMode: 0,
          rotateMode: 0,
          offsetRotation: 0,
          position: 0,
          spacing: 0,
          rotateMix: 1,
          translateMix: 1,
          ...more,
        },
      ],
    });

  // Positions are parts of the 90 units, so 0.5 starts the first bone at 45 and its tip is at 65.
  // A spacing of 0.5 in parts puts the second bone's start at 45 as well. With a spacing of 30,
  // stretched bones grow from 20 to 30, while hanging ones keep their length and ignore the gap.
  it.each<[string, Partial<FilePath>, [number, number], [number, number]]>([
    ["lie along it", {}, [0, 20], [0, 40]],
    ["begin where they are told", { position: 0.5 }, [0, 65], [0, 85]],
    ["go straight on behind its end", { position: 1 }, [0, 110], [0, 130]],
    ["go straight on before its start", { position: -1 }, [0, -70], [0, -50]],
    ["keep a distance in units", { spacingMode: 1, spacing: 50 }, [0, 20], [0, 70]],
    ["keep a distance in parts of the path", { spacingMode: 2, spacing: 0.5 }, [0, 20], [0, 65]],
    ["are stretched over the gaps", { rotateMode: 2, spacingMode: 1, spacing: 30 }, [0, 30], [0, 60]],
    ["hang on each other's tips", { rotateMode: 1, spacingMode: 1, spacing: 30 }, [0, 20], [0, 40]],
    ["stay away without weight", { rotateMix: 0, translateMix: 0 }, [20, 0], [40, 0]],
  ])("%s", (_name, more, first, second) => {
    // The control points of each curve are evenly spaced, so going by the curve's parameter and
    // going by distance give the same places. Both ways must therefore pass with the same numbers.
    for (const constantSpeed of [true, false]) {
      const skeleton = chain(more, constantSpeed);
      expect([tip(skeleton, "first"), tip(skeleton, "second")]).toEqual([first, second]);
    }
  });
});
