/*
 * Checks which still picture a ribbon's name leads to, including the fallback to the first picture
 * for an unknown number or name.
 */
import { expect, test, vi } from "vitest";
import type { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { TrailPicture } from "./TrailPicture.ts";

test.each([
  ["trail21", "t21"],
  ["trail99", "t1"],
  ["smoke", "t1"],
])("a ribbon called %s shows the picture %s", (name, file) => {
  const known = ["t1", "t21"].map((each) => `Images/trails/${each}.png`);
  // No animated frames exist here, so "smoke" has to fall back too.
  vi.spyOn(SharedAssets, "getFrames").mockReturnValue([]);
  vi.spyOn(SharedAssets, "getImage").mockImplementation((path) =>
    known.includes(path) ? ({ path } as unknown as Bitmap) : null,
  );
  expect(new TrailPicture(name).getBitmap()).toEqual({ path: `Images/trails/${file}.png` });
});
