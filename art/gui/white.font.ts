import { coinSign } from "./coinSign.ts";
import { fineFont } from "./fineFont.ts";
import { goldSign } from "./goldSign.ts";
import { outlined } from "./outlined.ts";

const CAPITALS = 26;

/** The font of dialogs, credits and all other plain texts. */
export const whiteFont = fineFont("fonts/whiteFont/fonts", 2, {
  ...outlined(CAPITALS),
  signs: { "|": goldSign(CAPITALS), "`": coinSign(30) },
});
