import { savedList } from "../../platform/files/SavedValue.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { getFlight } from "./flights.ts";
import { GameMode } from "./GameMode.ts";
import { LevelInfo } from "./LevelInfo.ts";

export type Story = "start" | "mid" | "end";

const seen = savedList("storiesSeen", "|");

const isSeen = (story: Story) => seen.value.includes(story);

/** Whether the player sets out on his first flight. */
export function isFirstFlight(): boolean {
  return GameMode.isStory && LevelInfo.currentLevel?.name === "prologue" && !PlayerProfile.prologuePlayed;
}

/** The story that has to be told before the current level begins; each is told once. */
export function findStory(): Story | null {
  if (isEndingDue()) return "end";
  if (isFirstFlight() && !isSeen("start")) return "start";
  return GameMode.current?.id === GameMode.BOSS_RUSH && !isSeen("mid") ? "mid" : null;
}

/** Who has beaten the boss sees how it all ends, on his way out of the flight. */
export function isEndingDue(): boolean {
  const bossRush = LevelInfo.getGameModeById(GameMode.BOSS_RUSH);
  return !isSeen("end") && bossRush !== null && getFlight(bossRush).completed;
}

export function markSeen(story: Story): void {
  if (!isSeen(story)) seen.value = [...seen.value, story];
}
