import * as army from "../army/army.ts";
import { journey } from "../journey.ts";
import { cameraNode, map, player, playerGun, raid, type Thing } from "../mapWorkshop.ts";

type Toy = (place: readonly [x: number, y: number]) => Thing;

const ROWS = [-400, -200, 0, 200, 400];

/** A flight of raids, one after the other, over lands in their order. */
function survival(
  path: string,
  lands: readonly ("sea" | "farm" | "canyon" | "snow")[],
  raids: readonly Toy[],
) {
  const land = journey(...lands);
  const start = land.height - 300;
  const plane = player([640, start, 10]);
  const gun = playerGun([640, start, 9], {
    parent: plane,
    animation: "playerBullet11",
    spawnInterval: 0.12,
    bulletSpeedRange: 22,
    bulletDamage: 10,
    offsetXNoOfBullets: 2,
    offsetXGap: 16,
  });
  return map(path, {
    width: 1280,
    height: land.height,
    levelType: "air",
    things: [
      cameraNode([640, land.height / 2], [-640, -land.height / 2, 640, land.height / 2], {
        view: [0, start - 420],
        ignoreLimits: true,
        isTrapPlayerX: true,
        isTrapPlayerY: true,
      }),
      land.things,
      plane,
      gun,
      raids.map((toy, number) =>
        raid([640, start - 500 - 700 * number, 8], {
          box: [-640, -60, 640, 60],
          waves: [{ intervalBetweenTwoObjects: "0.5", members: ROWS.map((x) => toy([x, -500])) }],
        }),
      ),
    ],
  });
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
