import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { PlayerBody } from "./PlayerBody.ts";

export const DroneKind = {
  MACHINE_GUN: 86,
  UNLIMITED_MACHINE_GUN: 861,
  HEAVY: 87,
  CHASER: 88,
  UNLIMITED_CHASER: 881,
} as const;

export interface DroneOwner extends PlayerBody {
  readonly drones: PlayerDrones;
}

/** A small helper that flies beside a player and shoots. */
export interface PlayerDrone extends GameObject {
  ammo: number;
  maxAmmo: number;
  setOwner(player: DroneOwner): void;
  playIdleAnimation(): void;
  playActiveAnimation(): void;
}

type DroneMaker = (kind: number, owner: DroneOwner) => PlayerDrone | null;

/** The part of the way to its place that a drone flies in each step. */
const EASE = 0.1;
/** The places of the drones, relative to the player. */
const droneOffsets = { x: [-50, -200, 100, 250], y: { land: -130, air: -130, water: -80 } } as const;
const AMMUNITION_AFTER_DEATH = 150;

export class PlayerDrones {
  /** Makes a drone. The drones' own file fills this in. */
  static createDrone: DroneMaker = () => null;
  /** Makes a drone before the flight begins, so that the game doesn't stutter when the player gets it. */
  static prepareDrone: DroneMaker = () => null;

  readonly list: PlayerDrone[] = [];

  constructor(private readonly player: DroneOwner) {}

  has(kind: number): boolean {
    return this.list.some(({ typeId }) => typeId === kind);
  }

  /** Gives the player a drone. If he already has one of this kind, it only gets new ammunition. */
  give(kind: number): void {
    if (this.has(kind)) {
      this.refill(kind);
      return;
    }
    const drone = PlayerDrones.createDrone(kind, this.player);
    if (drone) this.list.push(drone);
  }

  /** Gives the player the drone with which everyone comes back. A new one has less ammunition than usual. */
  giveMachineGun(): void {
    const isNew = !this.has(DroneKind.MACHINE_GUN);
    this.give(DroneKind.MACHINE_GUN);
    if (!isNew) return;
    for (const drone of this.list) {
      if (drone.typeId === DroneKind.MACHINE_GUN) drone.ammo = drone.maxAmmo = AMMUNITION_AFTER_DEATH;
    }
  }

  refill(kind: number): void {
    for (const drone of this.list) if (drone.typeId === kind) drone.ammo = drone.maxAmmo;
  }

  remove(drone: PlayerDrone): void {
    const index = this.list.indexOf(drone);
    if (index >= 0) this.list.splice(index, 1);
  }

  drop(): void {
    for (const drone of this.list) drone.setRemove(true);
    this.list.length = 0;
  }

  rest(): void {
    for (const drone of this.list) drone.playIdleAnimation();
  }

  work(): void {
    for (const drone of this.list) drone.playActiveAnimation();
  }

  /** Moves the drones with the ground that carries the player. */
  moveBy(dx: number): void {
    for (const drone of this.list) drone.position.x += dx * drone.timeScale;
  }

  /** Lets each drone fly to its place beside the player. A fifth drone shares the place of the first. */
  follow(): void {
    if (this.player.isDying()) return;
    const { position, movementType, shownY } = this.player;
    const y = shownY + droneOffsets.y[movementType];
    for (let index = 0; index < this.list.length; index++) {
      const place = this.list[index]?.position;
      const x = position.x + droneOffsets.x[index % droneOffsets.x.length]!;
      place?.setXY(place.x + (x - place.x) * EASE, place.y + (y - place.y) * EASE);
    }
  }
}
