/*
 * Plays the helper map in a game page: key presses go in, and what `look` and `ask` report is
 * compared with what a player should get. The first test goes through the rides one after another
 * in a single flight, so each round must end with the plane free and out of reach before the next
 * ride is brought. The second test needs only the hover board and a flight of its own.
 */
import { expect, test } from "vitest";
import type { RideName } from "../../src/newgameproject/player/rides/rideNames.ts";
import type { GamePage } from "./GamePage.ts";
import { ask, look, openFlight, until } from "./inFlight.ts";

/** Steps after which the game has reacted. */
const MOMENT = 10;

/**
 * Looks again after every 10 steps, for 200 steps at most. The final `expect` turns a timeout into
 * a failure that shows the ride he is really in; `null` stands for none.
 */
async function untilIn(game: GamePage, ride: RideName | null) {
  for (let steps = 0; steps < 200 && (await look(game)).ride !== ride; steps += MOMENT)
    await game.step(MOMENT);
  expect((await look(game)).ride).toBe(ride);
}

test("the player can board, drive, fire and leave each ride, but the army's only when it is beaten", async () => {
  const game = await openFlight({}, "maps/helpers/helpers.map");
  await until(game, "play");
  const { keyboard } = game.page;

  const rides = ["helicopter", "corkTank", "snailTank", "turtleTank", "eggWalker", "whale", "lanternFish"];
  for (const [index, ride] of (rides as RideName[]).entries()) {
    expect([ride, await ask(game, "bringRide", ride)]).toEqual([ride, true]);
    // Other rides wait near by, so the one below the player has to notice him first.
    await game.step(2);
    await game.press("ArrowUp", 2);
    await untilIn(game, ride);
    await game.step(MOMENT * 3);

    const { x, shotsFired } = await look(game);
    // Even rounds drive left and odd ones right: the helicopter (0) goes left, the corkTank (1)
    // right.
    await game.press(index % 2 ? "ArrowRight" : "ArrowLeft", 20);
    await game.press("Space");
    const driven = await look(game);
    expect([ride, Math.abs(x - driven.x) > 50, driven.shotsFired > shotsFired]).toEqual([ride, true, true]);

    await keyboard.down("ArrowDown");
    await game.press("Space", 3);
    await keyboard.up("ArrowDown");
    await untilIn(game, null);
    // Moves the plane out of this ride's reach.
    await ask(game, "movePlane", index % 2 ? -300 : 300, 0);
    await game.step(2);
  }

  await ask(game, "removeRides");
  await game.step(2);
  // The same call gave `true` in the loop. Once the rides are removed it gives `false`, until
  // "beat" has run.
  expect(await ask(game, "bringRide", "eggWalker")).toBe(false);
  await ask(game, "beat", "all");
  await game.step(2);
  expect(await ask(game, "bringRide", "eggWalker")).toBe(true);
  await game.press("ArrowUp", 2);
  await untilIn(game, "eggWalker");
});

test("a hover board clings to the plane that touches it", async () => {
  const game = await openFlight({}, "maps/helpers/helpers.map");
  await until(game, "play");
  const [x, y] = await ask(game, "seeHoverBoard");
  expect(x).toBeGreaterThan(100);
  // The board's place is relative to the plane. If it is 400 to the right, the plane moves by 310,
  // and the last 90 are left for the key.
  await ask(game, "movePlane", x - 90, y);
  await game.step(MOMENT);
  await game.press("ArrowRight", 40);
  expect((await ask(game, "seeHoverBoard")).map(Math.round)).toEqual([0, 0]);
});
