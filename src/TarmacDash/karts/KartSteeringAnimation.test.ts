/*
 * Tests how steering levels are chosen and which animations a kart plays to reach them. The chains
 * run on a made-up skeleton that has only names and lengths. TestKart calls the steering in each
 * step, moves the figure on and passes the end of an animation back to KartSteeringAnimation,
 * which then starts the follower. The names that begin on the way are what the tests compare.
 */
import { expect, test } from "vitest";
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { KartSteeringAnimation, steeringForCurve, steeringForKeys } from "./KartSteeringAnimation.ts";

const LEVELS = ["Low", "Soft", "Mid", "Hard", "Extreme"];
const steady = LEVELS.flatMap((level) => [`straight_left${level}`, `straight_right${level}`]);
/**
 * This pairs each level with each target, so it also makes names that the table doesn't ask for,
 * such as a change from left to hard right.
 */
const changes = steady.flatMap((from) =>
  ["Straight", ...LEVELS.flatMap((level) => [`Left${level}`, `Right${level}`])].map((to) => `${from}To${to}`),
);
const others =
  "straight jump_enter jump_loop jump_land straight_fly_enter straight_fly_idle straight_fly_exit skid";
const names = [...steady, ...changes, ...others.split(" ")];
/**
 * At 0.1 seconds an animation lasts about 6 of the 60 steps in a run, which leaves room for a
 * chain of seven. The downhill one is longer, so that a change of length shows.
 */
const seconds = { downHill_leftMid: 0.4, ...Object.fromEntries(names.map((name) => [name, 0.1])) };
const data = makeSkeletonData({}, seconds);

class TestKart extends PlainObject {
  readonly figure = new SkeletonAnimation(this, makeResources(data));
  readonly poses = new KartSteeringAnimation(this.figure);
  private readonly begun: string[] = [];

  constructor(first: string) {
    super();
    // A steady pose loops, but a change between levels has to end, or its follower would never
    // begin.
    this.figure.setAnimation(PlatformService.getAnimID(first), true, steady.includes(first) ? -1 : 1);
  }

  /** Drives on for a second, and returns the names of the animations that begin. */
  run(act: (poses: KartSteeringAnimation) => void): string[] {
    // Each run reports only its own animations, so a "skid" set between two runs doesn't appear.
    this.begun.length = 0;
    for (let step = 0; step < 60; step++) {
      act(this.poses);
      this.figure.updateFrame();
    }
    return this.begun;
  }

  override onAnimationSwitched(_previous: number, next: number): void {
    // The first animation is set before the fields exist.
    this.begun?.push(PlatformService.getAnimName(next) ?? "");
  }

  override onAnimationComplete(): void {
    this.poses.onAnimationComplete();
  }
}

// The limits aren't alike: 10 and 20 already belong to the next level, while 30 still gives 3.
test.each([
  [0, 0],
  [-0.5, -1],
  [9.9, 1],
  [10, 2],
  [20, 3],
  [30, 3],
  [-50, -4],
  [50.5, 5],
])("a rival on a curve of %d steers at level %d", (curve, level) => {
  expect(steeringForCurve(curve)).toBe(level);
});

test.each([
  { left: true, right: false, curve: 0, level: -1 },
  { left: true, right: false, curve: -40, level: -4 },
  { left: true, right: false, curve: 40, level: -1 },
  { left: false, right: true, curve: 25, level: 3 },
  { left: false, right: true, curve: -60, level: 1 },
  { left: true, right: true, curve: 40, level: 0 },
  { left: false, right: false, curve: 40, level: 0 },
])("the player steers harder with the bend than against it: $left $right $curve", (keys) => {
  expect(steeringForKeys(keys.left, keys.right, keys.curve)).toBe(keys.level);
});

// A change is never cut short, so the last case first arrives at Hard and only then turns back to
// Mid. From straight on there is no change to play, and Low begins at once.
test.each([
  { from: "straight", to: -3, by: ["Low", "LowToLeftSoft", "Soft", "SoftToLeftMid", "Mid"] },
  { from: "straight_leftMid", to: 0, by: ["MidToLeftSoft", "Soft", "SoftToLeftLow", "Low", "LowToStraight"] },
  { from: "straight_leftExtreme", to: -4, by: ["ExtremeToLeftHard", "Hard"] },
  { from: "straight_leftMidToLeftHard", to: -3, by: ["Hard", "HardToLeftMid", "Mid"] },
])("from $from to level $to, a kart steers one level at a time", ({ from, to, by }) => {
  const kart = new TestKart(from);
  const begun = kart.run((poses) => poses.steerAnimationTransition(to));
  expect(begun).toEqual([...by.map((name) => `straight_left${name}`), ...(to === 0 ? ["straight"] : [])]);
});

test("a kart that changes sides steers straight on in between", () => {
  const begun = new TestKart("straight_leftSoft").run((poses) => poses.steerAnimationTransition(2));
  expect(begun).toEqual([
    "straight_leftSoftToLeftLow",
    "straight_leftLow",
    "straight_leftLowToStraight",
    "straight",
    "straight_rightLow",
    "straight_rightLowToRightSoft",
    "straight_rightSoft",
  ]);
});

test("a kart that was hit in the air flies on, lands and steers again", () => {
  const kart = new TestKart("straight");
  expect(kart.run((poses) => poses.showInAir(false, true))).toEqual([
    "straight_fly_enter",
    "straight_fly_idle",
  ]);
  kart.poses.playOnce(PlatformService.getAnimID("skid"));
  // Nothing happens until the skid has ended and "straight" follows. That is a driving animation,
  // so the next call sends the kart back into the air.
  const afterHit = kart.run((poses) => poses.showInAir(false, false));
  expect(afterHit).toEqual(["straight", "jump_enter", "jump_loop"]);
  const landed = kart.run((poses) => poses.showOnGround(1));
  expect(landed).toEqual(["jump_land", "straight", "straight_rightLow"]);
});

test("a downhill animation is replaced by the flat one at the same point of its length", () => {
  const { figure, poses } = new TestKart("downHill_leftMid");
  figure.gameSkeleton.setAnimationTime(0.3);
  poses.replaceDownhillAnimation();
  expect(PlatformService.getAnimName(figure.currentAnimation)).toBe("straight_leftMid");
  // 0.3 of 0.4 seconds is three quarters of the length, and three quarters of 0.1 is 0.075.
  expect(figure.gameSkeleton.getAnimationTime()).toBeCloseTo(0.075);
});
