import { image } from "../workshop.ts";

/** The game draws all its rectangles and lines with this white pixel, stretched and tinted. */
export const pixel = image("donotdelete/pixel.png", {
  width: 1,
  height: 1,
  untrimmed: true,
  paint(context) {
    context.fillStyle = "#ffffff";
    context.fillRect(-1, -1, 2, 2);
  },
});
