import * as army from "../army/army.ts";
import { course } from "../army/course.ts";
import type { LandName } from "../journey.ts";
import { map, raid, type Thing } from "../mapWorkshop.ts";

type Toy = (place: readonly [x: number, y: number]) => Thing;

const ROWS = [-400, -200, 0, 200, 400];

/** A flight of raids, one after the other, over lands in their order. */
function survival(path: string, lands: readonly LandName[], raids: readonly Toy[]) {
  const { map: size, frame, at } = course(...lands);
  const toys = raids.map((toy, number) =>
    at(
      500 + 700 * number,
      raid([640, 0, 8], {
        box: [-640, -60, 640, 60],
        waves: [{ intervalBetweenTwoObjects: "0.5", members: ROWS.map((x) => toy([x, -500])) }],
      }),
    ),
  );
  return map(path, { ...size, things: [frame, toys] });
}

const { beetle, kite, top, kettle, alarm, urchin, cuckoo } = army;

const storm = [
  ["sea", "sea", "farm", "farm"],
  [beetle, kite, top, kettle],
] as const;
const rescue = [
  ["farm", "farm", "canyon", "canyon"],
  [beetle, urchin, top, alarm],
] as const;

/** Browsers that don't tell how much memory there is get the "1GB" maps. */
export const modes = [
  survival("maps/survival/mercenary/mercenary", ...storm),
  survival("maps/survival/mercenary_1GB/mercenary", ...storm),
  survival("maps/survival/saviour/saviour", ...rescue),
  survival("maps/survival/saviour_1GB/saviour", ...rescue),
  survival(
    "maps/survival/timeTrial/timeTrial",
    ["canyon", "canyon", "snow", "snow"],
    [kite, beetle, kite, top],
  ),
  survival(
    "maps/survival/bossRush/bossRush",
    ["snow", "snow", "sea", "sea"],
    [alarm, cuckoo, kettle, urchin],
  ),
].flat();

/** Side missions are flown over one of these, by beginners and by those who have come further. */
const SKINS = {
  "1-1_skin": ["sea", "sea", "farm"],
  "3-1_skin": ["farm", "farm", "canyon"],
  "4-1_skin": ["canyon", "canyon", "snow"],
  "4-2_skin": ["snow", "snow", "sea"],
  "5-1_skin": ["sea", "farm", "canyon"],
} as const;

export const sideMissions = Object.entries(SKINS).flatMap(([name, lands]) => [
  survival(`maps/survival/${name}/${name}_basic`, lands, [beetle, kite, top]),
  survival(`maps/survival/${name}/${name}_cyborg`, lands, [kite, urchin, alarm]),
]);

export const bossAreas = survival(
  "maps/survival/bossAreas/bossAreas",
  ["snow", "snow", "sea"],
  [alarm, cuckoo, kettle],
);
