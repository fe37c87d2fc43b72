import { ArrayList } from "../../platform/collections/ArrayList.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import { Utility } from "../Utility.ts";

const STEP_MILLISECONDS = 16.666666;
/** How long a message of the second queue takes to unfold, and to fold up again. */
const EASE_MILLISECONDS = 1000;
const EASE_FACTOR = 0.1;

/** A text that a level shows for a while. */
interface LevelMessage {
  readonly duration: number;
  remainingTime: number;
  /** How much of the message is unfolded, in pixels. */
  shownHeight: number;
  readonly height: number;
  move(): void;
  _deallocateClass(): void;
}

/**
 * The messages of a level. Those of the first queue move across the screen. Those of the second unfold, stay and fold
 * up.
 */
export class MessageQueue {
  readonly firstQueue = new ArrayList<LevelMessage>();
  readonly secondQueue = new ArrayList<LevelMessage>();

  update(): void {
    for (let index = this.firstQueue.size - 1; index >= 0; index--) {
      this.firstQueue.get(index).move();
      age(this.firstQueue, index);
    }
    for (let index = this.secondQueue.size - 1; index >= 0; index--) {
      ease(this.secondQueue.get(index));
      age(this.secondQueue, index);
    }
  }

  /** Draws nothing, because levels have no font for messages yet. */
  paint(): void {
    if (this.firstQueue.size + this.secondQueue.size === 0) return;
    Debug.log("Warning!!! MessageDynamicPanelFont is not set in MessageDynamicPanelQueue", LogTag.WARNING);
  }

  _deallocateClass(): void {
    for (const queue of [this.firstQueue, this.secondQueue]) {
      for (const message of queue) message._deallocateClass();
      queue.clear();
    }
  }
}

function age(queue: ArrayList<LevelMessage>, index: number): void {
  const message = queue.get(index);
  message.remainingTime -= STEP_MILLISECONDS;
  if (message.remainingTime <= 0) queue.removeAt(index);
}

function ease(message: LevelMessage): void {
  if (message.remainingTime > message.duration - EASE_MILLISECONDS) {
    message.shownHeight = Utility.lerp(message.shownHeight, message.height, EASE_FACTOR);
  } else if (message.remainingTime < EASE_MILLISECONDS) {
    message.shownHeight = Utility.dampToZero(message.shownHeight, EASE_FACTOR);
  }
}
