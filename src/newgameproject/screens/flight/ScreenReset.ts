/*
 * Turns a door animation into a short interlude while the flight goes on beneath it. Each update
 * moves the door on, sends it back once it is shut, requests no screen once it is fully open, and
 * then updates the gameplay.
 */
import type { GameView } from "../../../gamemanager/views/GameView.ts";
import { ScreenAnimImageDoor } from "../../../gamemanager/views/ScreenAnimImageDoor.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { updateGameplay } from "../../flight/updateGameplay.ts";
import { FlightOverlay } from "./FlightOverlay.ts";

/** A door that closes over the flight and opens again. Levels can reset things behind it. */
export class ScreenReset extends FlightOverlay {
  override readonly isInPlay = true;
  private readonly door = new ScreenAnimImageDoor();

  constructor(view: GameView) {
    super(406, view);
  }

  override onEnter(): void {
    // Set here rather than in the constructor, so that entering again starts another full run.
    this.door.setState("closing");
  }

  override updateScreen(): void {
    const { door } = this;
    door.update();
    if (door.state === "closed") door.setState("opening");
    else if (door.state === "open") this.gameView?.requestScreenChange(null);
    updateGameplay();
  }

  override paintScreenGUI(batch: Batch): void {
    this.door.paint(batch);
  }
}
