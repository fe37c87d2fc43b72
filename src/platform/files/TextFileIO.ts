import { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../Debug.ts";
import { AssetStore } from "./AssetStore.ts";
import { HTMLAssetsFilter } from "./HTMLAssetsFilter.ts";

/** Reads the packaged text files. */
export class TextFileIO {
  /** Whether the packaged file exists, fetched or not. Only known once the list of its bundle is here. */
  static exists(path: string): boolean {
    return AssetStore.exists(path);
  }

  /** Null when the file is missing or its bundle is still on its way. */
  static readText(path: string): string | null {
    if (HTMLAssetsFilter.skipLoad(path)) return null;
    Debug.log(`Loading...${path}`, LogTag.ENGINE);
    const text = AssetStore.getText(path);
    if (text === null) Debug.printRepeated("TextFileIO->readText", `No such text file: ${path}`);
    return text;
  }

  /**
   * Reads lines of "key;value". A line that begins with "//" is a comment, and so is the part of a value from
   * "//" on. Later lines replace earlier ones with the same key.
   */
  static readKeyValueFile(path: string): DictionaryKeyValue<string, string> {
    const entries = new DictionaryKeyValue<string, string>();
    const text = TextFileIO.readText(path) ?? "";
    for (const line of text.replaceAll("\r", "").trim().split("\n")) {
      if (line.startsWith("//")) continue;
      const [key, value] = line.replace(/;+$/, "").split(";");
      if (key !== undefined && value !== undefined) entries.put(key.trim(), withoutComment(value));
    }
    return entries;
  }
}

function withoutComment(value: string): string {
  const comment = value.indexOf("//");
  return (comment === -1 ? value : value.slice(0, comment)).trim();
}
