import { mission } from "../../../gamemanager/cinematic/loadCast.ts";
import { registerMapPart } from "../../../gamemanager/map/mapParts.ts";
import type { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { float } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional } from "../../../platform/files/shapes.ts";
import { windFlightClock } from "../../flight/flightClock.ts";
import { ShellHooks } from "../../ShellHooks.ts";
import { ComboTracker } from "../../score/ComboTracker.ts";
import { GameMode } from "../GameMode.ts";
import { LevelInfo } from "../LevelInfo.ts";

/** Settings that a map can give to the whole level. */
const mapSettings = new Settings({
  cashMultiplier: optional(float, 5),
  xpMultiplier: optional(float, 1),
});

/** Applies the rules that a map and the mode bring to a level. */
function applyMapRules(map: PolygonMap): void {
  const rules = mapSettings.read(String(map.mapPaths), map.mapInfo);
  const challenge = ShellHooks.getSideMissionRules();
  const { cashMultiplier, xpMultiplier } = challenge ?? rules;
  windFlightClock(challenge?.seconds ?? null);
  ComboTracker.setCashMultiplier(cashMultiplier);
  ComboTracker.setXpMultiplier(xpMultiplier);
  // Keep objects for longer in Egg Rescue, so that the player has time to reach the nests.
  if (GameMode.current?.id === GameMode.SAVIOUR) map.objectRemoveScale = 1.3;
}

registerMapPart({ place: "rules", begin: applyMapRules });

mission.findFolder = () => {
  const { currentLevel } = LevelInfo;
  return currentLevel && LevelInfo.getEpisodeMissionPath(currentLevel);
};
