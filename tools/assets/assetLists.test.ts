/*
 * Gives made-up input to makeLists, checkIds and checkData and compares the text or the error that
 * comes back, so no built files are needed. A line of a list holds kind, path, server name, size,
 * type and a flag with colons between them, which is why the tests can split it there.
 */
import { expect, test } from "vitest";
import { PlatformService } from "../../src/platform/page/PlatformService.ts";
import { makeLists } from "./assetLists.ts";
import { checkData } from "./checks/checkData.ts";
import { checkIds, idOf } from "./skeleton/checkSkeleton.ts";

test("each file is in the list of its bundle or folder, and each sound in the first list", () => {
  const lists = makeLists(
    [
      "Images/Sprites/shadow.png",
      "Images/new/a/picture.png",
      "Images/close.png",
      "donotdelete/a.csv",
      "audio/gui/click.ogg",
    ].map((path) => ({
      path,
      server: `${path}!`,
      size: 5,
      ...(path.endsWith("png") && { width: 8, height: 4 }),
    })),
  );
  // Images/new/a is the one folder here without a bundle, so the first list names it. The sound
  // ends in 0, unlike the other lines.
  expect(lists.get("assets.txt")?.split("\n")).toEqual([
    "d:Images/new/a:Images/new/a:0:application/unknown:1",
    "a:audio/gui/click.ogg:audio/gui/click.ogg!:5:audio/mpeg:0",
    "t:donotdelete/a.csv:donotdelete/a.csv!:5:application/unknown:1",
  ]);
  const pictures = ["race", "menus", "Images_new_a"].map((name) => lists.get(`${name}.txt`)?.split("\n")[1]);
  expect(pictures).toEqual([
    "i:Images/Sprites/shadow.png:Images/Sprites/shadow.png!:5:image/webp;8x4:1",
    "i:Images/close.png:Images/close.png!:5:image/webp;8x4:1",
    "i:Images/new/a/picture.png:Images/new/a/picture.png!:5:image/webp;8x4:1",
  ]);
});

test("files with the same content are fetched once", () => {
  // Equal content is recognised by the 32 hex digits before the extension. a and b share theirs,
  // so both get the name of a, while c keeps its own.
  const server = (path: string, hash: string) => `${path}-${hash.repeat(32)}.png`;
  const files = [
    { path: "fonts/2/a.png", server: server("a", "0"), size: 5 },
    { path: "fonts/2/b.png", server: server("b", "0"), size: 5 },
    { path: "fonts/2/c.png", server: server("c", "1"), size: 5 },
  ];
  const lines = makeLists(files).get("menus.txt")?.split("\n").slice(1) ?? [];
  expect(lines.map((line) => line.split(":")[2])).toEqual([0, 0, 2].map((at) => files[at]?.server));
});

test("names get the same numbers as in the game", () => {
  for (const name of ["", "idle", "straight_leftHardToLeftExtreme", "powerupShuffle_redSpikeBomb_idle"])
    expect(idOf(name)).toBe(PlatformService.getAnimID(name));
  // Two different names with one number must be refused. In a hash with the factor 31, for
  // example, both give 2112: 65 * 31 + 97 and 66 * 31 + 66.
  expect(() => checkIds(["idle", "Aa", "BB"])).toThrow('"Aa" and "BB"');
});

test.each([
  ["Configs/a.csv", "a;1\n // note;2", 'Line 2 ("// note;2") isn\'t a comment'],
  ["Configs/a.csv", "a;1\nb;", "has no value"],
  ["Configs/a.csv", "a;1\na;2", 'gives "a" a second value'],
  ["a.json", "{", "It isn't JSON"],
  ["a.json", "\ufeff{}", "byte-order mark"],
])("a fault in data is reported: %s %j", (path, text, sentence) => {
  expect(() => checkData(path, new TextEncoder().encode(text))).toThrow(sentence);
});
