/*
 * Tests collisions at three levels: single shapes, the manager that pairs objects up by layer and
 * place, and skeleton bodies made of polygons or boxes. Most cases build small objects with
 * `makeThing`, let them collide, and read what each one recorded. Skeleton cases build their data
 * from corner lists and update the world transform before a collision shape measures it. The
 * layers and the current area belong to `CollisionManager` itself, so they are shared between
 * tests.
 */
import { beforeAll, expect, test } from "vitest";
import { Skeleton } from "../../skeletal/Skeleton.ts";
import { boxAt, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { TimelineFXAnimation } from "../animation/TimelineFXAnimation.ts";
import type { GameObject } from "../entity/GameObject.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { Point } from "../geometry/Point.ts";
import { CollisionAABB } from "./CollisionAABB.ts";
import type { CollisionCell } from "./CollisionArea.ts";
import { CollisionManager } from "./CollisionManager.ts";
import { CollisionSkeleton } from "./CollisionSkeleton.ts";
import { CollisionSkeletonAABB } from "./CollisionSkeletonAABB.ts";
import { PairSet } from "./PairSet.ts";

// Runs before the tests because `makeThing` assigns layers by name.
beforeAll(() => CollisionManager.initLayers());

/**
 * Records whom it met, in order. `answer` runs after the recording, so a test can change the world
 * in the middle of a collision and still see the meeting.
 */
class Thing extends PlainObject {
  met: GameObject[] = [];
  answer: (other: GameObject) => void = () => {};
  override onCollision(other: GameObject): boolean {
    this.met.push(other);
    this.answer(other);
    return true;
  }
}

/**
 * Gives a box a fixed size to measure, without a real effect behind it.
 */
class SizedAnimation extends TimelineFXAnimation {
  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    super(null);
  }
  override getWidth(): number {
    return this.width;
  }
  override getHeight(): number {
    return this.height;
  }
}

/**
 * The animation is set before the box is updated, since the box takes its size from it. The final
 * update gives the box real edges; until then it counts as unset.
 */
function makeThing(layer: string, x: number, y = 0, size = 10): Thing {
  const thing = new Thing(x, y);
  thing.activated = true;
  thing.animation = new SizedAnimation(size, size);
  thing.collision = new CollisionAABB(thing);
  thing.collision.setCollisionLayer(layer);
  thing.collision.update();
  return thing;
}

/**
 * Left, top, right, bottom: the expected lists read as two opposite corners.
 */
function edges(box: CollisionAABB): number[] {
  return [box.left, box.top, box.right, box.bottom];
}

test("a box has whole edges around its owner, less its shrink", () => {
  const owner = makeThing("defaultLayer", 10.5, 10.5, 11);
  const box = new CollisionAABB(owner);
  box.update();
  expect(edges(box)).toEqual([5, 5, 15, 15]);
  // A positive shrink narrows and a negative one widens: the width goes from 10 to 6, while the
  // height goes from 10 to 20.
  box.shrinkPercentX = 50;
  box.shrinkPercentY = -100;
  box.update();
  expect(edges(box)).toEqual([7, 0, 13, 20]);
  box.shrinkPercentY = 0;
  // The box now stands on the given point: its bottom is at 50 and its middle at 100. The height
  // of 22 is 11 times the scale of 2, and the width still carries the shrink of 50.
  box.fitToAnimation(new Point(100, 50), 2);
  expect(edges(box)).toEqual([94, 28, 106, 50]);

  const wide = new CollisionAABB(makeThing("defaultLayer", 0, 0, 100));
  expect(wide.isUnset()).toBe(true);
  wide.update();
  // These sizes replace the 100 of the animation, and the next update keeps them: 40 wide gives
  // -20 to 20.
  wide.centreWidthOnOwner(40);
  wide.centreHeightOnOwner(10);
  wide.update();
  expect(edges(wide)).toEqual([-20, -5, 20, 5]);
});

test("boxes touch when they overlap, not when they share an edge", () => {
  const box = makeThing("defaultLayer", 0).collision;
  // The boxes are 10 wide, so one at 9 begins at 4 and overlaps the first, which ends at 5. One at
  // 10 begins exactly at 5 and only shares the edge.
  const touches = (x: number) => box?.intersects(makeThing("defaultLayer", x).collision as CollisionAABB);
  expect([9, 10, -9, -10].map(touches)).toEqual([true, false, true, false]);
});

test("objects meet if their layers collide, unless the first one's answer removes the other", () => {
  const kart = makeThing("playerLayer", 0);
  const box = makeThing("layerPowerUp", 3);
  const far = makeThing("layerPowerUp", 30);
  const scenery = makeThing("ignoreCollisions", 3);
  // `far` fails by distance and `scenery` by its layer, though it stands where `box` does.
  CollisionManager.checkListAgainstEntity([far, scenery, box], kart);
  expect(kart.met).toEqual([box]);
  expect(box.met).toEqual([kart]);

  // The kart is told first and takes away the other's collision, so the box must not hear of this
  // meeting. The lists go on from the first check: the kart reaches two entries, the box stays at
  // one.
  kart.answer = () => {
    box.collision = null;
  };
  CollisionManager.checkListAgainstEntity([box], kart);
  expect(kart.met).toHaveLength(2);
  expect(box.met).toHaveLength(1);

  // The pair that the layers kept apart above does meet here, so this call doesn't go by the
  // layers.
  CollisionManager.checkEntityAgainstList(kart, [scenery]);
  expect(scenery.met).toEqual([kart]);
});

test("layers collide both ways, and an unknown name is refused", () => {
  const collide = (a: string, b: string) =>
    CollisionManager.doLayersCollide(CollisionManager.getLayerIndex(a), CollisionManager.getLayerIndex(b));
  expect(collide("layerPowerUp", "playerLayer") && collide("playerLayer", "layerPowerUp")).toBe(true);
  expect(collide("enemyLayer", "enemyLayer")).toBe(true);
  expect(collide("playerLayer", "playerLayer")).toBe(false);
  // Looking up an unknown name falls back to the default layer, while `setCollide` throws and
  // names the culprit.
  expect(CollisionManager.getLayerIndex("nowhere")).toBe(CollisionManager.getLayerIndex("defaultLayer"));
  expect(() => CollisionManager.setCollide("ignoreCollisions", ["nowhere"])).toThrow("nowhere");
});

test("objects that share two cells meet each other, and the projectiles near them, once", () => {
  const enemy = makeThing("enemyLayer", 0);
  const ally = makeThing("enemyLayer", 5);
  const barrel = makeThing("explosiveObject", 50);
  const shot = makeThing("playerBullet", 2);
  const theirs = makeThing("enemyBulletDestroyable", 50);
  const player = makeThing("playerLayer", 2);
  enemy.isEnemy = true;
  const cell: CollisionCell = { collidable: [enemy, ally, barrel, player] };
  // The same cell is listed twice, so each pair in it comes up twice. `visitNear` offers both
  // projectiles to any object, however far away, which leaves the choice by place and layer to the
  // manager.
  CollisionManager.area = {
    player,
    cells: [cell, cell],
    projectiles: {
      count: 2,
      beginStep() {},
      visitNear(object, visit) {
        for (const projectile of [shot, theirs]) visit(object, projectile);
      },
      checkPlayerAndEnemyBulletCollision() {},
    },
  };
  CollisionManager.update();
  // The area is static and would otherwise stay in place for later tests.
  CollisionManager.area = null;
  // `toEqual` compares objects by content, so ids are what tells two similar things apart.
  const metBy = (thing: Thing) => thing.met.map(({ uniqueId }) => uniqueId);
  expect(metBy(shot)).toEqual([enemy.uniqueId, ally.uniqueId]);
  // The order counts: the projectile comes first, then the others as the cell lists them. The
  // barrel at 50 is out of reach.
  expect(metBy(enemy)).toEqual([shot.uniqueId, ally.uniqueId, player.uniqueId]);
  expect(metBy(barrel)).toEqual([theirs.uniqueId]);
});

test("a pair is new only once, in either order, until the set is cleared", () => {
  const pairs = new PairSet();
  const addAll = (count: number) => {
    let added = 0;
    // With b starting at a, 60 gives 60 + 59 + ... + 1 = 1830 pairs. That is enough to make the
    // set grow twice from its 1024 places, at 512 and at 1024 pairs, so pairs must survive the
    // move to larger tables.
    for (let a = 0; a < count; a++) for (let b = a; b < count; b++) if (pairs.add(b, 70_000 + a)) added++;
    return added;
  };
  expect(addAll(60)).toBe(1830);
  expect(addAll(60)).toBe(0);
  // Known from a = 3 and b = 7, but given the other way round.
  expect(pairs.add(70_003, 7)).toBe(false);
  pairs.clear();
  expect(addAll(60)).toBe(1830);
});

test("a panel names the hit area under a point", () => {
  const data = makeSkeletonData({
    play: boxAt(0, 0, 10, 10),
    panel: boxAt(5, 5, 100, 100),
    hidden: boxAt(200, 200, 210, 210),
  });
  const skeleton = new Skeleton(data);
  skeleton.findSlot("hidden")?.setAttachment(null);
  // Points are looked up in the world, so 1002, 2 is 2, 2 within `play`. At 1007, 7 both areas
  // match and `play`, listed first, is the answer. 1050, 2 lies above the panel, which begins at
  // 5, and 1205, 205 falls on the slot that was emptied.
  skeleton.setPosition(1000, 0);
  skeleton.updateWorldTransform();
  const panel = new CollisionSkeleton(skeleton);
  const cases: [number, number, string][] = [
    [1002, 2, "play"],
    [1007, 7, "play"],
    [1050, 50, "panel"],
    [1050, 2, ""],
    [1205, 205, ""],
  ];
  for (const [x, y, name] of cases) expect(panel.getBoundingBoxNameAt(x, y), `${x}, ${y}`).toBe(name);
});

test("a polygon touches shapes that it crosses, contains or lies in", () => {
  const triangle = new Skeleton(makeSkeletonData({ body: [0, 0, 100, 0, 0, 100] }));
  triangle.updateWorldTransform();
  const body = new CollisionSkeleton(triangle);
  // In turn: the box crosses the left edge, lies inside, lies beyond the slanted edge but within
  // the triangle's bounds, contains the whole triangle, and is far off.
  const cases: [number, number, number, boolean][] = [
    [0, 50, 10, true],
    [20, 20, 10, true],
    [80, 80, 10, false],
    [50, 50, 400, true],
    [200, 0, 10, false],
  ];
  for (const [x, y, size, expected] of cases) {
    const box = makeThing("defaultLayer", x, y, size).collision as CollisionAABB;
    expect(body.intersects(box), `${x}, ${y}, ${size}`).toBe(expected);
    expect(box.intersects(body), `${x}, ${y}, ${size}`).toBe(expected);
    // The same box again as a polygon, so that two polygons must agree with the answers for a
    // polygon and a box.
    const square = new Skeleton(makeSkeletonData({ box: boxAt(box.left, box.top, box.right, box.bottom) }));
    square.updateWorldTransform();
    expect(new CollisionSkeleton(square).intersects(body), `${x}, ${y}, ${size}`).toBe(expected);
  }
  // Crossings come in the order of the edges, not sorted: the slanted edge is at 100 - 25 = 75,
  // then the left edge at 0.
  expect(body.getHorizontalExtent(25)?.slice(0, 2)).toEqual([75, 0]);
  expect(body.getHorizontalExtent(200)).toBeNull();
});

test("a body of several boxes remembers which were hit, and hidden boxes can't be hit", () => {
  const data = makeSkeletonData({ head: boxAt(0, -20, 10, -10), body: boxAt(0, -10, 10, 0) });
  const skeleton = new Skeleton(data);
  skeleton.setPosition(100, 100);
  skeleton.updateWorldTransform();
  const owner = makeThing("enemyLayer", 100, 100);
  // The body measures its boxes while it is built, so the skeleton must be in place by now. The
  // head then spans 80 to 90 and the body 90 to 100.
  const parts = new CollisionSkeletonAABB(skeleton, owner);
  const shot = makeThing("playerBullet", 105, 85, 4).collision as CollisionAABB;
  const names = () => parts.hitBoxes.map((box) => box.name);
  // Asked from the shot's side, yet the hit is still recorded in `parts`. The shot spans 83 to 87
  // and so reaches only the head.
  expect(shot.intersects(parts)).toBe(true);
  expect(names()).toEqual(["head"]);
  skeleton.findSlot("head")?.setAttachment(null);
  // Emptying the slot takes effect with this update. The bounds then shrink to the body alone, 90
  // to 100.
  parts.update();
  expect(parts.intersects(shot)).toBe(false);
  expect([parts.getTop(), parts.getBottom()]).toEqual([90, 100]);
});

test("a shot ends at the edge of the part that it hits", () => {
  const skeleton = new Skeleton(makeSkeletonData({ head: boxAt(0, 0, 10, 10), body: boxAt(50, 20, 60, 30) }));
  skeleton.updateWorldTransform();
  const parts = new CollisionSkeletonAABB(skeleton, makeThing("enemyLayer", 0));
  // Called for its side effect: `intersectsLine` looks only at boxes already marked as hit, and
  // this marks the body.
  parts.intersects(makeThing("playerBullet", 52, 25, 4).collision as CollisionAABB);
  // A fast shot flies through the whole part in one step.
  const [from, to] = [new Point(-20, 25), new Point(90, 25)];
  // `hit` starts at the far end because a crossing replaces it only if it is no farther from the
  // start. The line enters at 50 and leaves at 60, and the nearer one wins. Both ends of the edge
  // have x = 50, since the left side is upright.
  const [start, end, hit] = [new Point(), new Point(), new Point(to)];
  expect([parts.intersectsLine(from, to, start, end, hit), hit.x, start.x, end.x]).toEqual([
    true,
    50,
    50,
    50,
  ]);
});
