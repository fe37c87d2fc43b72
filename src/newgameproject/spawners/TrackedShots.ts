import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Bullet } from "../bullets/Bullet.ts";
import type { SpeedChange } from "./bulletSpawnerSettings.ts";

/** What a spawner does with each of its shots while they are in the air. */
interface FollowUp {
  readonly seconds: number;
  act(shot: Bullet): void;
}

/** Follows a spawner's shots through the air, to change their speed or to let another spawner fire from them. */
export class TrackedShots extends Part {
  private readonly shots: Bullet[] = [];
  private readonly followUpTimer: Timer | null;
  private readonly speedTimer: Timer | null;
  private nextChange = 0;

  constructor(
    private readonly owner: Entity,
    private readonly followUp: FollowUp | null,
    private readonly speedChanges: readonly SpeedChange[],
  ) {
    super();
    this.followUpTimer = followUp && new Timer(followUp.seconds);
    this.speedTimer = speedChanges.length > 0 ? new Timer(0) : null;
  }

  /** Called with each volley. Starts those timers that aren't running yet. */
  start(): void {
    if (this.followUpTimer && !this.followUpTimer.active) this.followUpTimer.activate();
    if (!this.speedTimer || this.speedTimer.active) return;
    this.nextChange = 0;
    this.speedTimer.setTime(this.speedChanges[0]!.seconds);
    this.speedTimer.activate();
  }

  /** Shots are reused, so this one may be on the list already. */
  add(shot: Bullet): void {
    if (!this.shots.includes(shot)) this.shots.push(shot);
  }

  update(): void {
    const { followUp, followUpTimer, speedTimer, speedChanges } = this;
    if (followUp && followUpTimer?.update(1)) {
      this.forEachInAir((shot) => followUp.act(shot));
      followUpTimer.deactivate();
      this.forgetIfDone();
    }
    if (!speedTimer?.update(1)) return;
    const { factor } = speedChanges[this.nextChange]!;
    this.forEachInAir(({ velocity }) => velocity.setXY(velocity.x * factor, velocity.y * factor));
    const next = speedChanges[++this.nextChange];
    if (next) speedTimer.setTime(next.seconds);
    else speedTimer.deactivate();
    this.forgetIfDone();
  }

  /**
   * Skips shots that have burst since, because some of them may already fly for another spawner. Also skips those that
   * `act` fires. Otherwise, a spawner that fires from its own shots would go on until none is left.
   */
  private forEachInAir(act: (shot: Bullet) => void): void {
    const inAir = this.shots.filter((shot) => shot.owner === this.owner && !shot.shouldRemove());
    for (const shot of inAir) act(shot);
  }

  private forgetIfDone(): void {
    if (!this.followUpTimer?.active && !this.speedTimer?.active) this.shots.length = 0;
  }
}
