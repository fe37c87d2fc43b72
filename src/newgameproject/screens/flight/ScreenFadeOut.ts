/*
 * Waits for a timer, then lays a veil over the flight that gets darker with each update until it
 * is fully black. At that point the level is marked as completed, the coins are saved and the page
 * on top of the back stack is requested. The veil's value doubles as the state of the screen, so
 * entering sets it back to 0. The last statement lets a level start all this through levelParts.
 */
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { levelParts } from "../../../gamemanager/map/levelParts.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import type { GameView } from "../../../gamemanager/views/GameView.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { requestScreen } from "../../flight/flight.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { FlightCoins } from "../../profile/FlightCoins.ts";
import { ViewBackStack } from "../../ViewBackStack.ts";
import { FlightOverlay } from "./FlightOverlay.ts";

const SECONDS_BEFORE = 2;
const DARKER = 2;
const DARK = 255;

/** The end of the first flight, which has no results: the screen goes dark. */
export class ScreenFadeOut extends FlightOverlay {
  private readonly timer = new Timer(SECONDS_BEFORE);
  private veil = 0;

  constructor(view: GameView) {
    super(410, view);
  }

  override onEnter(): void {
    this.veil = 0;
    this.timer.activate();
  }

  override updateScreen(): void {
    if (this.timer.update(1)) this.timer.deactivate();
    // At 255 the work below has been done. Without this check each further step would pop another
    // page.
    if (this.timer.active || this.veil === DARK) return;
    // After 127 steps the veil is at 254. The next would give 256, so it is capped at 255, which
    // the equality check above relies on.
    this.veil = Math.min(DARK, this.veil + DARKER);
    if (this.veil < DARK) return;
    LevelInfo.currentLevel?.markCompleted();
    FlightCoins.save();
    GameGlobals.requestViewChange(ViewBackStack.pop());
  }

  override paintScreenGUI(batch: Batch): void {
    Bitmap.fillRect(batch, 0, 0, GameManager.screenWidth, GameManager.screenHeight, 0, 0, 0, this.veil);
  }
}

levelParts.fadeOut = () => requestScreen("fadeOut");
