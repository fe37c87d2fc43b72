import { beetle, urchin } from "../army/army.ts";
import { journey } from "../journey.ts";
import { cameraNode, map, player, playerGun } from "../mapWorkshop.ts";

const land = journey("sea", "sea", "farm");
const start = land.height - 300;
const plane = player([640, start, 10]);

/** Everything that helps the player, close together: to see it and to try how it behaves. */
export const helpers = map("maps/helpers/helpers", {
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
      spawnInterval: 0.2,
      bulletSpeedRange: 22,
      bulletDamage: 5,
    }),
    [300, 470, 810, 980].map((x) => beetle([x, start - 700, 8])),
    [200, 640, 1080].map((x) => urchin([x, start - 1300, 8])),
  ],
});
