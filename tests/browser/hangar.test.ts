import { expect, test } from "vitest";
import type * as Manager from "../../src/gamemanager/GameManager.ts";
import type * as Selector from "../../src/gamemanager/gui/ButtonSelector.ts";
import type * as Maps from "../../src/gamemanager/map/PolygonMap.ts";
import type * as Scales from "../../src/gamemanager/TimeScales.ts";
import type * as Flight from "../../src/newgameproject/flight/flight.ts";
import type * as Mode from "../../src/newgameproject/levels/GameMode.ts";
import type * as Missions from "../../src/newgameproject/menu/missions/SideMission.ts";
import type * as Profile from "../../src/newgameproject/profile/PlayerProfile.ts";
import type * as Menu from "../../src/newgameproject/shop/GUIDecoImages.ts";
import { GamePage } from "./GamePage.ts";
import { enterView, getView, openView, PILOT, readStore, requestView, View, waitForView } from "./views.ts";
import { type Button, click, type Place, ways } from "./ways.ts";

const HELP = 504;
const CONTROLS = 523;
const CRATES = 526;
const STORY = 506;
const SHOP = 515;
const FLIGHT_SHELF = 518;

const EGG_RESCUE = "home.Saviour";
const FLY = "survivalOptionPanel_GUI_Button.001";
const MISSIONS = "missions.open";
const HOLD_OUT = "sideMissionSpot.holdOut";
const FLY_MISSION = "missions.fly";
/** Of a flight's result. */
const NEXT = "resume_box";
const ZIP_POP: Place = [200, 350];
const SKIP: Place = [128, 648];
/** Its place on a standard pad. */
const PAD_B = 1;

/** Ways back to the races. */
const exits: Readonly<Record<string, (game: GamePage) => Promise<void> | undefined>> = {
  touch: (game) => ways.touch?.(game, "back"),
  keys: (game) => game.press("Escape"),
  pad: (game) => game.pressPad(PAD_B),
};

test.each(Object.entries(exits))("by %s, the hangar leads back to the races", async (way, leave) => {
  const game = await GamePage.open({ hasTouch: way === "touch", saved: PILOT });
  await enterView(game, View.HANGAR);
  await game.step(20);
  await leave(game);
  await game.step(40);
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
        // Some are for fingers alone.
        (button) => ButtonSelector.isSelectable(button) && ButtonSelector.findByName(button.name),
      );
      return buttons.flatMap((start) => {
        const reached = new Set([start.name]);
        for (const name of reached) {
          for (const key of [114, 115, 116, 117]) {
            ButtonSelector.setFocus(ButtonSelector.findByName(name));
            ButtonSelector.moveFocus(key);
            reached.add(ButtonSelector.getFocused()?.name ?? name);
          }
        }
        return buttons.filter(({ name }) => !reached.has(name)).map(({ name }) => `${start.name} to ${name}`);
      });
    });
    expect(lost).toEqual([]);
  },
);

test("when the hangar doesn't come, the player is back in the main menu and hears of it", async () => {
  const game = await GamePage.open({
    prepare: (page) => page.route(/assets\/maps\/GUI/, (route) => route.abort()),
  });
  await openView(game, View.MENU);
  await game.step(20);
  await requestView(game, View.HANGAR);
  await game.stepUntil(async (load) => {
    const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
    return (GameManager.currentView?.subViews.size ?? 0) > 0;
  }, 3000);
  await game.step(40);
  await game.press("Enter");
  await game.step(40);
  await game.press("Enter");
  await waitForView(game, View.LEVELS);
  expect(game.failures.splice(0).join("\n")).toContain("maps/GUI");
});

test.each(Object.keys(ways))(
  "by %s, a player chooses a mode, flies, takes his reward to the shop and comes back to the hangar",
  async (way) => {
    const saved = { ...PILOT, currentRank: "3", RC: "0" };
    const game = await GamePage.open({ hasTouch: way === "touch", saved });
    const choose = async (button: Button, view: number) => {
      await ways[way]?.(game, button);
      await waitForView(game, view);
      await game.step(90);
    };
    await enterView(game, View.HANGAR);
    await game.step(20);
    await choose(EGG_RESCUE, View.HANGAR);
    await choose(FLY, View.PLANES);
    await choose("play_box", View.FLIGHT);
    await game.step(110);
    const mode = await game.run(async (load) => {
      const { requestScreen } = await load<typeof Flight>("src/newgameproject/flight/flight.ts");
      const { TimeScales } = await load<typeof Scales>("src/gamemanager/TimeScales.ts");
      const { PlayerProfile } = await load<typeof Profile>("src/newgameproject/profile/PlayerProfile.ts");
      PlayerProfile.addXP(60_000);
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
    await choose("shop.flightPurchase", FLIGHT_SHELF);
    const before = Number((await readStore(game)).RC);
    await choose(ZIP_POP, FLIGHT_SHELF);
    await choose("Yes", FLIGHT_SHELF);
    expect(await readStore(game)).toMatchObject({ RC: String(before - 120), current_adrenaline: "2" });
    await choose("backToShop", SHOP);
    await choose("back", View.HANGAR);
  },
);

test("who only has a look at the missions still flies the mode that he has chosen", async () => {
  const game = await GamePage.open({ saved: { ...PILOT, currentRank: "3" } });
  await enterView(game, View.HANGAR);
  await game.step(20);
  await click(game, EGG_RESCUE, MISSIONS);
  await game.press("Escape");
  await game.step(60);
  const mode = await game.run(
    async (load) => (await load<typeof Mode>("src/newgameproject/levels/GameMode.ts")).GameMode.current?.name,
  );
  expect(mode).toBe("Saviour");
});

test("whoever opens the hangar for the first time sets out with one key", async () => {
  const game = await GamePage.open();
  await enterView(game, View.HANGAR);
  await game.step(20);
  await game.press("Enter");
  await waitForView(game, STORY);
});

test("he also does when he comes by way of the armoury, which covers the hangar at first", async () => {
  const game = await GamePage.open();
  await game.run(async (load) => {
    const { GUIDecoImages } = await load<typeof Menu>("src/newgameproject/shop/GUIDecoImages.ts");
    GUIDecoImages.nextInArmoury = "smg1";
  });
  await enterView(game, View.HANGAR);
  await game.step(60);
  await game.press("Escape");
  await game.step(60);
  await game.press("Enter");
  await waitForView(game, STORY);
});

test("the story ends after the last area's duel, and leads back to the hangar also at the next start", async () => {
  const game = await GamePage.open({ saved: { ...PILOT, "10_MISSIONS_WON": "BossChallenge_1" } });
  await requestView(game, View.HANGAR);
  await waitForView(game, STORY);
  await game.step(300);
  await game.tap(...SKIP);
  await waitForView(game, View.CREDITS);
  await game.press("Escape");
  await waitForView(game, View.HANGAR);
});

test("without fuel FLY leads no further, until the pilot has a drink; then the flight takes its share", async () => {
  const game = await GamePage.open({ saved: { ...PILOT, storageStamina: "0" } });
  await enterView(game, View.HANGAR);
  await game.step(20);
  await game.press("Enter");
  await game.step(90);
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
  expect((await readStore(game)).storageStamina, "it may still never come").toBe("10");
  await game.step(200);
  expect(await readStore(game)).toMatchObject({ storageStamina: "9", storageEnergyDrink: "0" });
});

async function pressKeys(game: GamePage, ...keys: string[]) {
  for (const key of keys) {
    await game.press(key);
    await game.step(12);
  }
}

const getMode = (game: GamePage) =>
  game.run(async (load) => {
    const { GameMode } = await load<typeof Mode>("src/newgameproject/levels/GameMode.ts");
    return GameMode.current?.title;
  });

/** Finds the board of missions with the keys alone. */
async function openMissions(won: Readonly<Record<string, string>> = {}): Promise<GamePage> {
  const game = await GamePage.open({ saved: { ...PILOT, ...won, storageStamina: "10" } });
  await enterView(game, View.HANGAR);
  await game.step(20);
  // Past the modes to the upper edge, and along it.
  const way = [...Array<string>(5).fill("ArrowUp"), ...Array<string>(4).fill("ArrowLeft"), "Enter"];
  await pressKeys(game, ...way);
  await game.step(60);
  return game;
}

test("a question that is closed leaves the keys where they were before it", async () => {
  const game = await GamePage.open({ saved: PILOT });
  await enterView(game, View.HANGAR);
  await game.step(20);
  // By the back key, and by "No".
  for (const answer of [["Escape"], ["ArrowRight", "Enter"]]) {
    await pressKeys(game, "Escape");
    await game.step(40);
    await pressKeys(game, ...answer);
    await game.step(40);
  }
  await game.press("Enter");
  await waitForView(game, View.PLANES);
});

test("with the keys alone a player finds a mission and sets out for it", async () => {
  const game = await openMissions();
  await pressKeys(game, "ArrowRight", "Enter", "ArrowDown", "Enter");
  await waitForView(game, View.FLIGHT);
});

test.each([
  { won: "the story", sizes: "", next: "Hold Out" },
  {
    won: "the story and one mission in all sizes",
    sizes: "WaveChallenge_0|WaveChallenge_1|WaveChallenge_2",
    next: "Quick!",
  },
])("after $won, the keys begin at the mission that comes next", async ({ sizes, next }) => {
  const game = await openMissions({ LEVELS_COMPLETED: "1000|", "1_MISSIONS_WON": sizes });
  await pressKeys(game, "Enter", "Enter");
  await waitForView(game, View.FLIGHT);
  expect(await getMode(game)).toBe(next);
});

test("who has won a mission is offered its next size, in the area where he has flown", async () => {
  const area = { LAST_MISSION_AREA: "2", "2_MISSIONS_WON": "WaveChallenge_0" };
  const saved = { ...PILOT, currentRank: "3", storageStamina: "10", ...area };
  const game = await GamePage.open({ saved });
  await enterView(game, View.HANGAR);
  await game.step(20);
  await click(game, MISSIONS, HOLD_OUT, FLY_MISSION);
  await waitForView(game, View.FLIGHT);
  await game.step(110);
  await game.run(async (load) => {
    (await load<typeof Flight>("src/newgameproject/flight/flight.ts")).requestScreen("levelClear");
  });
  await game.step(90);
  await click(game, NEXT);
  await waitForView(game, View.HANGAR);
  await game.step(90);
  const offered = await game.run(async (load) => {
    const { SideMission } = await load<typeof Missions>("src/newgameproject/menu/missions/SideMission.ts");
    return [SideMission.shownArea, SideMission.current?.info.winCount];
  });
  expect(offered).toEqual([2, 2]);
  await click(game, FLY_MISSION);
  await waitForView(game, View.FLIGHT);
  expect(await getMode(game)).toBe("Hold Out");
});

test("the first key flies the mission that a finger has chosen", async () => {
  const game = await openMissions();
  await ways.touch?.(game, HOLD_OUT);
  await game.step(20);
  await pressKeys(game, "Enter");
  await waitForView(game, View.FLIGHT);
  expect(await getMode(game), "not the story, where the keys were before").toBe("Hold Out");
});

test("the help has nine pages for keys and fingers, and leads back to the hangar", async () => {
  const game = await GamePage.open({ hasTouch: true, saved: PILOT });
  await enterView(game, View.HANGAR);
  await enterView(game, HELP);
  const getPage = () =>
    game.run(async (load) => {
      const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
      return (GameManager.currentView as unknown as { readonly currentPage: number }).currentPage;
    });
  await game.press("ArrowLeft");
  expect(await getPage()).toBe(0);
  await game.press("ArrowRight");
  await game.touchAt(1190, 360);
  expect(await getPage()).toBe(2);
  for (let page = 0; page < 9; page++) await game.press("ArrowRight");
  expect(await getPage()).toBe(8);
  await game.touchAt(77, 648);
  await waitForView(game, View.HANGAR);
});

test("the keys of a flight lie where the player has them, and do what he wants", async () => {
  const game = await GamePage.open({ hasTouch: true, userAgent: "Android", saved: PILOT });
  await enterView(game, View.HANGAR);
  const touch = async (button: string) => {
    await ways.touch?.(game, `controls.${button}`);
    await game.step(60);
  };
  const open = async () => {
    await enterView(game, CONTROLS);
    await game.step(20);
  };
  const readKeys = async () => (await readStore(game)).keyboardMap_LEFT;
  await open();
  await touch("right");
  await ways.touch?.(game, "button2Bound");
  await game.step(60);
  expect(await readStore(game), "a phone begins with what fingers do").toMatchObject({
    controllerPreference: "2",
  });
  await touch("keyboard");

  await touch("LEFT");
  await game.press("Escape");
  await game.step(20);
  expect(await getView(game), "Escape only gives the search up").toBe(CONTROLS);
  await touch("LEFT");
  await game.press("KeyJ");
  await touch("accept");
  await waitForView(game, View.HANGAR);
  const changed = await readKeys();
  await open();
  await touch("keyboard");
  await touch("default");
  await touch("cancel");
  await waitForView(game, View.HANGAR);
  expect(await readKeys(), "who cancels keeps his keys").toBe(changed);
  await open();
  await touch("keyboard");
  await touch("default");
  await touch("accept");
  await waitForView(game, View.HANGAR);
  expect(changed).toContain("38");
  expect(await readKeys()).not.toContain("38");
});
