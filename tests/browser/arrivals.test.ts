import { test } from "vitest";
import { openFlight, until } from "./inFlight.ts";

test("look", async () => {
  const game = await openFlight({}, "maps/arrivals/arrivals.map");
  await until(game, "play");
  for (let i = 0; i < 8; i++) {
    await game.step(30);
    await game.screenshot(`arrivals${i}`);
  }
});
