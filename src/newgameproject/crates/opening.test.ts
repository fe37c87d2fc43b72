/*
 * Runs the menu action for a rare crate and checks what it costs, which view it asks for and which
 * dialog the player sees. The shop fixture prices the crate at 4 gold, so 9 gold become 5 when the
 * player owns none. An owned crate leaves the gold alone. With 3 gold nothing opens, and the
 * dialog's title depends on whether the prologue has been played.
 */
import { expect, test, vi } from "vitest";
import "./opening.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { ViewId } from "../ids/ViewId.ts";
import { createAction } from "../menu/actions/ButtonAction.ts";
import { CurrencyWallet } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { openShop, priced } from "../shop/shopFixture.ts";

test.each([
  { crates: 1, gold: 9, left: 9, opens: true, told: [] },
  { crates: 0, gold: 3, left: 3, opens: false, told: ["Insufficient Gold"] },
  { crates: 0, gold: 3, left: 3, opens: false, told: ["Insufficient Currency"], hasFlown: false },
  { crates: 0, gold: 9, left: 5, opens: true, told: [] },
])("with $crates crates, $gold gold become $left", ({ crates, gold, left, opens, told, hasFlown = true }) => {
  openShop({ consumable: { rareCrate: priced("4,0,0") } });
  CurrencyWallet.gold = gold;
  PlayerProfile.rareCrates.value = crates;
  PlayerProfile.prologuePlayed = hasFlown;
  const dialog = vi.spyOn(PlatformService, "showDialogBox").mockReturnValue(null);
  const change = vi.spyOn(GameGlobals, "requestViewChange").mockReturnValue();

  // The gold, crates and prologue flag must be set before this, because the action reads them as
  // it runs.
  createAction("openCrate", "rareCrate|100|PC", null).execute(null);

  expect(CurrencyWallet.gold).toBe(left);
  expect(change.mock.calls).toEqual(opens ? [[ViewId.OPEN_CRATE]] : []);
  expect(dialog.mock.calls.map(([, title]) => title)).toEqual(told);
  vi.restoreAllMocks();
});
