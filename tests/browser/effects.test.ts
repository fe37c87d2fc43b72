import { expect, test } from "vitest";
import { ask, openFlight, until } from "./inFlight.ts";

/** Screens without a name are known by their number. */
const WARNING = "421";

test("a toy burns, lightning hurts all toys, and a ribbon announces the boss", async () => {
  const game = await openFlight({}, "maps/effects/effects.map");
  await until(game, "play");
  await ask(game, "skipTo", 8460);
  await until(game, WARNING);
  await game.press("Escape");
  await game.step(150);
  expect(await ask(game, "countHarm")).toEqual({ fires: 1, hurt: 5 });
  await game.screenshot("effects");
  // Players can't pause an announcement, so the flight pauses right after it.
  await until(game, "ScreenPause", 10);
});
