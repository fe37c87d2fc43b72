import type { GameView } from "../../../gamemanager/views/GameView.ts";
import { updateGameplay } from "../../flight/updateGameplay.ts";
import { FlightOverlay } from "./FlightOverlay.ts";

/** Hides the HUD during a fight, while the flight goes on. */
export class ScreenBossFight extends FlightOverlay {
  override readonly isInPlay = true;

  constructor(view: GameView) {
    super(413, view);
  }

  override updateScreen(): void {
    updateGameplay();
  }
}
