/*
 * Plays through the hangar's shop as a player would: buying, upgrading and trying guns, exchanging
 * gold, and swiping the missions board. The tests start from openHangar with a saved state, press
 * buttons by name through an input from ways, and step the game so that each press takes effect.
 * Results are read from the store, from the flight, or from the game's own modules, which are
 * loaded inside the page; their imports here are for types only.
 */
import { expect, test } from "vitest";
import type * as Selector from "../../src/gamemanager/gui/ButtonSelector.ts";
import type * as Missions from "../../src/newgameproject/menu/missions/SideMission.ts";
import type * as Menu from "../../src/newgameproject/shop/GUIDecoImages.ts";
import { GamePage } from "./GamePage.ts";
import { ask, look, until } from "./inFlight.ts";
import { enterView, getView, PILOT, readStore, View, waitForView } from "./views.ts";
import { click, PAD, ways } from "./ways.ts";

/**
 * Number of the view in which a gun is tried, for waitForView.
 */
const GUN_TRY = 524;

const FIRST_SLOT = "armoury.guns";
const FIND_PARTS = "armoury.findParts";
/** The width of a fingertip in pixels. */
const FINGERTIP = 55;

/**
 * Entries in saved win over those of PILOT, because they are spread last.
 */
async function openHangar(saved: Readonly<Record<string, string>>, hasTouch = false): Promise<GamePage> {
  const game = await GamePage.open({ hasTouch, saved: { ...PILOT, ...saved } });
  await enterView(game, View.HANGAR);
  await game.step(40);
  return game;
}

const getChosenItem = (game: GamePage) =>
  game.run(
    async (load) =>
      (await load<typeof Menu>("src/newgameproject/shop/GUIDecoImages.ts")).GUIDecoImages.selectedItem,
  );

// Runs once for each input in ways, so a new input there is tested without a change here.
test.each(Object.keys(ways))(
  "by %s, a player buys a gun, upgrades and equips it, and fires it in the next flight",
  async (way) => {
    // The cash is just enough for the gun and one upgrade together: 230 goes down to "0" in the
    // store below.
    const game = await openHangar({ RC: "230" }, way === "touch");
    const deal = ["scrollingButton__0", "armoury.cash", "Yes", "armoury.equip"];
    // The order matters: the slot opens the armoury, the deal buys and equips the gun, and the
    // last two buttons upgrade it, which shows as the leading 1 in its record.
    for (const button of [FIRST_SLOT, ...deal, "armoury.better0", "armoury.upgrade"]) {
      await ways[way]?.(game, button);
      await game.step(50);
    }
    expect(await readStore(game)).toMatchObject({
      RC: "0",
      savedPrimaryGunList1: "smg1",
      smg1: "1|0|0|0|0|",
    });

    await ask(game, "openFlight");
    await until(game, "play", 2000);
    // No shot may be in the air before the key goes down. Otherwise the shots counted later would
    // prove nothing.
    expect((await look(game)).gunShots).toBe(0);
    await game.page.keyboard.down("Space");
    await game.step(20);
    expect((await look(game)).gunShots).toBeGreaterThan(0);
    await game.page.keyboard.up("Space");
  },
);

test.each(Object.keys(ways))(
  "by %s, a player in the armoury changes gold for cash, looks at the missions, and is back there each time",
  async (way) => {
    // One gold and no cash: the exchange turns this into no gold and 250 cash.
    const game = await openHangar({ PC: "1", RC: "0" }, way === "touch");
    const exchange = ["more.cash", "boundingBox1", "boundingBox", "boundingBox3"];
    for (const button of [FIRST_SLOT, ...exchange, "more.gold", "sideMissionSpot.duel"]) {
      await ways[way]?.(game, button);
      await game.step(70);
    }
    await game.press("Escape");
    await game.step(50);
    await ways[way]?.(game, FIND_PARTS);
    await game.step(50);
    // FIND PARTS leads out of the hangar. That the view changes shows that the armoury, with this
    // button, was back after the missions were closed.
    expect(await getView(game)).not.toBe(View.HANGAR);
    expect(await readStore(game)).toMatchObject({ PC: "0", RC: "250" });
  },
);

/** Returns the left, right, upper and lower edge of a button, even if it is hidden. */
const readEdges = (game: GamePage, button: string) =>
  game.run(async (load, name) => {
    const { ButtonSelector } = await load<typeof Selector>("src/gamemanager/gui/ButtonSelector.ts");
    const found = ButtonSelector.findByName(name);
    if (!found) throw new Error(`There is no button "${name}".`);
    // A button is known by its centre and its selectable size, so each edge is the centre plus or
    // minus half the size.
    const [x, y] = [found.getCenterX(), found.getCenterY()];
    const [reachX, reachY] = [found.getSelectableWidth() / 2, found.getSelectableHeight() / 2];
    return [x - reachX, x + reachX, y - reachY, y + reachY] as const;
  }, button);

test("a second tap on FIND PARTS meets no price and no OPEN button, even if the finger slips by its width", async () => {
  const game = await openHangar({});
  await click(game, FIRST_SLOT);
  const [left, right, top, bottom] = await readEdges(game, FIND_PARTS);
  await click(game, FIND_PARTS);
  const crates = ["commonCrate", "rareCrate", "legendaryCrate"];
  const keys = ["chest_GUI_Button.001", "rareCrate.open", "legendaryCrate.open"];
  for (const key of [...keys, ...crates.map((crate) => `${crate}.buy`)]) {
    const [keyLeft, keyRight, keyTop, keyBottom] = await readEdges(game, key);
    // At most one gap per axis is positive, and all are negative if the buttons overlap. If FIND
    // PARTS spans 100 to 200 and a key 300 to 400, the gaps across are 100 and -300, so the
    // largest is 100 and passes. A distance along one axis is enough.
    const gaps = [keyLeft - right, left - keyRight, keyTop - bottom, top - keyBottom];
    expect(Math.max(...gaps), key).toBeGreaterThanOrEqual(FINGERTIP);
  }
});

test("with a pad, a player tries the last gun before buying it, and returns to its card", async () => {
  const game = await openHangar({});
  await click(game, FIRST_SLOT);
  // The first push only shows the focus.
  for (let pushes = 0; pushes < 18; pushes++) {
    // With 18 pushes, 17 move the focus, which brings it to the last gun.
    await game.pressPad(PAD.Right);
    await game.step(4);
  }
  for (const button of [PAD.A, PAD.Left, PAD.Left, PAD.A]) await game.pressPad(button);
  await waitForView(game, GUN_TRY);
  await until(game, "play", 2000);
  await game.page.keyboard.down("Space");
  await game.step(20);
  expect((await look(game)).gunShots).toBeGreaterThan(0);
  await game.page.keyboard.up("Space");
  // Button 9 pauses the flight. The stick then goes right to move the focus in the pause panel,
  // and button 0 presses what it reached, which leads back to the hangar.
  await game.pressPad(9);
  await game.step(40);
  await game.setPad([], 1);
  await game.step(4);
  await game.pressPad(0);
  await waitForView(game, View.HANGAR);
  await game.step(40);
  expect(await getChosenItem(game)).toBe("nuclearBlaster");
  // One push left reaches the neighbouring gun, so the pad's focus is really on the card and not
  // just the selection.
  await game.pressPad(PAD.Left);
  expect(await getChosenItem(game)).toBe("bouncyGun");
});

test("after a lost flight, a player is led to his gun's upgrades", async () => {
  // The gun is already bought, upgraded once and equipped, so the lost flight is flown with it and
  // its name can be expected in the armoury.
  const game = await openHangar({ savedPrimaryGunList1: "smg4", smg4: "1|0|0|0|0|" });
  await ask(game, "openFlight");
  await until(game, "play", 2000);
  await ask(game, "loseFlight");
  await until(game, "ScreenGameOver");
  await game.step(60);
  await click(game, "boundingbox3");
  await waitForView(game, View.HANGAR);
  await game.step(40);
  expect(await getChosenItem(game)).toBe("smg4");
});

test("a swipe changes the area only on the missions board", async () => {
  const game = await openHangar({ currentRank: "5", LAST_MISSION_AREA: "1" }, true);
  const swipe = async () => {
    // One finger moves 400 pixels to the left in five touches. The empty list after them lifts it.
    for (const x of [900, 800, 700, 600, 500]) await game.touch([{ id: 1, x, y: 246 }]);
    await game.touch([]);
    await game.step(40);
    return game.run(
      async (load) =>
        (await load<typeof Missions>("src/newgameproject/menu/missions/SideMission.ts")).SideMission
          .shownArea,
    );
  };
  // The same swipe is made in three states. The first two have to leave area 1 as it is, so that
  // the change to 2 at the end comes from the open board.
  await click(game, FIRST_SLOT);
  expect(await swipe(), "the armoury covers the missions").toBe(1);
  await game.press("Escape");
  await game.step(40);
  expect(await swipe(), "the missions are closed").toBe(1);
  await click(game, "missions.open");
  expect(await swipe()).toBe(2);
});
