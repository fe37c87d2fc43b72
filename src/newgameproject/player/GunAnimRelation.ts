import { PlatformService } from "../../platform/page/PlatformService.ts";
import { type AnimationRole, type GunFamily, getFamilyAnimations } from "./animationFamilies.ts";

/**
 * The columns of the table of poses. A heavy gatling gun has no poses of its own, so it borrows them from three
 * families.
 */
const COLUMNS = [
  "pistol",
  "machineGun",
  "heavyGun",
  "heavyGatlingGun",
  "gatlingGun",
  "laserGun",
  "superHeavyGun",
] as const;

type Column = (typeof COLUMNS)[number];

/** Poses that no figure plays by itself, with a name for each column. */
const inAirStand = [
  "inAirPistolStand",
  "inAirHeavyStand",
  "inAirHeavyStand",
  "inAirHeavyStand",
  "gatlingGunInAirStand",
  "inAirHeavyStand",
  "superHeavyGunInAirStand",
];
const skyDie = ["skyPistolDie", ...Array<string>(6).fill("skyHeavyGunDie")];
const waterDie = ["waterPistolDie", ...Array<string>(6).fill("waterHeavyGunDie")];

const POSES: readonly (AnimationRole | readonly string[])[] = [
  "stand",
  "standShoot",
  "die1",
  "die2",
  "dieShock1",
  "dieShock2",
  inAirStand,
  "inAirHurt",
  "inAirShoot",
  "inAirUpShoot",
  "inAirDownShoot",
  "knifeLieAttack",
  "landRun",
  "lie",
  "lieShoot",
  "run",
  "runFlip",
  "runShoot",
  "standFlip",
  "upShoot",
  "upStand",
  "hurt",
  "lieHurt",
  "downStand",
  "downShoot",
  skyDie,
  "skyFly",
  "skyFlyShoot",
  "skyKnifeAttack",
  "skyMoveAhead",
  "skyMoveAheadShoot",
  "skyMoveBehind",
  "skyMoveBehindShoot",
  "skyHurt",
  waterDie,
  "waterFlip",
  "waterFloat",
  "waterFloatShoot",
  "waterKnifeAttack",
  "waterSwim",
  "waterSwimShoot",
  "waterFloatHurt",
];

function nameAnimation(role: AnimationRole, column: Column): string {
  if (column === "heavyGatlingGun") return nameAnimation(...borrow(role));
  const isHeavyRun = column === "superHeavyGun" && role === "run";
  const family: GunFamily = isHeavyRun ? "heavyGun" : column;
  return getFamilyAnimations(family).find(([other]) => other === role)?.[1] ?? "";
}

function borrow(role: AnimationRole): [role: AnimationRole, from: GunFamily] {
  if (!role.endsWith("Shoot")) return [role, "heavyGun"];
  if (role.startsWith("sky") || role.startsWith("water")) return [role, "machineGun"];
  // In the air, the barrels of this gun always hang down.
  return [role === "inAirUpShoot" ? "inAirDownShoot" : role, "gatlingGun"];
}

/** Finds the same pose with another gun, for figures that change guns in the middle of a movement. */
export class GunAnimRelation {
  /** One row for each pose, with the id of an animation for each column. */
  readonly rows: readonly (readonly number[])[] = POSES.map((pose) =>
    (typeof pose === "string" ? COLUMNS.map((column) => nameAnimation(pose, column)) : pose).map(
      PlatformService.getAnimID,
    ),
  );
  /** For each column, the row of each animation. If two rows have the same animation, the later one counts. */
  private readonly places = COLUMNS.map(
    (_, column) => new Map(this.rows.map((row, index) => [row[column], index])),
  );

  /** Returns null if the first gun doesn't have this animation. */
  getCounterpart(animation: number, from: Column, to: Column): number | null {
    const row = this.places[COLUMNS.indexOf(from)]?.get(animation);
    return row === undefined ? null : (this.rows[row]?.[COLUMNS.indexOf(to)] ?? null);
  }
}
