import { savedList } from "../../platform/files/SavedValue.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { Area } from "./Area.ts";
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

/** Who has won a duel in the last area sees how it all ends, on his way out of the flight. */
export function isEndingDue(): boolean {
  const duel = Area.areas.at(-1)?.missions.find(({ mode }) => mode === GameMode.BOSS_CHALLENGE);
  return !isSeen("end") && duel !== undefined && duel.winCount > 0;
}

export function markSeen(story: Story): void {
  if (!isSeen(story)) seen.value = [...seen.value, story];
}
