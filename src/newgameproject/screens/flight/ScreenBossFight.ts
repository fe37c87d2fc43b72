import type { GameView } from "../../../gamemanager/views/GameView.ts";
import { updateGameplay } from "../../flight/updateGameplay.ts";
import { FlightOverlay } from "./FlightOverlay.ts";

/** Nothing but the fight: the flight goes on, and every read-out is out of the way. */
export class ScreenBossFight extends FlightOverlay {
  override readonly isInPlay = true;

  constructor(view: GameView) {
    super(413, view);
  }

  override updateScreen(): void {
    updateGameplay();
  }
}
