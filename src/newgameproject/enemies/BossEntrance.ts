import { Part } from "../../gamemanager/entity/Part.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Player } from "../player/Player.ts";

/** Seconds in which a boss comes in and takes its place. */
const COMING = 3;
/** Units in a step; who steers against it is pushed all the same. */
const PUSH = 14;

/** Where a boss comes in, nobody can know: whoever flies there is pushed down out of its way, and isn't hurt. */
export class BossEntrance extends Part {
  private readonly coming = new Timer(COMING);
  private isTouching = false;
  private isOver = false;

  constructor() {
    super();
    this.coming.activate();
  }

  /** In each step in which the boss is seen. */
  update(): void {
    if (this.isOver) return;
    if (this.coming.update(1)) this.coming.deactivate();
    // Whoever still is below it gets out first.
    this.isOver = !this.coming.active && !this.isTouching;
    this.isTouching = false;
  }

  /** False once it is over: from then on, bosses hurt who touches them. */
  meet({ targetPoint }: Player): boolean {
    if (this.isOver) return false;
    this.isTouching = true;
    targetPoint.y += PUSH;
    return true;
  }
}
