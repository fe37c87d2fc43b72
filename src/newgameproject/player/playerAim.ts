import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import type { Player } from "./Player.ts";
import { PlayerConstants } from "./PlayerConstants.ts";

const GATLING_GUN = 7;
const FIRE_GUN = 13;

interface Keys {
  readonly up: boolean;
  readonly down: boolean;
  readonly right: boolean;
  readonly left: boolean;
  readonly stop: boolean;
}

function readKeys({ held }: Player): Keys {
  return {
    up: held.has(TX4Action.UP),
    down: held.has(TX4Action.DOWN),
    right: held.has(TX4Action.RIGHT),
    left: held.has(TX4Action.LEFT),
    stop: held.has(TX4Action.STOP_PLAYER),
  };
}

/** Name of the bone that a shot leaves from. */
export function getShootBone(player: Player): string {
  const { constants, currentAnimation: animation, gunKind, defaultLook } = player;
  const { up, down, right, left } = readKeys(player);
  const isSideways = right || left;
  const isJump = PlayerConstants.isJump(animation);
  const isUp = constants.isPlaying(animation, "upStand", "upShoot", "inAirUpShoot");
  const isDown = constants.isPlaying(animation, "downStand", "downShoot", "inAirDownShoot");
  if (up && isUp) return "up";
  if (down && isDown) return "down";
  if (constants.isPlaying(animation, "land", "landUp", "landDown", "landShootRun"))
    return gunKind === FIRE_GUN ? "fireBone" : "bullet";
  if (PlayerConstants.isGatlingJump(animation)) return gunKind === GATLING_GUN ? "bullet3" : "bullet";
  if (isJump && up) return isSideways ? diagonal(player, "45Up") : "up";
  if (isJump && down) return isSideways ? diagonal(player, "45Down") : "down";
  if (isJump && isSideways) return "right";
  if (defaultLook === "down" && (isDown || isJump)) return "down";
  if (defaultLook === "up" && (isUp || isJump)) return "up";
  return "right";
}

/** Rides have no arms to lift a gun with. */
function diagonal(player: Player, bone: string): string {
  return player.hasStateManager() ? bone : "right";
}

/** Degrees: 0 to the right, 90 up. */
export function getShootAngle(player: Player): number {
  const keys = readKeys(player);
  const { movementType, facing } = player;
  const isMoving =
    movementType === "air"
      ? keys.right || keys.left || keys.stop
      : keys.stop || (facing === 1 ? keys.right : keys.left);
  if (movementType !== "land") return mirror(facing, tilt(keys, isMoving));
  return getAngleOnLand(player, keys);
}

function tilt({ up, down }: Keys, isMoving: boolean): number {
  if (!isMoving) return 0;
  return up ? 40 : down ? 325 : 0;
}

function mirror(facing: number, angle: number): number {
  return facing === 1 ? angle : (540 - angle) % 360;
}

function getAngleOnLand(player: Player, keys: Keys): number {
  const { constants, currentAnimation: animation, facing, defaultLook } = player;
  const { up, down, right, left } = keys;
  const isSideways = right || left;
  const isUp = constants.isPlaying(animation, "upStand", "upShoot", "inAirUpShoot");
  const isDown = constants.isPlaying(animation, "downStand", "downShoot", "inAirDownShoot");
  const isJump =
    PlayerConstants.isJump(animation) ||
    constants.isPlaying(animation, "land", "landUp", "landDown", "landShootRun");
  const ahead = mirror(facing, tilt(keys, facing === 1 ? right : left));
  if ((up && isUp) || PlayerConstants.isInAir(animation)) return 90;
  if (down && isDown) return 270;
  if (down && constants.isPlaying(animation, "lie", "knifeLieAttack", "lieHurt", "lieShoot"))
    return mirror(facing, 0);
  if (isJump) {
    if (up && !isSideways) return 90;
    if (down && !isSideways) return 270;
    if (defaultLook === "up" && !isSideways && !down) return 90;
    if (defaultLook === "down" && !isSideways) return 270;
    return ahead;
  }
  if (defaultLook === "up" && isUp) return 90;
  if (defaultLook === "down" && isDown) return 270;
  return ahead;
}
