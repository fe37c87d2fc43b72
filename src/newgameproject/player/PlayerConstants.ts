import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { type AnimationRole, type GunFamily, getFamilyAnimations } from "./animationFamilies.ts";
import { GunAnimRelation } from "./GunAnimRelation.ts";

const id = PlatformService.getAnimID;

/** Poses that change while a heavy gun is charged. */
const CRITICAL: readonly (readonly [role: AnimationRole, critical: AnimationRole])[] = [
  ["standShoot", "criticalStandShoot"],
  ["downShoot", "criticalDownShoot"],
  ["inAirShoot", "criticalInAirShoot"],
  ["inAirUpShoot", "criticalInAirUpShoot"],
  ["inAirDownShoot", "criticalInAirDownShoot"],
  ["runShoot", "criticalRunShoot"],
  ["upShoot", "criticalUpShoot"],
  ["skyMoveAheadShoot", "criticalSkyMoveAheadShoot"],
  ["skyMoveBehindShoot", "criticalSkyMoveBehindShoot"],
  ["waterFloatShoot", "criticalWaterFloatShoot"],
  ["waterSwimShoot", "criticalWaterSwimShoot"],
];

/** How many seconds one pose takes to turn into another. "=" marks animations that all families share. */
const MIXES: readonly (readonly [seconds: number, pairs: string])[] = [
  [
    0.1,
    `stand>standFlip standFlip>stand standFlip>run stand>=jumpStart stand>=gatlingGunJump stand>=jumpStartNinja
     stand>=bombDefuse =bombDefuse>stand stand>upStand upStand>stand =heavyGunIdle1>stand run>runFlip run>=bombDefuse
     =bombDefuse>run run>upStand upStand>run runShoot>upStand upStand>runShoot =jumpStart>=jumpLoop =jumpLoop>land
     =jumpStartNinja>=jumpLoopNinja =jumpLoopNinja>land =gatlingGunJump>=inAir =gatlingGunJump>inAirShoot
     =gatlingGunJump>inAirUpShoot =gatlingGunJump>inAirDownShoot`,
  ],
  [
    0.25,
    `stand>run stand>standShoot standShoot>stand land>stand =switchActivate>stand waterFloat>waterSwim
     waterSwim>waterFloat waterSwimShoot>waterFloat waterFloat>waterSwimShoot waterSwim>waterFlip waterFlip>waterSwim
     waterFlip>waterSwimShoot waterSwim>waterSwimShoot waterSwimShoot>waterSwim waterFloat>waterFloatShoot
     waterFloatShoot>waterFloat skyFly>skyMoveAhead skyMoveAhead>skyFly skyFly>skyMoveBehind skyMoveBehind>skyFly
     skyFly>skyFlyShoot skyFlyShoot>skyFly skyFlyShoot>skyMoveAheadShoot skyFlyShoot>skyMoveBehindShoot
     skyMoveAheadShoot>skyMoveBehindShoot skyMoveBehindShoot>skyMoveAheadShoot skyMoveAheadShoot>skyFlyShoot
     skyMoveBehindShoot>skyFlyShoot`,
  ],
  [
    0.2,
    `run>stand run>runShoot runShoot>run runShoot>stand runShoot>standShoot landRun>stand skyMoveAhead>skyMoveBehind
     skyMoveBehind>skyMoveAhead`,
  ],
  [0.3, "runFlip>run land>standShoot landUp>upShoot landDown>downShoot"],
  [
    0.15,
    `landRun>run landRun>runShoot =jumpLoop>landRun =jumpLoopNinja>landRun =vehicleExit>stand =vehicleExit>run
     =vehicleExit>runShoot`,
  ],
  [0.06, "=inAir>inAirShoot inAirShoot>=inAir"],
];

const JUMPS = [
  "jumpStart",
  "jumpLoop",
  "jumpStartNinja",
  "jumpLoopNinja",
  "gatlingGunJump",
  "gatlingGunJumpShoot",
].map(id);

/** Blows with the knife that look the same with every gun. */
const STABS = ["knifeStandAttack1", "knifeStandAttack2", "knifeInAirAttack"].map(id);

const IN_AIR = id("inAir");

/** Knows which animation plays each role with the player's current gun. */
export class PlayerConstants {
  static readonly gunAnimRelation = new GunAnimRelation();
  private readonly roles = new Map<AnimationRole, number>();
  private poses: ReadonlySet<number> = new Set();

  getAnimation(role: AnimationRole): number {
    return this.roles.get(role) ?? 0;
  }

  /** True if the animation now plays one of these roles. */
  isPlaying(animation: number, ...roles: readonly AnimationRole[]): boolean {
    return roles.some((role) => this.roles.get(role) === animation);
  }

  /** True if the animation shows a figure that stands, runs, jumps or swims. A plane does none of this. */
  hasPose(animation: number): boolean {
    return (
      this.poses.has(animation) || PlayerConstants.isJumping(animation) || PlayerConstants.isInAir(animation)
    );
  }

  /** True if the animation shows a blow with the knife. */
  isStab(animation: number): boolean {
    return (
      STABS.includes(animation) ||
      this.isPlaying(animation, "knifeLieAttack", "skyKnifeAttack", "waterKnifeAttack")
    );
  }

  static isJumping(animation: number): boolean {
    return JUMPS.includes(animation);
  }

  static isGatlingJump(animation: number): boolean {
    return JUMPS.indexOf(animation) >= JUMPS.length - 2;
  }

  static isInAir(animation: number): boolean {
    return animation === IN_AIR;
  }

  setFamily(family: GunFamily): void {
    for (const [role, name] of getFamilyAnimations(family)) this.roles.set(role, id(name));
    this.notePoses();
  }

  /** Sets the poses of a charged heavy gun, until the family is set again. */
  setCritical(): void {
    for (const [role, critical] of CRITICAL) this.roles.set(role, this.getAnimation(critical));
    this.roles.set("lieShoot", id("criticalHeavyGunLieShoot"));
    this.notePoses();
  }

  /**
   * Collects the poses of the current family without those of hits. Planes have these, too, but keep shooting over
   * their nose.
   */
  private notePoses(): void {
    const roles = [...this.roles].filter(([role]) => !/hurt$/i.test(role));
    this.poses = new Set(roles.map(([, animation]) => animation));
  }

  /** Lets the poses of the current family turn into each other smoothly. Poses that the figure lacks are skipped. */
  buildMixes(skeleton: GameSkeleton): void {
    const find = (name: string) =>
      name.startsWith("=") ? id(name.slice(1)) : this.getAnimation(name as AnimationRole);
    for (const [seconds, pairs] of MIXES) {
      for (const pair of pairs.split(/\s+/)) {
        const [from = "", to = ""] = pair.split(">");
        skeleton.setMixIfExists(find(from), find(to), seconds);
      }
    }
  }
}
