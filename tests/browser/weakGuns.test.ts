import { expect, test } from "vitest";
import type * as Menu from "../../src/newgameproject/shop/GUIDecoImages.ts";
import { GamePage } from "./GamePage.ts";
import { enterView, getView, PILOT, View, waitForView } from "./views.ts";
import type { Place } from "./ways.ts";

const MISSIONS: Place = [402, 42];
const DUEL: Place = [1054, 340];
const FLY_MISSION: Place = [640, 622];
const BOSS_RUSH: Place = [1000, 494];
const FLY: Place = [1000, 638];
const UPGRADE: Place = [525, 475];
const START: Place = [755, 475];

async function openHangar(saved: Readonly<Record<string, string>>) {
  const game = await GamePage.open({ saved: { ...PILOT, storageStamina: "10", ...saved } });
  await enterView(game, View.HANGAR);
  await game.step(40);
  const choose = async (...places: Place[]) => {
    for (const place of places) {
      await game.tap(...place);
      await game.step(60);
    }
  };
  return { game, choose };
}

const getShownItem = (game: GamePage) =>
  game.run(
    async (load) =>
      (await load<typeof Menu>("src/newgameproject/shop/GUIDecoImages.ts")).GUIDecoImages.selectedItem,
  );

test("who has no gun for the last area is led to the armoury, or flies all the same", async () => {
  const { game, choose } = await openHangar({ currentRank: "10", LAST_MISSION_AREA: "10" });
  await choose(MISSIONS, DUEL, FLY_MISSION, UPGRADE);
  await waitForView(game, View.HANGAR);
  await game.step(60);
  expect(await getShownItem(game)).toBe("smg1");
  await game.press("Escape");
  await game.step(60);
  await choose(MISSIONS, DUEL, FLY_MISSION);
  expect(await getView(game)).toBe(View.HANGAR);
  await choose(START);
  await waitForView(game, View.FLIGHT);
});

test("the bosses are told of as well, and a player may meet them all the same", async () => {
  const { game, choose } = await openHangar({ currentRank: "5" });
  await choose(BOSS_RUSH, FLY);
  expect(await getView(game)).toBe(View.HANGAR);
  await choose(START);
  await waitForView(game, View.PLANES);
});
