import type { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";

declare global {
  /** Pages that count what players do offer this function. */
  var gtag: ((command: "event", name: string, parameters: Record<string, string>) => void) | undefined;
}

/** Tells the host page what happens in the game. It can never stop the game. */
export class AnalyticsLogger {
  static logEvent(name: string, parameters: DictionaryKeyValue<string, unknown> | null): void {
    ExtensionAnalytics.logEvent(name.trim(), parameters);
  }
}

class ExtensionAnalytics {
  static logEvent(name: string, parameters: DictionaryKeyValue<string, unknown> | null): void {
    if (name === "") return;
    const texts: Record<string, string> = {};
    parameters?.forEach((value, key) => {
      texts[key] = String(value);
    });
    try {
      globalThis.gtag?.("event", name.startsWith("qm_") ? name : `${name}_qm`, texts);
    } catch {
      // What the page does with its own events is not the player's concern.
    }
  }
}
