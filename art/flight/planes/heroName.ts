import { type Brush, downwards } from "../../paint/Brush.ts";
import { type WordLook, word } from "../../paint/letters.ts";
import { plaque } from "../../paint/shapes.ts";

/** The hero's name in the texts of the story. */
export const HERO = "MAX";

/** The look of letters that are painted on red. */
export const PAINTED: WordLook = {
  from: "middle",
  lean: 0,
  ink: 0.16,
  drop: 0.03,
  outline: "#7a1830",
  shadow: false,
};

/** The hero's name in brass, 190 units wide, with its middle at (0, 0). */
export function namePlate(brush: Brush): void {
  const plate = plaque(0, 0, 190, 76, 18);
  brush.form(plate, { fill: downwards(plate, "#fff3a0", "#ffc21f", "#f08a1c"), base: "#ffc21f", depth: 10 });
  word(brush, HERO, 0, 0, 64, PAINTED);
}
