import { DictionaryKeyValue } from "./DictionaryKeyValue.ts";

/** Lists its keys in the order of their coming, whatever their kind. */
export class LinkedDictionaryKeyValue<K, V> extends DictionaryKeyValue<K, V> {
  protected override comesFirst(): boolean {
    return true;
  }
}
