import * as army from "../army/army.ts";
import { captainAtTheGate } from "../army/captainClaw.ts";
import { endlessCourse } from "../army/course.ts";
import { bothSides, column, fence, MIDDLE, row, shifted, stairs, swoop, wedge } from "../army/formations.ts";
import { egg, hatched } from "../army/motherClank.ts";
import {
  barrel,
  checkpoint,
  hoverBoard,
  map,
  powerUp,
  type Thing,
  tell,
  trigger,
  tutorialMessage,
  tutorialPanel,
} from "../mapWorkshop.ts";

const LANDS = ["sea", "sea", "sea", "farm", "farm", "farm", "canyon", "canyon", "canyon"] as const;
const { map: size, frame, at, score } = endlessCourse(...LANDS);
/** The captain waits here. The land below repeats for as long as the fight takes. */
const LAIR = 9160;
const { alarm, beetle, crab, cuckoo, drum, jack, kettle, kite, mouse, piggy, top, worm } = army;

const medal = (x = MIDDLE): Thing => powerUp([x, 0, 12]);
const gate = (): Thing => checkpoint([MIDDLE, 0], { box: [-640, -40, 640, 40] });

const howToFly = tutorialMessage([MIDDLE, 0], {
  message: "[LEFT] [RIGHT] [UP] [DOWN] to fly",
  controllerMessage: "Left stick to fly",
  pointerMessage: "Drag to fly",
  actionToForce: "LEFT,RIGHT,UP,DOWN",
});
const atFirst = trigger([MIDDLE, 0], [-640, -60, 640, 640], [tell(howToFly, "activate", 1)]);

/** The flight stops for this panel once the barrels are well in view. */
const explosives = tutorialPanel([MIDDLE, 0], {
  box: [-MIDDLE, 0, MIDDLE, 420],
  sceneName: "explosive",
  activationCountType: "lifetime",
  minLoopCount: 1,
});
const barrels = [barrel([560, 0, 5]), barrel([700, 0, 5]), shifted(0, -90, row(beetle, 5, 100))];

/**
 * The first flight: over the sea, past the farms and into the canyon, where the captain of all crabs waits. It teaches
 * one new thing at a time.
 */
export const prologue = map("maps/episode1/prologue/prologue", {
  ...size,
  things: [
    frame,
    score(
      // In the first ten seconds there is something to hit, to collect and to dodge.
      [1, wedge(beetle, 3), howToFly, atFirst],
      [2.5, medal(860), shifted(0, -160, row(beetle, 2, 400))],
      [2, fence(420)],
      [2.5, wedge(beetle, 5, 130)],
      [2.5, top([400, 0])],
      [2, row(beetle, 3, 110, 900)],
      [2.5, swoop(1, 4)],
      [2.5, swoop(-1, 4)],
      [1.8, explosives, barrels],
      // The beach is a rest: no toy shoots, coins rain, and a hover board waits. The coins fall faster than the board,
      // so they come first.
      [1.2, bothSides((x) => piggy([x, 0]))],
      [1, piggy([MIDDLE, 0])],
      [0.8, hoverBoard([860, 0, 6])],
      [2.4, kettle([500, 0]), row(beetle, 3, 100, 280)],
      // The farms: some toys are on the land, and some are announced.
      [2.7, jack([340, 0]), stairs(beetle, 4, [620, 1040])],
      [2.6, mouse([980, 0]), row(beetle, 3, 110, 420)],
      [2, mouse([240, 0]), mouse([1040, -160])],
      [2, drum([MIDDLE, 0])],
      [2.4, column(worm, 3, 420, 170), medal(900)],
      [2, gate()],
      [2, cuckoo([900, 0]), wedge(beetle, 5, 110, 420)],
      [2, swoop(1, 3)],
      [2, bothSides((x) => drum([x, 0]))],
      [2.5, fence(840)],
      [3, piggy([400, 0]), medal(880)],
      // The canyon repeats everything that the player has learned.
      [2.2, row(kite, 3, 260)],
      [1.8, crab([MIDDLE, 0]), swoop(1, 3)],
      [2.2, stairs(beetle, 5, [980, 420])],
      [1.8, barrels],
      [3, bothSides((x) => top([x, 0]))],
      [3, alarm([MIDDLE, 0]), swoop(-1, 4)],
      [3, wedge(beetle, 9, 100)],
      [1, gate()],
      // The medal is at one side, so a player who stays in the middle meets the boss without it.
      [1, medal(400), row(beetle, 3, 110, 840)],
      // These eggs belong to the mother hen, whom the player meets in a later flight.
      [0.8, row(egg, 2, 520)],
    ),
    hatched,
    at(LAIR, captainAtTheGate([MIDDLE, 0], 1800)),
  ],
});
