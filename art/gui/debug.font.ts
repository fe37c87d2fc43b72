import { TYPEFACE } from "../paint/letters.ts";
import { font } from "../workshop.ts";
import { CHARACTERS } from "./outlined.ts";

/** The font of the developers' tools. It is plain, so that a tint shows as it is. */
export const debugFont = font("donotdelete/font", {
  typeface: TYPEFACE,
  capitals: 20,
  characters: CHARACTERS,
});
