import { map, raid } from "../mapWorkshop.ts";
import { alarm, beetle, crab, cuckoo, drum, jack, kettle, kite, mouse, top, urchin, worm } from "./army.ts";
import { course } from "./course.ts";

const { map: size, frame, at } = course("sea", "sea", "farm", "farm");
const IN_A_ROW = [-340, -170, 0, 170, 340];

/** A parade of all toys, a few at a time, to see and to try how they behave. */
export const parade = map("maps/army/parade", {
  ...size,
  things: [
    frame,
    at(700, (y) => IN_A_ROW.map((x, i) => beetle([640 + x, y - 50 * (i % 2), 8]))),
    at(
      1100,
      (y) => top([420, y, 8]),
      (y) => urchin([900, y - 60, 8]),
    ),
    at(
      1500,
      (y) => kettle([640, y, 8]),
      (y) => [mouse([200, y - 300, 8]), mouse([1080, y - 420, 8])],
    ),
    at(
      2000,
      (y) => jack([300, y, 5]),
      (y) => [alarm([800, y, 8]), worm([500, y - 200, 8])],
    ),
    at(
      2500,
      (y) => cuckoo([900, y, 8]),
      (y) => [drum([400, y, 5]), crab([1000, y - 300, 5])],
    ),
    at(3000, (y) =>
      raid([640, y, 8], {
        box: [-640, -60, 640, 60],
        waves: [{ intervalBetweenTwoObjects: "0.5", members: IN_A_ROW.map((x) => kite([x, -500])) }],
      }),
    ),
  ],
});
