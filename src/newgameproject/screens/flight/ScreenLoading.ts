/*
 * Fills in the steps of a loading overlay for a flight: loading it, opening it, going back a page,
 * and telling the player that it can't be opened. Opening prepares the view's overlays, takes the
 * fuel and reports the start before it asks for the count-down.
 */
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { flight, requestScreen } from "../../flight/flight.ts";
import { loadFlight } from "../../flight/loadFlight.ts";
import { FLIGHT_LOADING } from "../../flightBundles.ts";
import { reportLevel } from "../../levels/reportLevel.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { ShellHooks } from "../../ShellHooks.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { gunTry } from "../../shop/gunTry.ts";
import { ViewBackStack } from "../../ViewBackStack.ts";
import type { ViewGameplay } from "../../views/flight/ViewGameplay.ts";
import { LoadingOverlay } from "../LoadingOverlay.ts";
import { burnFuel } from "../payFuel.ts";

const LOOK = { scene: `${FLIGHT_LOADING}/squadron`, rider: `${FLIGHT_LOADING}/rider.png` };

/** Loads a flight, and then starts the count-down. */
export class ScreenLoading extends LoadingOverlay {
  /**
   * The view is kept under its own type, because open calls makeOverlays on it.
   */
  constructor(private readonly flightView: ViewGameplay) {
    super(flightView, LOOK);
  }

  protected override load(): boolean {
    return loadFlight();
  }

  protected override open(): void {
    this.flightView.makeOverlays();
    // A flight in which the player tries out a gun burns no fuel.
    if (!gunTry.triedGunName) burnFuel();
    reportLevel("Level_Start", { lives: PlayerProfile.lives, currency: ScoreManager.coins });
    requestScreen("countDown");
  }

  protected override leave(): void {
    // Popping takes the page off the stack, so a second call would lead further back.
    GameGlobals.requestViewChange(ViewBackStack.pop());
  }

  protected override apologize(): void {
    GameGlobals.announce("Can't take off", "This flight can't be opened right now. Please try another one.");
  }
}

/** Keep the game silent while a flight loads, or figures could be heard as they are created. */
ShellHooks.isLoadingLevel = () => flight.screens.currentScreen instanceof ScreenLoading;
