/*
 * Drives whole menus without a screen: a test writes its buttons as map records, loads them as the
 * current GUI map, then clicks them by name and steps the map. The outcome is read from spies,
 * such as the shared one behind the commands "first" and "second", or from the entities that the
 * map then holds. Wallet, profile, selected item and game mode are static state, so a test sets
 * the values that it depends on. Records must be in the asset store before the map is loaded, and
 * a spy that should see or replace part of the loading must be in place by then too.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import "./guiMapKinds.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { DecorationText } from "../../gamemanager/decorations/DecorationText.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { initializeEntities, loadMap } from "../../gamemanager/map/loadMap.ts";
import { MapResources } from "../../gamemanager/map/MapResources.ts";
import { writeMapRecords } from "../../gamemanager/map/mapText.ts";
import { MapType, PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { broadcastGuiEvent, GuiEvent } from "../ids/GuiEvent.ts";
import { GameMode } from "../levels/GameMode.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { CurrencyWallet } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../profile/PlayerRankInfo.ts";
import type { Answer } from "../screens/dialogs.ts";
import { GUIDecoImages } from "../shop/GUIDecoImages.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { UNLOCK } from "../shop/PurchaseStatus.ts";
import { levels, openShop, priced } from "../shop/shopFixture.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { parseActions, runActions } from "./actions/ButtonAction.ts";
import { registerCommands } from "./actions/commands.ts";
import { GUIButtonAbstract } from "./buttons/GUIButtonAbstract.ts";
import { GUIButtonToggle } from "./buttons/GUIButtonToggle.ts";
import { ShopCategoriesButton } from "./buttons/ShopCategoriesButton.ts";
import { GUIButtonMultiState } from "./buttons/states/GUIButtonMultiState.ts";
import { findAnyEntity, findEntity } from "./findEntity.ts";
import { GameTutorial } from "./GameTutorial.ts";
import { checkGuiCondition } from "./guiConditions.ts";

/**
 * One spy serves both commands, so its list of calls shows what ran and also in which order.
 */
const run = vi.fn();
// Map records in these tests reach the two commands as custom>first and custom>second.
registerCommands({ first: () => run("first"), second: () => run("second") });

/**
 * The position lies inside the map that open makes: x -2600 is 113 from its edge at -2713, and y
 * -700 is 37 from its edge at -737.
 */
const button = (type: string, name: string, attributes: string) => ({
  type,
  name,
  position: "(-2600,-700,0)",
  attributes,
});

/** The area where the button of this name can be pressed. */
const areaOf = (owner: string, attributes = "") => ({
  ...button("COLLIDER", `${owner}.area`, `belongsTo=${owner};${attributes}`),
  bounds: "(-50,-20,50,20)",
  vertices: "(-50,-20,0),(50,-20,0),(50,20,0),(-50,20,0)",
  edges: "(0,1),(1,2),(2,3),(3,0)",
});

/**
 * Puts a map record of 1280 by 720 in front of the given ones, makes the result the current map
 * and returns helpers bound to it.
 */
function open(...buttons: Record<string, string>[]) {
  const info = {
    type: "MAPINFO",
    position: "(-2713,-737,0)",
    vertices: "(0,0,0),(1280,0,0),(1280,720,0),(0,720,0)",
  };
  AssetStore.put("maps/test/menu.map", writeMapRecords([info, ...buttons]));
  const map = new PolygonMap();
  PolygonMap.currentMap = map;
  loadMap(map, MapType.GUI, ["maps/test/menu.map|GUI"]);
  initializeEntities(map);
  CameraController.initCamera(map);
  // Presses the button object itself, without looking for what lies at a point, so a button needs
  // no collider here. An unknown name throws, lest a misspelt test pass because nothing ran.
  const click = (name: string) => {
    const found = map.entityByName.get(name);
    if (!(found instanceof GUIButtonAbstract)) throw new Error(`There is no button "${name}".`);
    found.press();
    found.click();
  };
  // Actions and animations advance with the updates of the map, so a test decides here how much
  // time passes.
  const step = (count = 1) => {
    for (let i = 0; i < count; i++) map.update();
  };
  return { click, step };
}

// Clearing drops the recorded calls but keeps the function, which the registered commands still
// hold.
beforeEach(() => run.mockClear());
// Several spies replace methods on prototypes or static classes, and would otherwise reach into
// the next test.
afterEach(() => vi.restoreAllMocks());

test("a click acts once, in the next step, unless the button is hidden", () => {
  const { click, step } = open(
    button("GUI_BUTTON", "go", "actions=custom>first;"),
    button("GUI_BUTTON", "gone", "actions=custom>second;hideCondition=isAndroid;"),
  );
  step();
  click("go");
  expect(run).not.toHaveBeenCalled();
  step();
  click("go");
  click("gone");
  step(10);
  // Three clicks leave a single call: the second click on "go" adds none, and "gone" is hidden by
  // its condition. The ten steps before this would have brought a late one to light.
  expect(run.mock.calls).toEqual([["first"]]);
});

// Both attributes stand on the collider's record but take effect on the button named by belongsTo.
test("a collider can attach its button to another one, and make it a back button", () => {
  const played = vi.spyOn(SoundRegistry, "playSound").mockReturnValue(-1);
  const { click } = open(
    button("GUI_BUTTON", "board", ""),
    button("GUI_BUTTON", "back", "actions=custom>first;"),
    areaOf("back", "parent=board;isBackKey=true;"),
  );
  click("back");
  // The sound is due during the click itself, so no step is needed. Comparing the whole list also
  // rules out a second, ordinary click sound.
  expect(played.mock.calls).toEqual([[guiSound.back]]);
  expect(findAnyEntity("back")?.parent).toBe(findAnyEntity("board"));
});

test("a button with several states runs the actions in the file that its map names", () => {
  openShop({ Gadgets: { pop: priced("0,0,0") } });
  // The file goes from a state to an event and then to the actions: canPurchase, on, custom.
  AssetStore.put("jsonFiles/own.json", JSON.stringify({ canPurchase: { on: { custom: "first" } } }));
  const { click } = open({
    ...button("GUI_MULTISTATEBUTTON", "buy", "subType=equip;data=pop|100|RC;jsonPath=jsonFiles/own.json;"),
    textureAndTextObjects: "canPurchase=pressed,released",
  });
  // Sets the state by hand, so that the test doesn't depend on which state the shop data would
  // lead to.
  findEntity("buy", GUIButtonMultiState)?.setButtonState("canPurchase");
  click("buy");
  // No step follows the click, so this kind of button must run its actions within the click,
  // unlike the plain button of the first test.
  expect(run.mock.calls).toEqual([["first"]]);
});

test("a switch that has opened a dialog goes off after the answer", () => {
  openShop({ Gadgets: { energyDrink: priced("2,0,0") } });
  // Without stamina or drinks, and with exactly the 2 gold that a drink costs, the command has to
  // ask the player before it can go on.
  Object.assign(PlayerProfile, { stamina: 0, energyDrinks: 0 });
  CurrencyWallet.gold = 2;
  // The spy shows nothing and keeps the question open, so the switch can be looked at before the
  // answer.
  const asked = vi.spyOn(PlatformService, "showDialogBox").mockReturnValue(null);
  const { click } = open(button("GUI_TOGGLE_BUTTON", "drink", "actionsOn=custom>useEnergyDrink;"));
  click("drink");
  const toggle = findEntity("drink", GUIButtonToggle);
  expect(toggle?.isOn).toBe(true);
  // The fifth argument of the dialog call is the function that takes the player's answer.
  const answer = asked.mock.lastCall?.[4] as Answer | undefined;
  answer?.(1);
  expect(toggle?.isOn).toBe(false);
});

// Within the argument, # takes the place of > and @ parts the actions, so that the outer list
// isn't split at them. The new list is custom>second and then custom>first.
test("an action can replace the actions of another button", () => {
  const { click, step } = open(
    button("GUI_BUTTON", "other", "actions=custom>first;"),
    button("GUI_BUTTON", "teacher", "actions=changeButtonAction>other|custom#second@custom#first;"),
  );
  click("teacher");
  // The teacher's own action runs in this step. Before it, "other" would still have its old
  // action.
  step();
  click("other");
  step();
  expect(run.mock.calls).toEqual([["second"], ["first"]]);
});

// An answer of null means that the test gives none. The rows depend on their order: the last one
// expects no warning because an earlier row has answered the same warning with 1.
test.each([
  { mode: GameMode.SAVIOUR, answer: null, message: undefined, runs: ["first", "second"] },
  { mode: GameMode.MERCENARY, answer: null, message: undefined, runs: ["first", "second"] },
  { mode: GameMode.BOSS_CHALLENGE, answer: 0, message: "Your weapon power is low", runs: [] },
  { mode: GameMode.BOSS_RUSH, answer: 0, message: expect.stringContaining("might get too"), runs: [] },
  {
    mode: GameMode.BOSS_CHALLENGE,
    answer: 1,
    message: "Your weapon power is low",
    runs: ["first", "second"],
  },
  // The player has already ignored this warning.
  { mode: GameMode.BOSS_CHALLENGE, answer: null, message: undefined, runs: ["first", "second"] },
])("an animated button in mode $mode acts after its animation, and warns with $message", (example) => {
  // The click animation lasts 0.2 seconds. The 5 steps below end within it, and the 60 after them
  // go past its end.
  const figure = makeSkeletonData({ boundingbox: boxAt(-9, -9, 9, 9) }, { idle: 1, clicked: 0.2 });
  vi.spyOn(MapResources.prototype, "getSkeletonResources").mockImplementation(() => makeResources(figure));
  const asked = vi.spyOn(PlatformService, "showDialogBoxWithCloseButton").mockReturnValue(null);
  GameMode.current = new GameMode(example.mode);
  const { click, step } = open(
    button(
      "GUI_BUTTON_ANIMATED",
      "fly",
      "onClickActions=custom>first;actions=custom>second;askUser=Weak!|Your weapon power is low;",
    ),
  );
  step();
  click("fly");
  // Without a dialog there is no last call, so this yields undefined, which is what the rows
  // without a warning expect. In the boss rush the message differs from the button's own askUser
  // text.
  expect(asked.mock.lastCall?.[2]).toEqual(example.message);
  const answer = asked.mock.lastCall?.[4] as Answer | undefined;
  if (example.answer !== null) answer?.(example.answer);
  step(5);
  // onClickActions run while the animation still plays, and actions wait for its end. After a
  // refusal both lists stay empty.
  expect(run.mock.calls.flat()).toEqual(example.runs.slice(0, 1));
  step(60);
  expect(run.mock.calls.flat()).toEqual(example.runs);
});

test("the stalls of the shop open their shelves, and close before the player leaves", () => {
  const seconds = { main_idle: 1, main_clicked: 0.2, main_exit: 0.3 };
  const figure = makeSkeletonData({ boundingbox: boxAt(-9, -9, 9, 9) }, seconds);
  vi.spyOn(MapResources.prototype, "getSkeletonResources").mockImplementation(() => makeResources(figure));
  const goTo = vi.spyOn(GameGlobals, "requestViewChange").mockReturnValue();
  // The data of a stall is the number of the view that it opens, so a click on stall518 must ask
  // for view 518.
  const stall = (view: number) =>
    button("GUI_BUTTON_ANIMATED", `stall${view}`, `shopCategory=true;data=${view};`);
  const { click, step } = open(stall(517), stall(518));
  step();
  click("stall518");
  expect(goTo).not.toHaveBeenCalled();
  step(30);
  expect(goTo.mock.calls).toEqual([[518]]);
  const leave = vi.fn();
  // True tells the caller that stalls are closing and that leave will be called later. Two stalls
  // play their exit, yet leave must come once.
  expect(ShopCategoriesButton.playExit(leave)).toBe(true);
  step(60);
  expect(leave).toHaveBeenCalledOnce();
  expect(findAnyEntity("stall517")?.hidden).toBe(true);
});

test.each([
  { prices: "3,120,0", where: "at its left", x: -2700 },
  { prices: "3,0,0", where: "in its place when it has no price itself", x: -2600 },
])("a button that sells for cash gets a twin that sells for gold, $where", ({ prices, x }) => {
  openShop({ Gadgets: { pop: priced(prices) } });
  Object.assign(CurrencyWallet, { gold: 10, cash: 120 });
  // Only the members that the text needs here are given, and a width of 0 keeps the layout out of
  // the test.
  const font = { lineHeight: 10, getStringWidth: () => 0 } as unknown as GameFont;
  vi.spyOn(MapResources.prototype, "getFont").mockReturnValue(font);
  const { step } = open(
    {
      ...button("GUI_MULTISTATEBUTTON", "buy", "subType=purchaseAndUnlock;data=pop|100|RC;"),
      textureAndTextObjects: "canPurchase=pressed,released,price.2,price.2",
    },
    areaOf("buy"),
    {
      ...button("DECORATIONTEXT", "price.2", "data=itemPriceAndPurchaseInfo;belongsTo=buy;"),
      bounds: "(-50,-20,50,20)",
      font: "letters",
    },
  );
  const written = vi.spyOn(DecorationText.prototype, "setText");
  // The action is given twice on purpose: a button that already has its twin must not get another.
  runActions(parseActions("spiltBuyButton>buy,spiltBuyButton>buy", null), null);
  step();
  expect(written.mock.lastCall).toEqual([expect.stringContaining("3")]);
  const twin = findEntity("buy_PC", GUIButtonAbstract);
  // With both prices the twin stands at -2600 - 100 = -2700, one width of the area further left.
  // Without a cash price it takes the place at -2600. Its collider has to move along, so its left
  // edge is 50 less than x.
  expect([twin?.position.x, twin?.collider?.left, twin?.isDisabled()]).toEqual([x, x - 50, false]);
  // The two are "buy" and "buy_PC".
  expect(PolygonMap.currentMap?.guiButtons.size).toBe(2);
});

test.each([
  { kind: "plain", subType: "", state: "canPurchase" },
  { kind: "purchase and unlock", subType: "subType=purchaseAndUnlock;", state: "canBuild" },
])("a $kind button offers a gun with the state $state", ({ subType, state }) => {
  openShop({ Rifles: { peas: priced("0,120,0") } });
  CurrencyWallet.cash = 120;
  // The state is set while the map loads, so the spy has to come before open.
  const shown = vi.spyOn(GUIButtonMultiState.prototype, "setButtonState");
  open(
    {
      ...button("GUI_MULTISTATEBUTTON", "buy", `${subType}data=peas|100|RC;`),
      textureAndTextObjects: "canPurchase=a,a;canBuild=b,b",
    },
    areaOf("buy"),
  );
  expect(shown.mock.lastCall).toEqual([state]);
});

test("a button that invites to buy shows its prices in place of the equip buttons", () => {
  const owned = priced("0,1,0", { equipable: true });
  openShop({ Rifles: { peas: priced("3,120,0"), bees: priced("0,90,0"), owned } });
  InformationUnit.grantItem("owned");
  Object.assign(CurrencyWallet, { gold: 3, cash: 0 });
  const { step } = open(
    {
      ...button("GUI_MULTISTATEBUTTON", "buy", "subType=purchaseAndUnlock;data=current|100|RC;"),
      textureAndTextObjects: "singleBuildNow=a,a;canBuild=b,b;insufficientBuildCredits=c,c",
    },
    areaOf("buy"),
    {
      ...button("GUI_MULTISTATEBUTTON", "equip", "subType=equip;data=owned|100;"),
      textureAndTextObjects: "equipToggle=d,d",
    },
  );
  const shown = vi.spyOn(GUIButtonMultiState.prototype, "setButtonState");
  // Selects an item and returns the states that one refresh sets, in the order of the buttons:
  // buy, equip and, once it exists, the twin. Clearing first leaves out earlier refreshes.
  const look = (item: string) => {
    GUIDecoImages.selectedItem = item;
    shown.mockClear();
    broadcastGuiEvent(GuiEvent.REFRESH);
    return shown.mock.calls.flat();
  };
  expect(look("peas")).toEqual(["singleBuildNow", "equipToggle"]);
  runActions(parseActions("spiltBuyButton>buy", null), null);
  step();
  // Now the prices show: 0 cash can't pay 120, the equip button gives way with null, and the twin
  // can sell for the 3 gold in the wallet.
  expect(look("peas")).toEqual(["insufficientBuildCredits", null, "canBuild"]);
  // Bees have no price in gold, so the twin gets null and the other two return to their former
  // states.
  expect(look("bees")).toEqual(["singleBuildNow", "equipToggle", null]);
});

test.each([
  { subType: "purchaseAndUnlock", index: UNLOCK, state: "canUnlock", x: -2700 },
  { subType: "confirmationButton", index: 0, state: "canUpgrade", x: -2500 },
])("a button in state $state also offers the price in gold", ({ subType, index, state, x }) => {
  const ranks = [
    { Name: "", XP: "0" },
    { Name: "", XP: "5", Unlocks: ["peas"] },
  ];
  AssetStore.put("jsonFiles/ranks.json", JSON.stringify({ ranks }));
  PlayerRankInfo.load();
  const prices = "3,50,0";
  openShop({
    Rifles: { peas: { damage: levels([1, 2], prices), ...priced("0,0,0", { unlockCost: prices }) } },
  });
  // An upgrade needs a gun that the player owns, while the row for unlocking needs one that is
  // still locked.
  if (index !== UNLOCK) InformationUnit.grantItem("peas");
  Object.assign(CurrencyWallet, { gold: 3, cash: 50 });
  const { step } = open(
    {
      ...button("GUI_MULTISTATEBUTTON", "buy", `subType=${subType};data=peas|${index}|RC;`),
      textureAndTextObjects: `${state}=a,a`,
    },
    areaOf("buy"),
  );
  // No spiltBuyButton action is run here: the twin has to appear by itself within these steps.
  step(20);
  const twin = findEntity("buy_PC", GUIButtonMultiState);
  expect([twin?.position.x, twin?.isDisabled()]).toEqual([x, false]);
});

test("a mode other than the story shows the guns", () => {
  open(button("GUI_BUTTON", "s_GUNS.048", ""));
  const guns = PolygonMap.entityByName.get("s_GUNS.048");
  if (guns) guns.hidden = true;
  LevelInfo.gameModes.add(new GameMode(GameMode.SAVIOUR));
  LevelInfo.selectGameModeByName("Saviour");
  expect(guns?.hidden).toBe(false);
});

// A condition that nobody has registered holds. checkView and showOnlyInView give opposite results
// for the same view here, so they can't be swapped.
test.each([
  { player: { currentRank: 3 }, condition: "isSurvivalUnlocked", holds: false },
  { player: { currentRank: 2 }, condition: "isSurvivalUnlocked", holds: true },
  { player: { currentRank: 1, prologuePlayed: true }, condition: "isFirstFlight", holds: true },
  { player: { currentRank: 2, prologuePlayed: true }, condition: "isFirstFlight", holds: false },
  { player: { stamina: 0, energyDrinks: 1 }, condition: "hasNoStaminaAndEnergyDrink", holds: false },
  { player: { stamina: 0, energyDrinks: 0 }, condition: "hasNoStaminaAndEnergyDrink", holds: true },
  { player: {}, condition: "checkView|SURVIVAL", holds: false },
  { player: {}, condition: "showOnlyInView|SURVIVAL", holds: true },
  { player: {}, condition: "nobody knows this", holds: true },
  { player: {}, condition: "ISPAIDBUILD", holds: false },
  { player: {}, condition: "isSelectedItemLocked", holds: false },
])("with $player, $condition is $holds", ({ player, condition, holds }) => {
  Object.assign(PlayerProfile, player);
  expect(checkGuiCondition(null, condition)).toBe(holds);
});

test("a tutorial skips missing buttons, and waits while a dialog is open", () => {
  // The two buttons lie at different places, because the click helper below tells them apart by
  // their centres.
  const { step } = open(button("GUI_BUTTON", "go", "actions=custom>first;"), {
    ...button("GUI_BUTTON", "end", "actions=custom>second;"),
    position: "(-2000,-300,0)",
  });
  const buttons = [...(PolygonMap.currentMap?.guiButtons ?? [])];
  const steps = ["go", "gone", "end"].map((target) => ({ target, message: "" }));
  const tutorial = new GameTutorial(steps);
  const click = () => {
    const [x, y] = [tutorial.getCenterX(), tutorial.getCenterY()];
    // Answers the tutorial's search with the button at whose centre it points now, so the test
    // follows the tutorial instead of choosing a target.
    vi.spyOn(PolygonMap.prototype, "getGUIEntityAt").mockReturnValue(
      buttons.find((one) => one.getCenterX() === x && one.getCenterY() === y) ?? null,
    );
    tutorial.press();
    tutorial.click();
    step(5);
  };
  tutorial.begin();
  click();
  // Pausing and resuming stands for a dialog that closes without an answer. The tutorial must stay
  // at "go", which is why "first" is expected twice.
  tutorial.pause();
  tutorial.resume();
  tutorial.update();
  expect(tutorial.isOver, "no answer was given").toBe(false);
  click();
  // This update leaves "go" behind and passes over "gone", which isn't on the map, so the next
  // click meets "end".
  tutorial.update();
  click();
  tutorial.update();
  expect(run.mock.calls).toEqual([["first"], ["first"], ["second"]]);
  expect(tutorial.isOver).toBe(true);
});
