/** The names of the bosses in duels, by their figures. */
const names = {
  captainClaw: "Claw",
  grandfatherTick: "Tick",
  motherHen: "Clank",
} as const;

export type Duellist = keyof typeof names;

/** The boss of each area's duel, from the first area to the last. The map of the duels says what he does. */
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

/** Returns the boss of an area. Areas count from 1. */
export const getDuellist = (area: number): Duellist => duellists[area - 1] ?? "motherHen";

export const describeDuel = (area: number, seconds: number): string =>
  `Beat ${names[getDuellist(area)]} in ${seconds} s`;
