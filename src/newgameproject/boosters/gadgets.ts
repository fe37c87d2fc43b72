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
  /** Makes everything that the gadget needs in this level. */
  prepare(player: Player): void;
  /** Starts the gadget. Returns false if it can't do anything now. */
  start(player: Player): boolean;
}

/** A booster can't be started again while it runs. */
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

/** Makes the player's gadgets with all their shots before the flight begins, and the drone with which he comes back. */
export function prepareGadgets(): void {
  for (const shots of [airStrikeBombs, playerMachineGunBullets, rockets, homingBullets]) shots.fillPool();
  const player = PlayerQuery.current?.getMainPlayer();
  if (!player) return;
  PlayerDrones.prepareDrone(DroneKind.MACHINE_GUN, player);
  for (const gadget of GADGETS) if (PlayerInventory.getGadgetCount(gadget) > 0) uses[gadget].prepare(player);
}

export const GADGETS = Object.keys(uses) as Gadget[];

/** Uses a gadget of the player. Returns false if it can't start. */
export function useGadget(gadget: Gadget): boolean {
  const player = PlayerQuery.current?.getMainPlayer();
  if (!player?.isInCommand() || flight.levelExitStarted) return false;
  if (PlayerInventory.getGadgetCount(gadget) === 0 || !uses[gadget].start(player)) return false;
  PlayerInventory.addGadget(gadget, -1);
  PlayerProfile.gadgetsUsed.value++;
  return true;
}
