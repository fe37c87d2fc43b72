import { image } from "../workshop.ts";
import { farRoadway } from "./ground.ts";
import { dashes, sideLines, wear } from "./textures.ts";

const PAINT = "#fff6e0";

/** The road of races whose world has none of its own. */
export const plainRoad = image(
  "Images/roadTexture.png",
  farRoadway("#8d87a6", (brush) => {
    wear(brush);
    sideLines(brush, PAINT);
    dashes(brush, 0, 16, PAINT);
  }),
);
