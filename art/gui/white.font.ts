import { font } from "../workshop.ts";
import { coinSign } from "./coinSign.ts";
import { outlined } from "./outlined.ts";

/** Dialogs, credits and all other plain texts. */
export const whiteFont = font("fonts/whiteFont/fonts", {
  ...outlined(26),
  signs: { "|": coinSign(30), "`": coinSign(30) },
});
