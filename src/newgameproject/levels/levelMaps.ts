import { GameApp } from "../../platform/GameApp.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { GameMode } from "./GameMode.ts";
import type { Level } from "./Level.ts";

/** The memory of a small device, in gigabytes. */
const SMALL = 1;

/** True on devices with little memory, and in browsers that don't tell how much there is. */
export const isSmallDevice = () => GameApp.instance.platformUtilities.getDeviceMemory() <= SMALL;

interface ModeMap {
  readonly path: string;
  readonly smallPath?: string;
}

const modeMaps: Readonly<Record<number, ModeMap>> = {
  [GameMode.SAVIOUR]: {
    path: "maps/survival/saviour/saviour.map",
    smallPath: "maps/survival/saviour_1GB/saviour.map",
  },
  [GameMode.MERCENARY]: {
    path: "maps/survival/mercenary/mercenary.map",
    smallPath: "maps/survival/mercenary_1GB/mercenary.map",
  },
  [GameMode.BOSS_CHALLENGE]: { path: "maps/survival/bossAreas/bossAreas.map" },
  [GameMode.BOSS_RUSH]: { path: "maps/survival/bossRush/bossRush.map" },
  [GameMode.TIME_TRIAL]: { path: "maps/survival/timeTrial/timeTrial.map" },
};

/** Returns the path of the level's own file. For races, it has no ending. */
export function getLevelMap({ name, area, mission }: Level): string {
  if (name === "prologue") return "maps/episode1/prologue/prologue.map";
  return `maps/tarmacDash/area${area}/level${mission}/level${mission}`;
}

/** Returns the map of a mode, or null in the story and while no side mission is chosen. */
export function getModeMap(mode: GameMode | null): string | null {
  if (!mode || mode.id === GameMode.STORY) return null;
  const map = modeMaps[mode.id];
  if (!map) return ShellHooks.getSideMissionMap();
  if (!map.smallPath) return map.path;
  return isSmallDevice() ? map.smallPath : map.path;
}
