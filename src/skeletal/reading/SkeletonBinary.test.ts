/*
 * Checks the reading of skeleton files from bytes to picture. Skeletons are described as plain
 * data, written to bytes by the asset tool and read back, so writer and reader are tested against
 * each other. One large skeleton feeds most tests: it is animated to a chosen time, and its bones,
 * slots, hits, events and drawn corners are compared with numbers worked out by hand. The
 * remaining tests read it at another scale, cut it short, or offer files that must be refused.
 */
import { describe, expect, it } from "vitest";
import type { Curve, FileSkinEntry, Key, SkeletonFile } from "../../../tools/assets/skeleton/SkeletonFile.ts";
import { writeSkeleton } from "../../../tools/assets/skeleton/writeSkeleton.ts";
import { AnimationState } from "../animation/AnimationState.ts";
import { AnimationStateData } from "../animation/AnimationStateData.ts";
import { Skeleton } from "../Skeleton.ts";
import { SkeletonBounds } from "../SkeletonBounds.ts";
import { SkeletonRenderer } from "../SkeletonRenderer.ts";
import {
  animation,
  bone,
  file,
  follow,
  RecordingBatch,
  reach,
  read,
  readBytes,
  region,
  slot,
} from "../skeletonFileFixture.ts";

/**
 * The corners of a square of 10 by 10 around the origin, as x and y in turn.
 */
const square = [-5, -5, 5, -5, 5, 5, -5, 5];
/**
 * Two triangles cover the square, and all four corners belong to its hull.
 */
const net = {
  region: "square",
  colour: 0xffffffff,
  uvs: [0, 1, 1, 1, 1, 0, 0, 0],
  triangles: [0, 1, 2, 2, 3, 0],
  hull: 4,
};
/**
 * Each corner is held half by bone 1 and half by bone 2, with the same place in both bones' own
 * spaces. It therefore lands midway between where the two bones would put it.
 */
const shared = [0, 2, 4, 6].map((at) =>
  [1, 2].map((holder) => ({ bone: holder, x: square[at] ?? 0, y: square[at + 1] ?? 0, weight: 0.5 })),
);

const entry = (ofSlot: number, name: string, attachment: FileSkinEntry["attachment"]) => ({
  slot: ofSlot,
  name,
  attachment,
});

/** Two keys, one second apart. */
const keys = (first: number[], last: number[], curve: Curve = "linear"): Key[] => [
  { time: 0, values: first, curve },
  { time: 1, values: last },
];

/** A skeleton that uses nearly everything a file can hold. */
const everything: Partial<SkeletonFile> = {
  bones: [
    bone("root", -1),
    bone("left", 0, { x: -20, length: 10 }),
    bone("right", 0, { x: 20, length: 10, scaleX: 2 }),
    bone("aim", 0, { x: -20, y: 50 }),
    bone("copy", 0, { y: 30 }),
    bone("rider", 0, { length: 10 }),
    bone("follower", 0),
    bone("slanted", 0),
  ],
  slots: [
    slot("region", 1),
    slot("mesh", 2, { blend: 1, dark: 0x102030 }),
    slot("linked", 2, { blend: 2 }),
    slot("path", 0),
    slot("clip", 0),
    slot("clipped", 0, { blend: 3 }),
    slot("box", 0),
    slot("point", 0),
  ],
  entries: [
    region(0, "region"),
    region(0, "other"),
    entry(1, "mesh", { kind: "mesh", vertices: shared, ...net }),
    entry(2, "linked", {
      kind: "linkedMesh",
      region: "square",
      colour: 0xffffffff,
      skin: null,
      parent: "net",
      inheritDeform: true,
    }),
    entry(2, "net", { kind: "mesh", vertices: square, ...net }),
    entry(3, "path", {
      kind: "path",
      closed: false,
      constantSpeed: true,
      vertices: [0, -90, 0, -60, 0, -50, 0, -40, 0, -30, 0, -20],
      lengths: [30, 0],
    }),
    entry(4, "clip", { kind: "clip", endSlot: 5, vertices: [0, -9, 0, 9, 9, 9, 9, -9] }),
    region(5, "clipped"),
    entry(6, "box", { kind: "box", vertices: square }),
    entry(7, "point", { kind: "point", rotation: 0, x: 1, y: 2 }),
  ],
  skins: [
    { name: "winter", bones: [1], ik: [0], transforms: [0], paths: [0], entries: [region(0, "region")] },
  ],
  ik: [reach([1], 3, { name: "ik", mix: 0 })],
  transforms: [follow(4, 2, { name: "transform", order: 1 })],
  paths: [
    {
      name: "path",
      order: 2,
      bones: [5, 6],
      targetSlot: 3,
      positionMode: 1,
      spacingMode: 0,
      rotateMode: 0,
      offsetRotation: 0,
      position: 0,
      spacing: 0,
      rotateMix: 0,
      translateMix: 0,
    },
  ],
  events: [{ name: "step", int: -3, float: 0, text: "größer" }],
  animations: [
    animation("all", {
      slots: [
        {
          slot: 0,
          attachment: [{ time: 0.25, name: "other" }],
          colour: keys([0xffffffff], [0xffffff00], [0.3, 0, 0.7, 1]),
        },
        { slot: 1, twoColours: keys([0xffffffff, 0], [0, 0xffffff]) },
      ],
      bones: [
        {
          bone: 2,
          rotate: keys([0], [120]),
          translate: keys([0, 0], [0, 40], "step"),
          scale: keys([1, 1], [3, 1]),
        },
        { bone: 7, shear: keys([0, 0], [60, 0]) },
      ],
      ik: [{ constraint: 0, keys: keys([0, 0, 1, 0, 0], [1, 0, 1, 0, 1]) }],
      transforms: [{ constraint: 0, keys: keys([0, 0, 0, 0], [0, 1, 0, 0]) }],
      paths: [
        { constraint: 0, position: keys([0], [1]), spacing: keys([0], [4]), mix: keys([1, 1], [1, 1]) },
      ],
      deforms: [{ skin: 0, slot: 2, attachment: "net", keys: keys([], [0, 0, 0, 0, 0, 0, 20, 0]) }],
      drawOrder: [{ time: 0, slots: [1, 0, 2, 3, 4, 5, 6, 7] }],
      events: [{ time: 0.5, event: 0, int: -70000, float: 0.5, text: null }],
    }),
  ],
};

/**
 * Plays the animation once, without looping, up to the given time. The order matters: the time
 * moves on, then the keys are applied and events fire, and only then are the world places worked
 * out that `place` reads.
 */
function poseEverything(seconds: number) {
  const data = read(everything);
  const skeleton = new Skeleton(data);
  const state = new AnimationState(new AnimationStateData(data));
  // The three values of each event are added flat, one after another, so the list shows their
  // order as well.
  const events: unknown[] = [];
  state.addListener({
    complete() {},
    event: (_entry, { intValue, floatValue, stringValue }) => events.push(intValue, floatValue, stringValue),
  });
  state.setAnimationById(data.animations[0]?.id ?? 0, false);
  state.update(seconds);
  state.apply(skeleton);
  skeleton.updateWorldTransform();
  /** The bone's x axis and its place. */
  const place = (name: string) => {
    // An unknown bone gives zeros instead of stopping the test with an error of its own.
    const { a, c, worldX, worldY } = skeleton.findBone(name) ?? { a: 0, c: 0, worldX: 0, worldY: 0 };
    return [a, c, worldX, worldY].map((value) => Math.round(value * 10) / 10 + 0);
  };
  return { skeleton, events, place };
}

describe("a skeleton that uses nearly everything", () => {
  // The tests of this group share one pose, half way between the keys at 0 and 1, and only look at
  // it.
  const { skeleton, events, place } = poseEverything(0.5);

  it("has the pose worked out by hand after half a second", () => {
    // The bone is turned half of the way to its aim, which is above it.
    expect(place("left")).toEqual([0.7, 0.7, -20, 0]);
    // The bone is turned by 60 degrees and twice as large as at rest, where it is doubled. It has not jumped upwards
    // yet.
    expect(place("right")).toEqual([2, 3.5, 20, 0]);
    // The bone is half of the way from its own place to the bone on the right.
    expect(place("copy")).toEqual([1, 0, 10, 15]);
    // The bone is in the middle of the path and follows its direction. The next bone keeps 2 units from its tip.
    expect(place("rider")).toEqual([0, 1, 0, -45]);
    // The rider starts at -45 and is 10 long, and the spacing is half of the 4 units at the last
    // key: -45 + 10 + 2 = -33.
    expect(place("follower")).toEqual([0, 1, 0, -33]);
    // The bone is turned by 30 degrees.
    expect(place("slanted")).toEqual([0.9, 0.5, 0, 0]);
  });

  it("has the pose worked out by hand at its end", () => {
    const end = poseEverything(1);
    // The bone is stretched to five times its length, up to its aim.
    expect(end.place("left")).toEqual([0, 5, -20, 0]);
    // At 120 degrees and a scale of 2 * 3 = 6 the x axis is (6 * -0.5, 6 * 0.866), or (-3, 5.2).
    // The stepped translation has now jumped, from 0 to 40.
    expect(end.place("right")).toEqual([-3, 5.2, 20, 40]);
    // With full weight the bone sits exactly on the one on the right.
    expect(end.place("copy")).toEqual([1, 0, 20, 40]);
    // The path has ended, so the bone lies straight beyond it.
    expect(end.place("follower")).toEqual([0, 1, 0, -16]);
  });

  it("shows, tints and hits what its keys say", () => {
    // This list keeps the order of the file, whatever the drawing order says, so the first slot is
    // still the region and the second the mesh.
    const [first, second] = skeleton.slots;
    const bounds = new SkeletonBounds();
    bounds.update(skeleton);
    expect(first?.attachment?.name).toBe("other");
    // All three run between 0 and 1 and are half way. The curve of the first is symmetric, so it
    // too passes the middle at half the time.
    expect([first?.color.a, second?.color.r, second?.darkColor?.g]).toEqual(
      Array(3).fill(expect.closeTo(0.5)),
    );
    // The box reaches 5 units from the origin to each side, so x = 4 is inside and x = 6 is
    // outside.
    expect([bounds.containsPoint(4, 4)?.name, bounds.containsPoint(6, 4)]).toEqual(["box", null]);
    expect(skeleton.findSlot("point")?.attachment?.name).toBe("point");
  });

  // The number is negative and too large for two bytes, and the text has letters outside ASCII.
  // The key has no text, so the one from the event's definition must arrive. The event lies
  // exactly at the time reached, which counts as passed.
  it("fires its events as they were written", () => {
    expect(events).toEqual([-70000, 0.5, "größer"]);
  });

  it("is drawn slot by slot", () => {
    const batch = new RecordingBatch();
    new SkeletonRenderer().draw(batch, skeleton);
    // A drawn piece is reduced to its blend mode and the smallest box around its corners, in whole
    // units.
    const extent = batch.draws.map(({ blend, corners }) => {
      const [xs, ys] = [corners.map(({ x }) => x), corners.map(({ y }) => y)];
      return [blend, Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)].map((value) =>
        typeof value === "number" ? Math.round(value) + 0 : value,
      );
    });
    // The linked mesh shows that its deformation arrives: the corner at x = -5 has moved half of
    // 20, to 5. Unmoved, it would put the left edge at 6, not 14. The last picture spans -5 to 5
    // but is clipped to x of 0 and more. Path, box and point draw nothing.
    expect(extent).toEqual([
      // The mesh hangs between two bones and is now at the back.
      ["770,1", -11, 11, -13, 13],
      ["770,771", -27, -13, -7, 7],
      // One corner follows the mesh with which this one is linked.
      ["774,771", 14, 34, -20, 20],
      ["1,769", 0, 5, -5, 5],
    ]);
  });
});

it("doubles lengths, and nothing else, at twice the scale", () => {
  const [small, large] = [read(everything), read(everything, 2)];
  // Picks values of both kinds: lengths are multiplied by `scale`, while angles, factors, weights,
  // names and times are taken as read.
  const look = (
    { bones, ikConstraints, pathConstraints, defaultSkin, animations }: typeof small,
    scale: number,
  ) => ({
    bones: bones.map(({ x, y, length, scaleX, rotation }) => [
      x * scale,
      y * scale,
      length * scale,
      scaleX,
      rotation,
    ]),
    ik: ikConstraints.map(({ mix }) => mix),
    path: pathConstraints.map(({ position }) => position),
    skin: defaultSkin?.getEntries().map(({ name }) => name),
    duration: animations[0]?.duration,
  });
  // The small skeleton is doubled here and the large one was doubled while being read, so a bone
  // at x = -20 must come out at -40 both ways.
  expect(look(large, 1)).toEqual(look(small, 2));
});

// Tries each length from no bytes at all to one byte less than the whole, so the cut falls inside
// each part of the file once. It must give the same message wherever it falls.
it("reports a file that ends too early, wherever that is", () => {
  const bytes = writeSkeleton(file(everything));
  for (let length = 0; length < bytes.length; length++) {
    expect(() => readBytes(bytes.subarray(0, length))).toThrow("Error reading skeleton file.");
  }
});

// The first file ends right after its version, so it can only pass if the version is refused
// before anything more is read. `toThrow` looks for the text within the message, so the beginning
// is enough.
it.each<[string, Uint8Array | Partial<SkeletonFile>]>([
  ["Unsupported skeleton data", Uint8Array.of(1, 7, ...new TextEncoder().encode("3.8.75"))],
  ["Region not found in atlas: circle (region attachment: hand)", circle()],
])("refuses with %s", (message, source) => {
  expect(() => (source instanceof Uint8Array ? readBytes(source) : read(source))).toThrow(message);
});

/**
 * The table above calls this while the module loads, which works because function declarations are
 * hoisted.
 */
function circle(): Partial<SkeletonFile> {
  const { attachment } = region(0, "hand");
  // The check tells the type system which kind of attachment this is, so that its region can be
  // replaced below.
  if (attachment.kind !== "region") throw new Error(attachment.kind);
  return { slots: [slot("hand", 0)], entries: [entry(0, "hand", { ...attachment, region: "circle" })] };
}
