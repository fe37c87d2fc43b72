/** An event that the animations of a skeleton can fire. */
export class EventData {
  intValue = 0;
  stringValue: string | null = null;
  audioPath: string | null = null;

  constructor(readonly name: string) {
    if (name == null) throw new Error("name cannot be null.");
  }
}

/** One key of an event timeline. */
export class Event {
  intValue = 0;
  floatValue = 0;
  stringValue: string | null = null;

  constructor(
    readonly time: number,
    readonly data: EventData,
  ) {}
}
