import { afterEach, expect, test, vi } from "vitest";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { startTestFlight } from "../playerFixture.ts";
import { HUDManager } from "./HUDManager.ts";

afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a finger that steers and leaves the glass on the pause key doesn't pause the flight", () => {
  vi.spyOn(Bitmap.prototype, "width", "get").mockReturnValue(50);
  vi.spyOn(Bitmap.prototype, "height", "get").mockReturnValue(50);
  startTestFlight();
  const hud = new HUDManager(false);
  const drag = (fromX: number, fromY: number) => {
    const isOnKey = hud.pointerPressed(fromX, fromY);
    return [isOnKey, hud.pointerReleased(1260, 20)];
  };
  expect([drag(400, 400), drag(1250, 30)]).toEqual([
    [false, false],
    [true, true],
  ]);
});
