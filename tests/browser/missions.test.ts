/*
 * Plays through the ways from the hangar to the missions board and into a flight, by keys, clicks
 * and touch. Each test opens the game with a saved state that sets rank, stamina or won missions,
 * and then checks which mode is flown or what was saved. The waits between inputs let a view or
 * board open before the next input.
 */
import { expect, test } from "vitest";
import type * as Flight from "../../src/newgameproject/flight/flight.ts";
import type * as Mode from "../../src/newgameproject/levels/GameMode.ts";
import type * as Missions from "../../src/newgameproject/menu/missions/SideMission.ts";
import { GamePage } from "./GamePage.ts";
import { enterView, PILOT, readStore, View, waitForView } from "./views.ts";
import { click, pressKeys, ways } from "./ways.ts";

const EGG_RESCUE = "home.Saviour";
const MISSIONS = "missions.open";
const HOLD_OUT = "sideMissionSpot.holdOut";
const FLY_MISSION = "missions.fly";
/** A button of a flight's result. */
const NEXT = "resume_box";

test("a player who only looks at the missions still flies the mode he has chosen", async () => {
  const game = await GamePage.open({ saved: { ...PILOT, currentRank: "3" } });
  await enterView(game, View.HANGAR);
  await game.step(20);
  await click(game, EGG_RESCUE, MISSIONS);
  // Leaves the board without flying. The mode clicked before it must still be the current one.
  await game.press("Escape");
  await game.step(60);
  const mode = await game.run(
    async (load) => (await load<typeof Mode>("src/newgameproject/levels/GameMode.ts")).GameMode.current?.name,
  );
  expect(mode).toBe("Saviour");
});

/**
 * Returns the title that the player reads, such as "Hold Out", not the mode's name.
 */
const getMode = (game: GamePage) =>
  game.run(async (load) => {
    const { GameMode } = await load<typeof Mode>("src/newgameproject/levels/GameMode.ts");
    return GameMode.current?.title;
  });

/** Opens the missions board with keys alone. */
async function openMissions(won: Readonly<Record<string, string>> = {}): Promise<GamePage> {
  // Later entries win: a test may replace values of PILOT through won, but the stamina is 10 in
  // any case.
  const game = await GamePage.open({ saved: { ...PILOT, ...won, storageStamina: "10" } });
  await enterView(game, View.HANGAR);
  await game.step(20);
  // The way leads past the modes to the upper edge, and along it.
  const way = [...Array<string>(5).fill("ArrowUp"), ...Array<string>(4).fill("ArrowLeft"), "Enter"];
  await pressKeys(game, ...way);
  await game.step(60);
  return game;
}

test("a player finds a mission and starts it with keys alone", async () => {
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
])("after $won, the focus begins at the next mission", async ({ sizes, next }) => {
  // The number in front of _MISSIONS_WON is the area, and the sizes won there are joined by "|".
  // With all three sizes of WaveChallenge won, "Hold Out" is finished and the focus must begin at
  // "Quick!".
  const game = await openMissions({ LEVELS_COMPLETED: "1000|", "1_MISSIONS_WON": sizes });
  await pressKeys(game, "Enter");
  await game.step(20);
  // No arrow key has been pressed on the board, so the mission that starts is the one where the
  // focus began.
  await pressKeys(game, "Enter");
  await waitForView(game, View.FLIGHT);
  expect(await getMode(game)).toBe(next);
});

test("a player who wins a mission is offered its next size in the same area", async () => {
  // The first size is already won in area 2, so the flight below is for the second.
  const area = { LAST_MISSION_AREA: "2", "2_MISSIONS_WON": "WaveChallenge_0" };
  const saved = { ...PILOT, currentRank: "3", storageStamina: "10", ...area };
  const game = await GamePage.open({ saved });
  await enterView(game, View.HANGAR);
  await game.step(20);
  await click(game, MISSIONS, HOLD_OUT, FLY_MISSION);
  await waitForView(game, View.FLIGHT);
  await game.step(110);
  // Asks for the result screen directly, so the test doesn't have to win the flight.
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
  // Area 2, and two wins: the saved one and the one just flown.
  expect(offered).toEqual([2, 2]);
  // Nothing is chosen again, so this flies what the board offers by itself.
  await click(game, FLY_MISSION);
  await waitForView(game, View.FLIGHT);
  expect(await getMode(game)).toBe("Hold Out");
});

test("a player who chooses a mission and turns to another area flies the one that he sees there", async () => {
  const game = await openMissions({ currentRank: "3" });
  // The mission is chosen before the area changes. The saved area 2 then shows that the flight
  // belongs to the area on the screen, not to the earlier choice.
  await click(game, HOLD_OUT, "missions.forth", FLY_MISSION);
  await waitForView(game, View.FLIGHT);
  expect(await readStore(game)).toMatchObject({ LAST_MISSION_AREA: "2" });
});

test("the first key press starts the mission that a finger has chosen", async () => {
  const game = await openMissions();
  // The touch must move the focus as well, since Enter starts whatever has it.
  await ways.touch?.(game, HOLD_OUT);
  await game.step(20);
  await pressKeys(game, "Enter");
  await waitForView(game, View.FLIGHT);
  expect(await getMode(game), "not the story, which had the focus before").toBe("Hold Out");
});
