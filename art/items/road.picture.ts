import { sprite } from "../paint/picture.ts";
import { oval } from "../paint/shapes.ts";
import { image } from "../workshop.ts";

/** The shadow of a coin on the road. The game draws it at two fifths of the coin's scale. */
export const shadow = image(
  "Images/Sprites/shadow.png",
  sprite({ width: 300, height: 76, finish: null, untrimmed: true }, (brush) => {
    brush.soft(oval(4, 0, 118, 22), "#3b2270", 0.4, 8);
    brush.soft(oval(0, 0, 92, 14), "#2b1458", 0.45, 5);
  }),
);
