/*
 * Plays one full round from the hangar and back, once for each input in `ways`: choose a mode,
 * fly, win, claim the reward and spend it in the shop. Every press goes through `choose`, which
 * also checks the view it leads to. The flight itself is cut short from within the page, so that
 * only the path between the menus is played in full.
 */
import { expect, test } from "vitest";
import type * as Selector from "../../src/gamemanager/gui/ButtonSelector.ts";
import type * as Scales from "../../src/gamemanager/TimeScales.ts";
import type * as Flight from "../../src/newgameproject/flight/flight.ts";
import type * as Mode from "../../src/newgameproject/levels/GameMode.ts";
import type * as Profile from "../../src/newgameproject/profile/PlayerProfile.ts";
import { GamePage } from "./GamePage.ts";
import { enterView, PILOT, readStore, View, waitForView } from "./views.ts";
import { type Button, ways } from "./ways.ts";

const SHOP = 515;
const FLIGHT_SHELF = 518;
const EGG_RESCUE = "home.Saviour";
const FLY = "survivalOptionPanel_GUI_Button.001";
/** A button of a flight's result. */
const NEXT = "resume_box";
const ZIP_POP = "IAPGUIButtonScrollable: adrenaline";

const getFocus = (game: GamePage) =>
  game.run(async (load) => {
    const { ButtonSelector } = await load<typeof Selector>("src/gamemanager/gui/ButtonSelector.ts");
    return ButtonSelector.getFocused()?.name;
  });

test.each(Object.keys(ways))(
  "by %s, a player chooses a mode, flies, takes his reward to the shop and comes back to the hangar",
  async (way) => {
    // The player starts without coins, so whatever he spends later has to come from this round.
    const saved = { ...PILOT, currentRank: "3", RC: "0" };
    const game = await GamePage.open({ hasTouch: way === "touch", saved });
    const choose = async (button: Button, view: number) => {
      await ways[way]?.(game, button);
      await waitForView(game, view);
      // Some buttons keep the player in the same view. For these the wait proves little, and the
      // steps give the overlays time to change.
      await game.step(90);
    };
    await enterView(game, View.HANGAR);
    await game.step(40);
    await choose(EGG_RESCUE, View.HANGAR);
    await choose(FLY, View.PLANES);
    await choose("play_box", View.FLIGHT);
    await game.step(110);
    const mode = await game.run(async (load) => {
      const { requestScreen } = await load<typeof Flight>("src/newgameproject/flight/flight.ts");
      const { TimeScales } = await load<typeof Scales>("src/gamemanager/TimeScales.ts");
      const { PlayerProfile } = await load<typeof Profile>("src/newgameproject/profile/PlayerProfile.ts");
      PlayerProfile.addXP(60_000);
      // Slow motion is switched on before the win, so that the check in the hangar can show that
      // it doesn't outlast the flight.
      TimeScales.setTimeScale(1, 0.5, 0);
      requestScreen("levelClear");
      return (await load<typeof Mode>("src/newgameproject/levels/GameMode.ts")).GameMode.current?.name;
    });
    expect(mode).toBe("Saviour");
    await game.step(90);
    await choose(NEXT, View.HANGAR);
    const speed = await game.run(async (load) => {
      const { TimeScales } = await load<typeof Scales>("src/gamemanager/TimeScales.ts");
      return TimeScales.worldTimeScale;
    });
    expect(speed, "slow motion ends with the flight").toBe(1);
    await game.step(310);
    await choose("claim_box", View.HANGAR);
    await choose("home.shop", SHOP);
    expect(await getFocus(game), "a second press buys nothing").toBe("shop.cashPurchase");
    await choose("shop.flightPurchase", FLIGHT_SHELF);
    // Read just before the purchase, so the test needn't know how large the reward was. The price
    // is 120: a balance of 500 would have to become "380".
    const before = Number((await readStore(game)).RC);
    await choose(ZIP_POP, FLIGHT_SHELF);
    await choose("Yes", FLIGHT_SHELF);
    expect(await readStore(game)).toMatchObject({ RC: String(before - 120), current_adrenaline: "2" });
    await choose("back", SHOP);
    await choose("back", View.HANGAR);
  },
);
