/*
 * Registers, when loaded, the command that opens the gold exchange; it does nothing unless a
 * GUIGameView is the current view.
 */
import { GameManager } from "../../gamemanager/GameManager.ts";
import { registerCommands } from "../menu/actions/commands.ts";
import { GUIGameView } from "../menu/GUIGameView.ts";
import { CurrencyConvertorScreen } from "./CurrencyConvertorScreen.ts";

registerCommands({
  getCurrencyConvertor: () => {
    const view = GameManager.currentView;
    if (view instanceof GUIGameView) view.showScreen(new CurrencyConvertorScreen(view));
  },
});
