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

/** The overlays of a flight. The loading overlay makes the others; one that is missing means: back to play. */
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

/** A red shine over the whole picture. */
export interface ScreenGlow {
  show(): void;
  hide(): void;
  update(): void;
  paint(batch: Batch): void;
}

interface Hint {
  paintWords(batch: Batch): void;
  /** The player does something: it may be what he was told. */
  onAction(action: TX4Action): void;
}

/** Where a flight that is tried again begins. */
export interface CheckpointInfo {
  /** The number of the level: it counts only there. */
  readonly level: number;
  readonly x: number;
  readonly y: number;
  readonly musicNode: string | null;
  readonly switches: readonly string[];
  readonly score: FlightScore;
}

class Flight {
  /** The one overlay that lies over the flight. */
  readonly screens = new ScreenSlot();
  readonly overlays = new Map<FlightScreen, Screen>();
  /** Runs while the last plane flies out of the picture. */
  readonly levelEndTimer = new Timer(SECONDS_AFTER_EXIT);
  checkpointInfo: CheckpointInfo | null = null;
  /** How far up the map it leads. */
  endOfWay = 0;
  stoppingDetector: PlayerStoppingDetector | null = null;
  /** A booster keeps every hit away. */
  isShielded = false;
  /** A booster's beam stands in for the guns. */
  isLaserOn = false;
  /** Draws coins to the player, while that booster runs. */
  magnet: { pull(place: Point): void } | null = null;
  /** The player is on his way out: nobody steers any more. */
  levelExitStarted = false;
  /** Why the flight is lost, where that isn't plain to see. */
  lostBecause = "";
  /** Explains the thing that is near, also at a tap on it. */
  activeTutorialPanel: { tap(x: number, y: number): void } | null = null;
  /** Words over the flight that tell what to do. */
  message: Hint | null = null;
  /** Flashes at each hit. */
  damageEffect: ScreenGlow | null = null;
  /** Stays while the next hit may be the last. */
  lowHealthEffect: ScreenGlow | null = null;
}

/** What everybody in a flight may ask for. Who flies is known to `PlayerQuery.current`. */
export let flight = new Flight();

/** The overlay opens at the next step; with null, or for one that this flight doesn't have, play goes on. */
export function requestScreen(name: FlightScreen | null): void {
  flight.screens.setPendingScreen((name && flight.overlays.get(name)) ?? null);
}

/** The flight is won. */
export const showLevelClear = () => requestScreen("levelClear");

/** Once more, from the start or the last checkpoint. */
export const restartLevel = () => GameGlobals.requestViewChange(ViewId.PLAY);

/** Something big is announced, across the picture. */
export const isWarned = () =>
  flight.screens.currentScreen !== null && flight.screens.currentScreen === flight.overlays.get("warning");

/** Nothing is left of the last flight but its checkpoint, because the next try begins there. */
function resetFlight(): void {
  const { checkpointInfo } = flight;
  flight = new Flight();
  flight.checkpointInfo = checkpointInfo;
}

registerStatics({ name: "flight", phase: "level", _deallocateStatic: resetFlight });
