import { scenes } from "../../src/newgameproject/tutorial/sceneTitles.ts";
import { fixture } from "./fixture.ts";
import type * as Fixture from "./fixtures/flight.ts";
import { GamePage, type GamePageOptions } from "./GamePage.ts";
import { openView, PILOT, View } from "./views.ts";

export const ask = fixture<typeof Fixture>("flight");
export const look = (game: GamePage) => ask(game, "look");
/** Steps from one look at the flight to the next. */
const LOOK_EVERY = 10;

/** Steps until this overlay is open, or until the flight runs ("play"). */
export async function until(game: GamePage, screen: string, mostSteps = 600) {
  for (let steps = 0; steps < mostSteps; steps += LOOK_EVERY) {
    if ((await look(game)).screen === screen) return;
    await game.step(LOOK_EVERY);
  }
  throw new Error(`No ${screen}: ${JSON.stringify(await look(game))}`);
}

/** A store in which all lessons were given. Otherwise they would stop the flights. */
const taught = Object.fromEntries(scenes.map((scene) => [`TX4_TutorialActivationCount_${scene}`, "1"]));

/** Opens the first flight from the menu, and stops at its count-down. `map` replaces the flight's own. */
export async function openFlight(
  options: GamePageOptions = {},
  map?: string,
  mode?: number,
): Promise<GamePage> {
  const game = await GamePage.open({ ...options, saved: { ...PILOT, ...taught, ...options.saved } });
  await openView(game, View.MENU);
  await ask(game, "openFlight", map, mode);
  await until(game, "screenCountDown");
  return game;
}
