import type { Event } from "./EventData.ts";
import type { TrackEntry } from "./TrackEntry.ts";

/** Hears what the animations of an `AnimationState` do. */
export interface AnimationStateListener {
  /** A play, or one round of a loop, came to its end. */
  complete(entry: TrackEntry): void;
  event(entry: TrackEntry, event: Event): void;
}

const EventType = { END: 2, COMPLETE: 4, EVENT: 5 } as const;
type EventType = (typeof EventType)[keyof typeof EventType];

interface Notification {
  type: EventType;
  entry: TrackEntry;
  event: Event | null;
}

/**
 * Holds back what there is to tell until the animations have been applied, so that a listener may change them. What
 * a listener sets off joins the queue and is told in the same round.
 */
export class EventQueue {
  /** The first `waiting` are to be told; the others are kept for later. */
  private readonly notifications: Notification[] = [];
  private waiting = 0;
  private draining = false;

  constructor(
    private readonly listeners: readonly AnimationStateListener[],
    private readonly onEnd: (entry: TrackEntry) => void,
  ) {}

  complete(entry: TrackEntry): void {
    this.add(EventType.COMPLETE, entry, null);
  }

  event(entry: TrackEntry, event: Event): void {
    this.add(EventType.EVENT, entry, event);
  }

  /** The entry has been replaced and is free for its next use. */
  end(entry: TrackEntry): void {
    this.add(EventType.END, entry, null);
  }

  private add(type: EventType, entry: TrackEntry, event: Event | null): void {
    const notification = this.notifications[this.waiting];
    if (notification) {
      notification.type = type;
      notification.entry = entry;
      notification.event = event;
    } else {
      this.notifications.push({ type, entry, event });
    }
    this.waiting++;
  }

  drain(): void {
    if (this.draining || this.waiting === 0) return;
    this.draining = true;
    try {
      for (let i = 0; i < this.waiting; i++) this.tell(this.notifications[i]!);
    } finally {
      this.waiting = 0;
      this.draining = false;
    }
  }

  private tell({ type, entry, event }: Notification): void {
    if (type === EventType.END) {
      this.onEnd(entry);
      return;
    }
    for (let i = 0; i < this.listeners.length; i++) {
      const listener = this.listeners[i]!;
      if (event) listener.event(entry, event);
      else listener.complete(entry);
    }
  }
}
