const SECOND = 1000;

interface Parts {
  readonly days: number;
  readonly hours: number;
  readonly minutes: number;
  readonly seconds: number;
}

function split(milliseconds: number): Parts {
  const all = Math.max(0, Math.trunc(milliseconds / SECOND));
  return {
    days: Math.trunc(all / 86_400),
    hours: Math.trunc(all / 3600) % 24,
    minutes: Math.trunc(all / 60) % 60,
    seconds: all % 60,
  };
}

/** Reads a time such as "1D 2H 0M 30S" in milliseconds. Days may be left out. */
export function parseDuration(text: string): number {
  const read = (unit: string) => Number(text.match(new RegExp(`(\\d+)${unit}`))?.[1] ?? 0);
  return (((read("D") * 24 + read("H")) * 60 + read("M")) * 60 + read("S")) * SECOND;
}

const twoDigits = (number: number) => String(number).padStart(2, "0");

/** Writes how long something takes. */
export const TimeTextFormatter = {
  parseDuration,

  /** "1D: 2H" or "5M: 30S", with the two largest units that aren't 0. */
  formatDuration(milliseconds: number): string {
    const { days, hours, minutes, seconds } = split(milliseconds);
    if (days > 0) return `${days}D: ${hours}H`;
    if (hours > 0) return `${hours}H: ${minutes}M`;
    if (minutes > 0) return `${minutes}M: ${seconds}S`;
    return seconds > 0 ? `${seconds}S` : "INSTANT";
  },

  /** "1:01:05" is an hour, a minute and five seconds. */
  formatClock(milliseconds: number): string {
    const { days, hours, minutes, seconds } = split(milliseconds);
    const units = [days, hours, minutes, seconds];
    const [first = 0, ...rest] = units.slice(units.findIndex((unit) => unit > 0));
    return [first, ...rest.map(twoDigits)].join(":");
  },

  /** "04 mins"; null for a time that has passed. */
  formatMinutes(seconds: number): string | null {
    return seconds < 0 ? null : `${twoDigits(Math.trunc(seconds / 60))} mins`;
  },

  /** "04:12"; null for a time that has passed. */
  formatStopwatch(seconds: number): string | null {
    return seconds < 0
      ? null
      : `${twoDigits(Math.trunc(seconds / 60))}:${twoDigits(Math.trunc(seconds) % 60)}`;
  },
} as const;
