export const locales = [
  "english",
  "portuguese",
  "spanish",
  "french",
  "germany",
  "italy",
  "indonesian",
  "russian",
  "viatnam",
] as const;
export type Locale = (typeof locales)[number];

/** Turns the game's English texts into those of the chosen language. */
export class LocalizationManager {
  static currentLocale: Locale = "english";

  static init(_locale: Locale): void {}
  static setLocale(_locale: Locale): void {}
  static loadLocale(_locale: Locale): void {}
  static translate(text: string): string {
    return text;
  }
  static translateWithNumbers(text: string): string {
    return text;
  }
}
