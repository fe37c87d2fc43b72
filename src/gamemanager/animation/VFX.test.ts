/*
 * Follows effects from their start to the message that their caller gets at the end. A `Kart`
 * notes the effects that have ended, and a `Road` stands for a stretch of road with simple
 * perspective. Effects on the road are moved on by `VFX.updateEffects`, while the one in a level
 * map is stepped and removed like the map's other objects. The tests also cover the limits of the
 * shared pool, the commands in animation events and the parsing of effect descriptions.
 */
import { beforeEach, expect, test } from "vitest";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { SkeletonEventData } from "../../skeletal/animation/SkeletonEventData.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { Color } from "../../skeletal/Color.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { cameraView } from "../camera/cameraView.ts";
import type { Entity } from "../entity/Entity.ts";
import { type EntityWorld, level } from "../entity/EntityWorld.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import type { Point } from "../geometry/Point.ts";
import { SkeletonAnimation } from "./SkeletonAnimation.ts";
import type { Stage } from "./Stage.ts";
import { VFX } from "./VFX.ts";
import { VFXData } from "./VFXData.ts";

class Kart extends PlainObject {
  segment: Stage | null = null;
  override get stage(): Stage | null {
    // Without a segment, the kart is on the stage that plain objects have, which the level map
    // test relies on.
    return this.segment ?? super.stage;
  }
  ended: Entity[] = [];
  override onVFXComplete(effect: Entity): void {
    this.ended.push(effect);
  }
}

class Road implements Stage {
  visible = true;
  isVisible(): boolean {
    return this.visible;
  }
  isPassed(): boolean {
    // A hidden road also counts as passed. Endless effects ask only for this, so one switch covers
    // them and the short ones.
    return !this.visible;
  }
  lookAt({ z }: Readonly<Point>) {
    return { effectWidth: 10000 / z, visibility: 1 };
  }
  projectToScreen(point: Point): void {
    point.setXY(640 + point.x / point.z, 360 - point.y / point.z);
  }
}

const BURST = PlatformService.getAnimID("burst");
let road: Road;
let kart: Kart;

beforeEach(() => {
  // The box is 100 wide, as wide as the road makes effects at the kart's depth: 10000 / 100.
  // Effects there get scale 1.
  const data = makeSkeletonData({ boundingbox: boxAt(-50, -50, 50, 50) }, { burst: 0.1, shield: 1 });
  VFX.skeletonResources = makeResources(data);
  // Tests leave effects playing, and the counts of twenty below hold only if each test starts with
  // a full pool.
  VFX.initVFXPool();
  level.current = null;
  road = new Road();
  kart = new Kart();
  kart.segment = road;
  kart.position.setXYZ(0, 0, 100);
  kart.animation = new SkeletonAnimation(kart, makeResources(makeSkeletonData({})));
});

function drawn(effect: VFX | null): number[] {
  const skeleton = effect?.gameSkeleton?.skeleton;
  return [skeleton?.x ?? 0, skeleton?.y ?? 0, skeleton?.getRootBone()?.scaleX ?? 0];
}

test("an effect on the road has the size that fits its depth, and ends once", () => {
  const effect = VFX.createVFX(BURST, { x: 1000, y: 2000 }, { caller: kart });
  // At depth 100 the place is drawn at 640 + 1000 / 100 = 650 and 360 - 2000 / 100 = 340.
  expect(drawn(effect)).toEqual([650, 340, 1]);
  // The steps go on after the short animation is over, so a second report to the kart would show
  // up.
  for (let step = 0; step < 20; step++) VFX.updateEffects();
  expect(kart.ended).toEqual([effect]);
});

function rootBone(): Bone {
  return kart.gameSkeleton?.skeleton.getRootBone() as Bone;
}

test("an effect at a bone follows its kart along the road until the camera has passed", () => {
  const next = new Road();
  const effect = VFX.createVFX(VFX.SHIELD, rootBone(), { caller: kart, loopCount: -1, keepsSize: true });
  kart.gameSkeleton?.skeleton.setPosition(300, 400);
  // The effect follows the bone's world position, which is out of date until the transforms are
  // worked out again.
  kart.gameSkeleton?.skeleton.updateWorldTransform();
  kart.segment = next;
  VFX.updateEffects();
  expect(effect?.stage).toBe(next);
  // The bone's place is taken as it is, without the road's perspective.
  expect(drawn(effect)).toEqual([300, 400, 1]);
  next.visible = false;
  VFX.updateEffects();
  expect(kart.ended).toEqual([effect]);
});

test("an effect stays behind when its kart vanishes, even if the kart comes back elsewhere", () => {
  const effect = VFX.createVFX(VFX.SHIELD, rootBone(), { caller: kart, loopCount: -1, keepsSize: true });
  kart.setRemove(true);
  // This step, taken while the kart is gone, cuts the effect loose for good. Without it the effect
  // would never notice the absence.
  VFX.updateEffects();
  kart.setRemove(false);
  kart.gameSkeleton?.skeleton.setPosition(300, 400);
  kart.gameSkeleton?.skeleton.updateWorldTransform();
  VFX.updateEffects();
  expect(drawn(effect)).toEqual([0, 0, 1]);
});

test("an effect in a level map joins the map's objects, and returns to the pool at its end", () => {
  const objects: Entity[] = [];
  const world: Partial<EntityWorld> = {
    addEntity: (entity) => objects.push(entity),
    disturb() {},
  };
  level.current = world as EntityWorld;
  const plane = new Kart(5000, 100);
  const settings = { caller: plane, scale: 2, rotation: 90 };
  // The view spans 4500 to 5780, so the plane at 5000 is in sight.
  cameraView.rect.setBounds(4500, 0, 1280, 720);
  const effect = VFX.createVFX(BURST, plane.position, settings);
  expect(objects).toEqual([effect]);
  expect(drawn(effect)).toEqual([5000, 100, 2]);

  // The view now ends at 1280. Even with the reach of 150 that effects get, 5000 is too far away
  // for a short one.
  cameraView.rect.setBounds(0, 0, 1280, 720);
  expect(VFX.createVFX(BURST, plane.position, settings)).toBeNull();
  // An endless effect is made all the same, because the camera can come back to any place in a
  // level map.
  expect(VFX.createVFX(VFX.SHIELD, plane.position, { caller: plane, loopCount: -1 })).not.toBeNull();
  for (let step = 0; step < 20 && !effect?.shouldRemove(); step++) effect?.updateEntity();
  effect?.removeEntity();
  expect(plane.ended).toEqual([effect]);
});

test("there are at most twenty effects, and none out of sight", () => {
  const make = () => VFX.createVFX(VFX.SHIELD, { x: 0, y: 0 }, { caller: kart, loopCount: -1 });
  road.visible = false;
  expect(make()).toBeNull();
  road.visible = true;
  const effects = Array.from({ length: 21 }, make);
  // Twenty different effects and one null make 21 different values. An effect handed out twice
  // would lower the count.
  expect(new Set(effects).size).toBe(21);
  expect(effects[20]).toBeNull();
  effects[0]?.removeVFX();
  // Removal takes effect in this step. The effect is then the only free one, so the next call has
  // to return it.
  VFX.updateEffects();
  expect(make()).toBe(effects[0]);
});

test("an animation has one effect of a name at a bone, and can stop it", () => {
  const commands = kart.gameSkeleton?.resources?.eventCommands;
  const spawn = SkeletonEventData.parseSpawnVfx(["skeleton", "burst", "root"], "kart", "drive");
  if (!spawn) throw new Error("no command");
  commands?.put(2000, spawn);
  commands?.put(2001, SkeletonEventData.parseStopVfx(["", "burst", "root"]));
  const fire = (int: number) => kart.onAnimationEvent({ float: 0, int, text: "" });
  fire(2000);
  // The second event ends the burst that the first one started, instead of playing two at the same
  // bone.
  fire(2000);
  VFX.updateEffects();
  expect(kart.ended).toHaveLength(1);
  fire(2001);
  VFX.updateEffects();
  expect(kart.ended).toHaveLength(2);
  // Nothing is left to stop, so the kart mustn't hear of an end again.
  fire(2001);
  VFX.updateEffects();
  expect(kart.ended).toHaveLength(2);
});

test("an animation doesn't restart an endless effect that still plays", () => {
  const commands = kart.gameSkeleton?.resources?.eventCommands;
  const parse = (...fields: string[]) => {
    const command = SkeletonEventData.parseSpawnVfx(["skeleton", ...fields], "kart", "drive");
    if (!command) throw new Error("no command");
    return command;
  };
  commands?.put(2000, parse("burst", "root"));
  // The last field is the loop count: -1 makes the shield endless, and so exempt from the restart
  // that a burst gets.
  commands?.put(2001, parse("shield", "root", "drawOrder+1", "-1"));
  commands?.put(2002, SkeletonEventData.parseStopVfx(["", "shield", "root"]));
  const fire = (int: number) => {
    kart.onAnimationEvent({ float: 0, int, text: "" });
    // Effects are kept under their name and their bone. The burst therefore leaves this entry
    // empty.
    return kart.spawnedEffects.get("shield/root");
  };
  expect(fire(2000)).toBeNull();
  const shield = fire(2001);
  expect(shield).not.toBeNull();
  expect(fire(2001)).toBe(shield);
  fire(2002);
  // A stopped shield no longer counts as playing, even before the next step has run.
  expect(fire(2001)).not.toBe(shield);
});

test("a tint stays with its effect, and isn't passed on through the pool", () => {
  // Leaves the key out when there is no tint, rather than passing it as undefined.
  const make = (tint?: Color) =>
    VFX.createVFX(BURST, { x: 0, y: 0 }, { caller: kart, ...(tint && { tint }) });
  const tint = new Color(1, 0.5, 0, 0.5);
  const tinted = make(tint);
  VFX.updateEffects();
  expect(tinted?.gameSkeleton?.skeleton.color).toEqual(tint);
  // Takes the other 19 effects. The pool hands out the one that has been free longest, so
  // otherwise the last call would get an effect that never had a tint.
  for (let others = 1; others < 20; others++) make();
  tinted?.removeVFX();
  VFX.updateEffects();
  expect(make()?.gameSkeleton?.skeleton.color).toEqual(new Color());
});

test.each([
  [null, null],
  ["---", null],
  ["burst", { skeletonNormalVFX: BURST, skeletonAdditiveVFX: 0 }],
  ["skeleton/burst", { skeletonNormalVFX: BURST }],
  ["additiveSkeleton/burst", { skeletonNormalVFX: 0, skeletonAdditiveVFX: BURST }],
  ["trailSprite/trail", { trailState: 1 }],
  ["trailSprite/arms", { trailState: 0 }],
  ["sprite/dust", { spriteName: "dust", timelineFX: null, trailState: -999 }],
])("the description %s gives the right kind of effect", (text, data) => {
  // A bare name gets the default kind passed here. Only the listed fields are compared, and null
  // is compared as it is.
  expect(VFXData.parse(text, EffectKind.SKELETON_NORMAL)).toEqual(data && expect.objectContaining(data));
});

test("an effect at a place moves with its caller only if it is told to", () => {
  const effects = [false, true].map((moveWithEntity) =>
    VFX.createVFX(VFX.SHIELD, kart.position, { caller: kart, loopCount: -1, moveWithEntity }),
  );
  // Changes the very object that was passed as the place. The first effect must have its own copy
  // of the numbers to stay at 0.
  kart.position.x = 1000;
  VFX.updateEffects();
  expect(effects.map((effect) => effect?.position.x)).toEqual([0, 1000]);
});
