import { beetle, drum, kite, urchin } from "../army/army.ts";
import { course } from "../army/course.ts";
import { map, type Things, tell, trigger, tutorialMessage } from "../mapWorkshop.ts";

const { map: land, frame, score, waves } = course("sea", "sea", "farm", "farm", "farm");

const row = (toy: typeof beetle, count: number): Things =>
  Array.from({ length: count }, (_, index) => toy([640 + (index - (count - 1) / 2) * 150, 0]));

/** Darts fly by themselves; the gun that is tried doesn't. */
const howToFire = tutorialMessage([640, 0], {
  message: "[SHOOT] to fire the gun",
  pointerMessage: "Press and hold to fire the gun",
});
const atFirst = trigger([640, 0], [-640, -60, 640, 900], [tell(howToFire, "activate", 1, 0)]);

/** Something to aim at for a gun that is only tried: small ones, swarms and tough ones, again and again. Nobody earns anything here. */
export const gunTryMap = map("maps/GUI/gunTryMap/gunTryMap", {
  ...land,
  cashMultiplier: 0,
  xpMultiplier: 0,
  things: [
    frame,
    score([1, howToFire, atFirst]),
    waves(
      [],
      [
        [
          [0, row(beetle, 3)],
          [3, row(beetle, 5)],
        ],
        [
          [0, row(urchin, 3)],
          [4, row(kite, 4)],
        ],
        [
          [0, row(drum, 2)],
          [4, row(beetle, 7)],
        ],
        [
          [0, row(urchin, 4)],
          [4, row(kite, 6)],
        ],
      ],
    ),
  ],
});
