/*
 * Connects the daily reward panel to the menu's screens. It passes updates, painting and taps on
 * to the panel, which holds all the logic of the gift. When the panel has left, its callback
 * brings back the default screen and then broadcasts a refresh.
 */
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { loadFont } from "../assets/looseLoading.ts";
import { broadcastGuiEvent, GuiEvent } from "../ids/GuiEvent.ts";
import type { GUIGameView } from "../menu/GUIGameView.ts";
import { PanelScreen } from "../menu/PanelScreen.ts";
import { GuiDailyRewardManager } from "./GuiDailyRewardManager.ts";

const SCREEN = 20000;

/** Shows the gift of the day over the hangar. */
export class GuiScreenDailyReward extends PanelScreen {
  /**
   * The callback uses `this.view` only when the panel closes, long after the constructor has run.
   */
  private readonly panel = new GuiDailyRewardManager(loadFont("maps/GUI/TopPanel/gameData/letters"), () => {
    this.view.showDefaultScreen();
    broadcastGuiEvent(GuiEvent.REFRESH);
  });

  constructor(view: GUIGameView) {
    super(SCREEN, view);
  }

  override onEnter(): void {
    super.onEnter();
    this.registerBoxes(this.panel.panel.skeleton, "collect_box");
    // Fingers may also press the gift itself. For keys, the COLLECT button is enough.
    ButtonSelector.removeByName("gift_box");
  }

  override update(): void {
    super.update();
    this.panel.update();
  }

  override paintGUI(batch: Batch): void {
    // The panel is painted last, so its veil also covers what the base screen draws.
    super.paintGUI(batch);
    this.panel.paint(batch);
  }

  protected override onTap(x: number, y: number): void {
    this.panel.pointerPressed(x, y);
  }
}
