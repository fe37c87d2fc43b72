import { clamp } from "../../paint/maths.ts";
import { bendFor, turnTo } from "./hose.ts";
import type { ArmPose } from "./Pose.ts";

export const ARM_LENGTH = 146;
/** The share of a bend that each joint takes. An arm is soft, but bends mostly in its elbow. */
export const ARM_JOINTS = [0, 0.26, 0.48, 0.26, 0];
/** How far below the middle of the head the shoulders are. */
export const SHOULDER = 140;

/** The share of its length over which a comfortably bent arm reaches. */
const EASY = 0.86;

/**
 * Returns how an arm is held if its wrist is at (x, y), seen from the middle of the head. x counts outwards from the
 * middle of the body. The elbow points outwards or down. An arm that reaches for something near comes towards the
 * viewer, so it looks shorter, unless `long` sets its length.
 */
export function reach(
  shoulders: number,
  x: number,
  y: number,
  elbow: "out" | "down" = "out",
  long?: number,
): Pick<ArmPose, "lift" | "bend" | "long"> {
  const [dx, dy] = [x - shoulders, y - SHOULDER];
  const distance = Math.hypot(dx, dy);
  const seen = long ?? Math.max(clamp(distance / ARM_LENGTH / EASY, 0.55), distance / ARM_LENGTH / 0.98);
  const bend = bendFor(distance / (ARM_LENGTH * seen), ARM_JOINTS);
  const lift = -turnTo(dx, dy);
  // An arm whose hand is above the head has been raised sideways.
  return { lift: lift < -100 ? lift + 360 : lift, bend: elbow === "out" ? bend : -bend, long: seen };
}

/**
 * Returns a function that makes arm poses for a racer. The hand continues the line of the forearm, unless `points` sets
 * its direction in degrees: 0 is down, 90 outwards and 180 up.
 */
export const armsOf =
  (shoulders: number) =>
  (hand: string, x: number, y: number, elbow: "out" | "down" = "down", points?: number): ArmPose => {
    const arm = reach(shoulders, x, y, elbow);
    return { ...arm, hand, wrist: points === undefined ? 0 : points - (arm.lift - arm.bend / 2) };
  };

export const both = (arm: ArmPose) => ({ left: arm, right: arm });
