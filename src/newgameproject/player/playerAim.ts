/*
 * Works out where a player's shot starts and which way it flies, from his animation, the held
 * keys, his facing and his default look. The bone and the angle come from two separate chains of
 * checks in which the first match wins. A change to a pose in one chain therefore usually needs
 * its counterpart in the other, or shots leave a bone that points elsewhere.
 */
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import type { PlayerBody } from "./PlayerBody.ts";
import { PlayerConstants } from "./PlayerConstants.ts";

const GATLING_GUN = 7;
const FIRE_GUN = 13;
const UP = 90;
const DOWN = 270;

const isUpPose = ({ constants, currentAnimation }: PlayerBody) =>
  constants.isPlaying(currentAnimation, "upStand", "upShoot", "inAirUpShoot");
const isDownPose = ({ constants, currentAnimation }: PlayerBody) =>
  constants.isPlaying(currentAnimation, "downStand", "downShoot", "inAirDownShoot");
const isLanding = ({ constants, currentAnimation }: PlayerBody) =>
  constants.isPlaying(currentAnimation, "land", "landUp", "landDown", "landShootRun");
const isLying = ({ constants, currentAnimation }: PlayerBody) =>
  constants.isPlaying(currentAnimation, "lie", "knifeLieAttack", "lieHurt", "lieShoot");

const isSideways = ({ held }: PlayerBody) => held.has(TX4Action.RIGHT) || held.has(TX4Action.LEFT);

/** Returns the name of the bone from which the gun's shots leave. A plane has no arms, so it shoots over its nose. */
export function getShootBone(player: PlayerBody, gun: number): string {
  const { constants, currentAnimation: animation, defaultLook, held } = player;
  if (!constants.hasPose(animation)) return "bullet";
  const [up, down] = [held.has(TX4Action.UP), held.has(TX4Action.DOWN)];
  const isJump = PlayerConstants.isJumping(animation);
  // The key alone isn't enough: until the figure is in a matching pose, the later checks choose
  // the bone.
  if (up && isUpPose(player)) return "up";
  if (down && isDownPose(player)) return "down";
  if (isLanding(player)) return gun === FIRE_GUN ? "fireBone" : "bullet";
  if (PlayerConstants.isGatlingJump(animation)) return gun === GATLING_GUN ? "bullet3" : "bullet";
  if (isJump && up) return isSideways(player) ? diagonal(player, "45Up") : "up";
  if (isJump && down) return isSideways(player) ? diagonal(player, "45Down") : "down";
  if (isJump && isSideways(player)) return "right";
  // Reached when the keys haven't settled the bone, so the default look decides before the
  // fallback to the right.
  if (defaultLook === "down" && (isDownPose(player) || isJump)) return "down";
  if (defaultLook === "up" && (isUpPose(player) || isJump)) return "up";
  return "right";
}

/** Returns the bone for a diagonal shot. Rides can't lift their guns, so they shoot straight ahead. */
function diagonal(player: PlayerBody, bone: string): string {
  return player.hasStateManager() ? bone : "right";
}

/** In degrees: 0 is to the right, 90 up the screen. */
export function getShootAngle(player: PlayerBody): number {
  const { constants, currentAnimation, movementType, facing, held } = player;
  if (!constants.hasPose(currentAnimation)) return UP;
  const isAhead = held.has(facing === 1 ? TX4Action.RIGHT : TX4Action.LEFT);
  if (movementType === "land") return getAngleOnLand(player, isAhead);
  // In the air, flying backwards also allows diagonal shots. Other movement types need the key for
  // the side he faces.
  const isMoving = movementType === "air" ? isSideways(player) : isAhead;
  // Holding STOP_PLAYER counts as moving, so he can aim diagonally on the spot.
  return getAngleAhead(player, isMoving || held.has(TX4Action.STOP_PLAYER));
}

/** Returns a diagonal angle only for players who move. */
function getAngleAhead({ held, facing }: PlayerBody, isMoving: boolean): number {
  let angle = 0;
  if (isMoving && held.has(TX4Action.DOWN)) angle = 325;
  // Comes second, so up wins if both keys are held.
  if (isMoving && held.has(TX4Action.UP)) angle = 40;
  // Mirrors the angle for a player who faces left: 0 becomes 180, 40 becomes 140 and 325 becomes
  // 215.
  return facing === 1 ? angle : (540 - angle) % 360;
}

function getAngleOnLand(player: PlayerBody, isAhead: boolean): number {
  const { currentAnimation: animation, defaultLook, held } = player;
  const [up, down] = [held.has(TX4Action.UP), held.has(TX4Action.DOWN)];
  if ((up && isUpPose(player)) || PlayerConstants.isInAir(animation)) return UP;
  if (down && isDownPose(player)) return DOWN;
  // Passing false keeps the shot level. Otherwise the down key that he holds while lying could
  // tilt it to 325.
  if (down && isLying(player)) return getAngleAhead(player, false);
  const isOffGround = PlayerConstants.isJumping(animation) || isLanding(player);
  // With a side key held, this block is skipped and the last line can return a diagonal.
  if (isOffGround && !isSideways(player)) {
    // A held down key beats a default look of "up".
    if (up || (defaultLook === "up" && !down)) return UP;
    if (down || defaultLook === "down") return DOWN;
  }
  if (!isOffGround && defaultLook === "up" && isUpPose(player)) return UP;
  if (!isOffGround && defaultLook === "down" && isDownPose(player)) return DOWN;
  return getAngleAhead(player, isAhead);
}
