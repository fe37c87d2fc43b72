import { clamp } from "../../paint/maths.ts";
import { bendFor, turnTo } from "./hose.ts";
import type { ArmPose } from "./Pose.ts";

export const ARM_LENGTH = 146;
/** An arm is soft, but most of a bend lies in its elbow. */
export const ARM_JOINTS = [0, 0.26, 0.48, 0.26, 0];
/** How far below the middle of the head the shoulders are. */
export const SHOULDER = 140;

/** Share of its length over which an arm reaches when it is bent as one likes to bend it. */
const EASY = 0.86;

/**
 * How an arm is held so that the wrist comes to a place, seen from the middle of the head; x counts outwards from the
 * body's middle. The elbow points outwards or down. An arm that reaches for something near comes towards us and looks
 * shorter, unless `long` tells otherwise.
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
  // Above the head an arm has come up from the outside.
  return { lift: lift < -100 ? lift + 360 : lift, bend: elbow === "out" ? bend : -bend, long: seen };
}

/**
 * Makes the arm poses of a racer. His hand goes on from the forearm, or `points` so many degrees from straight down: 90
 * is outwards, 180 up.
 */
export const armsOf =
  (shoulders: number) =>
  (hand: string, x: number, y: number, elbow: "out" | "down" = "down", points?: number): ArmPose => {
    const arm = reach(shoulders, x, y, elbow);
    return { ...arm, hand, wrist: points === undefined ? 0 : points - (arm.lift - arm.bend / 2) };
  };

export const both = (arm: ArmPose) => ({ left: arm, right: arm });
