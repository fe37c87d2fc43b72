/*
 * Describes a plane whose body is a striped balloon rather than a kart with wings. The ride hands
 * `balloon` over as its kart, which puts the wheels and the hull into the scene; `equip` then adds
 * fins, beams and engines to the same scene. Places are in the rig's space, where a larger z lies
 * farther back, and the last number of each `scene.add` shifts how near the part counts.
 */
import { heart } from "../../cast/emblems.ts";
import type { FrontBody } from "../../cast/frontBodies.ts";
import { paintWheel } from "../../cast/wheel.ts";
import { SIDES } from "../../paint/maths.ts";
import { oval, path } from "../../paint/shapes.ts";
import { engine, solid, wing } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const [YELLOW, CREAM, RED] = ["#ffc21f", "#fff3da", "#f5402f"];

/** A balloon in stripes on three wheels. */
const balloon: FrontBody = (scene, { colours }) => {
  const { rig, wheels } = scene;
  // Zero is falsy, so the middle wheel stands in front at z -4 and the outer two at z 90.
  for (const x of [-44, 0, 44]) {
    const wheel = { x, z: x ? 90 : -4, radius: 17, half: 10, steer: 0, hub: colours.hub };
    scene.add("nose", [x, 16, wheel.z], (brush) => paintWheel(brush, rig, wheel, wheels.spin), -4);
  }
  scene.add(
    "nose",
    [0, 60, 10],
    (brush) => {
      const hull = rig.body([0, 62, 0, 50], [0, 64, 60, 52], [-6, 62, -20, 40], [6, 62, -20, 40]);
      // From here on, x and y are a point in the picture, and all marks on the hull are measured
      // from it.
      const [x, y] = rig.project([0, 62, -40]);
      brush.form(hull, {
        fill: { radial: [x - 20, y - 26, 6, x, y, 74], stops: ["#fff0a0", "#ffd23f", YELLOW, "#e08a12"] },
        base: YELLOW,
        depth: 24,
        // The cream stripes and the brown seams share their curves. Such a curve bulges by half
        // its control offset, so offsets of 46 and 92 put the edges 23 and 46 from the middle.
        // Change both together.
        marks: () => {
          for (const side of SIDES)
            brush.soft(
              path(
                `M${x} ${y - 60}Q${x + side * 46} ${y} ${x} ${y + 62}Q${x + side * 92} ${y} ${x} ${y - 60}Z`,
              ),
              CREAM,
              1,
              0.4,
            );
          for (const bow of [-92, -46, 46, 92])
            brush.line(path(`M${x} ${y - 60}Q${x + bow} ${y} ${x} ${y + 62}`), "#c97a16", 1.8, 0.7);
        },
        gloss: () => brush.soft(oval(x - 24, y - 30, 13, 6, -0.5), "#ffffff", 0.9, 1),
      });
      brush.form(oval(x, y, 11), { fill: RED, depth: 5 });
    },
    60,
  );
};

/** The airship needs no wings. What looks like wings are its fins. */
export const airship: ParkedPlane = {
  number: 7,
  pilot: "pig",
  ride: {
    kart: balloon,
    colours: { body: YELLOW, trim: CREAM, accent: RED, seat: "#a8663a", hub: "#ffd08a" },
    sign: heart,
  },
  equip(scene) {
    for (const side of SIDES)
      wing(scene, side, { root: [30, 70, 70], to: 176, rise: 34, chord: 40, thick: 9 }, RED, CREAM);
    solid(
      scene,
      [0, 150, 140],
      RED,
      [
        [0, 100, 130, 10],
        [0, 204, 160, 9],
      ],
      -20,
    );
    // The beams end at x 100, z 30, inside the engine bodies, which run from z 10 to 60 at x 102.
    // `engine` paints both sides itself, so it stays outside the loop.
    for (const side of SIDES)
      solid(scene, [side * 70, 52, 100], "#f3cf94", [
        [side * 40, 58, 30, 4],
        [side * 100, 50, 30, 4],
      ]);
    engine(scene, [102, 50, 10], RED);
  },
};
