import { DictionaryKeyValue } from "./DictionaryKeyValue.ts";

/** Keeps all keys in the order in which they were added, whatever their kind. */
export class LinkedDictionaryKeyValue<K, V> extends DictionaryKeyValue<K, V> {
  protected override comesFirst(): boolean {
    return true;
  }
}
