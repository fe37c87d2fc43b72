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

/** Places where the next member may appear. The list is reused, because a flight can have hundreds of spawn points. */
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

/** What a wave needs to know of its manager. */
interface Manager extends Entity {
  readonly spawnPoints: readonly WaveManagerSpawnPoint[];
  /** True if the manager repeats its only wave without waiting for the members to be beaten. */
  readonly repeatsOneWave: boolean;
  /** True if its waves may have more than one turn. */
  readonly comesAgain: boolean;
  readonly toughness: number;
  readonly isOfThisMission: boolean;
  setNextWaveDelay(): void;
  /** Starts no further wave. */
  rest(): void;
}

/** A group of objects that appear one after the other. Most waves end when all their members are gone. */
export class Wave extends BoxObject {
  readonly members: WaveMember[] = [];
  readonly settings: ReturnType<typeof waveSettings.read>;
  manager: Manager | null = null;
  private readonly pauseTimer = new Timer(0);
  private limit: number | null;
  /** Members that have yet to come, the next one last. */
  private readonly waiting: WaveMember[] = [];
  /** Includes members of the wave's earlier turns. */
  private readonly alive = new Set<Entity>();
  private isSpent = false;
  /** Members that a warning line announces, by the effect that draws it, and the place where each will appear. */
  private readonly announced = new Map<Entity, readonly [member: WaveMember, from: Entity]>();

  constructor(record: EntityMapInfo) {
    super(WAVE_TYPE, record);
    this.settings = record.read(waveSettings, kind.texts);
    this.limit = this.settings.limitSpawnedEnemies;
  }

  /** Sorts the members by their order numbers. Throws an error if two have the same number. */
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

  /**
   * Prepares another turn. The members are renewed only when that turn starts, because renewing those of all waves at
   * once would stop the flight for a moment.
   */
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

  /** One step of the game, while it is this wave's turn. */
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
    // A switch never appears, it only becomes active. So the next member comes at the same time.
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
    if (!member.isSwitch && !this.alive.has(object)) addGuest(object, this.manager?.comesAgain === true);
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

  /** Shows a line where a fast member will appear. Returns false if the member comes without a warning. */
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

  /**
   * The warning is over. The screen may have scrolled since it began, so the member is placed at the screen's edge
   * again, on its line.
   */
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
    // A loop by index, because for...of leaves garbage for each point until the browser has optimised this code.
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
      // In a duel the boss is the only wave, and a message has already told that he is beaten.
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
