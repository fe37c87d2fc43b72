import "../../tests/memoryStore.ts";
import { prologue } from "../../art/maps/episode1/prologue.map.ts";
import { bossAreas, bossRush } from "../../art/maps/survival/bossFlights.map.ts";
import { mercenaryFlights } from "../../art/maps/survival/mercenary.map.ts";
import { saviourFlights } from "../../art/maps/survival/saviour.map.ts";
import { sideMissions } from "../../art/maps/survival/sideMissions.map.ts";
import { timeTrial } from "../../art/maps/survival/timeTrial.map.ts";
import type { Product } from "../../art/workshop.ts";
import { GADGETS } from "../../src/newgameproject/boosters/gadgets.ts";
import { Area } from "../../src/newgameproject/levels/Area.ts";
import { duellists, getDuellist } from "../../src/newgameproject/levels/duellists.ts";
import { getFlight } from "../../src/newgameproject/levels/flights.ts";
import { GameMode } from "../../src/newgameproject/levels/GameMode.ts";
import { LevelInfo } from "../../src/newgameproject/levels/LevelInfo.ts";
import { HARD_AREA, SideMission } from "../../src/newgameproject/menu/missions/SideMission.ts";
import { type Gadget, PlayerInventory } from "../../src/newgameproject/profile/PlayerInventory.ts";
import { ShellHooks } from "../../src/newgameproject/ShellHooks.ts";
import { GunLoadout } from "../../src/newgameproject/shop/GunLoadout.ts";
import { scenes } from "../../src/newgameproject/tutorial/sceneTitles.ts";
import { noteShowings } from "../../src/newgameproject/tutorial/showings.ts";
import { AssetStore } from "../../src/platform/files/AssetStore.ts";
import { Storage } from "../../src/platform/files/Storage.ts";
import { GameApp } from "../../src/platform/GameApp.ts";

export interface Flight {
  /** The name for `npm run tune`, such as "prologue" or "4-2_cyborg". */
  readonly name: string;
  readonly mode: number;
  /** Only side missions can have different maps. */
  readonly map?: string;
  /** The area whose rules apply. */
  readonly area?: number;
  /** Some flights go on until the player loses. After this many waves he has seen everything, which counts as won. */
  readonly waves?: number;
  /** True for a device with little memory. */
  readonly isSmall?: boolean;
}

const maps: readonly Product[] = [
  prologue,
  saviourFlights,
  mercenaryFlights,
  timeTrial,
  bossRush,
  bossAreas,
  sideMissions,
].flat();

const sideFlights = sideMissions
  .filter(({ path }) => path.endsWith(".map"))
  .map(({ path }, index): Flight => {
    const name = path.slice(path.lastIndexOf("/") + 1, -".map".length).replace("_skin", "");
    // Each of the five lands has an easy flight and a hard one.
    const land = Math.floor(index / 2);
    const area = name.endsWith("cyborg") ? HARD_AREA + land : 1 + (land % (HARD_AREA - 1));
    return { name, mode: GameMode.WAVE_CHALLENGE, map: path, area };
  });

/** One duel for each boss, in the first area where he waits. */
const duels = [...new Set(duellists)].map((boss): Flight => {
  return { name: `duel_${boss}`, mode: GameMode.BOSS_CHALLENGE, area: duellists.indexOf(boss) + 1 };
});

export const flights: readonly Flight[] = [
  { name: "prologue", mode: GameMode.STORY },
  { name: "saviour", mode: GameMode.SAVIOUR, waves: 24 },
  { name: "saviour_1GB", mode: GameMode.SAVIOUR, waves: 24, isSmall: true },
  { name: "mercenary", mode: GameMode.MERCENARY, waves: 25 },
  { name: "mercenary_1GB", mode: GameMode.MERCENARY, waves: 25, isSmall: true },
  { name: "timeAttack", mode: GameMode.TIME_TRIAL },
  { name: "bossRush", mode: GameMode.BOSS_RUSH },
  ...duels.slice(0, 1),
  ...sideFlights,
  ...duels.slice(1),
];

/** Reads the maps from their sources, so that they needn't be built first. The figures must be there. */
export async function readMaps(): Promise<void> {
  for (const product of maps) {
    if (product.kind !== "file" || product.path.endsWith(".copy")) continue;
    AssetStore.put(product.path, String(await product.description()));
  }
}

export function findFlight(name: string): Flight {
  const found = flights.find((flight) => flight.name === name);
  if (!found) throw new Error(`There is no flight "${name}".`);
  return found;
}

/** Returns the flight with the rules of another area. A boss stays in his own areas. */
export function moveToArea(flight: Flight, area: number): Flight {
  const isAbsent = flight.mode === GameMode.BOSS_CHALLENGE && flight.name !== `duel_${getDuellist(area)}`;
  return flight.area && area > 0 && !isAbsent ? { ...flight, area } : flight;
}

interface Choice {
  readonly gadget?: Gadget | null;
  /** The gun's name in the shop. */
  readonly gun?: string | null;
  /** Which size of a side mission is flown, from 0. */
  readonly size?: number;
}

/** Makes the choices that a player makes in the hangar before he takes off. */
export function chooseFlight(flight: Flight, { gadget = null, gun = null, size = 0 }: Choice = {}): void {
  const { mode, map, area: number = 1, isSmall = false } = flight;
  Object.assign(GameApp.instance.platformUtilities, { getDeviceMemory: () => (isSmall ? 1 : 8) });
  for (const each of GADGETS)
    PlayerInventory.addGadget(each, Number(each === gadget) - PlayerInventory.getGadgetCount(each));
  // Mark all lessons as seen. Otherwise the player's first flight would differ from all others.
  for (const scene of scenes) noteShowings("lifetime", scene, 1);
  LevelInfo.selectGameModeByName(LevelInfo.getGameModeName(mode));
  const area = Area.getArea(number);
  const mission = area?.missions.find((candidate) => candidate.mode === mode);
  SideMission.current = null;
  if (area && mission) {
    // After a won mission, the game would offer another size.
    Storage.remove(`${number}_MISSIONS_WON`);
    mission.drawnIndex = size % mission.waves.length;
    SideMission.current = new SideMission(area, mission);
  }
  if (map) ShellHooks.getSideMissionMap = () => map;
  LevelInfo.currentLevel = getFlight(GameMode.current);
  for (const other of GunLoadout.guns) GunLoadout.unequip(other);
  if (gun !== null) GunLoadout.equip(gun, 0);
}
