import { CameraController } from "../../src/gamemanager/camera/CameraController.ts";
import type { GameObject } from "../../src/gamemanager/entity/GameObject.ts";
import { Utility } from "../../src/gamemanager/Utility.ts";
import type { Player } from "../../src/newgameproject/player/Player.ts";
import { PlayerQuery } from "../../src/newgameproject/player/PlayerQuery.ts";
import { repeatableNumbers } from "../../src/platform/loop/ManualFrames.ts";
import { type PressKey, STEPS_PER_SECOND } from "../robot/Robot.ts";
import { Eyes, type Sight } from "./lookAround.ts";
import type { PilotSkill } from "./PilotSkill.ts";

const SCREEN = { width: 1280, height: 720 } as const;
/** How far a held key carries the plane in a step; aslant it is as quick. */
const PACE = 12;
/** Where a pilot likes to be: in the middle and low, where he sees what comes. */
const HOME = { x: 640, y: 560 } as const;
/** He doesn't fly up to things that are higher than this: from there, nobody could get out of the way. */
const CEILING = 240;
const STEPS_BETWEEN_PLANS = 4;
/** How many steps a direction may be held before the plane stays where it is. */
const HOLDS = [7, 16, 32];
const STEPS_BETWEEN_LOOKS = 3;
const HIT = 100;
const NEAR = 12;
/** What a plan is worth less for each pixel between its end and where he wants to be. */
const WAY = 0.02;
const KEYS = ["ArrowLeft", "ArrowRight", "ArrowUp", "ArrowDown"] as const;
const TRIGGER = "KeyQ";

interface Plan {
  readonly x: -1 | 0 | 1;
  readonly y: -1 | 0 | 1;
  readonly steps: number;
}

const SIDES = [-1, 0, 1] as const;
const STAY: Plan = { x: 0, y: 0, steps: 0 };
const PLANS: readonly Plan[] = [
  STAY,
  ...SIDES.flatMap((x) =>
    SIDES.flatMap((y) => (x || y ? HOLDS.map((steps): Plan => ({ x, y, steps })) : [])),
  ),
];

/** Flies the player's plane with keys, as somebody of a given skill would. */
export class Pilot {
  private readonly random: () => number;
  private readonly eyes = new Eyes();
  /** What he has seen in the last moments, the oldest first: he answers that one. */
  private readonly memory: (readonly Sight[])[] = [];
  private readonly misjudged = new WeakMap<GameObject, readonly [x: number, y: number]>();
  private readonly heldKeys = new Set<string>();
  private readonly lastTaps = new Map<string, number>();
  private plan = STAY;
  private steps = 0;

  constructor(
    private readonly skill: PilotSkill,
    private readonly press: PressKey,
    seed = 1,
  ) {
    this.random = repeatableNumbers(seed);
  }

  /** Presses and lets go of keys for the next step of the flight. Answers with what is on the screen now. */
  fly(): readonly Sight[] {
    const seen = this.eyes.look();
    const plane = PlayerQuery.current?.getMainPlayer();
    if (!plane) return seen;
    this.memory.push(seen);
    if (this.memory.length > this.skill.reaction * STEPS_PER_SECOND + 1) this.memory.shift();
    if (this.steps % STEPS_BETWEEN_PLANS === 0) this.plan = this.choosePlan(plane);
    this.steps += 1;
    const { x, y } = this.plan;
    this.hold("ArrowLeft", x < 0);
    this.hold("ArrowRight", x > 0);
    this.hold("ArrowUp", y < 0);
    this.hold("ArrowDown", y > 0);
    this.hold(TRIGGER, true);
    return seen;
  }

  letGo(): void {
    for (const code of [...KEYS, TRIGGER]) {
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
    const dangers = this.noticeDangers(sights, x, y, age);
    const goal = chooseGoal(sights, x, y, age);
    let best = STAY;
    let least = Number.POSITIVE_INFINITY;
    for (const plan of PLANS) {
      const cost = this.judge(plan, x, y, dangers, age, goal);
      if (cost >= least) continue;
      least = cost;
      best = plan;
    }
    return best;
  }

  /** He can't look everywhere at once. */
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

  /** What a way would cost: hits most of all, then narrow escapes, then all that is left to the goal. */
  private judge(
    plan: Plan,
    fromX: number,
    fromY: number,
    dangers: readonly Sight[],
    age: number,
    goal: { readonly x: number; readonly y: number },
  ): number {
    const { foresight, caution } = this.skill;
    const pace = plan.x && plan.y ? PACE * Math.SQRT1_2 : PACE;
    const place = (step: number) => {
      const way = Math.min(step, plan.steps) * pace;
      return [
        Utility.clamp(fromX + plan.x * way, 40, SCREEN.width - 40),
        Utility.clamp(fromY + plan.y * way, 40, SCREEN.height - 40),
      ] as const;
    };
    const last = foresight * STEPS_PER_SECOND;
    const [endX, endY] = place(last);
    let cost = (Math.abs(endX - goal.x) + Math.abs(endY - goal.y) / 2) * WAY;
    for (const danger of dangers) {
      const [errorX, errorY] = this.misjudge(danger.object);
      let worst = 0;
      for (let step = 0; step <= last; step += STEPS_BETWEEN_LOOKS) {
        const [x, y] = place(step);
        const gapX = Math.abs(danger.x + danger.speedX * (age + step) + errorX - x) - danger.halfWidth - 24;
        const gapY = Math.abs(danger.y + danger.speedY * (age + step) + errorY - y) - danger.halfHeight - 34;
        const gap = Math.max(gapX, gapY);
        if (gap >= caution) continue;
        const later = 1 - (0.6 * step) / last;
        worst = Math.max(worst, (gap < 0 ? HIT : NEAR * (1 - gap / caution)) * later);
      }
      cost += worst;
    }
    return cost;
  }
}

/** Coins and medals that he can reach; else the nearest toy, to have it before the guns; else home. */
function chooseGoal(sights: readonly Sight[], x: number, y: number, age: number) {
  let most = 0;
  let goal: { readonly x: number; readonly y: number } = HOME;
  for (const sight of sights) {
    const there = { x: sight.x + sight.speedX * age, y: sight.y + sight.speedY * age };
    if (sight.worth === 0 || (sight.isDanger && there.y > y) || (!sight.isDanger && there.y < CEILING))
      continue;
    const isToy = sight.object.isEnemy;
    const way = Math.abs(there.x - x) + (isToy ? 0 : Math.abs(there.y - y));
    const worth = sight.worth / (1 + way / 200);
    if (worth <= most) continue;
    most = worth;
    goal = isToy ? { x: there.x, y: HOME.y } : there;
  }
  return goal;
}
