import { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../Debug.ts";
import { AssetStore } from "./AssetStore.ts";
import { HTMLAssetsFilter } from "./HTMLAssetsFilter.ts";

/** Reads text files of the game. */
export class TextFileIO {
  /** True if the server has the file, loaded or not. This is known only once the list of its bundle has loaded. */
  static exists(path: string): boolean {
    return AssetStore.exists(path);
  }

  /** Returns the text, or null if the file is missing or its bundle is still loading. */
  static readText(path: string): string | null {
    if (HTMLAssetsFilter.skipLoad(path)) return null;
    Debug.log(`Loading...${path}`, LogTag.ENGINE);
    const text = AssetStore.getText(path);
    if (text === null) Debug.printRepeated("TextFileIO->readText", `No such text file: ${path}`);
    return text;
  }

  /**
   * Reads lines of "key;value". A line that begins with "//" is a comment, and so is the part of a value after "//". If
   * a key is there twice, the last line counts.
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
