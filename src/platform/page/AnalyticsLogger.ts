import type { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";

declare global {
  /** The host page defines this function if it records what players do. */
  var gtag: ((command: "event", name: string, parameters: Record<string, string>) => void) | undefined;
}

/** Reports events of the game to the host page. A failure there never stops the game. */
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
      // The page has failed to record the event, which doesn't matter to the player.
    }
  }
}
