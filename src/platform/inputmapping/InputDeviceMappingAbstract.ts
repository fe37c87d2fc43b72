import { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import { Storage } from "../files/Storage.ts";
import { TX4Action } from "./TX4Action.ts";

/** Saved for an action without a key. */
const NO_KEYS = "null";

/** The actions of keys or pad buttons. Several keys may trigger the same action. */
export abstract class InputDeviceMappingAbstract {
  readonly defaultBindings = new DictionaryKeyValue<number, TX4Action>();
  readonly bindings = new DictionaryKeyValue<number, TX4Action>();
  /** The texts that were last read or saved. */
  private readonly savedTexts = new Map<TX4Action, string>();

  /** `storedUnder` begins the names under which the player's own bindings are saved. */
  protected constructor(
    private readonly storedUnder: string,
    defaults: readonly (readonly [code: number, action: TX4Action])[],
  ) {
    for (const [code, action] of defaults) this.defaultBindings.put(code, action);
    this.loadDefaults();
  }

  loadDefaults(): void {
    this.defaultBindings.forEach((action, code) => {
      this.bindings.put(code, action);
    });
  }

  resetToDefaults(): void {
    this.bindings.clear();
    this.loadDefaults();
  }

  /** Returns the current bindings, which `setBindings` can restore. */
  copyBindings(): readonly (readonly [code: number, action: TX4Action])[] {
    return this.bindings.keys().flatMap((code) => {
      const action = this.bindings.get(code);
      return action ? [[code, action] as const] : [];
    });
  }

  setBindings(bindings: readonly (readonly [code: number, action: TX4Action])[]): void {
    this.bindings.clear();
    for (const [code, action] of bindings) this.bindings.put(code, action);
  }

  /** Writes only what has changed here, because the player may have bound other keys in another window. */
  save(): void {
    for (const action of TX4Action.values) {
      const text = this.describe(action);
      const key = this.storedUnder + action;
      if (text !== this.savedTexts.get(action) || Storage.get(key) === null) Storage.put(key, text);
      this.savedTexts.set(action, text);
    }
  }

  private describe(action: TX4Action): string {
    return this.codesOf(action).join(",") || NO_KEYS;
  }

  /** Loads the player's saved bindings. An action whose text can't be read keeps its current ones. */
  protected loadSaved(): void {
    for (const action of TX4Action.values) {
      const saved = Storage.get(this.storedUnder + action, "");
      const codes = saved === NO_KEYS ? [] : saved.split(",").map(Number);
      if (saved === "" || !codes.every(Number.isInteger)) continue;
      for (const code of this.codesOf(action)) this.bindings.remove(code);
      for (const code of codes) this.bindings.put(code, action);
    }
    for (const action of TX4Action.values) this.savedTexts.set(action, this.describe(action));
  }

  protected codesOf(action: TX4Action): number[] {
    return this.bindings.keys().filter((code) => this.bindings.get(code) === action);
  }
}
