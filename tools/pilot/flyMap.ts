import { GameGlobals } from "../../src/gamemanager/GameGlobals.ts";
import { GameManager } from "../../src/gamemanager/GameManager.ts";
import { flight } from "../../src/newgameproject/flight/flight.ts";
import { isInPlay } from "../../src/newgameproject/flight/Steering.ts";
import { ViewId } from "../../src/newgameproject/ids/ViewId.ts";
import { openingRanks } from "../../src/newgameproject/levels/openingRanks.ts";
import { PlayerQuery } from "../../src/newgameproject/player/PlayerQuery.ts";
import type { Gadget } from "../../src/newgameproject/profile/PlayerInventory.ts";
import { PlayerProfile } from "../../src/newgameproject/profile/PlayerProfile.ts";
import { type ManualFrames, repeatableNumbers } from "../../src/platform/loop/ManualFrames.ts";
import { STEPS_PER_SECOND } from "../../src/platform/loop/StepClock.ts";
import { PlatformService } from "../../src/platform/page/PlatformService.ts";
import type { PressKey } from "../robot/Robot.ts";
import { findBoughtGun, setUpgrades } from "./boughtGun.ts";
import { FlightLog, type FlightReport } from "./FlightLog.ts";
import { chooseFlight, type Flight } from "./flights.ts";
import { Pilot } from "./Pilot.ts";
import type { PilotSkill } from "./PilotSkill.ts";

const MOST_STEPS = 15 * 60 * STEPS_PER_SECOND;
const MOST_STEPS_IN_ALL = 45 * 60 * STEPS_PER_SECOND;
const MOST_TRIES = 8;
/** Panels come in before they react. */
const STEPS_BETWEEN_CLICKS = 50;
const CONFIRM = "Enter";

interface Player {
  readonly skill: PilotSkill;
  readonly seed: number;
  readonly press: PressKey;
  /** The gadget that he takes along, and uses when he needs it. */
  readonly gadget?: Gadget;
  /** The pilot's gun. By default, the best one that he can have when the flight opens. */
  readonly gun?: string;
  /** True if his gun has all upgrades of the shop. */
  readonly isUpgraded?: boolean;
  /** How many times he may lose before he gives up. */
  readonly tries?: number;
  /** True if he flies on as long as he can, and buys hearts on the way. */
  readonly isToTheEnd?: boolean;
}

/** Flies from the loading screen to the result. A pilot who is shot down tries again from the last checkpoint. */
export async function flyMap(
  frames: ManualFrames,
  chosen: Flight,
  { skill, seed, press, gadget, gun, isUpgraded = false, isToTheEnd = false, tries = MOST_TRIES }: Player,
): Promise<FlightReport> {
  const rank = chosen.area ?? openingRanks.get(chosen.mode);
  const mostTries = isToTheEnd ? 1 : tries;
  const mostSteps = isToTheEnd ? MOST_STEPS_IN_ALL : MOST_STEPS;
  const goal = isToTheEnd ? null : chosen.waves;
  // Side missions come in three sizes, and each seed gives the next one.
  const ownGun = gun ?? (rank ? findBoughtGun(rank) : null);
  if (ownGun) setUpgrades(ownGun, isUpgraded);
  chooseFlight(chosen, { gadget, gun: ownGun, size: seed });
  flight.checkpointInfo = null;
  // The story before a first flight is left out.
  PlayerProfile.prologuePlayed = true;
  GameGlobals.requestViewChange(ViewId.PLAY);
  await frames.step(1, false);
  PlatformService.replaceRandom(repeatableNumbers(seed));
  const pilot = new Pilot(skill, press, seed, isToTheEnd);
  const log = new FlightLog();
  for (let step = 0; step < mostSteps && log.failures < mostTries; step++) {
    await frames.step(1, false);
    const { currentScreen: screen, screenChangePending } = flight.screens;
    const plane = PlayerQuery.current?.getMainPlayer();
    if (isInPlay(screen) && !screenChangePending && plane && GameManager.currentView?.id === ViewId.PLAY) {
      log.note(plane, pilot.fly());
      if (PlayerProfile.survivedWaves === goal) break;
      continue;
    }
    pilot.letGo();
    if (screen?.name === "ScreenLevelClear") return log.report(true);
    if (screen?.name !== "ScreenGameOver" || step % STEPS_BETWEEN_CLICKS !== 0) continue;
    log.endTry();
    // Real players wait until they have energy again.
    PlayerProfile.addStamina(PlayerProfile.maxStamina);
    press(CONFIRM, true);
    await frames.step(2, false);
    press(CONFIRM, false);
  }
  pilot.letGo();
  return log.report(PlayerProfile.survivedWaves === goal);
}
