import { Part } from "../../gamemanager/entity/Part.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Player } from "../player/Player.ts";

/** For how many seconds a boss comes in. It hurts nothing until then, because players can't know where it will be. */
const COMING = 3;
/** How fast a boss pushes planes, in units per step. Steering doesn't stop it. */
const PUSH = 14;
/** How much harder a boss pushes with each step. So even a player who flies against it at full speed is soon out. */
const HARDER = 2;
/** For how many steps a player may touch a boss before it hurts him. That is enough to push even rides out of it. */
const WARNING = 40;

/** A boss pushes planes down, out of its way. It crushes only players who can't get out. */
export class BossShove extends Part {
  private readonly coming = new Timer(COMING);
  private stepsTouched = 0;
  private isTouched = false;

  constructor() {
    super();
    this.coming.activate();
  }

  /** Call this in each step in which the boss is on the screen. */
  update(): void {
    if (this.coming.update(1)) this.coming.deactivate();
    if (!this.isTouched) this.stepsTouched = 0;
    this.isTouched = false;
  }

  /** Pushes the player. Returns true if the boss may hurt him by now. */
  push({ targetPoint }: Player): boolean {
    this.isTouched = true;
    targetPoint.y += PUSH + HARDER * this.stepsTouched;
    if (!this.coming.active) this.stepsTouched++;
    return this.stepsTouched > WARNING;
  }
}
