import { Storage } from "../platform/files/Storage.ts";
import { TextFileIO } from "../platform/files/TextFileIO.ts";
import { registerStatics } from "../platform/StaticLifecycle.ts";

/** The languages under the names by which they are stored, each with its file. */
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

/** A language's own name reads the same in every language. */
const languageNames = ["ENGLISH", "PORTUGUÊS", "ESPAÑOL", "РУССКИЙ", "FRANÇAIS", "DEUTSCHE"];

/** Stands in a translation where a number belongs. */
const MARK = "TEMP";
const WORDS = /\p{L}+/gu;

/** Turns the game's English texts into those of the chosen language. */
export class LocalizationManager {
  static currentLocale: Locale = "english";
  /** English text -> translation. */
  private static table = new Map<string, string>();
  /** Texts of the language read last that are already translated: they come back as they are. */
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

  /** Looks the text up with "temp" in place of its numbers, and puts them back in their order. */
  static translateWithNumbers(text: string): string {
    const numbers = text.match(/[0-9]+/g);
    const template = text.replace(/[0-9]+/g, MARK).toLowerCase();
    const translation = numbers && LocalizationManager.table.get(template);
    if (!translation) return text;
    // Some words begin like a mark, such as the French for time; but "30s" leaves one with a letter beside it too.
    const loneMarks = translation.match(WORDS)?.filter((word) => word === MARK) ?? [];
    const standAlone = loneMarks.length >= numbers.length;
    let next = 0;
    return translation.replace(standAlone ? WORDS : /TEMP/g, (word) =>
      word === MARK ? (numbers[next++] ?? word) : word,
    );
  }
}

/** Lines of "English text;translation"; other lines don't count. */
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
