import { Part } from "../../gamemanager/entity/Part.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";

/** So many points in one go count in full. */
const SLACK = 20;
/** What is left of a hit at the least: even then, it is heard and seen. */
const LEAST = 0.002;

interface Bearer {
  readonly hp: number;
  damageMultiplier: number;
}

/**
 * The faster a boss loses points, the less each hit takes: whatever shoots at it, it lives long enough to show what it can
 * do. Those who are slower than its pace never notice.
 */
export class BossArmour extends Part {
  private readonly bare: number;
  private lastHp: number;
  /** Points that it has lost ahead of its pace. */
  private haste = 0;

  constructor(
    private readonly owner: Bearer,
    /** Points of its bar in a second. */
    private readonly pace: number,
  ) {
    super();
    this.bare = owner.damageMultiplier;
    this.lastHp = owner.hp;
  }

  update(): void {
    const { owner } = this;
    this.haste = Math.max(0, this.haste + this.lastHp - owner.hp - this.pace / STEPS_PER_SECOND);
    this.lastHp = owner.hp;
    const softness = Math.min(1, 2 - this.haste / SLACK);
    owner.damageMultiplier = this.bare * Math.max(LEAST, softness);
  }

  /** It is worth what it takes without armour. */
  takeOff(): void {
    this.owner.damageMultiplier = this.bare;
  }
}
