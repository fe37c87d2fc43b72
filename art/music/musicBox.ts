import type { Line } from "./notation.ts";

/** A music box. Drums would drown it alone, so a celesta plays along. */
export const musicBox = {
  box: { instrument: "Music Box", level: 1, side: 0.1, hall: 0.5 },
  celesta: { instrument: "Celesta", level: 0.7, side: 0.1, hall: 0.5 },
} as const;

/** Gives the same line to the music box and its celesta. */
export const wound = (line: Line) => ({ box: line, celesta: line });
