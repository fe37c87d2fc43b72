import { expect, test, vi } from "vitest";
import "./opening.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { ViewId } from "../ids/ViewId.ts";
import { createAction } from "../menu/actions/ButtonAction.ts";
import type { Answer } from "../menu/dialogs.ts";
import { CurrencyWallet } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { openShop, priced } from "../shop/shopFixture.ts";

test.each([
  { crates: 1, answer: null, gold: 9, opens: true },
  { crates: 0, answer: 0, gold: 5, opens: true },
  { crates: 0, answer: 1, gold: 9, opens: false },
])("with $crates crates and the answer $answer, 9 gold become $gold", ({ crates, answer, gold, opens }) => {
  openShop({ consumable: { rareCrate: priced("4,0,0") } });
  CurrencyWallet.gold = 9;
  PlayerProfile.rareCrates.value = crates;
  const dialog = vi.spyOn(PlatformService, "showDialogBox").mockReturnValue(null);
  const change = vi.spyOn(GameGlobals, "requestViewChange").mockReturnValue();

  createAction("openCrate", "rareCrate|100|0", null).execute(null);
  const ask = dialog.mock.lastCall?.[4] as Answer | undefined;
  if (answer !== null) ask?.(answer);

  expect(CurrencyWallet.gold).toBe(gold);
  expect(change.mock.calls).toEqual(opens ? [[ViewId.OPEN_CRATE]] : []);
  vi.restoreAllMocks();
});
