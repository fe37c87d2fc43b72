import { Storage } from "../platform/files/Storage.ts";
import { TextFileIO } from "../platform/files/TextFileIO.ts";
import { registerStatics } from "../platform/StaticLifecycle.ts";

/** The languages, by the names under which they are saved, and the file of each. */
const localeFiles = {
  english: null,
  portuguese: "Portuguese",
  spanish: "Spanish",
  french: "France",
  germany: "Germany",
  italy: "Italy",
  indonesian: "Indonesian",
  russian: "Russian",
  viatnam: "Vietnamese",
} as const;

type Locale = keyof typeof localeFiles;

/** The names of languages aren't translated. */
const languageNames = ["ENGLISH", "PORTUGUÊS", "ESPAÑOL", "РУССКИЙ", "FRANÇAIS", "DEUTSCHE"];

/** Marks the place of a number in a translation. */
const MARK = "TEMP";
const WORDS = /\p{L}+/gu;

/** Translates the game's English texts into the chosen language. */
export class LocalizationManager {
  static currentLocale: Locale = "english";
  /** From English texts to their translations. */
  private static table = new Map<string, string>();
  /** The translations of the current language. Such a text is already translated and returned as it is. */
  private static translations = new Set<string>();
  private static readonly tableCache = new Map<Locale, Map<string, string>>();

  static init(locale: Locale): void {
    LocalizationManager.table = new Map();
    LocalizationManager.translations = new Set();
    LocalizationManager.tableCache.clear();
    LocalizationManager.setLocale(locale);
  }

  static setLocale(locale: Locale): void {
    if (locale === LocalizationManager.currentLocale) return;
    LocalizationManager.loadLocale(locale);
    Storage.put("setLocale", locale);
    LocalizationManager.currentLocale = locale;
  }

  static loadLocale(locale: Locale): void {
    const file = localeFiles[locale];
    if (!file) return;
    let table = LocalizationManager.tableCache.get(locale);
    if (!table) {
      table = readTable(`locale/${file}.csv`);
      LocalizationManager.tableCache.set(locale, table);
      LocalizationManager.translations = new Set(table.values());
    }
    LocalizationManager.table = table;
  }

  static translate(text: string): string {
    if (LocalizationManager.currentLocale === "english" || LocalizationManager.translations.has(text))
      return text;
    return LocalizationManager.table.get(text) ?? LocalizationManager.translateWithNumbers(text);
  }

  /** Looks up the text with "temp" in place of its numbers, then puts the numbers back in order. */
  static translateWithNumbers(text: string): string {
    const numbers = text.match(/[0-9]+/g);
    const template = text.replace(/[0-9]+/g, MARK).toLowerCase();
    const translation = numbers && LocalizationManager.table.get(template);
    if (!translation) return text;
    // Some words contain the mark, such as the French word for time, so prefer marks that are whole words. In "30s",
    // however, the mark has a letter next to it.
    const loneMarks = translation.match(WORDS)?.filter((word) => word === MARK) ?? [];
    const standAlone = loneMarks.length >= numbers.length;
    let next = 0;
    return translation.replace(standAlone ? WORDS : /TEMP/g, (word) =>
      word === MARK ? (numbers[next++] ?? word) : word,
    );
  }
}

/** Reads lines of "English text;translation" and ignores all others. */
function readTable(path: string): Map<string, string> {
  const table = new Map<string, string>();
  for (const line of (TextFileIO.readText(path) ?? "").split("\n")) {
    const [english, translation, ...more] = line.trim().replace(/;+$/, "").split(";");
    if (english === undefined || translation === undefined || more.length > 0) continue;
    table.set(english.trim(), translation.trim().toUpperCase());
  }
  for (const name of languageNames) table.set(name, name);
  return table;
}

registerStatics({
  name: "LocalizationManager",
  phase: "start",
  place: 5,
  _initStatic: () => {
    LocalizationManager.currentLocale = "english";
  },
});
