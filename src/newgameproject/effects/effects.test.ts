/*
 * Tests effects on a small map that is advanced step by step, with skeletons, images and sounds
 * replaced by simple fixtures. The numbers of steps matter, because timers count steps, at 60 per
 * second. Pools, layers and other statics are shared between the tests, so they are cleared after
 * each one.
 */
import { afterEach, expect, test, vi } from "vitest";
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { Debug } from "../../platform/Debug.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { EffectKind, skeletonHost } from "../../skeletal/SkeletonHost.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { animation, store } from "../../skeletal/skeletonFileFixture.ts";
import { makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { join, openRange, step, Target } from "../bullets/shotFixture.ts";
import { AdditiveObjectManager } from "./AdditiveObjectManager.ts";
import { AdditiveVFX } from "./AdditiveVFX.ts";
import { BubbleGenerator } from "./BubbleGenerator.ts";
import { ChainLightiningManager } from "./ChainLightiningManager.ts";
import { CustomVFX } from "./CustomVFX.ts";
import { FireVFX } from "./FireVFX.ts";
import { HitFlash } from "./HitFlash.ts";
import "./ParticleFX.ts";

afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

// The horn is at 1200, so the bolt goes to the enemies at 1300, 1500 and 1700 in turn, which are
// the indexes 1, 0 and 3. After three strikes the chain ends, and the one at 1900 stays unhurt.
test("lightning jumps from enemy to enemy and strikes each only once", () => {
  const map = openRange();
  const enemies = [1500, 1300, 1900, 1700].map((x) => join(map, new Target(x, 300, "enemyLayer")));
  for (const enemy of enemies) enemy.enemy = enemy;
  const horn = new PlainObject(1200, 300);
  horn.damage = 7;
  const lightning = new ChainLightiningManager(horn, {
    lightningImpact: "---",
    lightningAnim: "thunder",
    lightningBoltTime: 0.5,
    nextBoltTime: 0.1,
    maxBounces: 3,
  });
  const hits = () => enemies.map((enemy) => enemy.hits.length);
  const wait = (steps: number) => {
    for (let done = 0; done < steps; done++) {
      step(map);
      lightning.update();
    }
  };
  step(map);
  lightning.start();
  lightning.start();
  // The first strike lands at once, and the second call to start changes nothing while the chain
  // runs.
  expect(hits()).toEqual([0, 1, 0, 0]);
  // Jumps follow each other after 0.1 seconds, or 6 steps, so the third strike comes after about
  // 12. Its bolt lasts 30 steps more, so it is still there after 40.
  wait(40);
  expect(hits()).toEqual([1, 1, 0, 1]);
  expect(enemies[0]?.hits).toEqual([7]);
  // The last bolt is still visible.
  lightning.start();
  expect(hits()).toEqual([1, 1, 0, 1]);
  wait(20);
  lightning.start();
  // Once the last bolt is gone, a new chain may begin, and it hits the nearest enemy a second
  // time.
  expect(hits()).toEqual([1, 2, 0, 1]);
});

test.each([
  { soundLooping: "false", heard: ["once", "once"] },
  { soundLooping: "true", heard: ["on and on"] },
])("an effect with a chime in its animation plays it $heard", ({ soundLooping, heard }) => {
  const map = openRange();
  // The event lies at the very start of an animation of one second, so each new round meets it
  // again.
  const chime = { time: 0, event: 0, int: 555, float: 0, text: "bell" };
  const round = [{ bone: 0, rotate: [{ time: 1, values: [0] }] }];
  store("figure", animation("glitter", { bones: round, events: [chime] }));
  const started: string[] = [];
  const stopSound = vi.fn();
  skeletonHost.sounds = {
    registerSound() {},
    playSoundIfAudible: (_sound, _volume, loops) => started.push(loops ? "on and on" : "once"),
    isPlaying: () => true,
    stopSound,
    getSound: () => null,
  };
  vi.spyOn(SharedAssets, "loadAdditiveVfxSkeletons").mockReturnValue(new SkeletonResources("figure", 1));
  const record = new EntityMapInfo();
  record.position.setXY(1500, 300);
  for (const [name, value] of Object.entries({ animationName: "glitter", damage: "0", soundLooping }))
    record.attributes.put(name, value);
  const glitter = new CustomVFX(record);
  map.addEntity(glitter);
  // These 100 steps reach into the second round. A sound that doesn't loop is therefore started
  // twice, but a looping one only once.
  step(map, 100);
  expect(started).toEqual(heard);
  glitter.handleSwitchEventFloat(null, "activate", 0);
  expect(stopSound).toHaveBeenCalledOnce();
  // Restoring mocks doesn't undo a plain assignment, so the sounds have to be taken out by hand.
  skeletonHost.sounds = null;
});

test("only ten fires burn at a time, and a fire that was put out can be used again", () => {
  const map = openRange();
  // The caller is declared below, which works because this function reads it only when it is
  // called.
  const light = () => FireVFX.createFireVFX(FireVFX.FIRE_BIG, { x: 1500, y: 300 }, { caller, loopCount: -1 });
  const caller = join(map, new Target(1500, 300, "enemyLayer"));
  const fires = Array.from({ length: 11 }, light);
  expect(fires.map((fire) => fire !== null)).toEqual([...Array(10).fill(true), false]);
  fires[0]?.removeVFX();
  // The step lets the map drop the removed fire, so that it can be used again.
  step(map);
  expect(light()).toBe(fires[0]);
});

test("a map without layers for effects gets one below and one above the player", () => {
  openRange();
  expect(AdditiveObjectManager.managers.map(({ drawOrder }) => drawOrder)).toEqual([-1, 1]);
  // Empties the shared array in place, so that only the layers made below are in it.
  AdditiveObjectManager.managers.length = 0;
  const layers = [5, 20, 9, 9].map((depth) => {
    const record = new EntityMapInfo();
    record.position.z = depth;
    return new AdditiveObjectManager(record);
  });
  const [first, last, second, third] = layers;
  // Layers sort themselves by depth as they are made: 5, 9, 9, 20. Those of equal depth keep the
  // order in which they were made. FireVFX needs this order to choose a layer.
  expect(AdditiveObjectManager.managers).toEqual([first, second, third, last]);
});

test("the last bubbles still rise after their owner is gone", () => {
  const map = openRange();
  vi.spyOn(SharedAssets, "getImage").mockReturnValue(null);
  const whale = join(map, new Target(1500, 100, "enemyLayer"));
  const bubbles = new BubbleGenerator(new EntityMapInfo(), whale);
  bubbles.position.setXY(1500, 100);
  map.addEntity(bubbles);
  step(map, 100);
  whale.setRemove(true);
  step(map, 10);
  // Ten steps after the whale is gone, the generator is still on the map. It leaves it only later,
  // within the next 400 steps.
  expect([...map.entities].includes(bubbles)).toBe(true);
  step(map, 400);
  expect([...map.entities].includes(bubbles)).toBe(false);
});

test("light replaces clouds of particles, and an unknown name is logged once", () => {
  const map = openRange();
  const caller = join(map, new Target(1500, 300, "enemyLayer"));
  // Returning null is enough here, since only the animation asked for is checked.
  const shown = vi.spyOn(AdditiveVFX, "createAdditiveVFX").mockReturnValue(null);
  const notes = vi.spyOn(console, "warn").mockReturnValue();
  Debug.tellsMissing = true;
  for (const name of ["waterExplosion/big", "air/enemyChaserImpact", "unheard", "unheard"]) {
    const cloud = VFXData.parse(`timelineFX/${name}`, EffectKind.SKELETON_NORMAL);
    if (cloud) VFXData.createVFX(cloud, caller.position, { caller });
  }
  Debug.tellsMissing = false;
  const names = shown.mock.calls.map(([animation]) => PlatformService.getAnimName(animation));
  // The first name contains both "waterExplosion" and "big", and the earlier word in the table
  // wins. The unknown name gets the small blast both times.
  expect(names).toEqual(["splash_big", "blast_small", "blast_small", "blast_small"]);
  // The second "unheard" is answered from the stored animations, before the warning is reached.
  expect(notes.mock.calls).toEqual([[expect.stringContaining("unheard")]]);
});

test("a cloud outlasts its owner, unless it would never end", () => {
  const light = makeResources(makeSkeletonData({}, { blast_small: 1 }));
  vi.spyOn(SharedAssets, "loadAdditiveVfxSkeletons").mockReturnValue(light);
  const owner = join(openRange(), new Target(1500, 300, "enemyLayer"));
  // A loop count of 1 marks the effect as a cloud, which may finish without its owner. With -1 it
  // isn't marked, so it goes with its owner.
  const clouds = [1, -1].map((loopCount) => {
    const cloud = VFXData.getVFX("air/small", EffectKind.TIMELINE_FX);
    const effect = VFXData.createVFX(cloud, owner.position, { caller: owner, loopCount });
    if (effect) owner.spawnedEffects.put(String(loopCount), effect);
    return effect;
  });
  owner.removeEntity();
  expect(clouds.map((cloud) => cloud?.shouldRemove())).toEqual([false, true]);
});

// This object has no patches, so its whole tint changes. A flash of 3 steps and a pause of 18 take
// about 21 steps, which makes some 28 flashes in 600 steps. The limit of 30 is three per second
// for ten seconds.
test("a figure under steady fire turns red no more than three times per second", () => {
  const flash = new HitFlash(new PlainObject());
  const usual = { r: 1, g: 1, b: 1, a: 1 };
  let flashes = 0;
  let last = 1;
  for (let step = 0; step < 600; step++) {
    flash.start(null);
    const { g } = flash.getTint(usual);
    // Green drops from nearly 1 to 0.4 at a new flash and then rises slowly, so only a sudden fall
    // counts.
    if (g < last - 0.3) flashes++;
    last = g;
    flash.update();
  }
  expect(flashes).toBeGreaterThan(20);
  expect(flashes).toBeLessThanOrEqual(30);
});
