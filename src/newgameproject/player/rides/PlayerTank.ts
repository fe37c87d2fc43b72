/*
 * Holds the data of the rides that travel over land and builds a ride from it. Each entry combines
 * shared traits, animation names made from a prefix and one of two gun presets. The constructor
 * hands the chosen entry and its settings to PlayerRide, and die later picks between the base
 * class's ending and a fall.
 */
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { bouncyBallBullets } from "../../bullets/enemybullets/BouncyBallBullet.ts";
import { playerCustomBullets } from "../../bullets/playerbullets/PlayerCustomBullet.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { PlayerRide } from "./PlayerRide.ts";
import type { RideKind, RideMoves } from "./RideKind.ts";
import type { RideName } from "./rideNames.ts";
import { readTank } from "./rideSettings.ts";
import { TankMotion } from "./TankMotion.ts";
import { WalkerMotion } from "./WalkerMotion.ts";

/**
 * The destroyed animation takes no prefix: "T1_" gives "T1_stand" and "T1_flip", but plain
 * "destroyed".
 */
function nameMoves(prefix: string): RideMoves {
  return {
    stand: `${prefix}stand`,
    forward: `${prefix}runForward`,
    backward: `${prefix}runBackward`,
    shoot: `${prefix}shoot`,
    hurt: `${prefix}hurt`,
    empty: `${prefix}playerRide`,
    enter: `${prefix}playerRideToStand`,
    leave: `${prefix}standToPlayerRide`,
    flip: `${prefix}flip`,
    destroyed: "destroyed",
  };
}

const tank = { LandMotion: TankMotion, flipEvent: 15, gunBoneName: "MGGun", takesRiderAlong: false } as const;
const rocket = { shots: playerCustomBullets, sound: flightSounds.rocket };
const ball = { shots: playerCustomBullets, sound: flightSounds.bigRocket, animation: "ourSpikyBall" };

/**
 * Later fields replace spread ones, so their order counts. The eggWalker swaps TankMotion for
 * WalkerMotion this way, and its "_walk" and "_destroyed" replace "_runForward" and "destroyed".
 */
export const tankKinds = {
  corkTank: {
    ...tank,
    typeId: 19,
    figure: "tank/t1",
    scale: "tank1Scale",
    moves: nameMoves("T1_"),
    mainGun: { ...rocket, bone: "muzzle1" },
  },
  snailTank: {
    ...tank,
    typeId: 21,
    figure: "tank/t3",
    scale: "tank3Scale",
    moves: nameMoves("T3_"),
    mainGun: { ...ball, landShots: bouncyBallBullets, bone: "muzzle" },
  },
  turtleTank: {
    ...tank,
    typeId: 22,
    figure: "tank/t4",
    scale: "tank4Scale",
    moves: nameMoves("T4_"),
    mainGun: { ...ball, bone: "muzzle" },
  },
  eggWalker: {
    ...tank,
    LandMotion: WalkerMotion,
    typeId: 85,
    figure: "motherBot",
    scale: "motherbotScale",
    moves: { ...nameMoves("_"), forward: "_walk", backward: "_walkBackward", destroyed: "_destroyed" },
    mainGun: { ...ball, bone: "muzzle1" },
  },
} satisfies Partial<Record<RideName, RideKind>>;

/**
 * A true result narrows the name to the keys of the table, which the constructor requires.
 */
export const isTankKind = (name: RideName): name is keyof typeof tankKinds => name in tankKinds;

/** Rolls or walks over the land. */
export class PlayerTank extends PlayerRide {
  constructor(name: keyof typeof tankKinds, record: EntityMapInfo | null) {
    super(tankKinds[name], readTank(name, record));
  }

  /** On land, it can fall into an abyss, together with its driver. */
  override die(killer: Entity | null, kind: number, force: boolean, intoAbyss: boolean): void {
    // Both conditions must hold. If the flag is set while the ride isn't on land, the base class
    // still handles the loss and receives the flag. On land, vanish takes the place of super.die.
    if (intoAbyss && this.isOnLand) this.vanish(true);
    else super.die(killer, kind, force, intoAbyss);
  }
}
