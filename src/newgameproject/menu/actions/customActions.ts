/*
 * Turns the text of a custom action into the function that a click runs. The text is examined
 * once, when the action is made; unknown text gives a function that does nothing.
 */
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { broadcastGuiEvent, GuiEvent } from "../GuiEvent.ts";
import { registerCustomActions } from "./ButtonAction.ts";

/** What follows the bar, as in "gameMode|Saviour". */
const argumentOf = (command: string) => command.split("|")[1] ?? "";

function findCommand(command: string): () => void {
  if (command === "startGame") return LevelInfo.startCurrentLevel;
  if (command.includes("gameMode"))
    return () => {
      // The mode changes before the broadcast, so that listeners already find the new one.
      LevelInfo.selectGameModeByName(argumentOf(command));
      broadcastGuiEvent(GuiEvent.PLAYER_CHANGED);
    };
  return () => {};
}

registerCustomActions((_type, command) => findCommand(command ?? ""));
