import { seaTile } from "../../flight/lands/lands.picture.ts";
import { figure as beetleFigure } from "../../flight/toys/beetle.skeleton.ts";
import { cloud } from "../../paint/clouds.ts";
import { sprite } from "../../paint/picture.ts";
import { cameraNode, enemy, figure, image, map, player, surface, texture } from "../mapWorkshop.ts";

const sea = texture("sea", seaTile);
const beetle = figure("beetle", beetleFigure);
const cumulus = texture(
  "cloud",
  sprite({ width: 420, height: 200, finish: null }, (brush) => cloud(brush, 0, 70, 380)),
);

export const prologue = map("maps/episode1/prologue/prologue", {
  width: 1280,
  height: 4320,
  levelType: "air",
  things: [
    cameraNode([640, 2160], [-640, -2160, 640, 2160], { view: [0, 1800], ignoreLimits: true }),
    [0, 1, 2, 3].map((row) => surface(sea, [0, row * 1080, -5], [0, 0, 1280, 1080])),
    [3900, 3300, 2500, 1400].map((y, i) => image(cumulus, [i % 2 ? 160 : 1120, y, 200])),
    player([640, 4000, 10]),
    [300, 640, 980].map((x) => enemy(beetle, [x, 3200, 8])),
  ],
});
