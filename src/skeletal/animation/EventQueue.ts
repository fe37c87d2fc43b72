import type { Event } from "./EventData.ts";
import type { TrackEntry } from "./TrackEntry.ts";

/** Listens to the animations of an `AnimationState`. */
export interface AnimationStateListener {
  /** An animation has ended, or one round of a repeated animation. */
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
 * Holds back events until the animations have been applied, because a listener may change the animations. Events that a
 * listener causes join the queue and are reported in the same round.
 */
export class EventQueue {
  /** The first `waiting` notifications still have to be reported. The others are kept for reuse. */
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

  /** Reports that the entry has been replaced and may be reused. */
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
