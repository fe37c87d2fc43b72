import { Storage } from "../../platform/files/Storage.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { getFlight } from "./flights.ts";
import { GameMode } from "./GameMode.ts";
import { LevelInfo } from "./LevelInfo.ts";

export type Story = "start" | "mid" | "end";

const SEEN = "storiesSeen";

const isSeen = (story: Story) => Storage.get(SEEN, "").split("|").includes(story);

/** The story that has to be told before the current level begins; each is told once. */
export function findStory(): Story | null {
  if (isEndingDue()) return "end";
  const mode = GameMode.current;
  const isFirstFlight =
    !mode || mode.id === GameMode.STORY ? LevelInfo.currentLevel?.name === "prologue" : false;
  if (isFirstFlight && !PlayerProfile.prologuePlayed) return "start";
  return mode?.id === GameMode.BOSS_RUSH && !isSeen("mid") ? "mid" : null;
}

/** Who has beaten the boss sees how it all ends, on his way out of the flight. */
export function isEndingDue(): boolean {
  const bossRush = LevelInfo.getGameModeById(GameMode.BOSS_RUSH);
  return !isSeen("end") && bossRush !== null && getFlight(bossRush).completed;
}

export function markSeen(story: Story): void {
  if (isSeen(story)) return;
  Storage.put(SEEN, `${Storage.get(SEEN, "")}${story}|`);
  if (story === "start") PlayerProfile.setProloguePlayed();
}
