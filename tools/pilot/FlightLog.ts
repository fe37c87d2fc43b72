import { CameraController } from "../../src/gamemanager/camera/CameraController.ts";
import type { Entity } from "../../src/gamemanager/entity/Entity.ts";
import { Point } from "../../src/gamemanager/geometry/Point.ts";
import { Utility } from "../../src/gamemanager/Utility.ts";
import { Bullet } from "../../src/newgameproject/bullets/Bullet.ts";
import { CustomBulletManager } from "../../src/newgameproject/bullets/CustomBulletManager.ts";
import { ExplosionFrame } from "../../src/newgameproject/effects/ExplosionFrame.ts";
import { flight } from "../../src/newgameproject/flight/flight.ts";
import type { Player } from "../../src/newgameproject/player/Player.ts";
import { rideKinds } from "../../src/newgameproject/player/rides/createRide.ts";
import { PlayerRide } from "../../src/newgameproject/player/rides/PlayerRide.ts";
import { rideNames } from "../../src/newgameproject/player/rides/rideNames.ts";
import { PlayerProfile } from "../../src/newgameproject/profile/PlayerProfile.ts";
import { ComboTracker } from "../../src/newgameproject/score/ComboTracker.ts";
import { ScoreManager } from "../../src/newgameproject/score/ScoreManager.ts";
import { BulletSpawner } from "../../src/newgameproject/spawners/BulletSpawner.ts";
import { STEPS_PER_SECOND } from "../../src/platform/loop/StepClock.ts";
import type { Sight } from "./lookAround.ts";

export interface Hit {
  /** Seconds since the start of the try. */
  readonly at: number;
  /** The figure that hit the plane, or fired the shot. */
  readonly by: string;
  /** How many seconds it had been on the screen. */
  readonly seenFor: number;
  /** True if a pilot had no chance: the attacker had only just appeared, and the plane didn't fly into it. */
  readonly isSudden: boolean;
  /** True if the hit destroyed the plane. */
  readonly isLast: boolean;
}

/** A hit within this many steps is sudden: even a good pilot can't get out of the way. */
const SUDDEN = 0.45 * STEPS_PER_SECOND;
/** A plane that moved further than this, in pixels, flew into the hit itself. */
const MOVED = 60;

/** The result of a flight, over all tries. */
export interface FlightReport {
  readonly isWon: boolean;
  /** How many times the flight was lost. Each next try began at the last checkpoint. */
  readonly failures: number;
  /** How many times the plane was destroyed. Some modes have lives that bring it back. */
  readonly deaths: number;
  /** Seconds in play. */
  readonly seconds: number;
  readonly hitTimes: readonly Hit[];
  /** Green coins, which buy hearts and planes. */
  readonly coins: number;
  /** The waves of the last try. */
  readonly waves: number;
  readonly experience: number;
  readonly cash: number;
  readonly shotsAtHim: number;
  /** The figures of all toys that were on the screen, and the names of all rides. */
  readonly met: readonly string[];
  /** The kinds of all shots that the army fired. */
  readonly shots: readonly string[];
  /** The guns that the player fired: bought ones by their names in the shop, and those of medals by their own. */
  readonly guns: readonly string[];
  readonly ownShots: number;
  readonly ownHits: number;
  /** How many of the toys that were on the screen in the last try were beaten. */
  readonly killed: number;
  readonly seen: number;
  /** Seconds with an empty screen, for each `PART` of the way. */
  readonly emptySeconds: readonly number[];
  /** The highest number of shots and toys on the screen at once. */
  readonly crowd: number;
  /** The most seconds in a row without danger after the first shot: no shot in the air, and no reticle closing in. */
  readonly calm: number;
}

/** Length in seconds of the parts into which the way is divided, to show where things happen. */
export const PART = 10;

/** Counts the shots of one side, and those that hit something on the screen. */
class ShotCounter {
  count = 0;
  hits = 0;
  private readonly flying = new Set<Bullet>();

  note(shots: readonly Bullet[]): void {
    for (const shot of this.flying) {
      if (shots.includes(shot)) continue;
      this.flying.delete(shot);
      if (CameraController.cameraRect.containsPoint(shot.position)) this.hits++;
    }
    for (const shot of shots) {
      if (this.flying.has(shot)) continue;
      this.flying.add(shot);
      this.count++;
    }
  }
}

/** An explosion this close to a thing that was on the screen belongs to it. */
const BLAST = 130;

/** Records a flight while it is played. */
export class FlightLog {
  private readonly hitTimes: Hit[] = [];
  private readonly theirs = new ShotCounter();
  private readonly ours = new ShotCounter();
  private readonly met = new Set<string>();
  private readonly shots = new Set<string>();
  private readonly guns = new Set<string>();
  private steps = 0;
  private stepsOfTry = 0;
  private readonly emptySeconds: number[] = [];
  private crowd = 0;
  /** Counts from minus infinity until the first shot, because the flight has only begun before that. */
  private stepsOfCalm = Number.NEGATIVE_INFINITY;
  private longestCalm = 0;
  private coins = 0;
  private deaths = 0;
  private readonly watched = new WeakSet<Player>();
  /** The step in which each thing on the screen appeared. */
  private seenSince = new Map<Entity, number>();
  /** Where the plane was on the screen in the last steps. */
  private readonly track: Point[] = [];
  failures = 0;

  note(plane: Player, sights: readonly Sight[]): void {
    if (!this.watched.has(plane)) this.watch(plane);
    this.steps++;
    this.stepsOfTry++;
    const { left, top } = CameraController.cameraRect;
    this.track.push(new Point(plane.position.x - left, plane.position.y - top));
    if (this.track.length > SUDDEN + 1) this.track.shift();
    const part = Math.floor(this.stepsOfTry / STEPS_PER_SECOND / PART);
    this.emptySeconds[part] ??= 0;
    if (sights.length === 0) this.emptySeconds[part] += 1 / STEPS_PER_SECOND;
    this.crowd = Math.max(this.crowd, sights.length);
    // A player who has won isn't shot at any more, so that time doesn't count as calm.
    if (!flight.levelExitStarted)
      this.noteCalm(sights.some(({ object, isDanger }) => isDanger && !object.isEnemy));
    const since = this.seenSince;
    this.seenSince = new Map(sights.map(({ object }) => [object, since.get(object) ?? this.steps]));
    for (const { object } of sights)
      if (object.isEnemy || object instanceof PlayerRide) this.met.add(nameOf(object));
    for (const { kind } of CustomBulletManager.customBullets) this.shots.add(kind.traits.name);
    this.noteGuns(plane);
    this.theirs.note(CustomBulletManager.customBullets);
    this.ours.note(CustomBulletManager.playerCustomBullets);
  }

  private noteCalm(isShotAt: boolean): void {
    this.stepsOfCalm = isShotAt ? 0 : this.stepsOfCalm + 1;
    this.longestCalm = Math.max(this.longestCalm, this.stepsOfCalm);
  }

  private noteGuns(plane: Player): void {
    const equipped = plane.guns.inventory.getEquippedGun();
    if (
      equipped?.item &&
      CustomBulletManager.playerCustomBullets.some(({ kind }) => kind === equipped.kind.shots)
    )
      this.guns.add(equipped.item);
    for (const child of plane.children)
      if (child instanceof BulletSpawner && child.namespace) this.guns.add(child.namespace);
  }

  private watch(plane: Player): void {
    this.watched.add(plane);
    const { health } = plane;
    const applyHit = health.applyHit.bind(health);
    health.applyHit = (source, damage, kind) => {
      const before = health.hitCount;
      const steps = this.countStepsSeen(source);
      const isSudden = steps < SUDDEN && this.hasStayed(steps);
      applyHit(source, damage, kind);
      if (health.hitCount === before) return;
      const at = this.stepsOfTry / STEPS_PER_SECOND;
      const seenFor = steps / STEPS_PER_SECOND;
      this.hitTimes.push({ at, by: nameOf(source), seenFor, isSudden, isLast: plane.isDying() });
    };
  }

  private hasStayed(steps: number): boolean {
    const now = this.track.at(-1);
    const then = this.track.at(-1 - steps);
    return !now || !then || Utility.distanceBetweenPoints(now, then) < MOVED;
  }

  private countStepsSeen(source: Entity | null): number {
    let since = (source && this.seenSince.get(source)) ?? this.steps;
    // An explosion itself is always new, so take the thing that exploded there, or that marked the place.
    if (source instanceof ExplosionFrame)
      for (const [{ position }, step] of this.seenSince)
        if (Utility.distanceBetweenPoints(position, source.position) < BLAST) since = Math.min(since, step);
    return this.steps - since;
  }

  /** Ends a try, because the plane was lost. */
  endTry(): void {
    this.stepsOfCalm = Number.NEGATIVE_INFINITY;
    if (this.stepsOfTry > 0) {
      this.failures++;
      this.deaths += ScoreManager.deaths;
      this.coins += ScoreManager.levelCoins;
    }
    this.stepsOfTry = 0;
  }

  report(isWon: boolean): FlightReport {
    return {
      isWon,
      failures: this.failures,
      deaths: this.deaths + ScoreManager.deaths,
      seconds: this.steps / STEPS_PER_SECOND,
      hitTimes: this.hitTimes,
      coins: this.coins + ScoreManager.levelCoins,
      waves: PlayerProfile.survivedWaves,
      experience: ComboTracker.levelPoints,
      cash: ComboTracker.coinsForPoints(ComboTracker.levelPoints),
      shotsAtHim: this.theirs.count,
      met: [...this.met],
      shots: [...this.shots],
      guns: [...this.guns],
      ownShots: this.ours.count,
      ownHits: this.ours.hits,
      killed: ScoreManager.enemiesKilled + ScoreManager.bossKills,
      seen: ScoreManager.enemiesSeen,
      emptySeconds: this.emptySeconds,
      crowd: this.crowd,
      calm: this.longestCalm / STEPS_PER_SECOND,
    };
  }
}

/** Returns the name of an attacker. Shots belong to spawners, and those hang on toys. */
function nameOf(source: Entity | null): string {
  if (source instanceof PlayerRide)
    return rideNames.find((name) => rideKinds[name].typeId === source.typeId) ?? "a ride";
  for (let entity = source instanceof Bullet ? source.owner : source; entity; entity = entity.parent) {
    const path = entity.mapInfo?.animationPath;
    if (path) return path.split("/").findLast((part) => part !== "") ?? path;
    if (entity.parent === entity || !entity.hasParent()) break;
  }
  return source instanceof Bullet ? source.kind.traits.name : (source?.constructor.name ?? "the land");
}
