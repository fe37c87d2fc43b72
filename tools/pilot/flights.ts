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
  /** As one asks for it: "prologue", "4-2_cyborg". */
  readonly name: string;
  readonly mode: number;
  /** Only side missions choose among several maps. */
  readonly map?: string;
  /** The area whose rules count there. */
  readonly area?: number;
  /** Some go on until the player falls: who has outlasted so many waves has seen it all. */
  readonly waves?: number;
  /** On a device with little memory. */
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
    // Each of the five lands has one of the easy flights and one of the hard ones.
    const land = Math.floor(index / 2);
    const area = name.endsWith("cyborg") ? HARD_AREA + land : 1 + (land % (HARD_AREA - 1));
    return { name, mode: GameMode.WAVE_CHALLENGE, map: path, area };
  });

/** Each boss, in the first area in which he waits. */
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

/** Maps are flown as their sources say, so that nobody has to build them first. Their figures have to be there. */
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

/** By the rules of another area. A boss stays in his own ones. */
export function moveToArea(flight: Flight, area: number): Flight {
  const isAbsent = flight.mode === GameMode.BOSS_CHALLENGE && flight.name !== `duel_${getDuellist(area)}`;
  return flight.area && area > 0 && !isAbsent ? { ...flight, area } : flight;
}

interface Choice {
  readonly gadget?: Gadget | null;
  /** By its name in the shop. */
  readonly gun?: string | null;
  /** Which of its sizes a side mission has, from 0. */
  readonly size?: number;
}

/** What a player does in the hangar before he takes off. */
export function chooseFlight(flight: Flight, { gadget = null, gun = null, size = 0 }: Choice = {}): void {
  const { mode, map, area: number = 1, isSmall = false } = flight;
  Object.assign(GameApp.instance.platformUtilities, { getDeviceMemory: () => (isSmall ? 1 : 8) });
  for (const each of GADGETS)
    PlayerInventory.addGadget(each, Number(each === gadget) - PlayerInventory.getGadgetCount(each));
  // Else his first flight would differ from all others.
  for (const scene of scenes) noteShowings("lifetime", scene, 1);
  LevelInfo.selectGameModeByName(LevelInfo.getGameModeName(mode));
  const area = Area.getArea(number);
  const mission = area?.missions.find((candidate) => candidate.mode === mode);
  SideMission.current = null;
  if (area && mission) {
    // What he won before would come in another size.
    Storage.remove(`${number}_MISSIONS_WON`);
    mission.drawnIndex = size % mission.waves.length;
    SideMission.current = new SideMission(area, mission);
  }
  if (map) ShellHooks.getSideMissionMap = () => map;
  LevelInfo.currentLevel = getFlight(GameMode.current);
  for (const other of GunLoadout.guns) GunLoadout.unequip(other);
  if (gun !== null) GunLoadout.equip(gun, 0);
}
