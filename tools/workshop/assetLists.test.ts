/*
 * Checks the asset lists made from a few made-up files, and what the checks for names and data
 * refuse. The lists are read from the map that makeLists returns, so no list is written to disk.
 * Expected lines are spelled out in full, so a changed field or order fails here.
 */
import { expect, test } from "vitest";
import { BUNDLE_FOLDERS } from "../../src/platform/files/bundleFolders.ts";
import { PlatformService } from "../../src/platform/page/PlatformService.ts";
import { makeLists } from "./assetLists.ts";
import { checkData } from "./checkData.ts";
import { checkIds, idOf } from "./checkSkeleton.ts";

test("each file comes at the start, with its bundle or with the menus; sound with none", () => {
  const lists = makeLists(
    ["Images/decoImages/palm.png", "Images/coin.png", "Configs/a.csv", "audio/gui/click.ogg"].map((path) => ({
      path,
      server: `${path}!`,
      size: 5,
    })),
  );
  // Folders come before files, and both are sorted by character code, so capitals precede "audio".
  // Among the files, the last field is 1 just for the one that this list fetches.
  expect(lists.get("assets.txt")?.split("\n")).toEqual([
    "d:Configs:Configs:0:application/unknown:1",
    "d:Images:Images:0:application/unknown:1",
    "d:Images/decoImages:Images/decoImages:0:application/unknown:1",
    "d:audio:audio:0:application/unknown:1",
    "d:audio/gui:audio/gui:0:application/unknown:1",
    "t:Configs/a.csv:Configs/a.csv!:5:application/unknown:1",
    "i:Images/coin.png:Images/coin.png!:5:image/png:0",
    "i:Images/decoImages/palm.png:Images/decoImages/palm.png!:5:image/png:0",
    "a:audio/gui/click.ogg:audio/gui/click.ogg!:5:audio/mpeg:0",
  ]);
  expect(lists.get("Images_decoImages.txt")?.split("\n")).toEqual([
    "d:Images/decoImages:Images/decoImages:0:application/unknown:1",
    "i:Images/decoImages/palm.png:Images/decoImages/palm.png!:5:image/png:1",
  ]);
  expect(lists.get("menus.txt")).toBe("i:Images/coin.png:Images/coin.png!:5:image/png:1");
  expect(lists.get("audio_gui.txt")).toBe("d:audio/gui:audio/gui:0:application/unknown:1");
  // The two besides the bundles are "assets.txt" and the menus' list. A bundle without files still
  // gets its list.
  expect(lists.size).toBe(2 + BUNDLE_FOLDERS.length);
});

test("files of the same content are fetched once", () => {
  // The 32 equal digits before the ending have the form in which shareEqual looks for a hash.
  const server = (path: string, hash: string) => `${path}-${hash.repeat(32)}.png`;
  const files = [
    { path: "a.png", server: server("a", "0"), size: 5 },
    { path: "b.png", server: server("b", "0"), size: 5 },
    { path: "c.png", server: server("c", "1"), size: 5 },
  ];
  const lines = makeLists(files).get("assets.txt")?.split("\n") ?? [];
  // Field 2 is the name on the server: "b.png" has the hash of "a.png", so its line names that
  // file.
  expect(lines.map((line) => line.split(":")[2])).toEqual([0, 0, 2].map((at) => files[at]?.server));
});

test("names are numbered as the game does it", () => {
  for (const name of ["", "idle", "straight_leftHardToLeftExtreme", "powerupShuffle_redSpikeBomb_idle"])
    expect(idOf(name)).toBe(PlatformService.getAnimID(name));
  expect(() => checkIds(["idle", "Aa", "BB"])).toThrow('"Aa" and "BB"');
});

test.each([
  ["Configs/a.csv", "a;1\n // note;2", 'Line 2 ("// note;2") is no comment'],
  ["Configs/a.csv", "a;1\nb;", "has no value"],
  ["Configs/a.csv", "a;1\na;2", 'gives "a" a second value'],
  ["a.json", "{", "It isn't JSON"],
  ["a.json", "\ufeff{}", "byte-order mark"],
])("a fault in data is told: %s %j", (path, text, sentence) => {
  // A string given to toThrow need only be part of the message, so the table holds fragments.
  expect(() => checkData(path, new TextEncoder().encode(text))).toThrow(sentence);
});
