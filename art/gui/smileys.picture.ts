import { sprite } from "../paint/picture.ts";
import { curve, oval } from "../paint/shapes.ts";
import { image } from "../workshop.ts";

const INK = "#3a2340";

/** `bend` is how far the middle of the mouth hangs below its corners. */
const smiley = (colour: string, bend: number) =>
  sprite({ width: 20, height: 20, untrimmed: true, finish: null }, (brush) => {
    brush.form(oval(0, 0, 9), { fill: colour, depth: 2 });
    for (const x of [-3, 3]) brush.soft(oval(x, -2.5, 1.5), INK);
    const y = 4 - bend / 2;
    const mouth = [
      [-4.5, y],
      [0, y + bend],
      [4.5, y],
    ] as const;
    brush.line(curve(mouth, false), INK, 1.8);
  });

/** Mark good and bad values in the developers' list of performance figures. */
export const smileys = [
  image("donotdelete/happy.png", smiley("#8ee04a", 3)),
  image("donotdelete/sad.png", smiley("#ff7a52", -3)),
];
