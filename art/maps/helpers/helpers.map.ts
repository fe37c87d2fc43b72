/*
 * Sets out rides, barrels, a hover board and some toys in rows above the plane's starting point.
 * Nearly all heights are counted from `start`, so changing it moves the whole arrangement together
 * with the camera's first view. The gun and one beetle are tied to other things through `parent`.
 */
import { beetle, urchin } from "../army/army.ts";
import { stolenRide } from "../army/stolenRides.ts";
import { journey } from "../journey.ts";
import {
  barrel,
  cameraNode,
  hoverBoard,
  map,
  parachute,
  player,
  playerGun,
  vehicle,
} from "../mapWorkshop.ts";

const land = journey("sea", "sea", "farm");
/**
 * y shrinks in the direction of flight, so `start - 1600` is far ahead. Three tiles of 1080 make a
 * height of 3240, which puts the plane at 2940.
 */
const start = land.height - 300;
const plane = player([640, start, 10]);
/**
 * A beetle names this as its `parent` and has the same x and y, so move both together.
 */
const canopy = parachute([900, start - 350, 7]);

/** Everything that helps the player, close together. Open this map to see how it behaves. */
export const helpers = map("maps/helpers/helpers", {
  width: 1280,
  height: land.height,
  levelType: "air",
  things: [
    cameraNode([640, land.height / 2], [-640, -land.height / 2, 640, land.height / 2], {
      view: [0, start - 420 - land.height / 2],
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
    [560, 700, 840].map((x) => barrel([x, start - 560, 5])),
    canopy,
    hoverBoard([760, start - 160, 6]),
    vehicle([420, start - 420, 6], { ride: "helicopter" }),
    vehicle([240, start - 1000, 6], { ride: "corkTank" }),
    vehicle([460, start - 1000, 6], { ride: "snailTank" }),
    vehicle([820, start - 1000, 6], { ride: "turtleTank" }),
    vehicle([1040, start - 1000, 6], { ride: "eggWalker" }),
    vehicle([400, start - 1600, 6], { ride: "whale" }),
    vehicle([880, start - 1600, 6], { ride: "lanternFish" }),
    stolenRide("eggWalker", [640, start - 1350, 6], { velocityY: 0 }),
    beetle([900, start - 350, 8], { parent: canopy, velocityY: 0 }),
    [300, 470, 810, 980].map((x) => beetle([x, start - 700, 8])),
    [200, 640, 1080].map((x) => urchin([x, start - 1180, 8])),
  ],
});
