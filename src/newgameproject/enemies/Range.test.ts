/*
 * Checks the borders of an enemy's field of view by looking both ways from one fixed owner, then
 * checks that a warning blinds it.
 */
import { afterEach, expect, test } from "vitest";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { PlainScreen } from "../../gamemanager/views/screenFixture.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { flight } from "../flight/flight.ts";
import { Range } from "./Range.ts";

afterEach(deallocateStatics);

/**
 * The area begins 100 behind the owner, so straight ahead it reaches only 400 beyond it: x = 1390
 * gives 490 and is seen, 1410 gives 510 and isn't.
 */
const range = new Range(500, 45, -30, new PlainObject(1000, 300), 100);

test.each([
  { place: [1390, 300], sees: "right" },
  { place: [1410, 300], sees: "neither" },
  { place: [990, 300], sees: "both" },
  { place: [890, 300], sees: "left" },
  { place: [1200, 10], sees: "right" },
  { place: [1200, 590], sees: "neither" },
  { place: [800, 450], sees: "left" },
])("an enemy sees $place when it looks to this side: $sees", ({ place: [x = 0, y = 0], sees }) => {
  const seen = [range.contains({ x, y }, 1), range.contains({ x, y }, -1)];
  expect(seen).toEqual([sees === "right" || sees === "both", sees === "left" || sees === "both"]);
});

test("enemies see nothing while a warning is shown", () => {
  const warning = new PlainScreen(421);
  flight.overlays.set("warning", warning);
  flight.screens.openFirst(warning, false);
  // Without the warning this place would be seen, at 300 straight ahead.
  expect(range.contains({ x: 1200, y: 300 }, 1)).toBe(false);
});
