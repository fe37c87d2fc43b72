import { GameApp } from "../platform/GameApp.ts";
import { MyGesture } from "../platform/inputmapping/MyGesture.ts";
import { Clock } from "../platform/loop/Clock.ts";
import { DebugView } from "./DebugView.ts";

const LONGEST_PAUSE = 1000;

/** Commands for devices without a keyboard. Each command is the sum of swipes that follow each other quickly. */
export class DebugGesturesDetector extends DebugView {
  private sum = 0;
  private lastSwipe = 0;

  constructor(private readonly commands: ReadonlyMap<number, () => void>) {
    super();
  }

  override update(): void {
    GameApp.instance.gesture ??= new MyGesture();
  }

  override handleSwipe(direction: number): void {
    const now = Clock.steady();
    if (now - this.lastSwipe > LONGEST_PAUSE) this.sum = 0;
    this.lastSwipe = now;
    this.sum += direction;
    const command = this.commands.get(this.sum);
    if (!command) return;
    this.sum = 0;
    command();
  }
}
