import { listNames } from "../mistake.ts";

const DIGITS = "0123456789";
const WORDS = `ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz${DIGITS}.,:!?'+-/`;
const ANY_TEXT = `${WORDS};"()%&*#$=<>`;
const GOLD = "|";

/**
 * The letters that each font needs. Fonts for prices need the coin; a font for only one kind of text leaves out the
 * rest, which makes it smaller.
 */
const NEEDS: Readonly<Record<string, string>> = {
  "fonts/whiteFont/fonts": ANY_TEXT + GOLD,
  "fonts/Wimbrel/whiteFont/fonts": ANY_TEXT + GOLD,
  "fonts/2/fonts": ANY_TEXT + GOLD,
  "fonts/greenFont/fonts": ANY_TEXT + GOLD,
  "fonts/yellowFont/fonts": ANY_TEXT + GOLD,
  "fonts/blueFont/fonts": ANY_TEXT + GOLD,
  "fonts/Wimbrel/hudFont/fonts": WORDS,
  "fonts/Wimbrel/winningFont/fonts": `You:${DIGITS}`,
  "fonts/Wimbrel/seriesFont/fonts": `Series${DIGITS}`,
  "fonts/levelSelect/fonts": `Level${DIGITS}`,
  "fonts/characterSelect/fonts": DIGITS + GOLD,
  "fonts/saveMe/fonts": `${DIGITS}KM`,
  "Images/GUI/SkinSelect/Boosters/boosterFont/fonts": `XFREEMPTYs+-.\`∞${DIGITS}`,
};

/** Finds letters that a font lacks. The game would leave a gap for them without a message. */
export function checkFont(path: string, list: string): string[] {
  const needed = new Set(NEEDS[path.replace(/\.sprites$/, "")] ?? ANY_TEXT);
  const missing = [...needed].filter((letter) => !list.includes(`<spr name="${letter}" x=`));
  return missing.length > 0 ? [`The font lacks ${listNames(missing)}.`] : [];
}
