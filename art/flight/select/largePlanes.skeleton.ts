import { sprite } from "../../paint/picture.ts";
import { type Animation, type BonePose, type BoneTracks, skeleton } from "../../workshop.ts";
import type { Plane } from "../planes/Plane.ts";
import { paintBody, paintPilot } from "../planes/paintPlane.ts";
import { planes } from "../planes/planes.ts";
import { propeller } from "../planes/skeleton.ts";

/** How much larger the plane is than in a flight. The game draws it at 0.6. */
const SIZE = 1.9 / 0.6;
const DENSITY = 2.6;
/** The length of an animation. The propellers turn a whole number of times in it. */
const LOOP = 1.2;

/** The chosen plane in the selection. It is so large that one can see the pilot breathe. */
function largePlane(plane: Plane) {
  const [x, y] = plane.seat;
  const propellers = plane.propellers.map((one, i) => propeller(one, `propeller${i}`, DENSITY));
  const bones: Record<string, BoneTracks> = Object.assign({}, ...propellers.map(({ spin }) => spin));
  const at = (plane: BonePose, pilot = 0) => ({ bones: { plane, pilot: { rotate: pilot } } });
  const animations: Record<string, Animation> = {
    skinSelectEnter: {
      length: LOOP,
      bones,
      poses: [
        [0, at({ y: 420, scale: 1.3, rotate: -14 })],
        [0.34, at({ y: -40, rotate: 4 }, 6), "out"],
        [0.7, at({ y: 5, rotate: -1 }, -3)],
        [LOOP, at({ y: -4, rotate: -1 }, -3)],
      ],
    },
    skinSelectLoop: {
      loop: true,
      length: LOOP,
      bones,
      poses: [
        [0, at({ y: -4, rotate: -1 }, -3)],
        [LOOP / 2, at({ y: 5, rotate: 1 }, 4)],
      ],
    },
  };
  return skeleton(`Images/GUI/Player/Skin/P${plane.number}`, {
    bones: {
      plane: { scaleX: SIZE, scaleY: SIZE },
      body: { on: "plane" },
      pilot: { on: "body", x, y },
      ...Object.assign({}, ...propellers.map((one) => one.bones)),
    },
    slots: [
      {
        name: "body",
        picture: sprite({ width: 190, height: 190, density: DENSITY }, (brush) => paintBody(brush, plane, 0)),
      },
      {
        name: "pilot",
        picture: sprite({ width: 110, height: 110, density: DENSITY }, (brush) =>
          paintPilot(brush, plane, 0),
        ),
      },
      ...propellers.flatMap(({ slots }) => slots),
    ],
    animations,
    needs: { animations: ["skinSelectEnter", "skinSelectLoop"] },
  });
}

export const largePlanes = planes.map(largePlane);
