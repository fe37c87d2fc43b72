/*
 * Checks the hangar and the menus around it: the ways in and out, the focus of the arrow keys, the
 * story, the pilot's energy, the help and the choice of keys. Tests enter a view, give its
 * overlays some steps to come or go, and then press as a player would. Most outcomes are read from
 * the view that follows, others from the store or from the game's own objects inside the page. A
 * store with `PILOT` stands for a player who is past the beginning, and tests without it meet the
 * story first.
 */
import { expect, test } from "vitest";
import type * as Manager from "../../src/gamemanager/GameManager.ts";
import type * as Selector from "../../src/gamemanager/gui/ButtonSelector.ts";
import type * as Maps from "../../src/gamemanager/map/PolygonMap.ts";
import type * as Menu from "../../src/newgameproject/shop/GUIDecoImages.ts";
import { GamePage } from "./GamePage.ts";
import { enterView, getView, openView, PILOT, readStore, requestView, View, waitForView } from "./views.ts";
import { click, pressKeys, ways } from "./ways.ts";

const HELP = 504;
const CONTROLS = 523;
const CRATES = 526;
const STORY = 506;
/** The number of the B button on a standard pad. */
const PAD_B = 1;

/** Ways back to the races, by input. */
const exits: Readonly<Record<string, (game: GamePage) => Promise<void> | undefined>> = {
  touch: (game) => ways.touch?.(game, "back"),
  keys: (game) => game.press("Escape"),
  pad: (game) => game.pressPad(PAD_B),
};

// The name of the input picks both the way out from this table and the matching helper in `ways`,
// so the keys of the two tables must agree.
test.each(Object.entries(exits))("by %s, the hangar leads back to the races", async (way, leave) => {
  const game = await GamePage.open({ hasTouch: way === "touch", saved: PILOT });
  await enterView(game, View.HANGAR);
  await game.step(40);
  await leave(game);
  await game.step(40);
  // Leaving the hangar asks a question first. The 40 steps before give it time to appear.
  await ways[way]?.(game, "Yes");
  await waitForView(game, View.MENU);
  await game.step(40);
  await ways[way]?.(game, "playBox");
  await waitForView(game, View.LEVELS);
});

test.each([View.HANGAR, CRATES, CONTROLS])(
  "in menu %d, arrow keys go from each button to all others",
  async (view) => {
    const game = await GamePage.open({ saved: PILOT });
    await enterView(game, view);
    await game.step(60);
    await game.press("ArrowRight");
    const lost = await game.run(async (load) => {
      const { ButtonSelector } = await load<typeof Selector>("src/gamemanager/gui/ButtonSelector.ts");
      const { PolygonMap } = await load<typeof Maps>("src/gamemanager/map/PolygonMap.ts");
      const buttons = [...(PolygonMap.currentMap?.guiButtons ?? [])].filter(
        // Some buttons can only be touched.
        (button) => ButtonSelector.isSelectable(button) && ButtonSelector.findByName(button.name),
      );
      return buttons.flatMap((start) => {
        const reached = new Set([start.name]);
        // A `Set` also visits names that are added during its own loop. The search therefore
        // spreads from the start: if A leads to B and B to C, then C is tried as well, and the
        // loop ends when no new name turns up.
        for (const name of reached) {
          for (const key of [114, 115, 116, 117]) {
            // The focus is set anew before each key, because the key before has moved it away.
            ButtonSelector.setFocus(ButtonSelector.findByName(name));
            ButtonSelector.moveFocus(key);
            // If no button has the focus after the move, the name already known is added again,
            // which changes nothing.
            reached.add(ButtonSelector.getFocused()?.name ?? name);
          }
        }
        // Each missing path is named, as in "a to b", so that a failure tells which buttons are
        // cut off from which.
        return buttons.filter(({ name }) => !reached.has(name)).map(({ name }) => `${start.name} to ${name}`);
      });
    });
    expect(lost).toEqual([]);
  },
);

test("if the hangar fails to load, the player is back in the main menu and is told", async () => {
  const game = await GamePage.open({
    // The block has to be in place before the page loads, so it is handed to `open` and not set
    // afterwards.
    prepare: (page) => page.route(/assets\/maps\/gui/, (route) => route.abort()),
  });
  await openView(game, View.MENU);
  await game.step(20);
  await requestView(game, View.HANGAR);
  await game.stepUntil(async (load) => {
    const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
    // An overlay over the current view is the sign that the player is being told.
    return (GameManager.currentView?.subViews.size ?? 0) > 0;
  }, 3000);
  await game.step(40);
  // The first Enter answers the message, and the second has to work in the main menu again, which
  // leads to the levels.
  await game.press("Enter");
  await game.step(40);
  await game.press("Enter");
  await waitForView(game, View.LEVELS);
  expect(game.failures.splice(0).join("\n")).toContain("maps/GUI");
});

test("a player who opens the hangar for the first time starts the story with one key", async () => {
  const game = await GamePage.open();
  await enterView(game, View.HANGAR);
  await game.step(20);
  await game.press("Enter");
  await waitForView(game, STORY);
});

test("a player who first opens the armoury also starts the story with one key", async () => {
  const game = await GamePage.open();
  await game.run(async (load) => {
    const { GUIDecoImages } = await load<typeof Menu>("src/newgameproject/shop/GUIDecoImages.ts");
    // Set before the hangar is entered, so that the view finds it when it opens. The Escape below
    // leaves the armoury, and one Enter then starts the story.
    GUIDecoImages.nextInArmoury = "smg1";
  });
  await enterView(game, View.HANGAR);
  await game.step(60);
  await game.press("Escape");
  await game.step(60);
  await game.press("Enter");
  await waitForView(game, STORY);
});

test("a player who has won the last duel sees the end of the story and the credits", async () => {
  const game = await GamePage.open({ saved: { ...PILOT, "10_MISSIONS_WON": "BossChallenge_1" } });
  // The hangar is asked for, but the story comes in its place. Only after the credits does the
  // player arrive there.
  await requestView(game, View.HANGAR);
  await waitForView(game, STORY);
  await game.step(300);
  await click(game, "skip");
  await waitForView(game, View.CREDITS);
  await game.press("Escape");
  await waitForView(game, View.HANGAR);
});

test("a pilot without energy can't fly until he has a drink", async () => {
  const game = await GamePage.open({ saved: { ...PILOT, storageStamina: "0" } });
  await enterView(game, View.HANGAR);
  await game.step(20);
  await game.press("Enter");
  await game.step(90);
  // Without energy the first Enter doesn't lead away from the hangar.
  expect(await getView(game)).toBe(View.HANGAR);
  await game.press("Escape");
  await game.step(60);
  await game.press("Enter");
  await game.step(90);
  await game.press("Enter");
  await waitForView(game, View.PLANES);
  await game.step(90);
  await game.press("Enter");
  await waitForView(game, View.FLIGHT);
  // The drink has filled the energy to 10, and opening the flight has not yet taken any. After 200
  // more steps it is 9, so the flight is paid for only once it is under way.
  expect((await readStore(game)).storageStamina, "the flight may still fail to load").toBe("10");
  await game.step(200);
  expect(await readStore(game)).toMatchObject({ storageStamina: "9", storageEnergyDrink: "0" });
});

test("a dialog gives the focus back to the button that had it", async () => {
  const game = await GamePage.open({ saved: PILOT });
  await enterView(game, View.HANGAR);
  await game.step(20);
  // The dialog is closed with the back key, and with "No".
  for (const answer of [["Escape"], ["ArrowRight", "Enter"]]) {
    await pressKeys(game, "Escape");
    await game.step(40);
    await pressKeys(game, ...answer);
    await game.step(40);
  }
  // If either answer had lost the focus or moved it, this Enter would not open the choice of
  // planes.
  await game.press("Enter");
  await waitForView(game, View.PLANES);
});

test("the help has nine pages for keys and fingers, and leads back to the hangar", async () => {
  const game = await GamePage.open({ hasTouch: true, saved: PILOT });
  await enterView(game, View.HANGAR);
  await enterView(game, HELP);
  const getPage = () =>
    game.run(async (load) => {
      const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
      // The cast is needed because the declared type of a view doesn't offer `currentPage`.
      return (GameManager.currentView as unknown as { readonly currentPage: number }).currentPage;
    });
  // Pages count from 0, and going left from the first one stays there.
  await game.press("ArrowLeft");
  expect(await getPage()).toBe(0);
  await game.press("ArrowRight");
  await game.step(30);
  await game.touchAt(1190, 360);
  expect(await getPage()).toBe(2);
  // Starting from page 2, nine presses are more than the six that are needed, so the count must
  // stop at 8, the last of nine pages.
  for (let page = 0; page < 9; page++) await game.press("ArrowRight");
  expect(await getPage()).toBe(8);
  await ways.touch?.(game, "back");
  await waitForView(game, View.HANGAR);
});

test("a player changes the keys of a flight, and cancelling keeps the old ones", async () => {
  // Touch and an Android user agent together make the game take this browser for a phone, which
  // decides the controls it begins with.
  const game = await GamePage.open({ hasTouch: true, userAgent: "Android", saved: PILOT });
  await enterView(game, View.HANGAR);
  const touch = async (button: string) => {
    await ways.touch?.(game, `controls.${button}`);
    await game.step(60);
  };
  const open = async () => {
    await enterView(game, CONTROLS);
    await game.step(40);
  };
  const readKeys = async () => (await readStore(game)).keyboardMap_LEFT;
  await open();
  await touch("right");
  await ways.touch?.(game, "button2Bound");
  await game.step(60);
  expect(await readStore(game), "a phone begins with the touch controls").toMatchObject({
    controllerPreference: "2",
  });
  await touch("keyboard");

  await touch("LEFT");
  await game.press("Escape");
  await game.step(20);
  // Escape would otherwise be the way out of the menu, so the view must still be the same.
  expect(await getView(game), "Escape only ends the wait for a key").toBe(CONTROLS);
  await touch("LEFT");
  await game.press("KeyJ");
  await touch("accept");
  await waitForView(game, View.HANGAR);
  const changed = await readKeys();
  await open();
  await touch("keyboard");
  // The same change is made twice, first cancelled and then accepted. Without the second round, a
  // default button that does nothing would pass unnoticed.
  await touch("default");
  await touch("cancel");
  await waitForView(game, View.HANGAR);
  expect(await readKeys(), "cancelling keeps the keys").toBe(changed);
  await open();
  await touch("keyboard");
  await touch("default");
  await touch("accept");
  await waitForView(game, View.HANGAR);
  // The code 38 is in the saved keys after J was chosen, and has gone once the defaults are
  // accepted.
  expect(changed).toContain("38");
  expect(await readKeys()).not.toContain("38");
});
