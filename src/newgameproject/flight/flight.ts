import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Screen } from "../../gamemanager/views/Screen.ts";
import { ScreenSlot } from "../../gamemanager/views/ScreenSlot.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { ViewId } from "../ids/ViewId.ts";
import type { PlayerStoppingDetector } from "../mapobjects/PlayerStoppingDetector.ts";
import type { FlightScore } from "../score/ScoreManager.ts";

const SECONDS_AFTER_EXIT = 2.6;

/**
 * The overlays of a flight. The loading overlay creates the others. If one is missing, a request for it returns to the
 * game.
 */
type FlightScreen =
  | "pause"
  | "quickShop"
  | "levelClear"
  | "saveMe"
  | "gameOver"
  | "fadeOut"
  | "bossFight"
  | "reset"
  | "warning"
  | "tutorial"
  | "countDown";

/** A red glow over the whole screen. */
export interface ScreenGlow {
  show(): void;
  hide(): void;
  update(): void;
  paint(batch: Batch): void;
}

interface Hint {
  paintWords(batch: Batch): void;
  /** Called for each action of the player. It may be the one that the hint asks for. */
  onAction(action: TX4Action): void;
}

/** Where the next try of a lost flight begins. */
export interface CheckpointInfo {
  /** The number of the checkpoint's level. In other levels, the checkpoint is ignored. */
  readonly level: number;
  readonly x: number;
  readonly y: number;
  readonly musicNode: string | null;
  readonly switches: readonly string[];
  readonly score: FlightScore;
}

class Flight {
  /** Holds the overlay that is open, if any. */
  readonly screens = new ScreenSlot();
  readonly overlays = new Map<FlightScreen, Screen>();
  /** Runs while the plane flies off the screen at the end of the level. */
  readonly levelEndTimer = new Timer(SECONDS_AFTER_EXIT);
  checkpointInfo: CheckpointInfo | null = null;
  /** The y on the map at which the flight ends. */
  endOfWay = 0;
  stoppingDetector: PlayerStoppingDetector | null = null;
  /** True while a booster protects the player from all hits. */
  isShielded = false;
  /** True while a booster's beam replaces the guns. */
  isLaserOn = false;
  /** Pulls coins to the player while that booster runs, otherwise null. */
  magnet: { pull(place: Point): void } | null = null;
  /** True while the plane leaves the level. The player can't steer any more. */
  levelExitStarted = false;
  /** Why the flight is lost, if the player might not have noticed. */
  lostBecause = "";
  /** The tutorial panel for the thing that is near. A tap on the thing opens it. */
  activeTutorialPanel: { tap(x: number, y: number): void } | null = null;
  /** The hint that lies over the flight now. */
  message: Hint | null = null;
  /** Flashes at each hit. */
  damageEffect: ScreenGlow | null = null;
  /** Stays on while the next hit may be the last. */
  lowHealthEffect: ScreenGlow | null = null;
}

/** The state of the current flight. `PlayerQuery.current` knows the players. */
export let flight = new Flight();

/** Opens an overlay at the next step. With null, or if this flight has no such overlay, the game goes on. */
export function requestScreen(name: FlightScreen | null): void {
  flight.screens.setPendingScreen((name && flight.overlays.get(name)) ?? null);
}

export const showLevelClear = () => requestScreen("levelClear");

/** Starts the flight again, from the last checkpoint if there is one. */
export const restartLevel = () => GameGlobals.requestViewChange(ViewId.PLAY);

/** True while a warning is shown across the screen. */
export const isWarned = () =>
  flight.screens.currentScreen !== null && flight.screens.currentScreen === flight.overlays.get("warning");

/** Resets everything but the checkpoint, because the next try begins there. */
function resetFlight(): void {
  const { checkpointInfo } = flight;
  flight = new Flight();
  flight.checkpointInfo = checkpointInfo;
}

registerStatics({ name: "flight", phase: "level", _deallocateStatic: resetFlight });
