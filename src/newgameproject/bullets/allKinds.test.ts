/*
 * Fires every registered kind of shot at a target on an open range and checks its hits, its return
 * to the pool, its sounds and its behaviour when it is reused. `aim` builds the record of a shot
 * from the usual values plus the kind's entry in `trials`, and `fire` runs it to its end and
 * records its state in each step. The last two tests cover truces. All tests share the map and the
 * two targets, which are set up anew before each.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Debug } from "../../platform/Debug.ts";
import { PolygonBatch } from "../../platform/graphics/PolygonBatch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import "./allBullets.ts";
import type { Bullet } from "./Bullet.ts";
import { BulletData } from "./BulletData.ts";
import { BulletKind } from "./BulletKind.ts";
import { CustomBulletManager } from "./CustomBulletManager.ts";
import { AirStrikeBomb } from "./playerbullets/AirStrikeBomb.ts";
import { playerFireStreamBulletColliders } from "./playerbullets/PlayerFireStreamBulletCollider.ts";
import { ShotLook } from "./ShotLook.ts";
import { Side } from "./Side.ts";
import { floor, join, Marker, openRange, setPlayer, step, Target } from "./shotFixture.ts";
import { SHOT_NAMES } from "./shotNames.ts";
import { truce } from "./truce.ts";

/** How a shot differs from the usual one, which flies 300 units straight at its target and takes one point off it. */
interface Trial {
  /** Where the shot starts, relative to the target. */
  readonly from?: readonly [x: number, y: number];
  /**
   * Copied over the usual record last, so these values win.
   */
  readonly record?: Partial<BulletData>;
  /**
   * What the target's list of hits must hold, in order. Without it, one hit of 1 is expected.
   */
  readonly hits?: readonly number[];
}

/**
 * Y grows downwards, so this starts 250 units over the target and flies down at it.
 */
const above: Trial = { from: [0, -250], record: { velocityX: 0, velocityY: 1 } };

const trials: Record<string, Trial> = {
  AirTargetMissiles: { ...above, record: { velocityX: 0, velocityY: -1 } },
  AirStrikeBomb: above,
  AircraftMissile: { from: [-300, -160], hits: [60] },
  BouncyBallBullet: { from: [70, 0] },
  EnergyWave: { from: [30, 0] },
  EnergyWaveJumBoss: { from: [30, 0] },
  HelicopterBombBullet: above,
  // The beam hits in every step in which its trigger is held.
  Laser: { hits: Array(61).fill(1) },
  MagneticBullets: { ...above, record: { movementSpeed: 5 } },
  PlayerFireStreamBulletAnimation: { hits: [1, 1, 1, 1, 1] },
  PlayerGrenadeBullet: { from: [-80, 0], record: { velocityX: 5 } },
  PlayerHandGrenade: { from: [-80, 0], record: { velocityX: 8 }, hits: [20] },
  RoundingBullet: { from: [300, -40] },
  ScorpioBossLaser: { from: [60, 0], record: { holdTime: 0.1 } },
  ShotGunBullet: { from: [-60, 0], record: { range: 1 } },
  SniperMarkerMissile: above,
  WallMachineBossLaser: { ...above, from: [0, -120] },
};

/** The number of steps for which a trigger is held: one second. */
const HELD = 60;
/**
 * Ends the loop for a shot that would never be removed by itself.
 */
const LONGEST = 400;

let map: PolygonMap;
let player: Target;
let enemy: Target;
/** Sounds that repeat until they are stopped. */
const humming = new Set<number>();

beforeEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
  // A constant keeps chance out of it, since two runs of the same shot are compared step by step.
  PlatformService.replaceRandom(() => 0.5);
  map = openRange(floor(400));
  player = join(map, new Target(1400, 360, "playerLayer"));
  enemy = join(map, new Target(2000, 360, "enemyLayer"));
  setPlayer(player);
  playerFireStreamBulletColliders.fillPool();
  humming.clear();
  // The sound's own id serves as its handle, so stopping that handle takes the same id out of the
  // set.
  vi.spyOn(SoundRegistry, "playSoundVolume").mockImplementation((id, _volume, isLoop) => {
    if (isLoop) humming.add(id);
    return id;
  });
  vi.spyOn(SoundRegistry, "stopSound").mockImplementation((id) => humming.delete(id));
});

function aim(kind: BulletKind): BulletData {
  const { name, side } = kind.traits;
  const isOurs = side === Side.PLAYER;
  const [shooter, target] = isOurs ? [player, enemy] : [enemy, player];
  // Usually both sides fire from x = 1700: the player's shot starts at 2000 - 300 and flies right,
  // the enemy's at 1400 + 300 and flies left.
  const { from = [isOurs ? -300 : 300, 0], record } = trials[name] ?? {};
  const data = new BulletData();
  data.owner = shooter;
  data.positionX = target.position.x + from[0];
  data.positionY = target.position.y + from[1];
  data.targetX = target.position.x;
  data.targetY = target.position.y;
  data.velocityX = isOurs ? 1 : -1;
  data.movementSpeed = 10;
  data.marker = new Marker(target.position.x, target.position.y);
  return Object.assign(data, record);
}

/** Fires a shot, waits until all is over, and returns what the shot did in each step. */
function fire(kind: BulletKind, data: BulletData): string[] {
  const shot = kind.generateBullet(data) as (Bullet & { refresh?(data: BulletData): void }) | null;
  const way: string[] = [];
  // The class holds this set, not the single shot, so it is emptied here to keep one run from
  // influencing the next.
  AirStrikeBomb.damagedObjects.clear();
  for (let count = 0; count < LONGEST && shot && !shot.shouldRemove(); count++) {
    const { position, rotation, hp, damage, collision, side } = shot;
    // Taken before the step, so the first entry shows the shot as it was fired.
    way.push([position.x, position.y, rotation, hp, damage, collision?.layer, side].map(String).join());
    step(map);
    // Only held kinds have `refresh`. It follows each of the first 60 steps, so the shot is still
    // there in step 61, which matches the 61 hits of Laser.
    if (count < HELD) shot.refresh?.(data);
  }
  // Ends a shot that outlasted the loop. The further steps let it leave the lists and go back to
  // its pool.
  shot?.killBullet();
  step(map, HELD);
  return way;
}

test("every name that maps may use belongs to a kind of shots", () => {
  expect(new Set(BulletKind.getAll().map(({ traits }) => traits.name))).toEqual(new Set(SHOT_NAMES));
});

test.each(BulletKind.getAll().map((kind) => [kind.traits.name, kind] as const))("%s", (name, kind) => {
  const isOurs = kind.traits.side === Side.PLAYER;
  const [shooter, target] = isOurs ? [player, enemy] : [enemy, player];
  const data = aim(kind);
  kind.fillPool(data);
  // The full pool is the measure for later: a smaller count after firing means that a shot was not
  // given back.
  const size = kind.freeCount;
  // Forgets the calls made while the pool was filled, so that only those during the flight count.
  vi.mocked(SharedAssets.getSkeleton).mockClear();

  const way = fire(kind, data);
  // Everything that is drawn of the shot was made while the level loaded.
  expect(SharedAssets.getSkeleton).not.toHaveBeenCalled();
  expect(way.length).toBeGreaterThan(1);
  expect(target.hits).toEqual(trials[name]?.hits ?? [1]);
  expect(shooter.hits).toEqual([]);
  expect([
    kind.freeCount,
    CustomBulletManager.playerCustomBullets.length,
    CustomBulletManager.customBullets.length,
  ]).toEqual([size, 0, 0]);
  expect(humming).toEqual(new Set());

  // Fires the same shot again after a very different one, of which nothing may be left.
  const other: Partial<BulletData> = {
    isCritical: true,
    isChaser: true,
    chasingTimer: 0.1,
    bulletLifeTime: 0.1,
    applyGravity: true,
    isDestroyable: true,
    energyHit: true,
    isPlayerBullet: !isOurs,
    scaleX: 2,
    scaleY: 2,
    maxHP: 7,
  };
  // The result of this run doesn't matter. It only has to leave unusual values in the pooled shot.
  fire(kind, Object.assign(aim(kind), other));
  target.hits.length = 0;
  target.resetHP(100);
  // Any value left over from the other shot would change at least one recorded step.
  expect(fire(kind, data)).toEqual(way);

  const log = vi.spyOn(Debug, "log");
  // Runs once more than the pool has shots, so the last request finds it empty. Each shot gets a
  // new owner, because a held kind would otherwise refresh the burning shot and take none from the
  // pool.
  for (let count = 0; count <= size; count++) {
    data.owner = new Marker(0, 0);
    kind.generateBullet(data);
  }
  expect(log).toHaveBeenCalledWith(`bulletPoolEmpty: ${name}`, expect.anything());
});

const ofEnemies = BulletKind.getAll().filter(({ traits }) => traits.side === Side.ENEMY);

test("a truce removes all shots of enemies at once, and they hurt nobody", () => {
  for (const kind of ofEnemies) {
    kind.fillPool();
    const size = kind.freeCount;
    const shot = kind.generateBullet(aim(kind));
    expect(shot, kind.traits.name).not.toBeNull();
    truce.begin(0.1);
    step(map, 2);
    expect([kind.freeCount, CustomBulletManager.customBullets.length], kind.traits.name).toEqual([size, 0]);
    // The truce of 0.1 seconds runs out in this time, so the next kind is fired after it.
    step(map, HELD);
  }
  expect(player.hits).toEqual([]);
  expect(truce.isOn).toBe(false);
});

test("each of 200 shots that fizzle out leaves a puff for a moment", () => {
  const kind = BulletKind.find("CustomBullet", Side.ENEMY);
  kind.fillPool();
  for (let count = 0; count < 200; count++) kind.generateBullet(aim(kind));
  const batch = new PolygonBatch({ textureUnits: 1, clear() {}, draw() {} });
  // The spy still calls the real method. With no shots left in the lists, each call stands for one
  // puff.
  const show = vi.spyOn(ShotLook.prototype, "show");
  const countPuffs = () => {
    show.mockClear();
    CustomBulletManager.paint(map, batch);
    return show.mock.calls.length;
  };
  truce.begin(0.1);
  step(map);
  // One step is enough, because the manager makes the shots fizzle before it updates and removes
  // them.
  expect([CustomBulletManager.customBullets.length, countPuffs()]).toEqual([0, 200]);
  // A puff lasts half a second, and these steps make a whole one.
  step(map, HELD);
  expect(countPuffs()).toBe(0);
});
