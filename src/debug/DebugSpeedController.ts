import { GameManager } from "../gamemanager/GameManager.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { DebugView } from "./DebugView.ts";

const MORE_STEPS = 8;
const CRAWL = 8;

/** Runs the view at nine steps a frame, or the whole game at one step in eight frames. */
export class DebugSpeedController extends DebugView {
  private isFast = false;
  private isSlow = false;
  private frame = 0;

  toggleFast(): void {
    this.isFast = !this.isFast;
  }

  toggleSlow(): void {
    this.isSlow = !this.isSlow;
  }

  override keyPressed(key: number): void {
    if (key === GameKey.DIGIT_7) this.toggleSlow();
    if (key === GameKey.DIGIT_8) this.toggleFast();
  }

  /** True if the game doesn't move in this frame. */
  holdsStep(): boolean {
    this.frame = (this.frame + 1) % CRAWL;
    return this.isActive && this.isSlow && this.frame !== 0;
  }

  override update(): void {
    for (let step = 0; this.isFast && step < MORE_STEPS; step++) GameManager.currentView?.update();
  }

  override deactivateDebug(): void {
    this.isFast = false;
    this.isSlow = false;
  }
}
