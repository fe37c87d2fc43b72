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

/** The player's own date, written so that later dates compare as greater. */
function getToday(): string {
  const now = new Date(Clock.now());
  return `${now.getFullYear()}-${twoDigits(now.getMonth() + 1)}-${twoDigits(now.getDate())}`;
}

/**
 * Remembers which of the seven daily gifts the player has taken. Each day brings the next one, however long he was
 * away.
 */
export class DailyLoginRecord {
  /** A "1" for each day whose gift was taken. */
  static get record(): string {
    return days.value;
  }

  /** The date of the last gift. */
  static get lastAccessDate(): string {
    return lastDate.value;
  }

  /** The day of the next gift, from 1 to 7. */
  static get currentDay(): number {
    return DailyLoginRecord.record.indexOf("0") + 1;
  }

  static get rewardPending(): boolean {
    return DailyLoginRecord.lastAccessDate < getToday();
  }

  /**
   * Corrects the date of the last gift if the clock was ahead then. Setting it back brings no second gift, and the
   * player waits no longer than a day.
   */
  static forgiveClock(): void {
    const today = getToday();
    if (DailyLoginRecord.lastAccessDate > today) lastDate.value = today;
  }

  /** Marks a day's gift as taken. After the last day, the week begins again. */
  static markDayCollected(day: number): void {
    const record = "1".repeat(day).padEnd(NO_DAY.length, "0");
    days.value = record.includes("0") ? record : NO_DAY;
    lastDate.value = getToday();
  }
}
