import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { SCREEN_HEIGHT } from "../../platform/graphics/screen.ts";
import { Enemy } from "../enemies/Enemy.ts";
import { getBossIcon } from "../hud/getBossIcon.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { getWaveTarget } from "../waves/countWave.ts";
import { flight } from "./flight.ts";

/** The boss at the end is so much of the way. */
const BOSS = 0.25;

const findBoss = (map = PolygonMap.currentMap) =>
  [...(map?.enemies ?? [])].find((enemy) => enemy instanceof Enemy && enemy.isBoss);

/** The way ends where a boss waits, or else at the upper edge of the map. To be asked before he sets off. */
export const findEndOfWay = (map: PolygonMap): number => findBoss(map)?.position.y ?? map.bounds.top;

/** By the icon of his health bar; null where the flight ends with its last wave. */
export function getBossAtEnd(): string | null {
  const boss = findBoss();
  return boss ? getBossIcon(boss) : null;
}

/** How much of a flight that has an end lies behind the player, from 0 to 1. */
export function getWayFlown(): number {
  const map = PolygonMap.currentMap;
  const boss = findBoss();
  const beaten = boss ? 1 - boss.hp / boss.maxHp : 0;
  const waves = getWaveTarget();
  // A duel is nothing but its boss.
  if (waves !== null) return waves === 1 ? beaten : PlayerProfile.survivedWaves / waves;
  const part = map ? getPartOfWay(map, CameraController.cameraRect.top) : 0;
  return boss ? (1 - BOSS) * part + BOSS * beaten : part;
}

/** The same for the place where the next try begins; null where that is the start. */
export function getWayToGate(): number | null {
  const map = PolygonMap.currentMap;
  const { checkpointInfo } = flight;
  return map && checkpointInfo && getWaveTarget() === null
    ? (1 - BOSS) * getPartOfWay(map, checkpointInfo.y - SCREEN_HEIGHT / 2)
    : null;
}

/** Flights lead up their map, from its lower edge to where the end of the way comes into the picture. */
function getPartOfWay({ bounds }: PolygonMap, top: number): number {
  const way = bounds.bottom - CameraController.cameraRect.getHeight() - flight.endOfWay;
  return way > 0 ? Utility.clamp(1 - (top - flight.endOfWay) / way, 0, 1) : 1;
}
