import type { Line } from "./notation.ts";

/** A music box alone is lost among drums: a celesta inside it plays along. */
export const musicBox = {
  box: { instrument: "Music Box", level: 1, side: 0.1, hall: 0.5 },
  celesta: { instrument: "Celesta", level: 0.7, side: 0.1, hall: 0.5 },
} as const;

/** What both of them play. */
export const wound = (line: Line) => ({ box: line, celesta: line });
