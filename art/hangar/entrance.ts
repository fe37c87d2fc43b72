import { actor, cinematic, type Point, type Thing } from "../maps/mapWorkshop.ts";

/** Seconds that a group is on its way, and by which the next one is later. */
const WAY = 0.3;
const LATER = 0.06;

/** Things that come in together, and where they come from, seen from their places. */
type Troop = readonly [from: Point, ...groups: readonly (readonly Thing[])[]];

/**
 * How a menu builds itself up when it opens: its view plays the scene of this name. Buttons don't answer before the scene is
 * over, so what most players press should be there from the start.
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
