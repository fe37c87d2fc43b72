import { fineFont } from "../../gui/fineFont.ts";
import { outlined } from "../../gui/outlined.ts";

/** How it all began, in lines as wide as the screen. */
export const prologueFont = fineFont("fonts/prologueFont/font", 2, outlined(22));
