import { actor, cinematic, type Point, type Thing } from "../maps/mapWorkshop.ts";

/** How many seconds a group takes to come in, and how many seconds later the next group begins. */
const WAY = 0.3;
const LATER = 0.06;

/** The place that things come in from, seen from where they end up, and the groups in which they come. */
type Troop = readonly [from: Point, ...groups: readonly (readonly Thing[])[]];

/**
 * Lets the things of a menu come in when it opens. The menu's view plays the scene of this name.
 * Buttons don't answer before the scene is over, so leave out what most players press: it should be there from the
 * start.
 */
export const entrance = (name: string, ...troops: readonly Troop[]): Thing =>
  cinematic(
    [640, 360],
    [-640, -360, 640, 360],
    troops.flatMap(([from, ...groups]) =>
      groups.flatMap((things, index) => {
        const start = index * LATER;
        const move = [
          [0, from],
          ...(index > 0 ? [[start, from] as const] : []),
          [start + WAY, [0, 0], "out"],
        ] as const;
        return things.map((thing) => actor(thing, { move }));
      }),
    ),
    { name },
  );
