import type { GameView } from "../../../gamemanager/views/GameView.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../../platform/graphics/screen.ts";
import { PlayerInventory } from "../../profile/PlayerInventory.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { HintText } from "../../tutorial/HintText.ts";
import { flyOnHint } from "../../tutorial/lessonHints.ts";
import { paintVeil } from "../paintVeil.ts";
import { FlightOverlay } from "./FlightOverlay.ts";

const HINT_Y = 690;
const DRONE = "machineGunDrone";

/** The lesson that is shown. */
interface Lesson {
  readonly scene: { readonly name: string; readonly isSeen: boolean };
  updatePanel(): void;
  paintPanel(batch: Batch): void;
  close(): void;
  leave(): void;
}

/** Pauses the flight for a lesson. Once the player has seen it, any key or finger ends it. */
export class ScreenTutorial extends FlightOverlay {
  lesson: Lesson | null = null;
  private readonly hint = new HintText(flyOnHint);

  constructor(view: GameView) {
    super(412, view);
  }

  override onEnter(): void {
    SoundRegistry.pauseAll();
  }

  /** A player who has just learnt to call a drone gets one to try. */
  override onExit(): void {
    SoundRegistry.resumeAll();
    this.lesson?.leave();
    if (this.lesson?.scene.name === "drone" && PlayerInventory.getGadgetCount(DRONE) === 0)
      PlayerInventory.addGadget(DRONE, 1);
  }

  override updateScreen(): void {
    this.lesson?.updatePanel();
  }

  override paintScreenGUI(batch: Batch): void {
    paintVeil(batch, 150);
    this.lesson?.paintPanel(batch);
    if (this.lesson?.scene.isSeen) this.hint.paint(batch, SCREEN_CENTER_X, HINT_Y);
  }

  override keyPressed(): void {
    this.lesson?.close();
  }

  override pointerPressed(): void {
    this.lesson?.close();
  }
}
