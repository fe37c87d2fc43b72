import { GameHooks } from "../../gamemanager/GameHooks.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

const MESSAGE_DIALOG = 2;
export const QUESTION_DIALOG = 2005;
/** The player lacks cash; his first choice is to get some in the shop. */
export const CASH_DIALOG = 2006;

/** Gets the number of the chosen button. */
export type Answer = (choice: number) => void;

/** Tells the player something that he only has to read. */
export function notify(title: string, message: string, button = "Ok"): void {
  PlatformService.showDialogBox(MESSAGE_DIALOG, title, message, [button], null);
}

/** Of two questions at a time, the second isn't asked. */
export function ask(
  title: string,
  message: string,
  buttons: readonly string[],
  answer: Answer,
  id = QUESTION_DIALOG,
): void {
  PlatformService.showDialogBox(id, title, message, buttons, answer);
}

/** The view hears of the choice as well. */
GameHooks.takeSelection = (_dialog, choice, params) => {
  if (typeof params === "function") (params as Answer)(choice);
  return false;
};
