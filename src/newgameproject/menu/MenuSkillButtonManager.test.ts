/*
 * Paints the skills through a map entity and checks where their pictures land.
 */
import { expect, test, vi } from "vitest";
import "./MenuSkillDisplay.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { loadTestMap } from "../../gamemanager/map/mapFixture.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { MenuSkillButtonManager } from "./MenuSkillButtonManager.ts";

test("skills form rows of three around the place that the map names", () => {
  vi.spyOn(Bitmap.prototype, "width", "get").mockReturnValue(100);
  vi.spyOn(Bitmap.prototype, "height", "get").mockReturnValue(50);
  const drawn = vi.spyOn(Bitmap, "drawBitmapCentered").mockReturnValue();
  for (const image of ["dash", "roll", "spin", "loop"])
    MenuSkillButtonManager.add({ image, getCount: () => 1 });
  const map = loadTestMap({ type: "GAMEOBJECT", name: "skillDisplayObject", position: "(500,300,0)" });
  map.entityByName.get("skillDisplayObject")?.paint({} as Batch, new Point(100, 0));
  // The camera's x of 100 is taken off 500, so the first row starts at 400 and goes on in steps of
  // the width, 100. The fourth skill opens the second row at x = 500 + 50 - 100 = 450 and y = 300
  // + 50 * 1.3 = 365.
  expect(drawn.mock.calls.map(([, , x, y]) => [x, y])).toEqual([
    [400, 300],
    [500, 300],
    [600, 300],
    [450, 365],
  ]);
});
