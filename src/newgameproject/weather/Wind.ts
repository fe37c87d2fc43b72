import { Timer } from "../../gamemanager/Timer.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

/** Units in a step at full strength. */
const STRONGEST = 7;
const GUST = 150;

/**
 * Who is blown about is handed the wind itself: its numbers would be garbage in every step. It always blows to the right,
 * as all windsocks say.
 */
export class Wind {
  /** Units in a step by which it carries what is light. */
  pace: number;
  /** From 0 to 1, while a gust passes. */
  gust = 0;
  private steps = 0;
  private readonly pause = new Timer(0);

  constructor(
    private readonly strength: number,
    private readonly gusts: number,
    private readonly onGust: () => void,
  ) {
    this.pace = strength * STRONGEST;
    this.rest();
  }

  private rest(): void {
    this.steps = 0;
    this.pause.setTime(PlatformService.getRandomFloat(3, 6));
    this.pause.activate();
  }

  update(): void {
    if (this.gusts === 0) return;
    if (this.pause.active) {
      if (!this.pause.update(1)) return;
      this.pause.deactivate();
      this.onGust();
    }
    this.gust = this.gusts * Math.sin((Math.PI * ++this.steps) / GUST) ** 2;
    this.pace = (this.strength + 1.2 * this.gust) * STRONGEST;
    if (this.steps >= GUST) this.rest();
  }
}
