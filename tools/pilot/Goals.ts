import type { GameObject } from "../../src/gamemanager/entity/GameObject.ts";
import { Utility } from "../../src/gamemanager/Utility.ts";
import { CustomBulletManager } from "../../src/newgameproject/bullets/CustomBulletManager.ts";
import { STEPS_PER_SECOND } from "../../src/platform/loop/StepClock.ts";
import type { Sight } from "./lookAround.ts";
import type { PilotSkill } from "./PilotSkill.ts";

export const SCREEN = { width: 1280, height: 720 } as const;
/** The plane can't leave the picture. */
export const EDGE = 30;
/** Where a pilot likes to be: in the middle and low, where he sees what comes. */
const HOME = { x: 640, y: 560, pull: 1 } as const;
/** He doesn't fly up to things that are higher than this: from there, nobody could get out of the way. */
const CEILING = 240;
/** What is worth so much is what the flight is about: he is there in time, even between two shots. */
const RESCUE = 40;
/** The lower a nest is, the fewer seconds it has: at last he'd rather take a hit than lose the flight. */
const [URGE, LAST_URGE] = [4, 120];
/** Units in a step. */
const SHOT_PACE = 22;
/** It is harder to bring a plane before a toy than to see where that is. */
const CLUMSY = 1.8;
/** Both barrels meet a toy that is no further beside the plane than its own half width and this. */
const BARRELS = 12;

/** Who only sways gets so far to each side, and is back after nearly five seconds. */
const SWAY = { width: 260, stepsPerRadian: 45 } as const;

/** Where a pilot wants to be, and how much more than usual. */
export interface Goal {
  readonly x: number;
  readonly y: number;
  readonly pull: number;
  /** Half as wide as the toy that he wants before his guns. */
  readonly halfWidth?: number;
}

interface Place {
  readonly x: number;
  readonly y: number;
}

/** Chooses what a pilot flies to. He sticks to it for a while, even if it is gone: the less he has flown, the longer. */
export class Goals {
  private target: GameObject | null = null;
  private goal: Goal = HOME;
  private steps = 0;
  private chosenAt = Number.NEGATIVE_INFINITY;
  /** Pixels by which he is beside the toy before his guns, until he thinks anew. */
  private error = 0;

  constructor(
    private readonly skill: PilotSkill,
    private readonly random: () => number,
  ) {}

  /** In each step in which he plans. */
  find(sights: readonly Sight[], plane: Place, age: number, steps: number): Goal {
    this.steps = steps;
    if (this.skill.sways) return { ...HOME, x: HOME.x + SWAY.width * Math.sin(steps / SWAY.stepsPerRadian) };
    const mayChoose = steps - this.chosenAt >= this.skill.resolve * STEPS_PER_SECOND;
    const chosen = mayChoose ? null : sights.find(({ object }) => object === this.target);
    if (chosen) this.goal = this.consider(chosen, plane, age)?.goal ?? this.goal;
    else if (mayChoose) this.choose(sights, plane, age);
    return this.goal;
  }

  /** Coins and medals that he can reach; else the nearest toy, to have it before the guns; else home. */
  private choose(sights: readonly Sight[], plane: Place, age: number): void {
    let most = 0;
    this.error = (2 * this.random() - 1) * CLUMSY * this.skill.aim;
    this.target = null;
    this.goal = HOME;
    for (const sight of sights) {
      const thought = this.consider(sight, plane, age);
      if (!thought || thought.worth <= most) continue;
      most = thought.worth;
      this.goal = thought.goal;
      this.target = sight.object;
      this.chosenAt = this.steps;
    }
  }

  private consider(sight: Sight, { x, y }: Place, age: number): { goal: Goal; worth: number } | null {
    const there = { x: sight.x + sight.speedX * age, y: sight.y + sight.speedY * age };
    const isRescue = sight.worth >= RESCUE;
    if (sight.worth === 0 || (sight.isDanger && there.y > y)) return null;
    if (!sight.isDanger && !isRescue && there.y < CEILING) return null;
    if (!sight.object.isEnemy) {
      const worth = sight.worth / (1 + (Math.abs(there.x - x) + Math.abs(there.y - y)) / 200);
      // He waits below a nest until it has come within reach.
      const goal = isRescue
        ? {
            x: there.x,
            y: Math.max(there.y, CEILING),
            pull: Utility.lerp(URGE, LAST_URGE, Utility.clamp(there.y / SCREEN.height, 0, 1)),
          }
        : { ...there, pull: 1 };
      return { goal, worth };
    }
    if (this.skill.leads && isAsGoodAsBeaten(sight)) return null;
    const aim = this.aimAt(sight, there.x, y - there.y);
    const goal = { x: aim, y: HOME.y, pull: 1, halfWidth: sight.halfWidth + BARRELS };
    return { goal, worth: sight.worth / (1 + Math.abs(aim - x) / 200) };
  }

  /** Where to be for his shots to meet a toy: whoever has flown for long fires ahead of it. */
  private aimAt({ speedX }: Sight, x: number, distance: number): number {
    const lead = this.skill.leads ? (speedX * Math.max(distance, 0)) / SHOT_PACE : 0;
    return Utility.clamp(x + this.error + lead, EDGE, SCREEN.width - EDGE);
  }
}

/** His shots are on their way already. */
function isAsGoodAsBeaten({ object, halfWidth }: Sight): boolean {
  const { x, y } = object.position;
  let damage = 0;
  for (const shot of CustomBulletManager.playerCustomBullets)
    if (Math.abs(shot.position.x - x) < halfWidth && shot.position.y > y) damage += shot.damage;
  return damage >= object.hp;
}
