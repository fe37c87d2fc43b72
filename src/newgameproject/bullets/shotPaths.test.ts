/*
 * Fires shots on a small map and checks their paths, hits, effects and ends step by step. Most
 * tests describe a Flight, which fly turns into a map, a target and one shot that it yields after
 * each step; track, life and wayX reduce this to observed values, a number of steps and distances
 * along x. The beam tests open their own map instead and drive the laser directly. Heights grow
 * downwards throughout, so a smaller y is higher up.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { VFX } from "../../gamemanager/animation/VFX.ts";
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { Skeleton } from "../../skeletal/Skeleton.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { AdditiveVFX } from "../effects/AdditiveVFX.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import "./allBullets.ts";
import type { Bullet } from "./Bullet.ts";
import { BulletData } from "./BulletData.ts";
import { BulletKind } from "./BulletKind.ts";
import { CustomBulletManager } from "./CustomBulletManager.ts";
import type { ReturningShot } from "./enemybullets/ReturningShot.ts";
import type { HammerBullet } from "./playerbullets/HammerBullet.ts";
import { Laser, lasers } from "./playerbullets/Laser.ts";
import { Side } from "./Side.ts";
import { join, Marker, openRange, setPlayer, step, Target, wall } from "./shotFixture.ts";
import type { ShotName } from "./shotNames.ts";
import { readTrails } from "./trails/BulletTrailMetaData.ts";
import { BulletTrailPool } from "./trails/BulletTrailPool.ts";

// Maps, players and pools live in shared state, so each test starts by dropping what the last one
// left behind. A constant random number makes the expected paths exact.
beforeEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
  PlatformService.replaceRandom(() => 0.5);
});

type Place = readonly [x: number, y: number];

/**
 * Only the shot's name is required. Without the rest, it is an enemy's shot that flies to the
 * right from (1300, 300), with no target and no walls.
 */
interface Flight {
  readonly shot: ShotName;
  readonly side?: number;
  readonly from?: Place;
  /** Where the target is. */
  readonly prey?: Place;
  /** The part of a shot's damage that the target takes. */
  readonly harm?: number;
  /** How far the screen moves the target in each step. */
  readonly climb?: number;
  readonly walls?: readonly Record<string, string>[];
  readonly record?: Partial<BulletData>;
}

/** Fires a shot to the right, and yields it after each step. */
function* fly(way: Flight) {
  const {
    shot: name,
    side = Side.ENEMY,
    from = [1300, 300],
    prey,
    harm = 1,
    climb = 0,
    walls = [],
    record,
  } = way;
  const map = openRange(...walls);
  const isOurs = side === Side.PLAYER;
  // The target stands on the layer opposite to the shot's side. With 1000 hit points, it isn't
  // used up by the first hit.
  const target = prey && join(map, new Target(...prey, isOurs ? "enemyLayer" : "playerLayer", 1000));
  if (target) target.damageMultiplier = harm;
  if (target && !isOurs) setPlayer(target, climb);
  // Lets the map take one step before the shot exists, so the first yield shows the shot after its
  // own first step.
  step(map);
  const kind = BulletKind.find(name, side);
  kind.fillPool();
  const data = new BulletData();
  [data.positionX, data.positionY] = from;
  // The record is assigned last, so a test can replace the direction and also the start position.
  Object.assign(data, { velocityX: 1, isPlayerBullet: isOurs, ...record });
  const shot = kind.generateBullet(data) as Bullet;
  // The limit of 600 steps ends flights that would never stop. The step in which the shot is
  // removed is still yielded, so it counts towards its life.
  for (let count = 0; count < 600 && !shot.shouldRemove(); count++) {
    if (target) target.position.y += climb;
    step(map);
    yield shot;
  }
}

/** Returns the damage of each hit on the player. */
const getHits = () => (PlayerQuery.current?.getMainPlayer() as unknown as Target | null)?.hits;
/**
 * Hides the errors of binary fractions: 0.2 + 0.2 + 0.2 becomes 0.6 again.
 */
const round = (value: number) => Math.round(value * 100) / 100;
/** Returns what `look` sees of the shot after each of the first steps. */
const track = <T>(flight: Flight, steps: number, look: (shot: Bullet) => T): T[] => {
  const seen: T[] = [];
  for (const shot of fly(flight)) {
    seen.push(look(shot));
    // Stops right after the wanted look, before fly takes another step. If the shot ends sooner,
    // the list is shorter than asked for.
    if (seen.length === steps) break;
  }
  return seen;
};
const life = (flight: Flight) => [...fly(flight)].length;
const wayX = (flight: Flight, steps: number) => {
  // The start is put in front, so that the first step has a distance too. Places of 1300, 1310 and
  // 1320 give the steps 10 and 10.
  const places = [(flight.from ?? [1300])[0], ...track(flight, steps, ({ position }) => position.x)];
  return places.slice(1).map((x, index) => round(x - places[index]!));
};

const homing: Flight = { shot: "HomingBullet", side: Side.PLAYER, prey: [1500, 600] };
const chaser = { chasingTimer: 0, isChaser: true, movementSpeed: 4 } as const;

/**
 * Columns: name, flight, the first step in which the shot turns, and the share of the remaining angle that it turns
 * then.
 */
test.each([
  ["a homing missile", homing, 4, 0.2],
  ["a critical one", { ...homing, record: { isCritical: true } }, 2, 0.3],
  ["a spawner's chaser", { shot: "CustomBullet", prey: [1500, 600], record: chaser }, 19, 0.03],
  ["a chaser", { shot: "ChaserBullet", prey: [1500, 600], record: chaser }, 19, 0.03],
  ["a boss's missile", { shot: "AriesBossBullet", prey: [1500, 600] }, 20, 0.1],
] satisfies [string, Flight, number, number][])("%s turns towards its target", (_, hunt, first, part) => {
  // A shot that flies to the right has a rotation of 180, so any other value means that it has
  // begun to turn.
  const ways = track(hunt, first, ({ rotation, position: { x, y } }) => ({ rotation, x, y }));
  // findIndex counts from 0 and returns -1 if the shot never turned. Adding 1 gives the number of
  // the step, or 0, which fails.
  expect(ways.findIndex(({ rotation }) => Math.abs(rotation - 180) > 1e-6) + 1).toBe(first);
  const { rotation, x, y } = ways[first - 1]!;
  // This is the angle still to turn before the shot faces (1500, 600). Seen from (1300, 300), the
  // arc tangent gives about 123.7 degrees and leaves 56.3, of which a share of 0.2 would be about
  // 11.3 degrees.
  const missing = 180 - (Math.atan2(600 - y, x - 1500) * 180) / Math.PI;
  expect((180 - rotation) / missing).toBeCloseTo(part, 5);
});

test("a homing missile ends at the first target, even if that takes little damage", () => {
  expect(life({ ...homing, harm: 0.25 })).toBe(life(homing));
});

test("a chaser leaves its muzzle at 10 units per step, then flies at its own speed", () => {
  const speeds = wayX({ shot: "ChaserBullet", record: chaser }, 20);
  // Indexes 17 and 18 are the 18th and 19th steps. The speed changes in the same step in which the
  // chasers of the table above first turn.
  expect([speeds[0], speeds[17], speeds[18]]).toEqual([10, 10, 4]);
});

test("a shot that is in the air when the flight ends returns its ribbons", () => {
  vi.spyOn(SharedAssets, "getImage").mockReturnValue(null);
  const giveBack = vi.spyOn(BulletTrailPool, "reclaimObject");
  // track breaks off after one step, so the shot still holds its ribbons when the statics are
  // cleared below.
  track({ shot: "RifleBullet", record: { trails: readTrails("nose-tail,trail1", null) } }, 1, () => null);
  expect(giveBack).not.toHaveBeenCalled();
  deallocateStatics();
  expect(giveBack).toHaveBeenCalledTimes(2);
});

test("a missile with a belly keeps it down when it turns round", () => {
  const record = { ...chaser, useFlipY: true };
  const ways = track(
    { shot: "CustomBullet", prey: [1000, 300], record },
    300,
    ({ velocity, isUpsideDown }) => [velocity.x > 0, isUpsideDown],
  );
  // The target is on the left, so the missile starts to the right and has to turn round. An
  // unturned picture looks to the left; hence it is upside down only while it flies to the right.
  expect([ways[0], ways.at(-1)]).toEqual([
    [true, true],
    [false, false],
  ]);
});

test.each([true, false])("homing shots chase a missile only if it can be shot down: %s", (isDestroyable) => {
  const record = { ...chaser, isDestroyable };
  expect(track({ shot: "CustomBullet", record }, 1, ({ targetable }) => targetable)).toEqual([isDestroyable]);
});

// The speeds grow by the same amount in each step: 0.2 for the enemy's two kinds and 0.8 for the
// player's.
test.each([
  ["CustomBullet", Side.ENEMY, [0.2, 0.4, 0.6]],
  ["HelicopterBombBullet", Side.ENEMY, [0.2, 0.4, 0.6]],
  ["PlayerCustomBullet", Side.PLAYER, [0.8, 1.6, 2.4]],
] satisfies [ShotName, number, number[]][])("%s falls faster and faster", (shot, side, speeds) => {
  const record = { applyGravity: true, movementSpeed: 4 };
  expect(track({ shot, side, record }, 3, ({ velocity }) => round(velocity.y))).toEqual(speeds);
});

test("a shotgun's blast doesn't reach through a wall", () => {
  const blast: Flight = { shot: "ShotGunBullet", side: Side.PLAYER };
  expect(life(blast)).toBeGreaterThan(1);
  // The wall begins at x 1380, 80 units in front of the muzzle. A life of 1 means that the cone
  // ends in its first step.
  expect(life({ ...blast, walls: [wall(1380, 0, 100, 700)] })).toBe(1);
});

test("walls and the edge of the screen end a missile, unless the boss of type 346 fired it", () => {
  const missile: Flight = { shot: "ChaserBullet", walls: [wall(1380, 0, 100, 700)] };
  const boss = new Marker(0, 0);
  boss.typeId = 346;
  expect(life(missile)).toBeLessThan(30);
  // 600 is the limit of fly, so neither the wall nor the edge of the screen has stopped this
  // missile.
  expect(life({ ...missile, record: { owner: boss } })).toBe(600);
});

const bang = VFXData.getVFX("air/bang", EffectKind.TIMELINE_FX);
test.each([
  ["a plain", {}, ["playerTrail/shotGun"]],
  ["a critical", { isCritical: true }, ["playerTrail/shotGun_CR"]],
  ["an explosive", { impactVfxData: bang }, ["playerTrail/shotGun", "air/bang"]],
] satisfies [string, Flight["record"], string[]][])(
  "%s shotgun's blast shows its effects",
  (_, record, seen) => {
    // The shotgun's cone shows its effect only if it finds a bone named vfx. Here the figure's
    // first bone is returned for any name. This has to be a function and not an arrow, because it
    // reads the skeleton from this.
    vi.spyOn(Skeleton.prototype, "findBone").mockImplementation(function (this: Skeleton) {
      return this.bones[0] ?? null;
    });
    const effects = vi.spyOn(VFXData, "createVFX").mockReturnValue(null);
    const light = vi.spyOn(AdditiveVFX, "createAdditiveVFX").mockReturnValue(null);
    life({ shot: "ShotGunBullet", side: Side.PLAYER, record });
    // The effect at the muzzle comes first. The impact's effect follows only for the explosive
    // shot, because a cone without a chosen impact skips it.
    expect(effects.mock.calls.map(([{ timelineFX }]) => timelineFX)).toEqual(seen);
    expect(light).not.toHaveBeenCalled();
  },
);

test.each([
  ["near", [1500, 600]],
  ["far away, where its usual speed doesn't carry it", [2200, 100]],
  ["to the left", [1050, 500]],
] satisfies [string, Place][])("a bomb from the roof hits a player %s", (_, prey) => {
  const direction = Math.sign(prey[0] - 1300);
  const lob: Flight = { shot: "BugBossRoofBomb", prey, record: { velocityX: direction } };
  const heights = track(lob, 600, ({ position }) => position.y);
  // The bomb has to climb at least 50 units above both its start and its target. For the target at
  // y 100, that means above y 50; for the one at y 600, above y 250.
  expect(Math.min(...heights)).toBeLessThan(Math.min(300, prey[1]) - 50);
  // The player ignores hits after the first, so this list shows that he was hit, not how often the
  // bomb touched him.
  expect(getHits()).toEqual([1]);
});

test.each([
  ["BugBossRoofBomb", [1300, 200], 1],
  ["KomodoMissile", [2000, 200], -1],
] satisfies [ShotName, Place, number][])(
  "%s hits a player who moves with the screen",
  (shot, from, velocityX) => {
    // Player and screen rise by 2 units in each step. After 50 steps he is 100 units higher, more
    // than his own height of 80, so a shot aimed at his old place would miss him.
    life({ shot, from, prey: [1500, 600], climb: -2, record: { velocityX } });
    expect(getHits()).toEqual([1]);
  },
);

test.each([
  ["BugBossRoofBomb", [1300, 300], {}],
  ["KomodoAirBullet", [1300, 100], { velocityX: 0, velocityY: -1 }],
] satisfies [ShotName, Place, Partial<BulletData>][])(
  "a sign shows where %s will come back from above",
  (shot, from, record) => {
    const seen = track({ shot, from, prey: [1500, 600], record }, 600, (bomb) => {
      const { isAnnounced, landing, position, velocity } = bomb as ReturningShot;
      return { isAnnounced, away: Math.abs(landing.x - position.x), isFalling: velocity.y > 0 };
    });
    expect(seen.filter(({ isAnnounced }) => isAnnounced).length).toBeGreaterThan(10);
    // Finds the first step without the sign after one that had it. In the first step there is no
    // earlier entry, hence the question mark. If the sign never goes out, the index is -1 and the
    // checks below fail.
    const arrival = seen.findIndex(({ isAnnounced }, step) => seen[step - 1]?.isAnnounced && !isAnnounced);
    expect(seen[arrival]).toMatchObject({ isFalling: true });
    expect(seen[arrival]?.away).toBeLessThan(60);
  },
);

test("a grenade thrown from a plane goes off at the end of its throw", () => {
  const thrown: Flight = { shot: "PlayerHandGrenade", side: Side.PLAYER, from: [1300, 600] };
  const flight = fly({ ...thrown, record: { velocityX: 0, velocityY: -22 } });
  // The map is opened inside the generator, so the player can only be set after the first step has
  // run. He isn't put on the map, as the grenade only asks whether he is in the air.
  flight.next();
  setPlayer(new Target(1300, 600, "playerLayer"), 0, true);
  const heights = [...flight].map(({ position }) => Math.round(position.y));
  // The highest place and the last one are the same, so the grenade didn't begin to fall before
  // its blast and stayed there during it.
  expect([Math.min(...heights), heights.at(-1)]).toEqual([286, 286]);
});

test.each([
  ["a thrown melon", { shot: "PlayerHandGrenade", side: Side.PLAYER, walls: [wall(0, 500, 9000, 200)] }],
  [
    "a missile on its marker",
    { shot: "SniperMarkerMissile", record: { marker: new Marker(1300, 600), movementSpeed: 30, maxHP: 1 } },
  ],
] satisfies [string, Flight][])("the blast of %s has its sound and its shake when it begins", (_, flight) => {
  const sound = vi.spyOn(SoundRegistry, "playSound").mockReturnValue(0);
  const blasts = vi.spyOn(VFXData, "createVFX").mockReturnValue(null);
  const news = track(flight, 600, () => `${blasts.mock.calls.length} seen, ${sound.mock.calls.length} heard`);
  // The set keeps each different state once, in order. If the sound came a step later than the
  // effect, a third state, "1 seen, 0 heard", would stand between these two.
  expect([...new Set(news)]).toEqual(["0 seen, 0 heard", "1 seen, 1 heard"]);
  expect(GameManager.camera.skeletonShake.start).toHaveBeenCalledOnce();
});

test.each([
  ["PistolBullet", false],
  ["WeaponXBullet", true],
  ["Rocket", true],
  ["HomingBullet", true],
  ["PlayerHandGrenade", true],
] satisfies [ShotName, boolean][])(
  "a %s also bursts where its target shows an effect of its own: %s",
  (name, bursts) => {
    const [shot] = track({ shot: name, side: Side.PLAYER }, 1, (fired) => fired);
    // Tells the shot that its target has shown an effect. After that, bang returns true only for
    // kinds that burst in any case.
    shot?.onPlayedBloodEffect();
    expect(shot?.impact.bang()).toBe(bursts);
  },
);

test("a ball that only critical shots can break hurts the player", () => {
  life({ shot: "CustomBullet", prey: [1500, 300], record: { movementSpeed: 9, takeCritDmgOnly: true } });
  expect(getHits()).toEqual([1]);
});

test("air stops a grenade after fifty steps", () => {
  const launcher: Flight = { shot: "PlayerGrenadeBullet", side: Side.PLAYER, from: [1100, 100] };
  const speeds = track({ ...launcher, record: { velocityX: 5 } }, 51, ({ velocity }) => round(velocity.x));
  // The speed of 5 falls by 0.1 in each step, so it is 0.1 after 49 steps and 0 after 50. The 51st
  // step shows that the grenade doesn't start to fly backwards.
  expect([speeds[0], speeds[1], speeds[48], speeds[49], speeds[50]]).toEqual([4.9, 4.8, 0.1, 0, 0]);
});

const ground = wall(0, 500, 9000, 200);
/**
 * The walls end at x 1200 and begin again at x 1500, so a ball has 300 units between them. The
 * tests drop it in the middle, at 1350.
 */
const pen = [ground, wall(1000, 0, 200, 500), wall(1500, 0, 200, 500)];

test("balls leap and roll at the speed of their kind", () => {
  const onGround = { from: [1300, 440] as const, walls: [ground] };
  const leap = (side: number) => {
    // Copies the speed, because the shot goes on changing the same object, and all entries would
    // otherwise show its last value.
    const ways = track({ ...onGround, shot: "BouncyBallBullet", side }, 60, ({ velocity }) => ({
      ...velocity,
    }));
    // Gravity makes y grow in each step, so the first entry with a smaller y than the one before
    // is the leap from the ground.
    const at = ways.findIndex(({ y }, index) => index > 0 && y < ways[index - 1]!.y);
    return [round(ways[at]!.x), ways[at]!.y];
  };
  expect([leap(Side.ENEMY), leap(Side.PLAYER)]).toEqual([
    [4.41, -20],
    [9, -20],
  ]);
  expect(wayX({ ...onGround, shot: "CannonBallBullet" }, 3)).toEqual([6.76, 6.76, 6.76]);
});

test("balls turn round at walls, and break at the last one", () => {
  const turns = (flight: Flight) => {
    const ways = track({ ...flight, from: [1350, 400], walls: pen }, 600, ({ velocity }) =>
      Math.sign(velocity.x),
    );
    // Counts how often the direction differs from the step before, which is the number of turns.
    return ways.filter((way, index) => index > 0 && way !== ways[index - 1]).length;
  };
  expect(turns({ shot: "SideCollidingBullet" })).toBe(4);
  expect(turns({ shot: "SideCollidingBullet", record: { max_num_collisions: 2 } })).toBe(2);
  expect(turns({ shot: "BouncyBullet", side: Side.PLAYER })).toBe(6);
  const heavy = track(
    { shot: "SideCollidingBullet", from: [1350, 100], walls: pen, record: { isHeavyBullet: true } },
    200,
    ({ position, grounded }) => (grounded ? null : position.x),
  );
  // The heavy ball's x stays at 1350 for as long as it falls, and the null shows that it did reach
  // the ground.
  expect([...new Set(heavy)]).toEqual([1350, null]);
});

test("a hammer circles its centre in 180 steps and moves outwards to 150 units", () => {
  const centre = new Point([1600, 300]);
  const flight: Flight = { shot: "HammerBullet", side: Side.PLAYER, record: { centerPosition: centre } };
  const ways = track(flight, 180, ({ position: { x, y }, angle }) => ({
    radius: round(Math.hypot(x - 1600, y - 300)),
    angle,
  }));
  // The radius grows by 12 in each step: 144 after twelve steps, then 150 instead of 156. The
  // angle grows by 2, which makes 360 after 180 steps.
  expect([0, 1, 11, 12, 179].map((index) => ways[index]!.radius)).toEqual([12, 24, 144, 150, 150]);
  expect([ways[0]!.angle, ways[179]!.angle]).toEqual([2, 360]);
});

test("a hammer whose trigger is held circles for 45 steps, then flies at an enemy", () => {
  const record = { centerPosition: new Point([1600, 300]) };
  const flight: Flight = { shot: "HammerBullet", side: Side.PLAYER, prey: [1600, 700], record };
  const distances = track(flight, 180, (hammer) => {
    // Refreshing the hammer in each step stands for the held trigger.
    (hammer as HammerBullet).refresh();
    return round(Math.hypot(hammer.position.x - 1600, hammer.position.y - 300));
  });
  // During the first 45 steps the hammer stays within its circle of 150 units. It ends after 49 of
  // the 180 steps, on its way to the enemy 400 units below the centre.
  expect([Math.max(...distances.slice(0, 45)), distances.length]).toEqual([150, 49]);
});

test("two magnetic balls part and meet again at the distance of their target", () => {
  const record = { movementSpeed: 5, targetX: 1600, targetY: 300 };
  const flight = fly({ shot: "MagneticBullets", from: [1600, 100], record });
  const lives = [0, 0];
  const ends = [0, 0];
  const sides = [0, 0];
  let pair: readonly Bullet[] = [];
  for (const first of flight) {
    // Copied once, so that indexes 0 and 1 mean the same two balls during the whole flight.
    if (pair.length === 0) pair = [...CustomBulletManager.customBullets];
    expect(pair[0]).toBe(first);
    pair.forEach((ball, index) => {
      // A ball without hit points is no longer counted, so its entry in ends keeps the last height
      // at which it was alive.
      if (ball.hp <= 0) return;
      ends[index] = Math.round(ball.position.y);
      lives[index]!++;
      if (lives[index] === 18) sides[index] = Math.sign(ball.position.x - 1600);
    });
  }
  expect({ lives, ends, sides }).toEqual({ lives: [37, 35], ends: [300, 300], sides: [1, -1] });
});

test("a looping shot needs 72 steps for a loop, while its middle flies on", () => {
  const ways = track({ shot: "RoundingBullet" }, 145, ({ position: { x, y } }) => [round(x), round(y)]);
  // After a whole loop the shot is back at the same point of its circle, so only the way of the
  // middle is left: 216 units in 72 steps, or 3 in each.
  expect([ways[72]![0]! - ways[0]![0]!, ways[72]![1]]).toEqual([216, ways[0]![1]]);
});

test("a boss's missile comes in slowly, moves to the player's height and shoots across", () => {
  const flight: Flight = {
    shot: "KomodoMissile",
    from: [1800, 300],
    prey: [1100, 400],
    record: { velocityX: -1 },
  };
  const ways = track(flight, 40, ({ velocity: { x, y } }) => `${x},${y}`);
  // The set leaves one entry for each stretch of the flight: 15 units per step to the left, 4.5
  // down to the player's height, and 30 to the left.
  expect([...new Set(ways)]).toEqual(["-15,0", "0,4.5", "-30,0"]);
});

test("a missile that starts 300 units above its marker arrives in its ninth step", () => {
  const record = { marker: new Marker(1300, 300), movementSpeed: 30, maxHP: 1 };
  // At 30 units per step the whole way would take ten steps, so the missile counts as arrived
  // shortly before it reaches the mark.
  expect(life({ shot: "SniperMarkerMissile", from: [1300, 0], record })).toBe(9);
});

test.each([0, 45, 90, 135, 180, 225, 270, 315])(
  "a beam at %i degrees ends a little inside the wall",
  (angle) => {
    const [x, y] = [1640, 360];
    // A room of 400 by 300 units.
    const map = openRange(
      wall(x - 300, y - 250, 100, 500),
      wall(x + 200, y - 250, 100, 500),
      wall(x - 200, y - 250, 400, 100),
      wall(x - 200, y + 150, 400, 100),
    );
    step(map);
    lasers.fillPool();
    const [cosine, sine] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)];
    const data = new BulletData();
    // The angles turn anticlockwise, but y grows downwards, so the sine is negated.
    Object.assign(data, { positionX: x, positionY: y, velocityX: cosine, velocityY: -sine });
    const beam = lasers.generateBullet(data);
    expect(beam).toBeInstanceOf(Laser);
    // The nearer wall counts. At 45 degrees, the side wall is 282.8 units away and the upper one
    // 212.1, so the beam ends at 224.1, which is 12 units inside. At 0 degrees the division by 0
    // gives infinity, and the 200 units to the side remain.
    const distance = Math.min(200 / Math.abs(cosine), 150 / Math.abs(sine));
    step(map);
    const { endPoint } = beam as Laser;
    expect(endPoint.x - x).toBeCloseTo(cosine * (distance + 12), 3);
    expect(y - endPoint.y).toBeCloseTo(sine * (distance + 12), 3);
  },
);

test("a beam that turns back from the sky to a wall shows its sparks again", () => {
  const map = openRange(wall(1800, 200, 100, 300));
  VFX.skeletonResources = SharedAssets.getSkeleton("", 1);
  VFX.initVFXPool();
  lasers.fillPool();
  const data = new BulletData();
  data.impactVfxData = VFXData.parse("skeleton/smallBlast", EffectKind.TIMELINE_FX);
  const ahead = { positionX: 1500, positionY: 360, velocityX: 1, velocityY: 0 };
  const up = { ...ahead, velocityX: 0, velocityY: -1 };
  const beam = lasers.generateBullet(Object.assign(data, ahead)) as Laser;
  // The same data object is used for each aim, so both aims name all four values; a value left out
  // would keep its last setting. The first step towards the sky still counts the old spark, and
  // the second counts none.
  const sparks = [ahead, up, up, ahead].map((aim) => {
    beam.refresh(Object.assign(data, aim));
    step(map);
    return VFX.pool.living.length;
  });
  expect(sparks).toEqual([1, 1, 0, 1]);
});

test("a ball that only critical shots can break stops a beam", () => {
  const map = openRange();
  const enemy = join(map, new Target(1900, 360, "enemyLayer"));
  const fire = (kind: BulletKind, record: Partial<BulletData>) => {
    kind.fillPool();
    return kind.generateBullet(Object.assign(new BulletData(), { positionY: 360, maxHP: 1 }, record));
  };
  const ball = fire(BulletKind.find("CustomBullet", Side.ENEMY), {
    positionX: 1600,
    takeCritDmgOnly: true,
    isDestroyable: true,
  });
  step(map);
  const beam = fire(lasers, { positionX: 1200, velocityX: 1 }) as Laser;
  const ends = [0, 1, 2].map(() => {
    beam.refresh(Object.assign(new BulletData(), { positionX: 1200, positionY: 360, velocityX: 1 }));
    step(map);
    // Rounding to hundreds ignores the size of the bodies, but still tells the ball at 1600 from
    // the enemy at 1900.
    return Math.round(beam.endPoint.x / 100) * 100;
  });
  // The ball stops the beam in all three steps and keeps its one hit point, because the beam isn't
  // critical.
  expect([ends, ball?.hp]).toEqual([[1600, 1600, 1600], 1]);
  expect(enemy.hits.length).toBeLessThan(2);
});
