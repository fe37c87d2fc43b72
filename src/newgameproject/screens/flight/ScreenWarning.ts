import { GameManager } from "../../../gamemanager/GameManager.ts";
import { paintFigure } from "../../../gamemanager/gui/figures.ts";
import { levelParts } from "../../../gamemanager/map/levelParts.ts";
import type { GameView } from "../../../gamemanager/views/GameView.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { flight, isWarned, requestScreen } from "../../flight/flight.ts";
import { updateGameplay } from "../../flight/updateGameplay.ts";
import { Switch_v2 } from "../../mapobjects/Switch_v2.ts";
import { showFigure } from "../screenParts.ts";
import { FlightOverlay } from "./FlightOverlay.ts";

/** The animations, in the order in which they play. */
const PARTS = ["warning_entry", "warning_loop", "warning_end"].map(PlatformService.getAnimID);

/**
 * Announces something big while the flight goes on. When the warning ends, it activates the switch that brings what was
 * announced.
 */
export class ScreenWarning extends FlightOverlay {
  override readonly isInPlay = true;
  override readonly showsHud = true;
  private readonly figure: GameSkeleton | null;
  announced: Switch_v2 | null = null;
  /** Set if the player wants to pause during the warning. The pause then follows it. */
  private next: "pause" | null = null;

  constructor(view: GameView) {
    super(421, view);
    const resources = SharedAssets.getSkeleton("Images/GUI/GamePlayView/warningScreen", 1);
    const { screenWidth, screenHeight } = GameManager;
    this.figure =
      resources && showFigure(resources, this, "warning_entry", screenWidth / 2, screenHeight / 2);
  }

  override onEnter(): void {
    this.next = null;
    this.figure?.begin(PARTS[0]!, 1);
  }

  /**
   * Activates the switch even if a crash or the shop ends the warning early. Otherwise, the announced enemy would never
   * come and couldn't be beaten.
   */
  override onExit(): void {
    this.announced?.switchOn();
    this.announced = null;
  }

  override onOverruled(): void {
    this.onExit();
  }

  override updateScreen(): void {
    updateGameplay();
    if (this.figure) this.figure.update();
    else this.end();
  }

  override paintScreenGUI(batch: Batch): void {
    if (this.figure) paintFigure(batch, this.figure);
  }

  override animationStateComplete(animation: number): void {
    const next = PARTS[PARTS.indexOf(animation) + 1];
    if (next) this.figure?.setAnimation(next, 1);
    else this.end();
  }

  private end(): void {
    if (!flight.screens.screenChangePending) requestScreen(this.next);
  }

  override onBackKey(): void {
    this.next = "pause";
  }
}

levelParts.showWarning = (target) => {
  const announced = target instanceof Switch_v2 ? target : null;
  const screen = flight.overlays.get("warning");
  // Don't replace another overlay that is about to open: it may be the offer to fly on after a crash.
  if (flight.screens.screenChangePending || isWarned() || !(screen instanceof ScreenWarning))
    announced?.switchOn();
  else {
    screen.announced = announced;
    requestScreen("warning");
  }
};
