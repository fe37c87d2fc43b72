/** What a player has to do to win a race. */
export const objectiveTypes = ["RACE", "TIME_TRIAL", "TAKEDOWN", "AIR_TIME"] as const;
export type ObjectiveType = (typeof objectiveTypes)[number];
