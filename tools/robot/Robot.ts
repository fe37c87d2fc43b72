import type { GameObject } from "../../src/gamemanager/GameObject.ts";
import { repeatableNumbers } from "../../src/platform/ManualFrames.ts";
import type { PlayerCar } from "../../src/TarmacDash/PlayerCar.ts";
import { ItemKind } from "../../src/TarmacDash/PowerUpData.ts";
import { RaceObjectType } from "../../src/TarmacDash/RaceObjectTypes.ts";
import { RoadSegment } from "../../src/TarmacDash/RoadSegment.ts";
import { RoadSegmentManager } from "../../src/TarmacDash/RoadSegmentManager.ts";
import { TarmacDashMap } from "../../src/TarmacDash/TarmacDashMap.ts";
import { ViewTarmacDashNew } from "../../src/TarmacDash/ViewTarmacDashNew.ts";
import type { Skill } from "./Skill.ts";

/** Keys by their browser codes. */
export type PressKey = (code: string, isDown: boolean) => void;

/** Something on the road that is worth driving to, or driving round. */
interface Sight {
  /** In road units: ahead of the kart, and across the road. */
  readonly distance: number;
  readonly x: number;
  /** Touched from so far away. */
  readonly reach: number;
  readonly value: number;
}

const STEPS_PER_SECOND = 60;
/** Across the road in a step, while a key is held. */
const STEERING = 2800 / STEPS_PER_SECOND;
const LINES = [-0.75, -0.5, -0.25, 0, 0.25, 0.5, 0.75].map((line) => line * RoadSegment.roadWidth);
const STEPS_BETWEEN_PLANS = 6;
const SLIP_STEPS = 40;
/** Coins that hang higher are for those who take the ramp. */
const HIGH = 1500;
/** What a line is worth less for each road unit of the way to it. */
const EFFORT = 0.0003;
/** Rivals in this distance behind run into what is dropped. */
const DROP_DISTANCE = 9000;

/** Drives the player's kart with keys, as somebody of a given skill would. */
export class Robot {
  private readonly random: () => number;
  private readonly heldKeys = new Set<string>();
  /** The line chosen in each of the last steps; the oldest is the one the hands follow. */
  private readonly lines: number[] = [0];
  private readonly noticed = new Map<GameObject, boolean>();
  private lap = 0;
  private steps = 0;
  private slipSteps = 0;
  private itemSteps = 0;

  constructor(
    private readonly skill: Skill,
    private readonly press: PressKey,
    seed = 1,
  ) {
    this.random = repeatableNumbers(seed);
  }

  /** Presses and lets go of keys for the next step of the race. */
  drive(): void {
    const kart = ViewTarmacDashNew.playerCar;
    if (!kart?.segment) return;
    this.steps += 1;
    if (this.steps % STEPS_BETWEEN_PLANS === 1) this.lines.push(this.chooseLine(kart, kart.segment));
    else this.lines.push(this.lines.at(-1) ?? 0);
    while (this.lines.length > this.skill.reaction * STEPS_PER_SECOND + 1) this.lines.shift();
    if (this.random() < this.skill.slips / STEPS_PER_SECOND / 60) this.slipSteps = SLIP_STEPS;
    if (this.slipSteps > 0) {
      this.slipSteps -= 1;
      this.letGo();
      return;
    }
    this.steer(kart.position.x - (this.lines[0] ?? 0));
    this.hold("ArrowUp", this.wantsToUseItem(kart));
  }

  letGo(): void {
    for (const code of [...this.heldKeys]) this.hold(code, false);
  }

  private hold(code: string, isHeld: boolean) {
    if (this.heldKeys.has(code) === isHeld) return;
    if (isHeld) this.heldKeys.add(code);
    else this.heldKeys.delete(code);
    this.press(code, isHeld);
  }

  /** Once the key is down, it stays down until the kart is on its line. */
  private steer(away: number) {
    const { slack } = this.skill;
    this.hold("ArrowLeft", away > (this.heldKeys.has("ArrowLeft") ? 0 : slack));
    this.hold("ArrowRight", -away > (this.heldKeys.has("ArrowRight") ? 0 : slack));
  }

  private chooseLine(kart: PlayerCar, segment: RoadSegment): number {
    const sights = this.lookAhead(kart, segment);
    const speed = Math.max(kart.speed, 50);
    let best = 0;
    let most = Number.NEGATIVE_INFINITY;
    for (const line of LINES) {
      const way = line - kart.position.x;
      let worth = -Math.abs(way) * EFFORT;
      for (const { distance, x, reach, value } of sights) {
        const possible = (distance / speed) * STEERING;
        const there = kart.position.x + RoadSegment.clamp(way, -possible, possible);
        if (Math.abs(there - x) < reach) worth += value;
      }
      if (worth <= most) continue;
      most = worth;
      best = line;
    }
    return best;
  }

  private lookAhead(kart: PlayerCar, segment: RoadSegment): Sight[] {
    const { currentLap } = TarmacDashMap.getInstance();
    if (currentLap !== this.lap) this.noticed.clear();
    this.lap = currentLap;
    const sights: Sight[] = [];
    const look = (object: GameObject, judgement: Judgement | null) => {
      const { x, z } = object.position;
      const distance = RoadSegment.wrapAdd(z, -kart.position.z, TarmacDashMap.trackLength);
      if (!judgement || distance > judgement.sight) return;
      if (this.notices(object, this.skill[judgement.kind])) sights.push({ distance, x, ...judgement });
    };
    for (let ahead = 0; ahead <= this.skill.sight; ahead++) {
      const { objects, coins, near } = RoadSegmentManager.segmentAhead(segment, ahead);
      for (const coin of coins) if (coin.position.y - near.worldY < HIGH) look(coin, COIN);
      for (const object of objects) look(object, judge(object, kart));
    }
    return sights;
  }

  /** Whether he sees a thing is settled once for each lap. */
  private notices(object: GameObject, share: number): boolean {
    let isSeen = this.noticed.get(object);
    if (isSeen === undefined) {
      isSeen = this.random() < share;
      this.noticed.set(object, isSeen);
    }
    return isSeen;
  }

  private wantsToUseItem(kart: PlayerCar): boolean {
    if (!kart.itemReady || !kart.heldItem) {
      this.itemSteps = 0;
      return false;
    }
    this.itemSteps += 1;
    const seconds = this.itemSteps / STEPS_PER_SECOND;
    if (seconds <= this.skill.reaction) return false;
    if (seconds > this.skill.reaction + this.skill.patience) return true;
    if (kart.heldItem.kind === ItemKind.shootable) return kart.shootTarget !== null;
    return TarmacDashMap.aiRacers.some((rival) => {
      const lead = kart.distance - rival.distance;
      return lead > 0 && lead < DROP_DISTANCE;
    });
  }
}

/** What a thing is worth to the player, and how close he has to come to touch it. */
interface Judgement {
  readonly kind: "coins" | "boxes" | "ramps" | "dangers";
  /** In road units: across the road, and along it. */
  readonly reach: number;
  readonly sight: number;
  readonly value: number;
}

const FAR = 50000;
const COIN: Judgement = { kind: "coins", reach: 900, sight: FAR, value: 1 };
const BOX: Judgement = { kind: "boxes", reach: 800, sight: FAR, value: 2 };
const SPARE_BOX: Judgement = { ...BOX, value: 0.5 };
const RAMP: Judgement = { kind: "ramps", reach: 1200, sight: FAR, value: 4 };
const HAZARD: Judgement = { kind: "dangers", reach: 950, sight: FAR, value: -5 };
/** Whoever touches a rival from behind loses speed. */
const RIVAL: Judgement = { kind: "dangers", reach: 950, sight: 6000, value: -2 };

function judge({ typeId }: GameObject, kart: PlayerCar): Judgement | null {
  if (typeId === RaceObjectType.collectible) return kart.heldItem ? SPARE_BOX : BOX;
  if (typeId === RaceObjectType.switch) return RAMP;
  if (typeId === RaceObjectType.hazard) return HAZARD;
  return typeId === RaceObjectType.rival ? RIVAL : null;
}
