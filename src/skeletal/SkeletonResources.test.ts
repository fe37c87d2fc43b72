/*
 * Checks how shared skeleton resources are loaded, counted, freed and searched for commands. The
 * tests put small skeleton files into the asset store, build resources from their folder and look
 * at the outcome. Store and spies are global, so they are cleared after each test.
 */
import { afterEach, describe, expect, it, vi } from "vitest";
import { Debug, ReportKind } from "../platform/Debug.ts";
import { AssetStore } from "../platform/files/AssetStore.ts";
import { GameSkeleton } from "./GameSkeleton.ts";
import { skeletonHost } from "./SkeletonHost.ts";
import { SkeletonResources } from "./SkeletonResources.ts";
import { animation, store } from "./skeletonFileFixture.ts";

afterEach(() => {
  AssetStore.clear();
  vi.restoreAllMocks();
});

it("frees the pictures with the last skeleton, and loads them again for the next", () => {
  store("figure", animation("idle", {}));
  const resources = new SkeletonResources("figure/", 1);
  const [first, second] = [new GameSkeleton(null, resources), new GameSkeleton(null, resources)];
  // Kept apart, because the resources let go of their atlas when they free it, and the test still
  // has to see that its textures are gone.
  const { atlas } = resources;
  first.dispose();
  // A second `dispose` of the same skeleton mustn't count again. Otherwise the users would drop
  // from 2 to 0 and the second skeleton would lose its pictures.
  first.dispose();
  resources.dispose();
  expect([resources.atlas, atlas?.textures.length]).toEqual([atlas, 1]);
  second.dispose();
  expect([resources.atlas, atlas?.textures.length]).toEqual([null, 0]);
  const third = new GameSkeleton(null, resources);
  expect(resources.atlas?.textures).toHaveLength(1);
  expect(third.stateData.skeletonData.findAnimation("idle")).not.toBeNull();
});

it("reports a scale of 0 and goes on", () => {
  const report = vi.spyOn(Debug, "reportGameError");
  store("figure", animation("idle", {}));
  // The data is still read, since the loader replaces 0 by a tiny scale that the reader accepts.
  expect(new SkeletonResources("figure", 0).skeletonData?.animations).toHaveLength(1);
  expect(report).toHaveBeenCalledExactlyOnceWith("Scale is 0 for skeleton :figure/", ReportKind.DIALOG);
});

it.each([
  ["Images/VFX/hit", true],
  ["images/hud/WAVE", true],
  ["Images/GameObjects/kart", false],
])("skeletons in %s blend out: %s", (folder, mixOut) => {
  // Folders are compared in lower case, so "hud/WAVE" matches too.
  store(folder);
  expect(new SkeletonResources(folder, 1).skeletonData?.mixOut).toBe(mixOut);
});

describe("effects in events", () => {
  it.each<[string, Record<string, unknown> | null]>([
    [
      "skeleton,dust,wheel",
      { effectName: "dust", boneName: "wheel", drawOrderOffset: 1, loops: 1, effect: "dust 1", effectId: -1 },
    ],
    [
      "sprite,a/b,wheel,drawOrder-1,-1,45,tail",
      { drawOrderOffset: -1, loops: -1, rotation: 45, effect: "a/b 4" },
    ],
    [
      "additiveSkeleton,x,y,drawOrderx5,2,boneRotation",
      { drawOrderOffset: -5, useBoneRotation: true, effect: "x 2" },
    ],
    [
      "trailSprite,x,y,drawOrderSlot+hat,1,boneRotationFlip",
      { drawOrderSlot: "hat", useBoneRotation: true, flipWithSkeleton: true, effect: "x 5" },
    ],
    ["skeleton,dust", null],
    ["skeleton,dust,wheel,drawOrder+x", null],
    ["skeleton,trailEffect,wheel", null],
  ])("%s", (text, expected) => {
    const log = vi.spyOn(console, "error").mockImplementation(() => {});
    // Returns name and kind as one object, so "a/b 4" proves that a sprite was looked up under the
    // name "a/b".
    vi.spyOn(skeletonHost, "findEffect").mockImplementation((name, kind) => Object(`${name} ${kind}`));
    // The float 6000 marks an event that creates an effect. The 3 is replaced by the command's
    // number.
    const events = [{ time: 0, event: 0, int: 3, float: 6000, text }];
    store("figure", animation("drive", { events }), animation("more", { events }));
    const { eventCommands } = new SkeletonResources("figure", 1);
    if (expected) {
      // Both animations have the event, and each occurrence gets a number of its own.
      expect(eventCommands.keys()).toEqual([2000, 2001]);
      const { effect, ...fields } = eventCommands.get(2001) ?? {};
      expect({ ...fields, effect: String(effect) }).toMatchObject(expected);
    } else {
      expect(eventCommands.size).toBe(0);
      // A malformed command is logged once per animation, so twice. One with "trailEffect" is
      // skipped before it is parsed and logs nothing.
      expect(log.mock.calls.length).toBe(text.includes("trailEffect") ? 0 : 2);
    }
  });
});
