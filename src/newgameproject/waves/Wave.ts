import { VFX } from "../../gamemanager/animation/VFX.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import { createParachute } from "../../gamemanager/entity/drops.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { level } from "../../gamemanager/entity/EntityWorld.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { amount, type Orders } from "../../gamemanager/entity/orders.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Debug, ReportKind } from "../../platform/Debug.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { Enemy } from "../enemies/Enemy.ts";
import { tellNews } from "../flight/flightNews.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { countWave, isWaveTargetReached } from "./countWave.ts";
import { addGuest } from "./guests.ts";
import { WaveManagerSpawnPoint } from "./WaveManagerSpawnPoint.ts";
import type { WaveMember } from "./WaveMember.ts";
import { drawPause, waveSettings } from "./waveSettings.ts";

const WAVE_TYPE = -1;
const SECONDS_OFF_SCREEN_BY_PARACHUTE = 10;
const kind = new ConfigrationAttributes("Configs/GameObjects/Wave.csv");
const WARNING = { loopCount: 120, scale: 5 } as const;

/** Where the next member may come from. A flight has hundreds of points, and listing them anew would be garbage. */
const candidates: WaveManagerSpawnPoint[] = [];

function findNearest(count: number, isAcross: boolean, { position }: Entity): WaveManagerSpawnPoint {
  let nearest = candidates[0]!;
  let least = Number.POSITIVE_INFINITY;
  for (let index = 0; index < count; index++) {
    const point = candidates[index]!;
    point.findPlace();
    const { x, y } = point.position;
    const distance = isAcross ? Math.abs(x - position.x) : Math.abs(y - position.y);
    if (distance >= least) continue;
    least = distance;
    nearest = point;
  }
  return nearest;
}

/** What a wave knows of those who let it come. */
interface Manager extends Entity {
  readonly spawnPoints: readonly WaveManagerSpawnPoint[];
  /** Its only wave comes again without waiting for anybody. */
  readonly repeatsOneWave: boolean;
  /** Its waves may have more than one turn. */
  readonly comesAgain: boolean;
  readonly toughness: number;
  readonly isOfThisMission: boolean;
  setNextWaveDelay(): void;
  /** No further wave comes. */
  rest(): void;
}

/** A group of objects that come one after the other. It is over when they are gone. */
export class Wave extends BoxObject {
  readonly members: WaveMember[] = [];
  readonly settings: ReturnType<typeof waveSettings.read>;
  manager: Manager | null = null;
  private readonly pauseTimer = new Timer(0);
  private limit: number | null;
  /** Who comes next, the last one first. */
  private readonly waiting: WaveMember[] = [];
  /** Also those of its earlier turns. */
  private readonly alive = new Set<Entity>();
  private isSpent = false;
  /** Members whose coming is announced by an effect, and where they come from. */
  private readonly announced = new Map<Entity, readonly [member: WaveMember, from: Entity]>();

  constructor(record: EntityMapInfo) {
    super(WAVE_TYPE, record);
    this.settings = record.read(waveSettings, kind.texts);
    this.limit = this.settings.limitSpawnedEnemies;
  }

  /** Puts the members into their places; each place is there once. */
  orderMembers(): void {
    const slots: WaveMember[] = [];
    for (const member of this.members) {
      const { order, object } = member;
      if (slots[order])
        throw new Error(`Order In Wave slot is not empty: ${object}, ${this.name}, order:${order}`);
      if (order >= 0 && order < this.members.length) slots[order] = member;
      else
        Debug.reportGameError(
          `${this.name}: invalid order_in_wave: ${order}, ${object.name}`,
          ReportKind.DIALOG,
        );
    }
    this.members.length = 0;
    this.members.push(...slots.filter(Boolean));
  }

  /** It comes once more. Its members begin anew with it: those of all waves at once would stop the flight for a moment. */
  resetForLoop(): void {
    this.isSpent = true;
  }

  start(): void {
    for (const [{ object }] of this.announced.values()) this.alive.delete(object);
    this.announced.clear();
    if (this.isSpent) for (const member of this.members) member.renew();
    this.isSpent = false;
    this.waiting.length = 0;
    const pool = this.settings.isSequence ? null : new NumberPool(this.members, false);
    for (const member of this.members) this.waiting.unshift(pool?.getNext() ?? member);
    if (this.isFull()) this.pause();
    else this.spawnNext();
  }

  /** One step, while it is this wave's turn. */
  override update(): void {
    GameManager.tools?.addGameplayAttribute(this.name, this.alive.size);
    if (this.waiting.length > 0) {
      if (this.isFull()) return;
      if (this.pauseTimer.update(this.timeScale)) this.spawnNext();
    } else if (this.readyToEnd()) {
      this.end();
    }
  }

  private isFull(): boolean {
    return this.limit !== null && this.alive.size >= this.limit;
  }

  private readyToEnd(): boolean {
    if (this.manager?.repeatsOneWave) return true;
    const { waitForEnemiesToDie, stragglers } = this.settings;
    const mayStay = Math.max(0, Math.min(stragglers, this.members.length - 1));
    return this.announced.size === 0 && !(waitForEnemiesToDie && this.alive.size > mayStay);
  }

  private spawnNext(): void {
    let member = this.waiting.pop();
    // A switch only goes on: the next member comes with it.
    for (; member?.isSwitch; member = this.waiting.pop()) this.release(member);
    if (member) this.release(member);
    this.pause();
  }

  private pause(): void {
    this.pauseTimer.setTime(drawPause(this.settings.intervalBetweenTwoObjects));
    this.pauseTimer.activate();
  }

  private release(member: WaveMember): void {
    const { object } = member;
    object.resetHP(object.isEnemy ? this.getEnemyHp(object) : object.maxHp);
    object.wave = this;
    object.onExternalEvent(ExternalEvent.RELEASED, object);
    if (!member.isSwitch && !this.alive.has(object)) addGuest(object);
    const place = this.chooseSpawnPoint(member);
    const player = PlayerQuery.current?.getMainPlayer();
    if (player && object.spawnAtPlayerX) place.position.x = player.position.x;
    else if (player && object.spawnAtPlayerY) place.position.y = player.position.y;
    if (!member.isSwitch) member.placeAt(place.position.x, place.position.y);
    if (member.comesByParachute) {
      createParachute(object);
      object.offScreenTimer?.setTime(SECONDS_OFF_SCREEN_BY_PARACHUTE);
    }
    if (object instanceof Enemy) object.facePlayer();
    object.onExternalEvent(ExternalEvent.RELEASED_BY_WAVE, this.manager ?? this);
    object.path?.startOnPath();
    if (!this.announce(member, place)) member.enterMap();
  }

  private getEnemyHp({ maxHp }: GameObject): number {
    const { hpMultiplier } = ShellHooks.getSideMissionRules() ?? { hpMultiplier: 1 };
    return maxHp * hpMultiplier * (this.manager?.toughness ?? 1);
  }

  /** A line shows where somebody fast will come. */
  private announce(member: WaveMember, from: Entity): boolean {
    const { object } = member;
    const { cameraRect } = CameraController;
    if (!object.showWarningLine || !(object.spawnAtPlayerX || object.spawnAtPlayerY)) return false;
    const [type, place] = object.spawnAtPlayerX
      ? [VFX.SPAWN_EFFECT_X, { x: object.position.x, y: cameraRect.getCenterY() }]
      : [VFX.SPAWN_EFFECT_Y, { x: cameraRect.getCenterX(), y: object.position.y }];
    const effect = VFX.createVFX(type, place, { caller: this, ...WARNING });
    if (effect) this.announced.set(effect, [member, from]);
    return effect !== null;
  }

  /** The screen may have moved on since: who waited at its edge still comes in over it, along his line. */
  override onVFXComplete(effect: Entity): void {
    const announced = this.announced.get(effect);
    if (!announced) return;
    this.announced.delete(effect);
    const [member, from] = announced;
    if (from instanceof WaveManagerSpawnPoint) from.findPlace();
    const { position, spawnAtPlayerX } = member.object;
    if (spawnAtPlayerX) member.placeAt(position.x, from.position.y);
    else member.placeAt(from.position.x, position.y);
    member.enterMap();
  }

  private chooseSpawnPoint({ object, spawnLocations }: WaveMember): Entity {
    const { manager } = this;
    const points = manager?.spawnPoints ?? [];
    const isNamed = points.some(({ isActive, key }) => isActive && spawnLocations.includes(key));
    let count = 0;
    // By number: a walk in the usual way leaves garbage for each point while the code is seldom run.
    for (let index = 0; index < points.length; index++) {
      const point = points[index]!;
      if (point.isActive && (!isNamed || spawnLocations.includes(point.key))) candidates[count++] = point;
    }
    if (count === 0) return manager ?? this;
    const { spawnAtPlayerX, spawnAtPlayerY } = object;
    const player = PlayerQuery.current?.getMainPlayer();
    if (player && (spawnAtPlayerX || (spawnAtPlayerY && !isNamed)))
      return findNearest(count, spawnAtPlayerX, player);
    const chosen = candidates[PlatformService.getRandomInt(0, count)]!;
    chosen.findPlace();
    return chosen;
  }

  override onExternalEvent(code: number, member: Entity): void {
    if (code === ExternalEvent.RELEASED) this.alive.add(member);
    if (code === ExternalEvent.GONE) this.alive.delete(member);
  }

  static override readonly orders = {
    limitSpawnedEnemies: amount((wave, limit) => {
      wave.limit = Math.trunc(limit);
    }),
  } satisfies Orders<Wave>;

  private end(): void {
    this.pauseTimer.deactivate();
    if (this.settings.countAsSurvivalWave) countWave();
    const waves = PlayerProfile.survivedWaves;
    if (isWaveTargetReached(waves)) {
      this.manager?.rest();
      // The only one of a duel was its boss, of whom that is told already.
      if (waves > 1) tellNews("All waves beaten!");
      for (const player of PlayerQuery.current?.players ?? []) player.winMission();
      return;
    }
    this.activateEndSwitches();
    this.manager?.setNextWaveDelay();
  }

  private activateEndSwitches(): void {
    for (const name of this.settings.waveEndSwitch) level.current?.switchByName(name)?.switchOn();
  }
}
