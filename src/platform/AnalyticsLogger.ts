import type { DictionaryKeyValue } from "./DictionaryKeyValue.ts";

/** Tells the host page what happened in the game. It can never stop the game. */
export class AnalyticsLogger {
  static logEvent(_name: string, _parameters: DictionaryKeyValue<string, unknown> | null): void {}
}
