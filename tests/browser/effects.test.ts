import { expect, test } from "vitest";
import { ask, openFlight, until } from "./inFlight.ts";

/** Screens without a name go by their number. */
const WARNING = "421";

test("a toy catches fire, lightning finds everybody, and a band announces what comes", async () => {
  const game = await openFlight({}, "maps/effects/effects.map");
  await until(game, "play");
  await ask(game, "skipTo", 8460);
  await until(game, WARNING);
  await game.press("Escape");
  await game.step(150);
  expect(await ask(game, "countHarm")).toEqual({ fires: 1, hurt: 5 });
  await game.screenshot("effects");
  // Nobody can pause an announcement; the flight stops right after it.
  await until(game, "ScreenPause", 10);
});
