/*
 * Puts a small table into the asset store, lets the manager read it, and compares each translation
 * with the expected text. The table must be stored before init, which reads it at once.
 */
import { expect, test } from "vitest";
import { AssetStore } from "../platform/files/AssetStore.ts";
import { LocalizationManager } from "./LocalizationManager.ts";

test("texts are translated, with their numbers in the right place", () => {
  // "temps of temp" has only one mark that is a whole word for two numbers, so every TEMP is
  // replaced, even inside TEMPs. Lines without exactly two fields are skipped, after semicolons at
  // the end are cut off.
  const lines = [
    "Play;Spielen",
    "level temp of temp;Strecke TEMP von TEMP",
    "time left: temp;Temps restant : TEMP",
    "temps of temp;TEMPs von TEMP",
    "one field",
    "a;b;c",
    " Exit ; Ende ;",
  ];
  AssetStore.put("locale/Germany.csv", lines.join("\r\n"));
  LocalizationManager.init("germany");
  const translations = {
    Play: "SPIELEN",
    SPIELEN: "SPIELEN",
    play: "play",
    Exit: "ENDE",
    "Level 3 of 10": "STRECKE 3 VON 10",
    "Time left: 30": "TEMPS RESTANT : 30",
    "30s of 60": "30S VON 60",
    "Lap 3": "Lap 3",
    a: "a",
    ESPAÑOL: "ESPAÑOL",
  };
  expect(Object.keys(translations).map(LocalizationManager.translate)).toEqual(Object.values(translations));

  LocalizationManager.init("english");
  expect(LocalizationManager.translate("Play")).toBe("Play");
});
