import { group, type Place, type Thing, type Things } from "../mapWorkshop.ts";
import { kite, type Toy, urchin } from "./army.ts";

// Groups of toys, each placed around its own middle. Use them in the score of a flight.

const SCREEN = 1280;
export const MIDDLE = SCREEN / 2;

const places = (count: number, at: (fromMiddle: number, index: number) => Place): Place[] =>
  Array.from({ length: count }, (_, index) => at(index - (count - 1) / 2, index));

/** Side by side. */
export const row = (toy: Toy, count: number, gap = 130, x = MIDDLE): Things =>
  places(count, (side) => [x + side * gap, 0]).map((place) => toy(place));

/** An arrow that points at the player. */
export const wedge = (toy: Toy, count: number, gap = 120, x = MIDDLE): Things =>
  places(count, (side) => [x + side * gap, -Math.abs(side) * gap * 0.6]).map((place) => toy(place));

/** A bag that closes round the player. */
export const jaws = (toy: Toy, count: number, gap = 120): Things =>
  places(count, (side) => [MIDDLE + side * gap, Math.abs(side) * gap * 0.6]).map((place) => toy(place));

/** Toys one after the other. */
export const column = (toy: Toy, count: number, x: number, gap = 110): Things =>
  places(count, (_, index) => [x, -index * gap]).map((place) => toy(place));

/** Toys from one side to the other, each a step higher. */
export const stairs = (toy: Toy, count: number, [from, to]: readonly [number, number], rise = 90): Things =>
  places(count, (_, index) => [from + ((to - from) * index) / (count - 1), -index * rise]).map((place) =>
    toy(place),
  );

/** The same group on both sides. */
export const bothSides = (make: (x: number) => Things | Thing): Things =>
  [MIDDLE - 380, MIDDLE + 380].map((x) => [make(x)].flat());

/** A fence of balloons with a gap at `door`. */
export const fence = (door: number): Things => {
  const gap = 118;
  return places(Math.ceil(SCREEN / gap), (side) => [MIDDLE + side * gap, 0])
    .filter(([x]) => Math.abs(x - door) > 125)
    .map((place) => urchin(place));
};

/** Kites that dive in from one side and leave on the other. With 1 they come from the left. */
export function swoop(side: 1 | -1, count: number): Things {
  const start = MIDDLE - side * 480;
  return places(count, (_, index) => [start - side * index * 70, -index * 80]).map((place) =>
    kite(place, {
      velocityX: [4.4 * side, -3 * side],
      velocityY: [2.4, 3],
      velocityTimer: [1.7, 9],
      velocityLerp: [0.05, 0.03],
    }),
  );
}

/** Moves a whole group. */
export const shifted = (x: number, y: number, ...things: Things): Things => [group([x, y], ...things)];
