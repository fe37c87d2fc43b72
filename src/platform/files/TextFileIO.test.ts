/*
 * Checks how texts put straight into AssetStore are split into entries and lines.
 */
import { expect, test } from "vitest";
import { AssetStore } from "./AssetStore.ts";
import { StringFileReader } from "./StringFileReader.ts";
import { TextFileIO } from "./TextFileIO.ts";

test("key;value files: comments, blanks and lines without a value", () => {
  // `d;` has no value, `e` keeps only 5, and `;7` gets an empty key. The indented `//f` is no
  // comment, and the second `a` keeps the first one's position.
  AssetStore.put("Configs/a.csv", "a;1\r\n//b;2\n c ; 3 // note\nd;\ne;5;6\n;7\n  //f;8\na;9");
  const entries = TextFileIO.readKeyValueFile("Configs/a.csv");
  expect(entries.toString()).toBe("{a=9, c=3, e=5, =7, //f=8}");
});

test.each([
  ["", []],
  ["a", ["a\n"]],
  ["a\n\r\nb\rc\n", ["a\n", "\n", "b\n", "c\n"]],
])("lines of %j", (text, lines) => {
  AssetStore.put("Configs/lines.csv", text);
  const reader = new StringFileReader("Configs/lines.csv");
  const read: string[] = [];
  for (let line = reader.readLine(); line !== null; line = reader.readLine()) read.push(line);
  expect(read).toEqual(lines);
});
