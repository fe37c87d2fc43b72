import { rankBadge } from "../../gui/badges.ts";
import { well } from "../../gui/boards.ts";
import { downwards } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { rimmed, UI } from "../../paint/panels.ts";
import { plaque } from "../../paint/shapes.ts";
import { guiPicture } from "../guiPictures.ts";

const [WIDTH, HEIGHT] = [440, 106];
const BAR = { width: 234, height: 18 } as const;

/** Places of the texts, seen from the middle of the plate. */
export const PLACES = { rank: -172, words: -116, bar: 2, next: 174, line: 30 } as const;

/** The plate behind the pilot's rank and experience. The game writes all texts. */
export const pilotPlate = guiPicture("pilotPlate", WIDTH, HEIGHT, (brush) => {
  const shape = plaque(0, 0, WIDTH, HEIGHT, 34);
  brush.moved(0, 7, () => brush.soft(shape, "#1b0b45", 0.5, 6));
  rimmed(brush, shape, 4, UI.cream);
  brush.soft(shape, downwards(shape, "#5a45b8", "#2b1a6e"));
  rankBadge(brush, PLACES.rank, 4, "", 0.92);
});

/** The place for the gift that comes with the next rank. */
export const nextPlace = guiPicture("nextPlace", 84, 84, (brush) => well(brush, plaque(0, 0, 84, 84, 22)));

const strip = (name: string, colours: readonly string[], rim = 0) =>
  guiPicture(
    name,
    BAR.width,
    BAR.height,
    (brush) => {
      const shape = plaque(0, 0, BAR.width, BAR.height, BAR.height / 2);
      if (rim) brush.line(shape, INK, rim);
      if (colours.length > 0) brush.soft(shape, downwards(shape, ...colours));
    },
    3,
  );

/** The bar that shows the experience since the last rank. */
export const experienceBar = [
  strip("experienceFrame", [], 2.4),
  strip("experienceEmpty", ["#1c0f52", "#33217e"], 5),
  strip("experienceFull", ["#9ff0ff", "#3aa8ff", "#2b7cf5"]),
] as const;
