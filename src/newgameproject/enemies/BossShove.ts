import { Part } from "../../gamemanager/entity/Part.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Player } from "../player/Player.ts";

/** Seconds in which a boss comes in and takes its place: nobody can know where, so nobody is hurt. */
const COMING = 3;
/** Units in a step; who steers against it is pushed all the same. */
const PUSH = 14;
/** So much more with each step: who flies against it with all his might is soon out as well. */
const HARDER = 2;
/** Steps for which one may touch a boss before it hurts: time enough to be pushed through all of it, even for rides. */
const WARNING = 40;

/** A boss pushes planes down, out of its way. It crushes only who can't get out of it. */
export class BossShove extends Part {
  private readonly coming = new Timer(COMING);
  private stepsTouched = 0;
  private isTouched = false;

  constructor() {
    super();
    this.coming.activate();
  }

  /** In each step in which the boss is seen. */
  update(): void {
    if (this.coming.update(1)) this.coming.deactivate();
    if (!this.isTouched) this.stepsTouched = 0;
    this.isTouched = false;
  }

  /** Whether it hurts by now. */
  push({ targetPoint }: Player): boolean {
    this.isTouched = true;
    targetPoint.y += PUSH + HARDER * this.stepsTouched;
    if (!this.coming.active) this.stepsTouched++;
    return this.stepsTouched > WARNING;
  }
}
