import { cloud } from "../../paint/clouds.ts";
import { sprite } from "../../paint/picture.ts";
import { box, oval } from "../../paint/shapes.ts";
import { cameraNode, enemy, figure, image, map, panel, player, texture, tile } from "../mapWorkshop.ts";

const sea = tile(
  "sea",
  sprite({ width: 256, height: 256, finish: null, untrimmed: true }, (brush) => {
    brush.soft(box(-128, -128, 256, 256, 0), "#2f9fc4");
    for (const [x, y] of [
      [-70, -60],
      [40, -20],
      [-30, 50],
      [80, 90],
    ] as const)
      brush.soft(oval(x, y, 24, 2), "#c8f4f8", 0.5);
  }),
);

const cumulus = texture(
  "cloud",
  sprite({ width: 420, height: 200, finish: null }, (brush) => cloud(brush, 0, 70, 380)),
);

const balloon = figure("balloon", {
  slots: [
    {
      name: "body",
      bone: "root",
      picture: sprite({ width: 120, height: 120 }, (brush) =>
        brush.form(oval(0, 0, 44, 50), { fill: "#f5402f", depth: 12 }),
      ),
    },
    { name: "boundingbox", bone: "root", box: [-40, -46, 40, 46] },
  ],
  animations: {
    default: {
      loop: true,
      length: 1,
      bones: {
        root: {
          move: [
            [0, 0, 0],
            [0.5, 0, -4],
          ],
        },
      },
    },
    die: { length: 0.1 },
  },
});

export const prologue = map("maps/episode1/prologue/prologue", {
  width: 1280,
  height: 4320,
  levelType: "air",
  things: [
    cameraNode([640, 2160], [-640, -2160, 640, 2160], { view: [0, 1800], ignoreLimits: true }),
    panel(sea, [640, 2160, -5], [-640, -2160, 640, 2160]),
    [3900, 3300, 2500, 1400].map((y, i) => image(cumulus, [i % 2 ? 160 : 1120, y, 200])),
    player([640, 4000, 10]),
    [300, 640, 980].map((x) => enemy(balloon, [x, 3200, 8])),
  ],
});
