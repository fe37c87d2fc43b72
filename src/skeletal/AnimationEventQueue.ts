import type { Event } from "./EventData.ts";
import type { TrackEntry } from "./TrackEntry.ts";

/** Hears what the animations of an `AnimationState` do. */
export interface AnimationStateListener {
  /** A play, or one round of a loop, came to its end. */
  complete(entry: TrackEntry): void;
  event(entry: TrackEntry, event: Event): void;
}

type Notification = "complete" | "event" | "end";

/**
 * Holds back what there is to tell until the animations have been applied, so that a listener may change them. What
 * a listener sets off joins the queue and is told in the same round.
 */
export class AnimationEventQueue {
  private readonly kinds: Notification[] = [];
  private readonly entries: TrackEntry[] = [];
  private readonly events: (Event | null)[] = [];
  private draining = false;

  constructor(
    private readonly listeners: readonly AnimationStateListener[],
    private readonly onEnd: (entry: TrackEntry) => void,
  ) {}

  complete(entry: TrackEntry): void {
    this.add("complete", entry, null);
  }

  event(entry: TrackEntry, event: Event): void {
    this.add("event", entry, event);
  }

  /** The entry has been replaced and is free for its next use. */
  end(entry: TrackEntry): void {
    this.add("end", entry, null);
  }

  private add(kind: Notification, entry: TrackEntry, event: Event | null): void {
    this.kinds.push(kind);
    this.entries.push(entry);
    this.events.push(event);
  }

  drain(): void {
    if (this.draining || this.kinds.length === 0) return;
    this.draining = true;
    try {
      for (let i = 0; i < this.kinds.length; i++) this.tell(i);
    } finally {
      this.kinds.length = 0;
      this.entries.length = 0;
      this.events.length = 0;
      this.draining = false;
    }
  }

  private tell(index: number): void {
    const entry = this.entries[index] as TrackEntry;
    const event = this.events[index] ?? null;
    if (this.kinds[index] === "end") {
      this.onEnd(entry);
      return;
    }
    for (let i = 0; i < this.listeners.length; i++) {
      const listener = this.listeners[i] as AnimationStateListener;
      if (event) listener.event(entry, event);
      else listener.complete(entry);
    }
  }
}
