/*
 * Puts the rank panel on a screen of its own, over a veil, and passes updates, painting and taps
 * on to it. The panel decides when it is finished and calls back, which returns the player to the
 * default screen.
 */
import type { Batch } from "../../platform/graphics/Batch.ts";
import { broadcastGuiEvent, GuiEvent } from "../ids/GuiEvent.ts";
import type { GUIGameView } from "../menu/GUIGameView.ts";
import { PanelScreen } from "../menu/PanelScreen.ts";
import { paintVeil } from "../screens/paintVeil.ts";
import { RankUpObject, takePendingRanks } from "./RankUpObject.ts";

const SCREEN = 2010;

/** Covers the menu until the player has celebrated all new ranks. */
export class ScreenRankUp extends PanelScreen {
  private readonly panel = new RankUpObject(() => this.close());

  constructor(view: GUIGameView) {
    super(SCREEN, view);
  }

  /**
   * Not a pure question: it also removes pending ranks that have no rewards.
   */
  static get isDue(): boolean {
    return takePendingRanks().length > 0;
  }

  override onEnter(): void {
    super.onEnter();
    this.registerBoxes(this.panel.skeleton, "claim_box");
  }

  override update(): void {
    super.update();
    this.panel.update();
  }

  override paintGUI(batch: Batch): void {
    super.paintGUI(batch);
    paintVeil(batch, 190);
    this.panel.paint(batch);
  }

  protected override onTap(x: number, y: number): void {
    this.panel.pointerPressed(x, y);
  }

  /**
   * Called when the panel's leaving animation has ended. The refresh is sent because rewards may
   * have changed what the menu shows.
   */
  private close(): void {
    this.view.showDefaultScreen();
    broadcastGuiEvent(GuiEvent.REFRESH);
  }
}
