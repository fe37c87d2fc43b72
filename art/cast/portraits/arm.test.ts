/*
 * Checks that `reach` and `bendHose` agree. `reach` works out lift, bend and length for a wanted
 * place, `bendHose` turns them into a stand for each bone, and `wristOf` walks along those bones
 * to see where the wrist ends up. The targets lie on either side of the shoulder, above and below
 * it.
 */
import { expect, test } from "vitest";
import { rad } from "../../paint/maths.ts";
import { ARM_JOINTS, ARM_LENGTH, reach, SHOULDER } from "./arm.ts";
import { bendHose } from "./hose.ts";
import { UNIT } from "./piece.ts";

const hose = { name: "right", on: "body", x: 70, y: 0, length: ARM_LENGTH, joints: ARM_JOINTS };

/** Returns the place of the wrist if the bones of the arm stand like this, seen from the middle of the head. */
function wristOf(stands: ReturnType<typeof bendHose>): readonly [x: number, y: number] {
  let [x, y, turn] = [hose.x, SHOULDER, 0];
  for (const [name, { rotate = 0, y: longer = 0 }] of Object.entries(stands)) {
    // The first bone sits on the shoulder itself. Each later one lies a segment of 146 / 6 = 24.3
    // further on, and its own turn counts only from the next bone.
    const length = name === "right1" ? 0 : ARM_LENGTH / (ARM_JOINTS.length + 1) + longer / UNIT;
    x -= Math.sin(turn) * length;
    y += Math.cos(turn) * length;
    turn += rad(rotate);
  }
  return [x, y];
}

test.each([
  { what: "beside the body", x: 90, y: 270, elbow: "out" },
  { what: "on the belly", x: 30, y: 214, elbow: "out" },
  { what: "across the chest", x: -50, y: 170, elbow: "out" },
  { what: "before the mouth", x: 20, y: 62, elbow: "down" },
  { what: "a cup held high", x: 170, y: 40, elbow: "down" },
  { what: "at the brow", x: 60, y: -30, elbow: "down" },
  { what: "too far away: the arm grows", x: 260, y: 20, elbow: "down" },
] as const)("a hand reaches its place: $what", ({ x, y, elbow }) => {
  const { lift, bend, long } = reach(hose.x, x, y, elbow);
  const [wristX, wristY] = wristOf(bendHose(hose, -lift, bend, long));
  expect(Math.hypot(wristX - x, wristY - y)).toBeLessThan(0.5);
});
