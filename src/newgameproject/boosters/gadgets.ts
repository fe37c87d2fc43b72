import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { airStrikeBombs } from "../bullets/playerbullets/AirStrikeBomb.ts";
import { homingBullets } from "../bullets/playerbullets/HomingBullet.ts";
import { playerMachineGunBullets, rockets } from "../bullets/playerbullets/straightShots.ts";
import type { Player } from "../player/Player.ts";
import { DroneKind } from "../player/PlayerDrones.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { type Gadget, PlayerInventory } from "../profile/PlayerInventory.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { flight } from "../views/flight.ts";
import { AdrenalineRush } from "./AdrenalineRush.ts";
import { AirStrikePlane } from "./AirStrikePlane.ts";
import type { BoosterParent } from "./BoosterParent.ts";

/** One at a time. */
const start = (make: (player: Player) => BoosterParent) => {
  const running = new WeakMap<PolygonMap, BoosterParent>();
  return (player: Player) => {
    const map = PolygonMap.currentMap;
    if (!map || running.get(map)?.shouldRemove() === false) return false;
    const booster = make(player);
    running.set(map, booster);
    booster.begin();
    map.addEntity(booster);
    return true;
  };
};

const launch = (kind: number) => (player: Player) => {
  if (player.drones.has(kind)) return false;
  player.drones.give(kind);
  return player.drones.has(kind);
};

/** What each of them does; false for one that can't do anything now. */
const uses: Readonly<Record<Gadget, (player: Player) => boolean>> = {
  adrenaline: start(() => new AdrenalineRush()),
  airstrike: start((player) => new AirStrikePlane(player)),
  chaserDrone: launch(DroneKind.CHASER),
  machineGunDrone: launch(DroneKind.MACHINE_GUN),
  heavyDrone: launch(DroneKind.HEAVY),
};

/** What they and the drone of who comes back fire lies ready when a flight begins. */
export function prepareGadgets(): void {
  for (const shots of [airStrikeBombs, playerMachineGunBullets, rockets, homingBullets]) shots.fillPool();
}

export const GADGETS = Object.keys(uses) as Gadget[];

/** One of the player's store, if it can start. */
export function useGadget(gadget: Gadget): boolean {
  const player = PlayerQuery.current?.getMainPlayer();
  if (!player?.isInCommand() || flight.levelExitStarted) return false;
  if (PlayerInventory.getGadgetCount(gadget) === 0 || !uses[gadget](player)) return false;
  PlayerInventory.addGadget(gadget, -1);
  PlayerProfile.gadgetsUsed.value++;
  return true;
}
