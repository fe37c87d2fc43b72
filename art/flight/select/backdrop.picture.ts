import { Brush } from "../../paint/Brush.ts";
import { sprite } from "../../paint/picture.ts";
import { sunburst } from "../../paint/scenery.ts";
import { box } from "../../paint/shapes.ts";
import { image } from "../../workshop.ts";
import { paintLand, TILE } from "../lands/Land.ts";
import { cloudShade, overcast } from "../lands/overhead.ts";
import { sea } from "../lands/sea.ts";

/** How far down in the tile of land the picture begins. There the road swings round the beach. */
const WAY = 270;

/** The land below the chosen plane. It is bright around the plane, and dark behind the rows of planes and boosters. */
export const backdrop = image(
  "Images/GUI/LevelClearScreen/SCREEN.png",
  sprite({ width: 1280, height: 720, anchor: [0, 0], finish: null }, (brush) => {
    const land = new Brush(TILE.width, TILE.height, 1);
    paintLand(land, sea);
    brush.stamp(land, 0, -WAY);
    brush.soft(box(0, 0, 1280, 720, 0), {
      radial: [640, 180, 150, 640, 180, 800],
      stops: ["rgba(255,255,255,.3)", "rgba(90,70,200,.28)", "rgba(43,20,110,.9)"],
    });
    sunburst(brush, 640, 180, 640, { count: 18, strength: 0.3 });
    cloudShade(brush, 700, 320, 420, 6, 0.2);
    overcast(brush, 400, 280, 250, 3, 0.95);
    overcast(brush, 888, 110, 220, 8, 0.95);
    overcast(brush, 800, 312, 200, 12, 0.95);
  }),
);
