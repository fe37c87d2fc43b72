import { figure as beetleFigure } from "../../flight/toys/beetle.skeleton.ts";
import { cloud } from "../../paint/clouds.ts";
import { sprite } from "../../paint/picture.ts";
import { journey } from "../journey.ts";
import { cameraNode, enemy, figure, image, map, player, texture } from "../mapWorkshop.ts";

const land = journey("sea", "sea", "sea", "farm");
const beetle = figure("beetle", beetleFigure);
const cumulus = texture(
  "cloud",
  sprite({ width: 420, height: 200, finish: null }, (brush) => cloud(brush, 0, 70, 380)),
);

export const prologue = map("maps/episode1/prologue/prologue", {
  width: 1280,
  height: land.height,
  levelType: "air",
  things: [
    cameraNode([640, 2160], [-640, -2160, 640, 2160], { view: [0, 1800], ignoreLimits: true }),
    land.things,
    [3900, 3300, 2500, 1400].map((y, i) => image(cumulus, [i % 2 ? 160 : 1120, y, 200])),
    player([640, 4000, 10]),
    [300, 640, 980].map((x) => enemy(beetle, [x, 3200, 8], { HP: 20, velocityY: 1.5, acidicBodyDamage: 1 })),
  ],
});
