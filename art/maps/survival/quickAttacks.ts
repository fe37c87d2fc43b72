import { alarm, beetle, cuckoo, kettle, kite, type Toy, top } from "../army/army.ts";
import { MIDDLE } from "../army/formations.ts";
import { bombers, hunters, marksmen, wizards } from "../army/veterans.ts";
import type { Attack, Things } from "../mapWorkshop.ts";

// Waves for flights against the clock. Their toys stay at both sides until they are shot, so that each wave takes as
// long as the player needs. A player who waits in the middle hits none of them.

/** How far from the edge the toys of a side stay, as shares of the screen's width. */
const [EDGE, INNER] = [0.07, 0.4];
const WIDTH = 1280;

/** Toys that fly up and down on one side of the screen, each at its own pace. -1 is the left side. */
function flock(side: 1 | -1, ...toys: readonly Toy[]): Things {
  const [left, right] = side < 0 ? [EDGE, 1 - INNER] : [1 - INNER, EDGE];
  const gap = ((INNER - EDGE) * WIDTH) / toys.length;
  const start = MIDDLE + side * (0.5 - EDGE) * WIDTH;
  return toys.map((toy, seat) =>
    toy([start - side * gap * (seat + 0.5), -40 * (seat % 2)], {
      moveInScreen: true,
      velocityX: (seat % 2 === 0 ? 1 : -1) * (1.2 + 0.3 * seat),
      velocityY: 2.4,
      velocityLerp: 0.05,
      moveInScreenLeftLimit: left,
      moveInScreenRightLimit: right,
      moveInScreenTopLimit: 0.1,
      moveInScreenBottomLimit: 0.6,
    }),
  );
}

export const many = (toy: Toy, count: number): readonly Toy[] => Array.from({ length: count }, () => toy);

/** Groups that come from the left and from the right in turn, `pause` seconds apart. */
export const takingTurns =
  (pause: number) =>
  (...flocks: readonly (readonly Toy[])[]): Attack =>
    flocks.map((toys, index) => [index === 0 ? 0.4 : pause, ...flock(index % 2 === 0 ? -1 : 1, ...toys)]);

const inTurns = takingTurns(1.5);

const easy: readonly Attack[] = [
  inTurns(many(beetle, 4), many(beetle, 4)),
  inTurns(many(kite, 3), [beetle, top, beetle]),
  inTurns([beetle, kettle], many(kite, 4)),
  inTurns([alarm, beetle, beetle], [beetle, beetle, alarm]),
  inTurns(many(kite, 3), [beetle, cuckoo]),
];

const hard: readonly Attack[] = [
  inTurns(many(kite, 4), [beetle, cuckoo, beetle]),
  inTurns(marksmen.slice(0, 2), marksmen.slice(2, 4)),
  inTurns([top, kite, kite], [kite, kite, alarm]),
  inTurns(wizards.slice(1, 3), [kettle, beetle, beetle]),
  inTurns([alarm, beetle, alarm], hunters.slice(0, 2)),
  inTurns(many(beetle, 5), bombers.slice(0, 2)),
];

const beginningWith = (index: number, attacks: readonly Attack[]) => [
  ...attacks.slice(index % attacks.length),
  ...attacks.slice(0, index % attacks.length),
];

/** The same attacks for each land, but each land begins with a different one. */
export const quickAttacks = (land: number) => ({
  basic: beginningWith(land, easy),
  cyborg: beginningWith(land, hard),
});
