/*
 * Drives real buttons through clicks, updates and painting in a test flight, and checks what the
 * player gets and what it costs him. Whether boosters are free, and how many he has brought along,
 * is settled when a button is made, so level, rank, equipment and stock have to be in place before
 * that. Pictures are stubs of 50 by 50, and the shared static state is put back after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Storage } from "../../platform/files/Storage.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { ShieldBooster } from "../boosters/auras.ts";
import { BoosterFactory } from "../boosters/BoosterFactory.ts";
import { flight } from "../flight/flight.ts";
import { flightNews, silenceNews } from "../flight/flightNews.ts";
import { GameMode } from "../levels/GameMode.ts";
import { Level } from "../levels/Level.ts";
import type { Player } from "../player/Player.ts";
import { startTestFlight } from "../player/playerFixture.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerProgress } from "../profile/PlayerProgress.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { GUIButtonPowerUp } from "./GUIButtonPowerUp.ts";

/**
 * Matches no index, so equip() switches every slot off.
 */
const NO_SLOT = -1;
/** The index of the second tier's shield, which can be used twice. */
const TWO_SHIELDS = 7;
const STOCK = "shieldStock";
let player: Player;

/**
 * Leaves at most one slot equipped. The button counts only the first equipped slot, so one left
 * over from an earlier case could hide the one under test.
 */
function equip(slot: number) {
  for (const [index, booster] of PlayerProgress.boostersEquipped.entries()) booster.value = index === slot;
}

beforeEach(() => {
  vi.spyOn(Bitmap.prototype, "width", "get").mockReturnValue(50);
  vi.spyOn(Bitmap.prototype, "height", "get").mockReturnValue(50);
  vi.spyOn(SharedAssets, "getBoosterIcon").mockReturnValue(new Bitmap());
  vi.spyOn(SharedAssets, "getSkeleton").mockReturnValue(null);
  player = startTestFlight();
});
// Level 0 and rank 1 make the player a beginner again, so a button in the first waves is free
// unless a test raises one of them.
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
  Level.lastUnlocked = 0;
  equip(NO_SLOT);
  Storage.put(STOCK, "0");
  PlayerProfile.currentRank = 1;
  PlayerProfile.survivedWaves = 0;
  GameMode.current = null;
});

test.each([
  {
    what: "a booster is free in the first levels",
    unlocked: 3,
    stock: 1,
    coins: 5000,
    uses: 3,
    left: [1, 5000],
  },
  {
    what: "a player with a higher rank is no beginner, and pays",
    unlocked: 0,
    rank: 4,
    coins: 3100,
    uses: 1,
    left: [0, 100],
  },
  {
    what: "boosters that were brought along are used first",
    equipped: TWO_SHIELDS,
    stock: 1,
    coins: 0,
    uses: 3,
    left: [0, 0],
  },
  { what: "an empty stock costs coins", stock: 1, coins: 7000, uses: 3, left: [0, 1000] },
  { what: "a player without enough coins gets no booster", stock: 0, coins: 2999, uses: 0, left: [0, 2999] },
])("$what", ({ unlocked = 9, rank = 1, equipped = NO_SLOT, stock = 0, coins, uses, left }) => {
  const started: ShieldBooster[] = [];
  // Keeps each booster that it hands out, so that the test can count them and end the latest one.
  vi.spyOn(BoosterFactory, "createBooster").mockImplementation(() => {
    started.push(new ShieldBooster());
    return started.at(-1) ?? null;
  });
  Level.lastUnlocked = unlocked;
  equip(equipped);
  PlayerProfile.currentRank = rank;
  Storage.put(STOCK, String(stock));
  ScoreManager.setCoins(coins);
  // The constructor reads all that is set above except the coins, which are compared with the
  // price on each click.
  const button = new GUIButtonPowerUp("shield", 100, 100);
  const click = () => {
    button.press(100, 100);
    button.onRelease(100, 100);
  };
  // With two shields brought along and one in stock, the rounds use up the first two and then the
  // stock, and no coins are needed. With one in stock and 7000 coins, the first round empties the
  // stock and the other two cost 3000 each, which leaves 1000.
  for (let round = 0; round < 3; round++) {
    click();
    // The booster is still running, so this click costs nothing.
    click();
    // The button lets go of a booster in update(), once it is marked for removal. Until then it
    // ignores clicks, so the next round could start nothing.
    started.at(-1)?.setRemove(true);
    button.update();
  }
  expect(started).toHaveLength(uses);
  expect([Number(Storage.get(STOCK)), ScoreManager.coins]).toEqual(left);
});

test("in an endless flight, boosters are free only for the first waves", () => {
  GameMode.current = new GameMode(GameMode.MERCENARY);
  ScoreManager.setCoins(0);
  const button = new GUIButtonPowerUp("health", 100, 100);
  // The player has to be hurt, because the heart refuses one with full health. update() comes
  // before the click, so that a change of wave has already taken effect.
  const heal = () => {
    player.hp = 1;
    button.update();
    button.click();
    return player.hp > 1;
  };
  silenceNews();
  PlayerProfile.survivedWaves = 1;
  // This rank would rule out free boosters for a new button. The button here was made at rank 1,
  // and from then on only the waves can end its free use.
  PlayerProfile.currentRank = 4;
  expect(heal()).toBe(true);
  expect(flightNews.waiting).toEqual([]);
  PlayerProfile.survivedWaves = 2;
  expect(heal()).toBe(true);
  expect(flightNews.waiting).toMatchObject([{ text: "Last wave with free boosters!" }]);
  // However quickly the player beats that wave, he can still use them for a while.
  PlayerProfile.survivedWaves = 3;
  expect(heal()).toBe(true);
  // The grace began in the update that brought the news and has been counting down since, so these
  // steps outlast it. After that a heart costs coins, and the player has none.
  for (let step = 0; step < 720; step++) button.update();
  expect(heal()).toBe(false);
});

test("each heart of a flight costs what the table says", () => {
  Level.lastUnlocked = 9;
  ScoreManager.setCoins(20_000);
  const button = new GUIButtonPowerUp("health", 100, 100);
  // A heart leaves nothing running, so the button is ready again without an update. The hit points
  // have to drop each time, or the second click would be refused and cost nothing.
  const prices = [1, 2, 3].map(() => {
    const before = ScoreManager.coins;
    player.hp = 1;
    button.click();
    return before - ScoreManager.coins;
  });
  expect(prices).toEqual([3000, 3000, 3000]);
});

// The rows are the saved share of the price times the face's height: 1500 / 3000 * 50 = 25. With
// 3000 coins the button is no longer too dear, and the same picture is drawn whole as its usual
// face.
test.each([
  { coins: 0, green: 0 },
  { coins: 1500, green: 25 },
  { coins: 3000, green: 50 },
])("$coins coins fill $green rows of a button that costs 3000", ({ coins, green }) => {
  Level.lastUnlocked = 9;
  ScoreManager.setCoins(coins);
  const face = new Bitmap();
  vi.spyOn(SharedAssets, "getImage").mockImplementation((path) => (path.includes("green") ? face : null));
  const draw = vi.spyOn(Bitmap, "drawBitmapAt").mockImplementation(() => {});
  new GUIButtonPowerUp("shield", 100, 100).paint({} as Batch, null, 0);
  // The list has to match in length too, so the green face is drawn exactly once, even with no
  // rows to show.
  expect(draw.mock.calls.filter(([, picture]) => picture === face)).toMatchObject([
    [{}, {}, { rows: green }],
  ]);
});

test("a press released outside the button starts no booster", () => {
  const create = vi.spyOn(BoosterFactory, "createBooster");
  const button = new GUIButtonPowerUp("shield", 100, 100);
  button.press(100, 100);
  button.onRelease(300, 100);
  // The first release has already forgotten the press, so coming back to the button doesn't count.
  button.onRelease(100, 100);
  expect(create).not.toHaveBeenCalled();
});

// The preparations are functions because the player doesn't exist yet when this table is built.
// Where 5000 coins are left, the click was refused. A heart that works leaves 5000 - 3000 = 2000.
test.each([
  {
    what: "full health for a player who is hurt",
    name: "health",
    prepare: () => player.takeDamage(player, 3),
    left: 2000,
  },
  { what: "no health for a player who has it all", name: "health", prepare: () => {}, left: 5000 },
  {
    what: "no shield for a player who has won",
    name: "shield",
    prepare: () => (flight.levelExitStarted = true),
    left: 5000,
  },
  {
    what: "no shield for a player who falls",
    name: "shield",
    prepare: () => player.takeDamage(player, 99),
    left: 5000,
  },
  {
    what: "no booster that can't be made",
    name: "shield",
    prepare: () => vi.spyOn(BoosterFactory, "createBooster").mockReturnValue(null),
    left: 5000,
  },
] as const)("coins buy $what", ({ name, prepare, left }) => {
  // Past the first levels the button isn't free, so a booster that starts shows in the coins.
  Level.lastUnlocked = 9;
  ScoreManager.setCoins(5000);
  prepare();
  const play = vi.spyOn(SoundRegistry, "playSound");
  new GUIButtonPowerUp(name, 100, 100).click();
  expect(ScoreManager.coins).toBe(left);
  // A sound tells the player that he gets nothing.
  expect(play.mock.calls.flat().includes(guiSound.insufficient)).toBe(left === 5000);
  // While this flag is set no booster can start, so it must not last into another test.
  flight.levelExitStarted = false;
});
