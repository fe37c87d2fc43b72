/*
 * Checks which kill events end a launched formation. A small map holds two possible spawners and a
 * formation tied to one of them, with made-up skeletons in place of the real assets.
 */
import { afterEach, expect, test, vi } from "vitest";
import { loadTestMap } from "../../gamemanager/map/mapFixture.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { BoneData } from "../../skeletal/BoneData.ts";
import { makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { openRange, step } from "../bullets/shotFixture.ts";
import { CustomVFX } from "../effects/CustomVFX.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { FormationAttack } from "./FormationAttack.ts";
import "../mapobjects/EnemyDamagingObject.ts";

afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a formation and its balls go with their spawner, and with no other enemy", () => {
  openRange();
  const flock = makeSkeletonData({}, { animation: 1 });
  // The formation makes one ball for each bone whose name contains "energyBall", so these two
  // bones give two balls.
  for (const index of [1, 2]) flock.bones.push(new BoneData(index, `energyBall${index}`, flock.bones[0]!));
  vi.spyOn(SharedAssets, "getSkeleton").mockReturnValue(makeResources(flock));
  const light = makeResources(makeSkeletonData({}, { energyBall9: 1 }));
  vi.spyOn(SharedAssets, "loadAdditiveVfxSkeletons").mockReturnValue(light);
  const thing = (name: string, attributes = "") => ({
    type: "GAMEOBJECT",
    name,
    position: "(1500,300,0)",
    bounds: "(-9,-9,9,9)",
    attributes,
  });
  const map = loadTestMap(
    thing("owner.damagingObject", "damage=0"),
    thing("other.damagingObject", "damage=0"),
    thing("flock.formationAttack", "spawner=owner.damagingObject"),
  );
  // The balls join the map only at the launch, so without this order there would be none to count.
  map.entityByName.get("flock.formationAttack")?.handleSwitchEventFloat(null, "activate", 1);
  const counts = ["other", "owner"].map((name) => {
    const source = map.entityByName.get(`${name}.damagingObject`);
    // Loops over a copy, because handlers may change the set. The steps afterwards let the marked
    // objects leave the map before the count.
    for (const object of [...map.gameObjects])
      if (source) object.onExternalEvent(ExternalEvent.KILL_SPAWNED, source);
    step(map, 2);
    return [...map.entities].filter(
      (entity) => entity instanceof CustomVFX || entity instanceof FormationAttack,
    ).length;
  });
  // After the event from "other", the formation and its two balls remain, which makes 3. After the
  // one from "owner", none do.
  expect(counts).toEqual([3, 0]);
});
