import { GameGlobals } from "../../../src/gamemanager/GameGlobals.ts";
import { GameManager } from "../../../src/gamemanager/GameManager.ts";
import { Transition } from "../../../src/gamemanager/views/Transition.ts";
import { CharacterRoster } from "../../../src/newgameproject/characters/CharacterRoster.ts";
import { flight } from "../../../src/newgameproject/flight/flight.ts";
import { ViewId } from "../../../src/newgameproject/ids/ViewId.ts";
import { getFlight } from "../../../src/newgameproject/levels/flights.ts";
import { GameMode } from "../../../src/newgameproject/levels/GameMode.ts";
import { LevelInfo } from "../../../src/newgameproject/levels/LevelInfo.ts";
import { PlayerProfile } from "../../../src/newgameproject/profile/PlayerProfile.ts";
import { AICar } from "../../../src/TarmacDash/karts/AICar.ts";
import { race } from "../../../src/TarmacDash/race.ts";
import { Robot } from "../../robot/Robot.ts";
import { skills } from "../../robot/Skill.ts";

declare global {
  interface Window {
    visit: typeof visit;
  }
}

/** Frames after which a screen has arrived and takes keys, and more frames than the longest race takes. */
const ARRIVE = 60;
const MOST_FRAMES = 20_000;

/** Steps the game with a frame on the screen, because only then do pictures go to the graphics card. */
const step = async () => window.wimbrel?.step(1);

function sendKey(code: string, isDown: boolean) {
  window.dispatchEvent(new KeyboardEvent(isDown ? "keydown" : "keyup", { code }));
}

async function linger() {
  for (let frame = 0; frame < ARRIVE; frame++) await step();
}

async function press(...codes: string[]) {
  for (const code of codes) {
    sendKey(code, true);
    await step();
    sendKey(code, false);
    await linger();
  }
}

async function stepUntil(what: string, isThere: () => boolean, beforeStep = () => {}) {
  for (let frame = 0; !isThere(); frame++) {
    if (frame > MOST_FRAMES) throw new Error(`The visit never reached ${what}.`);
    beforeStep();
    await step();
  }
}

async function open(id: number) {
  const before = GameManager.currentView;
  GameGlobals.requestViewChange(id);
  await stepUntil(
    `view ${id}`,
    () => GameManager.currentView !== before && GameManager.currentView?.id === id,
  );
  await linger();
}

async function waitForStart() {
  await stepUntil("the race", () => race.screens.currentScreen === null && !Transition.isRunning);
  await stepUntil("the start", () => race.hud?.countDownEnded === true);
  await linger();
}

/** Puts all three kinds of rivals into the next race. Usually, only the first race of a visit has them all. */
function inviteAllRivals() {
  AICar.skinCounter = 0;
}

/** Visits views as a player does, all in one page, so that anything a view leaves behind adds up. */
const visit = {
  async seeMenus(): Promise<void> {
    await stepUntil("the menu", () => GameManager.currentView?.id === ViewId.MAIN_MENU);
    for (const id of [ViewId.CREDITS, ViewId.MAIN_MENU, ViewId.LEVEL_SELECT, ViewId.RACER_SELECT])
      await open(id);
  },

  seeHangar: (): Promise<void> => open(ViewId.SURVIVAL),

  /** Goes from the hangar through any story to the count-down of this mode's flight. */
  async fly(mode: string): Promise<void> {
    LevelInfo.selectGameModeByName(mode);
    LevelInfo.currentLevel = getFlight(GameMode.current);
    LevelInfo.startCurrentLevel();
    let isDown = false;
    await stepUntil(
      `the flight ${mode}`,
      () => flight.screens.currentScreen?.name === "screenCountDown",
      () => {
        isDown = !isDown;
        sendKey("Enter", isDown);
      },
    );
    sendKey("Enter", false);
  },

  /** Looks at the flight for a moment, then returns to the hangar. */
  async returnToHangar(): Promise<void> {
    await stepUntil("the flight's start", () => flight.screens.currentScreen === null);
    await linger();
    await open(ViewId.SURVIVAL);
  },

  listRacers: (): string[] => [...CharacterRoster.characters].map(({ name }) => name),

  /** Starts a race from any view, and waits for the loading screen and the count-down. */
  async start(level: number, racer: string): Promise<void> {
    const character = CharacterRoster.findByName(racer);
    if (!character) throw new Error(`There is no racer ${racer}.`);
    PlayerProfile.setSelectedCharacter(character);
    LevelInfo.setCurrentLevel(level);
    inviteAllRivals();
    await open(ViewId.PLAY);
    await waitForStart();
  },

  /** Restarts the race from the pause panel, and confirms the question. */
  async restart(): Promise<void> {
    const before = GameManager.currentView;
    inviteAllRivals();
    await press("Escape", "ArrowDown", "Enter", "Enter");
    await stepUntil("the restart", () => GameManager.currentView !== before);
    await waitForStart();
  },

  async driveToResult(): Promise<void> {
    const robot = new Robot(skills.good, sendKey);
    await stepUntil(
      "the result",
      () => race.screens.currentScreen !== null,
      () => robot.drive(),
    );
    robot.letGo();
    await linger();
  },
};

window.visit = visit;
