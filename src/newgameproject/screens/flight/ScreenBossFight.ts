import type { GameView } from "../../../gamemanager/views/GameView.ts";
import { updateGameplay } from "../../flight/updateGameplay.ts";
import { FlightOverlay } from "./FlightOverlay.ts";

/** Shows nothing but the fight: the flight goes on without a HUD. */
export class ScreenBossFight extends FlightOverlay {
  override readonly isInPlay = true;

  constructor(view: GameView) {
    super(413, view);
  }

  override updateScreen(): void {
    updateGameplay();
  }
}
