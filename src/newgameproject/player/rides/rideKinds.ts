/*
 * Describes the rides as plain data: which figure and animations a ride has, which bones its guns
 * sit on, what its main gun fires and how its settings are read. Values shared by a group stand in
 * `tank`, `submarine`, `rocket` and `ball`, and the entries of `rideKinds` spread them and add
 * their own. A later property replaces an earlier one of the same name, so the order within an
 * entry matters. The helicopter belongs to no group and is written out in full.
 */
import type { FigureScales } from "../../assets/figureScales.ts";
import type { Bullet } from "../../bullets/Bullet.ts";
import type { BulletKind } from "../../bullets/BulletKind.ts";
import { roundingBullets } from "../../bullets/enemybullets/RoundingBullet.ts";
import { laserBullets } from "../../bullets/enemybullets/straightShots.ts";
import { aircraftMissiles } from "../../bullets/playerbullets/AircraftMissile.ts";
import { playerCustomBullets } from "../../bullets/playerbullets/PlayerCustomBullet.ts";
import { flightSounds } from "../../sound/flightSounds.ts";
import type { RideName } from "./rideNames.ts";
import { readAircraft, readSubmarine, readTank } from "./rideSettings.ts";

/** What its figure calls what it does. */
interface RideMoves {
  readonly stand: string;
  /**
   * Missing for the submarines and the helicopter, so code that reads it must cope with undefined.
   */
  readonly forward?: string;
  /**
   * Only the helicopter has none.
   */
  readonly shoot?: string;
  readonly hurt: string;
  readonly empty: string;
  readonly enter: string;
  readonly leave: string;
  readonly flip: string;
  readonly destroyed: string;
}

export interface RideKind {
  readonly typeId: number;
  readonly figure: string;
  /**
   * A key instead of a number, so the compiler rejects a name that `FigureScales` doesn't have.
   */
  readonly scale: keyof FigureScales;
  /**
   * The readers for tanks, submarines and aircraft have the same signature, so the type of one
   * stands for all three.
   */
  readonly readSettings: typeof readTank;
  readonly moves: RideMoves;
  /** The event in which it turns round. */
  readonly turns: number;
  readonly gunBone: string;
  readonly mainGun: {
    readonly bone: string;
    readonly shots: BulletKind<Bullet>;
    readonly sound: number;
    /** In the colour of the player's side, where the army fires the same. */
    readonly animation?: string;
    /** How many times as fast as the army's: the screen climbs as quickly as those. */
    readonly pace?: number;
    /** Degrees between shots that leave together. */
    readonly spread?: readonly number[];
  };
  /** Who is still in it at the end falls with it. */
  readonly takesRiderAlong: boolean;
}

/**
 * Builds the names for figures that follow the tank pattern: `T1_` gives `T1_stand` and
 * `T1_runForward`. `destroyed` takes no prefix, so a figure that names it otherwise has to replace
 * it after the call. The walker does so: its `_runForward` gives way to `_walk`, and `destroyed`
 * to `_destroyed`.
 */
function tankMoves(prefix: string): RideMoves {
  return {
    stand: `${prefix}stand`,
    forward: `${prefix}runForward`,
    shoot: `${prefix}shoot`,
    hurt: `${prefix}hurt`,
    empty: `${prefix}playerRide`,
    enter: `${prefix}playerRideToStand`,
    leave: `${prefix}standToPlayerRide`,
    flip: `${prefix}flip`,
    destroyed: "destroyed",
  };
}

const tank = {
  readSettings: readTank,
  turns: 15,
  gunBone: "MGGun",
  takesRiderAlong: false,
} as const;
const submarine = {
  readSettings: readSubmarine,
  turns: 5,
  gunBone: "MGgun",
  takesRiderAlong: true,
  moves: {
    stand: "_idle",
    shoot: "_shoot",
    hurt: "_hurt",
    empty: "_playerRide",
    enter: "_playerRideToStand",
    leave: "_standToPlayerRide",
    flip: "_flip",
    destroyed: "_destroyed",
  },
} as const;
/**
 * The bone is left out of both guns, because the muzzle's name differs between the tanks. Each
 * entry adds it.
 */
const rocket = { shots: playerCustomBullets, sound: flightSounds.rocket };
const ball = { shots: playerCustomBullets, sound: flightSounds.bigRocket, animation: "ourSpikyBall" };

/**
 * The record type demands an entry for each name in `rideNames`, so a new name doesn't compile
 * until its ride is described here.
 */
export const rideKinds: Readonly<Record<RideName, RideKind>> = {
  corkTank: {
    ...tank,
    typeId: 19,
    figure: "tank/t1",
    scale: "tank1Scale",
    moves: tankMoves("T1_"),
    mainGun: { ...rocket, bone: "muzzle1" },
  },
  snailTank: {
    ...tank,
    typeId: 21,
    figure: "tank/t3",
    scale: "tank3Scale",
    moves: tankMoves("T3_"),
    mainGun: { ...ball, bone: "muzzle" },
  },
  turtleTank: {
    ...tank,
    typeId: 22,
    figure: "tank/t4",
    scale: "tank4Scale",
    moves: tankMoves("T4_"),
    mainGun: { ...ball, bone: "muzzle" },
  },
  eggWalker: {
    ...tank,
    typeId: 85,
    figure: "motherBot",
    scale: "motherbotScale",
    moves: { ...tankMoves("_"), forward: "_walk", destroyed: "_destroyed" },
    mainGun: { ...ball, bone: "muzzle1" },
  },
  helicopter: {
    typeId: 41,
    figure: "helicopter",
    scale: "helicopterScale",
    readSettings: readAircraft,
    turns: 15,
    gunBone: "MGGun",
    takesRiderAlong: true,
    moves: {
      stand: "_hawk",
      hurt: "_hurt",
      empty: "_hawkPlayerRide",
      enter: "_hawkPlayerRideToStand",
      leave: "_hawkStandToPlayerRide",
      flip: "_hawkFlip",
      destroyed: "_hawkDestroyed",
    },
    mainGun: { bone: "bone6", shots: aircraftMissiles, sound: flightSounds.rocket },
  },
  whale: {
    ...submarine,
    typeId: 51,
    figure: "waterEnemy/submarine2",
    scale: "submarine2Scale",
    mainGun: {
      bone: "shootBone",
      shots: laserBullets,
      animation: "playerBullet5",
      sound: flightSounds.zap,
      spread: [-7, 0, 7],
    },
  },
  lanternFish: {
    ...submarine,
    typeId: 52,
    figure: "waterEnemy/submarine3",
    scale: "submarine3Scale",
    mainGun: {
      bone: "shootBone",
      shots: roundingBullets,
      animation: "ourEnergyBall",
      pace: 4,
      sound: flightSounds.bigZap,
    },
  },
};
