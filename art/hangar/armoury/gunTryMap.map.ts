import { beetle, drum, kite, type Toy, urchin } from "../../maps/army/army.ts";
import { course } from "../../maps/army/course.ts";
import { row } from "../../maps/army/formations.ts";
import { map, tell, trigger, tutorialMessage } from "../../maps/mapWorkshop.ts";

const { map: land, frame, score, waves } = course("sea", "sea", "farm", "farm", "farm");

const inRow = (toy: Toy, count: number) => row(toy, count, 150);

/** The player has to fire the gun that he tries himself, while the plane's darts fire by themselves. */
const howToFire = tutorialMessage([640, 0], {
  message: "[SHOOT] to fire the gun",
  pointerMessage: "Press and hold to fire the gun",
  actionToForce: "SHOOT,JUMP",
});
const atFirst = trigger([640, 0], [-640, -60, 640, 900], [tell(howToFire, "activate", 1)]);

/** A flight to try a gun in, with an endless supply of small toys, swarms and tough ones. It pays nothing. */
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
          [0, inRow(beetle, 3)],
          [3, inRow(beetle, 5)],
        ],
        [
          [0, inRow(urchin, 3)],
          [4, inRow(kite, 4)],
        ],
        [
          [0, inRow(drum, 2)],
          [4, inRow(beetle, 7)],
        ],
        [
          [0, inRow(urchin, 4)],
          [4, inRow(kite, 6)],
        ],
      ],
    ),
  ],
});
