/*
 * Checks that a player with too weak a gun is held back in the hangar by a question, which he can
 * answer with UPGRADE or START. Each test begins in the hangar with a saved pilot and values of
 * its own, and click gives the menu time after every button.
 */
import { expect, test } from "vitest";
import type * as Menu from "../../src/newgameproject/shop/GUIDecoImages.ts";
import { GamePage } from "./GamePage.ts";
import { enterView, getView, PILOT, View, waitForView } from "./views.ts";
import { click } from "./ways.ts";

const FLY = "survivalOptionPanel_GUI_Button.001";
const TO_DUEL = ["missions.open", "sideMissionSpot.duel", "missions.fly"] as const;
const [UPGRADE, START] = ["UPGRADE", "START"];

async function openHangar(saved: Readonly<Record<string, string>>): Promise<GamePage> {
  // The test's own values come last, so they win over those of PILOT and the stamina.
  const game = await GamePage.open({ saved: { ...PILOT, storageStamina: "10", ...saved } });
  await enterView(game, View.HANGAR);
  await game.step(40);
  return game;
}

const getShownItem = (game: GamePage) =>
  game.run(
    async (load) =>
      (await load<typeof Menu>("src/newgameproject/shop/GUIDecoImages.ts")).GUIDecoImages.selectedItem,
  );

test("a player without a gun for the last area is led to the armoury, or flies anyway", async () => {
  const game = await openHangar({ currentRank: "10", LAST_MISSION_AREA: "10" });
  await click(game, ...TO_DUEL, UPGRADE);
  await waitForView(game, View.HANGAR);
  await game.step(60);
  expect(await getShownItem(game)).toBe("smg1");
  await game.press("Escape");
  await game.step(60);
  await click(game, ...TO_DUEL);
  // The view is still the hangar after the button to fly, so the warning has come up again, and
  // only START gets past it.
  expect(await getView(game)).toBe(View.HANGAR);
  await click(game, START);
  await waitForView(game, View.FLIGHT);
});

test("the boss rush warns a player with a weak gun, too, but lets him fly", async () => {
  const game = await openHangar({ currentRank: "5" });
  await click(game, "home.BossRush", FLY);
  expect(await getView(game)).toBe(View.HANGAR);
  await click(game, START);
  await waitForView(game, View.PLANES);
});
