/** The bosses whom one can meet alone, by their figures. */
const names = {
  captainClaw: "Claw",
  grandfatherTick: "Tick",
  motherHen: "Clank",
} as const;

export type Duellist = keyof typeof names;

/** Who waits in the duel of which area, from the first to the last. What he does there stands on the map of the duels. */
export const duellists: readonly Duellist[] = [
  "captainClaw",
  "grandfatherTick",
  "motherHen",
  "captainClaw",
  "grandfatherTick",
  "motherHen",
  "captainClaw",
  "grandfatherTick",
  "motherHen",
  "motherHen",
];

/** Areas count from 1. */
export const getDuellist = (area: number): Duellist => duellists[area - 1] ?? "motherHen";

export const describeDuel = (area: number, seconds: number): string =>
  `Beat ${names[getDuellist(area)]} in ${seconds} s`;
