import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { SCREEN_HEIGHT } from "../../platform/graphics/screen.ts";
import { Enemy } from "../enemies/Enemy.ts";
import { getBossIcon } from "../hud/getBossIcon.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { getWaveTarget } from "../waves/countWave.ts";
import { flight } from "./flight.ts";

/** The part of the way that the boss at its end counts for. */
const BOSS = 0.25;

const findBoss = (map = PolygonMap.currentMap) =>
  [...(map?.enemies ?? [])].find((enemy) => enemy instanceof Enemy && enemy.isBoss);

/**
 * Returns the y at which the way ends: that of a waiting boss, or the upper edge of the map. Call it before the boss
 * moves.
 */
export const findEndOfWay = (map: PolygonMap): number => findBoss(map)?.position.y ?? map.bounds.top;

/** Returns the icon of the boss's health bar, or null if the flight has no boss. */
export function getBossAtEnd(): string | null {
  const boss = findBoss();
  return boss ? getBossIcon(boss) : null;
}

/** Returns how much of the flight the player has behind him, from 0 to 1. Only for flights that have an end. */
export function getWayFlown(): number {
  const map = PolygonMap.currentMap;
  const boss = findBoss();
  const beaten = boss ? 1 - boss.hp / boss.maxHp : 0;
  const waves = getWaveTarget();
  // In a duel, the boss is all there is.
  if (waves !== null) return waves === 1 ? beaten : PlayerProfile.survivedWaves / waves;
  const part = map ? getPartOfWay(map, CameraController.cameraRect.top) : 0;
  return boss ? (1 - BOSS) * part + BOSS * beaten : part;
}

/** Returns the same for the checkpoint where the next try begins, or null if there is none. */
export function getWayToGate(): number | null {
  const map = PolygonMap.currentMap;
  const { checkpointInfo } = flight;
  return map && checkpointInfo && getWaveTarget() === null
    ? (1 - BOSS) * getPartOfWay(map, checkpointInfo.y - SCREEN_HEIGHT / 2)
    : null;
}

/** Flights lead up the map, from its lower edge until the end of the way is on the screen. */
function getPartOfWay({ bounds }: PolygonMap, top: number): number {
  const way = bounds.bottom - CameraController.cameraRect.getHeight() - flight.endOfWay;
  return way > 0 ? Utility.clamp(1 - (top - flight.endOfWay) / way, 0, 1) : 1;
}
