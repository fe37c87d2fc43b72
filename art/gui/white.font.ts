import { coinSign } from "./coinSign.ts";
import { fineFont } from "./fineFont.ts";
import { outlined } from "./outlined.ts";

/** Dialogs, credits and all other plain texts. */
export const whiteFont = fineFont("fonts/whiteFont/fonts", 2, {
  ...outlined(26),
  signs: { "|": coinSign(30), "`": coinSign(30) },
});
