import { savedText } from "../../platform/files/SavedValue.ts";
import { Clock } from "../../platform/loop/Clock.ts";

const NO_DAY = "0000000";
const days = savedText(
  "RECORD_OF_DAYS",
  NO_DAY,
  (text) => /^1*0+$/.test(text) && text.length === NO_DAY.length,
);
const lastDate = savedText("LAST_DATE_APP_ACCESSED");
const twoDigits = (number: number) => String(number).padStart(2, "0");

/** The player's own date, written so that a later one is greater. */
function getToday(): string {
  const now = new Date(Clock.now());
  return `${now.getFullYear()}-${twoDigits(now.getMonth() + 1)}-${twoDigits(now.getDate())}`;
}

/** The gifts of seven days: each day brings the next one, however long the player was away. */
export class DailyLoginRecord {
  /** A "1" for each day whose gift was taken. */
  static get record(): string {
    return days.value;
  }

  /** The day of the last gift. */
  static get lastAccessDate(): string {
    return lastDate.value;
  }

  /** From 1 to 7. */
  static get currentDay(): number {
    return DailyLoginRecord.record.indexOf("0") + 1;
  }

  static get rewardPending(): boolean {
    return DailyLoginRecord.lastAccessDate < getToday();
  }

  /** The clock was ahead at the last gift. Nobody gets two for setting it back, and nobody waits longer than a day. */
  static forgiveClock(): void {
    const today = getToday();
    if (DailyLoginRecord.lastAccessDate > today) lastDate.value = today;
  }

  /** After the last day the week begins again. */
  static markDayCollected(day: number): void {
    const record = "1".repeat(day).padEnd(NO_DAY.length, "0");
    days.value = record.includes("0") ? record : NO_DAY;
    lastDate.value = getToday();
  }
}
