/*
 * Checks the bytes of a data file in steps that build on each other: the encoding, then the JSON
 * syntax or, for tables under Configs, the single lines. Each problem goes to `mistake`, and files
 * with other endings are passed over.
 */
import { mistake } from "../mistake.ts";

/** Checks a table with lines of "key;value", as the game reads them. */
function checkTable(text: string): void {
  const keys = new Set<string>();
  text.split("\n").forEach((line, index) => {
    if (line.startsWith("//") || line.trim() === "") return;
    const [key = "", value = ""] = line.split(";").map((field) => field.trim());
    const place = `Line ${index + 1} ("${line.trim()}")`;
    // A line like " // note" gets past the test for comments above, which looks at the untrimmed
    // line.
    if (key.startsWith("//"))
      mistake(`${place} isn't a comment, because that must start with "//", without a space before it.`);
    if (value === "") mistake(`${place} has no value: write "key;value".`);
    if (keys.has(key)) mistake(`${place} gives "${key}" a second value.`);
    keys.add(key);
  });
}

/** Finds anything that would make the game misread a data file. */
export function checkData(path: string, bytes: Uint8Array): void {
  if (!/\.(json|csv|txt|map)$/.test(path)) return;
  // Looked for in the bytes, because TextDecoder drops this mark by default and the text wouldn't
  // show it.
  if (bytes[0] === 0xef && bytes[1] === 0xbb)
    mistake("It begins with a byte-order mark: save it as plain UTF-8.");
  let text = "";
  try {
    // Without `fatal`, invalid bytes would silently become replacement characters.
    text = new TextDecoder("utf-8", { fatal: true }).decode(bytes);
  } catch {
    mistake("It isn't UTF-8: save it with that encoding.");
  }
  if (path.endsWith(".json")) {
    try {
      JSON.parse(text);
    } catch (error) {
      mistake(`It isn't JSON: ${error instanceof Error ? error.message : error}.`);
    }
  }
  if (path.startsWith("Configs/") && path.endsWith(".csv")) checkTable(text);
}
