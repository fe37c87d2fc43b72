import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Area } from "../levels/Area.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../profile/PlayerRankInfo.ts";

/** A number that the menus show, and how large it can get. */
export interface GuiValue {
  now(): number;
  most(): number;
}

const one = () => 1;
const UNKNOWN: GuiValue = { now: () => 0, most: one };

const values: Readonly<Record<string, GuiValue>> = {
  playerRank: { now: () => PlayerProfile.currentRank, most: () => PlayerRankInfo.ranks.length },
  soundMultiplier: { now: () => PlayerProfile.soundVolume, most: one },
  musicMultiplier: { now: () => PlayerProfile.musicVolume, most: one },
  // At the last rank, the bar is full.
  xp: {
    now: () => (PlayerProfile.hasNextRank ? PlayerProfile.xp : lastRankXP()),
    most: () =>
      PlayerProfile.hasNextRank ? PlayerRankInfo.getRankXP(PlayerProfile.currentRank + 1) : lastRankXP(),
  },
};

const lastRankXP = () => PlayerRankInfo.getRankXP(PlayerProfile.currentRank);

/** One block of a bar. It is full if there is enough for the n-th block. */
const block = (amount: () => number, number: number): GuiValue => ({
  now: () => (amount() >= number ? 1 : 0),
  most: one,
});

/** Returns how much energy a flight costs. The bar's settings name a side mission of an area, or a level. */
function readFuelCost(bar: Entity): () => number {
  const setting = (name: string) => Number(bar.mapInfo?.attributes.get(name) ?? Number.NaN);
  if (bar.mapInfo?.mapPath.includes("sideMission"))
    return () => Area.getStaminaCost(setting("area"), setting("gameMode"));
  return () => LevelInfo.getLevelByIndex(setting("levelName"))?.staminaCost ?? 0;
}

/** "playerRank", or "stamina|3" for the third block of a bar. */
export function getGuiValue(text: string, bar: Entity): GuiValue {
  const number = Number(text.split("|")[1]);
  if (text.includes("stamina")) return block(() => PlayerProfile.stamina, number);
  if (text.includes("levelStaminaBlock")) return block(readFuelCost(bar), number);
  return values[text] ?? UNKNOWN;
}
