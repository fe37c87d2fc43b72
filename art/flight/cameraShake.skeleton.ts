import { type Animation, type PoseKey, skeleton } from "../workshop.ts";

// This skeleton has no pictures. The camera moves with its bone while one of these animations plays.

const SECONDS_PER_JOLT = 0.05;
/** Turn between two jolts, in radians. Each goes nearly the opposite way to the one before. */
const TURN = 2.6;
/**
 * How much the camera zooms in for each pixel of a jolt. Without that, it would show the edge of the land at the sides
 * of the screen.
 */
const CLOSER = 0.0027;

function shake(strength: number, jolts: number): Animation {
  const poses: PoseKey[] = [[0, {}]];
  for (let jolt = 1; jolt <= jolts; jolt++) {
    const force = strength * (1 - jolt / jolts);
    const x = force * Math.cos(jolt * TURN);
    const y = force * Math.sin(jolt * TURN);
    const scale = 1 + force * CLOSER;
    const cameraBone = { x, y, rotate: x / 12, scale };
    poses.push([jolt * SECONDS_PER_JOLT, { bones: { cameraBone } }]);
  }
  return { poses };
}

export const cameraShake = skeleton("Images/cameraShake", {
  bones: { cameraBone: {} },
  slots: [],
  animations: { shakeSmall: shake(7, 7), shakeMedium: shake(13, 9), shakeBig: shake(20, 13) },
  needs: { bones: ["cameraBone"] },
});
