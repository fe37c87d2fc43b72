import { journey } from "../journey.ts";
import { cameraNode, map, player, playerGun, raid, type Things } from "../mapWorkshop.ts";
import * as army from "./army.ts";

const land = journey("sea", "sea", "farm", "farm");
const start = land.height - 300;
const plane = player([640, start, 10]);
const { beetle, kettle, top, mouse, kite, alarm, cuckoo, urchin, worm, jack, drum, crab } = army;

/** So far up the screen from where the flight begins. */
const at = (distance: number, ...toys: readonly ((y: number) => Things)[]): Things =>
  toys.flatMap((make) => make(start - distance));

/** A parade of all toys, a few at a time, to see and to try how they behave. */
export const parade = map("maps/army/parade", {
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
    playerGun([640, start, 9], {
      parent: plane,
      animation: "playerBullet11",
      spawnInterval: 0.12,
      bulletSpeedRange: 22,
      bulletDamage: 10,
      offsetXNoOfBullets: 2,
      offsetXGap: 16,
    }),
    at(700, (y) => [300, 470, 640, 810, 980].map((x, i) => beetle([x, y - 50 * (i % 2), 8]))),
    at(1100, (y) => [top([420, y, 8]), urchin([900, y - 60, 8])]),
    at(1500, (y) => [kettle([640, y, 8]), mouse([200, y - 300, 8]), mouse([1080, y - 420, 8])]),
    at(2000, (y) => [jack([300, y, 5]), alarm([800, y, 8]), worm([500, y - 200, 8])]),
    at(2500, (y) => [cuckoo([900, y, 8]), drum([400, y, 5]), crab([1000, y - 300, 5])]),
    raid([640, start - 3000, 8], {
      box: [-640, -60, 640, 60],
      waves: [
        {
          intervalBetweenTwoObjects: "0.5",
          members: [-400, -200, 0, 200, 400].map((x) => kite([x, -500])),
        },
      ],
    }),
  ],
});
