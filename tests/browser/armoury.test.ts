import { expect, test } from "vitest";
import type * as Fixture from "./fixtures/flight.ts";
import { GamePage } from "./GamePage.ts";
import { PILOT, readStore, requestView, waitForView } from "./views.ts";

const HANGAR = 514;
const FIRST_SLOT = [84, 180] as const;
/** Buys what is chosen, and puts it on the plane when it is there. */
const DEAL = [1092, 470] as const;
const YES = [523, 472] as const;

const look = (game: GamePage) =>
  game.run(async (load) => (await load<typeof Fixture>("tests/browser/fixtures/flight.ts")).look());

test("a gun that is bought and put on the plane is fired in the next flight", async () => {
  const game = await GamePage.open({ saved: { ...PILOT, RC: "100" } });
  await requestView(game, HANGAR);
  await waitForView(game, HANGAR);
  await game.step(20);
  for (const [x, y] of [FIRST_SLOT, DEAL, YES, DEAL]) {
    await game.tap(x, y);
    await game.step(40);
  }
  expect(await readStore(game)).toMatchObject({ RC: "0", savedPrimaryGunList1: "smg1" });

  await game.run(async (load) =>
    (await load<typeof Fixture>("tests/browser/fixtures/flight.ts")).openFlight(),
  );
  await game.stepUntil(async (load) => {
    const { look } = await load<typeof Fixture>("tests/browser/fixtures/flight.ts");
    return look().screen === "play";
  }, 2000);
  expect((await look(game)).gunShots).toBe(0);
  await game.page.keyboard.down("Space");
  await game.step(20);
  expect((await look(game)).gunShots).toBeGreaterThan(0);
  await game.page.keyboard.up("Space");
});
