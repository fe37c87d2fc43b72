import { beetle, drum, kite, urchin } from "../army/army.ts";
import { course } from "../army/course.ts";
import { map, type Things } from "../mapWorkshop.ts";

const { map: land, frame, score } = course("sea", "sea", "farm", "farm", "farm");

const row = (toy: typeof beetle, count: number): Things =>
  Array.from({ length: count }, (_, index) => toy([640 + (index - (count - 1) / 2) * 150, 0]));

/** Something to aim at for a gun that is only tried: small ones, swarms and tough ones. Nobody earns anything here. */
export const gunTryMap = map("maps/GUI/gunTryMap/gunTryMap", {
  ...land,
  cashMultiplier: 0,
  xpMultiplier: 0,
  things: [
    frame,
    score(
      [0, row(beetle, 3)],
      [3, row(beetle, 5)],
      [4, row(urchin, 3)],
      [5, row(kite, 4)],
      [4, row(drum, 2)],
      [5, row(beetle, 7)],
      [4, row(urchin, 4)],
      [5, row(kite, 6)],
    ),
  ],
});
