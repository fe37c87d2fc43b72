import type { GameObject } from "../../src/gamemanager/entity/GameObject.ts";
import { Utility } from "../../src/gamemanager/Utility.ts";
import { repeatableNumbers } from "../../src/platform/loop/ManualFrames.ts";
import { STEPS_PER_SECOND } from "../../src/platform/loop/StepClock.ts";
import { ItemKind } from "../../src/TarmacDash/gameobjects/PowerUpData.ts";
import { race } from "../../src/TarmacDash/race.ts";
import type { Player } from "../../src/TarmacDash/racers.ts";
import { RoadSegment } from "../../src/TarmacDash/road/RoadSegment.ts";
import type { Skill } from "./Skill.ts";
import { lookAhead, type Sight } from "./sights.ts";

/** Presses or releases a key, by its browser code. */
export type PressKey = (code: string, isDown: boolean) => void;

/** How many road units a held key moves the kart across the road in a step. */
const STEERING = 2800 / STEPS_PER_SECOND;
const LINES = [0, -0.22, 0.22, -0.44, 0.44, -0.66, 0.66].map((line) => line * RoadSegment.roadWidth);
const STEPS_BETWEEN_PLANS = 6;
const STEPS_BETWEEN_GUESSES = 30;
const SLIP_STEPS = 40;
/** The driver overlooks things that he needs for his task half as often. */
const OVERSIGHT_OF_NEEDS = 0.5;
/** The cost of a line for each road unit to it, and for each unit between it and the middle of the road. */
const EFFORT = 0.00008;
const FEAR_OF_THE_EDGE = 0.00004;
/** A thing this many road units away counts half. */
const SOON = 8000;
/** Rivals within this distance behind run into dropped items. The marks at the edge of the screen show them. */
const DROP_DISTANCE = 9000;

/** Returns each value some time after it was put in. */
class Delay {
  private readonly values: number[] = [];

  constructor(private readonly seconds: number) {}

  pass(value: number): number {
    this.values.push(value);
    if (this.values.length > this.seconds * STEPS_PER_SECOND + 1) this.values.shift();
    return this.values[0] ?? value;
  }
}

/** Drives the player's kart with keys, like a player of a given skill. */
export class Robot {
  private readonly random: () => number;
  private readonly heldKeys = new Set<string>();
  private readonly noticed = new Map<GameObject, boolean>();
  private readonly reaction: Delay;
  private readonly lag: Delay;
  /** Across the road: where he wants to be, and by how much he misjudges where he is. */
  private line = 0;
  private misjudgement = 0;
  private lap = 0;
  private steps = 0;
  private lastTap = Number.NEGATIVE_INFINITY;
  private slipSteps = 0;
  private itemSteps = 0;

  constructor(
    private readonly skill: Skill,
    private readonly press: PressKey,
    seed = 1,
  ) {
    this.random = repeatableNumbers(seed);
    this.reaction = new Delay(skill.reaction);
    this.lag = new Delay(skill.lag);
  }

  /** Presses and releases keys for the next step of the race. */
  drive(): void {
    const kart = race.playerCar;
    if (!kart?.segment) return;
    if (this.steps % STEPS_BETWEEN_PLANS === 0) this.line = this.chooseLine(kart, kart.segment);
    if (this.steps % STEPS_BETWEEN_GUESSES === 0)
      this.misjudgement = (2 * this.random() - 1) * this.skill.aim;
    this.steps += 1;
    const away = this.lag.pass(kart.position.x) + this.misjudgement - this.reaction.pass(this.line);
    if (this.random() < this.skill.slips / STEPS_PER_SECOND / 60) this.slipSteps = SLIP_STEPS;
    if (this.slipSteps > 0) {
      this.slipSteps -= 1;
      this.letGo();
      return;
    }
    this.steer(away);
    this.hold("ArrowUp", this.wantsToUseItem(kart));
  }

  letGo(): void {
    for (const code of [...this.heldKeys]) this.hold(code, false);
  }

  /** Returns true if the state of the key has changed. */
  private hold(code: string, isHeld: boolean): boolean {
    if (this.heldKeys.has(code) === isHeld) return false;
    if (isHeld) this.heldKeys.add(code);
    else this.heldKeys.delete(code);
    this.press(code, isHeld);
    return true;
  }

  /** Steers towards the line. A held key stays down until he believes that the kart is on its line. */
  private steer(away: number) {
    const { slack, tap } = this.skill;
    if (this.steps - this.lastTap < tap * STEPS_PER_SECOND) return;
    const left = this.hold("ArrowLeft", away > (this.heldKeys.has("ArrowLeft") ? 0 : slack));
    const right = this.hold("ArrowRight", -away > (this.heldKeys.has("ArrowRight") ? 0 : slack));
    if (left || right) this.lastTap = this.steps;
  }

  private chooseLine(kart: Player, segment: RoadSegment): number {
    const sights = [...lookAhead(kart, segment, this.skill.sight)].filter((sight) => this.notices(sight));
    const speed = Math.max(kart.speed, 50);
    let best = 0;
    let most = Number.NEGATIVE_INFINITY;
    for (const line of LINES) {
      const way = line - kart.position.x;
      let worth = -Math.abs(way) * EFFORT - Math.abs(line) * FEAR_OF_THE_EDGE;
      for (const { object, distance, reach, value } of sights) {
        const possible = (distance / speed) * STEERING;
        const there = kart.position.x + Utility.clamp(way, -possible, possible);
        // Half of a thing's worth is for touching it at all, the other half for hitting its middle.
        const miss = Math.abs(there - object.position.x) / reach;
        if (miss < 1) worth += (value * (1 - miss / 2)) / (1 + distance / SOON);
      }
      if (worth <= most) continue;
      most = worth;
      best = line;
    }
    return best;
  }

  /** True if he sees a thing. This is decided once in each lap, when the thing first comes into sight. */
  private notices({ object, isNeeded, isCovered }: Sight): boolean {
    const { currentLap } = race;
    if (currentLap !== this.lap) this.noticed.clear();
    this.lap = currentLap;
    let isSeen = this.noticed.get(object);
    if (isSeen === undefined) {
      if (isCovered) return false;
      isSeen = this.random() >= (1 - this.skill.attention) * (isNeeded ? OVERSIGHT_OF_NEEDS : 1);
      this.noticed.set(object, isSeen);
    }
    return isSeen;
  }

  private wantsToUseItem(kart: Player): boolean {
    if (!kart.itemReady || !kart.heldItem) {
      this.itemSteps = 0;
      return false;
    }
    this.itemSteps += 1;
    const seconds = this.itemSteps / STEPS_PER_SECOND;
    if (seconds <= this.skill.reaction) return false;
    if (seconds > this.skill.reaction + this.skill.patience) return true;
    if (kart.heldItem.kind === ItemKind.shootable) return kart.shootTarget !== null;
    return race.aiRacers.some((rival) => {
      const lead = kart.distance - rival.distance;
      return lead > 0 && lead < DROP_DISTANCE;
    });
  }
}
