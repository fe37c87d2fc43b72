/*
 * Checks saved values against the store itself: damaged texts are replaced by the first value, and
 * changes pass both ways between the objects and the stored texts.
 */
import { expect, test, vi } from "vitest";
import { savedCount, savedList } from "./SavedValue.ts";
import { Storage } from "./Storage.ts";

test.each([
  { saved: null, read: 3, told: 0 },
  { saved: "7", read: 7, told: 0 },
  { saved: "-1", read: 3, told: 1 },
  { saved: "7.5", read: 3, told: 1 },
  { saved: "", read: 3, told: 1 },
  { saved: "NaN", read: 3, told: 1 },
  { saved: "4294967296", read: 3, told: 1 },
])("a count saved as $saved is $read; damage is told once and mended", ({ saved, read, told }) => {
  const failures = vi.spyOn(console, "error").mockImplementation(() => {});
  Storage.remove("count");
  if (saved !== null) Storage.put("count", saved);
  // The second object has nothing remembered, so it reads the mended "3" from the store and
  // reports nothing. 4294967296 counts as damaged because it doesn't survive the cut to 32 bits.
  expect([savedCount("count", 3).value, savedCount("count", 3).value]).toEqual([read, read]);
  expect(failures).toHaveBeenCalledTimes(told);
  failures.mockRestore();
});

test("a change is stored at once, and a change by another window counts, too", () => {
  const crates = savedCount("crates");
  const seen = savedList("seen", "|");
  crates.value += 2;
  seen.value = ["start", "end"];
  expect([Storage.get("crates"), Storage.get("seen")]).toEqual(["2", "start|end|"]);
  Storage.put("crates", "7");
  // The last entry lacks its closing mark and must still be read.
  Storage.put("seen", "start|mid");
  expect([crates.value, seen.value]).toEqual([7, ["start", "mid"]]);
});
