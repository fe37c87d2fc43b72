import { savedList } from "../../platform/files/SavedValue.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { Area } from "./Area.ts";
import { GameMode } from "./GameMode.ts";
import { LevelInfo } from "./LevelInfo.ts";

export type Story = "start" | "mid" | "end";

const seen = savedList("storiesSeen", "|");

const isSeen = (story: Story) => seen.value.includes(story);

/** True if the player starts his first flight. */
export function isFirstFlight(): boolean {
  return GameMode.isStory && LevelInfo.currentLevel?.name === "prologue" && !PlayerProfile.prologuePlayed;
}

/** The stories. Each is told only once. */
export const stories = {
  /** True before the first flight. */
  get showPrologue(): boolean {
    return isFirstFlight() && !isSeen("start");
  },

  /** True once the player has won a duel in the last area. He sees the ending when he leaves that flight. */
  get showEnding(): boolean {
    const duel = Area.areas.at(-1)?.missions.find(({ mode }) => mode === GameMode.BOSS_CHALLENGE);
    return !isSeen("end") && duel !== undefined && duel.winCount > 0;
  },

  /** Returns the story that must be told now, or null. */
  findForCurrentLevel(): Story | null {
    if (stories.showEnding) return "end";
    if (stories.showPrologue) return "start";
    return GameMode.current?.id === GameMode.BOSS_RUSH && !isSeen("mid") ? "mid" : null;
  },

  markSeen(story: Story): void {
    if (!isSeen(story)) seen.value = [...seen.value, story];
  },
} as const;
