/*
 * Describes the underwater rides as plain data and builds a ride from one entry. The constructor
 * looks the name up in the table, then passes that entry and the settings read for the same name
 * to PlayerRide. The table's keys also form the type of the names that the constructor accepts.
 */
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { roundingBullets } from "../../bullets/enemybullets/RoundingBullet.ts";
import { laserBullets } from "../../bullets/enemybullets/straightShots.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { PlayerRide } from "./PlayerRide.ts";
import type { RideKind } from "./RideKind.ts";
import type { RideName } from "./rideNames.ts";
import { readSubmarine } from "./rideSettings.ts";
import { SubmarineMotion } from "./SubmarineMotion.ts";

const submarine = {
  LandMotion: SubmarineMotion,
  flipEvent: 5,
  gunBoneName: "MGgun",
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
 * Each kind spreads the shared traits first, so a field written after them would win. The whale
 * fires three shots at once: for an aim of 30 degrees they leave at 23, 30 and 37.
 */
export const submarineKinds = {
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
      spreadAngles: [-7, 0, 7],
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
} satisfies Partial<Record<RideName, RideKind>>;

export const isSubmarineKind = (name: RideName): name is keyof typeof submarineKinds =>
  name in submarineKinds;

/** Swims below the waves. */
export class PlayerSubmarine extends PlayerRide {
  constructor(name: keyof typeof submarineKinds, record: EntityMapInfo | null) {
    super(submarineKinds[name], readSubmarine(name, record));
  }

  /** It sinks slowly even into an abyss, so there is time to get out. */
  override die(killer: Entity | null, kind: number, force: boolean): void {
    // The signature leaves out the abyss flag of the base class, so a fourth argument from a
    // caller has no effect and false goes on instead.
    super.die(killer, kind, force, false);
  }
}
