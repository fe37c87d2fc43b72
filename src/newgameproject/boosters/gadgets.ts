import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { airStrikeBombs } from "../bullets/playerbullets/AirStrikeBomb.ts";
import { homingBullets } from "../bullets/playerbullets/HomingBullet.ts";
import { playerMachineGunBullets, rockets } from "../bullets/playerbullets/straightShots.ts";
import type { Player } from "../player/Player.ts";
import { DroneKind, PlayerDrones } from "../player/PlayerDrones.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { type Gadget, PlayerInventory } from "../profile/PlayerInventory.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { flight } from "../views/flight.ts";
import { AdrenalineRush } from "./AdrenalineRush.ts";
import { AirStrikePlane } from "./AirStrikePlane.ts";
import type { BoosterParent } from "./BoosterParent.ts";

interface Use {
  /** Makes what it needs in this level. */
  prepare(player: Player): void;
  /** False if it can't do anything now. */
  start(player: Player): boolean;
}

const made = new Map<() => BoosterParent, BoosterParent>();

function prepareBooster(make: () => BoosterParent): BoosterParent {
  const booster = made.get(make) ?? make();
  made.set(make, booster);
  return booster;
}

/** One at a time. */
const booster = (make: () => BoosterParent): Use => ({
  prepare: () => prepareBooster(make),
  start: () => {
    const map = PolygonMap.currentMap;
    const helper = prepareBooster(make);
    if (!map || map.entities.has(helper)) return false;
    helper.begin();
    map.addEntity(helper);
    return true;
  },
});

const drone = (kind: number): Use => ({
  prepare: (player) => PlayerDrones.prepareDrone(kind, player),
  start: ({ drones }) => {
    if (drones.has(kind)) return false;
    drones.give(kind);
    return drones.has(kind);
  },
});

const uses: Readonly<Record<Gadget, Use>> = {
  adrenaline: booster(() => new AdrenalineRush()),
  airstrike: booster(() => new AirStrikePlane()),
  chaserDrone: drone(DroneKind.CHASER),
  machineGunDrone: drone(DroneKind.MACHINE_GUN),
  heavyDrone: drone(DroneKind.HEAVY),
};

/** What the player has in store and the drone of who comes back lie ready when a flight begins, with all that they fire. */
export function prepareGadgets(): void {
  for (const shots of [airStrikeBombs, playerMachineGunBullets, rockets, homingBullets]) shots.fillPool();
  const player = PlayerQuery.current?.getMainPlayer();
  if (!player) return;
  PlayerDrones.prepareDrone(DroneKind.MACHINE_GUN, player);
  for (const gadget of GADGETS) if (PlayerInventory.getGadgetCount(gadget) > 0) uses[gadget].prepare(player);
}

export const GADGETS = Object.keys(uses) as Gadget[];

/** One of the player's store, if it can start. */
export function useGadget(gadget: Gadget): boolean {
  const player = PlayerQuery.current?.getMainPlayer();
  if (!player?.isInCommand() || flight.levelExitStarted) return false;
  if (PlayerInventory.getGadgetCount(gadget) === 0 || !uses[gadget].start(player)) return false;
  PlayerInventory.addGadget(gadget, -1);
  PlayerProfile.gadgetsUsed.value++;
  return true;
}

registerStatics({
  name: "gadgets",
  phase: "level",
  place: 0,
  _deallocateStatic: () => {
    for (const helper of made.values()) helper._deallocateClass();
    made.clear();
  },
});
