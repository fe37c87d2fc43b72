import { airStrikeBombs } from "../bullets/playerbullets/AirStrikeBomb.ts";
import { homingBullets } from "../bullets/playerbullets/HomingBullet.ts";
import { playerMachineGunBullets, rockets } from "../bullets/playerbullets/straightShots.ts";
import { flight } from "../flight/flight.ts";
import type { Player } from "../player/Player.ts";
import { DroneKind, PlayerDrones } from "../player/PlayerDrones.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { type Gadget, PlayerInventory } from "../profile/PlayerInventory.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { BoosterFactory, type BoosterName } from "./BoosterFactory.ts";

interface Use {
  /** Makes what it needs in this level. */
  prepare(player: Player): void;
  /** False if it can't do anything now. */
  start(player: Player): boolean;
}

/** One at a time. */
const booster = (name: BoosterName): Use => ({
  prepare: () => BoosterFactory.prepare(name),
  start: () => !BoosterFactory.isHelping(name) && BoosterFactory.createBooster(name) !== null,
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
  adrenaline: booster("adrenaline"),
  airstrike: booster("pelican"),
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
