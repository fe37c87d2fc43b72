import { fineFont } from "../../gui/fineFont.ts";
import { outlined } from "../../gui/outlined.ts";

/** The font of the story at the beginning. Its lines are as wide as the screen. */
export const prologueFont = fineFont("fonts/prologueFont/font", 2, outlined(22));
