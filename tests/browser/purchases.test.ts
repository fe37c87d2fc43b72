/*
 * Makes a purchase and proves that closing the page at any watched step leaves the player with
 * either the goods or the money. watchStore collects the distinct states of the store while the
 * purchase runs. Each of them then becomes the saved data of a fresh page, and what that page
 * holds once its menu is open is compared with the values before and after the purchase.
 */
import { expect, test } from "vitest";
import { GamePage } from "./GamePage.ts";
import { enterView, openView, PILOT, readStore, View } from "./views.ts";
import { click, placeOf } from "./ways.ts";

const CASH = 517;

type Store = Readonly<Record<string, string>>;

/** Returns everything that would be in the store if the page were closed at one of these steps. */
async function watchStore(game: GamePage, steps: number): Promise<readonly Store[]> {
  const stores = new Map<string, Store>();
  for (let step = 0; step < steps; step++) {
    const store = await readStore(game);
    // The key joins the three amounts with whether a build is queued, so a queue whose text merely
    // changes makes no new state. A Map keeps a key at its first place, so the states come back in
    // the order they appeared.
    stores.set([store.PC, store.RC, store.smg1, Boolean(store.buildQueue)].join(), store);
    await game.step();
  }
  return [...stores.values()];
}

test.each([
  {
    what: "a pack of cash",
    view: CASH,
    before: ["5", "100", undefined],
    after: ["3", "600", undefined],
    buttons: ["IAPGUIButtonScrollable: CashPack1"],
  },
  {
    what: "a gun",
    view: View.HANGAR,
    before: ["5", "100", undefined],
    after: ["5", "0", "0|0|0|0|0|"],
    buttons: ["armoury.guns", "armoury.cash"],
  },
])(
  "whenever the page closes, $what is paid and there, or neither",
  async ({ view, before, after, buttons }) => {
    const game = await GamePage.open({ saved: { ...PILOT, PC: "5", RC: "100" } });
    await enterView(game, view);
    await game.step(20);
    await click(game, ...buttons);
    const [x, y] = await placeOf(game, "Yes");
    await game.page.mouse.move(x, y);
    await game.page.mouse.down();
    await game.step();
    await game.page.mouse.up();
    // No step lies between the release and this call, and watchStore reads before it steps. That
    // is how the state before the purchase gets into the list.
    const stores = await watchStore(game, 60);
    const ends = [];
    for (const store of stores) {
      const again = await GamePage.open({ saved: store });
      await openView(again, View.MENU);
      const { PC, RC, smg1 } = await readStore(again);
      ends.push([PC, RC, smg1]);
    }
    // The states are: before the purchase, paid but not yet delivered, and delivered.
    expect(ends).toEqual([before, after, after]);
  },
);
