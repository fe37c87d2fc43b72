import { figure as beetleFigure } from "../../flight/toys/beetle.skeleton.ts";
import { cloud } from "../../paint/clouds.ts";
import { sprite } from "../../paint/picture.ts";
import { journey } from "../journey.ts";
import {
  cameraNode,
  enemy,
  figure,
  image,
  map,
  player,
  playerGun,
  tell,
  texture,
  trigger,
} from "../mapWorkshop.ts";

const land = journey("sea", "sea", "sea", "farm");
const beetle = figure("beetle", beetleFigure);
const cumulus = texture(
  "cloud",
  sprite({ width: 420, height: 200, finish: null }, (brush) => cloud(brush, 0, 70, 380)),
);

const plane = player([640, 4000, 10]);

export const prologue = map("maps/episode1/prologue/prologue", {
  width: 1280,
  height: land.height,
  levelType: "air",
  things: [
    cameraNode([640, 2160], [-640, -2160, 640, 2160], { view: [0, 1800], ignoreLimits: true }),
    land.things,
    [3900, 3300, 2500, 1400].map((y, i) => image(cumulus, [i % 2 ? 160 : 1120, y, 200])),
    plane,
    playerGun([640, 3940, 9], {
      parent: plane,
      spawnInterval: 0.14,
      bulletSpeedRange: 22,
      bulletDamage: 10,
      animation: "playerBullet5",
    }),
    trigger([640, 700], [-640, -80, 640, 0], [tell(plane, "levelClear", 1)]),
    [300, 640, 980].map((x) => enemy(beetle, [x, 3200, 8], { HP: 20, velocityY: 1.5, acidicBodyDamage: 1 })),
  ],
});
