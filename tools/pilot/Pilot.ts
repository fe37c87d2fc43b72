import { CameraController } from "../../src/gamemanager/camera/CameraController.ts";
import type { GameObject } from "../../src/gamemanager/entity/GameObject.ts";
import { Utility } from "../../src/gamemanager/Utility.ts";
import { GADGETS } from "../../src/newgameproject/boosters/gadgets.ts";
import type { Player } from "../../src/newgameproject/player/Player.ts";
import { PlayerQuery } from "../../src/newgameproject/player/PlayerQuery.ts";
import { PlayerRide } from "../../src/newgameproject/player/rides/PlayerRide.ts";
import { PlayerInventory } from "../../src/newgameproject/profile/PlayerInventory.ts";
import { repeatableNumbers } from "../../src/platform/loop/ManualFrames.ts";
import { STEPS_PER_SECOND } from "../../src/platform/loop/StepClock.ts";
import type { PressKey } from "../robot/Robot.ts";
import { EDGE, type Goal, Goals, SCREEN } from "./Goals.ts";
import { Eyes, type Sight } from "./lookAround.ts";
import type { PilotSkill } from "./PilotSkill.ts";

/** How many pixels a held key moves the plane in a step. It is as fast diagonally. */
const PACE = 12;
/** A ride follows more slowly, and takes longer to stop. */
const RIDE_PACE = 8;
const CORNERED = 10;
const ROOM = 130;
const STEPS_BETWEEN_PLANS = 4;
/** How many steps a direction may be held before the plane stays where it is. */
const HOLDS = [7, 16, 32];
const LONGEST = Math.max(...HOLDS);
const STEPS_BETWEEN_LOOKS = 3;
const HIT = 100;
const NEAR = 12;
/** The cost of a place from which the pilot's shots miss the toy that he wants. */
const MISS = 7;
/** The cost of each pixel between the plane and the pilot's goal. */
const WAY = 0.03;
const KEYS = ["ArrowLeft", "ArrowRight", "ArrowUp", "ArrowDown"] as const;
const TRIGGER = "KeyQ";
const GADGET = "KeyG";
const HEART = "Digit9";
/** The pilot buys a heart, if he can, when no more than this share of his health is left. */
const POORLY = 0.4;
/** Steps in which a pilot who doesn't look flies from one edge to the other. */
const SWING = 100;
/** How many toys must be on the screen before the pilot uses a gadget, if he has one. */
const OUTNUMBERED = 4;

interface Plan {
  readonly x: -1 | 0 | 1;
  readonly y: -1 | 0 | 1;
  readonly steps: number;
  /** Where the plane turns after these steps. */
  readonly next?: Plan;
}

const SIDES = [-1, 0, 1] as const;
const STAY: Plan = { x: 0, y: 0, steps: 0 };
const STRAIGHT: readonly Plan[] = SIDES.flatMap((x) =>
  SIDES.flatMap((y) => (x || y ? HOLDS.map((steps): Plan => ({ x, y, steps })) : [])),
);
const PLANS: readonly Plan[] = [STAY, ...STRAIGHT];
const SIDEWAYS = PLANS.filter(({ y }) => y === 0);
/** Plans with a second move, because one is often not enough to get out of a tight corner. */
const TURNS: readonly Plan[] = [
  ...PLANS,
  ...STRAIGHT.flatMap((plan) =>
    STRAIGHT.filter(({ x, y, steps }) => steps === LONGEST && (x !== plan.x || y !== plan.y)).map(
      (next): Plan => ({ ...plan, next }),
    ),
  ),
];

/** Flies the player's plane with keys, like a player of a given skill. */
export class Pilot {
  private readonly random: () => number;
  private readonly eyes = new Eyes();
  /**
   * What the pilot has seen in the last moments, the oldest first. He reacts to the oldest, because people react late.
   */
  private readonly memory: (readonly Sight[])[] = [];
  private readonly misjudged = new WeakMap<GameObject, readonly [x: number, y: number]>();
  private readonly goals: Goals;
  private readonly heldKeys = new Set<string>();
  private readonly lastTaps = new Map<string, number>();
  private plan = STAY;
  private steps = 0;
  /** The plane as the pilot knows it, with its place on the screen. */
  private readonly craft = { x: 0, y: 0, aimX: 0, aimY: 0, halfWidth: 0, halfHeight: 0, pace: PACE };
  private readonly path: number[] = [];

  constructor(
    private readonly skill: PilotSkill,
    private readonly press: PressKey,
    seed = 1,
    private readonly buysHearts = false,
  ) {
    this.random = repeatableNumbers(seed);
    this.goals = new Goals(skill, this.random);
  }

  /** Presses and releases keys for the next step of the flight. Returns what is on the screen now. */
  fly(): readonly Sight[] {
    const seen = this.eyes.look();
    const plane = PlayerQuery.current?.getMainPlayer();
    if (!plane) return seen;
    this.memory.push(seen);
    if (this.memory.length > this.skill.reaction * STEPS_PER_SECOND + 1) this.memory.shift();
    if (this.steps % STEPS_BETWEEN_PLANS === 0) this.plan = this.choosePlan(plane);
    this.steps += 1;
    const { x, y } = this.skill.isBlind ? { x: this.steps % (2 * SWING) < SWING ? -1 : 1, y: 0 } : this.plan;
    this.hold(HEART, this.buysHearts && plane.hp <= POORLY * plane.maxHp);
    this.hold("ArrowLeft", x < 0);
    this.hold("ArrowRight", x > 0);
    this.hold("ArrowUp", y < 0);
    this.hold("ArrowDown", y > 0);
    this.hold(TRIGGER, true);
    this.hold(GADGET, hasGadget() && seen.filter(({ object }) => object.isEnemy).length >= OUTNUMBERED);
    return seen;
  }

  letGo(): void {
    for (const code of [...KEYS, TRIGGER, GADGET, HEART]) {
      this.lastTaps.delete(code);
      this.hold(code, false);
    }
    this.memory.length = 0;
    this.plan = STAY;
  }

  private hold(code: string, isHeld: boolean): void {
    if (this.heldKeys.has(code) === isHeld) return;
    const sinceLastTap = this.steps - (this.lastTaps.get(code) ?? Number.NEGATIVE_INFINITY);
    if (sinceLastTap < this.skill.tap * STEPS_PER_SECOND) return;
    this.lastTaps.set(code, this.steps);
    if (isHeld) this.heldKeys.add(code);
    else this.heldKeys.delete(code);
    this.press(code, isHeld);
  }

  private choosePlan(plane: Player): Plan {
    const { cameraRect } = CameraController;
    const x = plane.position.x - cameraRect.left;
    const y = plane.position.y - cameraRect.top;
    const sights = this.memory[0] ?? [];
    const age = this.memory.length - 1;
    const { craft } = this;
    craft.x = x;
    craft.y = y;
    craft.aimX = plane.targetPoint.x - cameraRect.left;
    craft.aimY = plane.targetPoint.y - cameraRect.top;
    craft.halfWidth = plane.getCollisionWidth() / 2;
    craft.halfHeight = (plane.collision?.getHeight() ?? 0) / 2;
    craft.pace = plane instanceof PlayerRide ? RIDE_PACE : PACE;
    const dangers = this.noticeDangers(sights, x, y, age);
    const goal = this.goals.find(sights, craft, age, this.steps);
    let best = STAY;
    let least = Number.POSITIVE_INFINITY;
    const { turns, sways } = this.skill;
    for (const plan of sways ? SIDEWAYS : turns ? TURNS : PLANS) {
      const cost = this.judge(plan, dangers, age, goal, least);
      if (cost >= least) continue;
      least = cost;
      best = plan;
    }
    return best;
  }

  /** Returns the dangers that the pilot notices. He can't watch everything at once. */
  private noticeDangers(sights: readonly Sight[], x: number, y: number, age: number): readonly Sight[] {
    const distance = (sight: Sight) =>
      Math.hypot(
        Math.max(0, Math.abs(sight.x + sight.speedX * age - x) - sight.halfWidth),
        Math.max(0, Math.abs(sight.y + sight.speedY * age - y) - sight.halfHeight),
      );
    return sights
      .filter(({ isDanger }) => isDanger)
      .map((sight) => ({ sight, far: distance(sight) }))
      .sort((a, b) => a.far - b.far)
      .slice(0, this.skill.attention)
      .map(({ sight }) => sight);
  }

  private misjudge(object: GameObject): readonly [x: number, y: number] {
    const known = this.misjudged.get(object);
    if (known) return known;
    const draw = () => (2 * this.random() - 1) * this.skill.aim;
    const error = [draw(), draw()] as const;
    this.misjudged.set(object, error);
    return error;
  }

  /** Works out where a plan would bring the plane, one place for every few steps. */
  private imagine(plan: Plan): void {
    const { path, craft } = this;
    path.length = 0;
    let { x, y, aimX, aimY } = craft;
    const reach = craft.pace * STEPS_BETWEEN_LOOKS;
    let [steps, leg] = [0, plan];
    for (let step = 0; step <= this.skill.foresight * STEPS_PER_SECOND; step += STEPS_BETWEEN_LOOKS) {
      path.push(x, y);
      if (steps >= leg.steps && leg.next) [leg, steps] = [leg.next, 0];
      const way =
        Utility.clamp(leg.steps - steps, 0, STEPS_BETWEEN_LOOKS) *
        (leg.x && leg.y ? PACE * Math.SQRT1_2 : PACE);
      aimX = Utility.clamp(aimX + leg.x * way, EDGE, SCREEN.width - EDGE);
      aimY = Utility.clamp(aimY + leg.y * way, EDGE, SCREEN.height - EDGE);
      x += Utility.clamp(aimX - x, -reach, reach);
      y += Utility.clamp(aimY - y, -reach, reach);
      steps += STEPS_BETWEEN_LOOKS;
    }
  }

  /**
   * Returns the cost of a plan. Hits cost most, then near misses, then the distance to the goal. It may stop once the
   * cost is above `limit`.
   */
  private judge(plan: Plan, dangers: readonly Sight[], age: number, goal: Goal, limit: number): number {
    this.imagine(plan);
    const { path, craft } = this;
    const { caution } = this.skill;
    const looks = path.length / 2;
    let cost = 0;
    for (let look = 0; look < looks; look++)
      cost += price(path[2 * look] ?? 0, path[2 * look + 1] ?? 0, goal);
    // The whole way counts, not only its end. Otherwise he would always put off the move.
    cost /= looks;
    let narrowest = 0;
    for (const danger of dangers) {
      if (cost + narrowest >= limit) break;
      const [errorX, errorY] = this.misjudge(danger.object);
      const reachX = danger.halfWidth + craft.halfWidth;
      const reachY = danger.halfHeight + craft.halfHeight;
      let soonest = 0;
      for (let look = 0; look < looks; look++) {
        const time = age + look * STEPS_BETWEEN_LOOKS;
        const gapX = Math.abs(danger.x + danger.speedX * time + errorX - (path[2 * look] ?? 0)) - reachX;
        const gapY = Math.abs(danger.y + danger.speedY * time + errorY - (path[2 * look + 1] ?? 0)) - reachY;
        const gap = Math.max(gapX, gapY);
        if (gap >= caution) continue;
        const later = 1 - (0.6 * look) / looks;
        if (gap < 0) soonest = Math.max(soonest, HIT * later);
        else narrowest = Math.max(narrowest, NEAR * (1 - gap / caution) * later);
      }
      cost += soonest;
    }
    // Only the closest near miss counts, so two shots are no worse than one. Otherwise he would never dare to attack a
    // crowd.
    return cost + narrowest;
  }
}

const hasGadget = () => GADGETS.some((gadget) => PlayerInventory.getGadgetCount(gadget) > 0);

/** Returns what it costs to be at a place other than the goal. */
const price = (x: number, y: number, { x: goalX, y: goalY, pull, halfWidth }: Goal) =>
  (halfWidth !== undefined && Math.abs(x - goalX) > halfWidth ? MISS : 0) +
  (Math.abs(x - goalX) + Math.abs(y - goalY) / 2) * WAY * pull +
  corner(x, SCREEN.width) +
  corner(y, SCREEN.height);

/**
 * Returns what it costs to be near an edge, because there are fewer ways out, and things that appear there are seen
 * late.
 */
const corner = (place: number, size: number) =>
  CORNERED * Math.max(0, 1 - Math.min(place, size - place) / ROOM);
