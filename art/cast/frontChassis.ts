import { INK } from "../paint/colour.ts";
import { along, SIDES, type Spot, TURN } from "../paint/maths.ts";
import { mirror, type Paintwork } from "./parts.ts";
import type { Scene } from "./Scene.ts";

// Parts that all karts share when they are seen from the front.

/** This camera is close to the ground, which makes the nose of a kart look big. */
export const FRONT_CAMERA = { height: 120, distance: 400 };

/** Flanks and floor. */
export function chassis(scene: Scene, colours: Paintwork): void {
  const { rig } = scene;
  for (const side of SIDES) {
    const flank = rig.body(
      ...mirror(side, [46, 22, 34, 12], [46, 22, 84, 12], [42, 38, 40, 10], [42, 36, 84, 10]),
      ...mirror(side, [28, 20, 34, 12], [28, 20, 84, 12]),
    );
    scene.add(
      "nose",
      [side * 44, 26, 56],
      (brush) => brush.form(flank, { fill: colours.body, depth: 14 }),
      -8,
    );
  }
  const floor = rig.body([-42, 14, 8, 7], [42, 14, 8, 7], [-44, 13, 112, 7], [44, 13, 112, 7]);
  scene.add("nose", [0, 12, 60], (brush) => brush.form(floor, { fill: "#3c3258", depth: 8 }), -60);
}

export const [WHEEL_Y, WHEEL_Z] = [74, 42];

export function steeringWheel(scene: Scene, y = WHEEL_Y): void {
  const rim = scene.rig.face(
    along(
      40,
      (t): Spot => [Math.cos(t * TURN) * 20, y + Math.sin(t * TURN) * 15, WHEEL_Z + Math.sin(t * TURN) * 8],
      true,
    ),
  );
  scene.add(
    "nose",
    [0, 74, 56],
    (brush) => {
      brush.line(rim, INK, 9);
      brush.line(rim, "#5b5080", 5.6);
      brush.line(rim, "#9c90c8", 1.4, 0.8);
    },
    -2,
  );
}
