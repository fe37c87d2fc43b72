import type { GameObject } from "../../src/gamemanager/entity/GameObject.ts";
import { Utility } from "../../src/gamemanager/Utility.ts";
import { CustomBulletManager } from "../../src/newgameproject/bullets/CustomBulletManager.ts";
import { STEPS_PER_SECOND } from "../../src/platform/loop/StepClock.ts";
import type { Sight } from "./lookAround.ts";
import type { PilotSkill } from "./PilotSkill.ts";

export const SCREEN = { width: 1280, height: 720 } as const;
/** How close to the edge of the screen the plane can get, in pixels. */
export const EDGE = 30;
/** Where a pilot likes to be: in the middle, and low enough to see things come. */
const HOME = { x: 640, y: 560, pull: 1 } as const;
/** A pilot doesn't fly to things above this height, because he couldn't avoid anything that appears there. */
const CEILING = 240;
/**
 * Things with at least this worth are the task of the flight, such as nests. The pilot is there in time, even if it
 * means flying between two shots.
 */
const RESCUE = 40;
/**
 * The lower a nest is, the less time is left, so the pull towards it grows from the first value to the second. In the
 * end, he takes a hit rather than lose the flight.
 */
const [URGE, LAST_URGE] = [4, 120];
/** The speed of the pilot's shots, in pixels per step. */
const SHOT_PACE = 22;
/**
 * How much more than usual a pilot is wrong when he brings the plane below a toy. That is harder than to see where it
 * is.
 */
const CLUMSY = 1.8;
/** Added to a toy's half width: the plane's two barrels hit it within this distance. */
const BARRELS = 12;

/** How far a pilot who only sways gets to each side. He is back after nearly five seconds. */
const SWAY = { width: 260, stepsPerRadian: 45 } as const;

/** Where a pilot wants to be, and how strongly. The usual pull is 1. */
export interface Goal {
  readonly x: number;
  readonly y: number;
  readonly pull: number;
  /** Half the width of the toy that he wants to shoot at. */
  readonly halfWidth?: number;
}

interface Place {
  readonly x: number;
  readonly y: number;
}

/**
 * Chooses where a pilot flies. He keeps his goal for a while, even if the thing has gone; beginners keep it longest.
 */
export class Goals {
  private target: GameObject | null = null;
  private goal: Goal = HOME;
  private steps = 0;
  private chosenAt = Number.NEGATIVE_INFINITY;
  /** Pixels by which he misjudges the place below the toy, until he chooses again. */
  private error = 0;

  constructor(
    private readonly skill: PilotSkill,
    private readonly random: () => number,
  ) {}

  /** Returns his goal. It is called whenever he plans. */
  find(sights: readonly Sight[], plane: Place, age: number, steps: number): Goal {
    this.steps = steps;
    if (this.skill.sways) return { ...HOME, x: HOME.x + SWAY.width * Math.sin(steps / SWAY.stepsPerRadian) };
    const mayChoose = steps - this.chosenAt >= this.skill.resolve * STEPS_PER_SECOND;
    const chosen = mayChoose ? null : sights.find(({ object }) => object === this.target);
    if (chosen) this.goal = this.consider(chosen, plane, age)?.goal ?? this.goal;
    else if (mayChoose) this.choose(sights, plane, age);
    return this.goal;
  }

  /** Chooses coins and medals that he can reach, otherwise the nearest toy to shoot at, otherwise his usual place. */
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
      // The pilot waits below a nest until he can reach it.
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

  /** Returns where he has to be to hit a toy. Experienced pilots aim ahead of a moving one. */
  private aimAt({ speedX }: Sight, x: number, distance: number): number {
    const lead = this.skill.leads ? (speedX * Math.max(distance, 0)) / SHOT_PACE : 0;
    return Utility.clamp(x + this.error + lead, EDGE, SCREEN.width - EDGE);
  }
}

/** True if the pilot's shots in the air are enough to beat the toy. */
function isAsGoodAsBeaten({ object, halfWidth }: Sight): boolean {
  const { x, y } = object.position;
  let damage = 0;
  for (const shot of CustomBulletManager.playerCustomBullets)
    if (Math.abs(shot.position.x - x) < halfWidth && shot.position.y > y) damage += shot.damage;
  return damage >= object.hp;
}
